/*
 * Turns named shares of the rendering area into points and moves bound objects to them. An element
 * registers itself here when it is constructed; computeObject() then adds its offset to the
 * anchor's point and moves the object. Recomputing or adjusting an anchor runs the same step again
 * over the registered elements, unless the caller passes false for reposition.
 */
#include "ui/ui_anchor_manager.h"

#include "assets/asset_manager.h"
#include "engine/gomble_engine.h"
#include "engine/render_dimensions.h"
#include "ui/ui_object_library.h"

UIAnchorManager::UIAnchorManager()
    : _anchors{
          {TOP_LEFT, 0, 0, {}},      {TOP_RIGHT, 1, 0, {}},      {BOTTOM_LEFT, 0, 1, {}},
          {BOTTOM_RIGHT, 1, 1, {}},  {TOP_CENTER, 0.5, 0, {}},   {BOTTOM_CENTER, 0.5, 1, {}},
          {LEFT_CENTER, 0, 0.5, {}}, {RIGHT_CENTER, 1, 0.5, {}}, {CENTER, 0.5, 0.5, {}},
          {TOP_HUD, 0.5, 0, {}},
      } {
    computeAnchors();
}

void UIAnchorManager::computeAnchors(bool reposition) {
    // Passing false holds the objects back until every anchor is new, so they are placed once and
    // not once per anchor.
    for (const Anchor& anchor : _anchors) computeAnchor(anchor.name, false);
    if (reposition) placeObjects();
}

void UIAnchorManager::computeAnchor(const std::string& name, bool reposition) {
    for (Anchor& anchor : _anchors) {
        if (name != anchor.name) continue;
        // In an area of 800 by 600, bottom_center with its shares 0.5 and 1 becomes (400, 600).
        // This overwrites a point that ajustAnchorPosition() has set.
        anchor.point = {anchor.x * RenderDimensions::getRenderingWidth(),
                        anchor.y * RenderDimensions::getRenderingHeight()};
    }
    if (reposition) placeObjects();
}

void UIAnchorManager::ajustAnchorPosition(const std::string& name, Point position, bool reposition) {
    if (Point* point = anchor(name)) *point = position;
    if (reposition) placeObjects(name);
}

Point* UIAnchorManager::anchor(const std::string& name) {
    for (Anchor& anchor : _anchors) {
        if (name == anchor.name) return &anchor.point;
    }
    return nullptr;
}

Point UIAnchorManager::computePosition(const std::string& name, int dx, int dy) {
    const Point* point = anchor(name);
    // An unknown name counts as the point (0, 0), so the result is then the bare offset.
    return (point ? *point : Point{}) + Point{double(dx), double(dy)};
}

Ref<UIAnchorElement> UIAnchorManager::createMenuScreenAnchorElement(UIObjectSubType_Common* object,
                                                                    const std::string& anchor, int offsetX,
                                                                    int offsetY) {
    // The element's constructor registers and places it, so callers may ignore the result: the
    // list holds a reference.
    return make<UIAnchorElement>(object, anchor, Point{double(offsetX), double(offsetY)});
}

void UIAnchorManager::computeObject(UIAnchorElement& element) {
    if (const Point* point = anchor(element.anchor())) {
        const Point place = *point + element.offset();
        element.moveTo(place.x, place.y);
    }
}

void UIAnchorManager::registerElement(Ref<UIAnchorElement> element) {
    // Elements whose object is gone are dropped only here and in unregisterAll() for null, so
    // until then numElements() may still count them.
    std::erase_if(_registeredElements, [](const auto& old) { return !old->element(); });
    _registeredElements.push_back(std::move(element));
}

void UIAnchorManager::unregisterAll(const DisplayObject* object) {
    std::erase_if(_registeredElements, [&](const auto& element) { return element->element() == object; });
}

UIAnchorElement* UIAnchorManager::findRegisteredAnchorElement(const DisplayObject* object) const {
    for (const auto& element : _registeredElements) {
        // Without the test for null, a null argument would match an element whose object is gone.
        if (object && element->element() == object) return element.get();
    }
    return nullptr;
}

void UIAnchorManager::showAnchors(bool show) {
    // Removes old marks first, also when showing, so that repeated calls don't pile them up.
    while (DisplayObject* mark = engine().getChildByName(UIObjectLibrary::ANCHOR_IMAGE))
        engine().removeChild(mark);
    if (!show) return;
    for (const Anchor& anchor : _anchors) {
        Ref<Bitmap> mark = AssetManager::getInstance().ImportAsset(UIObjectLibrary::ANCHOR_IMAGE);
        mark->setName(UIObjectLibrary::ANCHOR_IMAGE);
        mark->setPosition(anchor.point.x - mark->width() / 2, anchor.point.y - mark->height() / 2);
        engine().addChild(mark);
    }
}

// Those bound to one anchor, or all of them.
void UIAnchorManager::placeObjects(const std::string& anchor) {
    // Runs over a copy, so the loop stays valid if moving an object registers or removes elements.
    for (const Ref<UIAnchorElement>& element : std::vector(_registeredElements)) {
        if (anchor.empty() || element->anchor() == anchor) computeObject(*element);
    }
}
