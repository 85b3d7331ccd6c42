#include "dialogs/gauge_popup.h"

#include "animation/animation_constants.h"
#include "engine/orvo_event_listener.h"
#include "platform/app.h"
#include "platform/pointer.h"
#include "sound/sound_manager.h"
#include "ui/ui_object_library.h"

#include <algorithm>

namespace {

constexpr double TICK = 55;  // milliseconds, at the least

}  // namespace

void GaugePopup::createImages() {
    Popup::createImages();
    for (const auto& image : imageArray()) {
        if (image->name() == UIObjectLibrary::IMG_WIN_PEPPER_FULL) _peppers.push_back(image);
        if (image->name() == UIObjectLibrary::IMG_WIN_MINI_PEPPER_FULL) _miniPeppers.push_back(image);
    }
}

void GaugePopup::showFirst(const Images& images, int count) {
    for (size_t i = 0; i < images.size(); ++i) images[i]->setVisible(int(i) < count);
}

int GaugePopup::countVisible(const Images& images) {
    return int(std::ranges::count_if(images, [](const auto& image) { return image->visible(); }));
}

void GaugePopup::setVisiblePeppersBG(bool visible) {
    show(UIObjectLibrary::IMG_WIN_MINI_PEPPER_BG, visible);
    _hasMiniPeppers = visible;
}

void GaugePopup::onDisplay() {
    Popup::onDisplay();
    dropPeppers();
    startCount();
}

void GaugePopup::onHide() {
    if (_clock) {
        layPeppers();
        stopCount();
        _count->show(_count->duration());
    }
    Popup::onHide();
}

void GaugePopup::dropPeppers() {
    for (size_t i = 0; i < _peppers.size(); ++i) {
        const std::string event = "show_pepper_" + std::to_string(i + 1);
        _peppers[i]->animate(AnimationConstants::EVENT_CONTROL_TYPE_STOP + event);
        _peppers[i]->animate(_peppers[i]->visible() ? event : AnimationConstants::EVENT_TYPE_DEFAULT);
    }
}

// Those that are still to fall lie in their holes at once, without a sound.
void GaugePopup::layPeppers() {
    for (const auto& pepper : _peppers) {
        if (!pepper->visible()) continue;
        pepper->animate(AnimationConstants::EVENT_TYPE_CLEAR_ALL_ANIMATIONS);
        pepper->animate("lie");
    }
}

void GaugePopup::startCount() {
    _count.emplace(*this, ScoreCount::Landings{countVisible(_peppers), _definition.number("firstPepper"),
                                               _definition.number("nextPepper")});
    _lastTick = 0;
    showCount(0);
    _clock = Tween::start(this, _count->duration() / 1000, Easings::linear);
    _clock->value([] { return 0; }, [this](double time) { showCount(time); }, _count->duration());
    _clock->onComplete([this] { stopCount(); });
    OrvoEventListener::addEventListener(&App::get().stage(), PointerEvent::DOWN,
                                        on<&GaugePopup::onPress>(this), true);
}

void GaugePopup::stopCount() {
    _clock->stop();
    _clock = nullptr;
    OrvoEventListener::removeEventListener(&App::get().stage(), PointerEvent::DOWN,
                                           on<&GaugePopup::onPress>(this), true);
}

void GaugePopup::onPress(Event&) {
    layPeppers();
    showCount(_count->duration());
    stopCount();
}

void GaugePopup::showCount(double time) {
    SoundManager& sounds = SoundManager::getInstance();
    const int totalBefore = _count->total();
    const bool wasCounted = _count->isCounted();
    _count->show(time);
    // What beats the best win so far is the best now.
    if (_hasMiniPeppers && _count->peppers() > countVisible(_miniPeppers))
        setVisibleMiniPeppers(_count->peppers());
    if (_count->isCounted()) {
        if (!wasCounted) sounds.playSoundById(SoundEntityLibrary::SCORE_TOTAL);
    } else if (_count->bonus() > 0 && _count->total() != totalBefore && time - _lastTick >= TICK) {
        _lastTick = time;
        sounds.playSoundById(SoundEntityLibrary::SCORE_TICKS[_count->bonus() - 1]);
    }
}
