#include "board/progress_bar_manager.h"

#include "board/progress_meter.h"
#include "engine/gomble_engine.h"
#include "player/saved_game.h"
#include "story/level_manager.h"
#include "story/mission_manager.h"

namespace {

const LevelManager& levels() {
    return *engine().EngineLevelManager();
}

// Where nothing is left to reach, the gauge is full.
double share(int amount, int whole) {
    return whole == 0 ? 1 : std::min(double(amount) / whole, 1.0);
}

}  // namespace

ProgressBarManager& ProgressBarManager::getInstance() {
    static const Ref<ProgressBarManager> instance = Ref<ProgressBarManager>::adopt(new ProgressBarManager);
    return *instance;
}

void ProgressBarManager::addBar(ProgressBar* bar) {
    std::erase_if(_bars, [](const Weak<ProgressBar>& old) { return !old; });
    _bars.push_back(bar);
}

ProgressBar* ProgressBarManager::getBar(const std::string& name) const {
    for (const Weak<ProgressBar>& bar : _bars) {
        if (bar && bar->barName() == name) return bar.get();
    }
    return nullptr;
}

void ProgressBarManager::updateBar(const std::string& name, double fill) {
    if (ProgressBar* bar = getBar(name)) bar->setBarPercentage(fill);
}

void ProgressBarManager::updateGauges() {
    const SavedGame& saved = SavedGame::getInstance();
    if (getBar(PROGRESSBAR_PEPPER_LEVEL)) {
        updateBar(PROGRESSBAR_PEPPER_LEVEL,
                  share(saved.getPeppers() - levels().getMinPeppers(), levels().getDeltaPeppers()));
    }
    if (getBar(PROGRESSBAR_HEART_LEVEL)) {
        updateBar(PROGRESSBAR_HEART_LEVEL,
                  share(saved.getHearts() - levels().getMinHearts(), levels().getDeltaHearts()));
    }
}

void ProgressBarManager::updateBonusMeterGauge() {
    auto* meter = as<ProgressMeter>(getBar(PROGRESSMETER_PEPPER_LEVEL_PER_ACT));
    if (!meter) return;
    const auto [chapter, act] = MissionManager::shownAct();
    const int peppers = SavedGame::getInstance().getPeppersPerAct(chapter, act);
    meter->updateBonusMeter(share(peppers, levels().maxPeppersPerAct()));
}

bool ProgressBarManager::isBonusButtonActive() const {
    const auto* meter = as<ProgressMeter>(getBar(PROGRESSMETER_PEPPER_LEVEL_PER_ACT));
    return meter && meter->isBonusButtonActive();
}
