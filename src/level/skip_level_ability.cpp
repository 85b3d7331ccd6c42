#include "level/skip_level_ability.h"

#include "animation/anim_engine.h"
#include "animation/animation_constants.h"
#include "animation/particle_engine.h"
#include "engine/render_dimensions.h"
#include "level/ability_manager.h"
#include "level/entity_library.h"
#include "level/level_session.h"
#include "level/render_manager.h"
#include "level/world.h"
#include "sound/sound_manager.h"

using namespace RenderDimensions;

namespace {

constexpr const char* FLIGHT = "skip_level";  // the picture, its animation and its category
constexpr int WIDTH = 575, HEIGHT = 266, OVER_ALL_ELSE = 11;
constexpr double BEYOND_THE_EDGE = 1000;  // pixels: the streaks need some way to spread

}  // namespace

SkipLevelAbility::SkipLevelAbility(World* world) : Ability(world, AbilityManager::SKIP_LEVEL_ABILITY_NAME) {}

SkipLevelAbility::~SkipLevelAbility() {
    releasePreloaded();
}

void SkipLevelAbility::loadAssets() {
    if (_preloadedAnimObject) return;
    _preloadedAnimObject = AnimEngine::getInstance().registerAnimEngineObject(FLIGHT);
    _preloadedAnimObject->startAssetsLoad();
}

void SkipLevelAbility::releasePreloaded() {
    if (_preloadedAnimObject)
        AnimEngine::getInstance().unregisterAnimEngineObject(_preloadedAnimObject.get());
    _preloadedAnimObject = nullptr;
}

void SkipLevelAbility::startAbility() {
    if (isAbilityActive()) return stopAbility();
    Ability::startAbility();
    _world->pauseWorld();
    showFlight();
    SoundManager::getInstance().pauseBgMusic();
    _world->session().onFlightOver(true);
    _timeAccumulation = 0;
    fireBackground();
}

void SkipLevelAbility::showFlight() {
    Record record;
    record.set("ATTRIBUTE_CATEGORY", FLIGHT);
    record.set("name", FLIGHT);
    record.set("animObject", FLIGHT);
    record.set("type", EntityLibrary::ORNAMENT);
    record.set("layer", OVER_ALL_ELSE);
    record.set("x", getRenderingWidth() / 2);
    record.set("y", getRenderingHeight() / 2);
    record.set("width", WIDTH);
    record.set("height", HEIGHT);
    _skipAnimRenderEntity = _world->renderManager()->createRenderEntity(record, nullptr);
    releasePreloaded();
    _skipAnimRenderEntity->animate(FLIGHT);
}

void SkipLevelAbility::fireBackground() {
    for (int i = 1; i <= NUMBER_BACKGROUND_EMITTERS; ++i) {
        const double y = double(getRenderingHeight()) * i / (NUMBER_BACKGROUND_EMITTERS + 1);
        ParticleEngine::getInstance().addParticleFX("skip_level_background",
                                                    getRenderingWidth() + BEYOND_THE_EDGE, y, 0, 3, 1);
    }
}

void SkipLevelAbility::update(double milliseconds) {
    if (!isAbilityActive()) return;
    _timeAccumulation += milliseconds;
    if (_timeAccumulation <= EMITTER_FIRE_TIME) return;
    _timeAccumulation = 0;
    fireBackground();
}

void SkipLevelAbility::stopAbility() {
    const bool wasOn = isAbilityActive();
    Ability::stopAbility();
    if (const Ref<RenderEntity> flight = std::exchange(_skipAnimRenderEntity, nullptr).get())
        _world->renderManager()->deletionList().push_back(flight);
    if (!wasOn) return;
    _world->unpauseWorld();
    _world->session().onFlightOver(false);
}

void SkipLevelAbility::skipLevelAnimFinished() {
    if (!isAbilityActive() || !_skipAnimRenderEntity) return;
    const Ref<SkipLevelAbility> alive = this;
    _skipAnimRenderEntity->animate(AnimationConstants::EVENT_TYPE_CLEAR_ALL_ANIMATIONS);
    _world->abilityManager()->stopAllAbilities();

    _world->session().onSkipped();
}
