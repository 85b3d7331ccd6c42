/*
 * Scales a button while it is held and when it is pressed. hold and letGo are a pair around
 * _scaleBeforeHold, while jump chains two tweens; every change of scale goes through setScale,
 * which keeps the middle of the picture in place.
 */
#include "ui/press_feedback.h"

namespace {

constexpr double HELD_SCALE = 0.95;
constexpr double GROWN_SCALE = 1.05;
constexpr double GROW_TIME = 0.1;  // seconds, and again to shrink

}  // namespace

void PressFeedback::hold() {
    // A second hold would otherwise save the shrunken scale as the one to return to.
    if (_scaleBeforeHold) return;
    _scaleBeforeHold = {_button.scaleX(), _button.scaleY()};
    setScale(*_scaleBeforeHold * HELD_SCALE);
}

void PressFeedback::letGo() {
    if (_scaleBeforeHold) setScale(*_scaleBeforeHold);
    _scaleBeforeHold.reset();
}

bool PressFeedback::isOnHeldPlace(Point point) const {
    if (!_scaleBeforeHold) return false;
    // The button's coordinates have shrunk with it, so in them the old place is larger than the
    // picture: one 190 wide from x = 0 stood from -5 to 195.
    const Rect now = picture();
    const double grown = (1 / HELD_SCALE - 1) / 2;
    return Rect{now.x - now.width * grown, now.y - now.height * grown, now.width / HELD_SCALE,
                now.height / HELD_SCALE}
        .contains(point);
}

void PressFeedback::jump(std::function<void()> done) {
    letGo();
    // Read after letGo, or the jump would end at the held scale.
    const double rest = _button.scaleX();
    scaleTo(rest * GROWN_SCALE, [this, rest, done = std::move(done)] { scaleTo(rest, done); });
}

void PressFeedback::stop() {
    if (_tween) _tween->stop();
}

void PressFeedback::scaleTo(double end, std::function<void()> done) {
    _tween = Tween::start(&_button, GROW_TIME, Easings::cubicInOut);
    _tween
        ->value([this] { return _button.scaleX(); },
                [this](double scale) {
                    setScale({scale, scale});
                },
                end)
        ->onComplete(std::move(done));
}

void PressFeedback::setScale(Point scale) {
    const Rect area = picture();
    const Point centre = {area.x + area.width / 2, area.y + area.height / 2};
    // Scaling shifts the centre in the parent's coordinates; the difference is added back to the
    // position.
    const Point before = _button.matrix().apply(centre);
    _button.setScaleX(scale.x);
    _button.setScaleY(scale.y);
    const Point moved = before - _button.matrix().apply(centre);
    _button.setPosition(_button.x() + moved.x, _button.y() + moved.y);
}

Rect PressFeedback::picture() const {
    return _button.getBitmap() ? _button.getBitmap()->boundsIn(&_button) : _button.contentBounds();
}
