#pragma once

#include "level/peg.h"
#include "level/plank.h"

// A band between two pegs. It follows them wherever they are carried.
class Gomble final : public Object {
public:
    // The chapter gives it its colours.
    Gomble(Peg* first, Peg* second, int chapter);

    void write(LevelElement element) const;

    void update();  // once a frame
    // For a hit near its middle; the point is counted from there.
    bool checkPerfectBounce(Point hit) const;

    Peg* firstPeg() const { return _firstPeg.get(); }
    Peg* secondPeg() const { return _secondPeg.get(); }
    Plank* plank() const { return _plank.get(); }

private:
    void calculateSlope();
    void createPlank(int chapter);
    void updateJoints();

    const Weak<Peg> _firstPeg, _secondPeg;
    Weak<Plank> _plank;
    double _length = 0;  // physics units
    double _angle = 0;   // of the line from its left end to its right one
    Point _firstPegPreviousPosition, _secondPegPreviousPosition;
};
