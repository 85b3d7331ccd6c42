/*
 * Turns the pointer's press, hold and release into actions on the level. A press on a cannon's
 * trigger fires and goes no further; any other press works out what would be moved and readies it.
 * Holding and releasing look that element up again through movedBy() and drive or stop it. The
 * pressed entity and the press time are kept from press to release, where a quick enough release
 * becomes a poke.
 */
#include "level/gameplay_mouse_context.h"

#include "animation/animation_constants.h"
#include "level/ability_manager.h"
#include "level/cannon_rotator.h"
#include "level/cannon_rotator_trigger.h"
#include "level/collision_manager.h"
#include "level/entity_manager.h"
#include "level/gomble.h"
#include "level/level_session.h"
#include "level/render_entity.h"
#include "level/smoker.h"
#include "level/super_clean_ability.h"
#include "level/world.h"
#include "platform/clock.h"

void GameplayMouseContext::onMousePress(PhysicEntity* entity, Point point) {
    // Returns before anything is remembered, so releasing a trigger pokes nothing.
    if (auto* trigger = as<CannonRotatorTrigger>(entity)) return fire(*trigger);
    InteractiveElement* moved = movedBy(entity, point);
    if (moved) {
        // The offset must be set before onActivation(), which reads it to work out the arm of a
        // turn.
        moved->setOffsetVector(point - moved->position());
        moved->onActivation();
    }
    const bool isPlank = as<Plank>(entity);
    // A press on a band pokes its carrier; with no movable carrier this is null and the release
    // pokes nothing.
    _currentPressedEntity = isPlank ? moved : entity;
    _pressTime = Clock::now();
    if (!isPlank) genericMouseClick(point);
}

void GameplayMouseContext::onMouseHold(PhysicEntity* entity, Point point) {
    if (InteractiveElement* moved = movedBy(entity, point)) moved->moveToward(point);
}

void GameplayMouseContext::onMouseRelease(PhysicEntity* entity, Point point) {
    endSuperClean(*entity);
    if (InteractiveElement* moved = movedBy(entity, point)) moved->stopMovement();

    // Taken and cleared in one step, so one press gives at most one poke.
    const Weak<PhysicEntity> pressed = std::exchange(_currentPressedEntity, nullptr);
    // Being hidden rules out an obstacle only; other entities are still poked.
    const bool isSeen = pressed && (pressed->visible() || !as<Obstacle>(pressed.get()));
    // A release after 299 ms pokes, one after 300 ms does not.
    if (isSeen && Clock::now() - _pressTime < POKE_TIME_WINDOW)
        pressed->renderEntity()->animate(AnimationConstants::EVENT_TYPE_POKE);
}

void GameplayMouseContext::genericMouseHold(Point point) {
    EntityManager* entities = _world->entityManager();
    for (size_t i = 0; entities && i < entities->entityList().size(); ++i) {
        const Ref<PhysicEntity> entity = entities->entityList()[i];
        if (auto* smoker = as<Smoker>(entity); smoker && smoker->visible()) smoker->checkSwipe(point, this);
    }
}

void GameplayMouseContext::fire(const CannonRotatorTrigger& trigger) {
    const CannonRotator* cannon = trigger.cannon();
    if (cannon && cannon->isOccupied()) _world->collisionManager()->onCannonRotatorLaunch();
}

void GameplayMouseContext::genericMouseClick(Point point) {
    EntityManager* entities = _world->entityManager();
    for (size_t i = 0; i < entities->entityList().size(); ++i) {
        // The Ref keeps the entity alive through its own onClick(), and the size is read anew on
        // each pass in case the list changes.
        const Ref<PhysicEntity> entity = entities->entityList()[i];
        if (entity->checkClick(point)) entity->onClick();
    }
}

// Each press of the ability wipes one smoker.
void GameplayMouseContext::endSuperClean(const PhysicEntity& entity) {
    const AbilityManager* abilities = _world->abilityManager();
    Object* ability =
        abilities ? abilities->getAbilityByName(AbilityManager::SUPERCLEAN_ABILITY_NAME) : nullptr;
    if (auto* superClean = as<SuperCleanAbility>(ability)) superClean->setInUse(false);

    _world->session().onLetGo(entity);
}

InteractiveElement* GameplayMouseContext::movedBy(PhysicEntity* entity, Point point) const {
    const auto* plank = as<Plank>(entity);
    auto* element = plank ? carrierOf(*plank, point) : as<InteractiveElement>(entity);
    return element && !element->isAutomated() ? element : nullptr;
}

InteractiveElement* GameplayMouseContext::carrierOf(const Plank& plank, Point point) const {
    const Gomble* band = _world->entityManager()->getGombleFromPlank(&plank);
    if (!band || !band->firstPeg() || !band->secondPeg()) return nullptr;
    const double first = (band->firstPeg()->position() - point).length();
    const double second = (band->secondPeg()->position() - point).length();
    // With the pegs 0.5 and 0.4 away from the point, the second one's carrier is taken; a tie goes
    // to the first.
    return (second < first ? band->secondPeg() : band->firstPeg())->attachedEntity();
}
