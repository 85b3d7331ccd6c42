#include "platform/loop.h"
#include "platform/pixel_store.h"
#include "platform/premultiply.h"
#include "platform/workers.h"

#include <SDL_image.h>

// How Pixels are read from PNG and JPEG files.

namespace {

using SurfacePtr = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

constexpr uint64_t MOST_PIXELS = 64 << 20;  // a file may claim any size, and memory is set aside for it

uint64_t number(const std::string& bytes, size_t at, int length) {
    uint64_t value = 0;
    for (int i = 0; i < length; ++i) value = value << 8 | uint8_t(bytes[at + i]);
    return value;
}

// SDL_image goes on with the last bytes when there are no more: it would read a PNG
// that is cut off for ever. So its chunks must lead to the one that ends it.
bool isWholePng(const std::string& bytes) {
    constexpr size_t SIGNATURE = 8, AROUND = 12;  // a chunk's length, name and checksum
    for (size_t at = SIGNATURE; at + AROUND <= bytes.size();) {
        const bool isEnd = bytes.compare(at + 4, 4, "IEND") == 0;
        at += AROUND + number(bytes, at, 4);
        if (isEnd) return at <= bytes.size();
    }
    return false;
}

uint64_t claimedPixelsOfPng(const std::string& bytes) {
    return bytes.size() < 24 ? 0 : number(bytes, 16, 4) * number(bytes, 20, 4);
}

uint64_t claimedPixelsOfJpeg(const std::string& bytes) {
    for (size_t at = 2; at + 9 <= bytes.size();) {
        const int marker = uint8_t(bytes[at + 1]);
        const bool isFrame =
            marker >= 0xc0 && marker <= 0xcf && marker != 0xc4 && marker != 0xc8 && marker != 0xcc;
        if (isFrame) return number(bytes, at + 5, 2) * number(bytes, at + 7, 2);
        at += 2 + number(bytes, at + 2, 2);
    }
    return 0;
}

SurfacePtr readSurface(const std::string& bytes) {
    static const int sReady = IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG);  // not safe on two threads at once
    (void)sReady;
    SurfacePtr surface(nullptr, SDL_FreeSurface);
    SDL_RWops* stream = SDL_RWFromConstMem(bytes.data(), int(bytes.size()));
    if (!stream) return surface;  // no bytes at all
    const bool isPng = IMG_isPNG(stream), isJpeg = IMG_isJPG(stream);
    if (!isPng && !isJpeg) {
        SDL_SetError("neither PNG nor JPEG");
    } else if (isPng && !isWholePng(bytes)) {
        SDL_SetError("the picture is cut off");
    } else if ((isPng ? claimedPixelsOfPng(bytes) : claimedPixelsOfJpeg(bytes)) > MOST_PIXELS) {
        SDL_SetError("the picture is too large");
    } else {
        surface.reset(isPng ? IMG_LoadPNG_RW(stream) : IMG_LoadJPG_RW(stream));
    }
    SDL_RWclose(stream);
    return surface;
}

// From the order in which files hold their colours to that of the store.
uint32_t turned(uint32_t abgr) {
    return (abgr & 0xff00ff00) | (abgr & 0xff) << 16 | (abgr >> 16 & 0xff);
}

// A background: three bytes for each pixel.
std::shared_ptr<Pixels::Store> storeOpaque(const SDL_Surface& surface) {
    auto memory = std::make_shared_for_overwrite<uint32_t[]>(size_t(surface.w) * surface.h);
    uint32_t* to = memory.get();
    for (int y = 0; y < surface.h; ++y) {
        const uint8_t* from = static_cast<uint8_t*>(surface.pixels) + size_t(y) * surface.pitch;
        for (int x = 0; x < surface.w; ++x, from += 3) {
            *to++ = 0xff000000u | uint32_t(from[0]) << 16 | uint32_t(from[1]) << 8 | from[2];
        }
    }
    return std::make_shared<Pixels::Store>(surface.w, surface.h, std::move(memory));
}

// Everything else. The pixels stay where they are.
std::shared_ptr<Pixels::Store> storeTransparent(SurfacePtr surface) {
    if (surface->format->format != SDL_PIXELFORMAT_ABGR8888) {
        surface.reset(SDL_ConvertSurfaceFormat(surface.get(), SDL_PIXELFORMAT_ABGR8888, 0));
        if (!surface) return nullptr;
    }
    const int width = surface->w, height = surface->h;
    const std::span pixels(static_cast<uint32_t*>(surface->pixels), size_t(width) * height);
    for (uint32_t& pixel : pixels) pixel = turned(premultiplied(pixel));
    const std::shared_ptr<SDL_Surface> owner = std::move(surface);
    return std::make_shared<Pixels::Store>(width, height, std::shared_ptr<uint32_t[]>(owner, pixels.data()));
}

// Null with a reason. Runs on any thread.
std::shared_ptr<Pixels::Store> readStore(const std::string& bytes, std::string& error) {
    SurfacePtr surface = readSurface(bytes);
    const bool isOpaque = surface && surface->format->format == SDL_PIXELFORMAT_RGB24;
    std::shared_ptr<Pixels::Store> store;
    if (surface) store = isOpaque ? storeOpaque(*surface) : storeTransparent(std::move(surface));
    if (!store) error = SDL_GetError();
    return store;
}

}  // namespace

Ref<Pixels> Pixels::decode(const std::string& bytes, double density, std::string* error) {
    std::string reason;
    std::shared_ptr<Store> store = readStore(bytes, reason);
    if (error) *error = reason;
    return store ? Ref<Pixels>::adopt(new Pixels(std::move(store), density)) : nullptr;
}

void Pixels::decodeLater(std::string bytes, double density, Decoded done) {
    Workers::run([bytes = std::move(bytes), density, done = std::move(done)]() mutable {
        std::string error;
        std::shared_ptr<Store> store;
        try {
            store = readStore(bytes, error);
        } catch (const std::exception& failure) {
            error = failure.what();
        }
        // Objects are counted on the game's thread only, so the picture is made there.
        Loop::post([store = std::move(store), error = std::move(error), density, done = std::move(done)] {
            done(store ? Ref<Pixels>::adopt(new Pixels(store, density)) : nullptr, error);
        });
    });
}
