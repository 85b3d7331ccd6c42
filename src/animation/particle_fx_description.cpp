/*
 * Reads an effect from its XML element into plain values, turning milliseconds into seconds and a
 * mean with its variation into a range. Numbers that should differ between particles stay ranges,
 * and random() draws from them when an effect is made or pushed.
 */
#include "animation/particle_fx_description.h"

#include "platform/random.h"

#include <algorithm>
#include <stdexcept>
#include <strings.h>

namespace {

// The type must match exactly, in capitals.
ParticleFXDescription::Type typeOf(const Xml& element) {
    const std::string type = element.text("type");
    if (type == "EXPLOSION") return ParticleFXDescription::EXPLOSION;
    if (type == "TEXT") return ParticleFXDescription::TEXT;
    if (type == "VARIABLE_TEXT") return ParticleFXDescription::VARIABLE_TEXT;
    throw std::runtime_error("particle effect " + element.attribute("NAME") + " has the unknown type '" +
                             type + "'");
}

// A mean of 300 with a variation of 50 gives 250 to 350.
ParticleFXDescription::Range around(double mean, double variation) {
    return {mean - variation, mean + variation};
}

}  // namespace

double ParticleFXDescription::Range::random() const {
    // Equal bounds give a fixed value.
    return low + Random::shared().uniform() * (high - low);
}

// The type comes first, so an unknown one throws before anything else is read. A count of 50
// particles becomes 20 and a negative one 0. A start angle of 45 with a range of 90 spans 45 to
// 135 degrees, a fan around straight up.
ParticleFXDescription::ParticleFXDescription(const Xml& element)
    : type(typeOf(element)),
      name(element.attribute("NAME")),
      duration(element.number("duration") / 1000),
      numParticles(std::clamp(element.integer("numParticles"), 0, MAX_NUMBER_FX_PARTICLES)),
      imagesPath(element.text("imagesPath")),
      texts(element.children("text")),
      scoreType(element.text("text_type")),
      facesMotion(strcasecmp(element.text("particlesUpdateRotationWithDirection", "true").c_str(), "true") ==
                  0),
      rotation{element.number("particlesInitialRotationMinimum"),
               element.number("particlesInitialRotationMaximum")},
      scale{element.number("particlesInitialScaleMinimum", 1),
            element.number("particlesInitialScaleMaximum", 1)},
      alpha(element.number("particlesInitialAlpha", 1)),
      force(
          around(element.number("initialForceMagnitude"), element.number("initialForceMagnitudeVariation"))),
      angle{element.number("startAngle"), element.number("startAngle") + element.number("angleRange")},
      gravity(element.number("gravityMagnitude")),
      controllers(element.child("controllers").children("controller")) {
    for (const Xml& image : element.children("image")) images.push_back(image.text());
}
