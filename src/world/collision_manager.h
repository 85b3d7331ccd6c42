#pragma once

#include "platform/object.h"

#include <string>

class World;

// The rules of a try: what the contacts of the character win, lose and start.
class CollisionManager final : public Object {
public:
    // The entrance has a category of its own, so that the character can wait on it
    // and touch nothing else until it is launched.
    static constexpr uint16_t ENTRANCE_COLLISION_CATEGORY = 2;
    static constexpr uint16_t ENTRANCE_ONLY_COLLISION_MASK = 2;
    static constexpr uint16_t EVERYTHING_COLLISION_MASK = 0xffff;

    explicit CollisionManager(World*) {}
    void cleanUp() {}

    void checkCollisions() {}  // once a frame

    // The rules hold during play only.
    void addEventListeners() {}
    void removeEventListeners() {}
    // Forgets what the last try has left: contacts that are watched, a capture in a cannon.
    void startTry() {}

    // FAILURE_STATE or SUCCESS_STATE of Character.
    void bringCharacterToExit(const std::string&) {}

    void teleportEnded() {}  // the animations of the zones have been played
    void onShootFromRawCannon() {}
    void onShootFromCannon() {}
    void onCannonRotatorLaunchAnimFinished() {}
};
