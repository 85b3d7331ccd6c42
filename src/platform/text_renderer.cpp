/*
 * Renders lines with SDL_ttf at the screen's density and copies them into a picture. add() makes
 * one surface for the letters, and one before it for the outline if there is any, each with its
 * position in screen pixels. bounds() then tells how large a picture is needed, and draw() blends
 * the surfaces into it in the order they were added. So all lines have to be added before the
 * bounds are asked for.
 */
#include "platform/text_renderer.h"

#include "platform/fonts.h"
#include "platform/pixel_store.h"
#include "platform/premultiply.h"
#include "platform/utf8.h"

namespace {

// How far letters stand above the font's own height. SDL_ttf moves the whole line
// down by that.
int riseOf(TTF_Font* font, const std::string& text) {
    int highest = 0;
    for (size_t i = 0; i < text.size(); i = Utf8::offset(text, 1, i)) {
        int top = 0;
        TTF_GlyphMetrics32(font, Utf8::character(text, i), nullptr, nullptr, nullptr, &top, nullptr);
        highest = std::max(highest, top);
    }
    // If the highest glyph reaches 30 and the font's ascent is 25, the line sits 5 lower in its
    // surface, and add() lifts it by those 5.
    return std::max(highest - TTF_FontAscent(font), 0);
}

// The top byte is ignored: text colours such as 0xff0000 carry no alpha and would otherwise be
// invisible.
SDL_Color opaque(uint32_t color) {
    return {uint8_t(color >> 16), uint8_t(color >> 8), uint8_t(color), 255};
}

}  // namespace

// Sizes are turned into screen pixels here: at a scale of 2, size 12 loads the font at 24 and an
// outline of 1.5 becomes 3.
TextRenderer::TextRenderer(const TextFormat& format, double scale)
    : _font(Fonts::get(format.font, format.size * scale, fontStyle(format))),
      _color(opaque(format.color)),
      _outline(int(std::lround(format.outline * scale))),
      _outlineFont(_outline > 0 ? Fonts::get(format.font, format.size * scale, fontStyle(format), _outline)
                                : nullptr),
      _outlineColor(opaque(format.outlineColor)),
      _scale(scale) {}

void TextRenderer::add(const std::string& text, Point baseline) {
    if (!_font || text.empty()) return;
    // The outline goes first, since later lines are drawn over earlier ones.
    if (_outlineFont) add(_outlineFont, _outlineColor, text, baseline, _outline);
    add(_font, _color, text, baseline, 0);
}

void TextRenderer::add(TTF_Font* font, SDL_Color color, const std::string& text, Point baseline,
                       int outline) {
    Line line = {{TTF_RenderUTF8_Blended(font, text.c_str(), color), SDL_FreeSurface}, 0, 0};
    if (!line.letters) return;  // nothing but characters without a width
    line.x = int(std::lround(baseline.x * _scale)) - outline;
    // Measured with _font for the outline too, so both share one baseline. An outlined surface is
    // larger by the outline on each side: at 40 with an ascent of 18 and an outline of 3, the
    // letters begin at 22 and the outline at 19.
    line.y = int(std::lround(baseline.y * _scale)) - TTF_FontAscent(_font) - riseOf(_font, text) - outline;
    _lines.push_back(std::move(line));
}

Rect TextRenderer::bounds() const {
    Rect bounds;
    for (const Line& line : _lines) {
        bounds =
            bounds.united({double(line.x), double(line.y), double(line.letters->w), double(line.letters->h)});
    }
    return bounds.scaled(1 / _scale);
}

void TextRenderer::draw(Pixels& picture, const Rect& place) const {
    Pixels::Store& store = picture.store();
    const std::span<uint32_t> pixels = store.pixels();
    const int left = int(std::lround(place.x * _scale)), top = int(std::lround(place.y * _scale));
    for (const Line& line : _lines) {
        const SDL_Surface& letters = *line.letters;
        const int x = line.x - left, y = line.y - top;
        // Cuts the line to the picture, as nothing else checks the index. With x = -3, 50 columns
        // of letters and a picture 40 wide, columns 3 to 42 go to 0 to 39.
        const int firstColumn = std::max(-x, 0), lastColumn = std::min(letters.w, store.width - x);
        const int lastRow = std::min(letters.h, store.height - y);
        for (int row = std::max(-y, 0); row < lastRow; ++row) {
            const auto* from =
                reinterpret_cast<const uint32_t*>(static_cast<char*>(letters.pixels) + row * letters.pitch);
            uint32_t* to = &pixels[size_t(y + row) * store.width];
            // The surface holds plain colours and the picture premultiplied ones, hence the
            // conversion before blending.
            for (int i = firstColumn; i < lastColumn; ++i)
                to[x + i] = blended(premultiplied(from[i]), to[x + i]);
        }
    }
}
