/*
 * Plays the animations of one object and passes events and updates on to its parts. Events, idle
 * waits and timed waits lead to startAnimation, which adds to m_ActiveAnimations. On update these
 * move on, take copies their values and pictures into the object, applyChanges shows them, and
 * those that finished are removed afterwards. Callbacks and step events can start or end
 * animations or clean up the object in the middle of this, so the loops use copies or indices and
 * look again after such calls.
 */
#include "animation/anim_engine_object_internal.h"

#include "animation/anim_engine.h"
#include "animation/animation_constants.h"
#include "animation/special_events.h"

#include <algorithm>

using namespace AnimationConstants;

AnimEngineObjectInternal::AnimEngineObjectInternal(Ref<AnimObjectInfo> type) : _type(std::move(type)) {
    for (const AnimationInfo& info : _type->m_anims) {
        // Of several idle animations the last one counts, while each timed one gets its own
        // countdown. The pointers lead into the type's m_anims, which must not change while they
        // are in use.
        if (info.m_onEventType == EVENT_TYPE_IDLE) m_currentIdle = &info;
        if (info.m_onEventType == EVENT_TYPE_TIMED) m_TimedAnimations.push_back({&info, info.randomWait()});
    }
}

void AnimEngineObjectInternal::startAssetsLoad() {
    if (!isTypeLoaded()) _type->loadAssets();
    // Tested again, so that a type that was in already, or came in during loadAssets, is reported
    // at once.
    if (isTypeLoaded()) AnimEngine::getInstance().onObjectLoaded();
}

bool AnimEngineObjectInternal::isFullyLoaded() {
    return std::all_of(mv_subObjects.begin(), mv_subObjects.end(),
                       [](const auto& part) { return part->isFullyLoaded(); }) &&
           isTypeLoaded();
}

void AnimEngineObjectInternal::attachSubObject(AnimEngineObject* object) {
    auto* part = as<AnimEngineObjectInternal>(object);
    // Null and objects of another kind are passed over.
    if (!part) return;
    part->_parentAnimObject = this;
    mv_subObjects.push_back(part);
}

void AnimEngineObjectInternal::setMasterHide(bool hide, bool recursive) {
    m_DirtyFlags |= DIRTY_FLAG_HIDE;
    m_masterHide = hide;
    if (!recursive) return;
    for (const auto& part : mv_subObjects) part->setMasterHide(hide);
}

void AnimEngineObjectInternal::handleEvent(const std::string& name, const Callbacks& callbacks) {
    if (isCleanedUp()) return;
    // A callback may drop the last other reference to this object while the event is still being
    // handled.
    const Ref<AnimEngineObjectInternal> alive = this;
    if (name == EVENT_TYPE_CLEAR_ALL_ANIMATIONS) {
        clearActiveAnimations();
    } else if (name == EVENT_CONTROL_TYPE_PAUSE) {
        m_isPaused = true;
    } else if (name == EVENT_CONTROL_TYPE_UNPAUSE) {
        m_isPaused = false;
    } else if (name.find(EVENT_CONTROL_TYPE_STOP) != std::string::npos) {
        // What follows the stop word names the event whose animations end. The cut goes by the
        // length of the word, so the word has to stand at the front.
        const std::string stopped = name.substr(std::string_view(EVENT_CONTROL_TYPE_STOP).size());
        clearActiveAnimations(&stopped);
    } else {
        // An ordinary event makes the idle wait start afresh, even if no animation is bound to it.
        m_idleTimer = 0;
        for (const AnimationInfo& info : _type->m_anims) {
            if (info.m_onEventType == name) startAnimation(info, callbacks);
        }
    }

    SpecialEvents::happen(name);
    // The parts get the event without the callbacks, which belong to this object's own animations.
    for (size_t i = 0; i < mv_subObjects.size(); ++i) Ref(mv_subObjects[i])->handleEvent(name);
}

void AnimEngineObjectInternal::switchToDefaultAnim() {
    for (const AnimationInfo& info : _type->m_anims) {
        // The first default animation wins; without one nothing starts.
        if (info.m_onEventType == EVENT_TYPE_DEFAULT) return startAnimation(info);
    }
}

void AnimEngineObjectInternal::startAnimation(const AnimationInfo& info, const Callbacks& callbacks) {
    const Ref<ActiveAnimation> animation = ActiveAnimation::create(info, this);
    // Creating the animation may have led to the clean-up of this object. Then it is dropped, and
    // its callbacks aren't called.
    if (isCleanedUp()) return animation->cleanUp();
    animation->setCallbacksOnFinished(callbacks);
    m_ActiveAnimations.push_back(animation);
}

// What the callbacks of the ending ones start goes on playing.
void AnimEngineObjectInternal::clearActiveAnimations(const std::string* eventType) {
    for (const Ref<ActiveAnimation>& animation : std::vector(m_ActiveAnimations)) {
        if (!eventType || animation->eventType() == *eventType) removeFromActiveAnimations(animation);
    }
}

void AnimEngineObjectInternal::removeFromActiveAnimations(Ref<ActiveAnimation> animation) {
    const auto found = std::find(m_ActiveAnimations.begin(), m_ActiveAnimations.end(), animation);
    if (found == m_ActiveAnimations.end()) return;
    // Erased before the callbacks run, so a callback that ends the same animation again finds
    // nothing and no callback runs twice. The parameter is a reference of its own and keeps the
    // animation alive until cleanUp.
    m_ActiveAnimations.erase(found);
    for (const auto& callback : animation->takeCallbacksOnFinished()) callback();
    animation->cleanUp();
}

void AnimEngineObjectInternal::update(double milliseconds, bool force) {
    // A pause holds up the parts as well, since they are updated further down; force gets past it.
    if (isCleanedUp() || (m_isPaused && !force)) return;
    if (force) {
        forceIdles();
    } else if (m_currentIdle) {
        evaluateIdles(milliseconds);
    }
    if (!m_TimedAnimations.empty()) evaluateTimedAnims(milliseconds);
    const bool anyEnds = updateAnimations(milliseconds, force);
    if (isCleanedUp()) return;
    applyChanges();
    // Comes after applyChanges, so that the last values of an ending animation are shown before
    // its callbacks run.
    if (anyEnds) removeFinishedAnimations();
    for (size_t i = 0; i < mv_subObjects.size(); ++i) {
        Ref(mv_subObjects[i])->update(force ? 0 : milliseconds, force);
    }
}

// The wait starts when nothing plays any more. A wait of nothing never ends.
void AnimEngineObjectInternal::evaluateIdles(double milliseconds) {
    if (hasActiveAnimPlaying()) {
        m_idleTimer = 0;
    } else if (m_idleTimer > 0) {
        // With a wait of 500 and frames of 200, the first quiet frame sets 500, the next two leave
        // 300 and 100, and the fourth starts the animation.
        m_idleTimer -= milliseconds;
        if (m_idleTimer > 0) return;
        startAnimation(*m_currentIdle);
        m_idleTimer = 0;
    } else {
        m_idleTimer = m_currentIdle->randomWait();
    }
}

void AnimEngineObjectInternal::forceIdles() {
    if (hasActiveAnimPlaying()) {
        if (m_currentIdle) m_idleTimer = m_currentIdle->randomWait();
    } else if (m_currentIdle) {
        // Here the idle animation starts without its wait, and the default one stands in if the
        // type has no idle.
        startAnimation(*m_currentIdle);
    } else {
        switchToDefaultAnim();
    }
}

void AnimEngineObjectInternal::evaluateTimedAnims(double milliseconds) {
    for (size_t i = 0; i < m_TimedAnimations.size(); ++i) {
        TimedAnimation& timed = m_TimedAnimations[i];
        timed.countdown -= milliseconds;
        if (timed.countdown > 0) continue;
        // Set before the start, because a clean-up during startAnimation empties the list and ends
        // this reference. Time beyond the end isn't carried over: 50 left and 80 passed gives a
        // full new wait.
        timed.countdown = timed.info->randomWait();
        startAnimation(*timed.info);
    }
}

// Whether some have to be shown once more before they go.
bool AnimEngineObjectInternal::updateAnimations(double milliseconds, bool force) {
    bool anyEnds = false;
    for (size_t i = 0; i < m_ActiveAnimations.size();) {
        ActiveAnimation& current = *m_ActiveAnimations[i];
        // A dirty animation has values that weren't taken yet. It is shown first, and neither
        // spends time nor steps in this round.
        const bool moves = !current.isDirty() && (force || current.spend(milliseconds));
        if (!moves && !current.isDirty() && !current.isFinished()) {  // as in most frames
            ++i;
            continue;
        }
        // Holds the animation while its step runs, as events may take it off the list.
        const Ref<ActiveAnimation> animation = &current;
        if (moves) force ? animation->forceStep() : animation->progressPlayback();
        if (animation->isDirty()) {
            // Its own events may have ended it, or others before it.
            const auto place = std::find(m_ActiveAnimations.begin(), m_ActiveAnimations.end(), animation);
            if (place == m_ActiveAnimations.end()) continue;
            // Counted from where it stands now: if it was at 3 and two before it have ended, it is
            // at 1 and the loop goes on at 2.
            i = size_t(place - m_ActiveAnimations.begin()) + 1;
            take(*animation);
            animation->setIsDirty(false);
            anyEnds |= animation->isFinished();
        } else if (animation->isFinished()) {
            // It has nothing new to show and can go at once. The index stays, since the erase
            // moves the next one into this place.
            removeFromActiveAnimations(animation);
        } else {
            ++i;
        }
    }
    return anyEnds;
}

void AnimEngineObjectInternal::removeFinishedAnimations() {
    // Callbacks may change the list, hence the copy; one that they have already ended is passed
    // over in removeFromActiveAnimations.
    for (const Ref<ActiveAnimation>& animation : std::vector(m_ActiveAnimations)) {
        if (animation->isFinished()) removeFromActiveAnimations(animation);
    }
}

// Later animations of the list win over earlier ones.
void AnimEngineObjectInternal::take(const ActiveAnimation& animation) {
    const AnimValues& values = animation.values();
    const auto copy = [this](const auto& from, auto& to, uint32_t flag) {
        // A value that the step doesn't set leaves the object's as it was: a step with nothing but
        // alpha 0.5 keeps scale and shift.
        if (!from) return;
        to = *from;
        m_DirtyFlags |= flag;
    };
    copy(values.alpha, m_currentAlpha, DIRTY_FLAG_ALPHA);
    copy(values.scaleX, m_currentScaleX, DIRTY_FLAG_SCALE);
    copy(values.scaleY, m_currentScaleY, DIRTY_FLAG_SCALE);
    copy(values.shiftX, m_currentShiftX, DIRTY_FLAG_SHIFT);
    copy(values.shiftY, m_currentShiftY, DIRTY_FLAG_SHIFT);
    copy(values.rotate, m_currentRotation, DIRTY_FLAG_ROTATION);
    copy(values.rotateIndependent, m_currentRotateIndependent, DIRTY_FLAG_ROTATION_INDEPENDANT);
    copy(values.hide, m_currentHide, DIRTY_FLAG_HIDE);
    if (animation.image()) setPixels(animation.image());
}

void AnimEngineObjectInternal::triggerAnimEventOnLinked(const std::string& name) {
    AnimTarget* entity = ParentEntity();
    // A linked entity passes the event to its partner; if there is none, nobody hears it.
    if (entity && entity->isLinked()) entity = entity->linkedEntity();
    if (entity) entity->handleAnimEvent(name);
}

AnimValues AnimEngineObjectInternal::shownValues() const {
    // Filled by position, so the order must stay that of the fields of AnimValues.
    return {m_currentAlpha,
            m_currentScaleX,
            m_currentScaleY,
            m_currentShiftX,
            m_currentShiftY,
            m_currentRotation,
            m_currentRotateIndependent,
            m_currentHide};
}

// Follows the same order as the drawing: entity, sprite, bitmap. It is null after cleanUp.
const DisplayObject* AnimEngineObjectInternal::shownAs() const {
    if (AnimTarget* entity = ParentEntity()) return entity->sprite();
    if (_parentSprite) return _parentSprite.get();
    return _internalBitmap.get();
}

void AnimEngineObjectInternal::cleanUp() {
    // The list is emptied first, and the callbacks of these animations aren't called, unlike in
    // removeFromActiveAnimations.
    for (const Ref<ActiveAnimation>& animation : std::exchange(m_ActiveAnimations, {})) animation->cleanUp();
    m_TimedAnimations.clear();
    m_currentIdle = nullptr;
    detachSubObjects();
    // Has to come before the base cleanUp, which forgets the owner.
    if (auto* owner = as<AnimEngineObjectInternal>(_parentAnimObject.get()))
        std::erase(owner->mv_subObjects, this);
    AnimEngineObject::cleanUp();
}
