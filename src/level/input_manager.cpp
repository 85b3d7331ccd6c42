/*
 * Carries one pointer's press from start to end and hands it to the mouse context in force. Each
 * event first converts the stage position, then feeds both the launch gesture and the selected
 * entity. While the pointer is down, updateHold() repeats the hold every frame and gives the press
 * up as soon as input is blocked. Release and giving up both go through letGo(); they differ in
 * whether the gesture may launch. Static helpers at the end find the entity under a point.
 */
#include "level/input_manager.h"

#include "engine/gomble_engine.h"
#include "level/ability_manager.h"
#include "level/ability_mouse_contexts.h"
#include "level/editor_object_set.h"
#include "level/entity_library.h"
#include "level/interactive_element.h"
#include "level/level_session.h"
#include "level/mouse_manager.h"
#include "level/mubos.h"
#include "level/physic_entity.h"
#include "level/power_up.h"
#include "level/render_manager.h"
#include "level/tap_ability.h"
#include "level/touch_manager.h"
#include "level/world.h"

#include <algorithm>

namespace {

constexpr double PICK_SIZE = 0.002;  // units: as good as a point

World* world() {
    return engine().EngineWorld();
}

bool isWaitingForTap(const char* name) {
    const AbilityManager* abilities = world()->abilityManager();
    const auto* ability = abilities ? as<TapAbility>(abilities->getAbilityByName(name)) : nullptr;
    return ability && ability->isWaiting();
}

bool isLevelSkipped() {
    const AbilityManager* abilities = world()->abilityManager();
    return abilities && abilities->isAbilityActiveByName(AbilityManager::SKIP_LEVEL_ABILITY_NAME);
}

// In play nothing but a catch comes of it: a press there means what lies behind.
bool isOnlyCaught(const PhysicEntity& entity) {
    return world()->state() != World::STATE_EDITOR &&
           (as<const Mubos>(&entity) || as<const PowerUp>(&entity));
}

}  // namespace

InputManager::InputManager(Sprite* content)
    : _content(content),
      _gameplayContext(make<GameplayMouseContext>(world())),
      _removeObstacleContext(make<RemoveObstacleMouseContext>(world())),
      _stopContext(make<StopAbilityMouseContext>(world())) {}

bool InputManager::isAnythingHeld() {
    // Either manager may be absent; a missing one holds nothing.
    const InputManager* pointers[] = {engine().EngineMouseManager(), engine().EngineTouchManager()};
    return std::ranges::any_of(pointers,
                               [](auto* pointer) { return pointer && pointer->getSelectedEntity(); });
}

void InputManager::press(Point stage) {
    follow(stage);
    _isDown = true;
    _selectedEntity = getEntityAtMouse(_point);
    // What the gesture takes hold of wins over the entity found below the point.
    if (PhysicEntity* held = _gesture.press(_point)) _selectedEntity = held;
    if (MouseContext* now = context(); now && _selectedEntity)
        now->onMousePress(_selectedEntity.get(), _point);
    // A press counts as its own first hold. If input is blocked, this call ends the press again at
    // once.
    updateHold();
}

void InputManager::move(Point stage) {
    follow(stage);
    _gesture.drag(_pixels);
    updateHold();
}

void InputManager::updateHold() {
    if (_isDown && isBlocked()) return giveUp();
    MouseContext* now = context();
    if (!_isDown || !now) return;
    if (_selectedEntity) now->onMouseHold(_selectedEntity.get(), _point);
    // Tested anew, as the hold just handled may have dropped the selection or deleted the entity.
    if (_selectedEntity) now->onMouseMove(_selectedEntity.get(), _point);
    now->genericMouseHold(_point);
}

void InputManager::release(Point stage) {
    follow(stage);
    _gesture.drag(_pixels);
    // Asked before letGo(), whose handlers could change the answer.
    const bool counts = !isBlocked();
    letGo();
    if (counts) _gesture.release();
    // Clears the gesture also when the release did not count, so that no aim is left over.
    _gesture.cancel();
}

void InputManager::giveUp() {
    letGo();
    _gesture.cancel();
}

void InputManager::letGo() {
    _isDown = false;
    // The strong reference keeps the entity alive through its release. The selection is cleared
    // first, so a handler that asks what is held no longer finds it.
    const Ref<PhysicEntity> held = _selectedEntity.get();
    _selectedEntity = nullptr;
    if (MouseContext* now = context(); now && held) now->onMouseRelease(held.get(), _point);
}

void InputManager::follow(Point stage) {
    _pixels = _content->globalToLocal(stage);
    // At a scale of 30, pixel 60 is unit 2.
    _point = _pixels * (1 / world()->physicsScale());
}

// The state decides first, and waiting abilities matter in play alone; removing an obstacle comes
// before stopping. May be null while editing, when no editor context is set, so callers check.
MouseContext* InputManager::context() const {
    const std::string& state = world()->state();
    if (state == World::STATE_EDITOR) return _editorContext.get();
    if (state != World::STATE_PLAY) return _gameplayContext.get();
    if (isWaitingForTap(AbilityManager::REMOVE_OBSTACLE_ABILITY)) return _removeObstacleContext.get();
    if (isWaitingForTap(AbilityManager::STOP_ABILITY)) return _stopContext.get();
    return _gameplayContext.get();
}

bool InputManager::isBlocked() {
    const MouseManager* mouse = engine().EngineMouseManager();
    return world()->session().isCovered() || (mouse && mouse->isInputLock()) || isLevelSkipped();
}

PhysicEntity* InputManager::firstEntityAt(Point point, const Accepts& accepts) {
    PhysicsWorld* physics = world()->b2dWorld();
    PhysicEntity* found = nullptr;
    if (!physics) return found;
    // The query box only narrows the candidates; contains() then tests the exact shape. Returning
    // true continues the search, so a hidden or merely caught entity is passed over and one behind
    // it can still be found.
    physics->query(
        {point.x - PICK_SIZE / 2, point.y - PICK_SIZE / 2, PICK_SIZE, PICK_SIZE}, [&](Fixture& fixture) {
            if (fixture.body()->kind() != BodyKind::Static && accepts(fixture) && fixture.contains(point))
                found = as<PhysicEntity>(fixture.body()->owner());
            if (found && !found->visible()) found = nullptr;  // removed, or inside a cannon
            if (found && isOnlyCaught(*found)) found = nullptr;
            return !found;
        });
    return found;
}

PhysicEntity* InputManager::turnedByRingAt(Point point) {
    const RenderManager* drawn = world()->renderManager();
    if (!drawn || world()->state() == World::STATE_EDITOR) return nullptr;
    for (const Ref<RenderEntity>& ring : drawn->drawList()) {
        if (ring->type() != EntityLibrary::BAR || !ring->objectSet()) continue;
        // The ring's size is in pixels and its position in units: a width of 120 at a scale of 30
        // gives a radius of 2.
        const double radius = ring->size().x / 2 / world()->physicsScale();
        if ((point - ring->position()).length() > radius) continue;
        for (const Weak<Entity>& member : ring->objectSet()->entityArray()) {
            auto* element = as<InteractiveElement>(member.get());
            const bool turns = element && element->action() == InteractiveElement::ACTION_ROTATE;
            // Sharing the ring's set is not enough: the element must turn and also lie at the
            // ring's centre.
            if (turns && element->intersectPosition(ring->position())) return element;
        }
    }
    return nullptr;
}
