/*
 * Tells PNG from JPEG by the first bytes, then either finds a picture's size or unpacks it into
 * premultiplied 0xAARRGGBB pixels. In both formats the size goes through checked before memory is
 * set aside for the pixels. A PNG is unpacked by libpng straight into that memory, while a JPEG
 * passes through an SDL surface and is converted. What the checks or the libraries refuse is
 * thrown as std::runtime_error with the reason.
 */
#include "platform/picture_reader.h"

#include "platform/premultiply.h"

#include <SDL_image.h>
#include <png.h>
#include <stdexcept>

namespace {

using PictureReader::Size;
using Memory = Pixels::Store::Memory;

constexpr uint64_t MOST_PIXELS = 64 << 20;  // a file may claim any size, and memory is set aside for it

size_t pixelsOf(const Size& size) {
    return size_t(size.width) * size.height;
}

Size checked(uint64_t width, uint64_t height) {
    if (width == 0 || height == 0) throw std::runtime_error("the picture has no size");
    // Both numbers have at most 32 bits, so the product can't overflow. 8192 by 8192 is exactly
    // the limit and passes; after this line both sides fit an int.
    if (width * height > MOST_PIXELS) throw std::runtime_error("the picture is too large");
    return {int(width), int(height)};
}

struct Png {
    // libpng reads from the bytes without copying them, so they must outlive this object.
    explicit Png(const std::string& bytes) {
        if (!png_image_begin_read_from_memory(&image, bytes.data(), bytes.size()))
            throw std::runtime_error(image.message);
    }
    ~Png() { png_image_free(&image); }
    Size size() const { return checked(image.width, image.height); }

    png_image image{.version = PNG_IMAGE_VERSION};
};

// Each row is unpacked to where it stays: a background is large, and to touch new memory
// takes as long as to read it.
Memory readPng(const std::string& bytes) {
    Png png(bytes);
    png_image& image = png.image;
    // To be asked before the format is overwritten below with the one to unpack to.
    const bool isSeeThrough = image.format & PNG_FORMAT_FLAG_ALPHA;
    const size_t count = pixelsOf(png.size());
    Memory pixels = Pixels::Store::memoryFor(count);
    image.format = PNG_FORMAT_BGRA;  // 0xAARRGGBB
    image.flags |= PNG_IMAGE_FLAG_16BIT_sRGB;
    if (!png_image_finish_read(&image, nullptr, pixels.get(), 0, nullptr))
        throw std::runtime_error(image.message);
    // libpng gives plain colours. Where nothing is transparent, premultiplying would change
    // nothing.
    if (isSeeThrough) std::transform(pixels.get(), pixels.get() + count, pixels.get(), premultiplied);
    return pixels;
}

// Finds the size where the decoder does, which passes over strays, fill bytes and markers without a length.
Size sizeOfJpeg(const std::string& bytes) {
    const auto number = [&](size_t at) { return uint64_t(uint8_t(bytes[at])) << 8 | uint8_t(bytes[at + 1]); };
    for (size_t at = 2; (at = bytes.find('\xff', at)) != bytes.npos;) {
        at = bytes.find_first_not_of('\xff', at);
        // The last byte read below lies seven after the marker, so eight must be left.
        if (at == bytes.npos || at + 8 > bytes.size()) break;
        const int marker = uint8_t(bytes[at++]);
        if (marker <= 0x01 || (marker >= 0xd0 && marker <= 0xd7)) continue;
        const bool isFrame =
            marker >= 0xc0 && marker <= 0xcf && marker != 0xc4 && marker != 0xc8 && marker != 0xcc;
        // After two bytes of length and one of precision comes the height, then the width.
        if (isFrame) return checked(number(at + 5), number(at + 3));
        // The length counts its own two bytes; a smaller one still moves on.
        at += std::max<uint64_t>(number(at), 2);
    }
    throw std::runtime_error("the picture ends too early");
}

Memory readJpeg(const std::string& bytes) {
    static const int sReady = IMG_Init(IMG_INIT_JPG);  // not safe on two threads at once
    (void)sReady;
    const Size size = sizeOfJpeg(bytes);
    SDL_RWops* stream = SDL_RWFromConstMem(bytes.data(), int(bytes.size()));
    const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> surface(IMG_LoadJPG_RW(stream),
                                                                           SDL_FreeSurface);
    SDL_RWclose(stream);
    if (!surface) throw std::runtime_error(SDL_GetError());
    // The memory is measured by one size and filled by the other, so they must agree.
    if (surface->w != size.width || surface->h != size.height) throw std::runtime_error("it has two sizes");
    Memory pixels = Pixels::Store::memoryFor(pixelsOf(size));
    SDL_ConvertPixels(surface->w, surface->h, surface->format->format, surface->pixels, surface->pitch,
                      SDL_PIXELFORMAT_ARGB8888, pixels.get(), surface->w * 4);
    return pixels;
}

bool isPng(const std::string& bytes) {
    if (bytes.starts_with("\x89PNG")) return true;
    if (!bytes.starts_with("\xff\xd8")) throw std::runtime_error("neither PNG nor JPEG");
    return false;
}

}  // namespace

Size PictureReader::sizeOf(const std::string& bytes) {
    return isPng(bytes) ? Png(bytes).size() : sizeOfJpeg(bytes);
}

Memory PictureReader::read(const std::string& bytes) {
    return isPng(bytes) ? readPng(bytes) : readJpeg(bytes);
}
