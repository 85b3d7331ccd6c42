/*
 * Fills the registered gauges from the player's saved progress. For the pepper and heart levels,
 * wayOf turns the saved total and the level manager's limits into an amount gained and a length,
 * share makes a fraction of these, and the bar and its two texts are set from them. The act's
 * meter is filled apart from these, by its own count of peppers. The bars are held by weak
 * references, so being listed here doesn't keep a gauge alive, and it must be registered with
 * addBar before an update can reach it.
 */
#include "board/progress_bar_manager.h"

#include "board/progress_meter.h"
#include "engine/gomble_engine.h"
#include "player/saved_game.h"
#include "story/level_manager.h"
#include "story/mission_manager.h"
#include "ui/ui_object_sub_type_text.h"

namespace {

const LevelManager& levels() {
    return *engine().EngineLevelManager();
}

// Where nothing is left to reach, the gauge is full.
double share(int amount, int whole) {
    // The test for zero comes before the division, and the cast keeps the fraction: 12 of 40 gives
    // 0.3, where whole numbers would give 0. An amount above the whole, such as 45 of 40, is cut
    // to 1.
    return whole == 0 ? 1 : std::min(double(amount) / whole, 1.0);
}

// A level stays until the next start: meanwhile more may be gained than it takes, or spent.
struct WayToNextLevel {
    int level, gained, length;

    // From 100 to 140, a total of 112 has gained 12 of 40. A total of 150 counts as the full 40,
    // and one of 90 as 0 rather than -10.
    WayToNextLevel(int level, int total, int from, int to)
        : level(level), gained(std::max(0, std::min(total, to) - from)), length(to - from) {}
};

WayToNextLevel wayOf(const std::string& bar) {
    const SavedGame& saved = SavedGame::getInstance();
    if (bar == ProgressBarManager::PROGRESSBAR_PEPPER_LEVEL)
        return {levels().getPepperLevel(), saved.getPeppers(), levels().getMinPeppers(),
                levels().getDeltaPeppers()};
    return {levels().getHeartLevel(), saved.getHearts(), levels().getMinHearts(), levels().getDeltaHearts()};
}

}  // namespace

ProgressBarManager& ProgressBarManager::getInstance() {
    static const Ref<ProgressBarManager> instance = Ref<ProgressBarManager>::adopt(new ProgressBarManager);
    return *instance;
}

void ProgressBarManager::addBar(ProgressBar* bar) {
    // Gauges that are gone are cleared out when a new one comes. Until then their empty references
    // stay in the list, which is why getBar tests each before using it.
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
    for (const char* name : {PROGRESSBAR_PEPPER_LEVEL, PROGRESSBAR_HEART_LEVEL}) {
        const ProgressBar* bar = getBar(name);
        if (!bar) continue;
        const WayToNextLevel way = wayOf(name);
        updateBar(name, share(way.gained, way.length));
        if (auto* level = bar->findTextObject("level_number")) level->changeText(std::to_string(way.level));
        if (auto* amount = bar->findTextObject("level_amount")) updateBarAmount(*bar, *amount);
    }
}

void ProgressBarManager::updateBarAmount(const ProgressBar& bar, UIObjectSubType_Text& text) const {
    const WayToNextLevel way = wayOf(bar.barName());
    // After the last level there is nothing to count.
    text.changeText(way.length ? std::to_string(way.gained) + "/" + std::to_string(way.length) : "");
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
