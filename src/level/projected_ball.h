#pragma once

#include "level/dotted_line.h"
#include "level/physic_entity.h"

// The ghost of the character: with the trajectory ability it flies ahead of a launch
// and dots the way. Meanwhile the character itself touches nothing.
class ProjectedBall final : public PhysicEntity {
public:
    using PhysicEntity::PhysicEntity;
    void initialize() override;
    void update(double milliseconds) override;

    void fakeRelease();       // as the player aims now
    void resetProjectBall();  // gives the character its body back

    Sprite* projectedTrajectory() const { return _projectedTrajectory.get(); }

protected:
    void initializeFixture() override;

private:
    void fire();
    void placeAboveEntrance();

    enum { Idle, Waiting, Ready, Flying } _state = Idle;
    const Ref<DottedTrail> _projectedTrajectory = make<DottedTrail>(0xFF0000, 0.5);
};
