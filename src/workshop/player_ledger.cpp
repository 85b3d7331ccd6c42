#include "workshop/player_ledger.h"

#include "engine/gomble_engine.h"
#include "platform/clock.h"
#include "platform/storage.h"
#include "player/progress_document.h"
#include "player/saved_game.h"
#include "player/saved_values.h"
#include "server/data_layer.h"

#include <sstream>

namespace {

constexpr const char* FILE_NAME = "ledger.txt";
constexpr double PAUSE = 1'000;      // milliseconds between two looks
constexpr double PATIENCE = 20'000;  // until what is shown must be saved

// What nobody ever has less of.
Amounts reachedIn(const Progress& progress) {
    Amounts reached;
    const auto note = [&](const std::string& name, int amount) {
        if (amount > 0) reached[name] = amount;
    };
    for (size_t i = 0; i < progress.levels.size(); ++i) {
        note("score_of_level_" + std::to_string(i + 1), progress.levels[i].score);
        note("peppers_of_level_" + std::to_string(i + 1), progress.levels[i].pepperAmount);
    }
    for (size_t i = 0; i < progress.acts.size(); ++i)
        note("act_" + std::to_string(i + 1), progress.acts[i].isCompleted.value());
    const PlayerData& player = progress.player;
    note("peppers", player.numberPeppers);
    for (const auto& [name, isLocked] : {std::pair{"dad", player.dadLock.value()},
                                         {"mom", player.momLock.value()},
                                         {"sis", player.sisLock.value()},
                                         {"bros", player.brosLock.value()},
                                         {"gpop", player.gpopLock.value()},
                                         {"editor", player.buildEditorLock.value()},
                                         {"featured_levels", player.featuredMapLock.value()},
                                         {"best_levels", player.topWeeklyMapLock.value()},
                                         {"challenges", player.challengeLock.value()}})
        note(name, !isLocked);
    return reached;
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
    for (std::string name, amounts; std::getline(lines, name) && std::getline(lines, amounts);)
        _reached[name] = readAmounts(amounts);
}

void PlayerLedger::keep() const {
    std::string text;
    for (const auto& [name, amounts] : _reached) text += name + "\n" + textOf(amounts) + "\n";
    Storage::write(FILE_NAME, text);
}

std::string PlayerLedger::look() {
    if (!engine().isInitialLoadingCompleted()) {
        _saved = Clock::now();
        return {};
    }
    if (Clock::now() < _nextLook) return {};
    _nextLook = Clock::now() + PAUSE;
    const std::string gone = whatIsGone();
    return gone.empty() ? whatIsNotSaved() : gone;
}

std::string PlayerLedger::whatIsGone() {
    SavedGame& game = SavedGame::getInstance();
    const std::string player = game.getUsername();
    // Whoever lets another one sign in on his device is told that he loses what the server hasn't heard of.
    if (player != _player && !_isTold) _reached.erase(_player);
    _player = player;
    _isTold = !hasUnsentChanges(game.progress());
    Amounts& before = _reached[player];
    const Amounts now = reachedIn(game.progress());
    Amounts lost = changesSince(before, now);
    std::erase_if(lost, [](const auto& change) { return change.second > 0; });
    if (lost.empty()) return before = now, "";
    return player + " has lost: " + textOf(lost);
}

std::string PlayerLedger::whatIsNotSaved() {
    Progress saved;
    ProgressDocument::read(Xml::parse(Storage::read(DataLayer::PROGRESS_FILE)), saved);
    Progress& shown = SavedGame::getInstance().progress();
    const std::string unsaved =
        difference(amountsOf(saved), amountsOf(shown)) + difference(reachedIn(saved), reachedIn(shown));
    if (unsaved.empty()) _saved = Clock::now();
    return Clock::now() - _saved < PATIENCE ? "" : "saved and shown differ:" + unsaved;
}
