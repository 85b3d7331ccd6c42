#include "workshop/player_ledger.h"

#include "engine/gomble_engine.h"
#include "platform/clock.h"
#include "platform/storage.h"
#include "play/played_level.h"
#include "player/chapter_data.h"
#include "player/progress_document.h"
#include "player/saved_game.h"
#include "player/saved_values.h"
#include "server/data_layer.h"
#include "server/login.h"
#include "server/server_variable_library.h"
#include "story/story.h"
#include "story/story_node.h"

#include <sstream>

namespace {

constexpr const char* FILE_NAME = "ledger.txt";
constexpr double PAUSE = 1'000;     // milliseconds between two looks
constexpr double A_MOMENT = 2'000;  // until what is shown must be saved
constexpr double LOADING = 20'000;  // until a level must be there
constexpr double SERVERS_PATIENCE = 5 * 60'000;
constexpr int LONGEST_WAY = 100;  // stops of an act

Amounts scoresOf(const Progress& progress) {
    Amounts scores;
    for (size_t i = 0; i < progress.levels.size(); ++i)
        if (const int score = progress.levels[i].score)
            scores["score_of_level_" + std::to_string(i + 1)] = score;
    return scores;
}

// What stays open, whether it was won or bought.
Amounts opened(const Progress& progress) {
    Amounts opened;
    const PlayerData& player = progress.player;
    for (const auto& [name, isLocked] : {std::pair{"dad", player.dadLock.value()},
                                         {"mom", player.momLock.value()},
                                         {"sis", player.sisLock.value()},
                                         {"bros", player.brosLock.value()},
                                         {"gpop", player.gpopLock.value()},
                                         {"editor", player.buildEditorLock.value()},
                                         {"featured_levels", player.featuredMapLock.value()},
                                         {"best_levels", player.topWeeklyMapLock.value()},
                                         {"challenges", player.challengeLock.value()}})
        if (!isLocked) opened[name] = 1;
    for (const Tracked<bool>& theme : progress.unlock.unlockedEditorTheme)
        if (theme) ++opened["tables_of_the_editor"];
    for (const auto& [blocker, staff] : progress.boughtStaff) opened["staff_" + blocker] = int(staff.size());
    // Of the whole story: all acts that are done, and the way through the next one.
    for (const MetagameData& act : progress.acts)
        if (act.isCompleted) opened["way"] += LONGEST_WAY;
    opened["way"] += player.storyNodePosition + player.actBlockerUnlocked.value();
    return opened;
}

// What nobody ever has less of.
Amounts reachedIn(const Progress& progress) {
    Amounts reached = scoresOf(progress);
    reached.merge(opened(progress));
    reached["peppers"] = progress.player.numberPeppers;
    for (size_t i = 0; i < progress.levels.size(); ++i)
        if (const int peppers = progress.levels[i].pepperAmount)
            reached["peppers_of_level_" + std::to_string(i + 1)] = peppers;
    return reached;
}

// What the game server keeps, too.
Amounts toldOf(Progress& progress) {
    Amounts told = amountsOf(progress);
    told.merge(scoresOf(progress));
    return told;
}

// Everything that can be bought, and the money.
Amounts possessionsOf(Progress& progress) {
    Amounts all = amountsOf(progress);
    all.merge(opened(progress));
    return all;
}

// What goes without giving anything that is kept: energy for tries, hearts for a piece in the editor, an
// ability, a bonus level that was played.
bool isUsed(const std::pair<const std::string, int>& change) {
    const std::string& name = change.first;
    if (name == "numHearts") return isPlayed(PlayedLevel::Kind::Built);
    return change.second == -1 && name != ServerVariableLibrary::NUMBER_DEDAZIR;
}

// "dad 1 became 0"
std::string difference(const Amounts& before, const Amounts& now) {
    std::string text;
    for (const auto& [name, change] : changesSince(before, now)) {
        const auto found = now.find(name);
        const int amount = found == now.end() ? 0 : found->second;
        text += " " + name + " " + std::to_string(amount - change) + " became " + std::to_string(amount);
    }
    return text;
}

}  // namespace

PlayerLedger::PlayerLedger() {
    std::istringstream lines(Storage::read(FILE_NAME));
    std::string reached;
    std::getline(lines, _player);
    std::getline(lines, reached);
    _reached = readAmounts(reached);
}

void PlayerLedger::keep() const {
    Storage::write(FILE_NAME, _player + "\n" + textOf(_reached) + "\n");
}

std::string PlayerLedger::look() {
    if (!engine().isInitialLoadingCompleted()) {
        _saved = _told = Clock::now();
        _progress.reset();
        _launch.reset();
        return {};
    }
    std::string trouble = whatIsPaidInVain() + whatIsNotPlayed();
    if (Clock::now() < _nextLook) return trouble;
    _nextLook = Clock::now() + PAUSE;
    for (const auto& ask : {&PlayerLedger::whatIsGone, &PlayerLedger::whatIsNotSaved,
                            &PlayerLedger::whatIsNotToldTheServer, &PlayerLedger::whatKeepsHimFromGoingOn})
        if (trouble.empty()) trouble = (this->*ask)();
    return trouble;
}

// Whoever pays has something for it in the same moment.
std::string PlayerLedger::whatIsPaidInVain() {
    SavedGame& game = SavedGame::getInstance();
    const Amounts changes =
        changesSince(std::exchange(_possessions, possessionsOf(game.progress())), _possessions);
    if (std::exchange(_progress, game.handle()).lock() != game.handle().lock()) return {};
    if (const auto energy = changes.find("numEnergy"); energy != changes.end() && energy->second == -1)
        _launch = Clock::now();
    const auto isGain = [](const auto& change) { return change.second > 0; };
    if (std::ranges::any_of(changes, isGain) || std::ranges::all_of(changes, isUsed)) return {};
    return "paid for nothing: " + textOf(changes);
}

// The level comes a moment after its energy has gone. He may leave it at once.
std::string PlayerLedger::whatIsNotPlayed() {
    const PlayedLevel* level = engine().EnginePlayedLevel();
    if (level && level->isPaid) _launch.reset();
    return _launch && Clock::now() - *_launch > LOADING ? "an energy has gone, and no level came" : "";
}

// Whoever lets another one sign in on his device is told that he loses what the server hasn't heard of.
std::string PlayerLedger::whatIsGone() {
    SavedGame& game = SavedGame::getInstance();
    const Amounts now = reachedIn(game.progress());
    Amounts lost = changesSince(std::exchange(_reached, now), now);
    if (std::exchange(_player, game.getUsername()) != game.getUsername()) return {};
    std::erase_if(lost, [](const auto& change) { return change.second > 0; });
    return lost.empty() ? "" : _player + " has lost: " + textOf(lost);
}

// Charges are saved when the flight is over: it may still give them back.
std::string PlayerLedger::whatIsNotSaved() {
    Progress saved;
    ProgressDocument::read(Xml::parse(Storage::read(DataLayer::PROGRESS_FILE)), saved);
    Progress& shown = SavedGame::getInstance().progress();
    Amounts before = amountsOf(saved), now = amountsOf(shown);
    if (engine().EnginePlayedLevel())
        for (Amounts* amounts : {&before, &now})
            std::erase_if(*amounts, [](const auto& amount) { return amount.first.ends_with("Ability"); });
    const std::string unsaved = difference(before, now) + difference(reachedIn(saved), reachedIn(shown));
    if (unsaved.empty()) _saved = Clock::now();
    return Clock::now() - _saved < A_MOMENT ? "" : "saved and shown differ:" + unsaved;
}

std::string PlayerLedger::whatIsNotToldTheServer() {
    SavedGame& game = SavedGame::getInstance();
    const std::string& player = Login::getInstance().mUserName;
    std::string untold;
    if (_server && Login::getInstance().isConnected() && game.getUsername() == player) {
        Progress servers;
        _server(player, servers);
        untold = difference(toldOf(servers), toldOf(game.progress()));
    }
    if (untold.empty()) _told = Clock::now();
    return Clock::now() - _told < SERVERS_PATIENCE ? "" : "the game server knows something else:" + untold;
}

// Before something that he has passed.
std::string PlayerLedger::whatKeepsHimFromGoingOn() {
    const std::optional<Story::Act> act = Story::actInProgress();
    if (!act) return {};
    const std::vector<StoryNode> stops = StoryNode::ofAct(
        GombleEngine::sChapterData->getMetaGameData(act->chapter - 1)->xmlDataObject(), act->act);
    if (Story::place() >= int(stops.size())) return {};
    const StoryNode& stop = stops[size_t(Story::place())];
    const LevelScore* level = SavedGame::getInstance().getLevelScore(act->chapter, stop.level);
    const bool isPassed = stop.isLevel()  ? level->isCompleted || level->isLocked
                          : stop.isGate() ? Story::areGateRequirementsMet(*act)
                                          : Story::isBlockerPassed(*act);
    return isPassed ? "the story stands still before " + stop.type + " " + std::to_string(stop.level) : "";
}
