#pragma once

#include "platform/object.h"

// What a level is worth. Null in the engine root until scores exist.
class ScoreManager : public Object {
public:
    virtual int pointsPerPepper() const = 0;
    virtual int perfectBounceScore() const = 0;
    virtual int perfectLandingScore() const = 0;
};
