/*
 * Gives the picture a source that keeps the object alive and draws it shifted, so that the area's
 * corner lands at 0, 0.
 */
#include "platform/drawn_later.h"

#include "platform/pixel_store.h"

Ref<Pixels> drawnLater(Ref<DisplayObject> object, const Rect& area) {
    auto picture = make<Pixels>(area.width, area.height);
    picture->store().setSource({[object = std::move(object), area] {
        Pixels drawn(area.width, area.height);
        drawn.drawObject(object.get(), Matrix::translation(-area.x, -area.y));
        return drawn.store().takePixels();
    }});
    return picture;
}
