/*
 * Paints into a picture's stored pixels through Cairo. Each paint call saves the context, lets
 * enter() set clip and matrix, fills, and restores, so nothing carries over to the next call.
 */
#include "platform/cairo_canvas.h"

#include "platform/pixels.h"

namespace {

// Adds the way from design pixels to stored ones: with the place at 5 and density 2, x = 10 comes
// to (10 + 5) * 2 = 30.
Matrix toStored(const Pixels& picture, const Matrix& matrix) {
    const Rect& place = picture.placeInStore();
    const double density = picture.density();
    return matrix.then(Matrix::translation(place.x, place.y)).then(Matrix::scaling(density, density));
}

}  // namespace

CairoCanvas::CairoCanvas(Pixels& picture, const Matrix& matrix)
    : Canvas(toStored(picture, matrix), picture.shownInStore().scaled(picture.density())),
      _surface(wholeSurface(picture)),
      _context(cairo_create(_surface.get()), cairo_destroy) {
    // Set outside any save, this clip holds for the canvas's whole life; later ones only narrow
    // it.
    cairo_rectangle(_context.get(), _view.x, _view.y, _view.width, _view.height);
    cairo_clip(_context.get());
}

void CairoCanvas::paintPixels(Pixels& pixels, const Rect& target, const Matrix& matrix, double alpha) {
    cairo_t* context = _context.get();
    cairo_save(context);
    enter(matrix);
    cairo_translate(context, target.x, target.y);
    cairo_scale(context, target.width / pixels.width(), target.height / pixels.height());
    // Cairo ties a source to the matrix in force when it is set, so this has to follow the
    // translation and scaling.
    useAsSource(context, pixels, CAIRO_EXTEND_PAD);
    const Rect &shown = pixels.shownInStore(), &place = pixels.placeInStore();
    // Padding repeats the edge pixels without end, so the paint is held to the part that is shown,
    // measured from the picture's own corner.
    cairo_rectangle(context, shown.x - place.x, shown.y - place.y, shown.width, shown.height);
    cairo_clip(context);
    cairo_paint_with_alpha(context, alpha);
    cairo_restore(context);
}

void CairoCanvas::paintRect(const Rect& rect, uint32_t color, double alpha) {
    cairo_t* context = _context.get();
    cairo_save(context);
    enter(_matrix);
    cairo_rectangle(context, rect.x, rect.y, rect.width, rect.height);
    useAsSource(context, color, alpha);
    cairo_fill(context);
    cairo_restore(context);
}

void CairoCanvas::enter(const Matrix& matrix) {
    cairo_t* context = _context.get();
    // The clip's corners are device pixels already, so they are laid down before the matrix is
    // set; afterwards they would be transformed a second time.
    for (Point corner : _clip) cairo_line_to(context, corner.x, corner.y);
    if (!_clip.empty()) cairo_clip(context);
    const cairo_matrix_t place = toCairo(matrix);
    cairo_set_matrix(context, &place);
}
