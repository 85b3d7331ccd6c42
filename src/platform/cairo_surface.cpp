/*
 * Wraps stored pixels as Cairo surfaces, either the whole store to draw into or one picture's area
 * to read from, and converts colours and matrices to Cairo's form.
 */
#include "platform/cairo_surface.h"

#include "platform/pixel_store.h"

namespace {

CairoSurface surfaceOf(Pixels::Store& store, const Pixels::Store::Area& area) {
    auto* first = reinterpret_cast<unsigned char*>(store.at(area));
    // The surface only borrows the memory, so the store has to outlive it. Rows of an area lie a
    // full store row apart, hence the stride of the store's width at 4 bytes a pixel.
    return {cairo_image_surface_create_for_data(first, CAIRO_FORMAT_ARGB32, area.width, area.height,
                                                store.width * 4),
            cairo_surface_destroy};
}

}  // namespace

CairoSurface wholeSurface(Pixels& picture) {
    Pixels::Store& store = picture.store();
    return surfaceOf(store, {0, 0, store.width, store.height});
}

void useAsSource(cairo_t* context, Pixels& picture, cairo_extend_t extend) {
    const double density = picture.density();
    const Rect place = picture.placeInStore().scaled(density);
    const Pixels::Store::Area area = picture.store().areaOf(picture);
    const CairoSurface surface = surfaceOf(picture.store(), area);

    // The context's source keeps its own reference to the surface, so the local one may go at the
    // end.
    cairo_set_source_surface(context, surface.get(), 0, 0);
    cairo_pattern_t* source = cairo_get_source(context);
    // A pattern's matrix leads from the context to the surface, not back. With density 2, place.x
    // 10 and area.x 8, x = 3 reads surface column 3 * 2 + 10 - 8 = 8.
    const cairo_matrix_t toSurface = {density, 0, 0, density, place.x - area.x, place.y - area.y};
    cairo_pattern_set_matrix(source, &toSurface);
    cairo_pattern_set_extend(source, extend);
}

void useAsSource(cairo_t* context, uint32_t color, double alpha) {
    // Red, green and blue come from the low 24 bits; the top byte is ignored, since opacity is
    // given apart.
    cairo_set_source_rgba(context, (color >> 16 & 0xff) / 255.0, (color >> 8 & 0xff) / 255.0,
                          (color & 0xff) / 255.0, alpha);
}

cairo_matrix_t toCairo(const Matrix& matrix) {
    return {matrix.a, matrix.b, matrix.c, matrix.d, matrix.tx, matrix.ty};
}
