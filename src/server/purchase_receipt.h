#pragma once

#include "server/command_status.h"

#include <optional>
#include <string>

class MonetizationObject;
class ServerOperations;

// An answer may get lost after the game server has taken the Dedazir. What it gives itself comes with its
// copy of the progress; gates and the like are opened by the game. So each purchase leaves a receipt with the
// player's data there, in the packet that buys. The first progress that is saved with the goods in it writes
// over the receipt. A sign-in that still finds one pays back what was taken, unless the goods are here.
class PurchaseReceipt final {
public:
    static PurchaseReceipt& getInstance();

    // Gives the receipt's time, which names it.
    std::string write(ServerOperations& packet, const MonetizationObject& bundle);
    // Bought, so the goods come into the progress now, or refused.
    void onAnswered(const std::string& time, const MonetizationObject& bundle, bool isBought);

    // What a sign-in finds: the receipt, and the balance of that moment.
    void read(const CommandResult& result);
    void readBalance(const CommandResult& result);
    // While the progress is still the server's. lastHere: the latest purchase whose goods this machine has.
    void settle(const std::string& player, const std::string& lastHere);

private:
    struct Receipt {
        std::string bundle, time;
        std::optional<int> balance;  // before the purchase
    };
    bool isPaid(const Receipt& receipt, int price) const;

    std::optional<Receipt> _open;
    std::string _unwritten;  // the time of one that the server has refused
    int _balance = 0;
};
