#pragma once

#include <cstdint>
#include <string>
#include <vector>

enum class TextAlign { Left, Center, Right };
enum class TextAutoSize { None, Left, Center, Right };

struct TextFormat {
    std::string font = "Arial";  // a family that the game's fonts hold
    double size = 12;
    uint32_t color = 0;
    TextAlign align = TextAlign::Left;
    bool bold = false;
    bool italic = false;
    bool underline = false;
    double outline = 0;  // design pixels around each letter, so that it can be read on anything
    uint32_t outlineColor = 0;
    std::string link;

    bool operator==(const TextFormat&) const = default;
};

int fontStyle(const TextFormat& format);  // as SDL_ttf has it

// A text broken into lines. It is measured at one large size of the font, so that
// the lines break alike on every screen.
struct TextLayout {
    struct Line {
        std::string text;
        double width;
    };
    std::vector<Line> lines;  // at least one
    double lineHeight = 0;
    double ascent = 0;  // from the top of a line down to where its letters stand

    // A width of 0 breaks at line ends only.
    TextLayout(const std::string& text, const TextFormat& format, double wrapWidth = 0);

    double width() const;  // of the widest line
    double height() const { return lineHeight * double(lines.size()); }
};
