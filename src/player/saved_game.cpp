/*
 * Holds the rules by which the player's progress grows, on top of the one Progress that _progress
 * points to. Levels and acts come in as numbers; getLevelScore() and getAct() turn them into
 * records or null, and the methods built on these then answer 0 or false or change nothing. A won
 * level goes through saveGameScore() into its record, from there into the act's sum, and on to the
 * peppers and telemetry. Plain assignment marks a value for the game server, while
 * setValueNoDirty() takes one in without that.
 */
#include "player/saved_game.h"

#include "engine/gomble_engine.h"
#include "player/name_list.h"
#include "server/telemetry_manager.h"
#include "sound/sound_manager.h"
#include "story/mission_manager.h"

#include <algorithm>

namespace {

constexpr int CHAPTERS = Progress::CHAPTERS, ACTS = Progress::ACTS, LEVELS = Progress::LEVELS;
// With 30 levels and 3 acts this is 10, so act 2 holds levels 11 to 20. LEVELS must divide evenly
// by ACTS, or a chapter's last levels would count for no act.
constexpr int LEVELS_OF_ACT = LEVELS / ACTS;

// The lock is a pointer to member, tied to no object, so the table still holds after startAnew()
// puts another Progress in place. The three character lock methods all go by these rows.
struct CharacterLock {
    const char* character;
    Tracked<bool> PlayerData::*lock;
};
constexpr CharacterLock CHARACTER_LOCKS[] = {
    {GombleEngine::CHARACTER_NAME_DAD, &PlayerData::dadLock},
    {GombleEngine::CHARACTER_NAME_MOM, &PlayerData::momLock},
    {GombleEngine::CHARACTER_NAME_SIS, &PlayerData::sisLock},
    {GombleEngine::CHARACTER_NAME_BROS, &PlayerData::brosLock},
    {GombleEngine::CHARACTER_NAME_GPOP, &PlayerData::gpopLock},
};

bool isIn(int number, int last) {
    return number >= 1 && number <= last;
}

void store(Tracked<double>& moment, double time, bool markChanged) {
    markChanged ? void(moment = time) : moment.setValueNoDirty(time);
}

}  // namespace

SavedGame& SavedGame::getInstance() {
    static SavedGame instance;
    return instance;
}

// At the largest int the count stays as it is, since signed overflow is undefined.
void SavedGame::raiseNumberTimePlayed() {
    const int count = getNumberTimePlayed();
    if (count < std::numeric_limits<int>::max()) setNumberTimePlayed(count + 1);
}

// The act must be the one that holds the level, such as act 2 for level 14: nothing checks this,
// and it decides which sum is renewed. Peppers are added in full on a replay, too: with a best of
// 12, a win with 8 keeps 12 in the record and still adds 8.
void SavedGame::saveGameScore(int chapter, int act, int level, int peppers, int time, int score) {
    LevelScore* best = getLevelScore(chapter, level);
    if (!best) return;
    if (best->pepperAmount < peppers) best->pepperAmount = peppers;
    // A time of 0 or less means none is recorded yet: 95 replaces 0, later 80 replaces 95, and 90
    // changes nothing.
    if (best->time > time || best->time <= 0) best->time = time;
    if (best->score < score) {
        best->score = score;
        // The sum is read from the level records, so the new score has to be stored first.
        updateActScore(chapter, act);
    }
    // The exchange sets the flag and returns its former value, so only the first win gets inside,
    // whether or not telemetry is then wanted.
    if (!std::exchange(best->isFirstTimeCompleted, true)) {
        const MissionManager* missions = engine().EngineMissionManager();
        if (missions && missions->settingsOf(chapter, act, level).sendTelemetryFirstTimeCompletion)
            TelemetryManager::addLevelData(TelemetryMetric::LEVEL_FIRST_TIME_COMPLETION, chapter, level);
    }
    addPeppers(peppers);
    TelemetryManager::addLevelData(TelemetryMetric::LEVEL_NUMBER_COMPLETE, chapter, level);
    TelemetryManager::addLevelData(TelemetryMetric::LEVEL_TIME, chapter, level, time);
}

// Overwrites even better values, and without marks, so the server isn't sent its own numbers back.
// The act's score isn't summed anew here.
void SavedGame::setGameScore(int chapter, int level, int peppers, int time, int score) {
    LevelScore* known = getLevelScore(chapter, level);
    if (!known) return;
    known->pepperAmount.setValueNoDirty(peppers);
    known->time.setValueNoDirty(time);
    known->score.setValueNoDirty(score);
    known->updateFirstTimes();
}

// Chapters lie one after another: chapter 2, level 5 is index 1 * 30 + 5 - 1 = 34. Both numbers
// are checked beforehand, since level 31 of chapter 1 would otherwise land on the first level of
// chapter 2.
LevelScore* SavedGame::getLevelScore(int chapter, int level) {
    return isIn(chapter, CHAPTERS) && isIn(level, LEVELS) ? levelAt((chapter - 1) * LEVELS + level - 1)
                                                          : nullptr;
}

LevelScore* SavedGame::levelAt(int index) {
    return index >= 0 && index < getLevelCount() ? &_progress->levels[index] : nullptr;
}

MetagameData* SavedGame::getAct(int chapter, int act) {
    return isIn(chapter, CHAPTERS) && isIn(act, ACTS) ? &_progress->acts[(chapter - 1) * ACTS + act - 1]
                                                      : nullptr;
}

int SavedGame::getActScore(int chapter, int act) {
    const MetagameData* record = getAct(chapter, act);
    return record ? record->actScore.value() : 0;
}

void SavedGame::setActScore(int chapter, int act, int score) {
    if (MetagameData* record = getAct(chapter, act)) record->actScore = score;
}

// The check up front lets the loop use the level records without asking for null: a valid chapter
// and act lead only to existing levels.
void SavedGame::updateActScore(int chapter, int act) {
    if (!getAct(chapter, act)) return;
    int sum = 0;
    for (int level = (act - 1) * LEVELS_OF_ACT + 1; level <= act * LEVELS_OF_ACT; ++level)
        sum += getLevelScore(chapter, level)->score;
    setActScore(chapter, act, sum);
}

bool SavedGame::isActCompleted(int chapter, int act) {
    const MetagameData* record = getAct(chapter, act);
    return record && record->isCompleted;
}

// A second call for the same act stops early, so it can't throw the player back to position 0 in
// the act that follows.
void SavedGame::completeAct(int chapter, int act) {
    MetagameData* record = getAct(chapter, act);
    if (!record || record->isCompleted) return;
    record->isCompleted = true;
    setStoryNodePosition(0);
    setActBlockerUnlocked(false);
}

int SavedGame::getPeppersPerAct(int chapter, int act) {
    if (!getAct(chapter, act)) return 0;
    int sum = 0;
    for (int level = (act - 1) * LEVELS_OF_ACT + 1; level <= act * LEVELS_OF_ACT; ++level)
        sum += getLevelScore(chapter, level)->pepperAmount;
    return sum;
}

// The names are all there even for an unknown act, each with false.
SavedGame::Flags SavedGame::getBonusLevelsPlayed(int chapter, int act) {
    Flags flags;
    const MetagameData* record = getAct(chapter, act);
    for (size_t i = 0; i < MetagameData::BONUS_LEVELS.size(); ++i)
        flags[MetagameData::BONUS_LEVELS[i]] = record && record->bonusLevelsPlayed[i];
    return flags;
}

void SavedGame::setBonusLevelPlayed(int chapter, int act, const std::string& name, bool flag) {
    MetagameData* record = getAct(chapter, act);
    if (!record) return;
    for (size_t i = 0; i < MetagameData::BONUS_LEVELS.size(); ++i)
        if (name == MetagameData::BONUS_LEVELS[i]) record->bonusLevelsPlayed[i] = flag;
}

bool SavedGame::isLevelUnlocked(int chapter, int level) {
    const LevelScore* record = getLevelScore(chapter, level);
    return record && !record->isLocked;
}

void SavedGame::unlockLevel(int chapter, int level) {
    if (LevelScore* record = getLevelScore(chapter, level)) record->isLocked = false;
}

void SavedGame::lockLevelByID(int index) {
    if (LevelScore* record = levelAt(index)) record->isLocked = true;
}

void SavedGame::setIsLevelCompleted(int chapter, int level, bool flag) {
    if (LevelScore* record = getLevelScore(chapter, level)) record->isCompleted = flag;
}

void SavedGame::removeEnergy(int count) {
    setEnergy(getEnergy() - count);
    TelemetryManager::addData(TelemetryMetric::ENERGY_SPENT, count);
}

void SavedGame::addHearts(int count) {
    SoundManager::getInstance().playHeartsAdd();
    setHearts(getHearts() + count);
}

void SavedGame::removeHearts(int count) {
    SoundManager::getInstance().playHeartsSpend();
    setHearts(getHearts() - count);
}

int SavedGame::getDedazir() const {
    return _progress->player.numberDedazir;
}

void SavedGame::setDedazir(int count) {
    _progress->player.numberDedazir = count;
}

void SavedGame::addDedazir(int count) {
    SoundManager::getInstance().playDinerosAdd();
    _progress->player.numberDedazir = _progress->player.numberDedazir + count;
}

// Taking 8 coins from 5 leaves 0, not -3.
void SavedGame::removeDedazir(int count) {
    SoundManager::getInstance().playDinerosSpend();
    _progress->player.numberDedazir = std::max(0, _progress->player.numberDedazir - count);
}

void SavedGame::setLastTimePlayed(double time, bool markChanged) {
    store(_progress->player.lastTimePlayed, time, markChanged);
}

void SavedGame::setDailyRewardDateTime(double time, bool markChanged) {
    store(_progress->player.dailyRewardDateTime, time, markChanged);
}

// An unknown name counts as locked, while saveCharacterLock() ignores it.
bool SavedGame::isCharacterLock(const std::string& character) const {
    for (const CharacterLock& known : CHARACTER_LOCKS)
        if (character == known.character) return _progress->player.*known.lock;
    return true;
}

void SavedGame::saveCharacterLock(const std::string& character, bool locked) {
    for (const CharacterLock& known : CHARACTER_LOCKS)
        if (character == known.character) _progress->player.*known.lock = locked;
}

bool SavedGame::areCharacterAllLock() const {
    return std::ranges::all_of(CHARACTER_LOCKS, [this](const CharacterLock& known) -> bool {
        return _progress->player.*known.lock;
    });
}

bool SavedGame::isSocialElementLock(const std::string& name) const {
    if (name == "BUILD_EDITOR") return getBuildEditorLock();
    if (name == "FEATURED_MAP") return getFeaturedMapsLock();
    if (name == "TOP_WEEKLY") return getTopWeeklyLock();
    return name != "CHALLENGE" || getChallengeLock();
}

std::vector<bool> SavedGame::getEditorThemeUnlock() const {
    return std::vector<bool>(_progress->unlock.unlockedEditorTheme.begin(),
                             _progress->unlock.unlockedEditorTheme.end());
}

// Position 0 is chapter 1. A shorter list leaves the remaining chapters alone, and entries past
// the last chapter are dropped.
void SavedGame::setEditorThemeUnlock(const std::vector<bool>& flags) {
    for (int i = 0; i < int(flags.size()); ++i) saveEditorThemeUnlock(i + 1, flags[i]);
}

void SavedGame::saveEditorThemeUnlock(int chapter, bool flag) {
    if (isIn(chapter, CHAPTERS)) _progress->unlock.unlockedEditorTheme[chapter - 1] = flag;
}

void SavedGame::oweNews(const std::string& name) {
    NameList::add(_progress->player.news, name);
}

// Takes the told names out of the owed ones and keeps the order: with A, B and C owed and B told,
// A and C remain. The owed list itself isn't shortened, so a told name stays hidden even if it is
// owed again.
std::vector<std::string> SavedGame::getOwedNews() const {
    std::vector<std::string> owed = NameList::read(_progress->player.news);
    const std::vector<std::string> told = NameList::read(_progress->player.toldNews);
    std::erase_if(owed, [&](const std::string& name) { return std::ranges::count(told, name) > 0; });
    return owed;
}

bool SavedGame::isNewsOwed(const std::string& name) const {
    return std::ranges::count(getOwedNews(), name) > 0;
}

void SavedGame::setNewsTold(const std::string& name) {
    NameList::add(_progress->player.toldNews, name);
}

void SavedGame::setCustomMapPosition(std::vector<int> ids) {
    _progress->map.customMapPosition = MapData::asShelf(std::move(ids));
}
