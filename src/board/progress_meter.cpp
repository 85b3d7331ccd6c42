/*
 * Shows the peppers of an act by moving a mask over the bar's picture, and sets the look of the
 * bonus button. An update goes through updateBonusMeter, which settles the button and takes over
 * the count of a newly shown act before it passes the fill on. updateBarLevel compares the saved
 * count with the one last shown: a gain lets the mask glide upwards and sets off falling peppers.
 * Two listeners follow those effects, one waiting for them to be added and one ending each at the
 * filled surface.
 */
#include "board/progress_meter.h"

#include "animation/animation_constants.h"
#include "animation/particle_engine.h"
#include "engine/gomble_engine.h"
#include "engine/orvo_event_listener.h"
#include "play/bonus_level_manager.h"
#include "player/saved_game.h"
#include "story/mission_manager.h"
#include "ui/ui_object_library.h"

namespace {

constexpr double RISE = 2;  // seconds
constexpr const char* PEPPER_DROP = "pepper_drop";

void tell(UIObjectSubType_Image* image, const std::string& event) {
    if (image) image->animate(event);
}

// The picture's flag says hidden, not visible, so the value is turned round. A layout without this
// picture, or a picture without an animation, is passed over.
void show(UIObjectSubType_Image* image, bool visible) {
    if (image && image->getAnimObject()) image->getAnimObject()->setMasterHide(!visible);
}

int peppersOfAct() {
    const auto [chapter, act] = MissionManager::shownAct();
    return SavedGame::getInstance().getPeppersPerAct(chapter, act);
}

}  // namespace

ProgressMeter::ProgressMeter(const Xml& node)
    : ProgressBar(node),
      _button(findImageObject(UIObjectLibrary::IMG_PROGRESSMETER_BUTTON)),
      _frame(findImageObject(UIObjectLibrary::IMG_PROGRESSMETER_BUTTON_FRAME)),
      _halo(findImageObject(UIObjectLibrary::IMG_PROGRESSMETER_BUTTON_HALO)),
      _arrow(findImageObject(UIObjectLibrary::IMG_PROGRESSMETER_BUTTON_ARROW)),
      _drop(findImageObject("thermometer_drop_peppers")) {
    // The bonus button comes with its first check, and not before one has been earned.
    for (UIObjectSubType_Image* part : {_frame, _button, _halo, _arrow}) show(part, false);
    if (!_bar) return;
    _mask->graphics().beginFill(0xFF0000);
    _mask->graphics().drawRect(0, 0, _maxWidth, _maxHeight);
    // The mask is as large as the bar and begins a whole width or height away from it, so the
    // gauge starts empty. Moving it back towards 0 uncovers the picture.
    _fillsWidth ? _mask->setX(_maxWidth) : _mask->setY(_maxHeight);
    _bar->addMask(_mask);
}

void ProgressMeter::updateBonusMeter(double fill) {
    checkBonusStatus();
    // Another act shows what it has, without a drop.
    if (_act != MissionManager::shownAct()) {
        // This must come before the fill is set, because updateBarLevel takes any difference from
        // _peppers as a gain. Going from an act with 5 peppers to one with 30 would otherwise let
        // 25 fall.
        _act = MissionManager::shownAct();
        _peppers = peppersOfAct();
    }
    setBarPercentage(fill);
}

// From its lower end, or its right one.
void ProgressMeter::updateBarLevel() {
    const int gained = peppersOfAct() - _peppers;
    // Now _peppers equals the saved count, whether that rose or fell, so a second update doesn't
    // drop the same peppers again.
    _peppers += gained;
    // An earlier rise is stopped before the mask is set anew, or both would move it.
    if (_rise) _rise->stop();
    const double fill = std::max(_fill, 0.0);
    if (_fillsWidth) return _mask->setX(_maxWidth * (1 - fill));
    // Positions count downwards: with a height of 200 and a fill of 0.25 the mask's top goes to
    // 150, and the lowest 50 are seen. Without a gain, or with an empty gauge, it jumps there
    // instead of gliding.
    const int top = int(_maxHeight - _maxHeight * fill);
    if (gained <= 0 || top >= _maxHeight) return _mask->setY(top);
    _rise = Tween::start(this, RISE);
    _rise->value([this] { return _mask->y(); }, [this](double y) { _mask->setY(y); }, top);
    dropPeppers(gained);
}

void ProgressMeter::checkBonusStatus() {
    using AnimationConstants::EVENT_TYPE_CLEAR_ALL_ANIMATIONS;
    const BonusLevelManager& bonus = *engine().EngineBonusLevelManager();
    // Every part goes back to one starting state, with frame and button shown and halo and arrow
    // hidden. The steps below depend on this and change only what differs.
    for (UIObjectSubType_Image* image : {_frame, _button, _halo, _arrow}) {
        tell(image, EVENT_TYPE_CLEAR_ALL_ANIMATIONS);
        show(image, image == _frame || image == _button);
    }
    const bool isFirstAct = MissionManager::shownAct() == MissionManager::ActPlace{1, 1};
    const bool isWaiting = bonus.canLaunchBonusLevel();
    // Hiding the button here also makes isBonusButtonActive answer false, since that reads the
    // same flag.
    if (isFirstAct && !bonus.haveEnoughPeppersToHavePlayedBonusStage(1)) {
        show(_frame, false);
        show(_button, false);
        return;
    }
    // In the first act the player is shown the button, and once more when it has become that for a replay.
    const bool isExplained = isFirstAct && (isWaiting ? bonus.canLaunchBonusLevel(1) : _firstTimeBonus);
    // The flag remembers that the bonus was explained. While level 1 can be launched it becomes
    // true; at the first check after that has ended, it is still true, so the replay is explained
    // and the flag cleared. The next check explains nothing.
    if (isExplained) _firstTimeBonus = isWaiting;
    show(_halo, isWaiting || isExplained);
    show(_arrow, isExplained);
    if (isExplained) tell(_arrow, "bouncy");
    if (isWaiting || isExplained) {
        if (!isExplained) tell(_halo, "bonus_button");
        for (UIObjectSubType_Image* image : {_frame, _halo, _button}) {
            tell(image, isWaiting ? "first_time_bonus" : "first_time_replay");
        }
    }
    tell(_button, isWaiting ? "bonus_button" : "replay_button");
}

bool ProgressMeter::isBonusButtonActive() const {
    return _button && _button->getAnimObject() && !_button->getAnimObject()->getMasterHide();
}

void ProgressMeter::dropPeppers(int count) {
    _peppersToFall = count;
    // The count and the listener must be in place before the events are sent, or an effect that is
    // added at once would be missed. For 3 peppers the events end in 1, 2 and 3.
    OrvoEventListener::addEventListener(&ParticleEngine::getInstance(), ParticleEngine::PARTICLE_FX_ADDED,
                                        on<&ProgressMeter::onParticlesAdded>(this));
    for (int i = 1; i <= count; ++i) tell(_drop, "drop_peppers_" + std::to_string(i));
}

void ProgressMeter::onParticlesAdded(Event& event) {
    const Ref<ParticleFX> effect = static_cast<ParticleFXEvent&>(event).particleFX;
    if (effect->fxName() != PEPPER_DROP) return;
    OrvoEventListener::addEventListener(effect.get(), ParticleFX::PARTICLE_FX_UPDATED,
                                        on<&ProgressMeter::checkParticlePosition>(this));
    // Other effects have returned above without being counted. With 3 to fall, the third one
    // brings the count to 0 and ends the listening.
    if (--_peppersToFall > 0) return;
    OrvoEventListener::removeEventListener(event.target.get(), event.type,
                                           on<&ProgressMeter::onParticlesAdded>(this));
}

// A pepper is gone as soon as it touches what is filled.
void ProgressMeter::checkParticlePosition(Event& event) {
    auto* effect = as<ParticleFX>(event.target);
    // Read afresh at every update, because the surface may still be rising while the peppers fall.
    const double surface = GombleEngine::absolutePosition(_mask.get()).y;
    for (const Point& particle : effect->particlePositions()) {
        if (effect->matrix().apply(particle).y <= surface) continue;
        OrvoEventListener::removeEventListener(effect, event.type,
                                               on<&ProgressMeter::checkParticlePosition>(this));
        return effect->complete();
    }
}

void ProgressMeter::onHide() {
    for (UIObjectSubType_Image* image : {_frame, _halo, _arrow, _drop}) {
        tell(image, AnimationConstants::EVENT_TYPE_CLEAR_ALL_ANIMATIONS);
    }
    // Those who leave at once would see them fall through the next level.
    for (const Ref<ParticleFX>& effect : ParticleEngine::getInstance().ParticleEffects()) {
        if (effect->fxName() == PEPPER_DROP) effect->complete();
    }
}

void ProgressMeter::cleanUp() {
    // The tween's functions use this meter and its mask, so it stops first. The picture pointers
    // are cleared because the helpers and isBonusButtonActive accept null.
    if (_rise) _rise->stop();
    _button = _frame = _halo = _arrow = _drop = nullptr;
    ProgressBar::cleanUp();
}
