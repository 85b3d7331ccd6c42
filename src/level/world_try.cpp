// The tries of a level: the frame, the next try, and what follows a lost or won one.

#include "engine/fps_counter.h"
#include "engine/gomble_engine.h"
#include "level/ability_manager.h"
#include "level/cannon.h"
#include "level/chapter_objects.h"
#include "level/character.h"
#include "level/collision_manager.h"
#include "level/coordinate_calculator.h"
#include "level/door.h"
#include "level/entity_manager.h"
#include "level/level_session.h"
#include "level/mubos.h"
#include "level/object_library.h"
#include "level/render_entity.h"
#include "level/render_manager.h"
#include "level/score_manager.h"
#include "level/teleport_zone.h"
#include "level/world.h"
#include "platform/timer.h"

namespace {

constexpr int VELOCITY_ITERATIONS = 3;
constexpr int POSITION_ITERATIONS = 3;

ScoreManager* scoreManager() {
    return engine().EngineScoreManager();
}

}  // namespace

void World::update(double milliseconds) {
    using FpsCounter::measure;
    const Ref<World> alive = this;
    if (!isPaused())
        measure("Physics", 4, [&] { _b2dWorld->step(_timeStep, VELOCITY_ITERATIONS, POSITION_ITERATIONS); });
    measure("Render", 5, [&] { _renderManager->update(); });
    measure("Entities", 6, [&] { _entityManager->update(milliseconds); });
    measure("Collisions", 7, [&] { _collisionManager->checkCollisions(); });
    _mubosCalculator->update();
    if (_abilityManager) _abilityManager->update(milliseconds);
    session().update(milliseconds);
    if (_state != _previousState) stateChanged();
}

void World::reinitializePlay() {
    if (!_entityManager) return;
    cancelEndOfTry();
    _collisionManager->startTry();
    _collisionManager->addEventListeners();
    clearCannons();
    resetTeleports();
    for (const Ref<PhysicEntity>& entity : _entityManager->entityList()) {
        if (as<Mubos>(entity)) entity->renderEntity()->setVisible(true);
    }
    bool isFirst = false;
    if (Door* entrance = _entityManager->getEntrance()) {
        if (_entityManager->getExit()) isFirst = !bringCharacterToEntrance(*entrance);
        entrance->resetCompression();
    }
    if (_state != STATE_PLAY) return;
    if (ScoreManager* scores = scoreManager()) scores->onDeath();
    session().onTry(isFirst);
}

bool World::bringCharacterToEntrance(const Door& entrance) {
    Character* character = _entityManager->getLastCharacter();
    if (character && !_entityManager->getDeletionState(character)) {
        character->startTry(entrance.standingPlace(character->size()));
        if (_abilityManager) _abilityManager->stopAllAbilities();
        return true;
    }
    // The first try of a level makes it.
    _entityManager->creationList().push_back(ChapterObjects::record(0, ObjectLibrary::CHARACTER));
    return false;
}

void World::clearCannons() {
    for (const Ref<PhysicEntity>& entity : _entityManager->entityList()) {
        if (auto* cannon = as<Cannon>(entity)) cannon->vacate();
        if (auto* character = as<Character>(entity)) character->setVisible(true);
    }
}

void World::resetTeleports() {
    for (const Ref<PhysicEntity>& entity : _entityManager->entityList()) {
        if (auto* zone = as<TeleportZone>(entity)) zone->resetCounter();
    }
}

void World::beginFailTimer(double delay) {
    if (_endOfTryTimer) return;  // a try ends once
    pauseWorld();
    _endOfTryTimer = Timer::after(delay, whileAlive(this, [this] { reinitializePlayOnEvent(); }));
}

void World::reinitializePlayOnEvent() {
    _endOfTryTimer = nullptr;
    if (_state == STATE_EDITOR) return;
    if (Character* character = _entityManager->getLastCharacter()) character->setHasFailed(false);
    if (session().goesOn()) setState(STATE_PLAY);
}

void World::beginWinTimer(double delay) {
    if (_endOfTryTimer) return;
    pauseWorld();
    _endOfTryTimer = Timer::after(delay, whileAlive(this, [this] { setState(STATE_END); }));
    session().onLanded();
    if (_isFromEditor)
        loadSingleAsset(ObjectLibrary::RED_PEPPER, 0, whileAlive(this, [this] { createPeppers(); }));
}

// The author of a level finds five peppers along the flight that won it.
void World::createPeppers() {
    const bool isWon = _endOfTryTimer || _state == STATE_END;
    if (!_entityManager || !isWon) return;  // the try was left while their picture was loading
    for (int i = 1; i <= MAX_NUMBER_OF_PEPPERS; ++i) {
        const Point place =
            _mubosCalculator->getMubosCoordinate(i).value_or(_entityManager->getLastCharacter()->position());
        loadPhysicObject(ObjectLibrary::RED_PEPPER, place.x * _physicsScale, place.y * _physicsScale);
    }
}

bool World::cancelEndOfTry() {
    if (!_endOfTryTimer) return false;
    std::exchange(_endOfTryTimer, nullptr)->stop();
    return true;
}

bool World::isSkippingLevel() const {
    return _abilityManager && _abilityManager->isAbilityActiveByName(AbilityManager::SKIP_LEVEL_ABILITY_NAME);
}

int World::numPeppersCaught() const {
    const ScoreManager* scores = scoreManager();
    return scores ? scores->numPeppersCaught() : 0;
}

void World::setNumPeppersCaught(int count) {
    if (ScoreManager* scores = scoreManager()) scores->setNumPeppersCaught(count);
}
