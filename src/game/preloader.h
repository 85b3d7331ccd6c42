#pragma once

#include "engine/gomble_engine.h"
#include "game/start_up.h"
#include "platform/bitmap.h"

// The first thing a player sees: the splash, until the game's root stands behind it.
class GomblePreloader final : public Object {
public:
    static constexpr double MIN_TIME = 3000;  // milliseconds of splash, at the least

    // The function runs when all is loaded.
    explicit GomblePreloader(std::function<void()> loaded);

    // Ends a start that can't go on with a line on the screen.
    static void showFailure(const std::string& error);

private:
    void onFrame(Event& event);
    void showSplash();
    void startEngine();

    std::function<void()> _loaded;
    Ref<Bitmap> _splash = make<Bitmap>();
    double _startTime;
    Ref<GombleEngine> _engine;
    Ref<StartUp> _startUp;
};
