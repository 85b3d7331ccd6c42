#pragma once

#include "level/mouse_context.h"

class CannonRotatorTrigger;
class InteractiveElement;
class Plank;

// The pointer in play: it drags and turns what carries the pegs, pokes what it taps,
// fires cannons and wipes smokers.
class GameplayMouseContext : public MouseContext {
public:
    static constexpr double POKE_TIME_WINDOW = 300;  // milliseconds; a longer press is a hold

    using MouseContext::MouseContext;

    void onMousePress(PhysicEntity* entity, Point point) override;
    void onMouseHold(PhysicEntity* entity, Point point) override;
    void onMouseRelease(PhysicEntity* entity, Point point) override;
    void genericMouseHold(Point point) override;

private:
    void fire(const CannonRotatorTrigger& trigger);
    void genericMouseClick(Point point);
    void endSuperClean(const PhysicEntity& entity);

    // What the pointer would move there: the thing itself, or what carries the nearer
    // end of a band. Null when it moves by itself or not at all.
    InteractiveElement* movedBy(PhysicEntity* entity, Point point) const;
    InteractiveElement* carrierOf(const Plank& plank, Point point) const;

    Weak<PhysicEntity> _currentPressedEntity;  // a poke, if it is released soon
    double _pressTime = 0;
};
