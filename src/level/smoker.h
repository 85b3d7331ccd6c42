#pragma once

#include "level/obstacle.h"

#include <map>

// Goo that the player wipes away with three swipes. After a while its squirter, the
// obstacle that it is linked to, squirts new goo.
class Smoker final : public Obstacle {
public:
    static constexpr double RECONSTRUCT_TIME = 7000;  // milliseconds of play since the last wipe
    static constexpr int WIPES = 3;

    using Obstacle::Obstacle;
    void update(double milliseconds) override;

    void checkSwipe(Point point, const Object* pointer);  // where it is held; each wipes for itself
    void onClick() override;                              // the super-clean ability needs only a tap
    void restoreGoo();                                    // its squirter has done its work

private:
    enum Half { None, Left, Right };

    void onSwipe();
    void superClean();
    void checkSolidity();
    void triggerSquidSquirt();

    int _currentCount = 0;  // wipes since the goo was whole
    bool _canBeInteractedWith = true;
    double _reconstructTimer = 0;                  // milliseconds until new goo comes
    std::map<const Object*, Half> _touchedHalves;  // by pointer: where its swipe began
};
