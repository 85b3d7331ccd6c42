#pragma once

#include "platform/canvas.h"
#include "platform/pixel_store.h"

#include <SDL.h>
#include <vector>

// Draws on the graphics card. SDL joins what follows each other with one picture
// into one call.
class SdlCanvas final : public Canvas {
public:
    // From design pixels to those of the renderer's target, of which a part is drawn on.
    SdlCanvas(SDL_Renderer* renderer, const Matrix& matrix, const Rect& view);

    bool isFilm() const override { return true; }

    // Pictures that have yet to be unpacked are left out from now on, and noted.
    struct Packed {
        Ref<Pixels> picture;
        Pixels::Store::Area area;
        int halvings;
    };
    void leaveOutPacked(std::vector<Packed>& noted) { _packed = &noted; }

private:
    void paintPixels(Pixels& pixels, const Rect& target, const Matrix& matrix, double alpha) override;
    void paintRect(const Rect& rect, uint32_t color, double alpha) override;
    bool paintLine(const std::vector<Point>& device, double thickness, uint32_t color) override;

    struct Paint {
        SDL_Texture* texture;
        Matrix toTexture;  // from device pixels to parts of the texture
        SDL_Color tint;
        bool clearEdges;  // the texture fades out by itself
    };
    void paintShape(const Outline& shape, const Paint& paint);
    void addCorners(const Outline& shape, const Paint& paint, SDL_Color tint);
    SDL_Color tint(uint32_t color, double alpha) const;

    SDL_Renderer* _renderer;
    bool _premultiplied;
    std::vector<Packed>* _packed = nullptr;
    std::vector<SDL_Vertex> _corners;  // of the shape being painted
    std::vector<int> _triangles;
};
