#pragma once

#include "board/progress_bar.h"

#include <string>
#include <vector>

class UIObjectSubType_Text;

// Knows every gauge by its name, as long as it lives, and fills it from the player's progress.
class ProgressBarManager final : public Object {
public:
    static constexpr const char* PROGRESSBAR_PEPPER_LEVEL = "progressbar_pepper_level";
    static constexpr const char* PROGRESSBAR_HEART_LEVEL = "progressbar_heart_level";
    static constexpr const char* PROGRESSMETER_PEPPER_LEVEL_PER_ACT = "thermometer";

    static ProgressBarManager& getInstance();

    void addBar(ProgressBar* bar);
    ProgressBar* getBar(const std::string& name) const;  // the first of that name
    void updateBar(const std::string& name, double fill);

    void updateGauges();  // of the pepper and heart levels
    // What the player has of the way to the next level, "12/40".
    void updateBarAmount(const ProgressBar& bar, UIObjectSubType_Text& text) const;
    void updateBonusMeterGauge();  // the peppers of the act

    bool isBonusButtonActive() const;

private:
    ProgressBarManager() = default;

    std::vector<Weak<ProgressBar>> _bars;
};
