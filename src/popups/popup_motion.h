#pragma once

#include "platform/display_object.h"

#include <functional>
#include <optional>

// How popups come up and go. Only a picture moves, about the middle of the screen: a popup takes
// presses at once where it will stand, and one that leaves is gone already.
//
// Where the game can't keep the pace, because it is loading, the motion ends at once.
class PopupMotion final : public DisplayObject {
public:
    struct Way {
        double duration;  // milliseconds
        double scale[2];  // from, to
        double alpha[2];
        double (*easing)(double time);
    };
    static const Way POPS_UP, SHRINKS, FADES;

    // The painter draws what moves; the middle is one of the coordinates that this object stands in.
    PopupMotion(const Way& way, Point middle, std::function<void(Canvas&)> painter);

    void advance();  // once a frame
    bool isOver() const { return _time >= _way.duration; }

    void draw(Canvas& canvas) override { _painter(canvas); }

private:
    void show();

    const Way& _way;
    const Point _middle;
    const std::function<void(Canvas&)> _painter;
    double _time = 0;                  // milliseconds since it began
    std::optional<double> _lastFrame;  // on the game's clock
};
