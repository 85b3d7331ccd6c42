#pragma once

#include "platform/event.h"
#include "platform/geometry.h"

#include <string>

class Canvas;
class Sprite;
class Stage;

// Everything that can stand on the stage: where it is, how it is turned and
// scaled, and whether it is seen and touched. Lengths are design pixels, angles
// degrees, clockwise.
class DisplayObject : public EventDispatcher {
public:
    double x() const { return _x; }
    double y() const { return _y; }
    double scaleX() const { return _scaleX; }
    double scaleY() const { return _scaleY; }
    double rotation() const { return _rotation; }  // within -180 to 180
    double alpha() const { return _alpha; }
    bool visible() const { return _visible; }
    const std::string& name() const { return _name; }
    bool mouseEnabled() const { return _mouseEnabled; }
    Sprite* parent() const { return _parent; }
    Stage* stage();  // null while it is not shown

    void setX(double x) { _x = x; }
    void setY(double y) { _y = y; }
    void setPosition(double x, double y) { _x = x, _y = y; }
    void setScaleX(double scale) { _scaleX = scale; }
    void setScaleY(double scale) { _scaleY = scale; }
    void setScale(double scale) { _scaleX = _scaleY = scale; }
    virtual void setRotation(double degrees);
    void setAlpha(double alpha) {
        _alpha = alpha;
    }  // may exceed 1: it is cut when the whole tree is multiplied
    virtual void setVisible(bool visible) { _visible = visible; }
    void setName(std::string name) { _name = std::move(name); }
    // An object that takes no pointer input lets it through to what lies below.
    virtual void setMouseEnabled(bool enabled) { _mouseEnabled = enabled; }

    // The size as its parent sees it, without what its rotation adds. Setting one
    // scales the drawn content and makes that scale positive again.
    virtual double width();
    virtual double height();
    virtual void setWidth(double width);
    virtual void setHeight(double height);

    // The drawn content in the object's own coordinates.
    virtual Rect contentBounds() { return {}; }
    Rect boundsIn(DisplayObject* ancestor);

    // From the object's coordinates to its parent's.
    Matrix matrix() const;
    void setMatrix(const Matrix& matrix);
    Matrix matrixToStage() const;
    Point localToGlobal(Point point) const { return matrixToStage().apply(point); }
    Point globalToLocal(Point point) const { return matrixToStage().inverted().apply(point); }

    // Only what lies inside the mask's rectangle is drawn and touched. The mask
    // stands beside or below the object like any other, but is not seen itself.
    void setMask(DisplayObject* mask);
    DisplayObject* mask() const { return _mask.get(); }
    bool isMask() const { return _isMask; }
    bool isInsideMask(Point stagePoint) const;

    // Events that bubble also reach the ancestors, up to the stage.
    void dispatchEvent(Event& event) override;
    using EventDispatcher::dispatchEvent;

    // Draws the content; the canvas already stands in the object's coordinates.
    virtual void draw(Canvas& canvas);
    // Whether a point, in the object's own coordinates, meets what is drawn.
    virtual bool hits(Point point) { return contentBounds().contains(point); }
    // Whether it hears the pointer itself; a picture leaves that to the sprite around it.
    virtual bool isInteractive() const { return false; }

private:
    friend class Sprite;
    friend class Stage;

    double _x = 0, _y = 0, _scaleX = 1, _scaleY = 1, _rotation = 0, _alpha = 1;
    double _skew = 0;  // degrees between the y axis and the square; only a matrix sets it
    bool _visible = true;
    bool _mouseEnabled = true;
    bool _isMask = false;
    std::string _name;
    Sprite* _parent = nullptr;  // cleared by the parent when either ends
    Weak<DisplayObject> _mask;
};
