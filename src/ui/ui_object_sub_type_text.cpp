/*
 * Shows one text, either as the live field or as a bitmap drawn from it. addTextField(),
 * changeText() and appendText() end in textChanged(), which shrinks the text to its field and,
 * when rendering, draws a new bitmap. The field stays the source of text and format even while
 * only its bitmap is a child, and _defaultFormat remembers the format from before any shrinking.
 */
#include "ui/ui_object_sub_type_text.h"

#include "assets/asset_manager.h"
#include "engine/orvo_event_listener.h"
#include "platform/drawn_later.h"
#include "platform/numbers.h"
#include "platform/utf8.h"

namespace {

// The field's box, and what its text needs beyond it: a letter cut in half is worse
// than one that sticks out. A field without an area shows nothing.
Rect inkedArea(TextField& field) {
    const double width = std::floor(field.width()), height = std::floor(field.height());
    if (width < 1 || height < 1) return {};
    // A centred text 130.5 wide in a field of 100 needs ceil(34.5) = 35 more, and the area starts
    // 18 to the left of the field. An outline of 2 makes that -20, and the width 100 + 35 + 4 =
    // 139.
    const double wider = std::max(0.0, std::ceil(field.textWidth() + 4 - width));
    const TextAlign align = field.format().align;
    const double left = align == TextAlign::Left    ? 0
                        : align == TextAlign::Right ? wider
                                                    : std::ceil(wider / 2);
    const double outline = std::ceil(field.format().outline);
    return {-left - outline, -outline, width + wider + 2 * outline,
            std::max(height, std::ceil(field.textHeight() + 4)) + 2 * outline};
}

}  // namespace

UIObjectSubType_Text::UIObjectSubType_Text(bool ownField, bool renderToBitmap)
    : _renderToBitmap(renderToBitmap) {
    if (ownField) addTextField("auto_added", make<TextField>());
}

void UIObjectSubType_Text::addTextField(const std::string& name, Ref<TextField> field) {
    _objectText = std::move(field);
    _defaultFormat = _objectText->format();
    setMouseEnabled(_objectText->mouseEnabled());
    setName(name);
    if (!_renderToBitmap) addChild(_objectText);
    textChanged();
}

void UIObjectSubType_Text::changeText(const std::string& text) {
    if (!_objectText) return;
    // Back to the full size first, or a short text would keep the small letters of a long one
    // before it.
    _objectText->setFormat(_defaultFormat);
    _objectText->setText(text);
    textChanged();
}

void UIObjectSubType_Text::changeName(std::string name) {
    constexpr double SMALLEST = 0.75;  // of the usual size
    changeText(name);
    // With a usual size of 20, characters are cut off while the text shows below 15. The ellipsis
    // isn't added to name itself, so each pass drops a character of the name, and the first one
    // stays. A field that wraps words doesn't shrink, so nothing is cut there.
    while (_objectText && _objectText->format().size < _defaultFormat.size * SMALLEST &&
           Utf8::length(name) > 1) {
        name.resize(Utf8::offset(name, Utf8::length(name) - 1));
        changeText(name + "…");
    }
}

void UIObjectSubType_Text::appendText(const std::string& text) {
    if (!_objectText) return;
    // This starts from the size shown now, so appending can shrink the text but not let it grow
    // back.
    _objectText->appendText(text);
    textChanged();
}

std::string UIObjectSubType_Text::getText() const {
    return _objectText ? _objectText->text() : "";
}

int UIObjectSubType_Text::length() const {
    return Utf8::length(getText());
}

std::string UIObjectSubType_Text::slice(int start, int end) const {
    const std::string text = getText();
    // Turns a count of characters into a place in bytes. The end is exclusive: slice(1, -1) of
    // "pepper" ends at 6 - 1 = 5 and gives "eppe".
    const auto place = [&](int character) {
        return Utf8::offset(text, character < 0 ? length() + character : character);
    };
    const size_t from = place(start), to = place(end);
    return to > from ? text.substr(from, to - from) : "";
}

TextFormat UIObjectSubType_Text::getTextFormat() const {
    return _objectText ? _objectText->format() : _defaultFormat;
}

void UIObjectSubType_Text::setRenderToBitmap(bool render) {
    if (_renderToBitmap && !render) {
        removeChildren();
        addChild(_objectText);
    }
    _renderToBitmap = render;
}

void UIObjectSubType_Text::addOnEditEventListener(EventListener listener) {
    if (_objectText) OrvoEventListener::addEventListener(_objectText.get(), Event::CHANGE, listener);
}

void UIObjectSubType_Text::setMouseEnabled(bool enabled) {
    if (_renderToBitmap) return UIObjectSubType_Common::setMouseEnabled(enabled);
    // The player selects and types in the field itself.
    UIObjectSubType_Common::setMouseEnabled(false);
    setMouseChildren(enabled);
    if (_objectText) _objectText->setMouseEnabled(enabled);
}

void UIObjectSubType_Text::setRotation(double degrees) {
    if (_bitmapDest) _bitmapDest->setSmoothing(degrees != 0);
    UIObjectSubType_Common::setRotation(degrees);
}

void UIObjectSubType_Text::cleanUp() {
    removeChildren();
    _objectText.reset();
    _bitmapDest.reset();
    UIObjectSubType_Common::cleanUp();
}

void UIObjectSubType_Text::textChanged() {
    scaleNameSize();
    if (_renderToBitmap) drawIntoBitmap();
}

void UIObjectSubType_Text::scaleNameSize() {
    TextFormat format = _objectText->format();
    format.size = std::floor(format.size);
    // A text too wide at 24.5 is tried at 23, then at 22 and so on, measured anew each time. If it
    // is still too wide at the smallest size, inkedArea() widens the bitmap instead.
    while (!_objectText->wordWrap() && format.size > AssetManager::DEFAULT_FONT_SIZE &&
           _objectText->textWidth() > _objectText->width()) {
        --format.size;
        _objectText->setFormat(format);
    }
}

void UIObjectSubType_Text::drawIntoBitmap() {
    removeChildren();
    _bitmapDest.reset();
    const Rect area = inkedArea(*_objectText);
    if (area.width < 1 || area.height < 1) return;

    _bitmapDest = make<Bitmap>(drawnLater(_objectText, area));
    const Matrix place = _objectText->matrix();
    // A text that had to shrink keeps its middle where the large one had it.
    const double shrunk = ratio(_defaultFormat.size, _objectText->format().size) - 1;
    // From size 30 down to 20, shrunk is 0.5: a text 24 high moves down by 24 * 0.5 / 2 = 6, so
    // its middle lies at 18, as it did at a height of 36. The shift comes before the field's
    // matrix and is scaled and turned with it.
    _bitmapDest->setMatrix(
        Matrix::translation(area.x, area.y + _objectText->textHeight() * shrunk / 2).then(place));
    _bitmapDest->setSmoothing(place.a != 1 || place.b != 0 || place.c != 0 || place.d != 1);
    addChild(_bitmapDest);
}
