#pragma once

#include "platform/pixels.h"
#include "platform/textures.h"

#include <compare>
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <span>

// The stored pixels behind a picture and its parts. Those that can be had again, out of a
// packed file or by drawing, are in memory only while somebody needs them, and what has been
// on the screen stays on the graphics card only until it hasn't been seen for a while.
struct Pixels::Store {
    struct Area {
        int x, y, width, height;
        auto operator<=>(const Area&) const = default;
    };
    using Memory = std::shared_ptr<uint32_t[]>;

    // Where pixels come from whenever they are needed.
    struct Source {
        std::function<Memory()> read;  // never null
        bool onAnyThread = false;
    };

    // Clear pixels.
    Store(int width, int height);
    // With the pixels, if they are there already.
    Store(int width, int height, Source source, Memory memory = {});
    ~Store();

    // For pixels that are yet to be written. What is large goes back to the system when it ends.
    static Memory memoryFor(size_t pixels);

    // Premultiplied 0xAARRGGBB, row by row; read first if they aren't there. They stay for this frame.
    std::span<uint32_t> pixels();
    uint32_t* at(const Area& area) { return &pixels()[size_t(area.y) * width + area.x]; }
    bool isReady() const { return _memory != nullptr; }
    const Source& source() const { return _source; }
    void setSource(Source source) { _source = std::move(source); }
    void fill(Memory memory);  // with what the source has read elsewhere
    Memory takePixels() { return std::move(_memory); }

    // Somebody has drawn into them: no source gives them again.
    void markWritten();

    // Whole stored pixels around what a picture shows.
    Area areaOf(const Pixels& picture) const;
    // Each part has its own, or what lies beside it would shine through at the edges when it is
    // drawn large. Null when it has to be made, from the pixels.
    SDL_Texture* findTexture(const Area& area, int halvings);
    SDL_Texture* makeTexture(SDL_Renderer* renderer, const Area& area, int halvings);
    // When the graphics card has the whole of them, and they can be had again.
    void forgetPixels();
    bool hasClearEdges(const Area& area) const { return _textures.at(area).haveClearEdges(); }

    // To be called once a frame: lets go of what hasn't been seen for a while, and early on when so many more
    // bytes are about to come.
    static void forgetUnseen(size_t awaited = 0);

    const int width, height;

private:
    bool forgetBefore(uint32_t frame, uint32_t oldest, uint32_t oldestLarge);

    Source _source;
    Memory _memory;
    uint32_t _lastRead = 0;  // the frame
    std::map<Area, Textures> _textures;
};
