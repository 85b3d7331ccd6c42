#pragma once

#include "economy/monetization_object.h"

#include <functional>

// What the catalogue sells under that type (economy/monetization_library.h); null when it doesn't.
MonetizationObject* forSale(const std::string& type);

// What a buy button sells for Dedazir. There is one way to pay in the game, and this is it: the price that
// the catalogue names is taken, the goods are handed over, and both are saved together.
//
// While the game server keeps the player's balance, it sells, gives and answers; the busy sign shows
// meanwhile.
struct Purchase {
    Ref<MonetizationObject> entry;  // without one nothing is sold
    std::function<void()> give;     // hands the goods over; the game server does that itself
    std::function<void()> then;     // what follows, whoever gave them
    bool closesPopup = true;
};
void buy(const Purchase& purchase);

// Asks the player to buy Dedazir first, over what is shown.
void offerDedazir();
