#pragma once

#include "engine/gomble_engine.h"
#include "platform/app.h"
#include "platform/clock.h"
#include "platform/xml.h"

#include <functional>

class Character;
class EntityManager;
class World;

// A level that runs without a window and as fast as the machine can, with the packaged
// game's own data: loaded from a document, then stepped frame by frame on a clock of
// its own. One at a time.
class UnseenLevel {
    struct ManualClock {
        ManualClock() { Clock::useManual(); }
        ~ManualClock() { Clock::useReal(); }
    };
    const ManualClock _clock;  // before everything that asks for the time

public:
    // So many frames for a script: just short of the last one, so that rounding never adds one.
    static std::string milliseconds(int frames) { return std::to_string(int((frames - 0.5) * App::FRAME)); }

    explicit UnseenLevel(const App::Settings& settings = {});
    ~UnseenLevel();

    World& world() const { return *engine->EngineWorld(); }
    EntityManager& entities() const;

    // Returns once the level can be played, or has been refused.
    void loadPackaged(const std::string& name);  // "try/band"
    void loadDocument(const std::string& text) { loadDocument(Xml::parse(text)); }
    void loadDocument(const Xml& document);
    void openInEditor(const Xml& document);
    void waitForLevel();  // after any other load

    void step(int frames = 1, double milliseconds = App::FRAME);
    void close();  // as a player leaves a level

    App app;
    const Ref<GombleEngine> engine = make<GombleEngine>();

private:
    void frame(double milliseconds);
    void waitFor(const std::function<bool()>& condition);
    void loadPackagedData();
    void loadChapters();
    void loadAnimations();
};
