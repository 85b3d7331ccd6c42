#pragma once

#include "animation/particle_controller.h"
#include "animation/particle_fx_description.h"

#include <map>

// One burst of particles: pictures or short texts that fly apart, fall and fade.
class ParticleFX final : public Sprite {
public:
    // Raised on the effect after each of its steps.
    static constexpr const char* PARTICLE_FX_UPDATED = "ParticleFxUpdated";

    // What effects that tell of points write, by their kind.
    inline static std::map<std::string, std::string> sScoreTexts;

    explicit ParticleFX(const ParticleFXDescription& description);

    const std::string& fxName() const { return _description.name; }
    std::vector<Point> particlePositions() const;  // in the effect's own coordinates

    void update(double milliseconds);

    // Ends it, perhaps before its time; the particle engine takes it away.
    void complete() { _isCompleted = true; }
    bool IsCompleted() const { return _isCompleted; }

private:
    std::vector<Ref<Pixels>> particleImages() const;

    const ParticleFXDescription _description;
    std::vector<Ref<Particle>> _particles;
    std::vector<ParticleController> _controllers;
    double _prevDeltaT = 1;        // seconds
    double _totalTimeElapsed = 0;  // seconds
    bool _isCompleted = false;
};
