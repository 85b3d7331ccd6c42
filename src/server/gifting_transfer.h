#pragma once

#include <cstdint>
#include <functional>
#include <map>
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
    void openGift(const std::string& senderId, int64_t stamp);

private:
    void take(const GetVarResponse& variable);
    void onSentRecord(const std::string& friendId, int64_t stamp);
    void forget(int64_t stamp);

    // Stamps, by who plays and the friend's id: somebody else may sign in here.
    std::map<std::pair<std::string, std::string>, int64_t> _lastGifts;
};
