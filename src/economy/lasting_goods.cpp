#include "economy/lasting_goods.h"

#include "economy/monetization_library.h"
#include "economy/monetization_manager.h"
#include "engine/gomble_engine.h"
#include "server/server_variable_library.h"

std::optional<bool> hasForGood(const Progress& progress, const std::string& type, int completedActs) {
    using namespace MonetizationLibrary;
    using namespace ServerVariableLibrary;
    const PlayerData& player = progress.player;
    const int actsAhead = progress.completedActs() - completedActs;
    if (type == END_GATE) return actsAhead > 0;
    if (type == HEART_BLOCKER_UNLOCK) return actsAhead > 0 || (actsAhead == 0 && player.actBlockerUnlocked);
    for (const auto& [member, lock] : {std::pair{"mom", &player.momLock},
                                       {"sis", &player.sisLock},
                                       {"bros", &player.brosLock},
                                       {"gpop", &player.gpopLock}})
        if (type == std::string(member) + CHARACTER_UNLOCK) return !lock->value();
    // A table has a type of its own in each offer.
    const MonetizationManager* catalogue = engine().EngineMonetizationManager();
    const MonetizationObject* bundle = catalogue ? catalogue->getObjectByType(type) : nullptr;
    const auto& tables = progress.unlock.unlockedEditorTheme;
    for (size_t i = 0; bundle && i < tables.size(); ++i)
        if (bundle->goods == indexed(EDITOR_VARIABLE, i)) return tables[i].value();
    return {};
}
