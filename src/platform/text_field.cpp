/*
 * Keeps a text, its format and its box, and draws them from a layout and a picture that are made
 * when needed. Changes to text, format, wrapping or box go through changed(), which drops the
 * layout, marks the picture outdated and fits the box if asked to. Key input goes through type()
 * and eraseLast(), which build on setText() and then raise the event. Drawing adds a mark or a
 * caret when the stage's focus is on this field.
 */
#include "platform/text_field.h"

#include "platform/clock.h"
#include "platform/fonts.h"
#include "platform/letters.h"
#include "platform/stage.h"
#include "platform/text_renderer.h"
#include "platform/utf8.h"

namespace {

constexpr double GUTTER = 2;  // keeps slanted and wide letters inside the box
constexpr double CARET_WIDTH = 2;
constexpr double CARET_BLINK = 500;  // milliseconds
constexpr double MARK_ALPHA = 0.25;

}  // namespace

void TextField::setText(std::string text) {
    // Set even when the text is the same, so that setting it again makes it a proposal again.
    // type() and eraseLast() therefore call keepProposal() after setText(), not before.
    _isProposal = true;
    if (text == _text) return;
    _text = std::move(text);
    changed();
}

void TextField::setFormat(TextFormat format) {
    if (format == _format) return;
    _format = std::move(format);
    changed();
}

void TextField::setWordWrap(bool wrap) {
    _wordWrap = wrap;
    changed();
}

void TextField::setAutoSize(TextAutoSize autoSize) {
    _autoSize = autoSize;
    changed();
}

double TextField::textWidth() {
    return layout().width();
}

double TextField::textHeight() {
    return layout().height();
}

void TextField::type(const std::string& utf8) {
    std::string kept = _isProposal ? "" : _text, added;
    for (char byte : utf8) {
        // Control characters are dropped. The cast matters: bytes of longer UTF-8 characters are
        // 128 and up, and would be negative where char is signed.
        if (uint8_t(byte) >= ' ' && byte != 127) added += byte;
    }
    // Counts characters, not bytes: with a limit of 5 and "abc" kept, two more fit.
    if (_maxChars > 0) added.resize(Utf8::offset(added, _maxChars - Utf8::length(kept)));
    if (added.empty()) return;
    setText(kept + added);
    keepProposal();
    dispatchEvent(Event::CHANGE);
}

void TextField::eraseLast() {
    if (_text.empty()) return;
    setText(_isProposal ? "" : _text.substr(0, Utf8::offset(_text, Utf8::length(_text) - 1)));
    keepProposal();
    dispatchEvent(Event::CHANGE);
}

void TextField::setWidth(double width) {
    _width = width;
    changed();
}

// With an automatic size this doesn't last: changed() calls fitBox(), which sets the height from
// the text again. A width lasts only with word wrap.
void TextField::setHeight(double height) {
    _height = height;
    changed();
}

void TextField::draw(Canvas& canvas) {
    if (!canvas.shows(contentBounds())) return;
    if (_editable) drawFocus(canvas);
    if (!_text.empty()) {
        const bool isRestless = canvas.isFilm() && _picture.isRestless() && !_editable;
        if (isRestless) {
            drawLetters(canvas);
        } else {
            if (!_picture.fits(canvas)) drawPicture(canvas);
            _picture.draw(canvas);
            if (!canvas.isFilm()) _picture = {};  // it has been copied, and nobody draws it there again soon
        }
    }
}

void TextField::changed() {
    _drawnFormat = _format;
    // Chosen anew for each text, from the format that was asked for, so that format() still
    // returns that one.
    _drawnFormat.font = Fonts::familyFor(_text, _format.font);
    _layout.reset();
    _picture.markOutdated();
    // Comes after the layout is dropped, because fitBox() measures the text and would otherwise
    // get the old size.
    if (_autoSize != TextAutoSize::None) fitBox();
}

const TextLayout& TextField::layout() {
    // At least 1, since a width of 0 would turn wrapping off in a very narrow box.
    if (!_layout) _layout.emplace(_text, _drawnFormat, _wordWrap ? std::max(_width - 2 * GUTTER, 1.0) : 0);
    return *_layout;
}

void TextField::fitBox() {
    _height = textHeight() + 2 * GUTTER;
    if (_wordWrap) return;
    const double width = textWidth() + 2 * GUTTER;
    const double kept = _autoSize == TextAutoSize::Left ? 0 : _autoSize == TextAutoSize::Right ? 1 : 0.5;
    // Moves the box by the part of the difference that its alignment asks for. From 100 to 60 wide
    // and centred, the corner goes 40 * 0.5 = 20 to the right, so the middle stays at 50 of the
    // old box. The matrix takes scale and rotation into account.
    const Point corner = matrix().apply({(_width - width) * kept, 0});
    setPosition(corner.x, corner.y);
    _width = width;
}

// An overlong line in an editable field is pushed left until its end meets the right gutter. In a
// box of 100, a line of 116 has a space of -20, starts at -18 and ends at 98.
double TextField::lineLeft(const TextLayout::Line& line) const {
    const double space = _width - 2 * GUTTER - line.width;
    // What is being typed stays in sight.
    if (_editable && space < 0) return GUTTER + space;
    return GUTTER + (_format.align == TextAlign::Left    ? 0
                     : _format.align == TextAlign::Right ? space
                                                         : space / 2);
}

void TextField::drawLetters(Canvas& canvas) {
    Letters& letters = Letters::of(_drawnFormat, canvas.scale());
    double baseline = GUTTER + layout().ascent;
    for (const TextLayout::Line& line : layout().lines) {
        letters.draw(canvas, line.text, {lineLeft(line), baseline});
        baseline += layout().lineHeight;
    }
}

void TextField::drawPicture(const Canvas& canvas) {
    const double scale = canvas.scale();
    TextRenderer renderer(_drawnFormat, scale);
    double baseline = GUTTER + layout().ascent;
    for (const TextLayout::Line& line : layout().lines) {
        renderer.add(line.text, {lineLeft(line), baseline});
        baseline += layout().lineHeight;
    }
    // A line being typed may stick out of the box, so the picture is cut to it. Other fields keep
    // all their letters, even outside.
    const Rect place = _editable ? renderer.bounds().intersected(contentBounds()) : renderer.bounds();
    renderer.draw(_picture.renew(place, scale, canvas), place);
}

// What the next key replaces is marked; else the caret shows where it writes.
void TextField::drawFocus(Canvas& canvas) {
    Stage* top = stage();
    if (!top || top->focus() != this) return;
    const TextLayout::Line& last = layout().lines.back();
    const double left = lineLeft(last), y = GUTTER + layout().height() - layout().lineHeight;
    const double height = layout().lineHeight;
    if (_isProposal && !_text.empty()) {
        canvas.fillRect({left, y, last.width, height}, _format.color, MARK_ALPHA);
    } else if (int64_t(Clock::now() / CARET_BLINK) % 2 == 0) {
        // Half a second on, half a second off: at 1200 ms the quotient is 2 and the caret shows,
        // at 1700 ms it is 3 and it doesn't.
        canvas.fillRect({left + last.width, y, CARET_WIDTH, height}, _format.color, 1);
    }
}
