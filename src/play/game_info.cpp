/*
 * Writes a level's name into a text box of the HUD and fades it out later; the box is held weakly,
 * so it may vanish at any time.
 */
#include "play/game_info.h"

#include "platform/tween.h"

namespace {

constexpr double TEXT_SHOWN_TIME = 4000;  // milliseconds
constexpr double TEXT_FADE_TIME = 1;      // seconds

}  // namespace

void GameInfo::write(UIObjectSubType_Text* box, const std::string& name) {
    _box = box;
    if (box) box->changeText(name);
    if (_fadeTimer) _fadeTimer->stop();  // that was for the level before
}

void GameInfo::setVisible(bool visible) {
    if (_box) _box->setVisible(visible);
}

void GameInfo::fadeSoon() {
    // Four seconds of waiting, then one second down to alpha 0. The box is checked when the timer
    // fires.
    _fadeTimer = Timer::after(
        TEXT_SHOWN_TIME, whileAlive(this, [this] {
            if (!_box) return;
            Tween::start(_box.get(), TEXT_FADE_TIME)->to<&DisplayObject::alpha, &DisplayObject::setAlpha>(0);
        }));
}
