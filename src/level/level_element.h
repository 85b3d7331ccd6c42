#pragma once

#include "platform/geometry.h"
#include "platform/xml.h"

#include <string>

class World;

// Where a level lies on the screen while it is written: the document counts from its own
// corner, and in design pixels.
struct LevelArea {
    const World& world;
    bool isPrefab;
    Point origin;  // in pixels of the screen

    Point design(Point units) const;
};

// One element of a level's document. Objects write themselves into it in physics units and
// radians; it holds whole design pixels and degrees.
class LevelElement final {
public:
    LevelElement(Xml xml, const LevelArea& area) : _xml(std::move(xml)), _area(area) {}

    void add(const char* name, int number);
    void add(const char* name, const std::string& text);  // nothing for an empty one
    void addPlace(const char* x, const char* y, Point units);
    void addSize(const char* width, const char* height, Point units);
    void addStretched(const Xml& definition, Point pixels);  // the size that only this level gives it
    void addAngle(const char* name, double radians);

private:
    Xml _xml;
    const LevelArea& _area;
};
