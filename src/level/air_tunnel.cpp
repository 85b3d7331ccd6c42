/*
 * Reads the fan's force from its definition, then draws the air and places its moving point.
 */
#include "level/air_tunnel.h"

#include "level/chapter_objects.h"
#include "level/object_library.h"

void AirTunnel::initialize() {
    HandledArea::initialize();
    _strength = ChapterObjects::definition(0, ObjectLibrary::AIR_TUNNEL).number("force");
    updateAir();
    createMovingPoint(corner());
}
