#include "play/game_info.h"

#include "engine/gomble_engine.h"
#include "platform/timer.h"
#include "platform/tween.h"
#include "story/mission_manager.h"

namespace {

constexpr double TEXT_SHOWN_TIME = 4000;  // milliseconds
constexpr double TEXT_FADE_TIME = 1;      // seconds

}  // namespace

UIObjectSubType_Text* GameInfo::gameInfoBox() const {
    const MissionManager* missions = engine().EngineMissionManager();
    if (_box && missions) _box->changeText(missions->missionSettings().name());
    return _box.get();
}

void GameInfo::setGameInfoBox(UIObjectSubType_Text* box) {
    _box = box;
    if (_fadeTimer && _fadeTimer->isRunning()) return;  // it fades with the one that it replaces
    _fadeTimer = Timer::after(
        TEXT_SHOWN_TIME, whileAlive(this, [this] {
            if (!_box) return;
            Tween::start(_box.get(), TEXT_FADE_TIME)->to<&DisplayObject::alpha, &DisplayObject::setAlpha>(0);
        }));
}
