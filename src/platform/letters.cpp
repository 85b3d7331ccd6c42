/*
 * Puts a line together from pictures of single letters, kept for each look, which is a format at a
 * scale. of() finds or makes the look, and draw() steps through the line and asks letter() for
 * each character, which is drawn only the first time. As each is measured alone, its neighbours do
 * not affect the spacing.
 */
#include "platform/letters.h"

#include "platform/text_renderer.h"
#include "platform/utf8.h"

#include <list>

namespace {

constexpr size_t MOST_LOOKS = 16;

}  // namespace

Letters& Letters::of(const TextFormat& format, double scale) {
    static std::list<Letters> sLooks;  // the last used one first
    const auto found = std::find_if(sLooks.begin(), sLooks.end(), [&](const Letters& letters) {
        return letters._scale == scale && letters._format == format;
    });
    if (found != sLooks.end()) {
        // Moves the entry without copying it, so references to it stay good.
        sLooks.splice(sLooks.begin(), sLooks, found);
    } else {
        sLooks.emplace_front(format, scale);
        // The new look is in front and stays. References to the one that was used longest ago end
        // here.
        if (sLooks.size() > MOST_LOOKS) sLooks.pop_back();
    }
    return sLooks.front();
}

void Letters::draw(Canvas& canvas, const std::string& line, Point baseline) {
    for (size_t i = 0; i < line.size();) {
        const size_t next = Utf8::offset(line, 1, i);
        const Letter& shown = letter(line.substr(i, next - i));
        const Rect& place = shown.place;
        if (shown.picture)
            canvas.drawPixels(*shown.picture,
                              {baseline.x + place.x, baseline.y + place.y, place.width, place.height}, false);
        baseline.x += shown.width;
        i = next;
    }
}

const Letters::Letter& Letters::letter(const std::string& character) {
    const auto known = _letters.find(character);
    if (known != _letters.end()) return known->second;
    Letter& made = _letters[character];
    made.width = TextLayout(character, _format).width();
    TextRenderer renderer(_format, _scale);
    renderer.add(character, {});
    made.place = renderer.bounds();
    // A blank is kept too, without a picture: draw() still needs its width, and it is not measured
    // again.
    if (made.place.isEmpty()) return made;
    made.picture = make<Pixels>(made.place.width, made.place.height, _scale);
    renderer.draw(*made.picture, made.place);
    return made;
}
