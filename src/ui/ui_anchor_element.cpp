/*
 * Keeps a UI object at an anchor's point plus an offset. The constructor hands the new element to
 * the manager, which holds it and calls back moveTo() with the computed place.
 */
#include "ui/ui_anchor_element.h"

#include "engine/gomble_engine.h"
#include "ui/ui_anchor_manager.h"

UIAnchorElement::UIAnchorElement(UIObjectSubType_Common* element, std::string anchor, Point offset)
    : _element(element), _anchor(std::move(anchor)), _offset(offset) {
    UIAnchorManager* manager = GombleEngine::sUIAnchorManager.get();
    if (!manager || _anchor.empty()) return;
    manager->registerElement(this);
    manager->computeObject(*this);
}

void UIAnchorElement::moveTo(double x, double y) {
    if (const Ref<UIObjectSubType_Common> element = _element.get()) element->moveTo(x, y);
}

void UIAnchorElement::changeAnchor(const std::string& anchor, bool keepPosition) {
    _anchor = anchor;
    UIAnchorManager* manager = GombleEngine::sUIAnchorManager.get();
    if (!manager || !_element) return;
    if (const Point* point = manager->anchor(anchor); point && keepPosition) {
        // An object at (390, 25) and an anchor at (400, 0) give the offset (-10, 25), so nothing
        // moves.
        _offset = Point{_element->x(), _element->y()} - *point;
    } else {
        manager->computeObject(*this);
    }
}
