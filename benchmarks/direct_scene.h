#pragma once

#include "platform/pixels.h"

#include <SDL.h>
#include <SDL_ttf.h>
#include <cairo.h>
#include <string>
#include <vector>

// The same scene as somebody would write it who needs nothing else: plain calls to
// SDL, SDL_ttf and Cairo, in their order.
class DirectScene {
public:
    DirectScene(SDL_Renderer* renderer, const std::vector<Ref<Pixels>>& faces, const std::string& fontFile);
    ~DirectScene();

    void draw(int frame);

private:
    void drawPicture(int index, int frame);
    void drawText(int index, int frame);
    void drawBand(int index, int frame);

    SDL_Renderer* _renderer;
    TTF_Font* _font;
    std::vector<SDL_Texture*> _faces;
    std::vector<SDL_Texture*> _texts;
    std::vector<SDL_Texture*> _bands;
    cairo_surface_t* _paper;  // on which the bands are drawn, one after the other
    cairo_t* _pen;
};
