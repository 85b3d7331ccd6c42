/*
 * Keeps SDL textures of one picture, at full size and at successive halves, each made when it is
 * first asked for. A caller tries find() and, when that gives null, calls make() with the pixels;
 * forgetBefore() later destroys those out of use. Two values are shared by all pictures: the
 * number of the current renderer and the bytes its textures take. A picture whose number differs
 * holds pointers that ended with their renderer, so they are dropped without being destroyed.
 */
#include "platform/textures.h"

#include "platform/log.h"
#include "platform/premultiply.h"

#include <SDL.h>
#include <utility>

namespace {

uint32_t sRenderer = 0;  // counts the renderers that have ended
size_t sBytes = 0;       // in the textures of the one that runs

// The source's colour counts in full, because it has been multiplied by its alpha already; only
// what lies beneath is weakened.
SDL_BlendMode premultipliedBlending() {
    return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA,
                                      SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
                                      SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
}

// Adds two channels at once, each with 16 bits of room, where four times 255 fits easily. The
// 0x20002 adds 2 to both, so that the division by 4 rounds: 1, 1, 2, 2 give (6 + 2) / 4 = 2. The
// mask then removes the bits that the upper channel shifts into the lower.
uint32_t average(uint32_t a, uint32_t b, uint32_t c, uint32_t d) {
    const auto twoChannels = [&](int shift) {
        constexpr uint32_t MASK = 0xff00ff;
        const uint32_t sum =
            (a >> shift & MASK) + (b >> shift & MASK) + (c >> shift & MASK) + (d >> shift & MASK);
        return (sum + 0x20002) >> 2 & MASK;
    };
    return twoChannels(8) << 8 | twoChannels(0);
}

std::vector<uint32_t> halved(const Textures::Source& source) {
    // Odd sizes round up, and the last column or row is paired with itself: 5 pixels become 3, the
    // third made from column 4 alone.
    const int width = (source.width + 1) / 2, height = (source.height + 1) / 2;
    std::vector<uint32_t> result(size_t(width) * height);
    for (int y = 0; y < height; ++y) {
        const uint32_t* upper = source.pixels + size_t(2 * y) * source.rowLength;
        const uint32_t* lower = 2 * y + 1 < source.height ? upper + source.rowLength : upper;
        for (int x = 0; x < width; ++x) {
            const int left = 2 * x, right = std::min(left + 1, source.width - 1);
            result[size_t(y) * width + x] = average(upper[left], upper[right], lower[left], lower[right]);
        }
    }
    return result;
}

// Looks at the outermost pixels only: all four edges must have an alpha of at most 0x40.
bool fadesOut(const Textures::Source& source) {
    const auto isClear = [&](int x, int y) {
        constexpr uint32_t FAINT = 0x40;
        return source.pixels[size_t(y) * source.rowLength + x] >> 24 <= FAINT;
    };
    for (int x = 0; x < source.width; ++x) {
        if (!isClear(x, 0) || !isClear(x, source.height - 1)) return false;
    }
    for (int y = 0; y < source.height; ++y) {
        if (!isClear(0, y) || !isClear(source.width - 1, y)) return false;
    }
    return true;
}

void write(SDL_Texture* texture, const Textures::Source& source) {
    SDL_BlendMode blending;
    SDL_GetTextureBlendMode(texture, &blending);
    // The blend mode tells which colours the texture holds. With SDL's ordinary blending they have
    // to be plain, so each pixel is converted first; the copy has no gaps between rows, hence the
    // other pitch.
    if (blending != SDL_BLENDMODE_BLEND) {
        SDL_UpdateTexture(texture, nullptr, source.pixels, source.rowLength * 4);
        return;
    }
    std::vector<uint32_t> plain;
    plain.reserve(size_t(source.width) * source.height);
    for (int y = 0; y < source.height; ++y) {
        const uint32_t* row = source.pixels + size_t(y) * source.rowLength;
        std::transform(row, row + source.width, std::back_inserter(plain), unpremultiplied);
    }
    SDL_UpdateTexture(texture, nullptr, plain.data(), source.width * 4);
}

SDL_Texture* create(SDL_Renderer* renderer, const Textures::Source& source) {
    SDL_Texture* texture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC,
                                             source.width, source.height);
    if (!texture) {
        Log::error("textures", SDL_GetError());
        return nullptr;
    }
    SDL_BlendMode blending;
    // usePremultiplied() leaves its choice in the renderer, so it has to be called before textures
    // are made.
    SDL_GetRenderDrawBlendMode(renderer, &blending);
    // Has to come before write(), which reads this mode to choose the colours.
    SDL_SetTextureBlendMode(texture, blending);
    SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
    write(texture, source);
    return texture;
}

}  // namespace

SDL_Texture* Textures::find(int halvings, uint32_t frame) {
    if (_renderer != sRenderer || _outdated || int(_halvings.size()) <= halvings) return nullptr;
    _halvings[halvings].lastUse = frame;
    return _halvings[halvings].texture;
}

SDL_Texture* Textures::make(SDL_Renderer* renderer, const Source& source, int halvings, uint32_t frame) {
    // Cleared without destroy(): the textures are gone, and forgetAll() has already set the byte
    // count to 0.
    if (_renderer != sRenderer) _halvings.clear();
    _renderer = sRenderer;
    _clearEdges = fadesOut(source);
    if (std::exchange(_outdated, false)) {
        // The smaller copies show old pixels and are dropped; they are made again when asked for.
        shrink(1);
        // To write over a texture is cheaper than to make a new one.
        if (!_halvings.empty() && _halvings[0].texture) write(_halvings[0].texture, source);
    }
    // Asking for 2 makes entries 0, 1 and 2, and those not asked for yet stay without a texture.
    if (int(_halvings.size()) <= halvings) _halvings.resize(halvings + 1);
    Halving& wanted = _halvings[halvings];
    wanted.lastUse = frame;
    if (wanted.texture) return wanted.texture;

    Source smaller = source;
    std::vector<uint32_t> pixels;
    for (int i = 0; i < halvings; ++i) {
        pixels = halved(smaller);
        const int width = (smaller.width + 1) / 2;
        // Points to the new pixels, since the assignment above has replaced the old ones. A
        // picture of 100 by 60 with two halvings goes through 50 by 30 to 25 by 15.
        smaller = {pixels.data(), width, (smaller.height + 1) / 2, width};
    }
    wanted.texture = create(renderer, smaller);
    if (wanted.texture) sBytes += wanted.bytes = size_t(smaller.width) * smaller.height * 4;
    return wanted.texture;
}

bool Textures::forgetBefore(uint32_t frame, uint32_t frameOfLarge) {
    constexpr size_t LARGE = 1 << 20;  // bytes
    if (_renderer != sRenderer) return true;
    bool isEmpty = true;
    for (Halving& each : _halvings) {
        // The signed difference still works when the frame counter wraps around: a last use of 2
        // against a limit of 0xfffffffe gives 4, so the texture stays.
        if (int32_t(each.lastUse - (each.bytes > LARGE ? frameOfLarge : frame)) < 0) destroy(each);
        isEmpty = isEmpty && !each.texture;
    }
    return isEmpty;
}

void Textures::shrink(size_t count) {
    if (_renderer != sRenderer) _halvings.clear();
    while (_halvings.size() > count) {
        destroy(_halvings.back());
        _halvings.pop_back();
    }
}

void Textures::destroy(Halving& halving) {
    if (!halving.texture) return;
    SDL_DestroyTexture(std::exchange(halving.texture, nullptr));
    sBytes -= halving.bytes;
}

size_t Textures::bytes() {
    return sBytes;
}

// Raising the number is enough: each picture notices the difference the next time it is used.
void Textures::forgetAll() {
    ++sRenderer;
    sBytes = 0;
}

bool Textures::usePremultiplied(SDL_Renderer* renderer) {
    // When the renderer refuses the mode, ordinary blending is set, and write() converts the
    // colours to match.
    if (SDL_SetRenderDrawBlendMode(renderer, premultipliedBlending()) == 0) return true;
    SDL_SetRenderDrawBlendMode(renderer, SDL_BLENDMODE_BLEND);
    return false;
}
