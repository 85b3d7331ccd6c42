/*
 * Finds a visible object by name, from the topmost child down and each child before its own
 * children, and tells where its middle is on the stage, going by an image's bitmap where it has
 * one.
 */
#include "ui/shown_objects.h"

#include "ui/ui_object_sub_type_image.h"

DisplayObject* findShown(Sprite& parent, const std::string& name) {
    for (int i = parent.numChildren(); i-- > 0;) {
        DisplayObject* child = parent.getChildAt(i);
        // Passes over everything inside it as well.
        if (!child->visible()) continue;
        if (child->name() == name) return child;
        auto* sprite = as<Sprite>(child);
        if (DisplayObject* found = sprite ? findShown(*sprite, name) : nullptr) return found;
    }
    return nullptr;
}

std::optional<Point> centreOf(DisplayObject* object) {
    if (!object) return std::nullopt;
    // A bubble above a button is no place to press it.
    auto* image = as<UIObjectSubType_Image>(object);
    const Rect place = (image && image->getBitmap() ? image->getBitmap() : object)->boundsIn(nullptr);
    return Point{place.x + place.width / 2, place.y + place.height / 2};
}
