#include "platform/pixels.h"

#include "platform/cairo_canvas.h"
#include "platform/display_object.h"
#include "platform/log.h"
#include "platform/pixel_store.h"
#include "platform/premultiply.h"

#include <SDL_image.h>
#include <cstdlib>
#include <new>
#include <sys/mman.h>

namespace {

// Sizes like 12.5 at a density of 2 mustn't gain a pixel from their rounding.
int storedLength(double length, double density) {
    return std::max(int(std::ceil(length * density - 1e-6)), 1);
}

}  // namespace

Pixels::Pixels(double width, double height, double density)
    : _store(std::make_shared<Store>(storedLength(width, density), storedLength(height, density))),
      _part{0, 0, width, height},
      _shown(_part),
      _density(density) {}

Pixels::Pixels(std::shared_ptr<Store> store, double density)
    : _store(std::move(store)),
      _part{0, 0, _store->width / density, _store->height / density},
      _shown(_part),
      _density(density) {}

Pixels::~Pixels() = default;

Ref<Pixels> Pixels::part(const Rect& rect) {
    auto part = Ref<Pixels>::adopt(new Pixels(_store, _density));
    part->_part = {_part.x + rect.x, _part.y + rect.y, rect.width, rect.height};
    part->_shown = part->_part.intersected(_shown);
    return part;
}

void Pixels::drawObject(DisplayObject* object, const Matrix& matrix) {
    if (!object || _shown.isEmpty()) return;
    CairoCanvas canvas(*this, matrix);
    object->draw(canvas);
    changed();
}

uint32_t Pixels::pixelAt(double x, double y) const {
    const Point place = {_part.x + x, _part.y + y};
    if (!_shown.contains(place)) return 0;
    const int column = std::min(int(place.x * _density), _store->width - 1);
    const int row = std::min(int(place.y * _density), _store->height - 1);
    return unpremultiplied(_store->pixels[size_t(row) * _store->width + column]);
}

bool Pixels::savePng(const std::string& path) const {
    const int width = storedLength(_part.width, _density), height = storedLength(_part.height, _density);
    std::vector<uint32_t> plain;
    plain.reserve(size_t(width) * height);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) plain.push_back(pixelAt((x + 0.5) / _density, (y + 0.5) / _density));
    }
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(plain.data(), width, height, 32, width * 4,
                                                              SDL_PIXELFORMAT_ARGB8888);
    const bool saved = surface && IMG_SavePNG(surface, path.c_str()) == 0;
    if (!saved) Log::error("pixels", path + " can't be written: " + SDL_GetError());
    SDL_FreeSurface(surface);
    return saved;
}

void Pixels::changed() {
    for (auto& [area, textures] : _store->textures) textures.markOutdated();
}

// The system hands memory out in pages, each when it is first touched, and for the thousands of a
// background that can take longer than all else. So large pictures ask for large pages.
std::shared_ptr<uint32_t[]> Pixels::Store::memoryFor(size_t pixels) {
    constexpr size_t LARGE_PAGE = 2 << 20;  // bytes
    const size_t bytes = pixels * sizeof(uint32_t);
    if (bytes < LARGE_PAGE) return std::make_shared_for_overwrite<uint32_t[]>(pixels);
    void* memory = std::aligned_alloc(LARGE_PAGE, (bytes + LARGE_PAGE - 1) / LARGE_PAGE * LARGE_PAGE);
    if (!memory) throw std::bad_alloc();
    madvise(memory, bytes / LARGE_PAGE * LARGE_PAGE, MADV_HUGEPAGE);
    return {static_cast<uint32_t*>(memory), std::free};
}

Pixels::Store::Area Pixels::Store::areaOf(const Pixels& picture) const {
    const Rect shown = picture.shownInStore().scaled(picture.density());
    const int left = std::clamp(int(shown.x), 0, width - 1), top = std::clamp(int(shown.y), 0, height - 1);
    return {left, top, std::clamp(int(std::ceil(shown.right() - 1e-6)) - left, 1, width - left),
            std::clamp(int(std::ceil(shown.bottom() - 1e-6)) - top, 1, height - top)};
}
