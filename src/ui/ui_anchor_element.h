#pragma once

#include "ui/ui_object_sub_type_common.h"

// Binds a UI object to a screen anchor, at an offset from it. It doesn't keep the
// object alive, and ends with it.
class UIAnchorElement final : public Object {
public:
    // With an anchor's name it registers itself and places the object at once.
    UIAnchorElement(UIObjectSubType_Common* element, std::string anchor, Point offset = {});

    UIObjectSubType_Common* element() const { return _element.get(); }
    const std::string& anchor() const { return _anchor; }
    // May be changed in place; UIAnchorManager::computeObject() then shows it.
    Point& offset() { return _offset; }

    void moveTo(double x, double y);
    // Keeping the position changes the offset instead.
    void changeAnchor(const std::string& anchor, bool keepPosition = true);

private:
    Weak<UIObjectSubType_Common> _element;
    std::string _anchor;
    Point _offset;
};
