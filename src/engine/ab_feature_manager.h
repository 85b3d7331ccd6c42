#pragma once

#include "platform/object.h"

// The features that this player tries out, one bit each from 0 to 15. Signing in
// to the game server sets them.
class ABFeatureManager final : public Object {
public:
    void setAbFeatureSet(uint32_t features) { _features = features; }
    bool isFeatureEnable(int feature) const { return _features >> feature & 1; }

private:
    uint32_t _features = 0;
};
