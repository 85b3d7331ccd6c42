#pragma once

#include "platform/pixels.h"
#include "platform/text_layout.h"

#include <SDL_ttf.h>
#include <memory>
#include <vector>

// Draws lines of text into a picture as dense as the screen.
class TextRenderer {
public:
    TextRenderer(const TextFormat& format, double scale);

    // A line whose letters stand at a point, in design pixels.
    void add(const std::string& text, Point baseline);

    // Around all letters, in design pixels that are whole ones on the screen.
    Rect bounds() const;
    // Over a picture that shows a place of that size.
    void draw(Pixels& picture, const Rect& place) const;

private:
    struct Line {
        std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> letters;
        int x, y;  // in the screen's pixels
    };

    void add(TTF_Font* font, SDL_Color color, const std::string& text, Point baseline, int outline);

    TTF_Font* _font;
    SDL_Color _color;
    int _outline;  // in the screen's pixels
    TTF_Font* _outlineFont;
    SDL_Color _outlineColor;
    double _scale;
    std::vector<Line> _lines;
};
