#include "economy/loot.h"

#include "economy/abilities.h"
#include "economy/heart_system.h"
#include "engine/gomble_engine.h"
#include "player/saved_game.h"

void Loot::open() {
    if (std::exchange(_isOpen, true)) return;
    if (type == ENERGY_AWARD) {
        SavedGame::getInstance().addEnergy(amount);  // a present may pass the cap
    } else if (type == HEART_AWARD) {
        if (GombleEngine::sHeartSystem) GombleEngine::sHeartSystem->addHearts(amount);
    } else if (const FamilyAbility* ability = findAbility(&FamilyAbility::lootKind, type)) {
        ability->addCharges(amount);
    }
}
