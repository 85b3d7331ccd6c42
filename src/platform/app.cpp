#include "platform/app.h"

#include "platform/clock.h"
#include "platform/loop.h"
#include "platform/pixel_store.h"
#include "platform/storage.h"
#include "platform/text_field.h"
#include "platform/window.h"

#include <SDL.h>
#include <cstdlib>

namespace {

App* sApp = nullptr;

// A display that is named may still be out of reach; SDL then takes one that nobody sees. It stays open for
// the window: a server that its only program has left begins anew, and can't be reached meanwhile.
bool openDisplay() {
    if (!std::getenv("DISPLAY") && !std::getenv("WAYLAND_DISPLAY")) return false;
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return false;
    const std::string driver = SDL_GetCurrentVideoDriver();
    const bool isSeen = driver == "x11" || driver == "wayland";
    if (!isSeen) SDL_QuitSubSystem(SDL_INIT_VIDEO);
    return isSeen;
}

}  // namespace

App::App(const Settings& settings)
    : _stage(make<Stage>(settings.stageWidth, settings.stageHeight)), _pointers(*_stage) {
    sApp = this;
    // Heard on the way down, since the object pressed may keep the press to itself.
    _stage->addEventListener(PointerEvent::DOWN, on<&App::moveFocus>(this), true, 0, true);
    _stage->addEventListener(PointerEvent::DOWN, on<&App::dropFocus>(this), false, 0, true);
    if (settings.window && (!settings.onlyIfSeen || openDisplay())) {
        _window = std::make_unique<Window>(*this, settings.title);
    } else {
        // SDL would turn Ctrl-C into an event, which only a window hears.
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    }
}

App::~App() {
    Storage::finish();
    sApp = nullptr;
}

App& App::get() {
    return *sApp;
}

void App::run(const std::function<void()>& act) {
    while (!_exiting) {
        frame();
        if (act) act();
        if (!Clock::isManual()) waitForNextFrame();
    }
}

void App::frame(double milliseconds) {
    if (Clock::isManual()) Clock::advance(milliseconds);
    if (_window) _window->hear();
    Loop::turn();
    _window ? _window->draw() : Pixels::Store::forgetUnseen();
}

bool App::savePicture(const std::string& path, double density) {
    if (_window) return _window->savePicture(path);
    Pixels picture(_stage->stageWidth(), _stage->stageHeight(), density);
    std::ranges::fill(picture.store().pixels(), 0xff000000);
    picture.drawObject(_stage.get());
    return picture.savePng(path);
}

std::string App::languageCode() const {
    std::unique_ptr<SDL_Locale, decltype(&SDL_free)> preferred(SDL_GetPreferredLocales(), SDL_free);
    const std::string language = preferred && preferred->language ? preferred->language : "";
    return language.size() == 2 ? language : "en";
}

// The screen itself holds up a frame until it can be shown, where it does that at
// all; this keeps the pace on the others, and on those that are faster.
void App::waitForNextFrame() {
    const double now = Clock::now();
    if (_nextFrame > now + 1) SDL_Delay(uint32_t(_nextFrame - now));
    // A little early, or a screen of nearly the same pace would lose a frame now and then.
    _nextFrame = std::max(_nextFrame + FRAME * 0.98, now);
}

// A press on an editable text gives it the keyboard, another one keeps what stands in it, a press beside it
// takes the keyboard away.
void App::moveFocus(Event& press) {
    auto* field = as<TextField>(press.target);
    if (field && field == _stage->focus()) field->keepProposal();
    _stage->setFocus(field && field->isEditable() ? field : nullptr);
}

void App::dropFocus(Event& press) {
    if (press.target == _stage) _stage->setFocus(nullptr);
}
