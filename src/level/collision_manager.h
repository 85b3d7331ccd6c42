#pragma once

#include "level/contact_listener.h"
#include "platform/object.h"

#include <string>

class AirTunnel;
class Cannon;
class CannonRotator;
class CannonRotatorTrigger;
class Character;
class Door;
class Gomble;
class MagnetZone;
class Mubos;
class Obstacle;
class PhysicEntity;
class Plank;
class PowerUp;
class TeleportZone;
class Wall;
class World;

// The rules of a try: what the character wins, loses and starts by what it touches.
//
// Every try ends with lose() or bringCharacterToExit(). From then on nothing counts until
// the next try; the character itself starts the timer to it.
class CollisionManager final : public Object {
public:
    // The entrance has a category of its own, so that the character can wait on it
    // and touch nothing else until it is launched.
    static constexpr uint16_t ENTRANCE_COLLISION_CATEGORY = 2;
    static constexpr uint16_t ENTRANCE_ONLY_COLLISION_MASK = 2;
    static constexpr uint16_t EVERYTHING_COLLISION_MASK = 0xffff;

    explicit CollisionManager(World* world);
    void cleanUp();

    // What goes on as long as something is touched. Once a frame, after the entities
    // have followed their bodies.
    void checkCollisions();

    // New contacts count during a try only.
    void addEventListeners() { _hasEventListener = true; }
    void removeEventListeners() { _hasEventListener = false; }
    // Forgets what the last try has left: what is still touched, a capture, a teleport.
    void startTry();

    void lose(double delay);  // the try; milliseconds until the next one
    void bringCharacterToExit();

    // Told by the animations of the zones and cannons.
    void teleportEnded();
    void onShootFromRawCannon();
    void onShootFromCannon();
    void onCannonRotatorLaunchAnimFinished();
    // The player taps the cannon that holds the character.
    void onCannonRotatorLaunch();
    bool isWaitingForTap() const;  // however long

private:
    void onStartContact(PhysicEntity& ball, PhysicEntity& met);
    void onEndContact(PhysicEntity& ball, PhysicEntity& left);
    void onGombleStartContact(Character& character, Plank& plank);
    void onDoorStartContact(Character& character, Door& door);
    void onMubosStartContact(Mubos& pepper);
    void onPowerUpStartContact(PowerUp& powerUp);
    void onObstacleStartContact(Character& character, Obstacle& obstacle);
    void onWallStartContact(Character& character, Wall& wall);
    void onTeleportStartContact(Character& character, TeleportZone& zone);
    void onCannonTriggerStartContact(Character& character, Cannon& cannon);
    void onCannonRotatorTriggerStartContact(Character& character, CannonRotatorTrigger& trigger);

    void checkWatched(Character& character);
    void checkLanding(Character& character, Door& exit);
    void winByMagnet(Character& character);
    void win(Character& character, Door& exit);
    void die(Character& character, double delay);
    void fallOut(Character& character, int chapter);
    bool isSkillPaid() const;
    void awardPerfectBounce(const Character& character);
    void showEffect(const std::string& name, Point position) const;

    void capture(Character& character, Cannon& cannon);
    void shoot(Point velocity);

    World* const _world;
    Ref<ContactListener> _contactListener;
    bool _hasEventListener = true;

    // What the character touches, or has touched, and what may still act on it.
    Weak<Door> _exitContact;
    Weak<MagnetZone> _magnetZoneContact;
    Weak<AirTunnel> _airTunnelContact;
    Weak<Obstacle> _obstacleContact;  // one that didn't kill when it was touched

    Weak<TeleportZone> _enteredZone;  // while its animations play
    Weak<Cannon> _cannon;             // which holds the character
    Weak<CannonRotator> _launchingCannonRotator;
};
