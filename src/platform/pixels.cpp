/*
 * Makes pictures as views of a shared store, cuts parts out of them, draws into them and saves
 * them. A decoded picture first gets its size, then a store whose source keeps the packed bytes
 * and can unpack them again whenever the pixels have been let go of. decode works at once and
 * leaves the unpacking for later if the file looks complete; decodeLater unpacks on a worker and
 * makes the picture in a posted callback. Drawing ends with changed(), which cuts the store off
 * from its source.
 */
#include "platform/pixels.h"

#include "platform/cairo_canvas.h"
#include "platform/display_object.h"
#include "platform/log.h"
#include "platform/loop.h"
#include "platform/picture_reader.h"
#include "platform/pixel_store.h"
#include "platform/premultiply.h"
#include "platform/workers.h"

#include <SDL_image.h>

namespace {

// Sizes like 12.5 at a density of 2 mustn't gain a pixel from their rounding.
int storedLength(double length, double density) {
    // 25.0000001 stays 25, while 25.2 becomes 26. A length of 0 still gives one pixel.
    return std::max(int(std::ceil(length * density - 1e-6)), 1);
}

using Store = Pixels::Store;

// Goes from read to makeStore. The size counts only while the error is empty.
struct Picture {
    std::shared_ptr<const std::string> bytes;
    PictureReader::Size size = {};
    Store::Memory pixels = {};  // unless they are to be unpacked later
    std::string error = {};
};

// Runs on any thread.
Picture read(std::string bytes, bool unpack) {
    Picture picture{std::make_shared<const std::string>(std::move(bytes))};
    try {
        picture.size = PictureReader::sizeOf(*picture.bytes);
        if (unpack) picture.pixels = PictureReader::read(*picture.bytes);
    } catch (const std::exception& failure) {
        picture.error = failure.what();
    }
    return picture;
}

// What turns out to be damaged only now shows nothing.
Store::Memory unpack(const std::string& bytes, size_t count) {
    try {
        return PictureReader::read(bytes);
    } catch (const std::exception& failure) {
        Log::error("pictures", std::string("one can't be unpacked: ") + failure.what());
    }
    // Small memory comes unwritten, so it has to be cleared. The store expects exactly this count.
    Store::Memory clear = Store::memoryFor(count);
    std::fill(clear.get(), clear.get() + count, 0);
    return clear;
}

std::shared_ptr<Store> makeStore(const Picture& picture) {
    const auto [width, height] = picture.size;
    // Holds the packed bytes and not the whole Picture, or the source would keep the unpacked
    // pixels alive after the store has let go of them.
    const auto read = [bytes = picture.bytes, count = size_t(width) * height] {
        return unpack(*bytes, count);
    };
    return std::make_shared<Store>(width, height, Store::Source{read, true}, picture.pixels);
}

bool isWhole(const std::string& bytes) {
    // Four bytes of length, the name IEND and four of checksum. A file without either ending is
    // unpacked at once, so that decode can report the damage.
    constexpr size_t LAST_CHUNK = 12;  // of a PNG file
    const std::string end = bytes.substr(bytes.size() - std::min(bytes.size(), LAST_CHUNK));
    return end.find("IEND") != std::string::npos || end.ends_with("\xff\xd9");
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
    // The rect counts from this part, the sum from the store: a part at 5 of a part at 10 lies at
    // 15.
    part->_part = {_part.x + rect.x, _part.y + rect.y, rect.width, rect.height};
    // Keeps a part that reaches beyond its parent from showing the parent's neighbours on a sheet.
    // Its width stays as asked for.
    part->_shown = part->_part.intersected(_shown);
    return part;
}

void Pixels::drawObject(DisplayObject* object, const Matrix& matrix) {
    if (!object || _shown.isEmpty()) return;
    CairoCanvas canvas(*this, matrix);
    object->draw(canvas);
    // Without this the store could drop the drawing and read the old pixels from its source again.
    changed();
}

uint32_t Pixels::pixelAt(double x, double y) const {
    const Point place = {_part.x + x, _part.y + y};
    if (!_shown.contains(place)) return 0;
    // Rounding at the far edge could otherwise give a column past the last.
    const int column = std::min(int(place.x * _density), _store->width - 1);
    const int row = std::min(int(place.y * _density), _store->height - 1);
    return unpremultiplied(_store->pixels()[size_t(row) * _store->width + column]);
}

bool Pixels::savePng(const std::string& path) const {
    const int width = storedLength(_part.width, _density), height = storedLength(_part.height, _density);
    std::vector<uint32_t> plain;
    plain.reserve(size_t(width) * height);
    for (int y = 0; y < height; ++y) {
        // Aims at the middle of a stored pixel: at a density of 2, column 3 is asked for at 1.75,
        // which pixelAt turns into 3.5 and cuts to 3.
        for (int x = 0; x < width; ++x) plain.push_back(pixelAt((x + 0.5) / _density, (y + 0.5) / _density));
    }
    // The surface uses the vector's memory without a copy, so the vector must outlive it.
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(plain.data(), width, height, 32, width * 4,
                                                              SDL_PIXELFORMAT_ARGB8888);
    const bool saved = surface && IMG_SavePNG(surface, path.c_str()) == 0;
    if (!saved) Log::error("pixels", path + " can't be written: " + SDL_GetError());
    SDL_FreeSurface(surface);
    return saved;
}

void Pixels::changed() {
    _store->markWritten();
}

// Damage in the middle of a file that looks complete isn't reported here: it shows later as clear
// pixels and a log entry.
Ref<Pixels> Pixels::decode(const std::string& bytes, double density, std::string* error) {
    // What has its beginning and its end is unpacked when it is first seen.
    const Picture picture = read(bytes, !isWhole(bytes));
    if (error) *error = picture.error;
    return picture.error.empty() ? Ref<Pixels>::adopt(new Pixels(makeStore(picture), density)) : nullptr;
}

void Pixels::decodeLater(std::string bytes, double density, Decoded done) {
    // Mutable, so that the bytes and the callback are moved on and not copied.
    Workers::run([bytes = std::move(bytes), density, done = std::move(done)]() mutable {
        // Objects are counted on the game's thread only, so the picture is made there.
        Loop::post([picture = read(std::move(bytes), true), density, done = std::move(done)] {
            const bool isRead = picture.error.empty();
            done(isRead ? Ref<Pixels>::adopt(new Pixels(makeStore(picture), density)) : nullptr,
                 picture.error);
        });
    });
}
