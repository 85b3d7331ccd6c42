/*
 * Walks the display tree and keeps matrix, opacity, clip and view in step with the object being
 * drawn. drawObject() sets them, lets the object draw itself through the public calls, and puts
 * them back; those calls drop what can't be seen and pass the rest to the paint methods of the
 * derived canvas.
 */
#include "platform/canvas.h"

#include "platform/display_object.h"
#include "platform/pixels.h"
#include "platform/sprite.h"

namespace {

// From the mask's coordinates to those of the object's parent.
Matrix placeOfMask(const DisplayObject& object, const DisplayObject& mask) {
    // The two near cases need no inverse; any other mask goes up to the stage and down again to
    // the object's parent.
    if (mask.parent() == object.parent()) return mask.matrix();
    if (mask.parent() == &object) return mask.matrix().then(object.matrix());
    const Matrix toStage = mask.matrixToStage();
    return object.parent() ? toStage.then(object.parent()->matrixToStage().inverted()) : toStage;
}

// Nothing is left of what is scaled to 0, and there is no way back from it.
bool isFlat(const Matrix& matrix) {
    // Written as a negation so that a matrix with NaN in it counts as flat too.
    return !(std::abs(matrix.a * matrix.d - matrix.b * matrix.c) > 1e-9);
}

// Moves what stands upright so that a corner comes to lie on a whole device pixel.
Matrix onWholePixels(Matrix matrix, Point corner) {
    if (matrix.b != 0 || matrix.c != 0) return matrix;
    const Point place = matrix.apply(corner);
    // A corner at 10.4 moves the matrix by -0.4, one at 10.5 by +0.5.
    matrix.tx += std::floor(place.x + 0.5) - place.x;
    matrix.ty += std::floor(place.y + 0.5) - place.y;
    return matrix;
}

}  // namespace

void Canvas::drawObject(DisplayObject& object) {
    if (!object.visible() || object.isMask()) return;
    const Matrix outerMatrix = _matrix;
    const double outerAlpha = _alpha;
    // Not limited to 1 here, only when painting: 2 on a parent and 0.5 on its child give 1.
    _alpha *= object.alpha();
    _matrix = object.matrix().then(outerMatrix);
    if (_alpha > 0 && !isFlat(_matrix)) {
        if (DisplayObject* mask = object.mask()) {
            // The mask's place is in the parent's coordinates, so it is joined to the outer
            // matrix, not to _matrix, which already holds the object's own.
            drawMasked(object,
                       outlineOf(mask->contentBounds(), placeOfMask(object, *mask).then(outerMatrix)));
        } else {
            object.draw(*this);
        }
    }
    _matrix = outerMatrix;
    _alpha = outerAlpha;
}

void Canvas::drawMasked(DisplayObject& object, Outline clip) {
    // Masks within masks narrow each other.
    if (!_clip.empty()) clip = cut(std::move(clip), _clip);
    const Rect view = boundsOf(clip).intersected(_view);
    // An empty _clip means that nothing is clipped, so a mask that leaves nothing must end here
    // rather than be set.
    if (view.isEmpty()) return;

    const Rect outerView = std::exchange(_view, view);
    // From here until the second swap, the local variable keeps the outer clip.
    std::swap(_clip, clip);
    object.draw(*this);
    std::swap(_clip, clip);
    _view = outerView;
}

void Canvas::drawPixels(Pixels& pixels, const Rect& target, bool smoothing) {
    if (pixels.shownInStore().isEmpty() || !shows(target)) return;
    const Matrix matrix = smoothing ? _matrix : onWholePixels(_matrix, {target.x, target.y});
    paintPixels(pixels, target, matrix, std::min(_alpha, 1.0));
}

void Canvas::fillRect(const Rect& rect, uint32_t color, double alpha) {
    const double opacity = std::min(alpha * _alpha, 1.0);
    if (opacity > 0 && shows(rect)) paintRect(rect, color, opacity);
}

bool Canvas::drawLine(const std::vector<Point>& points, double thickness, uint32_t color, double alpha) {
    // Where a line lies over itself it would shine through twice.
    if (alpha * _alpha < 1 || !_clip.empty()) return false;
    // paintLine() takes device pixels, so both the points and the thickness are converted first.
    std::vector<Point> device;
    for (const Point point : points) device.push_back(_matrix.apply(point));
    return paintLine(device, thickness * scale(), color);
}

double Canvas::scale() const {
    // The longer of the two axes counts: stretched 2 across and 3 down, this is 3.
    return std::max(std::hypot(_matrix.a, _matrix.b), std::hypot(_matrix.c, _matrix.d));
}

bool Canvas::shows(const Rect& rect) const {
    return !_matrix.boundsOf(rect).intersected(_view).isEmpty();
}
