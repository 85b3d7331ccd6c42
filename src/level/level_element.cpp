/*
 * Converts places, sizes and angles from physics units and radians to the whole numbers of a
 * level's document. Places lose the area's origin before the zoom is undone, the reverse of how
 * LevelBuilder reads them; sizes are only scaled. Rounding comes last.
 */
#include "level/level_element.h"

#include "level/world.h"
#include "platform/numbers.h"

Point LevelArea::design(Point units) const {
    const Point pixels = units * world.physicsScale() - origin;
    return isPrefab ? pixels * (1 / world.zoom()) : world.revertZoomFromPosition(pixels);
}

void LevelElement::add(const char* name, int number) {
    _xml.append(name, std::to_string(number));
}

void LevelElement::add(const char* name, const std::string& text) {
    if (!text.empty()) _xml.append(name, text);
}

void LevelElement::addPlace(const char* x, const char* y, Point units) {
    const Point place = _area.design(units);
    add(x, roundHalfUp(place.x));
    add(y, roundHalfUp(place.y));
}

void LevelElement::addSize(const char* width, const char* height, Point units) {
    const Point size = units * (_area.world.physicsScale() / _area.world.zoom());
    add(width, roundHalfUp(size.x));
    add(height, roundHalfUp(size.y));
}

void LevelElement::addStretched(const Xml& definition, Point pixels) {
    const Point size = pixels * (1 / _area.world.zoom());
    for (const auto& [name, length] : {std::pair{"width", size.x}, {"height", size.y}}) {
        // Compared after rounding, so a width of 50.3 against a defined 50 is not written.
        if (roundHalfUp(length) != definition.integer(name)) add(name, roundHalfUp(length));
    }
}

void LevelElement::addAngle(const char* name, double radians) {
    add(name, roundHalfUp(radians / DEGREES));
}
