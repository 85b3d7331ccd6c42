#pragma once

#include "platform/tween.h"
#include "ui/ui_object.h"

class MenuScreen;

// A wide strip of a menu screen: a swipe moves it by one screen's width.
class SwipeContainer final : public UIObject {
public:
    SwipeContainer(const Xml& node, MenuScreen* screen);

private:
    void onSwipe(Event& gesture);
    void swipeLeft();
    void swipeRight();
    void moveBy(double distance);

    Weak<MenuScreen> _screen;
    Ref<Tween> _move;
};
