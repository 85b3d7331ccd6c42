#pragma once

#include "animation/anim_engine_object_internal.h"

// An effect that a step started. It follows the entity that it came from, travels
// while it plays, and takes its own entity away when it ends.
class AnimEngineFXObjectInternal final : public AnimEngineObjectInternal {
public:
    // The trigger is the object whose step started it.
    AnimEngineFXObjectInternal(Ref<AnimFXObjectInfo> type, AnimTarget& origin,
                               AnimEngineObjectInternal* trigger);

    void update(double milliseconds, bool force = false) override;
    void triggerAnimEventOnLinked(const std::string& name) override;

private:
    void removeFromActiveAnimations(Ref<ActiveAnimation> animation) override;
    void ApplyShift() override;
    void ApplyRotation() override;

    const Ref<AnimFXObjectInfo> _fxType;
    const Weak<Sprite> _origin;
    const Weak<AnimEngineObjectInternal> _linkedAnimObject;
    Point _originalPosition;
    Point _destination;  // how far it travels, in pixels
    double _elapsedTime = 0;
};
