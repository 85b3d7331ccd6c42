#include "platform/cairo_surface.h"

#include "platform/pixel_store.h"

namespace {

CairoSurface surfaceOf(Pixels::Store& store, int left, int top, int width, int height) {
    auto* first = reinterpret_cast<unsigned char*>(&store.pixels[size_t(top) * store.width + left]);
    return {cairo_image_surface_create_for_data(first, CAIRO_FORMAT_ARGB32, width, height, store.width * 4),
            cairo_surface_destroy};
}

}  // namespace

CairoSurface wholeSurface(Pixels& picture) {
    return surfaceOf(picture.store(), 0, 0, picture.store().width, picture.store().height);
}

void useAsSource(cairo_t* context, Pixels& picture, cairo_extend_t extend) {
    Pixels::Store& store = picture.store();
    const double density = picture.density();
    const Rect stored = picture.shownInStore().scaled(density),
               place = picture.placeInStore().scaled(density);
    const int left = std::clamp(int(stored.x), 0, store.width - 1);
    const int top = std::clamp(int(stored.y), 0, store.height - 1);
    const int right = std::clamp(int(std::ceil(stored.right() - 1e-6)), left + 1, store.width);
    const int bottom = std::clamp(int(std::ceil(stored.bottom() - 1e-6)), top + 1, store.height);
    const CairoSurface surface = surfaceOf(store, left, top, right - left, bottom - top);

    cairo_set_source_surface(context, surface.get(), 0, 0);
    cairo_pattern_t* source = cairo_get_source(context);
    const cairo_matrix_t toSurface = {density, 0, 0, density, place.x - left, place.y - top};
    cairo_pattern_set_matrix(source, &toSurface);
    cairo_pattern_set_extend(source, extend);
}

void useAsSource(cairo_t* context, uint32_t color, double alpha) {
    cairo_set_source_rgba(context, (color >> 16 & 0xff) / 255.0, (color >> 8 & 0xff) / 255.0,
                          (color & 0xff) / 255.0, alpha);
}

cairo_matrix_t toCairo(const Matrix& matrix) {
    return {matrix.a, matrix.b, matrix.c, matrix.d, matrix.tx, matrix.ty};
}
