#pragma once

#include "engine/timer_manager.h"
#include "level/render_entity.h"

// An eye that looks at the character, also while the level is paused. It rests in the
// middle while an animation of its own plays.
class Eye_CharacterTracker final : public RenderEntity, public TimedObject {
public:
    Eye_CharacterTracker(Point position, Point size, World* world, PhysicEntity* parent,
                         const Record& record);
    void cleanUp() override;

    void setPosition(Point position) override;
    void tickTimedObject() override { setPosition(_savedPosition); }

private:
    Point lookingAt(Point position) const;

    const Point _eyeBound;  // the box in which the eye moves, as a share of its size
    Point _savedPosition;   // in the middle of that box
};
