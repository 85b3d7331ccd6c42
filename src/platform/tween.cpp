/*
 * Keeps a list of the running tweens and moves their values by the time since each was begun.
 * start() puts a tween in the list, which holds a reference until stop() takes it out, and
 * updateAll() drives update(). A tween whose target is gone ends without its completion callback.
 */
#include "platform/tween.h"

#include "platform/clock.h"
#include "platform/log.h"

#include <algorithm>

namespace {

std::vector<Ref<Tween>>& running() {
    static std::vector<Ref<Tween>> tweens;
    return tweens;
}

}  // namespace

Ref<Tween> Tween::start(Object* target, double seconds, Easing easing) {
    auto tween = make<Tween>();
    tween->_target = target;
    tween->_duration = seconds * 1000;
    tween->_easing = easing ? easing : Easings::linear;
    tween->_begun = Clock::now();
    tween->_running = true;
    running().push_back(tween);
    return tween;
}

Tween* Tween::value(std::function<double()> read, std::function<void(double)> write, double end) {
    _values.push_back({std::move(read), std::move(write), 0, end, false});
    return this;
}

Tween* Tween::onComplete(std::function<void()> callback) {
    _onComplete = std::move(callback);
    return this;
}

void Tween::stop() {
    if (!_running) return;
    _running = false;
    Ref<Tween> alive = this;
    std::erase(running(), alive);
}

void Tween::updateAll() {
    const double now = Clock::now();
    // A copy, since a write or completion callback may start or stop tweens and so change the list
    // under the loop.
    const std::vector<Ref<Tween>> tweens = running();
    for (const Ref<Tween>& tween : tweens) {
        if (tween->_running) guarded("a tween", [&] { tween->update(now); });
    }
}

void Tween::stopAll() {
    for (const Ref<Tween>& tween : std::vector(running())) tween->stop();
}

void Tween::update(double now) {
    // Held until the end of the update, as the writers may use the bare pointer of the target.
    Ref<Object> target = _target.get();
    if (!target) return stop();

    if (!_read) {
        _read = true;
        for (Value& value : _values) {
            value.start = value.read();
            if (value.relative) value.end += value.start;
        }
    }
    // 50 ms into a tween of 200 ms gives 0.25; a duration of 0 is over at once, without dividing
    // by it.
    const double time = _duration <= 0 ? 1 : std::min(1.0, (now - _begun) / _duration);
    const bool over = time >= 1;
    const double travelled = over ? 1 : _easing(time);
    for (const Value& value : _values) value.write(value.start + (value.end - value.start) * travelled);

    if (over) stop();
    if (over && _onComplete) std::exchange(_onComplete, nullptr)();
}
