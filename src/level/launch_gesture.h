#pragma once

#include "level/aim.h"
#include "platform/object.h"

#include <optional>

class Character;
class Door;
class PhysicEntity;

// How every try starts: press on the entrance platform or on the character that
// waits there, drag away from it to aim, let go. Each pointer has its own gesture;
// one at a time aims.
class LaunchGesture {
public:
    // Of the pointer that aims now, the mouse first; null when none does.
    static const LaunchGesture* current();

    bool atDoor() const { return _atDoor; }  // it aims
    const Aim& aim() const { return _aim; }
    // The line of the last launch, for whoever draws it: given once.
    static std::optional<Aim> takeLaunched() { return std::exchange(_launched, std::nullopt); }

    // A press at a point of the level, in units. Null unless it is about the launch;
    // else what it took hold of.
    PhysicEntity* press(Point point);
    void drag(Point pixels);
    void release();  // launches; when that can't be any more, gives the aim up
    void cancel();

private:
    void dragCharacter(Door& entrance, Character& character);

    bool _atDoor = false;
    Aim _aim;
    int _notch = 0;  // how far the platform is drawn, as one hears it
    inline static std::optional<Aim> _launched;
};
