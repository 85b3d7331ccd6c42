#pragma once

#include "platform/object.h"

class World;

// The rules of a try: what the contacts of the character win, lose and start.
class CollisionManager final : public Object {
public:
    explicit CollisionManager(World*) {}
    void cleanUp() {}

    void checkCollisions() {}  // once a frame

    // The rules hold during play only.
    void addEventListeners() {}
    void removeEventListeners() {}
    // Forgets what the last try has left: contacts that are watched, a capture in a cannon.
    void startTry() {}

    void teleportEnded() {}  // the animations of the zones have been played
};
