/*
 * Computes the curves of tweens. Only the "in" curves, the elastic and the bounce have formulas of
 * their own; the templates derive the "out" and "in-out" variants by mirroring. Tweens can be
 * given a curve by name through a fixed table.
 */
#include "platform/easing.h"

#include <array>
#include <cmath>

namespace {

// The curve turned by half a circle: quadOut(0.25) is 1 - 0.75 * 0.75 = 0.4375. In must run from 0
// to 1, or the ends are missed.
template <Easing In>
double out(double time) {
    return 1 - In(1 - time);
}

template <Easing In>
double inOut(double time) {
    return time < 0.5 ? In(2 * time) / 2 : 1 - In(2 - 2 * time) / 2;
}

constexpr double OVERSHOOT = 1.70158;  // passes the end by a tenth

}  // namespace

double Easings::linear(double time) {
    return time;
}

double Easings::quadIn(double time) {
    return time * time;
}
double Easings::quadOut(double time) {
    return out<quadIn>(time);
}
double Easings::quadInOut(double time) {
    return inOut<quadIn>(time);
}

double Easings::cubicIn(double time) {
    return time * time * time;
}
double Easings::cubicOut(double time) {
    return out<cubicIn>(time);
}
double Easings::cubicInOut(double time) {
    return inOut<cubicIn>(time);
}

double Easings::strongIn(double time) {
    return std::pow(time, 5);
}
double Easings::strongOut(double time) {
    return out<strongIn>(time);
}
double Easings::strongInOut(double time) {
    return inOut<strongIn>(time);
}

// Negative until time is about 0.63, so the tween first backs away: 0.5 gives about -0.088. At 1
// the bracket is 1, so it still ends exactly there.
double Easings::backIn(double time) {
    return time * time * ((OVERSHOOT + 1) * time - OVERSHOOT);
}
double Easings::backOut(double time) {
    return out<backIn>(time);
}
double Easings::backInOut(double time) {
    return inOut<backIn>(time);
}

double Easings::elasticOut(double time) {
    // The formula alone would end at about 1.0005, as the swing hasn't quite died out by then.
    if (time <= 0 || time >= 1) return time <= 0 ? 0 : 1;
    return 1 + std::pow(2, -10 * time) * std::sin((time - 0.075) * (2 * M_PI) / 0.3);
}

double Easings::bounceOut(double time) {
    constexpr double STRENGTH = 7.5625, LENGTH = 2.75;
    // Four arcs of one parabola, each with its end and centre in units of 1 / LENGTH and the
    // height of its lowest point. Time 0.5 falls into the second: 7.5625 * (0.5 - 1.5 / 2.75)² +
    // 0.75 = 0.765625.
    for (auto [end, centre, floor] : {std::array{1.0, 0.0, 0.0}, std::array{2.0, 1.5, 0.75},
                                      std::array{2.5, 2.25, 0.9375}, std::array{2.75, 2.625, 0.984375}}) {
        // The last arc also takes a time that rounding has pushed past its end.
        if (time > end / LENGTH && end < LENGTH) continue;
        const double distance = time - centre / LENGTH;
        return STRENGTH * distance * distance + floor;
    }
    return 1;
}

Easing Easings::byName(std::string_view name) {
    struct Named {
        std::string_view name;
        Easing easing;
    };
    static constexpr Named TABLE[] = {
        {"Linear.easeNone", linear},       {"Linear.easeIn", linear},       {"Linear.easeOut", linear},
        {"Linear.easeInOut", linear},      {"Quad.easeIn", quadIn},         {"Quad.easeOut", quadOut},
        {"Quad.easeInOut", quadInOut},     {"Cubic.easeIn", cubicIn},       {"Cubic.easeOut", cubicOut},
        {"Cubic.easeInOut", cubicInOut},   {"Strong.easeIn", strongIn},     {"Strong.easeOut", strongOut},
        {"Strong.easeInOut", strongInOut}, {"Back.easeIn", backIn},         {"Back.easeOut", backOut},
        {"Back.easeInOut", backInOut},     {"Elastic.easeOut", elasticOut}, {"Bounce.easeOut", bounceOut},
    };
    // Names must match exactly, capitals included; the caller has to check for null.
    for (const Named& entry : TABLE) {
        if (entry.name == name) return entry.easing;
    }
    return nullptr;
}
