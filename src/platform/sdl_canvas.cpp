/*
 * Turns pictures, rectangles and lines into triangles for SDL_RenderGeometry. A picture first gets
 * a texture from its store, at full size or halved some times, and a matrix from device pixels to
 * parts of that texture; a rectangle has only a colour. Both then go through paintShape, which
 * cuts the outline to the clip, fades slanted edges and fills the shared corner list, while a line
 * brings a mesh of its own.
 */
#include "platform/sdl_canvas.h"

#include "platform/line_mesh.h"

namespace {

// Drawn smaller than this, a picture is taken from a copy of half its size.
constexpr double SMALLEST_SCALE = 0.4;
constexpr double SOFT_EDGE = 1;        // device pixels over which a slanted edge fades
constexpr int LARGEST_TEXTURE = 8192;  // what every card takes

// Backgrounds stand still: they are taken from the smaller copy as soon as it has a pixel for each of the
// screen's.
int halvingsFor(const Pixels::Store::Area& area, double scale) {
    constexpr int LARGE = 2'000'000;  // pixels
    // A picture of 2000 by 1200 drawn at exactly 0.5 is halved once and then shown at 1. The tiny
    // addition lets a half count even when rounding puts it slightly above.
    const double smallest = area.width * area.height > LARGE ? 0.5 + 1e-6 : SMALLEST_SCALE;
    int halvings = 0;
    // At a scale of 0.15 an ordinary picture is halved twice, by way of 0.3 to 0.6. The limit of
    // eight ends the loop for a scale of zero.
    for (; scale < smallest && halvings < 8; scale *= 2) ++halvings;
    while (std::max(area.width, area.height) >> halvings > LARGEST_TEXTURE) ++halvings;
    return halvings;
}

bool isUpright(const Outline& shape) {
    for (size_t i = 0; i < shape.size(); ++i) {
        const Point edge = shape[(i + 1) % shape.size()] - shape[i];
        // An edge may lean by a hundredth of a pixel and still count as upright, which absorbs
        // rounding in the matrices.
        if (std::abs(edge.x) > 0.01 && std::abs(edge.y) > 0.01) return false;
    }
    return true;
}

}  // namespace

SdlCanvas::SdlCanvas(SDL_Renderer* renderer, const Matrix& matrix, const Rect& view)
    : Canvas(matrix, view), _renderer(renderer), _premultiplied(Textures::usePremultiplied(renderer)) {
    const SDL_Rect area = {int(view.x), int(view.y), int(view.width), int(view.height)};
    SDL_RenderSetClipRect(renderer, &area);
}

void SdlCanvas::paintPixels(Pixels& pixels, const Rect& target, const Matrix& matrix, double alpha) {
    const double density = pixels.density();
    const Rect place = pixels.placeInStore().scaled(density), shown = pixels.shownInStore().scaled(density);
    const double stretchX = target.width / place.width, stretchY = target.height / place.height;
    // Maps store pixels so that the whole place fills the target: with place.x 10, target.x 100
    // and a stretch of 2 the shift is 80, and pixel 10 lands on 100.
    const Matrix toDevice =
        Matrix{stretchX, 0, 0, stretchY, target.x - place.x * stretchX, target.y - place.y * stretchY}.then(
            matrix);

    Pixels::Store& store = pixels.store();
    const Pixels::Store::Area area = store.areaOf(pixels);
    // The larger stretch of the two axes decides, so a picture squeezed in one direction keeps its
    // detail in the other.
    const int halvings =
        halvingsFor(area, std::max(std::hypot(toDevice.a, toDevice.b), std::hypot(toDevice.c, toDevice.d)));
    SDL_Texture* texture = store.findTexture(area, halvings);
    if (!texture) {
        // Only a picture without a texture at this size can be left out, and only if its source
        // may be unpacked on any thread; others are made ready here and now.
        if (_packed && !store.isReady() && store.source().onAnyThread)
            return _packed->push_back({&pixels, area, halvings});
        texture = store.makeTexture(_renderer, area, halvings);
        store.forgetPixels();
    }
    if (!texture) return;
    // Halving rounds up, so the last column and row may stand for less.
    const double width = (((area.width - 1) >> halvings) + 1) << halvings;
    // Five rows halved once become three, which stand for six, so six is the divisor and not five.
    const double height = (((area.height - 1) >> halvings) + 1) << halvings;
    const Matrix toTexture = toDevice.inverted()
                                 .then(Matrix::translation(-area.x, -area.y))
                                 .then(Matrix::scaling(1 / width, 1 / height));
    // The outline covers the shown part only, though the stretch was worked out from the whole
    // place.
    paintShape(outlineOf(shown, toDevice),
               {texture, toTexture, tint(0xffffff, alpha), store.hasClearEdges(area)});
}

void SdlCanvas::paintRect(const Rect& rect, uint32_t color, double alpha) {
    paintShape(outlineOf(rect, _matrix), {nullptr, {}, tint(color, alpha), false});
}

bool SdlCanvas::paintLine(const std::vector<Point>& device, double thickness, uint32_t color) {
    LineMesh mesh;
    mesh.add(device, thickness);
    _corners.clear();
    for (const LineMesh::Corner& corner : mesh.corners) {
        const SDL_Color shade =
            _premultiplied && corner.opacity == 0 ? tint(0, 0) : tint(color, corner.opacity);
        _corners.push_back({{float(corner.place.x), float(corner.place.y)}, shade, {}});
    }
    SDL_RenderGeometry(_renderer, nullptr, _corners.data(), int(_corners.size()), mesh.triangles.data(),
                       int(mesh.triangles.size()));
    return true;
}

void SdlCanvas::paintShape(const Outline& shape, const Paint& paint) {
    // An empty clip means that nothing is cut, not that nothing is seen.
    const Outline seen = _clip.empty() ? shape : cut(shape, _clip);
    if (seen.empty()) return;
    _corners.clear();
    _triangles.clear();
    // Upright edges stay hard, so that pictures side by side show no seam.
    const bool isHard = isUpright(seen) || (paint.clearEdges && seen == shape);
    const Outline inner = isHard ? Outline{} : widened(seen, -SOFT_EDGE / 2);
    // Without an inner outline, as with hard edges, the seen shape is filled whole and gets no
    // fading rim.
    const Outline& middle = inner.empty() ? seen : inner;
    addCorners(middle, paint, paint.tint);
    const int count = int(middle.size());
    // A fan around corner 0, right for convex outlines: four corners give 0 1 2 and 0 2 3.
    for (int i = 2; i < count; ++i) _triangles.insert(_triangles.end(), {0, i - 1, i});
    if (!inner.empty()) {
        // The outer ring follows the inner one in the list, so corner i has its partner at count +
        // i. Both rings need the same number of corners in the same order.
        addCorners(widened(seen, SOFT_EDGE / 2), paint, tint(0, 0));
        // Starting with the last corner closes the ring: with four corners the first pass joins 3
        // 0 4 and 3 4 7.
        for (int i = 0, last = count - 1; i < count; last = i++) {
            _triangles.insert(_triangles.end(), {last, i, count + i, last, count + i, count + last});
        }
    }
    SDL_RenderGeometry(_renderer, paint.texture, _corners.data(), int(_corners.size()), _triangles.data(),
                       int(_triangles.size()));
}

void SdlCanvas::addCorners(const Outline& shape, const Paint& paint, SDL_Color tint) {
    for (Point corner : shape) {
        const Point place = paint.toTexture.apply(corner);
        // SDL refuses a shape that leaves its texture by as little as a rounding.
        const SDL_FPoint inside = {float(std::clamp(place.x, 0.0, 1.0)),
                                   float(std::clamp(place.y, 0.0, 1.0))};
        _corners.push_back({{float(corner.x), float(corner.y)}, tint, inside});
    }
}

SDL_Color SdlCanvas::tint(uint32_t color, double alpha) const {
    const auto channel = [&](int shift) {
        return uint8_t((color >> shift & 0xff) * (_premultiplied ? alpha : 1) + 0.5);
    };
    // Takes an opacity from 0 to 1. White at 0.5 becomes 128 in all four channels when
    // premultiplied, else 255 three times with an alpha of 128.
    return {channel(16), channel(8), channel(0), uint8_t(alpha * 255 + 0.5)};
}
