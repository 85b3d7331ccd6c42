/*
 * Holds the effect descriptions by name, makes effects from them and moves them on until they are
 * completed. A new effect waits in _particleFXtoStart until the next update() moves it to
 * _particleFXStarted; those for the foreground have a list of their own. Completed effects leave
 * both their parent and their list in update(). The descriptions must have been read before an
 * effect can be created.
 */
#include "animation/particle_engine.h"

#include "animation/anim_engine.h"
#include "assets/asset_manager.h"
#include "assets/generic_xml_loader.h"
#include "engine/gomble_engine.h"
#include "platform/clock.h"
#include "platform/log.h"

namespace {

void detach(const Ref<ParticleFX>& effect) {
    if (effect->parent()) effect->parent()->removeChild(effect.get());
}

}  // namespace

ParticleEngine& ParticleEngine::getInstance() {
    // Never deleted, so no destructor of it runs at exit.
    static auto& instance = *new ParticleEngine;
    return instance;
}

Ref<ParticleFX> ParticleEngine::create(const std::string& name) const {
    const auto description = _particleFXDescriptions.find(name);
    if (description != _particleFXDescriptions.end()) return make<ParticleFX>(description->second);
    Log::warn("particles", "no effect is called " + name);
    return nullptr;
}

void ParticleEngine::addParticleFX(const std::string& name, double x, double y, double angle, double scaleX,
                                   double scaleY) {
    const Ref<ParticleFX> effect = create(name);
    if (!effect) return;
    effect->setPosition(x, y);
    effect->setRotation(angle / DEGREES);
    effect->setScaleX(scaleX);
    effect->setScaleY(scaleY);
    // Stored before the event goes out, so a listener already finds the effect in
    // ParticleEffects().
    _particleFXtoStart.push_back(effect);
    ParticleFXEvent added(PARTICLE_FX_ADDED, effect);
    dispatchEvent(added);
}

void ParticleEngine::addInForeground(const std::string& name, Point place) {
    const Ref<ParticleFX> effect = create(name);
    if (!effect) return;
    effect->setPosition(place.x, place.y);
    engine().addChildToForeground(effect);
    // Kept out of ParticleEffects(), so renderToSprite() leaves it where it is. No
    // PARTICLE_FX_ADDED is sent for it.
    _foreground.push_back(effect);
}

void ParticleEngine::clearParticles() {
    // The effects must be detached before the lists are cleared, as these tell which ones there
    // are.
    for (const auto& effect : ParticleEffects()) detach(effect);
    _particleFXStarted.clear();
    _particleFXtoStart.clear();
    AnimEngine::getInstance().unregisterAllFXObjects();
    AnimEngine::getInstance().forceProcessDeletionList();
}

void ParticleEngine::update(double milliseconds) {
    const double now = Clock::now();
    if (milliseconds < 0) milliseconds = now - _lastUpdateTime;
    // Noted also when the caller gives the time, so that a later call without one measures from
    // here.
    _lastUpdateTime = now;

    // The waiting effects join in reverse: A and B, added in that order, become B and A, and
    // renderToSprite() then puts A on top.
    _particleFXStarted.insert(_particleFXStarted.end(), _particleFXtoStart.rbegin(),
                              _particleFXtoStart.rend());
    _particleFXtoStart.clear();
    for (auto* effects : {&_particleFXStarted, &_foreground}) {
        // Runs over a copy, because an effect raises an event at its step and a listener may add
        // effects or clear the lists. The copy also keeps the effect alive until its turn is over.
        for (const auto& effect : std::vector(*effects)) {
            // An effect ended by complete() between two frames makes no further step and is just
            // taken away.
            if (!effect->IsCompleted()) effect->update(milliseconds);
            if (effect->IsCompleted()) detach(effect);
        }
        std::erase_if(*effects, [](const auto& effect) { return effect->IsCompleted(); });
    }
}

int ParticleEngine::renderToSprite(Sprite& container) {
    const auto effects = ParticleEffects();
    // The effects themselves become children of the container, not pictures of them.
    for (const auto& effect : effects) container.addChild(effect);
    return int(effects.size());
}

std::vector<Ref<ParticleFX>> ParticleEngine::ParticleEffects() const {
    std::vector<Ref<ParticleFX>> effects = _particleFXStarted;
    effects.insert(effects.end(), _particleFXtoStart.begin(), _particleFXtoStart.end());
    return effects;
}

void ParticleEngine::loadParticleFXDescriptions() {
    AnimEngine::getInstance().loadFiles({"data/animations/anim_fx_asset_descriptions__common.xml"}, {});
    // The callback may hold a bare pointer, however late it runs, because the engine is never
    // deleted.
    const GenericXMLLoader::Callback read = [this](GenericXMLLoader& file) {
        readDescriptions(file.xmlData());
    };
    make<GenericXMLLoader>("data/animations/particle_fx_descriptions__common.xml", std::vector{read})
        ->startLoading();
}

std::vector<std::string> ParticleEngine::effectNames() const {
    std::vector<std::string> names;
    for (const auto& [name, description] : _particleFXDescriptions) names.push_back(name);
    return names;
}

void ParticleEngine::readDescriptions(const Xml& root) {
    std::vector<AssetFile> images;
    for (const Xml& element : root.children("particle_fx_description")) {
        // A faulty one leaves the others their pictures.
        guarded("particles", [&] {
            const ParticleFXDescription description(element);
            for (const std::string& image : description.images) {
                // The asset is called by the effect's name followed directly by the image's.
                // ParticleFX::particleImages() builds the same name, so the two must change
                // together.
                images.emplace_back(description.imagesPath + "/" + image, description.name + image);
            }
            // A later description of the same name replaces the earlier one; effects already under
            // way have their own copy.
            _particleFXDescriptions.insert_or_assign(description.name, description);
        });
    }
    AssetManager::getInstance().loadAssetFiles(images);
}
