#pragma once

#include "platform/display_object.h"
#include "platform/pixels.h"

// What an object looks like inside the area, as a picture that is drawn when it is first seen.
// The object mustn't change any more.
Ref<Pixels> drawnLater(Ref<DisplayObject> object, const Rect& area);
