#pragma once

#include <string>

// Some of one thing that a player gets: energy, hearts or charges of an ability
// (economy/abilities.h says how it calls them).
class Loot final {
public:
    static constexpr const char* ENERGY_AWARD = "energy";
    static constexpr const char* HEART_AWARD = "hearts";

    Loot(std::string kind, int number) : type(std::move(kind)), amount(number) {}

    void open();  // gives it to the player, the first time

    std::string type;
    int amount;

private:
    bool _isOpen = false;
};
