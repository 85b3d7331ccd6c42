/*
 * Turns the countable parts of a player's progress into a map of names and numbers, and applies
 * differences between such maps to a progress. amountsOf and addAmounts share the walk of
 * eachAmount, so they agree on which amounts there are and what they are called. textOf and
 * readAmounts turn a map into plain words and back.
 */
#include "player/amounts.h"

#include "player/saved_values.h"

#include <limits>
#include <sstream>

namespace {

// As the game server calls them.
constexpr std::string_view NAMES[] = {"numPeppers",           "numHearts",        "numEnergy",
                                      "numDedazir",           "numRemoveAbility", "numMagnetAbility",
                                      "numTrajectoryAbility", "numStopAbility",   "numSupercleanAbility",
                                      "numSkipLevelAbility"};

template <class F>
void eachAmount(Progress& progress, F call) {
    for (const SavedValue& saved : savedValues()) {
        // The null check comes first, since a string_view can't be compared with a null pointer.
        if (!saved.variable || std::ranges::find(NAMES, saved.variable) == std::end(NAMES)) continue;
        const SavedValue::Place place = saved.in(progress);
        // Each name in NAMES must belong to an int value; std::get throws for a place of another
        // type.
        call(std::string(saved.variable), *std::get<Tracked<int>*>(place));
    }
    for (size_t act = 0; act < progress.acts.size(); ++act)
        for (size_t i = 0; i < MetagameData::BONUS_LEVELS.size(); ++i)
            call(nameOfBonusLevel(act, i), progress.acts[act].bonusLevelsPlayed[i]);
}

void change(Tracked<int>& amount, int by) {
    // Adds in 64 bits, so the sum can't overflow before it is clamped: 3 and -5 give 0, and the
    // largest int stays what it is when 1 is added.
    amount = int(std::clamp<int64_t>(int64_t(amount.value()) + by, 0, std::numeric_limits<int>::max()));
}
void change(Tracked<bool>& isWaiting, int by) {
    // Counts the flag as 0 or 1: true and -1 give false, while true and 1 remain true.
    isWaiting = int(isWaiting.value()) + by > 0;
}

}  // namespace

std::string nameOfBonusLevel(size_t act, size_t level) {
    return MetagameData::BONUS_LEVELS[level] + ("_" + std::to_string(act));
}

Amounts amountsOf(Progress& progress) {
    Amounts amounts;
    eachAmount(progress, [&](const std::string& name, const auto& amount) {
        if (amount.value()) amounts[name] = int(amount.value());
    });
    return amounts;
}

Amounts changesSince(const Amounts& before, const Amounts& now) {
    Amounts changes = now;
    // A name that is gone from the later map starts at 0 here: 3 hearts before and none now give
    // -3. Equal amounts give 0 and are erased next.
    for (const auto& [name, amount] : before) changes[name] -= amount;
    std::erase_if(changes, [](const auto& change) { return change.second == 0; });
    return changes;
}

void addAmounts(Progress& progress, const Amounts& changes) {
    eachAmount(progress, [&](const std::string& name, auto& amount) {
        if (const auto found = changes.find(name); found != changes.end()) change(amount, found->second);
    });
}

std::string textOf(const Amounts& amounts) {
    std::string text;
    for (const auto& [name, amount] : amounts)
        text += (text.empty() ? "" : " ") + name + " " + std::to_string(amount);
    return text;
}

Amounts readAmounts(const std::string& text) {
    Amounts amounts;
    std::istringstream words(text);
    std::string name;
    // Stops at the first pair that isn't a word and an int and keeps those before it. Of a
    // repeated name the last amount counts.
    for (int amount; words >> name >> amount;) amounts[name] = amount;
    return amounts;
}
