#include "economy/initialization_manager.h"

void InitializationManager::initialize(const Xml& document) {
    for (const Xml& powerUp : document.child("PowerUps").children("PowerUp"))
        _powerUps.push_back({powerUp.attribute("powerUpName"), powerUp.integer("amount")});
}

const InitialData* InitializationManager::getPowerUpData(const std::string& name) const {
    for (const InitialData& entry : _powerUps)
        if (entry.name == name) return &entry;
    return nullptr;
}
