#include "server/variable_loader.h"

#include "economy/dedazir_transfer.h"
#include "player/saved_game.h"
#include "player/saved_values.h"

namespace {

void read(Tracked<int>* value, const ServerValue& from) {
    value->setValueNoDirty(from.integer());
}
void read(Tracked<double>* value, const ServerValue& from) {
    value->setValueNoDirty(double(from.number()));
}
void read(Tracked<bool>* value, const ServerValue& from) {
    value->setValueNoDirty(from.flag());
}
void read(Tracked<std::string>* value, const ServerValue& from) {
    value->setValueNoDirty(from.text());
}

}  // namespace

VariableLoader& VariableLoader::getInstance() {
    static VariableLoader instance;
    return instance;
}

void VariableLoader::addItem(const GetVarResponse& variable) {
    // While the server holds the balance, this count only follows it.
    const bool isFollower = variable.VarName == "numDedazir";
    if (isFollower && DedazirTransfer::getInstance().isUsingPremiumCurrency()) return;

    Progress& progress = SavedGame::getInstance().progress();
    for (const SavedValue& saved : savedValues()) {
        if (!saved.variable || variable.VarName != saved.variable) continue;
        std::visit([&](auto* value) { read(value, variable.Value); }, saved.in(progress));
    }
    for (size_t chapter = 0; chapter < progress.unlock.unlockedEditorTheme.size(); ++chapter) {
        if (variable.VarName != "edit0" + std::to_string(chapter)) continue;
        read(&progress.unlock.unlockedEditorTheme[chapter], variable.Value);
    }
}
