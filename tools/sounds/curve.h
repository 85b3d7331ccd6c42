// A value that moves while a note sounds, written as its points: "180>420@.06>150"
// starts at 180, reaches 420 after 0.06 seconds and 150 when the note ends.
// Points are numbers or notes ("C5"), and the way between them is even to the ear.
#pragma once

#include "lines.h"

#include <string>
#include <vector>

class Curve {
public:
    Curve(float value) : _points{{0, value}} {}
    Curve(const std::string& text, const Line& line);

    float at(float seconds, float length) const;

private:
    struct Point {
        float time;  // seconds, or AT_THE_END
        float value;
    };
    static constexpr float AT_THE_END = -1;

    std::vector<Point> _points;
};

// "A4" is 440; "Bb3" and "C#5" are read too. Anything else gives 0.
float noteFrequency(const std::string& name);
