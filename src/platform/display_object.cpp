/*
 * Holds an object's place as position, scale, rotation and skew, and turns it into matrices that
 * are chained through the parents up to the stage. Sizes, bounds and mask tests all rest on these
 * matrices. Events take the same chain of parents, down to the object and, if they bubble, up
 * again.
 */
#include "platform/display_object.h"

#include "platform/sprite.h"
#include "platform/stage.h"

Stage* DisplayObject::stage() {
    DisplayObject* top = this;
    while (top->_parent) top = top->_parent;
    return dynamic_cast<Stage*>(top);
}

void DisplayObject::setRotation(double degrees) {
    // The remainder takes longer than the rest of a frame's changes to an object.
    _rotation = std::abs(degrees) <= 180 ? degrees : std::remainder(degrees, 360);
}

double DisplayObject::width() {
    return contentBounds().width * std::abs(_scaleX);
}

double DisplayObject::height() {
    return contentBounds().height * std::abs(_scaleY);
}

// Content 50 wide that is set to 100 gets scale 2. Empty content has nothing to scale and keeps
// its scale.
void DisplayObject::setWidth(double width) {
    if (const double natural = contentBounds().width; natural > 0) _scaleX = width / natural;
}

void DisplayObject::setHeight(double height) {
    if (const double natural = contentBounds().height; natural > 0) _scaleY = height / natural;
}

// The ancestor's own matrix is left out. If it is null or not above this object, the walk goes
// through to the topmost parent.
Rect DisplayObject::boundsIn(DisplayObject* ancestor) {
    Matrix all;
    for (DisplayObject* object = this; object && object != ancestor; object = object->_parent) {
        all = all.then(object->matrix());
    }
    return all.boundsOf(contentBounds());
}

Matrix DisplayObject::matrix() const {
    if (_rotation == 0 && _skew == 0) return {_scaleX, 0, 0, _scaleY, _x, _y};
    const double turn = _rotation * DEGREES, turnY = (_rotation + _skew) * DEGREES;
    return {_scaleX * std::cos(turn),
            _scaleX * std::sin(turn),
            -_scaleY * std::sin(turnY),
            _scaleY * std::cos(turnY),
            _x,
            _y};
}

// Scales come out positive, so a mirror image is kept in the angles: a = -1, d = 1 gives rotation
// 180 and skew -180, from which matrix() makes the same again.
void DisplayObject::setMatrix(const Matrix& matrix) {
    _x = matrix.tx;
    _y = matrix.ty;
    _scaleX = std::hypot(matrix.a, matrix.b);
    _scaleY = std::hypot(matrix.c, matrix.d);
    const double turn = std::atan2(matrix.b, matrix.a) / DEGREES;
    const double turnY = std::atan2(-matrix.c, matrix.d) / DEGREES;
    setRotation(turn);
    _skew = std::remainder(turnY - turn, 360);
    // Rounding leftovers would keep matrix() from its short way without sines.
    if (std::abs(_skew) < 1e-9) _skew = 0;
}

Matrix DisplayObject::matrixToStage() const {
    Matrix all = matrix();
    for (const DisplayObject* object = _parent; object; object = object->_parent) {
        all = all.then(object->matrix());
    }
    return all;
}

void DisplayObject::setMask(DisplayObject* mask) {
    // Cleared before the new flag is set, so that setting the same mask again leaves it a mask.
    if (_mask) _mask->_isMask = false;
    _mask = mask;
    if (mask) mask->_isMask = true;
}

bool DisplayObject::isInsideMask(Point stagePoint) const {
    DisplayObject* mask = _mask.get();
    // The point is taken into the mask's own coordinates, so a turned mask is tested as a turned
    // rectangle.
    return !mask || mask->contentBounds().contains(mask->globalToLocal(stagePoint));
}

void DisplayObject::dispatchEvent(Event& event) {
    // A listener may drop the last other handle to this object.
    Ref<DisplayObject> alive = this;
    event.target = this;
    // The way is settled before anybody hears the event.
    std::vector<Ref<DisplayObject>> ancestors;
    for (Sprite* ancestor = _parent; ancestor; ancestor = ancestor->_parent) ancestors.push_back(ancestor);

    // From the topmost ancestor down, also for events that don't bubble. The object's own capture
    // listeners aren't called.
    for (size_t i = ancestors.size(); i-- > 0;) ancestors[i]->callListeners(event, true);
    callListeners(event, false);
    if (!event.bubbles) return;
    for (const Ref<DisplayObject>& ancestor : ancestors) ancestor->callListeners(event, false);
}

void DisplayObject::draw(Canvas&) {}
