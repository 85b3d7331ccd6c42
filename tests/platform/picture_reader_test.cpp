/*
 * Feeds the picture decoder with files that SDL_image has just written and with bytes altered by
 * hand, and looks at the pixels or the reason that come back. The first test goes through a file
 * on disk. The others cut or forge bytes in memory, because a broken picture has to be refused
 * with a reason before its claimed size costs anything.
 */
#include "assets/pictures.h"

#include <SDL_image.h>
#include <gtest/gtest.h>
#include <zlib.h>

namespace {

// Gives IMG_SaveJPG the two parameters of Case::save; 100 is the highest quality, so that an even
// colour can be compared exactly.
int saveJpg(SDL_Surface* surface, const char* path) {
    return IMG_SaveJPG(surface, path, 100);
}

TEST(PictureReader, KeepsTheColoursOfEveryKindOfPicture) {
    struct Case {
        const char* kind;
        uint32_t format, colour;
        int (*save)(SDL_Surface*, const char*) = IMG_SavePNG;
    };
    const TemporaryFolder folder;
    const std::string path = folder.path + "/picture";
    for (const Case& c : {Case{"see-through", SDL_PIXELFORMAT_ARGB8888, 0x80FF8000},
                          {"opaque", SDL_PIXELFORMAT_RGB24, 0xFF123456},
                          {"with a palette", SDL_PIXELFORMAT_INDEX8, 0xFF0000FF},
                          {"a photograph", SDL_PIXELFORMAT_RGB24, 0xFFFE0000, saveJpg}}) {
        SCOPED_TRACE(c.kind);
        SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, 5, 3, 0, c.format);
        const SDL_Color blue = {0, 0, 255, 255};
        // A palette must hold the blue before SDL_MapRGBA looks for the nearest entry to fill
        // with.
        if (surface->format->palette) SDL_SetPaletteColors(surface->format->palette, &blue, 0, 1);
        // The cast keeps the lowest eight bits: 0x80FF8000 shifted by 16 is 0x80FF, which leaves
        // 0xFF for red.
        const auto part = [&](int shift) { return uint8_t(c.colour >> shift); };
        SDL_FillRect(surface, nullptr, SDL_MapRGBA(surface->format, part(16), part(8), part(0), part(24)));
        c.save(surface, path.c_str());
        SDL_FreeSurface(surface);
        std::ostringstream bytes;
        bytes << std::ifstream(path, std::ios::binary).rdbuf();
        const Ref<Pixels> picture = Pixels::decode(bytes.str(), 1);
        ASSERT_TRUE(picture);
        // The last pixel of 5 x 3 also shows whether rows of an odd length were read at the right
        // offsets.
        EXPECT_EQ(picture->pixelAt(4, 2), c.colour);
    }
}

TEST(PictureReader, EndsAtTheEndOfWhatArrived) {
    // Four bytes of checksum and twelve of the closing chunk.
    constexpr size_t BEHIND_PIXELS = 16;  // their checksum, and the chunk that ends the file
    const std::string whole = picture(4, 4);
    EXPECT_TRUE(Pixels::decode(whole, 2));
    for (size_t length = 0; length < whole.size() - BEHIND_PIXELS; ++length) {
        SCOPED_TRACE(length);
        std::string reason;
        ASSERT_FALSE(Pixels::decode(whole.substr(0, length), 2, &reason));
        EXPECT_NE(reason, "");
    }
}

TEST(PictureReader, SetsNoMemoryAsideForWhatAFileMerelyClaims) {
    std::string claims = picture(4, 4), reason;
    claims.replace(16, 8, std::string("\0\0\xff\xff\0\0\xff\xff", 8));  // width and height
    // The checksum covers the chunk's type and its 13 bytes of data, 17 from offset 12, and
    // follows at 29 with the highest byte first. Were it left stale, the file could be refused for
    // that instead of for its size.
    const uLong checksum = crc32(0, reinterpret_cast<const Bytef*>(&claims[12]), 17);
    for (int i = 0; i < 4; ++i) claims[29 + i] = char(checksum >> (24 - 8 * i));
    EXPECT_FALSE(Pixels::decode(claims, 2, &reason));
    EXPECT_EQ(reason, "the picture is too large");

    // A photograph's size stands behind a marker, before which a decoder passes over all kinds of things.
    for (const char* hidden : {"", "\xff\xff\xff", "strays", "\xff\x01", "\xff\xfe", "\xff\xe0"}) {
        // Behind the last two markers comes a block of four bytes, its length included. It holds
        // \xff\xc0, just what the real size begins with, so a reader that doesn't skip the block
        // by its length is misled.
        const std::string before = hidden, comment = before.size() == 2 && before[1] != 1
                                                         ? std::string("\0\x04\xff\xc0", 4)
                                                         : std::string();
        const std::string size("\xff\xc0\0\x0b\x08\x7f\xff\x7f\xff\x01\x01\x11\0", 13);
        reason.clear();
        EXPECT_FALSE(Pixels::decode("\xff\xd8" + before + comment + size, 2, &reason));
        EXPECT_EQ(reason, "the picture is too large") << before.size();
    }
}

}  // namespace
