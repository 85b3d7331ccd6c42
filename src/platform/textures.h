#pragma once

#include <cstdint>
#include <optional>
#include <vector>

struct SDL_Renderer;
struct SDL_Texture;

// A picture on the graphics card. It gets there when it is first drawn, and again
// when its pixels have changed. What is drawn small comes from a copy of half the
// size, or half of that: the full one would flicker when it moves.
class Textures {
public:
    struct Source {
        const uint32_t* pixels;  // premultiplied 0xAARRGGBB, row by row
        int width, height;
        int rowLength;
    };

    Textures() = default;
    Textures(const Textures&) = delete;
    Textures& operator=(const Textures&) = delete;
    ~Textures() { shrink(0); }

    // Null, with a line in the log, when the card refuses it.
    SDL_Texture* get(SDL_Renderer* renderer, const Source& source, int halvings);
    // Whether the picture fades out before it ends.
    bool haveClearEdges(const Source& source);
    void markOutdated() { _outdated = true, _clearEdges.reset(); }

    // To be called when a renderer ends: it takes its textures with it.
    static void forgetAll();

    // Makes the renderer blend premultiplied colours. SDL's software renderer can't:
    // its textures hold plain ones.
    static bool usePremultiplied(SDL_Renderer* renderer);

private:
    void shrink(size_t count);

    std::vector<SDL_Texture*> _halvings;  // each half the size of the one before
    std::optional<bool> _clearEdges;
    bool _outdated = false;
    uint32_t _renderer = 0;  // which one made them
};
