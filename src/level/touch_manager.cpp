/*
 * Follows one finger beside the primary one and feeds it to the press, move and release of
 * InputManager. _touchId ties the three together: a press claims it, and events of other fingers
 * are ignored until the release frees it.
 */
#include "level/touch_manager.h"

#include "engine/orvo_event_listener.h"
#include "level/entity_library.h"
#include "level/physic_entity.h"
#include "platform/pointer.h"
#include "platform/stage.h"

TouchManager::TouchManager(Stage& stage, Sprite* content) : InputManager(content) {
    OrvoEventListener::addEventListener(&stage, PointerEvent::TOUCH_BEGIN,
                                        on<&TouchManager::touchPress>(this));
    OrvoEventListener::addEventListener(&stage, PointerEvent::TOUCH_MOVE, on<&TouchManager::touchMove>(this));
    OrvoEventListener::addEventListener(&stage, PointerEvent::TOUCH_END,
                                        on<&TouchManager::touchRelease>(this));
}

void TouchManager::touchPress(Event& event) {
    const auto& touch = static_cast<PointerEvent&>(event);
    if (touch.isPrimary() || _touchId != NONE) return;
    _touchId = touch.pointer;
    // The finger is claimed even while input is blocked, so its later move and release still get
    // through, though no press came before them.
    if (!isBlocked()) press(touch.stage);
}

void TouchManager::touchMove(Event& event) {
    const auto& touch = static_cast<PointerEvent&>(event);
    if (touch.pointer == _touchId) move(touch.stage);
}

void TouchManager::touchRelease(Event& event) {
    const auto& touch = static_cast<PointerEvent&>(event);
    if (touch.pointer != _touchId) return;
    _touchId = NONE;
    release(touch.stage);
}

PhysicEntity* TouchManager::getEntityAtMouse(Point point) const {
    // Fixtures tagged NO_INPUT are passed over, so a thing behind them can be found. Only when
    // there is none does the ring get its turn.
    PhysicEntity* found =
        firstEntityAt(point, [](const Fixture& fixture) { return fixture.tag() != EntityLibrary::NO_INPUT; });
    return found ? found : turnedByRingAt(point);
}
