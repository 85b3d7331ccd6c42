#pragma once

#include "platform/event.h"
#include "platform/geometry.h"

#include <map>
#include <string>
#include <vector>

class DisplayObject;
class Stage;

// What a finger or the mouse does, in stage pixels. It reaches the object below
// it first, then that object's ancestors, then the stage.
class PointerEvent final : public Event {
public:
    static constexpr const char* DOWN = "mouseDown";
    static constexpr const char* MOVE = "mouseMove";  // also with nothing pressed
    static constexpr const char* UP = "mouseUp";
    static constexpr const char* CLICK = "click";    // pressed and released on one object
    static constexpr const char* OVER = "rollOver";  // told to each object entered or left, no bubbling
    static constexpr const char* OUT = "rollOut";
    static constexpr const char* LEFT_STAGE = "mouseLeave";
    // Fingers after the first; only while Pointers::setMode(TouchPoints) holds.
    static constexpr const char* TOUCH_BEGIN = "touchBegin";
    static constexpr const char* TOUCH_MOVE = "touchMove";
    static constexpr const char* TOUCH_END = "touchEnd";

    PointerEvent(std::string type, Point stage, int pointer = 0, bool bubbles = true)
        : Event(std::move(type), bubbles), stage(stage), pointer(pointer) {}

    bool isPrimary() const { return pointer == 0; }

    const Point stage;
    const int pointer;  // 0 is the mouse or the first finger
};

// One drag is either a swipe or a pan. Sent like a pointer event, in gesture mode only.
class GestureEvent final : public Event {
public:
    static constexpr const char* SWIPE = "gestureSwipe";  // offset is -1, 0 or 1 an axis; 1 is right or down
    static constexpr const char* PAN = "gesturePan";      // offset is the way since the last event
    enum Phase { Begin, Update, End };

    GestureEvent(std::string type, Phase phase, Point offset, Point stage)
        : Event(std::move(type), true), phase(phase), offset(offset), stage(stage) {}

    const Phase phase;
    const Point offset;
    const Point stage;
};

class KeyEvent final : public Event {
public:
    static constexpr const char* DOWN = "keyDown";
    // What the device's back key sends; Escape on a desktop.
    static constexpr const char* BACK = "back";

    explicit KeyEvent(std::string key) : Event(DOWN, true), key(std::move(key)) {}
    const std::string key;
};

// Turns what the fingers do into events. Everything that presses the game goes
// through here: the window, the scripts that play by themselves, the tests.
class Pointers final {
public:
    enum class Mode { Gestures, TouchPoints };

    explicit Pointers(Stage& stage) : _stage(stage) {}

    void press(Point stage, int pointer = 0);
    void move(Point stage, int pointer = 0);
    void release(Point stage, int pointer = 0);
    void leaveStage();

    Mode mode() const { return _mode; }
    void setMode(Mode mode) { _mode = mode; }
    Point position() const { return _position; }  // of the first finger or the mouse

private:
    enum class Gesture { None, Swipe, Pan };
    struct Press {
        Weak<DisplayObject> target;
        Point start, last;
        double time;
        Gesture gesture = Gesture::None;
    };

    Ref<DisplayObject> targetAt(Point stage);
    void hover(DisplayObject* target);
    void recognise(Press& press, Point stage);
    void endPan(const Press& press);
    Ref<DisplayObject> gestureTarget(const Press& press);

    Stage& _stage;
    Mode _mode = Mode::Gestures;
    Point _position;
    std::vector<Weak<DisplayObject>> _hovered;  // the object below the pointer, then its ancestors
    std::map<int, Press> _presses;              // by pointer
};
