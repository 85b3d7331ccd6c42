/*
 * Puts a bubble together from two ends, a bottom piece and a filling drawn as wide as the text,
 * and hides it at first. The constructor collects the pieces and the text before it calls layOut,
 * which measures them to find their places. addFiles needs no bubble: it lists the pictures that a
 * node's tooltip will use.
 */
#include "ui/tool_tip.h"

#include "assets/asset_manager.h"
#include "engine/gomble_engine.h"
#include "player/menu_screen_data.h"
#include "ui/text_objects.h"

ToolTip::ToolTip(const Xml& node) {
    // The pairs hold references, so a picture assigned to piece below lands in the member itself.
    const std::pair<const char*, Ref<Bitmap>&> pieces[] = {
        {"framefill", _fill}, {"frameleft", _left}, {"frameright", _right}, {"framebottom", _bottom}};
    for (const Xml& subasset : node.children("subasset")) {
        for (const auto& [type, piece] : pieces) {
            if (subasset.text("type") == type) {
                piece = AssetManager::getInstance().ImportAsset(subasset.text("name"));
            }
        }
    }
    _text = createTextObject(node.child("TextField"));
    setPosition(node.number("x"), node.number("y"));
    layOut(node);
    hide();
}

void ToolTip::addFiles(std::vector<AssetFile>& files, const Xml& element) {
    for (const Xml& part : element.child("tooltip").children("subasset")) {
        if (!part.child("assetPath")) continue;
        const std::string root =
            GombleEngine::sMenuScreenData->sPlayerEditorData->xmlDataObject().text("root");
        files.emplace_back(root + part.text("assetPath"), part.text("name"));
    }
}

// The bubble starts at the node's place inside the tooltip as well, so it stands
// at twice that distance from the button.
void ToolTip::layOut(const Xml& node) {
    const std::string type = node.text("tooltipType");
    const bool leftwards = type == "tooltipleft", upwards = type == "tooltipup";
    // Without both ends, or with another type, the pieces aren't moved but are still added below.
    if (_left && _right && (leftwards || upwards || type == "tooltipright")) {
        const double x = node.number("x"), y = node.number("y");
        const double textWidth = _text->width();
        // Leftwards the bubble ends at x: with ends 10 wide and a text of 100, x = 0 puts the left
        // end at -120 and the right one from -10 to 0.
        const double left = leftwards ? x - _right->width() - textWidth - _left->width() : x;
        const double textLeft = left + _left->width();
        _left->setPosition(left, y);
        _right->setPosition(textLeft + textWidth, y);
        _text->setPosition(textLeft, y + _left->height() / 2 - _text->getTextFormat().size / 2 -
                                         node.integer("borderWidth"));
        if (_bottom && upwards) {
            _bottom->setPosition(textLeft + textWidth / 2 - _bottom->width() / 2,
                                 y + _left->height() - node.integer("tailConstant"));
        }
        if (_fill) {
            auto tile = make<Sprite>();
            tile->graphics().beginBitmapFill(_fill->pixels());
            tile->graphics().drawRect(0, 0, textWidth, _left->height());
            tile->setPosition(textLeft, y);
            // Added before the ends and the text, so it lies beneath them.
            addChild(tile);
        }
    }
    for (const Ref<Bitmap>& piece : {_left, _right, _bottom}) addChild(piece);
    addChild(_text);
}
