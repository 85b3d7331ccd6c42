#include "objects/air_tunnel.h"

#include "world/chapter_objects.h"
#include "world/object_library.h"

void AirTunnel::initialize() {
    HandledArea::initialize();
    _strength = ChapterObjects::definition(0, ObjectLibrary::AIR_TUNNEL).number("force");
    updateAir();
    createMovingPoint(corner());
}
