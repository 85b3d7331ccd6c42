#pragma once

#include "animation/particle.h"
#include "platform/xml.h"

#include <optional>
#include <vector>

// Changes a property of an effect's particles during a part of its life: towards a
// value, or by a step of each particle's own at every update.
class ParticleController final {
public:
    using Particles = std::vector<Ref<Particle>>;

    // Nothing when the element's type or property is unknown.
    static std::optional<ParticleController> fromXML(const Xml& element);

    void initializeController(const Particles& particles);
    // The time counts from the start of the effect, in seconds.
    void update(double time, const Particles& particles);

private:
    enum Type { TWEEN, INCREMENTAL };
    struct Property {
        const char* name;
        double (DisplayObject::*read)() const;
        void (DisplayObject::*write)(double);
    };
    static const Property PROPERTIES[];

    ParticleController(Type type, const Property& property, const Xml& element);

    Type _type;
    const Property* _property;
    double _startTime, _duration;  // seconds
    double _value;                 // the tween's end, or the mean step
    double _variation;
    std::vector<double> _ofParticles;  // where each began, or its step
    bool _hasStarted = false;
};
