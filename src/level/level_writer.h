#pragma once

#include "platform/geometry.h"
#include "platform/xml.h"

#include <string>

class World;

// Writes the running world as a document that LevelBuilder reads back. It stores only
// what a level adds to its objects' definitions: each object knows what that is.
namespace LevelWriter {

// The offset is that of the area in which the world stands now, in pixels. A prefab counts
// from its first object instead.
Xml write(const World& world, bool isPrefab, Point offset, const std::string& levelName);

}  // namespace LevelWriter
