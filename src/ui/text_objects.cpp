/*
 * Turns XML nodes into text objects, with defaults for much of what a node leaves out.
 * createTextObject decides by namesText whether the words come from LocManager or from the node,
 * has createField build the field, wraps it, and registers the wrapper for its language and its
 * anchor.
 */
#include "ui/text_objects.h"

#include "assets/asset_manager.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "ui/ui_anchor_manager.h"
#include "ui/ui_object_sub_type_text.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

namespace {

constexpr double LARGEST_FONT = 400;

TextAlign alignment(const std::string& name) {
    return name == "center" ? TextAlign::Center : name == "right" ? TextAlign::Right : TextAlign::Left;
}

TextAutoSize autoSize(const std::string& name) {
    if (name == "left") return TextAutoSize::Left;
    if (name == "center") return TextAutoSize::Center;
    return name == "right" ? TextAutoSize::Right : TextAutoSize::None;
}

Matrix turnedAbout(Point centre, double degrees) {
    // In this order the centre goes to the origin, the turn happens there, and the centre comes
    // back, so a field turns about its middle and not its corner.
    return Matrix::translation(-centre.x, -centre.y)
        .then(Matrix::rotation(degrees * DEGREES))
        .then(Matrix::translation(centre.x, centre.y));
}

Ref<TextField> createField(const Xml& node) {
    auto field = make<TextField>(node.number("width"), node.number("height"));
    field->setName(node.text("name", "AssetManagerTextField_NoName"));
    field->setFormat(createTextFormat(node));
    // Off when the node doesn't mention it.
    field->setWordWrap(node.child("wordWrap") && node.notFalse("wordWrap"));
    field->setMatrix(turnedAbout({field->width() / 2, field->height() / 2}, node.number("rotation")));
    field->setEditable(node.text("type") == "INPUT");
    field->setMaxChars(node.integer("maxChars"));
    // An input field takes the mouse whatever the node says.
    field->setMouseEnabled(field->isEditable() || node.isTrue("mouseEnabled"));
    field->setAutoSize(autoSize(node.text("autosize")));
    return field;
}

}  // namespace

// "42", "-1.5e3", "0xFF" and nothing are shown as they are.
bool namesText(const std::string& textID) {
    // strtod stops at the first character that doesn't belong to a number, and only white space
    // may follow it: "42 " counts as a number, while "42px" names a text.
    char* end = nullptr;
    const bool isFinite = std::isfinite(std::strtod(textID.c_str(), &end));  // "Infinity" is a word
    return !isFinite ||
           textID.find_first_not_of(" \t\r\n", size_t(end - textID.c_str())) != std::string::npos;
}

TextFormat createTextFormat(const Xml& node) {
    // Base 0 lets a colour be written as 0xFF or as 255; one that doesn't start with a number
    // becomes 0.
    return {.font = node.text("font", "Arial"),
            .size = std::clamp(node.number("fontsize", AssetManager::DEFAULT_FONT_SIZE), 1.0, LARGEST_FONT),
            .color = uint32_t(std::strtoul(node.text("fontcolor").c_str(), nullptr, 0)),
            .align = alignment(node.text("align")),
            .outline = node.number("outlinesize"),
            .outlineColor = uint32_t(std::strtoul(node.text("outlinecolor").c_str(), nullptr, 0))};
}

Ref<UIObjectSubType_Text> createTextObject(const Xml& node) {
    LocManager& texts = LocManager::getInstance();
    const std::string id = node.text("textID");
    const bool isLocalized = namesText(id);

    const Ref<TextField> field = createField(node);
    // A textID such as 42 is itself the text to show, unless the node has a textstring.
    field->setText(isLocalized ? texts.getStringByID(id) : node.text("textstring", id));

    // What the player can't touch needs no live field.
    const bool renderToBitmap = !field->mouseEnabled() && node.notFalse("renderToBitmap");
    auto text = make<UIObjectSubType_Text>(false, renderToBitmap);
    text->setPosition(node.number("x"), node.number("y"));
    text->addTextField(field->name(), field);

    // Only a localized text is registered, so a fixed one isn't replaced when the language
    // changes.
    if (isLocalized) texts.addTextObject(text.get(), id);
    // While there is no anchor manager, the text just stays at its x and y.
    if (UIAnchorManager* anchors = GombleEngine::sUIAnchorManager.get()) {
        anchors->createMenuScreenAnchorElement(text.get(), node.text("anchor"), node.integer("offsetX"),
                                               node.integer("offsetY"));
    }
    return text;
}
