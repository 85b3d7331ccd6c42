#pragma once

#include "platform/sprite.h"
#include "world/physic_entity.h"

// The member of the family that is launched. One at a time stands in a level.
class Character final : public PhysicEntity {
public:
    using PhysicEntity::PhysicEntity;

    // Back to where it waits for its launch, with nothing left of the last try.
    void startTry(Point place) { setPosition(place); }
    void setHasFailed(bool failed) { _hasFailed = failed; }
    void setNeedToTeleport(bool) {}
    bool launched() const { return false; }
    bool getReachedExit() const { return false; }

    Point teleportVelocity() const { return _teleportVelocity; }
    void setTeleportVelocity(Point velocity) { _teleportVelocity = velocity; }

    void SwitchCharacterAssets(const std::string&) {}

    // The lines of this aim and of the last launch, and the way it flew.
    Sprite* indicator() const { return nullptr; }
    Sprite* oldIndicator() const { return nullptr; }
    Sprite* trajectoryLine() const { return nullptr; }

private:
    bool _hasFailed = false;
    Point _teleportVelocity;
};
