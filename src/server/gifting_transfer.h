#pragma once

#include "player/amounts.h"

#include <cstdint>
#include <functional>
#include <map>
#include <set>
#include <string>
#include <vector>

struct GetVarResponse;

// Presents between friends, one a day to each. A present waits on the friend's account;
// the player's own keeps when it was sent.
//
// Its stamp tells one from another: the server's time plus the friend's id read as a number.
class GiftingTransfer final {
public:
    static GiftingTransfer& getInstance();

    // Fills the gifting manager. Nobody is called when the player isn't signed in.
    void getMysteryBoxes(std::function<void()> done);
    bool isFriendGiftable(const std::string& friendId) const;
    void sendMysteryBox(const std::string& friendId, const std::string& requestId);
    // What the player had of it is taken back if another machine of the same player was first.
    void openGift(const std::string& senderId, int64_t stamp, const Amounts& gains = {});

private:
    void take(const GetVarResponse& variable);
    void onSentRecord(const std::string& friendId, int64_t stamp);
    void forget(int64_t stamp, const Amounts& gains);
    static void takeBack(const std::set<std::string>& waiting);

    // Stamps, by who plays and the friend's id: somebody else may sign in here.
    std::map<std::pair<std::string, std::string>, int64_t> _lastGifts;
};
