#pragma once

#include "platform/tween.h"
#include "ui/ui_object_sub_type_image.h"

#include <optional>

// How a button answers the finger: it gives while it is held, and jumps when it is
// pressed, both about the middle of its picture.
class PressFeedback final {
public:
    explicit PressFeedback(UIObjectSubType_Image& button) : _button(button) {}

    void hold();
    void letGo();
    // Whether a point, in the button's coordinates, meets the place that the held button
    // had before it gave: a still finger near its edge doesn't lose it.
    bool isOnHeldPlace(Point point) const;

    // Grows, shrinks again, then calls back; not when it is stopped before.
    void jump(std::function<void()> done);
    void stop();

private:
    void scaleTo(double end, std::function<void()> done);
    void setScale(Point scale);
    Rect picture() const;

    UIObjectSubType_Image& _button;
    std::optional<Point> _scaleBeforeHold;
    Ref<Tween> _tween;
};
