#include "popups/popup_motion.h"

#include "platform/app.h"
#include "platform/clock.h"
#include "platform/easing.h"

#include <algorithm>

namespace {

constexpr double LONGEST_FRAME = 80;  // milliseconds

}  // namespace

// Not smaller: the canvas would have to make copies of half the size of all pictures first.
const PopupMotion::Way PopupMotion::POPS_UP = {200, {0.82, 1}, {1, 1}, Easings::backOut};
const PopupMotion::Way PopupMotion::SHRINKS = {100, {1, 0.9}, {1, 0}, Easings::quadIn};
const PopupMotion::Way PopupMotion::FADES = {100, {1, 1}, {1, 0}, Easings::linear};

PopupMotion::PopupMotion(const Way& way, Point middle, std::function<void(Canvas&)> painter)
    : _way(way), _middle(middle), _painter(std::move(painter)) {
    show();
}

void PopupMotion::advance() {
    const double now = Clock::now();
    // The first frame may be long: the popup's pictures have just gone to the graphics card.
    const double elapsed = _lastFrame ? now - *_lastFrame : App::FRAME;
    _lastFrame = now;
    _time = elapsed > LONGEST_FRAME ? _way.duration : _time + elapsed;
    show();
}

void PopupMotion::show() {
    const double way = _way.easing(std::min(_time / _way.duration, 1.0));
    const auto at = [way](const double(&ends)[2]) { return ends[0] + (ends[1] - ends[0]) * way; };
    setScale(at(_way.scale));
    setPosition(_middle.x * (1 - scaleX()), _middle.y * (1 - scaleY()));
    setAlpha(at(_way.alpha));
}
