#pragma once

#include "platform/display_object.h"
#include "platform/sharp_picture.h"
#include "platform/text_layout.h"

#include <optional>
#include <string>

// A text in a box, drawn with the screen's own sharpness. An editable one takes
// the keyboard while it has the focus and raises Event::CHANGE for each edit.
class TextField final : public DisplayObject {
public:
    explicit TextField(double width = 100, double height = 100) : _width(width), _height(height) {}

    const std::string& text() const { return _text; }
    void setText(std::string text);  // in an editable field: proposes it
    void appendText(const std::string& text) { setText(_text + text); }

    const TextFormat& format() const { return _format; }
    void setFormat(TextFormat format);

    bool wordWrap() const { return _wordWrap; }
    void setWordWrap(bool wrap);
    TextAutoSize autoSize() const { return _autoSize; }
    // The box follows the text; its left edge, centre or right edge stays.
    void setAutoSize(TextAutoSize autoSize);

    double textWidth();   // of the widest line
    double textHeight();  // of all lines

    bool isEditable() const { return _editable; }
    void setEditable(bool editable) { _editable = editable; }
    int maxChars() const { return _maxChars; }  // 0: no limit
    void setMaxChars(int count) { _maxChars = count; }
    // What the keyboard adds; cut to the limit, raises Event::CHANGE.
    void type(const std::string& utf8);
    void eraseLast();
    // Else the first key takes the place of what is proposed.
    void keepProposal() { _isProposal = false; }

    // A text field's size is its box; the text is not stretched.
    double width() override { return _width * std::abs(scaleX()); }
    double height() override { return _height * std::abs(scaleY()); }
    void setWidth(double width) override;
    void setHeight(double height) override;

    Rect contentBounds() override { return {0, 0, _width, _height}; }
    void draw(Canvas& canvas) override;
    bool isInteractive() const override { return true; }

private:
    void changed();
    const TextLayout& layout();
    void fitBox();
    double lineLeft(const TextLayout::Line& line) const;
    void drawPicture(const Canvas& canvas);
    void drawLetters(Canvas& canvas);
    void drawFocus(Canvas& canvas);

    std::string _text;
    TextFormat _format, _drawnFormat;  // the second in a font that has the letters
    double _width, _height;
    bool _wordWrap = false;
    TextAutoSize _autoSize = TextAutoSize::None;
    bool _editable = false;
    bool _isProposal = false;
    int _maxChars = 0;

    std::optional<TextLayout> _layout;  // until something changes
    SharpPicture _picture;
};
