/*
 * Merges another progress into this one, which keeps the better of both: higher scores, faster
 * wins, later days, opened locks and the names from either side. The other one is only read. Order
 * matters in winAlso: the lead in acts is counted before winActs joins the completed flags, and
 * winLevels runs before winActs, which sums the merged scores. Totals of peppers and hearts,
 * ability charges, settings and the shelf of levels aren't touched.
 */
#include "player/progress_merge.h"

#include "player/name_list.h"

#include <algorithm>

namespace {

template <class T>
void takeHigher(Tracked<T>& value, const Tracked<T>& other) {
    // Works for flags as well: true is higher than false.
    value = std::max(value.value(), other.value());
}

// The fastest win. Of a level that nobody has won it may be known that it was launched.
void takeFaster(Tracked<int>& time, const Tracked<int>& other) {
    // A win of the other side counts if there is none here or it is faster; anything else only
    // replaces 0. So 0 and -1 give -1, -1 and 41000 give 41000, and 41000 and -1 stay 41000.
    const bool isBetter = other > 0 ? time <= 0 || other < time : time == 0;
    if (isBetter) time = other.value();
}

void winLevels(Progress& progress, const Progress& other) {
    for (size_t i = 0; i < progress.levels.size(); ++i) {
        LevelScore& level = progress.levels[i];
        takeHigher(level.pepperAmount, other.levels[i].pepperAmount);
        takeFaster(level.time, other.levels[i].time);
        takeHigher(level.score, other.levels[i].score);
        level.updateFirstTimes();
    }
}

// Both are those of the act in progress. Its blocker may be paid for before the player gets there.
void takeFurtherPlace(PlayerData& player, const PlayerData& other, int actsAhead) {
    // A place on the board means something only within its act. If the other side is behind, its
    // place is ignored; if it is ahead, the own place is cleared first. With node 8 here and node
    // 2 one act further there, the result is 2, not 8.
    if (actsAhead < 0) return;
    if (actsAhead > 0) {
        player.storyNodePosition = 0;
        player.actBlockerUnlocked = false;
    }
    takeHigher(player.storyNodePosition, other.storyNodePosition);
    takeHigher(player.actBlockerUnlocked, other.actBlockerUnlocked);
}

void winActs(Progress& progress, const Progress& other) {
    constexpr size_t LEVELS_OF_ACT = Progress::LEVELS / Progress::ACTS;
    for (size_t i = 0; i < progress.acts.size(); ++i) {
        MetagameData& act = progress.acts[i];
        takeHigher(act.isCompleted, other.acts[i].isCompleted);
        // Acts and levels both stand chapter by chapter, so act i owns ten levels from i * 10 on:
        // acts[4] sums levels[40] to levels[49].
        int sum = 0;
        for (size_t level = 0; level < LEVELS_OF_ACT; ++level)
            sum += progress.levels[i * LEVELS_OF_ACT + level].score;
        // The sum can beat both stored scores: levels of 300 and 100 here and 200 and 250 there
        // merge to 300 and 250, which is 550 against 400 and 450.
        act.actScore = std::max({sum, act.actScore.value(), other.acts[i].actScore.value()});
    }
}

// What comes once a day, or a few times, goes by the later day.
void takeLaterDays(PlayerData& player, const PlayerData& other) {
    // A date and its counter move together, since a counter says nothing beside the date of
    // another day.
    if (other.dailyRewardDateTime > player.dailyRewardDateTime) {
        player.dailyRewardDateTime = other.dailyRewardDateTime.value();
        player.dailyRewardLevel = other.dailyRewardLevel.value();
    }
    if (other.dailyGiftedEnergyTime > player.dailyGiftedEnergyTime) {
        player.dailyGiftedEnergyTime = other.dailyGiftedEnergyTime.value();
        player.dailyGiftedEnergyCount = other.dailyGiftedEnergyCount.value();
    }
    if (other.dayOfHearts() > player.dayOfHearts()) {
        player.dailyHeartsDay = other.dailyHeartsDay.value();
        player.numberDailyHearts = other.numberDailyHearts.value();
        player.numberDailyKavixHearts = other.numberDailyKavixHearts.value();
    } else if (other.dayOfHearts() == player.dayOfHearts()) {
        // On the same day the higher count is taken, not the sum, so merging the same progress
        // twice adds nothing.
        takeHigher(player.numberDailyHearts, other.numberDailyHearts);
        takeHigher(player.numberDailyKavixHearts, other.numberDailyKavixHearts);
    }
    takeHigher(player.lastTimePlayed, other.lastTimePlayed);  // last: an older game's hearts go by it
    std::map<std::string, double> visits = player.lastFriendVisit;
    // A friend unknown here starts at 0 through operator[], so the other side's time is taken.
    for (const auto& [friendId, time] : other.lastFriendVisit.value())
        visits[friendId] = std::max(visits[friendId], time);
    player.lastFriendVisit = std::move(visits);
}

// What was told on one machine isn't owed on the other.
void addNews(PlayerData& player, const PlayerData& other) {
    // Own names keep their order and come first; add skips those that are already there.
    for (const auto list : {&PlayerData::news, &PlayerData::toldNews})
        for (const std::string& name : NameList::read(other.*list)) NameList::add(player.*list, name);
}

void openAlso(PlayerData& player, const PlayerData& other) {
    constexpr Tracked<bool> PlayerData::*LOCKS[] = {
        &PlayerData::buildEditorLock, &PlayerData::featuredMapLock, &PlayerData::topWeeklyMapLock,
        &PlayerData::challengeLock,   &PlayerData::dadLock,         &PlayerData::momLock,
        &PlayerData::sisLock,         &PlayerData::brosLock,        &PlayerData::gpopLock};
    constexpr Tracked<bool> PlayerData::*SEEN[] = {&PlayerData::storyScreenFlag,
                                                   &PlayerData::firstHeartsReceived,
                                                   &PlayerData::builderTutorialPlayed, &PlayerData::hasMap};
    // A lock stays closed only if it is closed on both sides, while a seen flag is set if either
    // side has it.
    for (const auto lock : LOCKS) player.*lock = (player.*lock).value() && (other.*lock).value();
    for (const auto seen : SEEN) takeHigher(player.*seen, other.*seen);
}

}  // namespace

void winAlso(Progress& progress, const Progress& other) {
    takeFurtherPlace(progress.player, other.player, other.completedActs() - progress.completedActs());
    winLevels(progress, other);
    winActs(progress, other);
    takeLaterDays(progress.player, other.player);
    openAlso(progress.player, other.player);
    addNews(progress.player, other.player);
    for (size_t i = 0; i < progress.unlock.unlockedEditorTheme.size(); ++i)
        takeHigher(progress.unlock.unlockedEditorTheme[i], other.unlock.unlockedEditorTheme[i]);
    // emplace leaves a blocker that is already known here as it is: the two lists of members
    // aren't joined.
    for (const auto& [blocker, members] : other.boughtStaff) progress.boughtStaff.emplace(blocker, members);
}
