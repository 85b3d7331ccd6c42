/*
 * Reads a controller from XML and lets it change one property of all the particles of an effect.
 * fromXML() chooses the kind and the property, initializeController() stores one number for each
 * particle, and update() combines that number with the time. The numbers are matched to the
 * particles by index, so both calls need the same list in the same order.
 */
#include "animation/particle_controller.h"

#include "platform/random.h"

#include <strings.h>

namespace {

bool isSameWord(const std::string& a, const char* b) {
    return strcasecmp(a.c_str(), b) == 0;
}

}  // namespace

// The scale is read from scaleX alone but written through setScale().
const ParticleController::Property ParticleController::PROPERTIES[] = {
    {"alpha", &DisplayObject::alpha, &DisplayObject::setAlpha},
    {"rotation", &DisplayObject::rotation, &DisplayObject::setRotation},
    {"scale", &DisplayObject::scaleX, &DisplayObject::setScale},
};

std::optional<ParticleController> ParticleController::fromXML(const Xml& element) {
    const std::string type = element.text("type");
    const bool tween = isSameWord(type, "tween");
    if (!tween && !isSameWord(type, "incremental")) return {};
    for (const Property& property : PROPERTIES) {
        if (isSameWord(element.text("property"), property.name)) {
            return ParticleController(tween ? TWEEN : INCREMENTAL, property, element);
        }
    }
    return {};
}

ParticleController::ParticleController(Type type, const Property& property, const Xml& element)
    : _type(type),
      _property(&property),
      _startTime(element.number("startTime") / 1000),
      _duration(element.number("duration") / 1000),
      _value(element.number(type == TWEEN ? "tweenTo" : "incrementBy")),
      _variation(element.number("incrementVariation")) {}

// Must run once, after the particles have their first values, since a tween starts from what it
// reads here. With uniform() between 0 and 1, a step of 5 with a variation of 2 lies between 3 and
// 7.
void ParticleController::initializeController(const Particles& particles) {
    for (const Ref<Particle>& particle : particles) {
        const double spread = 2 * Random::shared().uniform() - 1;
        _ofParticles.push_back(_type == TWEEN ? (particle.get()->*_property->read)()
                                              : _value + spread * _variation);
    }
}

// A window that falls between two updates still counts once.
void ParticleController::update(double time, const Particles& particles) {
    if (time < _startTime || (time > _startTime + _duration && _hasStarted)) return;
    _hasStarted = true;
    // Without a duration the tween jumps straight to its end, and nothing is divided by zero.
    const double travelled = _duration > 0 ? (time - _startTime) / _duration : 1;
    for (size_t i = 0; i < particles.size(); ++i) {
        DisplayObject& particle = *particles[i];
        // A tween from 1 to 0 gives 0.75 after a quarter of its time. A step is added to the
        // present value, however long the frame was.
        const double value = _type == TWEEN ? _ofParticles[i] + travelled * (_value - _ofParticles[i])
                                            : (particle.*_property->read)() + _ofParticles[i];
        (particle.*_property->write)(value);
    }
}
