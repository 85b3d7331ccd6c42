#include "level/stored_objects.h"

#include "level/entity_library.h"
#include "level/object_library.h"

#include <set>

bool StoredObjects::isStored(const std::string& type, const std::string& category) {
    using namespace EntityLibrary;
    static const std::set<std::string> types = {
        CHARACTER,   AIR_TUNNEL,     PLANK,         WALL,        MOVING_POINT,
        MAGNET_ZONE, PROJECTED_BALL, STRETCH_HOUSE, STRETCH_GAP, CANNON_ROTATOR_TRIGGER};
    static const std::set<std::string> categories = {ObjectLibrary::TRAJECTORYZONE,
                                                     ObjectLibrary::CANNON_TRIGGER};
    return !types.contains(type) && !categories.contains(category);
}
