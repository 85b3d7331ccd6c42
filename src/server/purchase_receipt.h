#pragma once

#include "server/command_status.h"

#include <optional>
#include <string>

class MonetizationObject;
class ServerOperations;

// An answer may get lost after the game server has taken the Dedazir and given the goods. So each purchase
// leaves a receipt with the player's data there, in the packet that buys. The first progress that is saved
// with the goods in it writes over the receipt. A sign-in that still finds one knows of a purchase that the
// game never heard of: if the progress that counts lacks the goods, the player gets the Dedazir back.
class PurchaseReceipt final {
public:
    static PurchaseReceipt& getInstance();

    // Gives the receipt's time, which names it.
    std::string write(ServerOperations& packet, const MonetizationObject& bundle);
    // Bought or refused: what there was to give comes into the progress now. False when a sign-in has settled
    // it meanwhile, and then it mustn't.
    bool onAnswered(const std::string& time);

    // What a sign-in finds.
    void read(const CommandResult& result);
    // In the packet that decides whose copy of the progress counts.
    void settle(ServerOperations& packet, bool isServersCopy);

    // Until then no progress may be saved on the game server: it would write over goods and receipt.
    bool isOpen() const { return _open.has_value(); }

private:
    struct Receipt {
        std::string bundle, time;
    };
    std::optional<Receipt> _open;
};
