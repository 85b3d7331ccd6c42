/*
 * Brings up the engine, its managers and a world for tests, which then decide when time passes.
 * The constructor installs the managers and loads the shared data; load() hands a document to the
 * world and waits for it; step() drives input, world, animations and deferred processes in a fixed
 * order. Much of the state lives in singletons and statics, and the clock is switched for the
 * whole program, which is why two fixtures can't live side by side.
 */
#pragma once

#include "animation/anim_engine.h"
#include "animation/anim_registry.h"
#include "animation/character_assets_manager.h"
#include "economy/mission_manager.h"
#include "economy/score_manager.h"
#include "engine/deferred_process.h"
#include "engine/gomble_engine.h"
#include "input/mouse_manager.h"
#include "input/touch_manager.h"
#include "objects/character.h"
#include "platform/app.h"
#include "platform/clock.h"
#include "platform/files.h"
#include "platform/loop.h"
#include "player/chapter_data.h"
#include "player/data_layer.h"
#include "world/entity_manager.h"
#include "world/graphic_engine.h"
#include "world/map_operations.h"
#include "world/render_manager.h"
#include "world/world.h"

#include <chrono>
#include <stdexcept>
#include <thread>

// A level that runs unseen with the packaged game's own data: built from a document,
// then stepped frame by frame. One fixture at a time.
//
//     LevelFixture level;
//     level.load(LevelFixture::platforms() + "<Entity CATEGORY=...>");
//     level.step(30);
class LevelFixture {
public:
    static constexpr double FRAME = 1000.0 / 60;  // milliseconds

    explicit LevelFixture(const std::string& engineState = GombleEngine::STATE_STORY_LEVEL,
                          const App::Settings& settings = {})
        : app(settings) {
        engine->enterStage(app.stage());
        engine->setCurrentState(engineState);
        // The clock is manual by now, as members are made before this body runs. Loading still
        // gets on, because waitFor() counts turns and not time.
        loadPackagedData();
        engine->install(make<MissionManager>(Xml()));
        engine->install(make<ScoreManager>());
        engine->install(make<World>());
        engine->install(make<GraphicEngine>());
        // The engine hands back what was installed the line before, so the order of these two
        // matters.
        engine->addChild(engine->WorldGraphicEngine());
        engine->install(make<MouseManager>(app.stage(), engine->contentSprite()));
        engine->install(make<TouchManager>(app.stage(), engine->contentSprite()));
        // A static, set anew for each fixture whatever the test before has left in it.
        ScoreManager::NUMBER_TRIES_PER_ENERGY = 5;
    }
    // The level is closed while engine and app still exist. The update with 0 lets the animations
    // run once more without time passing, and clearing the loop keeps leftovers of this level out
    // of the next fixture.
    ~LevelFixture() {
        close();
        AnimEngine::getInstance().update(0);
        Loop::clear();
    }

    World& world() const { return *engine->EngineWorld(); }
    EntityManager& entities() const { return *world().entityManager(); }

    // Returns once the level can be played, or has been refused.
    void load(const std::string& elements) { loadDocument("<World>" + elements + "</World>"); }
    void loadPackaged(const std::string& name) {  // "try/band"
        loadDocument(Files::readNow(MissionManager::ROOT_PATH + name + ".xml").bytes);
    }
    void loadDocument(const std::string& text) { loadDocument(Xml::parse(text)); }
    void loadDocument(const Xml& document) {
        // loadWorld() takes no argument, so the document has to be in place before it is called.
        DataLayer::getInstance().mMapData = document;
        world().loadWorld();
        // Coming back doesn't mean that the level was accepted: a test that depends on it has to
        // ask the world.
        waitFor([this] { return world().isMapLoaded() || !world().mapOperations()->isMapPlayable(); });
    }

    void step(int frames = 1, double milliseconds = FRAME) {
        for (int i = 0; i < frames; ++i) frame(milliseconds);
    }

    // As a player leaves a level.
    void close() {
        // The destructor runs these steps again after a test that has closed the level itself, so
        // they have to bear being repeated.
        world().setState(World::STATE_CLOSED);
        world().clearWorld();
        world().cleanUpWorldManagers();
    }

    // An object of chapter 1, or of chapter 0 when it is shared; further elements may follow.
    static std::string entity(const std::string& category, int x, int y, const std::string& more = {},
                              int chapter = 1) {
        return "<Entity CATEGORY=\"" + category + "\"><chapter>" + std::to_string(chapter) + "</chapter><x>" +
               std::to_string(x) + "</x><y>" + std::to_string(y) + "</y>" + more + "</Entity>";
    }
    static std::string platforms() {
        return entity("platform_entrance", 200, 600) + entity("platform_exit", 800, 600);
    }

    App app;
    const Ref<GombleEngine> engine = make<GombleEngine>();

private:
    struct ManualClock {
        ManualClock() { Clock::useManual(); }
        ~ManualClock() { Clock::useReal(); }
    };

    // The order counts: held pointers are updated before the world moves, so that its step comes
    // after this frame's input, and the animations follow with the same milliseconds. The deferred
    // processes get 1 however long the frame is, just as in waitFor().
    void frame(double milliseconds) {
        app.frame(milliseconds);
        engine->WorldGraphicEngine()->update();
        engine->EngineMouseManager()->updateHold();
        engine->EngineTouchManager()->updateHold();
        world().update(milliseconds);
        AnimEngine::getInstance().update(milliseconds);
        DeferredProcessManager::getInstance().update(1);
    }

    // Pictures are read by other threads: time passes, but not in the level.
    template <class Condition>
    void waitFor(Condition condition) {
        // The first turns run without a pause, for what is ready soon. From turn 101 on each one
        // sleeps for at least 100 microseconds to leave room for the reading threads; 99,900 such
        // sleeps make about ten seconds before it gives up and throws.
        for (int turns = 0; !condition(); ++turns) {
            if (turns > 100'000) throw std::runtime_error("the level doesn't finish loading");
            Loop::turn();
            DeferredProcessManager::getInstance().update(1);
            if (turns > 100) std::this_thread::sleep_for(std::chrono::microseconds(100));
        }
    }

    // Once for all tests, unless others have read animations of their own since.
    void loadPackagedData() {
        if (!GombleEngine::sChapterData) loadChapters();
        // The exit platform stands for the whole set: when it is missing, all three stages and the
        // family are loaded again.
        if (!AnimEngine::getInstance().registry().object("platform_exit")) loadAnimations();
    }

    void loadChapters() {
        const auto chapters = make<ChapterData>();
        GombleEngine::sChapterData = chapters;
        chapters->initialize([] {});
        waitFor([&] {
            const int all[] = {0, 1, 2, 3, 4, MissionManager::EDITOR_GREYBOX_CHAPTER};
            return std::all_of(std::begin(all), std::end(all),
                               [&](int chapter) { return chapters->getChapterData(chapter)->isLoaded(); });
        });
    }

    void loadAnimations() {
        AnimEngine& animations = AnimEngine::getInstance();
        bool ready = false;
        // Each stage starts when the one before reports that it is done. The callbacks hold
        // references to locals, so this method has to wait for the last of them before it returns.
        animations.LoadStage1(
            [&] { animations.LoadStage2([&] { animations.LoadStage3([&] { ready = true; }); }); });
        waitFor([&] { return ready; });
        CharacterAssetsManager& family = CharacterAssetsManager::getInstance();
        // Emptied first, because an earlier load may have registered the same family. Each member
        // has to be complete, both in the registry and as a character, before the next one is
        // registered.
        family.UnregisterCharacters();
        for (const char* member : {"dad", "mom", "sis", "bros", "gpop"}) {
            family.RegisterCharacter(member);
            const std::string name = std::string(member) + "_animObj";
            waitFor([&] {
                return animations.registry().object(name) &&
                       family.GetCharacterAnimObj(member)->isFullyLoaded();
            });
        }
    }

    // Declared last, so it is made after app and engine and goes before them: the real clock is
    // back by the time they are destroyed, but not yet in the fixture's own destructor body.
    ManualClock _clock;
};
