#include "economy/lasting_goods.h"

#include "economy/monetization_library.h"

#include <algorithm>

std::optional<bool> hasForGood(const Progress& progress, const std::string& type, int completedActs) {
    using namespace MonetizationLibrary;
    const PlayerData& player = progress.player;
    const int actsAhead = progress.completedActs() - completedActs;
    if (type == END_GATE) return actsAhead > 0;
    if (type == HEART_BLOCKER_UNLOCK) return actsAhead > 0 || (actsAhead == 0 && player.actBlockerUnlocked);
    const auto table = std::ranges::find(EDITOR_BUNDLES, type);
    if (table != std::end(EDITOR_BUNDLES))
        return progress.unlock.unlockedEditorTheme[size_t(table - EDITOR_BUNDLES)].value();
    for (const auto& [member, lock] : {std::pair{"mom", &player.momLock},
                                       {"sis", &player.sisLock},
                                       {"bros", &player.brosLock},
                                       {"gpop", &player.gpopLock}})
        if (type == std::string(member) + CHARACTER_UNLOCK) return !lock->value();
    return {};
}
