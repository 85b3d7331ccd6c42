/*
 * Shows the stage through an SDL renderer and turns SDL events into pointer moves, key events and
 * activation. hear() empties the event queue and sends each event to the handler for its kind;
 * positions pass through toStage(), which undoes the scale and margins that stageArea() lays down
 * for drawing. draw() relies on drawWithoutDelay(), which draws once to find the pictures that are
 * still packed, then has them unpacked and draws again, or puts the picture off to a later frame.
 * One that is put off isn't presented.
 */
#include "platform/window.h"

#include "platform/app.h"
#include "platform/clock.h"
#include "platform/log.h"
#include "platform/pixel_store.h"
#include "platform/text_field.h"

#include <malloc.h>
#include <stdexcept>

namespace {

TextField* writtenField(App& app) {
    auto* field = as<TextField>(app.stage().focus());
    return field && field->isEditable() ? field : nullptr;
}

}  // namespace

Window::Window(App& app, const std::string& title) : _app(app) {
    // Textures may lie in the game's own memory. What is large then goes back to the system when it ends.
    mallopt(M_MMAP_THRESHOLD, 256 << 10);
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) throw std::runtime_error(SDL_GetError());
    _isUnseen = std::string(SDL_GetCurrentVideoDriver()) == "offscreen";
    SDL_Point size{app.stage().stageWidth(), app.stage().stageHeight()};
    uint32_t flags = SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    if (SDL_Rect desktop; !_isUnseen && SDL_GetDisplayUsableBounds(0, &desktop) == 0) {
        if (!fitInto({desktop.w, desktop.h}, size)) flags |= SDL_WINDOW_MAXIMIZED;
    }
    _window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x, size.y,
                               flags);
    if (_window) _renderer = SDL_CreateRenderer(_window, -1, SDL_RENDERER_PRESENTVSYNC);
    if (_renderer) return;
    // Copied before the clean-up, whose SDL calls may replace the error text. The destructor
    // doesn't run for a constructor that throws, so all is undone here.
    const std::string reason = SDL_GetError();
    if (_window) SDL_DestroyWindow(_window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    throw std::runtime_error("no window: " + reason);
}

Window::~Window() {
    // The renderer takes its textures with it, so they have to be forgotten while it is still
    // there.
    Textures::forgetAll();
    SDL_DestroyRenderer(_renderer);
    SDL_DestroyWindow(_window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

// A stage of 1280 by 720 on a desktop of 1366 by 728 gets 1280 by 688, and the answer is false.
bool Window::fitInto(SDL_Point desktop, SDL_Point& size) {
    constexpr int TITLE = 40;  // and the frame: at the most
    const SDL_Point wanted = size;
    size = {std::min(wanted.x, desktop.x), std::min(wanted.y, desktop.y - TITLE)};
    return size.x == wanted.x && size.y == wanted.y;
}

void Window::hear() {
    // A device without keys shows its keyboard while there is something to write.
    if (const bool writing = writtenField(_app); writing != SDL_IsTextInputActive()) {
        writing ? SDL_StartTextInput() : SDL_StopTextInput();
    }
    for (SDL_Event event; SDL_PollEvent(&event);) {
        guarded("input", [&] { hear(event); });
    }
}

void Window::draw() {
    // Minimised frames aren't counted. With 3 frames for a picture, frames 0, 3 and 6 are drawn.
    if (_isMinimised || _frames++ % sFramesPerPicture != 0) return;
    bool isDrawn = true;
    guarded("the picture", [&] { isDrawn = drawWithoutDelay(); });
    if (!isDrawn) return;  // the last one stays in sight
    SDL_RenderPresent(_renderer);
    Pixels::Store::forgetUnseen();
    if (!_isUnseen) return;
    // Where nothing is shown nothing gets finished: frames would pile up with all their textures.
    const SDL_Rect corner = {0, 0, 1, 1};
    uint32_t pixel;
    SDL_RenderReadPixels(_renderer, &corner, SDL_PIXELFORMAT_ARGB8888, &pixel, sizeof pixel);
}

bool Window::savePicture(const std::string& path) {
    // Read back before anything is presented, as a back buffer has no certain content after that.
    guarded("the picture", [&] { drawStage(); });
    const Rect area = stageArea();
    const SDL_Rect place = {int(area.x), int(area.y), int(area.width), int(area.height)};
    Pixels picture(place.w, place.h, 1);
    if (SDL_RenderReadPixels(_renderer, &place, SDL_PIXELFORMAT_ARGB8888, picture.store().pixels().data(),
                             place.w * 4) != 0) {
        Log::error("window", SDL_GetError());
        return false;
    }
    return picture.savePng(path);
}

void Window::hear(const SDL_Event& event) {
    Pointers& pointers = _app.pointers();
    // SDL also tells of fingers as if they were a mouse.
    const bool isMouse = event.motion.which != SDL_TOUCH_MOUSEID;
    switch (event.type) {
        case SDL_QUIT:
            _app.exit();
            break;
        case SDL_WINDOWEVENT:
            hearWindow(event.window);
            break;
        case SDL_KEYDOWN:
            hearKey(event.key);
            break;
        case SDL_TEXTINPUT:
            if (TextField* field = writtenField(_app)) field->type(event.text.text);
            break;
        case SDL_MOUSEMOTION:
            if (isMouse) pointers.move(mouseToStage(event.motion.x, event.motion.y));
            break;
        case SDL_MOUSEBUTTONDOWN:
            if (const Point place = mouseToStage(event.button.x, event.button.y);
                isMouse && event.button.button == SDL_BUTTON_LEFT && isInGame(place))
                pointers.press(place);
            break;
        // Passed on wherever it happens, so that a press that began in the game also ends when the
        // button is let go over the bars.
        case SDL_MOUSEBUTTONUP:
            if (isMouse && event.button.button == SDL_BUTTON_LEFT)
                pointers.release(mouseToStage(event.button.x, event.button.y));
            break;
        case SDL_FINGERDOWN:
        case SDL_FINGERMOTION:
        case SDL_FINGERUP:
            hearFinger(event.tfinger);
            break;
    }
}

void Window::hearWindow(const SDL_WindowEvent& event) {
    switch (event.event) {
        case SDL_WINDOWEVENT_RESTORED:
            _isMinimised = false;
            activate(true);
            break;
        case SDL_WINDOWEVENT_MAXIMIZED:  // also from having been minimised
            _isMinimised = false;
            break;
        case SDL_WINDOWEVENT_MINIMIZED:
            _isMinimised = true;
            activate(false);
            break;
        case SDL_WINDOWEVENT_FOCUS_GAINED:
            activate(true);
            break;
        case SDL_WINDOWEVENT_FOCUS_LOST:
            activate(false);
            break;
        case SDL_WINDOWEVENT_LEAVE:
            _app.pointers().leaveStage();
            break;
    }
}

// The black bars are no part of the game.
bool Window::isInGame(Point place) const {
    return _app.stage().touchArea().contains(place);
}

void Window::hearFinger(const SDL_TouchFingerEvent& finger) {
    const Point place = toStage(finger.x, finger.y);
    if (finger.type == SDL_FINGERDOWN) {
        if (!isInGame(place)) return;
        // With 0, 1 and 2 in use, lifting 1 gives that number to the next finger.
        int pointer = 0;  // the lowest that is free
        while (std::any_of(_fingers.begin(), _fingers.end(),
                           [&](auto& other) { return other.second == pointer; })) {
            ++pointer;
        }
        _fingers[finger.fingerId] = pointer;
        return _app.pointers().press(place, pointer);
    }
    const auto known = _fingers.find(finger.fingerId);
    // A finger that came down on the bars has no number; its moves and its lifting are ignored
    // too.
    if (known == _fingers.end()) return;
    const int pointer = known->second;
    if (finger.type == SDL_FINGERMOTION) return _app.pointers().move(place, pointer);
    _fingers.erase(known);
    _app.pointers().release(place, pointer);
}

void Window::hearKey(const SDL_KeyboardEvent& event) {
    const SDL_Keycode key = event.keysym.sym;
    TextField* field = writtenField(_app);
    // Before the test for repeats, so that holding the key goes on erasing.
    if (field && key == SDLK_BACKSPACE) field->eraseLast();
    if (event.repeat) return;  // a key that is held is pressed once
    const bool isBack = key == SDLK_ESCAPE || key == SDLK_AC_BACK;
    KeyEvent press(isBack ? KeyEvent::BACK : SDL_GetKeyName(key));
    // While a field is written in, it gets the keys; the back keys go to the stage even then.
    DisplayObject* target = field && !isBack ? field : static_cast<DisplayObject*>(&_app.stage());
    target->dispatchEvent(press);
}

void Window::activate(bool active) {
    // Restoring and gaining the focus may both report the same state; only a change is told. As
    // _active begins true, a first gain of focus tells nothing.
    if (std::exchange(_active, active) != active)
        _app.dispatchEvent(active ? Event::ACTIVATE : Event::DEACTIVATE);
}

// False while much has to be unpacked first, as for a new screen: the game goes on meanwhile. By a clock set
// by hand there is no meanwhile.
bool Window::drawWithoutDelay() {
    if (!_unpacker.goOn(_renderer)) return false;
    Unpacker::Pictures packed;
    drawStage(&packed);
    if (packed.empty()) return true;
    constexpr size_t MUCH = 2 << 20;  // takes longer than a frame
    // A single sheet of 1024 by 512 makes exactly 2 MiB, which isn't more than MUCH, and is
    // unpacked on the spot.
    const size_t bytes = Unpacker::bytesOf(packed);
    Pixels::Store::forgetUnseen(bytes);  // the screen before goes first, or there would be two of them
    if (bytes > MUCH && !Clock::isManual()) {
        // After the last goOn() the stage is searched afresh, so pictures that came into sight
        // meanwhile are found then.
        _unpacker.begin(packed);
        return false;
    }
    Unpacker::unpackNow(_renderer, packed);
    drawStage(nullptr);
    return true;
}

void Window::drawStage() {
    Unpacker::Pictures packed;
    drawStage(&packed);
    if (packed.empty()) return;
    Unpacker::unpackNow(_renderer, packed);
    drawStage(nullptr);
}

void Window::drawStage(Unpacker::Pictures* packed) {
    SDL_SetRenderDrawColor(_renderer, 0, 0, 0, 255);
    SDL_RenderClear(_renderer);
    Stage& stage = _app.stage();
    const Rect area = stageArea();
    // One scale for both axes, taken from the rounded width; toStage() must use the same to hit
    // what is drawn.
    const double scale = area.width / stage.stageWidth();
    SdlCanvas canvas(_renderer, {scale, 0, 0, scale, area.x, area.y}, area);
    if (packed) canvas.leaveOutPacked(*packed);
    canvas.drawObject(stage);
}

// An output of 1920 by 1080 and a stage of 1024 by 768 give a scale of 1.40625, so the stage takes
// 1440 by 1080 pixels and starts at 240, 0.
Rect Window::stageArea() const {
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(_renderer, &width, &height);
    const Stage& stage = _app.stage();
    const double scale = std::min(double(width) / stage.stageWidth(), double(height) / stage.stageHeight());
    const double shownWidth = std::round(stage.stageWidth() * scale),
                 shownHeight = std::round(stage.stageHeight() * scale);
    return {std::floor((width - shownWidth) / 2), std::floor((height - shownHeight) / 2), shownWidth,
            shownHeight};
}

// With an output 1920 wide, a margin of 240 and a scale of 1.40625, a part of 0.5 is pixel 960 and
// gives (960 - 240) / 1.40625 = 512. Places on the bars come out below 0 or beyond the stage's
// size.
Point Window::toStage(double partOfWidth, double partOfHeight) const {
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(_renderer, &width, &height);
    const Rect area = stageArea();
    const double scale = area.width / _app.stage().stageWidth();
    return {(partOfWidth * width - area.x) / scale, (partOfHeight * height - area.y) / scale};
}

// The mouse is told in window units, which on a dense display aren't the renderer's pixels; as a
// part of the window the place holds for both.
Point Window::mouseToStage(int x, int y) const {
    int width = 0, height = 0;
    SDL_GetWindowSize(_window, &width, &height);
    return toStage(double(x) / width, double(y) / height);
}
