/*
 * Turns presses, moves and releases into events for the object below the pointer, or for the stage
 * where there is none. Pointer 0 also drives hovering, clicks and gestures; further fingers send
 * touch events only. A press is kept by pointer from press to release and remembers where it began
 * and what gesture it has become. Handlers run in the middle of these methods and may remove
 * objects or end presses, so targets are held by a Ref while they are told, and state is updated
 * before events go out.
 */
#include "platform/pointer.h"

#include "platform/clock.h"
#include "platform/log.h"
#include "platform/stage.h"

#include <algorithm>

namespace {

constexpr double GESTURE_DISTANCE = 10;  // stage pixels; less is the tremble of a press
constexpr double SWIPE_TIME = 120;       // milliseconds

void send(DisplayObject* target, Event&& event) {
    guarded(event.type, [&] { target->dispatchEvent(event); });
}

// A slanted swipe counts on both axes, a nearly straight one on its main axis only.
Point directionOf(Point way) {
    const auto along = [](double own, double other) {
        // (30, 10) gives (1, 0), as 10 is less than half of 30; (30, 20) gives (1, 1).
        return std::abs(own) < std::abs(other) / 2 ? 0.0 : double((own > 0) - (own < 0));
    };
    return {along(way.x, way.y), along(way.y, way.x)};
}

}  // namespace

void Pointers::press(Point stage, int pointer) {
    // Without an entry in _presses, this finger's later moves and release are passed over too.
    if (pointer != 0 && _mode != Mode::TouchPoints) return;
    // A release outside the window may never have been told.
    if (auto old = _presses.find(pointer); old != _presses.end()) endPan(old->second);

    const Ref<DisplayObject> target = targetAt(stage);
    _presses[pointer] = {.target = target, .start = stage, .last = stage, .time = Clock::now()};
    if (pointer != 0) return send(target.get(), PointerEvent(PointerEvent::TOUCH_BEGIN, stage, pointer));
    _position = stage;
    // A finger may come down without a move before it, so the object is entered first and pressed
    // then.
    hover(target.get());
    send(target.get(), PointerEvent(PointerEvent::DOWN, stage));
}

void Pointers::move(Point stage, int pointer) {
    if (pointer != 0) {
        if (!_presses.contains(pointer)) return;
        return send(targetAt(stage).get(), PointerEvent(PointerEvent::TOUCH_MOVE, stage, pointer));
    }
    _position = stage;
    const Ref<DisplayObject> target = targetAt(stage);
    hover(target.get());
    send(target.get(), PointerEvent(PointerEvent::MOVE, stage));
    // Looked up only now, as the handlers above may have changed the presses.
    if (const auto press = _presses.find(pointer); press != _presses.end()) recognise(press->second, stage);
}

void Pointers::release(Point stage, int pointer) {
    // Lets hovering and gestures catch up. In gesture mode, a press at (0, 0) released at (50, 0)
    // with no move between thus becomes a gesture and not a click.
    if (pointer == 0 && stage != _position) move(stage);
    // Taken out before events are sent, so a handler that presses again starts a fresh entry.
    const auto entry = _presses.extract(pointer);
    if (!entry) return;
    const Press& press = entry.mapped();

    const Ref<DisplayObject> target = targetAt(stage);
    if (pointer != 0) return send(target.get(), PointerEvent(PointerEvent::TOUCH_END, stage, pointer));
    endPan(press);
    send(target.get(), PointerEvent(PointerEvent::UP, stage));
    const bool clicked = press.gesture == Gesture::None && press.target == target.get();
    // The handler of UP may have taken the target off the stage; then there is no click.
    if (clicked && target->stage()) send(target.get(), PointerEvent(PointerEvent::CLICK, stage));
}

void Pointers::leaveStage() {
    // Presses stay, so a drag can go on when the pointer comes back.
    hover(nullptr);
    send(&_stage, PointerEvent(PointerEvent::LEFT_STAGE, _position));
}

Ref<DisplayObject> Pointers::targetAt(Point stage) {
    DisplayObject* below = _stage.objectAt(stage);
    return below ? below : &_stage;
}

void Pointers::hover(DisplayObject* target) {
    std::vector<Weak<DisplayObject>> entered;
    for (DisplayObject* object = target; object; object = object->parent()) entered.push_back(object);
    // Replaced before anything is sent, so that a handler that causes another hover compares with
    // the new list.
    const auto left = std::exchange(_hovered, entered);

    const auto isIn = [](const auto& objects, DisplayObject* object) {
        return std::find(objects.begin(), objects.end(), object) != objects.end();
    };
    for (const Weak<DisplayObject>& object : left) {
        const Ref<DisplayObject> alive = object.get();
        if (alive && !isIn(entered, alive.get())) {
            send(alive.get(), PointerEvent(PointerEvent::OUT, _position, 0, false));
        }
    }
    // Ancestors first, while OUT starts at the innermost. From a button in one panel to a button
    // in another: OUT for the old button and its panel, OVER for the new panel and its button,
    // nothing for the stage they share.
    for (size_t i = entered.size(); i-- > 0;) {
        const Ref<DisplayObject> alive = entered[i].get();
        if (alive && !isIn(left, alive.get())) {
            send(alive.get(), PointerEvent(PointerEvent::OVER, _position, 0, false));
        }
    }
}

void Pointers::recognise(Press& press, Point stage) {
    const Point way = stage - press.last;  // since the press, until a pan has begun
    const bool begins = press.gesture == Gesture::None;
    if (begins) {
        if (_mode != Mode::Gestures || way.length() <= GESTURE_DISTANCE) return;
        // Decided once a press: 11 pixels after 100 ms are a swipe, after 200 ms a pan. A swipe is
        // told at once, and further moves add nothing.
        press.gesture = Clock::now() - press.time <= SWIPE_TIME ? Gesture::Swipe : Gesture::Pan;
    }
    const Ref<DisplayObject> target = gestureTarget(press);
    if (press.gesture == Gesture::Pan) {
        // Set before sending, as a handler may end the press. With slow moves to 6, 14 and 20 the
        // updates are 14 and 6, which add up to the whole way.
        press.last = stage;
        if (begins) send(target.get(), GestureEvent(GestureEvent::PAN, GestureEvent::Begin, {}, press.start));
        send(target.get(), GestureEvent(GestureEvent::PAN, GestureEvent::Update, way, stage));
    } else if (begins) {
        send(target.get(), GestureEvent(GestureEvent::SWIPE, GestureEvent::End, directionOf(way), stage));
    }
}

void Pointers::endPan(const Press& press) {
    // A swipe has already sent its End.
    if (press.gesture != Gesture::Pan) return;
    const Ref<DisplayObject> target = gestureTarget(press);
    send(target.get(), GestureEvent(GestureEvent::PAN, GestureEvent::End, {}, press.last));
}

// A drag belongs to the object that it began on.
Ref<DisplayObject> Pointers::gestureTarget(const Press& press) {
    DisplayObject* target = press.target.get();
    // If that object has ended or left the stage, the stage hears the rest of the drag.
    return target && target->stage() ? target : &_stage;
}
