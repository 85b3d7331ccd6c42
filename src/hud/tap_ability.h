#pragma once

#include "hud/ability.h"

// An ability that waits for a tap on what it shall act on. Until then the things that it
// could be stand out, and the pointer has a context of its own. Its lessons end with the tap.
class TapAbility : public Ability {
public:
    void startAbility() override;

    // It has got its tap, or there is nothing to tap.
    bool IsUsed() const { return _isUsed; }
    bool isWaiting() const { return isAbilityActive() && !_isUsed; }

protected:
    // The two lessons may be about it, and make its targets hop.
    struct Kind {
        const char *name, *metric, *highlight;
        const char* lessons[2];
    };
    TapAbility(World* world, const Kind& kind);

    void setHighlight(bool on);
    void setUsed(bool used) { _isUsed = used; }
    void endLesson() const;

private:
    bool isTaught() const;

    const Kind _kind;
    bool _isUsed = false;
};
