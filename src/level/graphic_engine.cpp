/*
 * Rebuilds the list of sprites that make up the picture of a level, from the bottom up. Changes
 * mostly just set a dirty flag, and update() answers any number of them with a single rebuild. The
 * rebuild empties the sprite, then adds backgrounds, marks, entities sorted by layer, further
 * marks and masks; the order of these calls is the depth on screen. The level's texts and the
 * particles are slotted in among the sorted entities.
 */
#include "level/graphic_engine.h"

#include "animation/particle_engine.h"
#include "engine/gomble_engine.h"
#include "engine/orvo_event_listener.h"
#include "level/character.h"
#include "level/coordinate_calculator.h"
#include "level/entity_library.h"
#include "level/entity_manager.h"
#include "level/level_session.h"
#include "level/object_library.h"
#include "level/obstacle.h"
#include "level/projected_ball.h"
#include "level/render_manager.h"
#include "level/translation_bar.h"
#include "level/world.h"

#include <algorithm>

namespace {

World* world() {
    return engine().EngineWorld();
}

bool isEditing() {
    return world()->state() == World::STATE_EDITOR;
}

// Handles, death zones and air are seen by the author of a level only.
bool isForAuthors(const RenderEntity& entity) {
    return entity.type() == EntityLibrary::MOVING_POINT || entity.type() == EntityLibrary::AIR_TUNNEL ||
           (entity.type() == EntityLibrary::TELEPORT_ZONE &&
            entity.category() == ObjectLibrary::TELEPORT_DEATH_ZONE);
}

}  // namespace

GraphicEngine::GraphicEngine() {
    OrvoEventListener::addEventListener(&ParticleEngine::getInstance(), ParticleEngine::PARTICLE_FX_ADDED,
                                        on<&GraphicEngine::onParticleFXAdded>(this));
}

void GraphicEngine::update() {
    if (!_isDirty) return;
    updateSprites();
    _isDirty = false;
}

void GraphicEngine::render(bool immediate) {
    if (immediate) {
        updateSprites();
    } else {
        _isDirty = true;
    }
}

void GraphicEngine::show(DisplayObject* object) {
    // An object that is already a child keeps its depth, so within one rebuild the first call for
    // it decides where it lies.
    if (object && object->parent() != this) addChild(object);
}

void GraphicEngine::updateSprites() {
    // Without this, show() would skip the sprites still here and they would keep their old order.
    removeChildren();
    for (const Ref<RenderEntity>& entity : world()->renderManager()->drawList()) {
        // Backgrounds are added ahead of the sorted pass, whatever their layer;
        // drawRenderEntities() leaves them out.
        if (entity->type() == EntityLibrary::BACKGROUND && entity->visible()) show(entity->sprite());
    }
    drawUnderMarks();
    drawRenderEntities();
    drawOverMarks();
    for (const Ref<DisplayObject>& mask : _masks) addChild(mask);
}

void GraphicEngine::drawUnderMarks() {
    const EntityManager* entities = world()->entityManager();
    if (const Character* character = entities->getLastCharacter()) {
        show(character->indicator());
        show(character->oldIndicator());
    }
    if (world()->state() != World::STATE_EDITOR) return;
    for (const Ref<PhysicEntity>& entity : entities->entityList()) {
        if (auto* obstacle = as<Obstacle>(entity)) show(obstacle->translationBar());
    }
}

void GraphicEngine::drawRenderEntities() {
    // A copy, so that erasing and sorting leave the render manager's own list as it is.
    std::vector<Ref<RenderEntity>> drawn = world()->renderManager()->drawList();
    std::erase_if(drawn, [](const auto& entity) { return entity->type() == EntityLibrary::BACKGROUND; });
    // The sort is stable: entities of one layer keep their order in the draw list, and do not swap
    // depth between rebuilds.
    std::stable_sort(drawn.begin(), drawn.end(),
                     [](const auto& a, const auto& b) { return a->layer() < b->layer(); });

    bool textsDrawn = false, particlesDrawn = false;
    // Called before each entity is added, and draws the texts and particles once, when the first
    // layer at or above theirs comes up. With layers 0, 5 and 12 the texts go in before 5 and the
    // particles before 12. If 12 comes first, both go in before it, texts below particles.
    const auto drawWhatLiesBelow = [&](int layer) {
        if (layer >= TEXTS_LAYER && !std::exchange(textsDrawn, true)) drawTexts();
        if (layer >= PARTICLE_FX_LAYER && !std::exchange(particlesDrawn, true))
            ParticleEngine::getInstance().renderToSprite(*this);
    };
    for (const Ref<RenderEntity>& entity : drawn) {
        drawWhatLiesBelow(entity->layer());
        if (isEditing()) {
            // The handle of a rail goes with its element.
            const bool isBound = entity->type() == EntityLibrary::MOVING_POINT && entity->objectSet();
            entity->setVisible(!isBound);
        } else if (isForAuthors(*entity)) {
            entity->setVisible(false);
        }
        if (entity->visible() && entity->isReadyToDisplay()) show(entity->sprite());
    }
    // Covers a level with no entity on a high layer: what has not been drawn by now is added on
    // top.
    drawWhatLiesBelow(PARTICLE_FX_LAYER);
}

void GraphicEngine::drawOverMarks() {
    const EntityManager* entities = world()->entityManager();
    if (const Character* character = entities->getLastCharacter()) {
        show(character->trajectoryLine());
        if (const ProjectedBall* ball = entities->getProjectedBall()) show(ball->projectedTrajectory());
    }
    if (world()->state() == World::STATE_EDITOR) show(world()->mubosCalculator()->trajectoryLine());
}

// The level's name and what it teaches: over boards, but nothing that can be caught hides behind them.
void GraphicEngine::drawTexts() {
    if (world()->state() != World::STATE_PLAY) return;
    for (DisplayObject* text : world()->session().texts()) show(text);
}

// Hiding takes effect at once, since removing a sprite leaves the order of the rest alone. Showing
// waits for a rebuild, which alone finds the right depth.
void GraphicEngine::onVisibilityChange_RenderEntity(const RenderEntity* entity, bool visible) {
    const bool isShown = entity->sprite()->parent() == this;
    if (visible && !isShown) _isDirty = true;
    if (!visible && isShown) removeChild(entity->sprite());
}

void GraphicEngine::addMask(const Ref<DisplayObject>& mask) {
    // Remembered as well as added, because each rebuild empties the sprite and puts the masks back
    // from this list.
    _masks.push_back(mask);
    addChild(mask);
}

void GraphicEngine::removeMask(DisplayObject* mask) {
    // Only a mask that was registered is taken off the screen.
    if (std::erase(_masks, mask) != 0) removeChild(mask);
}
