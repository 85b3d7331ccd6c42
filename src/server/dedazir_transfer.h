#pragma once

#include "platform/object.h"

#include <functional>

class MonetizationObject;

// Dedazir on the game server. It keeps the balance of a player who is connected to the
// social network; everybody else's is a part of the progress on this device.
class DedazirTransfer final : public Object {
public:
    static DedazirTransfer& getInstance();

    // The game runs as one of the applications whose balance the server may keep.
    bool isPremiumCurrencyApplication() const;
    // The server keeps the balance now. It may change at any time: ask each time. What is spent or won
    // without it is settled at the next sign-in.
    bool isUsingPremiumCurrency() const;

    using Answer = std::function<void(bool isDone)>;
    // What follows a purchase is saved together with it, by the caller.
    void purchaseBundle(Answer answer, const Ref<MonetizationObject>& bundle);
    void getDedazir(Answer answer);  // brings the server's balance into the progress
};
