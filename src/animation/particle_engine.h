#pragma once

#include "animation/particle_fx.h"

#include <map>

// Starts particle effects by name and moves them on. Whoever draws the moment asks
// for them with renderToSprite().
class ParticleEngine final : public EventDispatcher {
public:
    static constexpr const char* PARTICLE_FX_ADDED = "ParticleFXAdded";  // a ParticleFXEvent

    static ParticleEngine& getInstance();

    // A name that the data doesn't hold starts nothing. The angle is in radians.
    void addParticleFX(const std::string& name, double x, double y, double angle, double scaleX,
                       double scaleY);
    // Over everything, in stage pixels, also where no level draws it.
    void addInForeground(const std::string& name, Point place);
    // Ends every effect, also those of the animation engine.
    void clearParticles();

    // One frame; below 0 the time since the last one counts.
    void update(double milliseconds = -1);

    // Adds every effect but those in the foreground on top of the container's children and returns their
    // number.
    int renderToSprite(Sprite& container);
    std::vector<Ref<ParticleFX>> ParticleEffects() const;

    // Reads the effects of the animation engine too.
    void loadParticleFXDescriptions();
    std::vector<std::string> effectNames() const;

private:
    ParticleEngine() = default;
    Ref<ParticleFX> create(const std::string& name) const;
    void readDescriptions(const Xml& root);

    std::map<std::string, ParticleFXDescription> _particleFXDescriptions;
    std::vector<Ref<ParticleFX>> _particleFXStarted;
    std::vector<Ref<ParticleFX>> _particleFXtoStart;
    std::vector<Ref<ParticleFX>> _foreground;
    double _lastUpdateTime = 0;  // milliseconds
};

class ParticleFXEvent final : public Event {
public:
    ParticleFXEvent(const char* type, Ref<ParticleFX> particleFX)
        : Event(type), particleFX(std::move(particleFX)) {}

    const Ref<ParticleFX> particleFX;
};
