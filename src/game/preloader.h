#pragma once

#include "engine/gomble_engine.h"
#include "game/sign_in.h"
#include "platform/bitmap.h"

// The first thing a player sees: the splash, until the game's root stands behind it.
class GomblePreloader final : public Object {
public:
    static constexpr double MIN_TIME = 3000;  // milliseconds of splash, at the least

    // With a destination the game opens there as soon as all is loaded, without a
    // splash, a sign-in and menus.
    explicit GomblePreloader(SignIn::Destination destination = {});

private:
    void onFrame(Event& event);
    void onActivate(Event& event);
    void onDeactivate(Event& event);
    void showSplash();
    void loadSounds();
    void greet(Event& event);

    SignIn::Destination _destination;
    Ref<Bitmap> _splash = make<Bitmap>();
    double _startTime;
    bool _isAway = false;  // the player looks at something else
    Ref<GombleEngine> _engine;
};
