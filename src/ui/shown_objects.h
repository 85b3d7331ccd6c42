#pragma once

#include "platform/sprite.h"

#include <optional>

// For who looks at the screen from outside, as scripts do that play by themselves.

// The topmost object of that name that can be seen; null when there is none.
DisplayObject* findShown(Sprite& parent, const std::string& name);
// Where to press it, on the stage.
std::optional<Point> centreOf(DisplayObject* object);
