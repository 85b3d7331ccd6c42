#pragma once

#include "platform/geometry.h"
#include "platform/object.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

class DisplayObject;
struct SDL_Texture;

// A picture's pixels, shared by everything that shows it. Sizes are design
// pixels; the game's own pictures hold two stored pixels for each.
class Pixels final : public Object {
public:
    static constexpr double GAME_DENSITY = 2;

    // Transparent.
    Pixels(double width, double height, double density = GAME_DENSITY);
    ~Pixels() override;

    double width() const { return _part.width; }
    double height() const { return _part.height; }
    double density() const { return _density; }

    // A rectangle of this picture as a picture of its own, without a copy. What
    // lies outside the picture is transparent.
    Ref<Pixels> part(const Rect& rect);

    // Draws what a display object holds over what is here. Its own place, opacity
    // and mask don't count: it stands at the matrix.
    void drawObject(DisplayObject* object, const Matrix& matrix = {});

    // A copy of a stored pixel as 0xAARRGGBB, for checks.
    uint32_t pixelAt(double x, double y) const;

    // PNG or JPEG. Null, with a reason, when the bytes are no such picture.
    static Ref<Pixels> decode(const std::string& bytes, double density, std::string* error = nullptr);
    // The same on another thread. The callback runs once, in a later turn.
    using Decoded = std::function<void(Ref<Pixels> pixels, const std::string& error)>;
    static void decodeLater(std::string bytes, double density, Decoded done);

    bool savePng(const std::string& path) const;

    // For the platform's own drawing, in design pixels: where this picture lies in
    // the stored one, and what of that it may show.
    struct Store;
    Store& store() const { return *_store; }
    const Rect& placeInStore() const { return _part; }
    const Rect& shownInStore() const { return _shown; }
    void changed();  // after the stored pixels were written

private:
    Pixels(std::shared_ptr<Store> store, double density);

    std::shared_ptr<Store> _store;
    Rect _part, _shown;
    double _density;
};
