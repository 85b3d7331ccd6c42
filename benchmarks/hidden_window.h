#pragma once

#include "platform/textures.h"

#include <SDL.h>
#include <vector>

// A renderer in a window that nobody sees.
class HiddenWindow {
public:
    HiddenWindow(int width, int height) : _width(width), _height(height) {
        SDL_InitSubSystem(SDL_INIT_VIDEO);
        SDL_GL_LoadLibrary(nullptr);  // to stay: a leak check names what it keeps, and passes over it
        _window = SDL_CreateWindow("", 0, 0, _width, _height, SDL_WINDOW_HIDDEN);
        renderer = SDL_CreateRenderer(_window, -1, 0);
    }
    ~HiddenWindow() {
        Textures::forgetAll();
        SDL_DestroyRenderer(renderer);
        SDL_DestroyWindow(_window);
    }

    std::vector<uint8_t> read() const {
        std::vector<uint8_t> bytes(size_t(_width) * _height * 4);
        SDL_RenderReadPixels(renderer, nullptr, SDL_PIXELFORMAT_ARGB8888, bytes.data(), _width * 4);
        return bytes;
    }

    void clear() const {
        SDL_SetRenderDrawColor(renderer, 0xf4, 0xe2, 0xc0, 255);
        SDL_RenderClear(renderer);
    }

    // Waits until everything is drawn.
    void finish() const {
        const SDL_Rect corner = {0, 0, 1, 1};
        uint32_t pixel;
        SDL_RenderReadPixels(renderer, &corner, SDL_PIXELFORMAT_ARGB8888, &pixel, 4);
    }

    SDL_Renderer* renderer;

private:
    SDL_Window* _window;
    int _width, _height;
};
