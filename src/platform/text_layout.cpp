/*
 * Breaks a text into paragraphs and those into lines, and measures each line. All measuring is
 * done with the font at one fixed size and then scaled to the format's size, so the breaks don't
 * depend on the size in which the text is later drawn. Without a font nothing wraps, and the
 * widths are 0.
 */
#include "platform/text_layout.h"

#include "platform/fonts.h"
#include "platform/utf8.h"

namespace {

constexpr double MEASURED_SIZE = 256;
constexpr size_t LONGEST_LINE = 2000;  // bytes

double widthOf(TTF_Font* font, const std::string& text) {
    int width = 0;
    if (font && !text.empty()) TTF_SizeUTF8(font, text.c_str(), &width, nullptr);
    return width;
}

// Where the line that begins there ends.
size_t lineEnd(TTF_Font* font, const std::string& text, size_t begin, int width) {
    // More than any line holds, so that a long text isn't measured to its end for each line.
    const std::string ahead = text.substr(begin, LONGEST_LINE);
    int extent = 0, count = 0;
    if (!font || TTF_MeasureUTF8(font, ahead.c_str(), width, &extent, &count) != 0) return text.size();
    // At least one character, even where none fits: the constructor's loop goes on from this end
    // and would never finish if it didn't advance.
    const size_t fitting = begin + Utf8::offset(ahead, std::max(count, 1));
    if (fitting == text.size() || text[fitting] == ' ') return fitting;
    // Goes back to the last space. If "one two t" fits of "one two three", the line becomes "one
    // two". A word that fills the line from its beginning has no such space and is cut where the
    // width ends.
    const size_t space = text.rfind(' ', fitting);
    return space == std::string::npos || space <= begin ? fitting : space;
}

std::vector<std::string> paragraphs(const std::string& text) {
    // Begins with one empty paragraph, so that an empty text still has a line. Of "\r\n" the first
    // is skipped and the second breaks, which makes one break, not two.
    std::vector<std::string> result(1);
    for (size_t i = 0; i < text.size(); ++i) {
        const bool isPair = text[i] == '\r' && i + 1 < text.size() && text[i + 1] == '\n';
        if (isPair) continue;
        if (text[i] == '\n' || text[i] == '\r') {
            result.emplace_back();
        } else {
            result.back() += text[i];
        }
    }
    return result;
}

}  // namespace

int fontStyle(const TextFormat& format) {
    return (format.bold ? TTF_STYLE_BOLD : 0) | (format.italic ? TTF_STYLE_ITALIC : 0) |
           (format.underline ? TTF_STYLE_UNDERLINE : 0);
}

TextLayout::TextLayout(const std::string& text, const TextFormat& format, double wrapWidth) {
    TTF_Font* font = Fonts::get(format.font, MEASURED_SIZE, fontStyle(format));
    // From measured to design pixels. At size 12 it is 12 / 256, so a wrap width of 96 is measured
    // as 2048.
    const double unit = format.size / MEASURED_SIZE;
    lineHeight = (font ? TTF_FontLineSkip(font) : MEASURED_SIZE) * unit;
    ascent = (font ? TTF_FontAscent(font) : MEASURED_SIZE) * unit;

    for (const std::string& paragraph : paragraphs(text)) {
        size_t begin = 0;
        // Runs at least once, which gives an empty paragraph its own empty line.
        do {
            const size_t end =
                wrapWidth > 0 ? lineEnd(font, paragraph, begin, int(wrapWidth / unit)) : paragraph.size();
            const std::string line = paragraph.substr(begin, end - begin);
            lines.push_back({line, widthOf(font, line) * unit});
            // The spaces at a break belong to no line.
            begin = std::min(paragraph.find_first_not_of(' ', end), paragraph.size());
        } while (begin < paragraph.size());
    }
}

double TextLayout::width() const {
    double widest = 0;
    for (const Line& line : lines) widest = std::max(widest, line.width);
    return widest;
}
