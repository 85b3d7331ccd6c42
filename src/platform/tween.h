#pragma once

#include "platform/delegate.h"
#include "platform/easing.h"

#include <functional>
#include <vector>

// Moves numbers of an object over time. It has its own clock, which goes on
// while the game is paused, ends with its object, and never stops other tweens.
//
//     Tween::start(button, 0.1, Easings::cubicInOut)
//         ->to<&DisplayObject::scaleX, &DisplayObject::setScaleX>(1.05)
//         ->onComplete(whileAlive(this, [this] { shrink(); }));
class Tween final : public Object {
public:
    static Ref<Tween> start(Object* target, double seconds, Easing easing = Easings::quadOut);

    Tween* value(std::function<double()> read, std::function<void(double)> write, double end);

    // Start values are read at the first update.
    template <auto Read, auto Write>
    Tween* to(double end) {
        return property<Read, Write>(end, false);
    }
    // The same, with the end measured from the start value.
    template <auto Read, auto Write>
    Tween* by(double distance) {
        return property<Read, Write>(distance, true);
    }

    Tween* onComplete(std::function<void()> callback);  // runs once, not at all after stop()

    void stop();
    bool isRunning() const { return _running; }
    Object* target() const { return _target.get(); }

    static void updateAll();
    static void stopAll();

private:
    struct Value {
        std::function<double()> read;
        std::function<void(double)> write;
        double start;
        double end;
        bool relative;
    };

    template <auto Read, auto Write>
    Tween* property(double end, bool relative) {
        auto* owner = static_cast<typename MemberFunction<decltype(Write)>::Owner*>(_target.get());
        _values.push_back({[owner] { return (owner->*Read)(); },
                           [owner](double value) { (owner->*Write)(value); }, 0, end, relative});
        return this;
    }

    void update(double now);

    Weak<Object> _target;
    std::vector<Value> _values;
    double _begun = 0;
    bool _read = false;    // the start values
    double _duration = 0;  // milliseconds
    Easing _easing = Easings::linear;
    bool _running = false;
    std::function<void()> _onComplete;
};
