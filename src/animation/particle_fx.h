#pragma once

#include "platform/sprite.h"

#include <string>
#include <vector>

// One burst of particles: pictures or short texts that fly apart, fall and fade.
class ParticleFX final : public Sprite {
public:
    // Raised on the effect after each of its steps.
    static constexpr const char* PARTICLE_FX_UPDATED = "ParticleFxUpdated";

    const std::string& fxName() const { return _fxName; }
    std::vector<Point> particlePositions() const;  // in the effect's own coordinates

    // Ends it before its time; the particle engine takes it away.
    void complete();
    bool IsCompleted() const { return _isCompleted; }

private:
    std::string _fxName;
    bool _isCompleted = false;
};
