#pragma once

#include "platform/sprite.h"

class LevelElement;
class MovingPoint;
class World;

// The rail on which an element slides: from its home end (extremity 2) to the far
// one, where the editor shows a handle. Physics units, and an angle that is 0 straight
// up and grows clockwise. Only the editor shows the line.
class TranslationBar final : public Sprite {
public:
    explicit TranslationBar(World* world);  // joins the entity manager's list
    void cleanUp();                         // leaves it, and takes the handle along

    void write(LevelElement element) const;

    void createMovingPoint(Point position);  // its handle, in place of the one that is there
    void updateTranslationBar();             // after the handle or an end has moved

    Point extremity1() const { return _extremity1; }
    void setExtremity1(Point point) { _extremity1 = point; }
    Point extremity2() const { return _extremity2; }
    void setExtremity2(Point point) { _extremity2 = point; }
    MovingPoint* moveSpot() const;
    void setMoveSpot(MovingPoint* spot);  // the twins of a mirror share one
    void setMoveSpotPosition(Point position);

    double length() const { return _length; }
    void setLength(double length);  // moves the far end

    // From the handle to the far end: a mirrored element stops beside its twin.
    void setReducingFactor(Point factor) { _reducingFactor = factor; }

private:
    void drawLine();
    void calculateLengthAndAngle();

    World* _world;
    Point _extremity1, _extremity2;
    Point _reducingFactor;
    double _length = 0;
    double _angle = 0;
    Weak<MovingPoint> _moveSpot;
};
