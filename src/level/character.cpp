#include "level/character.h"

#include "level/collision_manager.h"
#include "level/door.h"
#include "level/entity_manager.h"
#include "level/input_manager.h"
#include "level/object_library.h"
#include "level/render_entity.h"
#include "level/world.h"
#include "platform/numbers.h"

namespace {

constexpr double VISIBLE_TILT = 5;  // degrees of the entrance
// 60 frames a second, each of them a step of 1/30 s: how much faster than its body a
// thing is seen to move.
constexpr double PACE = 60 * World::TIME_STEP;
// Nothing brakes a ball that rolls on a level board. Who needs so many milliseconds to leave its place only
// creeps along, and is as stuck as one that lies still.
constexpr double CREEP_TIME = 200;

}  // namespace

void Character::initialize() {
    PhysicEntity::initialize();
    body()->setBullet(true);  // it flies further in a step than a band is thick
    setLaunched(false);
    const Point place = position() * physicsScale();
    _projectedBall =
        as<ProjectedBall>(world()->loadPhysicObject(ObjectLibrary::PROJECTED_BALL, place.x, place.y));
}

void Character::initializeFixture() {
    FixtureShape shape = solidShape(FixtureShape::Circle, size());
    shape.tag = EntityLibrary::LOW_PRIORITY;
    shape.filter.group = EntityLibrary::BALLS;
    body()->addFixture(shape);
}

void Character::cleanUp() {
    renderEntity()->m_animEngineObject = nullptr;  // other characters go on using it
    _animations.retire();
    PhysicEntity::cleanUp();
}

void Character::startTry(Point place) {
    mIsDead = mIsCharacterTeleporting = false;
    _isInCannon = false;
    _needToTeleport = false;
    _flight = {};
    _stuckTimer = _arrivalTime = 0;
    _placesSeen.clear();
    _sinceNewPlace = 0;
    setLaunched(false);
    body()->setLinearVelocity({});
    body()->setAwake(false);
    setPosition(place);
    setAnimationWithConditions();
}

void Character::setLaunched(bool launched) {
    _flight.launched = launched;
    setCollisionMask(launched ? CollisionManager::EVERYTHING_COLLISION_MASK
                              : CollisionManager::ENTRANCE_ONLY_COLLISION_MASK);
    if (launched) _marks->trajectoryLine()->removeChildren();
}

void Character::endAim() {
    _marks->endAim();
    _projectedBall->resetProjectBall();
    _projectedBall->projectedTrajectory()->removeChildren();
}

void Character::update(double milliseconds) {
    const Door* entrance = world()->entityManager()->getEntrance();
    _flight.entranceTilt = entrance ? entrance->getRenderEntityRotation() : 0;
    if (entrance && entrance->isUsed()) body()->setAwake(true);
    const bool isOver = isTryOver();
    if (!isOver) _marks->update(*this);
    if (_needToTeleport) carryOutMove();
    if (!isOver && visible()) followMotion();  // held by a device, it goes on as it came
    if (_flight.launched && !isOver && !world()->isPaused()) checkIfStuck(milliseconds);
}

void Character::carryOutMove() {
    _needToTeleport = false;
    if (_flight.hasFailed) {
        world()->beginFailTimer(_teleportDelay);
        setAnimationWithConditions();
        return;
    }
    if (_isInCannon) {
        setPosition(_teleportPosition);
        setAnimationWithConditions();
    } else {
        comeOut(_teleportPosition);
    }
    if (_flight.reachedExit) world()->beginWinTimer();
}

void Character::comeOut(Point position) {
    setPosition(position);
    setAnimationWithConditions();
    body()->setAwake(true);
    setVisible(true);
    mIsCharacterTeleporting = false;
}

// It looks where it flies, and before that, where the platform leans.
void Character::followMotion() {
    const Point old = _flight.velocity, now = body()->linearVelocity() * PACE;
    const double tilt = _flight.entranceTilt, side = renderEntity()->sprite()->scaleX();
    if (now.x != old.x || roundHalfUp(now.y * 1000) != roundHalfUp(old.y * 1000)) {
        if (now.y != old.y) _flight.isAcceleratingUp = now.y > old.y;
        if (now.x * old.x <= 0) lookTo(now.x != 0 ? now.x : -old.x);
        _flight.velocity = now;
    } else if (side * tilt < 0 || (!_flight.renderedLaunch && std::abs(tilt) > VISIBLE_TILT)) {
        lookTo(tilt);
    } else {
        return;
    }
    setAnimationWithConditions();
}

void Character::lookTo(double side) {
    renderEntity()->sprite()->setScaleX(side < 0 ? -1 : 1);
}

void Character::checkIfStuck(double milliseconds) {
    CollisionManager& rules = *world()->collisionManager();
    if (rules.isWaitingForTap()) return;
    const bool isFree = visible() && !_isInCannon;
    if (goesRound(milliseconds) || (isFree && liesStill(milliseconds)))
        rules.lose(World::NORMAL_REINITIALIZE_DELAY);
}

bool Character::liesStill(double milliseconds) {
    _stuckTimer += milliseconds;
    if ((position() - _restingPlace).length() <= STUCK_RADIUS) return _stuckTimer > MAX_STUCK_TIME;
    if (_stuckTimer - _arrivalTime < CREEP_TIME) _stuckTimer = 0;
    _restingPlace = position();
    _arrivalTime = _stuckTimer;
    return false;
}

// A band throws back harder than it is hit: below a board that would never end. But what the player moves may
// still lead the ball on.
bool Character::goesRound(double milliseconds) {
    const bool isNew = _placesSeen.emplace(int(position().x), int(position().y)).second;
    _sinceNewPlace = isNew || InputManager::isAnythingHeld() ? 0 : _sinceNewPlace + milliseconds;
    return _sinceNewPlace > LONGEST_ROUND;
}

void Character::SwitchCharacterAssets(const std::string& member) {
    renderEntity()->m_animEngineObject = _animations.SwitchCharacterAssets(member);
    renderEntity()->createGraphics();
    _animations.setAnimation("default");
}

bool Character::setAnimationWithConditions() {
    _flight.numPeppersCaught = world()->numPeppersCaught();
    const bool changed = _animations.setAnimationWithConditions(_flight);
    if (changed) renderEntity()->setPosition(position());
    return changed;
}
