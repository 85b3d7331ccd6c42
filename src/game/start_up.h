#pragma once

#include "platform/event.h"
#include "player/data_loader_set.h"

#include <functional>
#include <string>

// Loads everything the game needs before its first screen, one stage after
// another: each may use what the stages before it have brought.
class StartUp final : public Object {
public:
    using Done = std::function<void()>;
    using Failed = std::function<void(const std::string& error)>;  // names the file and the place in it

    // A later start of the same game, for another player.
    explicit StartUp(bool isAgain = false) : _isAgain(isAgain) {}

    // One of the two runs, once.
    void run(Done done, Failed failed);

private:
    // What is on the screen plays its animations, so they stay.
    enum Repetition { EACH_TIME, ONCE };
    struct Stage {
        void (StartUp::*load)();
        Repetition repetition = EACH_TIME;
    };

    void loadBundle();
    void loadArchives();
    void loadSoundList();
    void loadAnimationSheets();
    void loadAnimations();
    void loadAnimationObjects();
    void loadScreens();
    void loadChapters();
    void checkChapters();
    void loadTuning();
    void loadFamily();
    void checkFamily();
    void loadProgress();

    void next();
    void goOn();
    void fail(const std::string& error);
    Done whenDone() {
        return whileAlive(this, [this] { next(); });
    }
    Failed whenFailed() {
        return whileAlive(this, [this](const std::string& error) { fail(error); });
    }
    // Goes on with the next stage when the loader tells that it is through.
    void await(EventDispatcher* loader, const char* success, const char* failure, bool mayFail);
    void onLoaded(Event& event);
    void onError(Event& event);

    static const Stage STAGES[];

    const bool _isAgain;
    size_t _stage = 0;
    double _workStart = 0;  // on the clock, of what this frame does
    Done _done;
    Failed _failed;
    Ref<EventDispatcher> _awaited;
    Ref<DataLoaderSet> _tuning;
    bool _mayFail = false;
};
