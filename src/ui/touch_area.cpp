/*
 * Passes pointer events from an invisible rectangle on to the button it was made for. Setup draws
 * the shape, places it by anchor, beside the button or at fixed coordinates, and then starts
 * listening. The button is held weakly, so the handlers do nothing once it is gone.
 */
#include "ui/touch_area.h"

#include "engine/gomble_engine.h"
#include "engine/orvo_event_listener.h"
#include "platform/pointer.h"
#include "ui/ui_anchor_manager.h"
#include "ui/ui_button.h"

TouchArea::TouchArea(UIButton* button) : UIObjectSubType_Image(true), _linkedButton(button) {}

void TouchArea::setupFromXML(const Xml& node) {
    // Colour 0 with alpha 0: the rectangle has an area but shows nothing.
    graphics().beginFill(0, 0);
    graphics().drawRect(0, 0, node.number("width"), node.number("height"));

    const std::string place = node.attribute("OFFSET_TYPE");
    _offsetX = node.integer("offsetX");
    _offsetY = node.integer("offsetY");
    _besideButton = place == "parent";
    if (place == "anchor") {
        _anchor = node.text("anchor");
        GombleEngine::sUIAnchorManager->createMenuScreenAnchorElement(this, _anchor, _offsetX, _offsetY);
    } else if (_besideButton) {
        updatePosition();
    } else {
        moveTo(node.number("x"), node.number("y"));
    }
    _autoManageParenting = node.notFalse("autoManageParenting");
    enableClick(true);
}

void TouchArea::enableClick(bool enable) {
    const std::pair<const char*, EventListener> listeners[] = {
        {PointerEvent::CLICK, on<&TouchArea::onClick>(this)},
        {PointerEvent::DOWN, on<&TouchArea::onPress>(this)},
        {PointerEvent::UP, on<&TouchArea::onLetGo>(this)},
        {PointerEvent::OUT, on<&TouchArea::onLetGo>(this)},
    };
    for (const auto& [type, listener] : listeners)
        OrvoEventListener::listen(enable, this, type, listener, GombleEngine::PRIORITY_PRESS_UI);
}

void TouchArea::onClick(Event& event) {
    // The local Ref keeps the button alive until its onClick() returns, even if the click makes
    // its owner drop it.
    if (const Ref<UIButton> button = _linkedButton.get()) button->onClick(event);
}

void TouchArea::onPress(Event&) {
    if (_linkedButton) _linkedButton->hold();
}

void TouchArea::onLetGo(Event&) {
    if (_linkedButton) _linkedButton->_feedback.letGo();
}

void TouchArea::updatePosition() {
    // With the button at x 100 and offsetX -20, the area goes to x 80. Areas placed by anchor or
    // by coordinates stay where they are.
    if (_besideButton && _linkedButton) moveTo(_linkedButton->x() + _offsetX, _linkedButton->y() + _offsetY);
}

void TouchArea::cleanUp() {
    enableClick(false);
    _linkedButton.reset();
    UIObjectSubType_Image::cleanUp();
}
