/*
 * Reads the points of a curve once and then works out its value for any moment of a note. The last
 * point can wait for the note's end, so the note's length is given only when a value is asked for.
 */
#include "curve.h"

#include <cmath>
#include <cstring>
#include <sstream>

Curve::Curve(const std::string& text, const Line& line) {
    std::istringstream points(text);
    for (std::string point; std::getline(points, point, '>');) {
        const size_t sign = point.find('@');
        const std::string value = point.substr(0, sign);
        // 180>420@.06>150 becomes the times 0, 0.06 and AT_THE_END.
        float time = _points.empty() ? 0 : AT_THE_END;
        if (sign != std::string::npos) time = toNumber(point.substr(sign + 1), line);
        const float frequency = noteFrequency(value);
        _points.push_back({time, frequency > 0 ? frequency : toNumber(value, line)});
        // The way between points is a power of their ratio, which needs values above 0.
        if (_points.back().value <= 0) line.fail("a curve needs values above 0: " + text);
    }
    if (_points.empty()) line.fail("empty curve");
}

float Curve::at(float seconds, float length) const {
    Point from = _points.front();
    for (Point to : _points) {
        if (to.time == AT_THE_END) to.time = length;
        if (seconds < to.time) {
            // Halfway from 100 to 400 is 200, not 250. Before a late first point, way isn't above
            // 0 and that point's value holds.
            const float way = (seconds - from.time) / (to.time - from.time);
            return way <= 0 ? from.value : from.value * std::pow(to.value / from.value, way);
        }
        from = to;
    }
    return from.value;
}

float noteFrequency(const std::string& name) {
    static const char LETTERS[] = "C D EF G A B";
    if (name.size() < 2) return 0;
    const char* letter = std::strchr(LETTERS, name[0]);
    if (letter == nullptr || name[0] == ' ') return 0;

    // The gaps in LETTERS stand for the black keys, so a letter's position is its semitone above
    // C: E is 4, F is 5.
    int semitone = static_cast<int>(letter - LETTERS);
    size_t next = 1;
    if (name[next] == '#')
        semitone++, next++;
    else if (name[next] == 'b')
        semitone--, next++;
    if (next + 1 != name.size() || name[next] < '0' || name[next] > '8') return 0;

    // Bb3 has semitone 10, which is 11 below A4 and gives about 233 hertz.
    const int fromA4 = semitone - 9 + 12 * (name[next] - '4');
    return 440 * std::exp2(static_cast<float>(fromA4) / 12);
}
