/*
 * Plays one effect on an entity of its own. The constructor measures the way to travel, update
 * advances a clock, and ApplyShift places the entity from that clock and from how far the origin
 * sprite has moved since the start. Once nothing plays any more, the entity is told to remove the
 * effect.
 */
#include "animation/anim_engine_fx_object_internal.h"

#include <algorithm>

namespace {

Point positionOf(const DisplayObject* object) {
    return {object->x(), object->y()};
}

}  // namespace

AnimEngineFXObjectInternal::AnimEngineFXObjectInternal(Ref<AnimFXObjectInfo> type, AnimTarget& origin,
                                                       AnimEngineObjectInternal* trigger)
    : AnimEngineObjectInternal(type),
      _fxType(type),
      _origin(origin.sprite()),
      _linkedAnimObject(trigger),
      _originalPosition(positionOf(origin.sprite())) {
    m_switchToDefaultAnimOnLoad = false;  // it starts at once, and once only
    AnimTarget* linked = type->m_fxType == AnimFXObjectInfo::LINKED ? origin.linkedEntity() : nullptr;
    // A distance, not a place: from (10, 20) to (110, 20) gives (100, 0).
    if (linked) _destination = positionOf(linked->sprite()) - _originalPosition;
}

void AnimEngineFXObjectInternal::update(double milliseconds, bool) {
    // The clock goes first, since the base update leads to ApplyShift, which reads it.
    _elapsedTime += milliseconds;
    AnimEngineObjectInternal::update(milliseconds);
}

void AnimEngineFXObjectInternal::triggerAnimEventOnLinked(const std::string& name) {
    if (_linkedAnimObject) _linkedAnimObject->triggerAnimEventOnLinked(name);
}

void AnimEngineFXObjectInternal::removeFromActiveAnimations(Ref<ActiveAnimation> animation) {
    // Asked before and after the removal, because callbacks that run in between may start
    // something new.
    const bool played = hasActiveAnimPlaying();
    AnimEngineObjectInternal::removeFromActiveAnimations(animation);
    AnimTarget* entity = ParentEntity();
    if (entity && played && !hasActiveAnimPlaying()) entity->removeEffect();
}

void AnimEngineFXObjectInternal::ApplyShift() {
    AnimEngineObjectInternal::ApplyShift();
    AnimTarget* entity = ParentEntity();
    if (!entity) return;
    const double duration = _fxType->m_duration;
    // At 100 of 400 milliseconds this is 0.25; it stops at 1, and without a duration it is 1 from
    // the start.
    const double travelled = duration > 0 ? std::min(_elapsedTime / duration, 1.0) : 1;
    const Point followed = _origin ? positionOf(_origin.get()) - _originalPosition : Point();
    const Point position = positionOf(entity->sprite()) + _destination * travelled + followed;
    entity->sprite()->setPosition(position.x, position.y);
}

// The entity is turned already, like the one that it came from.
void AnimEngineFXObjectInternal::ApplyRotation() {
    AnimTarget* entity = ParentEntity();
    if (!entity) return;
    entity->sprite()->setRotation(entity->sprite()->rotation() + m_currentRotation +
                                  m_currentRotateIndependent);
    // Later steps of applyChanges read the total from here.
    m_currentRotationIncludingParent = entity->sprite()->rotation();
}
