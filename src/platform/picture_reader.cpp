#include "platform/loop.h"
#include "platform/pixel_store.h"
#include "platform/premultiply.h"
#include "platform/workers.h"

#include <SDL_image.h>
#include <png.h>
#include <stdexcept>

// How Pixels are read from PNG and JPEG files.

namespace {

using StorePtr = std::shared_ptr<Pixels::Store>;

constexpr uint64_t MOST_PIXELS = 64 << 20;  // a file may claim any size, and memory is set aside for it

StorePtr makeStore(uint64_t width, uint64_t height) {
    if (width * height > MOST_PIXELS) throw std::runtime_error("the picture is too large");
    return std::make_shared<Pixels::Store>(int(width), int(height), Pixels::Store::memoryFor(width * height));
}

// Each row is unpacked to where it stays: a background is large, and to touch new memory
// takes as long as to read it.
StorePtr readPng(const std::string& bytes) {
    png_image image{.version = PNG_IMAGE_VERSION};
    const std::unique_ptr<png_image, decltype(&png_image_free)> end(&image, png_image_free);
    if (!png_image_begin_read_from_memory(&image, bytes.data(), bytes.size()))
        throw std::runtime_error(image.message);
    const bool isSeeThrough = image.format & PNG_FORMAT_FLAG_ALPHA;
    const StorePtr store = makeStore(image.width, image.height);
    image.format = PNG_FORMAT_BGRA;  // 0xAARRGGBB
    image.flags |= PNG_IMAGE_FLAG_16BIT_sRGB;
    if (!png_image_finish_read(&image, nullptr, store->pixels.data(), 0, nullptr))
        throw std::runtime_error(image.message);
    if (isSeeThrough) std::ranges::transform(store->pixels, store->pixels.begin(), premultiplied);
    return store;
}

uint64_t claimedPixelsOfJpeg(const std::string& bytes) {
    const auto number = [&](size_t at) { return uint64_t(uint8_t(bytes[at])) << 8 | uint8_t(bytes[at + 1]); };
    for (size_t at = 2; at + 9 <= bytes.size(); at += 2 + number(at + 2)) {
        const int marker = uint8_t(bytes[at + 1]);
        const bool isFrame =
            marker >= 0xc0 && marker <= 0xcf && marker != 0xc4 && marker != 0xc8 && marker != 0xcc;
        if (isFrame) return number(at + 5) * number(at + 7);
    }
    return 0;
}

StorePtr readJpeg(const std::string& bytes) {
    static const int sReady = IMG_Init(IMG_INIT_JPG);  // not safe on two threads at once
    (void)sReady;
    if (claimedPixelsOfJpeg(bytes) > MOST_PIXELS) throw std::runtime_error("the picture is too large");
    SDL_RWops* stream = SDL_RWFromConstMem(bytes.data(), int(bytes.size()));
    const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> surface(IMG_LoadJPG_RW(stream),
                                                                           SDL_FreeSurface);
    SDL_RWclose(stream);
    if (!surface) throw std::runtime_error(SDL_GetError());
    const StorePtr store = makeStore(surface->w, surface->h);
    SDL_ConvertPixels(surface->w, surface->h, surface->format->format, surface->pixels, surface->pitch,
                      SDL_PIXELFORMAT_ARGB8888, store->pixels.data(), surface->w * 4);
    return store;
}

// Null with a reason. Runs on any thread.
StorePtr readStore(const std::string& bytes, std::string& error) {
    try {
        if (bytes.starts_with("\x89PNG")) return readPng(bytes);
        if (bytes.starts_with("\xff\xd8")) return readJpeg(bytes);
        error = "neither PNG nor JPEG";
    } catch (const std::exception& failure) {
        error = failure.what();
    }
    return nullptr;
}

}  // namespace

Ref<Pixels> Pixels::decode(const std::string& bytes, double density, std::string* error) {
    std::string reason;
    StorePtr store = readStore(bytes, reason);
    if (error) *error = reason;
    return store ? Ref<Pixels>::adopt(new Pixels(std::move(store), density)) : nullptr;
}

void Pixels::decodeLater(std::string bytes, double density, Decoded done) {
    Workers::run([bytes = std::move(bytes), density, done = std::move(done)]() mutable {
        std::string error;
        StorePtr store = readStore(bytes, error);
        // Objects are counted on the game's thread only, so the picture is made there.
        Loop::post([store = std::move(store), error = std::move(error), density, done = std::move(done)] {
            done(store ? Ref<Pixels>::adopt(new Pixels(store, density)) : nullptr, error);
        });
    });
}
