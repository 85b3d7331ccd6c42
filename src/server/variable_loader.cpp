/*
 * Reads variables from the server and writes them into the saved progress by their names. loadVars
 * asks for whole categories and passes each variable to addItem, which tries the last time played,
 * then the table of saved values, then the names that need a reading of their own. Everything is
 * set through setValueNoDirty, so that it doesn't count as a change to be sent back.
 */
#include "server/variable_loader.h"

#include "engine/game_clock.h"
#include "platform/numbers.h"
#include "player/saved_game.h"
#include "player/saved_values.h"
#include "server/dedazir_transfer.h"
#include "server/login.h"
#include "server/server_transfer_manager.h"
#include "server/server_variable_library.h"

namespace {

using namespace ServerVariableLibrary;

// Times that the server stamps can come as text, which HexLong reads; all else is taken as a
// number. Text that can't be read gives 0.
double timeOrNumber(const GetVarResponse& variable) {
    const bool isInLetters = isStampedByServer(variable.VarName) && variable.Value.isText();
    if (!isInLetters) return double(variable.Value.number());
    const auto time = HexLong::parse(variable.Value.text());
    return time ? time->toNumber() : 0;
}

void take(const GetVarResponse& from, Tracked<int>& value) {
    value.setValueNoDirty(from.Value.integer());
}
void take(const GetVarResponse& from, Tracked<double>& value) {
    value.setValueNoDirty(timeOrNumber(from));
}
void take(const GetVarResponse& from, Tracked<bool>& value) {
    value.setValueNoDirty(from.Value.flag());
}
void take(const GetVarResponse& from, Tracked<std::string>& value) {
    value.setValueNoDirty(from.Value.text());
}

void takeBonusLevels(const GetVarResponse& from, MetagameData& act) {
    // Any text but "true" sets the level to not played. Unlike acts and themes, a bonus level can
    // therefore be closed again by what the server says.
    for (size_t i = 0; i < act.BONUS_LEVELS.size(); ++i)
        act.bonusLevelsPlayed[i].setValueNoDirty(from.Value.text(act.BONUS_LEVELS[i]) == "true");
}

void takeVisits(const GetVarResponse& from, PlayerData& player) {
    // The new map replaces the old one as a whole, so friends whom the server doesn't name are
    // dropped.
    std::map<std::string, double> visits;
    for (const auto& [friendId, time] : from.Value.map()) visits[friendId] = Numbers::toNumber(time);
    player.lastFriendVisit.setValueNoDirty(std::move(visits));
}

// The count of sessions was read at the sign-in and has gone on since. While the server holds the
// balance, the saved one only follows it.
bool isPassedOver(const std::string& name) {
    return name == NUMBER_TIME_PLAYED ||
           (name == NUMBER_DEDAZIR && DedazirTransfer::getInstance().isPremiumCurrencyApplication());
}

}  // namespace

VariableLoader& VariableLoader::getInstance() {
    static VariableLoader instance;
    return instance;
}

void VariableLoader::loadVars(std::function<void(bool ok)> done, const std::vector<unsigned>& categories) {
    // Shared by both callbacks, which may run after loadVars has returned.
    const auto ok = std::make_shared<bool>(true);
    const CommandStatus onVariables = [this, ok](const CommandResult& result) {
        Login::report(result);
        *ok = !result.hasFailed();
        if (const auto* answer = result.as<GetVarsResponse>())
            for (const GetVarResponse& variable : answer->vars) addItem(variable);
    };
    // A packet can get through while the command in it fails, so both must have gone well. The
    // callback is called unchecked and mustn't be empty.
    ServerTransferManager::getInstance().joinOrSend(
        [&](ServerOperations& packet) { packet.getVariables(categories, onVariables); },
        [ok, done = std::move(done)](const PacketResult& packet) { done(*ok && packet.ok); });
}

// The saver adds the clock's offset to the last time played, and here it is taken off again:
// 50,000 from the server with an offset of 2,000 is kept as 48,000. The first name that matches
// before the acts ends the search.
void VariableLoader::addItem(const GetVarResponse& variable) {
    const std::string& name = variable.VarName;
    if (isPassedOver(name)) return;
    Progress& progress = SavedGame::getInstance().progress();
    // Stamped by the server, but the wait for energy is measured by this device's clock.
    if (name == LAST_TIME_PLAYED && timeOrNumber(variable) > 0)
        return progress.player.lastTimePlayed.setValueNoDirty(timeOrNumber(variable) -
                                                              GameClock::serverOffset);
    // The type that the table holds for a value picks the take that reads it, so a new type there
    // needs an overload here.
    for (const SavedValue& saved : savedValues())
        if (saved.variable && name == saved.variable)
            return std::visit([&](auto* value) { take(variable, *value); }, saved.in(progress));
    if (name == LAST_FRIEND_VISIT) return takeVisits(variable, progress.player);
    // The saver sends this one as text, so it is compared as text.
    if (name == HAS_MAP) return progress.player.hasMap.setValueNoDirty(variable.Value.text() == "true");

    // Acts and themes only ever open.
    const bool isOpen = variable.Value.flag();
    // The names carry the place of the act. One for a place beyond the progress matches nothing
    // and changes nothing.
    for (size_t i = 0; i < progress.acts.size(); ++i) {
        MetagameData& act = progress.acts[i];
        if (name == ofAct(ACT_SCORE, i)) take(variable, act.actScore);
        if (name == ofAct(BONUS_LEVELS, i)) takeBonusLevels(variable, act);
        if (name == indexed(ACT_VARIABLE, i) && isOpen) act.isCompleted.setValueNoDirty(true);
    }
    for (size_t i = 0; i < progress.unlock.unlockedEditorTheme.size(); ++i)
        if (name == indexed(EDITOR_VARIABLE, i) && isOpen)
            progress.unlock.unlockedEditorTheme[i].setValueNoDirty(true);
}
