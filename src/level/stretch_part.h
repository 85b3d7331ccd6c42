#pragma once

#include "level/obstacle.h"

class Stretcher;

// What belongs to a stretcher, and passes every tap on to it.
class StretchPart : public Obstacle {
public:
    using Obstacle::Obstacle;
    void cleanUp() override;  // takes the stretcher along
    void onActivation() override;

    Stretcher* houseTop() const { return _houseTop.get(); }
    void setHouseTop(Stretcher* stretcher);

private:
    Weak<Stretcher> _houseTop;
};
