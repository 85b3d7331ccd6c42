/*
 * Feeds the stage's pointer events to the press, move and release handling of InputManager, and
 * adds double clicks and the choice of the entity under the pointer. A press is dropped while
 * input is blocked, while a HUD button has it or while an earlier one is still down. The choice
 * also asks the TouchManager, so that two fingers don't take the same entity.
 */
#include "level/mouse_manager.h"

#include "engine/gomble_engine.h"
#include "engine/orvo_event_listener.h"
#include "level/entity_library.h"
#include "level/physic_entity.h"
#include "level/touch_manager.h"
#include "platform/clock.h"
#include "platform/pointer.h"
#include "platform/stage.h"

MouseManager::MouseManager(Stage& stage, Sprite* content) : InputManager(content) {
    const std::pair<const char*, EventListener> table[] = {
        {PointerEvent::DOWN, on<&MouseManager::mousePress>(this)},
        {PointerEvent::MOVE, on<&MouseManager::mouseMove>(this)},
        {PointerEvent::UP, on<&MouseManager::mouseRelease>(this)},
        {PointerEvent::CLICK, on<&MouseManager::mouseClick>(this)},
    };
    for (const auto& [type, listener] : table) {
        OrvoEventListener::addEventListener(&stage, type, listener, false,
                                            GombleEngine::PRIORITY_PRESS_MOUSEMANAGER);
    }
}

void MouseManager::mousePress(Event& event) {
    // Still down: its release was lost, so what it began can't be trusted.
    if (isBlocked() || _isUIPressed || isDown()) return giveUp();
    press(static_cast<PointerEvent&>(event).stage);
}

void MouseManager::mouseMove(Event& event) {
    if (!_isInputLock) move(static_cast<PointerEvent&>(event).stage);
}

void MouseManager::mouseRelease(Event& event) {
    // The HUD's claim lasts for one press. The release is passed on even under an input lock, so
    // that a hold begun before the lock can end.
    _isUIPressed = false;
    release(static_cast<PointerEvent&>(event).stage);
}

void MouseManager::mouseClick(Event&) {
    if (_isInputLock) return;
    // Clicks at 1000 and 1200 are 200 apart and make a double click; at 1000 and 1300 the second
    // only becomes the first of a new pair.
    if (Clock::now() - _lastClick >= CLICK_TIME) {
        _lastClick = Clock::now();
        return;
    }
    _lastClick = -CLICK_TIME;  // a third click starts a new pair
    MouseContext* now = context();
    if (PhysicEntity* entity = getEntityAtMouse(point()); entity && now)
        now->onMouseDoubleClick(entity, point());
}

// Some things are only taken where no other lies below the pointer: the character,
// and the wide areas of cannons.
PhysicEntity* MouseManager::getEntityAtMouse(Point point) const {
    using namespace EntityLibrary;
    // First pass: leaves out both low priority tags, so that an ordinary shape wins even where a
    // low priority one covers it.
    PhysicEntity* found = firstEntityAt(point, [](const Fixture& fixture) {
        return fixture.tag() != NO_INPUT && fixture.tag() != LOW_PRIORITY &&
               fixture.tag() != LOW_PRIORITY_TOUCH;
    });
    // Second pass: only shapes that refuse input are still left out.
    if (!found)
        found = firstEntityAt(point, [](const Fixture& fixture) { return fixture.tag() != NO_INPUT; });
    // The last resort, when no shape lies under the point.
    if (!found) found = turnedByRingAt(point);
    const TouchManager* otherFinger = engine().EngineTouchManager();
    // What the other finger holds counts as nothing here; no entity further below is tried in its
    // place.
    return otherFinger && otherFinger->getSelectedEntity() == found ? nullptr : found;
}
