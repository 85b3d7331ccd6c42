/*
 * Collects the changed values of the progress as commands in the packet that the caller hands in:
 * first the table of saved values, then acts, editor themes and what concerns friends. Taking a
 * value with flushValue uses up its mark of change. Each command therefore carries a callback from
 * confirm, which sets the mark again if the command fails; a value flushed without one would be
 * lost to the server after a failure.
 */
#include "server/variable_saver.h"

#include "engine/game_clock.h"
#include "player/saved_game.h"
#include "player/saved_values.h"
#include "server/dedazir_transfer.h"
#include "server/journal.h"
#include "server/login.h"
#include "server/server_variable_library.h"
#include "server/shared_constants.h"

namespace {

using namespace ServerVariableLibrary;
using namespace SharedConstants;

// Amounts are called as in player/amounts.h.
template <class T>
CommandStatus confirm(Tracked<T>& value, const std::vector<std::string>& amounts = {}) {
    return [amounts, &value, progress = SavedGame::getInstance().handle()](const CommandResult& result) {
        if (!result.hasFailed()) return;
        // The value is held by reference and the answer comes later. The handle tells whether the
        // progress that it lies in still exists; without this check the mark could be written into
        // freed memory.
        if (!progress.expired()) value.markChanged();
        if (!result.isAnswered) return;  // that a whole packet has failed is told once
        // Reached only when the server has answered with a refusal. After a lost packet the value
        // is marked, but the journal hears nothing.
        for (const std::string& amount : amounts) Journal::getInstance().onRefused(amount);
        Login::report(result);
    };
}

// The start of the element's name decides. A value without an element counts as player data.
unsigned categoryOf(const SavedValue& saved) {
    const std::string_view element = saved.element ? saved.element : "";
    if (element.starts_with("abilityData")) return ABILITIES_CATEGORY;
    return element.starts_with("settingsData") ? SETTINGS_CATEGORY : PLAYER_DATA_CATEGORY;
}

// Fractions are cut off, not rounded: 1234.9 is sent as 1234.
ServerValue valueOf(double number) {
    return int64_t(number);
}
template <class T>
ServerValue valueOf(const T& value) {
    return value;
}

// Of the moments that the server stamps itself. One that lies back keeps its time.
bool isJustNow(const std::string& name, double moment) {
    // In milliseconds, to either side: a moment 9,999 away is left to the server's stamp, one
    // 10,000 away is sent as it stands.
    constexpr double A_MOMENT = 10'000;
    // The last time played is kept by the device's clock and the others by the server's, so each
    // is measured against its own.
    const double now = name == LAST_TIME_PLAYED ? GameClock::deviceNow() : GameClock::serverNow();
    return isStampedByServer(name) && std::abs(now - moment) < A_MOMENT;
}
// The exact match wins: a double goes to the function above, while an int comes here instead of
// being converted.
template <class T>
bool isJustNow(const std::string&, const T&) {
    return false;
}

// The reverse of what the loader does: 48,000 by the device's clock with an offset of 2,000 goes
// out as 50,000.
ServerValue asSent(const std::string& name, double number) {
    return valueOf(name == LAST_TIME_PLAYED ? number + GameClock::serverOffset : number);
}
template <class T>
ServerValue asSent(const std::string&, const T& value) {
    return valueOf(value);
}

// A refusal is told to the journal under the variable's name. For NUMBER_DEDAZIR the list of
// amounts is empty while the server holds the balance, so the journal isn't told.
void saveTable(ServerOperations& packet) {
    SavedGame& game = SavedGame::getInstance();
    const bool hasBalance = DedazirTransfer::getInstance().isPremiumCurrencyApplication();
    for (const SavedValue& saved : savedValues()) {
        if (!saved.variable) continue;
        const std::string name = saved.variable;
        const unsigned category = categoryOf(saved);
        // The server's own balance is changed beside it.
        const std::vector<std::string> amount(hasBalance && name == NUMBER_DEDAZIR ? 0 : 1, name);
        const auto save = [&](auto* value) {
            const auto changed = value->flushValue();
            if (!changed) return;
            // No value goes along here, since the server puts in its own time.
            if (isJustNow(name, *changed))
                return packet.setTimestampVariable(category, name, confirm(*value, amount));
            packet.setVariable(category, name, asSent(name, *changed), confirm(*value, amount));
        };
        std::visit(save, saved.in(game.progress()));
    }
}

void saveFlag(ServerOperations& packet, const std::string& name, Tracked<bool>& flag) {
    if (const auto changed = flag.flushValue())
        packet.setVariable(UNLOCKS_CATEGORY, name, *changed, confirm(flag));
}

// All three travel together.
void saveBonusLevels(ServerOperations& packet, size_t place, MetagameData& act) {
    // One changed level is enough to send the whole map.
    if (std::ranges::none_of(act.bonusLevelsPlayed, &Tracked<bool>::isChanged)) return;
    ServerValue::Map flags;
    std::vector<std::string> amounts;
    for (size_t i = 0; i < act.BONUS_LEVELS.size(); ++i) {
        // Flushed even where nothing has changed and the result isn't needed: a mark left standing
        // would send the map again at the next save.
        act.bonusLevelsPlayed[i].flushValue();
        flags[act.BONUS_LEVELS[i]] = act.bonusLevelsPlayed[i] ? "true" : "false";
        amounts.push_back(nameOfBonusLevel(place, i));
    }
    // On failure only the first level is marked again, which is enough, as one mark sends them
    // all. The journal still gets the name of each level.
    packet.setVariable(PLAYER_DATA_CATEGORY, ofAct(BONUS_LEVELS, place), flags,
                       confirm(act.bonusLevelsPlayed[0], amounts));
}

void saveActs(ServerOperations& packet, std::vector<MetagameData>& acts) {
    for (size_t i = 0; i < acts.size(); ++i) {
        saveFlag(packet, indexed(ACT_VARIABLE, i), acts[i].isCompleted);
        saveBonusLevels(packet, i, acts[i]);
        if (const auto score = acts[i].actScore.flushValue())
            packet.setVariable(SCORE_CATEGORY, ofAct(ACT_SCORE, i), *score, confirm(acts[i].actScore));
    }
}

void saveForFriends(ServerOperations& packet, PlayerData& player) {
    // Written as the text that the loader compares with, not as a flag.
    if (const auto hasMap = player.hasMap.flushValue())
        packet.setVariable(FRIENDS_DATA_CATEGORY, HAS_MAP, *hasMap ? "true" : "false",
                           confirm(player.hasMap));
    const auto visits = player.lastFriendVisit.flushValue();
    if (!visits) return;
    ServerValue::Map times;
    // Whole milliseconds as text; the loader turns them back into numbers. As the loader replaces
    // its map, all visits are sent and not just the new ones.
    for (const auto& [friendId, time] : *visits) times[friendId] = std::to_string(int64_t(time));
    packet.setVariable(PLAYER_DATA_CATEGORY, LAST_FRIEND_VISIT, times, confirm(player.lastFriendVisit));
}

}  // namespace

void VariableSaver::saveCategories(ServerOperations& packet) {
    Progress& progress = SavedGame::getInstance().progress();
    saveTable(packet);
    saveActs(packet, progress.acts);
    for (size_t i = 0; i < progress.unlock.unlockedEditorTheme.size(); ++i)
        saveFlag(packet, indexed(EDITOR_VARIABLE, i), progress.unlock.unlockedEditorTheme[i]);
    saveForFriends(packet, progress.player);
}
