#pragma once

#include "platform/sprite.h"

// The top of everything that is shown. Its size is fixed for a run: a window that
// is resized shows the same stage larger or smaller.
class Stage final : public Sprite {
public:
    Stage(int width, int height);

    int stageWidth() const { return _width; }
    int stageHeight() const { return _height; }
    int fullScreenWidth() const { return _width; }
    int fullScreenHeight() const { return _height; }
    bool isFullScreen() const { return false; }

    // Where a press counts. Black bars of the game's own are no part of it.
    const Rect& touchArea() const { return _touchArea; }
    void setTouchArea(const Rect& area) { _touchArea = area; }

    // The text field that hears the keyboard, if any.
    DisplayObject* focus() const { return _focus.get(); }
    void setFocus(DisplayObject* object) { _focus = object; }

    // Tells an object and everything below it that it came or goes.
    static void tellBranch(DisplayObject* top, const char* eventType);

private:
    int _width, _height;
    Rect _touchArea;
    Weak<DisplayObject> _focus;
};
