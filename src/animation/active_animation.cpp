/*
 * Walks an animation through its steps. Once spend() reports that a step's time is over,
 * progressPlayback() picks the next index and switchToStep() enters it: it takes the picture,
 * resets the timer, sends the events, takes the values and sets off effects, particles and sound.
 * Events can reach back into the object and clean this animation up, so the object is checked
 * again between those actions.
 */
#include "animation/active_animation.h"

#include "animation/anim_engine.h"
#include "animation/anim_engine_object_internal.h"
#include "animation/particle_engine.h"
#include "animation/tween_animation.h"
#include "engine/gomble_engine.h"
#include "platform/log.h"
#include "sound/sound_manager.h"

namespace {

// Steps whose events start each other without end would take the game down.
class EventChain {
public:
    // sLength is the depth of nesting and sSteps the total since the outermost step began. The
    // 31st step nested in others is refused, and so is the 2001st that one outermost step has led
    // to, however flat the chain is.
    EventChain() {
        if (sLength++ == 0) sSteps = 0;
        ++sSteps;
    }
    ~EventChain() { --sLength; }
    // One after another, or each of them starting several.
    bool isTooLong() const { return sLength > 30 || sSteps > MOST_STEPS; }

private:
    static constexpr int MOST_STEPS = 2000;
    inline static int sLength = 0, sSteps = 0;  // since the first one began
};

}  // namespace

Ref<ActiveAnimation> ActiveAnimation::create(const AnimationInfo& info, AnimEngineObjectInternal* object) {
    const bool tween = info.m_animAssetDescriptionRef->m_type == AnimAssetDescription::TWEEN;
    const auto animation = tween ? make<TweenAnimation>(info, object) : make<ActiveAnimation>(info, object);
    animation->start();
    return animation;
}

ActiveAnimation::ActiveAnimation(const AnimationInfo& info, AnimEngineObjectInternal* object)
    : m_currentStep(info.m_stepStart), m_animInfo(info), _animEngineObject(object) {
    // Set in the body because timeOf() reads m_animInfo, which is declared after this field and so
    // is initialised later.
    m_currentStepTime = timeOf(currentStep());
}

void ActiveAnimation::cleanUp() {
    _animEngineObject.reset();
    m_callbacksOnFinished.clear();
}

void ActiveAnimation::start() {
    switchToStep(m_currentStep);
}

void ActiveAnimation::forceStep() {
    switchToStep(m_currentStep);
    // Finished even if the picture is still loading, unlike in progressPlayback().
    if (m_animInfo.m_playbackType == AnimPlayback::STATIC) m_isFinished = true;
}

// A still picture ends at its first update, and a tween moves on by itself.
double ActiveAnimation::timeOf(const Step& step) const {
    // spend() asks for more than this time, so with -1 even an update of 0 milliseconds ends the
    // step. Infinity is never exceeded, so a tween never moves on that way.
    if (m_animInfo.m_playbackType == AnimPlayback::STATIC) return -1;
    const bool glides = m_animInfo.m_animAssetDescriptionRef->m_type == AnimAssetDescription::TWEEN;
    return glides ? INFINITY : step.m_nextStepTime;
}

// Back and forth needs two steps; with one it is a plain run.
bool ActiveAnimation::isPingPong() const {
    const AnimPlayback playback = m_animInfo.m_playbackType;
    return (playback == AnimPlayback::PINGPONG || playback == AnimPlayback::PINGPONG_LOOPED) &&
           m_animInfo.m_stepStart < lastStep();
}

bool ActiveAnimation::isLooped() const {
    const AnimPlayback playback = m_animInfo.m_playbackType;
    return playback == AnimPlayback::ONESHOT_LOOPED || playback == AnimPlayback::PINGPONG_LOOPED;
}

// With steps 0 to 2, PINGPONG goes 0, 1, 2, 1, 0 and ends; looped, it goes on with 1 again.
int ActiveAnimation::nextStep() const {
    const int first = m_animInfo.m_stepStart;
    if (m_animInfo.m_playbackType == AnimPlayback::STATIC) return NO_STEP;
    if (isPingPong() && m_stepBackwards) {
        if (m_currentStep != first) return m_currentStep - 1;
        return isLooped() ? first + 1 : NO_STEP;
    }
    if (m_currentStep < lastStep()) return m_currentStep + 1;
    // A looped run of two steps gets here: the flag was cleared on leaving the first step, so the
    // last one has to turn back without it.
    if (isPingPong()) return m_currentStep - 1;
    return isLooped() ? first : NO_STEP;
}

void ActiveAnimation::progressPlayback() {
    if (m_animInfo.m_playbackType == AnimPlayback::STATIC) {
        // Stays unfinished until the picture has arrived and the step could be entered.
        m_isFinished = switchToStep(m_currentStep);
        return;
    }
    // Asked before the direction changes below, since nextStep() depends on it. The flag turns as
    // the last step is entered, so that the step after it leads back.
    const int next = nextStep();
    if (isPingPong()) {
        if (!m_stepBackwards) {
            m_stepBackwards = next == lastStep();
        } else if (isLooped() && m_currentStep == m_animInfo.m_stepStart) {
            m_stepBackwards = false;
        }
    }
    if (next == NO_STEP) {
        m_isFinished = true;
    } else {
        switchToStep(next);
    }
}

// False while the step's picture is still loading: nothing happens then, and the
// next update tries again.
bool ActiveAnimation::switchToStep(int index) {
    const Step& step = this->step(index);
    if (!step.m_imageName.empty()) {
        // Leaves before anything has changed: step, timer and events stay untouched.
        if (!step.isImageLoaded) return false;
        _image = step.image;
    }
    _isDirty = true;
    m_currentStep = index;
    m_currentStepTimer = 0;
    m_currentStepTime = timeOf(step);

    // Any of these may end this very animation.
    const Ref<ActiveAnimation> alive = this;
    sendEvents(step);
    if (!_animEngineObject) return true;
    // Replaces the whole set, so a value that this step leaves out is empty here and not carried
    // over.
    m_current = step.m_values;
    if (!step.trigger_fx.empty()) {
        AnimEngine::getInstance().triggerFX(step.trigger_fx, _animEngineObject->ParentEntity(),
                                            _animEngineObject.get());
    }
    if (_animEngineObject && !step.trigger_particle_fx_name.empty()) triggerParticles(step);
    if (!step.sound.empty()) SoundManager::getInstance().playSoundById(step.sound);
    return true;
}

void ActiveAnimation::sendEvents(const Step& step) {
    const EventChain chain;
    // Only the events are dropped; the step itself is still entered with its picture and values.
    if (chain.isTooLong()) {
        if (!_animEngineObject) return;
        const std::string& name = m_animInfo.m_animAssetDescriptionRef->m_name;
        return Log::error("animations", "the events of " + name + " start each other without end");
    }
    if (!step.event_self.empty()) _animEngineObject->triggerAnimEventOnSelf(step.event_self);
    if (_animEngineObject && !step.event_linked.empty()) {
        _animEngineObject->triggerAnimEventOnLinked(step.event_linked);
    }
    if (_animEngineObject && !step.event_broadcast.empty()) {
        AnimEngine::getInstance().sendEventToAllAnimObjects(step.event_broadcast);
    }
}

void ActiveAnimation::triggerParticles(const Step& step) {
    const DisplayObject* shown = _animEngineObject->shownAs();
    const double angle = (shown->rotation() + step.particle_fx_rotation) * DEGREES;
    // The offset is turned by the same angle as the particles, so it follows the object's
    // rotation.
    const Point position =
        GombleEngine::absolutePosition(shown) + Matrix::rotation(angle).apply(step.particle_fx_trans);
    ParticleEngine::getInstance().addParticleFX(step.trigger_particle_fx_name, position.x, position.y, angle,
                                                step.particle_fx_scaleX, step.particle_fx_scaleY);
}
