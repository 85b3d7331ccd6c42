#pragma once

#include "platform/geometry.h"
#include "platform/object.h"

#include <array>

class EditorObjectSet;
class LevelElement;
class World;

// Anything that stands in a level: where it is, how large and how turned.
// Positions are physics units, angles radians, clockwise on the screen.
class Entity : public Object {
public:
    // How far a thing reaches from its position to each side.
    struct Extents {
        double left, right, top, bottom;
    };
    using Corners = std::array<Point, 4>;

    Entity(Point position, Point size, World* world);

    // Its owner calls this once, before dropping it.
    virtual void cleanUp();

    World* world() const { return _world; }
    double physicsScale() const;  // pixels in one unit

    Point position() const { return _position; }
    virtual void setPosition(Point position) { _position = position; }
    // Physics units; pixels for what is only drawn.
    Point size() const { return _size; }
    virtual void setSize(Point size) { _size = size; }
    virtual double angle() const { return _angle; }
    virtual void setAngle(double radians) { _angle = radians; }

    // Whose definitions and pictures it uses: 0 for what all chapters share.
    int chapter() const { return _chapter; }
    void setChapter(int chapter) { _chapter = chapter; }

    // What was placed together with it in the editor.
    EditorObjectSet* objectSet() const { return _objectSet.get(); }
    virtual void setObjectSet(EditorObjectSet* set);
    int objectSetSubgroupIndex() const { return _objectSetSubgroupIndex; }
    void setObjectSetSubgroupIndex(int index) { _objectSetSubgroupIndex = index; }
    int objectSetNumber() const;  // as documents count them; -1 for none

    // The unturned shape, relative to the position.
    virtual Corners corners() const;
    Extents getEditorExtentsAtAngle(double radians) const;
    virtual Extents editorExtents() const { return getEditorExtentsAtAngle(angle()); }
    bool isInboundsAtPositionAndAngle(Point position, double radians) const;

    virtual void pauseAnims(bool) {}

protected:
    void writeObjectSet(LevelElement& element) const;

private:
    World* _world;
    Point _position;
    Point _size;
    double _angle = 0;
    int _chapter = 0;
    Weak<EditorObjectSet> _objectSet;
    int _objectSetSubgroupIndex = -1;
};

inline bool isFinite(Point point) {
    return std::isfinite(point.x) && std::isfinite(point.y);
}
// Turned clockwise about the origin.
inline Point turned(Point point, double radians) {
    const double cosine = std::cos(radians), sine = std::sin(radians);
    return {point.x * cosine - point.y * sine, point.x * sine + point.y * cosine};
}
inline Point turnedAbout(Point point, Point centre, double radians) {
    return centre + turned(point - centre, radians);
}
inline double dot(Point a, Point b) {
    return a.x * b.x + a.y * b.y;
}
// Where a device's top points to, and its right side.
inline Point upAxis(double radians) {
    return {std::sin(radians), -std::cos(radians)};
}
inline Point rightAxis(double radians) {
    return {std::cos(radians), std::sin(radians)};
}
