#include "platform/sdl_canvas.h"

#include "platform/pixel_store.h"

namespace {

// Drawn smaller than this, a picture is taken from a copy of half its size.
constexpr double SMALLEST_SCALE = 0.4;

int halvingsFor(double scale) {
    int halvings = 0;
    for (; scale < SMALLEST_SCALE && halvings < 8; scale *= 2) ++halvings;
    return halvings;
}

// Triangles around the first corner of a convex shape.
const std::vector<int>& fan(size_t triangles) {
    static std::vector<int> sIndices;
    for (int i = int(sIndices.size() / 3); i < int(triangles); ++i) {
        sIndices.insert(sIndices.end(), {0, i + 1, i + 2});
    }
    return sIndices;
}

}  // namespace

SdlCanvas::SdlCanvas(SDL_Renderer* renderer, const Matrix& matrix, const Rect& view)
    : Canvas(matrix, view), _renderer(renderer), _premultiplied(Textures::usePremultiplied(renderer)) {
    const SDL_Rect area = {int(view.x), int(view.y), int(view.width), int(view.height)};
    SDL_RenderSetClipRect(renderer, &area);
}

void SdlCanvas::paintPixels(Pixels& pixels, const Rect& target, const Matrix& matrix, double alpha) {
    // From the target to the place in the stored pixels.
    const double density = pixels.density();
    const Rect place = pixels.placeInStore().scaled(density), shown = pixels.shownInStore().scaled(density);
    const double stretchX = place.width / target.width, stretchY = place.height / target.height;
    const Matrix toStored = {
        stretchX, 0, 0, stretchY, place.x - target.x * stretchX, place.y - target.y * stretchY};

    Pixels::Store& store = pixels.store();
    const int halvings = halvingsFor(std::max(std::hypot(matrix.a, matrix.b) / stretchX,  //
                                              std::hypot(matrix.c, matrix.d) / stretchY));
    SDL_Texture* texture = store.texture(_renderer, halvings);
    if (!texture) return;
    // Halving rounds up, so the last column and row may stand for less.
    const double width = (((store.width - 1) >> halvings) + 1) << halvings;
    const double height = (((store.height - 1) >> halvings) + 1) << halvings;

    const Matrix toDevice = toStored.inverted().then(matrix);
    paintShape(texture, outlineOf(shown, toDevice),
               toDevice.inverted().then(Matrix::scaling(1 / width, 1 / height)), 0xffffff, alpha);
}

void SdlCanvas::paintRect(const Rect& rect, uint32_t color, double alpha) {
    paintShape(nullptr, outlineOf(rect, _matrix), {}, color, alpha);
}

void SdlCanvas::paintShape(SDL_Texture* texture, const Outline& shape, const Matrix& toTexture,
                           uint32_t color, double alpha) {
    const Outline seen = _clip.empty() ? shape : cut(shape, _clip);
    if (seen.empty()) return;
    const auto channel = [&](int shift) {
        return uint8_t((color >> shift & 0xff) * (_premultiplied ? alpha : 1) + 0.5);
    };
    const SDL_Color tint = {channel(16), channel(8), channel(0), uint8_t(alpha * 255 + 0.5)};
    _corners.clear();
    for (Point corner : seen) {
        const Point place = toTexture.apply(corner);
        // SDL refuses a shape that leaves its texture by as little as a rounding.
        const SDL_FPoint inside = {float(std::clamp(place.x, 0.0, 1.0)),
                                   float(std::clamp(place.y, 0.0, 1.0))};
        _corners.push_back({{float(corner.x), float(corner.y)}, tint, inside});
    }
    const size_t triangles = seen.size() - 2;
    SDL_RenderGeometry(_renderer, texture, _corners.data(), int(_corners.size()), fan(triangles).data(),
                       int(triangles * 3));
}
