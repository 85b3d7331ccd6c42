#pragma once

#include <cstdint>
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

    // Null when it has to be made first. The frame is noted as the last one that needed it.
    SDL_Texture* find(int halvings, uint32_t frame);
    // Null, with a line in the log, when the card refuses it.
    SDL_Texture* make(SDL_Renderer* renderer, const Source& source, int halvings, uint32_t frame);
    // Whether the picture fades out before it ends. Known once it has been made.
    bool haveClearEdges() const { return _clearEdges; }
    void markOutdated() { _outdated = true; }
    // Lets go of what no frame has needed since, with another limit for large ones; true when
    // nothing is left.
    bool forgetBefore(uint32_t frame, uint32_t frameOfLarge);
    // Of all textures there are.
    static size_t bytes();

    // To be called when a renderer ends: it takes its textures with it.
    static void forgetAll();

    // Makes the renderer blend premultiplied colours. SDL's software renderer can't:
    // its textures hold plain ones.
    static bool usePremultiplied(SDL_Renderer* renderer);

private:
    struct Halving {
        SDL_Texture* texture = nullptr;
        size_t bytes = 0;
        uint32_t lastUse = 0;  // the frame
    };
    void shrink(size_t count);
    static void destroy(Halving& halving);

    std::vector<Halving> _halvings;  // each half the size of the one before
    bool _clearEdges = false;
    bool _outdated = false;
    uint32_t _renderer = 0;  // which one made them
};
