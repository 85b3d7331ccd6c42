/*
 * Builds a screen's background from a clip or a bitmap and places it. Without an anchor it is
 * centred in the rendering area; with one, the anchor manager places it and reposition() can be
 * called again.
 */
#include "ui/ui_background.h"

#include "assets/asset_manager.h"
#include "engine/gomble_engine.h"
#include "engine/render_dimensions.h"
#include "ui/ui_anchor_manager.h"

UIBackground::UIBackground(const Xml& node) {
    _anchor = node.text("anchor");
    const std::string name = node.text("name");
    if (const Xml animation = node.child("animObject")) {
        // A clip is placed from this callback, which whileAlive() ties to the background's life; a
        // bitmap is placed at once below.
        addAnimObject(name, animation.text(), true,
                      whileAlive(this, [this](AnimEngineObject*) { reposition(); }));
        SetWidthHeight(node.number("w", RenderDimensions::getFullWidth()),
                       node.number("h", RenderDimensions::getFullHeight()));
    } else {
        addBitmap(name, AssetManager::getInstance().ImportAsset(name));
        reposition();
    }
}

void UIBackground::reposition() {
    UIAnchorManager* anchors = GombleEngine::sUIAnchorManager.get();
    if (_anchor.empty()) {
        // A picture 1000 wide in an area of 800 goes to x -100, so both sides overhang equally.
        setPosition((RenderDimensions::getRenderingWidth() - GetWidth()) / 2,
                    (RenderDimensions::getRenderingHeight() - GetHeight()) / 2);
    } else if (UIAnchorElement* bound = anchors->findRegisteredAnchorElement(this)) {
        // Uses the existing binding again, since a new one would register the same object twice.
        anchors->computeObject(*bound);
    } else {
        anchors->createMenuScreenAnchorElement(this, _anchor, 0, 0);
    }
}
