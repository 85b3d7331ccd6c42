#pragma once

#include "platform/sdl_canvas.h"

#include <memory>
#include <mutex>
#include <vector>

// Unpacks the pictures that are seen for the first time, side by side, and brings them to the graphics card.
// What would take longer than a frame is done beside the game, which goes on meanwhile.
class Unpacker {
public:
    using Pictures = std::vector<SdlCanvas::Packed>;

    // Of the whole pictures.
    static size_t bytesOf(const Pictures& pictures);

    // Returns when all of them are there.
    static void unpackNow(SDL_Renderer* renderer, const Pictures& pictures);

    // Returns at once. Then goOn() once a frame brings what is ready to the card; true when nothing is left.
    void begin(const Pictures& pictures);
    bool goOn(SDL_Renderer* renderer);

private:
    // A stored picture, of which several parts may be seen.
    struct Sheet {
        void keep(SDL_Renderer* renderer, Pixels::Store::Memory pixels) const;

        Pixels::Store* store;  // the parts keep it alive
        Pictures parts;
    };
    static std::vector<Sheet> sheetsOf(const Pictures& pictures);

    // What the threads have read, by the place of its sheet. They know nothing else of this.
    struct Arrivals {
        std::mutex mutex;
        std::vector<std::pair<size_t, Pixels::Store::Memory>> pixels;
    };

    std::vector<Sheet> _sheets;
    size_t _missing = 0;
    std::shared_ptr<Arrivals> _arrivals;
};
