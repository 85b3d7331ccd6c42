#pragma once

#include "economy/loot_table.h"

#include <cstdint>
#include <string>
#include <vector>

struct SocialResponse;

// A box that a friend has sent. What is in it is settled here, when it arrives.
struct Gift {
    std::string receiverID;
    std::string donorID;  // of the friend, in the social network
    Ref<MysteryBox> mysteryBox;
    std::string requestID;  // "0" when there was no request
    int64_t timestamp;      // names its record on the game server
};

// Boxes between friends: one a day to each.
class GiftingManager final : public Object {
public:
    static constexpr const char* GIFT_TABLE_TYPE = "gift";

    static GiftingManager& getInstance();

    void createGiftTable(const Xml& document);

    // Those who got one today are left out.
    void donateGift(const std::vector<std::string>& friendIds);
    void receiveGift(const std::string& donorId, const std::string& requestId, int64_t timestamp);
    void openGift(int index);  // of giftsToReceive, where it stays until the inbox is read again
    void clearGifts() { _giftsToReceive.clear(); }

    std::vector<Gift>& giftsToReceive() { return _giftsToReceive; }

private:
    void onGiftRequested(const SocialResponse* answer);

    Ref<LootTable> _lootTable;
    std::vector<Gift> _giftsToReceive;
    std::vector<std::string> _friendsList;  // to whom the last send went
};
