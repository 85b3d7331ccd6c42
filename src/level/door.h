#pragma once

#include "level/physic_entity.h"

// The platform on which the character waits, the one on which it must land, and
// boards, which are neither.
//
// The entrance tilts and sinks on its spring while the player aims from it. It springs
// back below the character: that is what throws it up.
class Door final : public PhysicEntity {
public:
    using PhysicEntity::PhysicEntity;
    void initialize() override;
    void update(double milliseconds) override;
    void cleanUp() override;

    // Where the centre of a character of that size stands on it.
    Point standingPlace(Point characterSize) const;

    bool isUsed() const { return _isUsed; }  // the player aims from it
    void setUsed(bool used) { _isUsed = used; }
    void resetCompression();
    // The ghost ball starts as from a launch: the body is up, though the player still
    // pushes it down.
    void setSprungBack(bool sprungBack);
    double getRenderEntityRotation() const;  // how it tilts, in degrees

    // In play nothing moves a platform but its spring.
    void setPosition(Point position) override;
    Corners corners() const override;  // with the room that the character needs, or its aim
    bool deletable() const override;

    RenderEntity* bottomPart() const { return _bottomPart.get(); }
    RenderEntity* springPart() const { return _springPart.get(); }

protected:
    void initializeFixture() override;

private:
    bool isEntrance() const;
    bool isExit() const;
    RenderEntity* createPart(const char* category);
    PhysicEntity* createZone(const char* category);
    void placeParts();
    void followAim();

    Weak<RenderEntity> _bottomPart;
    Weak<RenderEntity> _springPart;
    Weak<PhysicEntity> _zone;      // above it, unseen
    Point _topPosition;            // where it rests
    double _compressionValue = 0;  // how far it has sunk
    bool _isUsed = false;
    bool _isSprungBack = false;
};
