#pragma once

#include "level/ability.h"

// An ability that waits for a tap on what it shall act on. Until then the things that it
// could be stand out, and the pointer has a context of its own. Its lessons end with the tap.
class TapAbility : public Ability {
public:
    void startAbility() override;

    bool isWaiting() const { return isAbilityActive() && !_isUsed; }

protected:
    TapAbility(World* world, const char* name, const char* highlight)
        : Ability(world, name), _highlight(highlight) {}

    void setHighlight(bool on) const;  // in a lesson, the targets hop too
    void setUsed(bool used) { _isUsed = used; }
    void endLesson() const;

private:
    bool isTaught() const;

    const std::string _highlight;  // an event
    bool _isUsed = false;
};
