#pragma once

#include "platform/event.h"

#include <functional>

// Raises TICK each time its delay has passed, and FINISHED after the last tick.
// A running timer keeps itself alive. One that was held up ticks once, not once
// for each period it missed.
class Timer final : public EventDispatcher {
public:
    static constexpr const char* TICK = "timer";
    static constexpr const char* FINISHED = "timerComplete";

    // A repeat count of 0 goes on until it is stopped.
    explicit Timer(double delay, int repeatCount = 0) : _delay(delay), _repeatCount(repeatCount) {}

    void start();
    void stop();

    bool isRunning() const { return _running; }
    double delay() const { return _delay; }

    // Runs the callback once after the delay; stop the timer to call it off.
    static Ref<Timer> after(double delay, std::function<void()> callback);

    static void updateAll();
    static void stopAll();

private:
    void tick();

    double _delay;
    int _repeatCount;
    int _currentCount = 0;
    double _due = 0;
    bool _running = false;
    std::function<void()> _callback;
};
