/*
 * Timers that run are held in one list, which also keeps them alive. updateAll() goes through it
 * and ticks those that are due, and each tick sets the next time, calls the callback and raises
 * the events.
 */
#include "platform/timer.h"

#include "platform/clock.h"
#include "platform/log.h"

#include <algorithm>

namespace {

std::vector<Ref<Timer>>& running() {
    static std::vector<Ref<Timer>> timers;
    return timers;
}

}  // namespace

void Timer::start() {
    if (_running) return;
    _running = true;
    _due = Clock::now() + _delay;
    running().push_back(this);
}

void Timer::stop() {
    if (!_running) return;
    _running = false;
    // The list may hold the last reference; this one keeps the timer until the function is done.
    Ref<Timer> alive = this;
    std::erase(running(), alive);
}

Ref<Timer> Timer::after(double delay, std::function<void()> callback) {
    auto timer = make<Timer>(delay, 1);
    timer->_callback = std::move(callback);
    timer->start();
    return timer;
}

void Timer::updateAll() {
    const double now = Clock::now();
    // A copy, because a tick may start or stop timers. _running is asked again for those stopped
    // meanwhile.
    const std::vector<Ref<Timer>> timers = running();
    for (const Ref<Timer>& timer : timers) {
        if (timer->_running && timer->_due <= now) guarded("a timer", [&] { timer->tick(); });
    }
}

void Timer::stopAll() {
    for (const Ref<Timer>& timer : std::vector(running())) timer->stop();
}

void Timer::tick() {
    ++_currentCount;
    // The rhythm is kept as long as no tick was missed.
    _due += _delay;
    // Due at 100 with a delay of 50: a tick at 110 leads to 150, but one at 170 to 220, without
    // catching up.
    if (_due < Clock::now()) _due = Clock::now() + _delay;
    const bool last = _repeatCount > 0 && _currentCount >= _repeatCount;
    // Stopped before the callback, so that a start() in there takes effect.
    if (last) stop();
    if (_callback) _callback();
    dispatchEvent(TICK);
    if (last) dispatchEvent(FINISHED);
}
