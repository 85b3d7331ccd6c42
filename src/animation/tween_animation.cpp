/*
 * Plays an animation by gliding from the values of one step to those of the next. start() begins a
 * glide, its arrival moves the playback on and begins another, and after a step without a
 * successor a timer waits out its time.
 */
#include "animation/tween_animation.h"

#include "animation/anim_engine_object_internal.h"

namespace {

constexpr std::optional<double> AnimValues::*GLIDING[] = {&AnimValues::scaleX, &AnimValues::scaleY,
                                                          &AnimValues::shiftX, &AnimValues::shiftY,
                                                          &AnimValues::rotate, &AnimValues::rotateIndependent,
                                                          &AnimValues::alpha};

}  // namespace

void TweenAnimation::cleanUp() {
    // Both would otherwise call back into an animation that has been cleaned up.
    if (_tween) _tween->stop();
    if (_timer) _timer->stop();
    ActiveAnimation::cleanUp();
}

void TweenAnimation::start() {
    ActiveAnimation::start();
    if (!_animEngineObject) return;
    if (nextStep() != NO_STEP) {
        glide();
    } else if (m_animInfo.m_playbackType == AnimPlayback::PINGPONG) {
        waitForEnd();
    }
    // A one-shot that starts at its last step plays until it is stopped.
}

void TweenAnimation::glide() {
    _to = step(nextStep()).m_values;
    const AnimValues shown = _animEngineObject->shownValues();
    for (const auto value : GLIDING) {
        // A value that the next step sets but the current one lacks begins at what is shown. This
        // also guarantees that showBetween() finds a start for each value it reads.
        if (_to.*value && !(m_current.*value)) m_current.*value = shown.*value;
    }
    _from = m_current;
    _tween = Tween::start(this, currentStep().m_nextStepTime / 1000, currentStep().m_tweeningEaseFunc);
    _tween->value([] { return 0.0; }, [this](double travelled) { showBetween(travelled); }, 1)
        ->onComplete([this] { onArrival(); });
}

void TweenAnimation::showBetween(double travelled) {
    for (const auto value : GLIDING) {
        // From 10 to 30, a quarter of the way gives 15.
        if (_to.*value) m_current.*value = *(_from.*value) + (*(_to.*value) - *(_from.*value)) * travelled;
    }
    setIsDirty(true);
}

void TweenAnimation::onArrival() {
    // progressPlayback() may drop the last other reference, and the members are still read after
    // it.
    const Ref<TweenAnimation> alive = this;
    progressPlayback();
    if (!_animEngineObject) return;
    if (nextStep() != NO_STEP) {
        glide();
    } else {
        waitForEnd();
    }
}

// The last step is shown for its time too.
void TweenAnimation::waitForEnd() {
    _timer = Timer::after(currentStep().m_nextStepTime, whileAlive(this, [this] { progressPlayback(); }));
}
