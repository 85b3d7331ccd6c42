#pragma once

#include "platform/canvas.h"
#include "platform/pixels.h"
#include "platform/text_layout.h"

#include <map>
#include <string>

// The letters of one look as pictures. A text that changes from frame to frame, such
// as a running clock, is put together from them instead of being drawn anew.
class Letters final {
public:
    // For a canvas of that scale. They go when many other looks were asked for since.
    static Letters& of(const TextFormat& format, double scale);

    Letters(const TextFormat& format, double scale) : _format(format), _scale(scale) {}

    // A line whose letters stand at a point, in design pixels.
    void draw(Canvas& canvas, const std::string& line, Point baseline);

private:
    struct Letter {
        Ref<Pixels> picture;  // null for a blank
        Rect place;           // from where the letter stands
        double width;         // up to the next one
    };
    const Letter& letter(const std::string& character);

    TextFormat _format;
    double _scale;
    std::map<std::string, Letter> _letters;
};
