/*
 * Records where the character flies during a test flight and picks places for peppers from that
 * record. Each update may add to three lists: thinned points in physics units, those of them with
 * room for a pepper, and editor pixels for the dots. Peppers are read from the first two, the
 * drawn line from the third, and all three are cleared together.
 */
#include "level/coordinate_calculator.h"

#include "engine/render_dimensions.h"
#include "level/character.h"
#include "level/entity_library.h"
#include "level/entity_manager.h"
#include "level/world.h"
#include "platform/numbers.h"

namespace {

constexpr double THRESHOLD = 20;  // pixels between two points
constexpr double PEPPER_ROOM = 0.9;

// The place for one of five things spread over a list.
std::optional<Point> spread(const std::vector<Point>& points, int number) {
    const double step = double(points.size()) / World::MAX_NUMBER_OF_PEPPERS;
    // The first place lies half a step in, the others whole steps further, both rounded. With five
    // peppers, 50 points give 5, 15, 25, 35 and 45. With 8 points the step is 1.6, which gives 1,
    // 3, 5, 7 and 9: the last is past the end, so that pepper gets none here.
    const size_t index = size_t(roundHalfUp(step / 2) + (number - 1) * roundHalfUp(step));
    return index < points.size() ? std::optional(points[index]) : std::nullopt;
}

}  // namespace

void CoordinateCalculator::update() {
    const bool isTestPlay = _world->isTestFlight();
    const EntityManager* entities = _world->entityManager();
    const Character* character = isTestPlay ? entities->getLastCharacter() : nullptr;
    if (!character || !character->launched() || character->getReachedExit()) return;

    const Point position = character->position();
    if (isFarFromLastPoint(position)) {
        if (!entities->intersectAnyObject(character, EntityLibrary::PLANK, PEPPER_ROOM))
            _mubosCoordinateTable.push_back(position);
        _coordinateTable.push_back(position);
    }
    const double zoom = _world->playerEditorZoom();
    // Half of the height that the zoom leaves over: at zoom 0.5 and a height of 600 it is 150
    // pixels. Unlike the other two lists, this one grows with every update in flight.
    const int lift = roundHalfUp((1 - zoom) * RenderDimensions::getRenderingHeight() / 2);
    const Point pixels = position * _world->physicsScale() - Point{0, double(lift)};
    _editorSizeCoordinateTable.push_back(_world->applyZoomToPosition(pixels, zoom));
}

bool CoordinateCalculator::isFarFromLastPoint(Point position) const {
    if (_coordinateTable.empty()) return true;
    const Point way = position - _coordinateTable.back();
    const double threshold = THRESHOLD / _world->physicsScale();
    // One axis is enough; the two are not added up.
    return std::abs(roundHalfUp(way.x)) >= threshold || std::abs(roundHalfUp(way.y)) >= threshold;
}

void CoordinateCalculator::clearCoordinateTable() {
    _mubosCoordinateTable.clear();
    _coordinateTable.clear();
    _editorSizeCoordinateTable.clear();
}

std::optional<Point> CoordinateCalculator::getMubosCoordinate(int pepper) const {
    // Falls back from the points with room to all points, and then to the last one, so a short
    // flight still places every pepper.
    if (const auto place = spread(_mubosCoordinateTable, pepper)) return place;
    if (const auto place = spread(_coordinateTable, pepper)) return place;
    return _coordinateTable.empty() ? std::nullopt : std::optional(_coordinateTable.back());
}

// Every second point.
void CoordinateCalculator::updateTrajectoryLine() {
    Graphics& graphics = _trajectoryLine->graphics();
    graphics.clear();
    graphics.beginFill(0xBA4C2E, 0.2);
    for (size_t i = 1; i < _editorSizeCoordinateTable.size(); i += 2) {
        graphics.drawCircle(_editorSizeCoordinateTable[i].x, _editorSizeCoordinateTable[i].y, 3);
    }
    graphics.endFill();
}
