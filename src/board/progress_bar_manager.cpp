#include "board/progress_bar_manager.h"

ProgressBarManager& ProgressBarManager::getInstance() {
    static const Ref<ProgressBarManager> instance = Ref<ProgressBarManager>::adopt(new ProgressBarManager);
    return *instance;
}

void ProgressBarManager::addBar(const Ref<ProgressBar>& bar) {
    _bars.push_back(bar);
}

ProgressBar* ProgressBarManager::getBar(const std::string& name) const {
    for (const Ref<ProgressBar>& bar : _bars) {
        if (bar->barName() == name) return bar.get();
    }
    return nullptr;
}

void ProgressBarManager::updateBar(const std::string& name, double fill) {
    if (ProgressBar* bar = getBar(name)) bar->setBarPercentage(fill);
}

void ProgressBarManager::cleanUp() {
    for (const Ref<ProgressBar>& bar : _bars) bar->cleanUp();
    _bars.clear();
}

bool ProgressBarManager::isBonusButtonActive() const {
    return false;
}
