/*
 * Turns the contacts of the balls into the events of a try. The contact listener calls
 * onStartContact() and onEndContact(); some contacts act at once, others are kept in weak pointers
 * that checkCollisions() looks at each frame. A win or a loss sets flags on the character, which
 * carries them out in its own update, and switches the listening flag off so that one try has one
 * outcome. startTry() clears the pointers but leaves that flag alone, so addEventListeners() has
 * to be called as well before contacts count again.
 */
#include "level/collision_manager.h"

#include "animation/animation_constants.h"
#include "animation/particle_engine.h"
#include "engine/gomble_engine.h"
#include "level/ability_manager.h"
#include "level/air_tunnel.h"
#include "level/cannon_rotator.h"
#include "level/character.h"
#include "level/door.h"
#include "level/entity_manager.h"
#include "level/gomble.h"
#include "level/level_session.h"
#include "level/magnet_ability.h"
#include "level/magnet_zone.h"
#include "level/mubos.h"
#include "level/object_library.h"
#include "level/power_up.h"
#include "level/projected_ball.h"
#include "level/render_entity.h"
#include "level/score_manager.h"
#include "level/smoker.h"
#include "level/teleport_zone.h"
#include "level/wall.h"
#include "level/world.h"
#include "sound/sound_manager.h"
#include "story/mission_manager.h"

namespace {

// Shares of the exit's width, from its middle.
constexpr double LANDS_WITHIN = 0.55;
// Between the two shares nothing is decided yet, and the exit stays watched while the character
// rolls on.
constexpr double MISSES_FROM = 0.7;

ScoreManager* scoreManager() {
    return engine().EngineScoreManager();
}

}  // namespace

// The callbacks are bound to this object, and the physics world must already exist when it is
// built.
CollisionManager::CollisionManager(World* world)
    : _world(world),
      _contactListener(make<ContactListener>(world->b2dWorld(), on<&CollisionManager::onStartContact>(this),
                                             on<&CollisionManager::onEndContact>(this))) {}

void CollisionManager::cleanUp() {
    _contactListener = nullptr;
}

void CollisionManager::startTry() {
    _exitContact = nullptr;
    _magnetZoneContact = nullptr;
    _airTunnelContact = nullptr;
    _obstacleContact = nullptr;
    _enteredZone = nullptr;
    _cannon = nullptr;
    _launchingCannonRotator = nullptr;
}

void CollisionManager::checkCollisions() {
    Character* character = _world->entityManager()->getLastCharacter();
    if (!character) return;
    if (_hasEventListener && !_world->isPaused()) checkWatched(*character);
    // Repeated every frame, paused or not, so that nothing wakes the captive for long. Both ways
    // of firing clear _cannon before shoot(), or the ball would be put to sleep again right after
    // its launch.
    if (_cannon) character->body()->setAwake(false);
}

void CollisionManager::checkWatched(Character& character) {
    const AbilityManager* abilities = _world->abilityManager();
    const bool pulls = abilities && abilities->isAbilityActiveByName(AbilityManager::MAGNET_ABILITY_NAME);
    // A watched exit comes before all else: until it is decided or dropped, magnet, warm air and
    // obstacles have no effect here.
    if (_exitContact) return checkLanding(character, *_exitContact);
    if (_magnetZoneContact && pulls) return winByMagnet(character);
    if (_airTunnelContact) character.body()->applyImpulse(_airTunnelContact->force());
    // The obstacle was harmless when touched. Once it turns deadly, the same handler is run again
    // and now takes its deadly branch.
    if (_obstacleContact && _obstacleContact->isDeadly())
        onObstacleStartContact(character, *_obstacleContact);
}

void CollisionManager::onStartContact(PhysicEntity& ball, PhysicEntity& met) {
    if (auto* ghost = as<ProjectedBall>(&ball)) {
        const auto reset = [ghost] { ghost->resetProjectBall(); };
        // Box2D's world is locked while it reports contacts, so the reset waits for the end of the
        // step. The ghost may be gone by then, hence whileAlive().
        if (as<Wall>(&met)) _world->b2dWorld()->afterStep(whileAlive(ghost, reset));
        return;
    }
    // Stands before the listening check, so the score manager hears of a bounce even when the try
    // is already decided.
    if (as<Plank>(&met) && scoreManager()) scoreManager()->onGombleStartContact();
    if (!_hasEventListener) return;

    // Unchecked cast: the listener must report no balls but ghosts and characters.
    auto& character = static_cast<Character&>(ball);
    if (auto* plank = as<Plank>(&met)) return onGombleStartContact(character, *plank);
    if (auto* pepper = as<Mubos>(&met)) return onMubosStartContact(*pepper);
    if (auto* door = as<Door>(&met)) return onDoorStartContact(character, *door);
    if (auto* obstacle = as<Obstacle>(&met)) return onObstacleStartContact(character, *obstacle);
    if (auto* wall = as<Wall>(&met)) return onWallStartContact(character, *wall);
    if (auto* zone = as<TeleportZone>(&met)) return onTeleportStartContact(character, *zone);
    if (auto* trigger = as<CannonRotatorTrigger>(&met))
        return onCannonRotatorTriggerStartContact(character, *trigger);
    // A CannonRotator is also a Cannon, so this test must stay ahead of the next one. Otherwise
    // touching its body would capture the character and fire at once like a raw cannon.
    if (as<CannonRotator>(&met)) return;  // only its mouth catches
    if (auto* cannon = as<Cannon>(&met)) return onCannonTriggerStartContact(character, *cannon);
    if (auto* powerUp = as<PowerUp>(&met)) return onPowerUpStartContact(*powerUp);
    // Just remembered: the magnet may be switched on later, while the character is still inside.
    if (auto* zone = as<MagnetZone>(&met)) _magnetZoneContact = zone;
    if (auto* tunnel = as<AirTunnel>(&met)) {
        _airTunnelContact = tunnel;
        SoundManager::getInstance().playSoundById(SoundEntityLibrary::WARM_AIR);
    }
}

// The exit is watched beyond its touch: the character may still roll onto it.
void CollisionManager::onEndContact(PhysicEntity&, PhysicEntity& left) {
    // Compared by identity, because a newer contact may have replaced the one that ends: after
    // touching zone A and then B, leaving A keeps B.
    if (_magnetZoneContact.get() == &left) _magnetZoneContact = nullptr;
    if (_airTunnelContact.get() == &left) _airTunnelContact = nullptr;
    if (_obstacleContact.get() == &left) _obstacleContact = nullptr;
}

void CollisionManager::onGombleStartContact(Character& character, Plank& plank) {
    const Point contactPoint = _contactListener->contactPointOnGomble();
    SoundManager::getInstance().playGombleContactSound();
    SoundManager::getInstance().playBandRings(character.body()->linearVelocity().length());
    plank.startVibration(contactPoint);
    for (PhysicEntity* carrier : plank.EndPointEntities()) carrier->renderEntity()->animate("gomblebounce");
    // The flag has to be set before the animation is chosen, since the choice reads it.
    character.setHitGomble(true);
    character.setAnimationWithConditions();

    const Gomble* gomble = _world->entityManager()->getGombleFromPlank(&plank);
    if (gomble && isSkillPaid() && gomble->checkPerfectBounce(contactPoint)) awardPerfectBounce(character);
}

bool CollisionManager::isSkillPaid() const {
    return scoreManager() && _world->session().isSkillPaid();
}

// Uses the score manager without a check, so call it only after isSkillPaid() has returned true.
void CollisionManager::awardPerfectBounce(const Character& character) {
    ScoreManager& scores = *scoreManager();
    if (scores.perfectBounceMaxed()) return;
    scores.onPerfectBounce();
    // Asked again after counting: the bounce that reaches the maximum gets the other text, and
    // later ones return above.
    showEffect(scores.perfectBounceMaxed() ? "max_perfectbounce_score_text" : "perfectbounce_score_text",
               character.position());
}

void CollisionManager::onMubosStartContact(Mubos& pepper) {
    // Being hidden marks a pepper as caught, so touching it again changes nothing.
    if (!pepper.renderEntity()->visible()) return;
    pepper.renderEntity()->setVisible(false);
    // The sound gets the count from before this pepper, 0 for the first one; the count goes up at
    // the end and stops at the maximum.
    SoundManager::getInstance().playPepperContactSound(_world->numPeppersCaught());
    showEffect("pepper_burst", pepper.position());
    showEffect("pepper_score_text", pepper.position());
    _world->setNumPeppersCaught(std::min(_world->numPeppersCaught() + 1, World::MAX_NUMBER_OF_PEPPERS));
}

void CollisionManager::onPowerUpStartContact(PowerUp& powerUp) {
    // As with peppers, a hidden one is used up and doesn't take effect twice.
    if (!powerUp.renderEntity()->visible()) return;
    powerUp.renderEntity()->setVisible(false);
    SoundManager::getInstance().playPepperContactSound();
    powerUp.onCollision();
}

// Only from above: compared in whole pixels, so that a character that stands on the
// solid part counts.
void CollisionManager::onDoorStartContact(Character& character, Door& door) {
    const double scale = _world->physicsScale();
    const double top = door.position().y - door.collisionSize().y / 2;
    // The y axis points down, so above means smaller. With a scale of 30, a character at 10.02 and
    // a top at 10.00 both give pixel 300, and it counts as above.
    const bool isAbove = int(character.position().y * scale) <= int(top * scale);
    if (door.category() == ObjectLibrary::EXIT && isAbove) _exitContact = &door;
}

// Runs each frame while the exit is watched. With an exit 2 wide, a character above it lands at 1
// aside (0.5), stays watched at 1.2 (0.6) and is dropped at 1.4 (0.7). Below the middle of the
// exit it is dropped at any distance.
void CollisionManager::checkLanding(Character& character, Door& exit) {
    if (character.needToTeleport() || character.mIsDead) {
        _exitContact = nullptr;
        return;
    }
    exit.renderEntity()->animate(AnimationConstants::EVENT_TYPE_HIT);
    const Point offset = character.position() - exit.position();
    const double aside = std::abs(offset.x) / exit.size().x;
    if (aside <= LANDS_WITHIN && offset.y < 0) {
        if (isSkillPaid() && aside <= scoreManager()->perfectBounceThreshhold()) {
            scoreManager()->onPerfectLanding();
            showEffect("perfectlanding_score_text", character.position());
        }
        win(character, exit);
    } else if (aside >= MISSES_FROM || offset.y > 0) {
        _exitContact = nullptr;
    }
}

void CollisionManager::winByMagnet(Character& character) {
    if (character.needToTeleport()) return;
    Object* ability = _world->abilityManager()->getAbilityByName(AbilityManager::MAGNET_ABILITY_NAME);
    // Must come before win(), which forgets the zone that is passed here.
    if (auto* magnet = as<MagnetAbility>(ability)) magnet->grabPeppersInMagnet(_magnetZoneContact.get());
    if (Door* exit = _world->entityManager()->getExit()) win(character, *exit);
}

void CollisionManager::win(Character& character, Door& exit) {
    _exitContact = nullptr;
    _magnetZoneContact = nullptr;
    // Puts the character on top of the exit: half of both heights lie between their centres. For
    // an exit at y 20 with height 2 and a character of height 1, that is 18.5.
    character.setTeleportPosition(exit.position() - Point{0, (exit.size().y + character.size().y) / 2});
    bringCharacterToExit();
    SoundManager::getInstance().playCharacterVictorySound();
    exit.renderEntity()->animate("victory");
}

// Here it is only marked. Its next update moves it to the teleport position and starts the win
// timer.
void CollisionManager::bringCharacterToExit() {
    Character* character = _world->entityManager()->getLastCharacter();
    if (!character) return;
    character->setReachedExit(true);
    character->setNeedToTeleport(true);
    removeEventListeners();
}

// The failure flag makes the character's next update start the fail timer with this delay and
// ignore a stored teleport position.
void CollisionManager::lose(double delay) {
    Character* character = _world->entityManager()->getLastCharacter();
    if (!character) return;
    character->setHasFailed(true);
    character->setTeleportDelay(delay);
    character->setNeedToTeleport(true);
    if (AbilityManager* abilities = _world->abilityManager()) abilities->stopAllAbilities();
    removeEventListeners();
}

void CollisionManager::onObstacleStartContact(Character& character, Obstacle& obstacle) {
    // Hidden means held by a cannon, inside a teleport or already gone, and then no obstacle can
    // hurt it.
    if (!character.visible()) return;
    if (!obstacle.isDeadly()) {
        _obstacleContact = &obstacle;  // it may come back while the character is in it
        return;
    }
    obstacle.renderEntity()->animate(AnimationConstants::EVENT_TYPE_HIT);
    die(character, World::NORMAL_REINITIALIZE_DELAY);
}

void CollisionManager::onWallStartContact(Character& character, Wall& wall) {
    if (!character.launched()) return;
    const Point offset = character.position() - wall.position();
    // The wall counts as the bottom if the character is above its middle and within its width. For
    // a wall at (10, 20) that is 20 wide, a ball at (4, 19) falls out, while one at (-1, 10) is 11
    // aside and just dies, with the shorter delay.
    const bool isBottom = std::abs(offset.x) <= wall.size().x / 2 && offset.y < 0;
    if (!isBottom) return die(character, World::FAST_REINITIALIZE_DELAY);
    const int chapter = _world->chapter();
    const bool hasOwnEffect = chapter >= 1 && chapter <= MissionManager::MAX_CHAPTERS;
    // A chapter outside 1 to MAX_CHAPTERS borrows the effect and sound of the last one.
    fallOut(character, hasOwnEffect ? chapter : MissionManager::MAX_CHAPTERS);
}

// The session hears of the loss here. A direct lose(), as for a stuck ball, skips onLost() and
// leaves mIsDead unset.
void CollisionManager::die(Character& character, double delay) {
    character.mIsDead = true;
    _world->session().onLost();
    lose(delay);
}

// The character is gone: a splash and a sound of the chapter tell where.
void CollisionManager::fallOut(Character& character, int chapter) {
    // Above the edge that it falls over, where the burst can be seen.
    showEffect("death_zone_" + std::to_string(chapter), character.position() - Point{0, character.size().y});
    SoundManager::getInstance().playSoundById("death_chapter" + std::to_string(chapter));
    character.setVisible(false);
    die(character, World::NORMAL_REINITIALIZE_DELAY);
}

void CollisionManager::onTeleportStartContact(Character& character, TeleportZone& zone) {
    const std::string& category = zone.category();
    // Called for zones of every category before anything else is decided; true ends the try.
    if (zone.onCollision()) {
        lose(World::NORMAL_REINITIALIZE_DELAY);  // it goes round in circles
    } else if (category == ObjectLibrary::TELEPORT_DEATH_ZONE) {
        fallOut(character, _world->chapter());
    } else if ((category == ObjectLibrary::TELEPORT_ENTRANCE_ZONE ||
                category == ObjectLibrary::TELEPORT_INVERSED_ENTRANCE_ZONE) &&
               !character.mIsCharacterTeleporting &&
               _world->entityManager()->getEntityById(zone.linkId())) {  // alone it leads nowhere
        _enteredZone = &zone;
        character.setVisible(false);
        character.mIsCharacterTeleporting = true;
        _world->entityManager()->pauseCharacter(&character);
        zone.renderEntity()->animate(AnimationConstants::EVENT_TYPE_CLEAR_ALL_ANIMATIONS);
        zone.renderEntity()->animate("teleport_enter");
    }
}

// Taking the zone out first makes a second call do nothing.
void CollisionManager::teleportEnded() {
    const Weak<TeleportZone> entered = std::exchange(_enteredZone, nullptr);
    Character* character = _world->entityManager()->getLastCharacter();
    if (!entered || !character || !_hasEventListener) return;  // a try that is over ends by itself
    _world->entityManager()->unpauseCharacter(character);
    const PhysicEntity* linked = _world->entityManager()->getEntityById(entered->linkId());
    if (linked && linked->category() == ObjectLibrary::TELEPORT_INVERSED_EXIT_ZONE) {
        const Point velocity = character->teleportVelocity();
        // An inversed exit mirrors the flight sideways: (3, -4) goes on as (-3, -4).
        character->body()->setLinearVelocity({-velocity.x, velocity.y});
    }
    // At once: another step of physics at the entrance would hit what lies behind it.
    character->comeOut(linked ? linked->position() : character->position());
}

// Positions are in physics units, effects in pixels: at a scale of 30, (2, 3) becomes (60, 90).
void CollisionManager::showEffect(const std::string& name, Point position) const {
    const Point place = position * _world->physicsScale();
    ParticleEngine::getInstance().addParticleFX(name, place.x, place.y, 0, 1, 1);
}
