/*
 * Ties each single value of the progress to its name in the progress file and its name on the game
 * server, and uses that table to find or set the marks for unsent changes. A row holds a function
 * instead of an address, so the same constant table works for whichever Progress is passed in.
 * What doesn't fit a row, such as the acts, the editor themes and the levels, is walked by hand
 * next to it. A field added to the table as shared is thereby covered by both functions at the
 * end.
 */
#include "player/saved_values.h"

namespace {

// These three overloads find the section that a field lives in. The member pointer has no name
// because only its type matters: its class picks the overload, so a table row needn't say which
// section it means.
template <class T>
PlayerData& record(Progress& progress, T PlayerData::*) {
    return progress.player;
}
template <class T>
AbilityData& record(Progress& progress, T AbilityData::*) {
    return progress.ability;
}
template <class T>
SettingsData& record(Progress& progress, T SettingsData::*) {
    return progress.settings;
}

// Each field makes a function of its own, whose address goes into the table. The returned pointer
// picks the matching alternative of Place by its type, so a field that isn't a Tracked int,
// double, bool or string doesn't compile here.
template <auto Field>
SavedValue::Place in(Progress& progress) {
    return &(record(progress, Field).*Field);
}

using P = PlayerData;
using A = AbilityData;
using S = SettingsData;
// These matter to flags only. A row that names no reading gets TRUE_IF_TRUE.
constexpr auto TRUE_IF_MISSING = SavedValue::TRUE_IF_MISSING;
constexpr auto TRUE_IF_ANYTHING_ELSE = SavedValue::TRUE_IF_ANYTHING_ELSE;

// clang-format off
constexpr SavedValue VALUES[] = {
    {"playerData/username",               nullptr,                 in<&P::username>},
    {"playerData/numberPeppers",          "numPeppers",            in<&P::numberPeppers>},
    {"playerData/numberHearts",           "numHearts",             in<&P::numberHearts>},
    {"playerData/numberTimePlayed",       "numTimePlayed",         in<&P::numberTimePlayed>},
    {"playerData/numberEnergy",           "numEnergy",             in<&P::numberEnergy>},
    {"playerData/numberDedazir",          "numDedazir",            in<&P::numberDedazir>},
    {"playerData/lastPurchase",           "lastPurchase",          in<&P::lastPurchase>},
    {"playerData/lastTimePlayed",         "lastTimePlayed",        in<&P::lastTimePlayed>},
    {"playerData/storyScreenFlag",        "StoryScreenFlag",       in<&P::storyScreenFlag>},
    {"playerData/firstHeartsReceived",    "firstHeartsReceived",   in<&P::firstHeartsReceived>, TRUE_IF_ANYTHING_ELSE},
    {"playerData/storyNodePosition",      "storyNodePosition",     in<&P::storyNodePosition>},
    {"playerData/dadCharacterLock",       "dadCharacter",          in<&P::dadLock>, TRUE_IF_MISSING},
    {"playerData/momCharacterLock",       "momCharacter",          in<&P::momLock>, TRUE_IF_MISSING},
    {"playerData/sisCharacterLock",       "sisCharacter",          in<&P::sisLock>, TRUE_IF_MISSING},
    {"playerData/broCharacterLock",       "brosCharacter",         in<&P::brosLock>, TRUE_IF_MISSING},
    {"playerData/popCharacterLock",       "gpopCharacter",         in<&P::gpopLock>, TRUE_IF_MISSING},
    {"playerData/buildEditorLock",        "buildEditorLock",       in<&P::buildEditorLock>, TRUE_IF_MISSING},
    {"playerData/featuredMapLock",        "featuredMapsLock",      in<&P::featuredMapLock>, TRUE_IF_MISSING},
    {"playerData/topWeeklyMapLock",       "topWeeklyLock",         in<&P::topWeeklyMapLock>, TRUE_IF_MISSING},
    {"playerData/challengeLock",          "challengeModeLock",     in<&P::challengeLock>, TRUE_IF_MISSING},
    {"playerData/builderTutorialPlayed",  "builderTutorialPlayed", in<&P::builderTutorialPlayed>, TRUE_IF_MISSING},
    {"playerData/news",                   "news",                  in<&P::news>},
    {"playerData/toldNews",               "toldNews",              in<&P::toldNews>},
    {"playerData/dailyRewardData/rewardDateTime", "dailyRewardDateTime", in<&P::dailyRewardDateTime>},
    {"playerData/dailyRewardData/rewardLevel",    "dailyRewardLevel",    in<&P::dailyRewardLevel>},
    {"playerData/numberPepperLevel",      nullptr,                 in<&P::numberPepperLevel>},
    {"playerData/numberHeartLevel",       nullptr,                 in<&P::numberHeartLevel>},
    {"playerData/dailyGiftedEnergyTime",  "dailyGiftEnergyTimer",  in<&P::dailyGiftedEnergyTime>},
    {"playerData/dailyGiftedEnergyCount", "dailyGiftEnergyCount",  in<&P::dailyGiftedEnergyCount>},
    {"playerData/actBlockerUnlocked",     "actBlockerUnlocked",    in<&P::actBlockerUnlocked>, TRUE_IF_MISSING},
    // Crossed on purpose: the game server knows these two by each other's names.
    {"playerData/numberDailyKavixHearts", "numDailyHearts",        in<&P::numberDailyKavixHearts>},
    {"playerData/numberDailyHearts",      "numDailyVisitHearts",   in<&P::numberDailyHearts>},
    {"playerData/numberEditorScreenViews", "numEditorScreenViews", in<&P::numberEditorScreenViews>},
    {"playerData/dailyHeartsDay",         "dailyHeartsDay",        in<&P::dailyHeartsDay>},
    {"playerData/hasUnsentChanges",       nullptr,                 in<&P::hasUnsentChanges>},

    {nullptr, "ChapterScreen_ShowedOnce",      in<&P::chapterMenuScreenShowedOnce>},
    {nullptr, "StoryScreen_ShowedOnce",        in<&P::storyMenuScreenShowedOnce>},
    {nullptr, "MetaGameScreen_ShowedOnce",     in<&P::metagameMenuScreenShowedOnce>},
    {nullptr, "Popup_Interstitial_ShowedOnce", in<&P::popupInterstitialShowedOnce>},
    {nullptr, "GameScreen_ShowedOnce",         in<&P::gameMenuScreenShowedOnce>},

    {"abilityData/removeAbility",     "numRemoveAbility",     in<&A::removeAbility>},
    {"abilityData/magnetAbility",     "numMagnetAbility",     in<&A::magnetAbility>},
    {"abilityData/trajectoryAbility", "numTrajectoryAbility", in<&A::trajectoryAbility>},
    {"abilityData/supercleanAbility", "numSupercleanAbility", in<&A::supercleanAbility>},
    {"abilityData/stopAbility",       "numStopAbility",       in<&A::stopAbility>},
    {"abilityData/skipLevelAbility",  "numSkipLevelAbility",  in<&A::skipLevelAbility>},

    {"settingsData/musicSettings",    "musicSettings",    in<&S::musicSettings>},
    {"settingsData/soundSettings",    "soundSettings",    in<&S::soundSettings>},
    {"settingsData/languageSettings", "languageSettings", in<&S::languageSettings>},
};
// clang-format on

// Calls the function for each value that both the file and the game server keep, but for levels.
template <class F>
void eachShared(Progress& progress, F call) {
    // Both names must be there: numberPeppers is visited, username has no server name and is
    // passed over, and so are the ShowedOnce flags, which have no place in the file. The value's
    // type differs from row to row, so the function passed in has to accept any Tracked type.
    for (const SavedValue& saved : VALUES)
        if (saved.element && saved.variable)
            std::visit([&](auto* value) { call(*value); }, saved.in(progress));
    // Themes and acts are arrays, which the table can't name field by field, so they are added
    // here. Levels are left to the callers, as each treats them differently.
    for (Tracked<bool>& theme : progress.unlock.unlockedEditorTheme) call(theme);
    for (MetagameData& act : progress.acts) {
        call(act.actScore);
        call(act.isCompleted);
        for (Tracked<bool>& bonusLevel : act.bonusLevelsPlayed) call(bonusLevel);
    }
}

}  // namespace

// The table lives as long as the program, so the span may be kept.
std::span<const SavedValue> savedValues() {
    return VALUES;
}

// These two have no row in the table and are asked by name.
bool hasUnsentChanges(Progress& progress) {
    bool isChanged = progress.player.hasMap.isChanged() || progress.player.lastFriendVisit.isChanged();
    // Changes are gathered with |=, so a later unchanged value can't wipe out an earlier find.
    const auto ask = [&](const auto& value) { isChanged |= value.isChanged(); };
    eachShared(progress, ask);
    // The rows that eachShared() passed over because the file doesn't keep them. Rows without a
    // server name are asked in neither loop, so a change to numberPepperLevel alone doesn't count
    // as unsent.
    for (const SavedValue& saved : VALUES)
        if (!saved.element) std::visit([&](auto* value) { ask(*value); }, saved.in(progress));
    isChanged |= std::ranges::any_of(progress.levels, &LevelScore::isChanged);
    return isChanged;
}

// Goes through the shared values only: the rows that have no file name get no mark, nor do hasMap
// and lastFriendVisit. Of a level just the score is marked, and only if isFirstTimeShown is set,
// so the other levels add nothing to what is sent.
void markAllChanged(Progress& progress) {
    eachShared(progress, [](auto& value) { value.markChanged(); });
    for (LevelScore& level : progress.levels)
        if (level.isFirstTimeShown) level.score.markChanged();
}
