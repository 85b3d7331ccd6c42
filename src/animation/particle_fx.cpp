/*
 * Builds the particles of one effect and moves them step by step. The constructor chooses the
 * pictures, gives each particle its random start and then sets up the controllers. Each update()
 * derives the motion from the last two positions of a particle, so no velocity is stored, and lets
 * the controllers change the look afterwards. It ends by raising an event and, once the time is
 * up, by completing the effect.
 */
#include "animation/particle_fx.h"

#include "assets/asset_manager.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "platform/random.h"
#include "ui/text_objects.h"
#include "ui/ui_object_sub_type_text.h"

namespace {

std::string localizedText(const std::string& id) {
    return id.empty() ? "undefined" : LocManager::getInstance().getStringByID(id);
}

}  // namespace

ParticleFX::ParticleFX(const ParticleFXDescription& description) : _description(description) {
    setMouseEnabled(false);
    setMouseChildren(false);

    const std::vector<Ref<Pixels>> images = particleImages();
    for (int i = 0; i < _description.numParticles; ++i) {
        // Each particle draws its own picture; without pictures it gets the black square of
        // Particle.
        const Ref<Pixels> image =
            images.empty() ? nullptr : images[Random::shared().between(0, int(images.size()) - 1)];
        const auto particle = make<Particle>(image, _description.facesMotion);
        particle->setRotation(_description.rotation.random());
        particle->setScale(_description.scale.random());
        particle->setAlpha(_description.alpha);
        addChild(particle);
        _particles.push_back(particle);
    }
    for (const Xml& element : _description.controllers) {
        if (auto controller = ParticleController::fromXML(element)) _controllers.push_back(*controller);
    }
    // Must follow the loop above: tweens take the rotation, scale and alpha set there as their
    // start.
    for (ParticleController& controller : _controllers) controller.initializeController(_particles);
}

std::vector<Ref<Pixels>> ParticleFX::particleImages() const {
    std::vector<Ref<Pixels>> images;
    if (_description.type == ParticleFXDescription::EXPLOSION) {
        for (const std::string& image : _description.images) {
            images.push_back(AssetManager::getInstance().getAssetFileByAssetName(_description.name + image));
        }
        return images;
    }
    for (const Xml& node : _description.texts) {
        const auto text = createTextObject(node);
        text->setRenderToBitmap(true);
        // A variable text is read from sScoreTexts now, so it must be set before the effect is
        // made; a later change doesn't reach it.
        text->changeText(_description.type == ParticleFXDescription::TEXT
                             ? localizedText(node.text("textID"))
                             : sScoreTexts[_description.scoreType]);
        if (text->getBitmap()) images.push_back(text->getBitmap()->pixels());
    }
    return images;
}

std::vector<Point> ParticleFX::particlePositions() const {
    std::vector<Point> positions;
    for (const Ref<Particle>& particle : _particles) positions.push_back(particle->position());
    return positions;
}

void ParticleFX::update(double milliseconds) {
    const double dt = milliseconds / 1000;
    if (dt <= 0) return;  // the next step is measured by this one
    // The push acts in the first step alone. After that the particle keeps its way, changed by
    // gravity.
    const bool pushed = _totalTimeElapsed == 0;
    _totalTimeElapsed += dt;

    for (const Ref<Particle>& particle : _particles) {
        Point acceleration{0, _description.gravity};
        if (pushed) {
            const double angle = _description.angle.random() * DEGREES;
            // The sine is negated because y points down: 90 degrees pushes upwards.
            acceleration =
                acceleration + Point{std::cos(angle), -std::sin(angle)} * _description.force.random();
        }
        const Point way = particle->position() - particle->previousPosition();
        // The last way is scaled to the length of this step. Without gravity, a push of 6000 over
        // a first step of 0.02 s moves the particle 6000 * 0.0004 = 2.4 pixels, and equal steps
        // repeat that. In the first step the way is 0, so the starting value of _prevDeltaT
        // doesn't matter.
        particle->moveTo(particle->position() + way * (dt / _prevDeltaT) + acceleration * (dt * dt));
    }
    // After the move, which may have set the rotation; a controller of the rotation would
    // otherwise be overwritten.
    for (ParticleController& controller : _controllers) controller.update(_totalTimeElapsed, _particles);
    _prevDeltaT = dt;
    dispatchEvent(PARTICLE_FX_UPDATED);
    if (_totalTimeElapsed > _description.duration) complete();
}
