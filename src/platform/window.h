#pragma once

#include "platform/unpacker.h"

#include <map>
#include <string>

class App;

// The player's window: it shows the stage as large as it fits, between black bars,
// and passes on what the mouse, the fingers and the keys do.
class Window {
public:
    // Throws when there can't be one. Without a display SDL gives one that nobody sees.
    Window(App& app, const std::string& title);
    ~Window();

    void hear();  // everything that happened since the last frame
    void draw();
    bool savePicture(const std::string& path);

    // What of a window sticks out of the desktop, or lies under its panels, can't be reached. False when it
    // had to be made smaller: then it opens maximised.
    static bool fitInto(SDL_Point desktop, SDL_Point& size);

    // More than one: a long run that nobody watches draws only some of its frames.
    static inline int sFramesPerPicture = 1;

private:
    void hear(const SDL_Event& event);
    void hearWindow(const SDL_WindowEvent& event);
    void hearFinger(const SDL_TouchFingerEvent& finger);
    bool isInGame(Point place) const;
    void hearKey(const SDL_KeyboardEvent& event);
    void activate(bool active);

    void drawStage();
    void drawStage(Unpacker::Pictures* packed);
    bool drawWithoutDelay();
    // Where the stage is shown, in the renderer's pixels.
    Rect stageArea() const;
    Point toStage(double partOfWidth, double partOfHeight) const;
    Point mouseToStage(int x, int y) const;

    App& _app;
    SDL_Window* _window = nullptr;
    SDL_Renderer* _renderer = nullptr;
    Unpacker _unpacker;
    std::map<SDL_FingerID, int> _fingers;  // the pointers they stand for
    bool _active = true;
    bool _isMinimised = false;
    bool _isUnseen = false;
    int _frames = 0;
};
