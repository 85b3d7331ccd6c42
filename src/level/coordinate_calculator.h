#pragma once

#include "platform/sprite.h"

#include <optional>
#include <vector>

class World;

// Follows the flight while the author of a level plays it. Once it is won, five
// peppers go along its way, and the editor shows the way as faint dots.
class CoordinateCalculator final : public Object {
public:
    explicit CoordinateCalculator(World* world) : _world(world) {}

    void update();
    void clearCoordinateTable();  // the dots stay until they are drawn again

    // For pepper 1 to 5, in physics units: clear of other objects if possible. None
    // when nothing was recorded.
    std::optional<Point> getMubosCoordinate(int pepper) const;

    void updateTrajectoryLine();
    Sprite* trajectoryLine() const { return _trajectoryLine.get(); }

private:
    bool isFarFromLastPoint(Point position) const;

    World* _world;
    Ref<Sprite> _trajectoryLine = make<Sprite>();
    std::vector<Point> _mubosCoordinateTable;  // where a pepper would touch nothing
    std::vector<Point> _coordinateTable;
    std::vector<Point> _editorSizeCoordinateTable;  // pixels of the editor
};
