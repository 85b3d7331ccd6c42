#pragma once

#include "ui/ui_object_sub_type_image.h"
#include "ui/ui_object_sub_type_text.h"

// The busy sign in the lower right corner. While it shows, no button reacts.
class LoadingAnimation final : public Object {
public:
    static constexpr double DEGREES_ROTATION = 15;  // of each turn

    // The anchor manager must exist by the first call.
    static LoadingAnimation& getInstance();

    // Shows it on top of the container, and nowhere else; none hides it.
    void attach(Sprite* container);
    // Input is on afterwards, whoever had switched it off.
    void detach();

    static bool isShown() { return sIsShown; }
    bool isAnimationInContainer(const Sprite* container) const {
        return isShown() && _container == container;
    }

    void updateText();

private:
    LoadingAnimation();
    void update(Event& event);

    inline static bool sIsShown = false;

    Ref<UIObjectSubType_Image> _indicator;
    Ref<UIObjectSubType_Image> _indicatorBackground;
    Ref<UIObjectSubType_Text> _indicatorText;
    Ref<Sprite> _container;
    Point _centre;  // of the picture
    double _angle = 0;
    double _oldTime = 0;  // of the last turn
};

// The busy sign of one request. The answer ends it, also when it comes before the sign was to be shown.
class BusySign final : public Object {
public:
    void show(Sprite* container);
    // Whatever the sign tells of elsewhere by now goes on.
    void end();

private:
    Ref<Sprite> _container;
    bool _isOver = false;
};
