#pragma once

#include "animation/active_animation.h"
#include "platform/timer.h"
#include "platform/tween.h"

// Glides from the values of each step to those of the next. It goes by the clock of
// the tweens: a pause of its object doesn't hold it up.
class TweenAnimation final : public ActiveAnimation {
public:
    TweenAnimation(const AnimationInfo& info, AnimEngineObjectInternal* object)
        : ActiveAnimation(info, object) {}
    void cleanUp() override;

private:
    void start() override;

    void glide();
    void showBetween(double travelled);
    void onArrival();
    void waitForEnd();

    AnimValues _from, _to;
    Ref<Tween> _tween;
    Ref<Timer> _timer;
};
