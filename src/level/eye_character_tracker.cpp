/*
 * Shifts an eye's picture from its resting place towards the active character, within a box given
 * as a share of its size. Every new position and every timer tick goes through the same
 * calculation, so the eye follows even when nobody moves it. The timer registration made on
 * construction is undone in cleanUp, which must therefore run before the object goes.
 */
#include "level/eye_character_tracker.h"

#include "level/character.h"
#include "level/entity_manager.h"
#include "level/world.h"
#include "platform/numbers.h"

Eye_CharacterTracker::Eye_CharacterTracker(Point position, Point size, World* world, PhysicEntity* parent,
                                           const Record& record)
    : RenderEntity(position, size, world, parent),
      _eyeBound{ratio(record.number("eye_bound_width"), record.number("width")),
                ratio(record.number("eye_bound_height"), record.number("height"))},
      _savedPosition(position) {
    TimerManager::getInstance().registerTimedObject(this);
}

void Eye_CharacterTracker::cleanUp() {
    TimerManager::getInstance().unregisterTimedObject(this);
    RenderEntity::cleanUp();
}

void Eye_CharacterTracker::setPosition(Point position) {
    // Keeps the middle, not the shifted place. Ticks start from it again; starting from the
    // shifted place would add the offset up tick by tick.
    _savedPosition = position;
    RenderEntity::setPosition(lookingAt(position));
}

Point Eye_CharacterTracker::lookingAt(Point position) const {
    const Character* character = world()->entityManager()->currentActiveCharacter();
    const bool plays = m_animEngineObject && m_animEngineObject->hasActiveAnimPlaying();
    if (!character || plays) return position;
    const Point way = character->position() - position;
    const double distance = way.length();
    // Standing exactly on the eye gives no direction, and the division below would fail.
    if (distance == 0) return position;
    const Point reach = {_eyeBound.x * sprite()->width() / 2, _eyeBound.y * sprite()->height() / 2};
    // Scales the direction per axis, so the eye moves on an ellipse, at full reach whatever the
    // distance. With a reach of 10 by 5 pixels, a character 3 right and 4 down shifts it by (6, 4)
    // pixels, then converted to units.
    return position + Point{way.x / distance * reach.x, way.y / distance * reach.y} * (1 / physicsScale());
}
