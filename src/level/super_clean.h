#pragma once

#include "platform/geometry.h"

class World;

// How the super-clean ability shows on what it cleans.
namespace SuperClean {

bool isActive(const World& world);
void splash(Point pixels, double scale);  // to all sides

}  // namespace SuperClean
