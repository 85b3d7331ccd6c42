/*
 * Keeps a list of children beside the display list of Sprite, so that an object knows their order
 * even while it is hidden. Adding goes through take(), which changes the list first and the
 * display only while the object is visible. setVisible() copies the list to the display or empties
 * the display, and leaves the list alone either way.
 */
#include "ui/ui_object_sub_type_common.h"

#include "engine/gomble_engine.h"
#include "ui/ui_anchor_manager.h"

#include <algorithm>

UIObjectSubType_Common::UIObjectSubType_Common(bool mouseEnabled, bool mouseChildren) {
    DisplayObject::setMouseEnabled(mouseEnabled);
    setMouseChildren(mouseChildren);
}

void UIObjectSubType_Common::cleanUp() {
    if (GombleEngine::sUIAnchorManager) GombleEngine::sUIAnchorManager->unregisterAll(this);
}

void UIObjectSubType_Common::addChild(Ref<DisplayObject> child) {
    take(child, TOP);
    for (const auto& companion : companionsOf(child.get())) take(companion, TOP);
}

// Each companion goes in at the same index and pushes the earlier ones up: X with companions P and
// Q at index 1 of A, B gives A, Q, P, X, B. addChild() puts them above X instead.
void UIObjectSubType_Common::addChildAt(Ref<DisplayObject> child, int index) {
    take(child, index);
    for (const auto& companion : companionsOf(child.get())) take(companion, index);
}

void UIObjectSubType_Common::take(const Ref<DisplayObject>& child, int index) {
    if (!child || child == this) return;
    // A child may bring others with it as soon as it is shown, so it gets its place first.
    std::erase(_children, child);
    _children.insert(_children.begin() + std::clamp(index, 0, int(_children.size())), child);
    if (visible()) {
        Sprite::addChildAt(child, index);
    } else if (child->parent() && child->parent() != this) {
        child->parent()->removeChild(child.get());
    }
}

void UIObjectSubType_Common::removeChild(DisplayObject* child) {
    // The list may hold the last reference, which the erase below drops.
    const Ref<DisplayObject> alive = child;
    // The companions stay on the display until their owner takes them off.
    for (const auto& companion : companionsOf(child)) std::erase(_children, companion.get());
    std::erase(_children, child);
    Sprite::removeChildAt(getChildIndex(child));
}

void UIObjectSubType_Common::removeChildAt(int index) {
    if (visible()) return removeChild(getChildAt(index));
    if (index >= 0 && index < int(_children.size())) removeChild(_children[index].get());
}

void UIObjectSubType_Common::removeChildren(int begin, int end) {
    if (visible()) return Sprite::removeChildren(begin, end);
    const int count = int(_children.size());
    begin = std::clamp(begin, 0, count);
    // The end is inclusive: of 4 children, 1 to 2 erases two, and the default end is clamped to 3.
    // An empty list, or an end before begin, gives an empty range.
    _children.erase(_children.begin() + begin, _children.begin() + std::clamp(end, begin - 1, count - 1) + 1);
}

void UIObjectSubType_Common::setVisible(bool show) {
    if (show == visible()) return;
    if (show) {
        // The list may grow meanwhile: a button that is shown brings its touch areas.
        for (size_t i = 0; i < _children.size(); ++i) Sprite::addChildAt(_children[i], TOP);
    } else {
        // From the top down, so that the indexes still to come stay valid.
        for (int i = numChildren(); i-- > 0;) Sprite::removeChildAt(i);
    }
    // The flag changes last: a child that is added during the loop above finds the object still
    // hidden, joins the end of the list only, and is shown by a later pass.
    DisplayObject::setVisible(show);
}

bool UIObjectSubType_Common::holds(const DisplayObject* child) const {
    return std::find(_children.begin(), _children.end(), child) != _children.end();
}

std::vector<Ref<UIObjectSubType_Common>> UIObjectSubType_Common::companionsOf(DisplayObject* child) {
    auto* object = as<UIObjectSubType_Common>(child);
    return object ? object->companions() : std::vector<Ref<UIObjectSubType_Common>>();
}
