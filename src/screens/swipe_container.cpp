/*
 * Moves a strip of a menu screen sideways by 1024 for each swipe and gives the screen its buttons
 * back afterwards. onSwipe picks the direction, swipeLeft and swipeRight check the ends, and
 * moveBy runs the tween.
 */
#include "screens/swipe_container.h"

#include "engine/orvo_event_listener.h"
#include "platform/pointer.h"
#include "screens/menu_screen.h"

namespace {

// From x = 0, two swipes to the left lead to -1024 and -2048, where the next is refused. To the
// right the strip stops again at 0. The limits leave some slack around these positions.
constexpr double MIN_X_SWIPE = -2000, MAX_X_SWIPE = -10;  // where it may still move from
constexpr double SCREEN_WIDTH = 1024;
constexpr double SWIPE_TIME = 0.8;  // seconds

}  // namespace

SwipeContainer::SwipeContainer(const Xml& node, MenuScreen* screen) : UIObject(node), _screen(screen) {
    graphics().beginFill(0xCCFFCC, 0.1);
    graphics().drawRect(0, 0, node.number("width"), node.number("height"));
    OrvoEventListener::addEventListener(this, GestureEvent::SWIPE, on<&SwipeContainer::onSwipe>(this));
}

void SwipeContainer::onSwipe(Event& event) {
    // A swipe during a move is dropped; otherwise two tweens would add up and the strip would stop
    // between screens.
    if (_move && _move->isRunning()) return;
    const double way = static_cast<GestureEvent&>(event).offset.x;
    if (way < 0) swipeLeft();
    if (way > 0) swipeRight();
}

void SwipeContainer::swipeLeft() {
    // No tween runs at the end of the strip, so the buttons are activated here instead of on its
    // completion.
    if (x() <= MIN_X_SWIPE) return _screen->activateAllButtons();
    for (UIButton* button : _screen->getButtons()) button->isDragged = true;
    moveBy(-SCREEN_WIDTH);
}

void SwipeContainer::swipeRight() {
    if (x() >= MAX_X_SWIPE) return _screen->activateAllButtons();
    moveBy(SCREEN_WIDTH);
}

void SwipeContainer::moveBy(double distance) {
    _move = Tween::start(this, SWIPE_TIME);
    _move->by<&SwipeContainer::x, &SwipeContainer::setX>(distance)->onComplete([this] {
        if (_screen) _screen->activateAllButtons();
    });
}
