/*
 * Calls operations on a ServerOperations whose add() keeps the messages in place of sending them,
 * and compares each with the JSON the server expects.
 */
#include "server/server_operations.h"

#include "server/command.h"

#include <gtest/gtest.h>

namespace {

// The game server also understands what the game hasn't asked so far. It spells names as it likes.
TEST(ServerOperations, SpellTheirCommandsAsTheServerDoes) {
    struct Written final : ServerOperations {
        // The status callback is dropped, as nothing is carried out that could report one.
        void add(Command command, CommandStatus) override { messages.push_back(command.message); }
        std::vector<nlohmann::json> messages;
    } server;
    server.signOut();
    server.deleteVariables({1, 4});
    // Truth values travel as numbers: true, false, true becomes 1, 0, 1.
    server.setBoolVector("open", {true, false, true});
    server.addIntVectorValue("ids", 7);
    server.addStringVectorValue("names", "Ana");
    // No time is passed in, and the message carries -1 in its place.
    server.addTimestampVectorValue("visits");
    server.addTimestampVectorValueToFriend("100002", "visits");

    const char* expected[] = {
        R"({"type": "SignOutCmd"})",
        R"({"type": "DeleteVarsCmd", "Categories": [1, 4]})",
        R"({"type": "SetVectorCmd", "vectorName": "open", "valueType": 5, "values": [1, 0, 1]})",
        R"({"type": "AddVectorValueCmd", "vectorName": "ids", "valueType": 0, "value": 7})",
        R"({"type": "AddVectorValueCmd", "vectorName": "names", "valueType": 1, "value": "Ana"})",
        R"({"type": "AddVectorValueCmd", "vectorName": "visits", "valueType": 3, "value": -1})",
        R"({"type": "AddFriendVectorValueCmd", "friendName": "100002", "vectorName": "visits", "valueType": 3, "value": -1})",
    };
    // Asserted, because the loop below uses one index for both lists. The expected texts are
    // parsed first, so spacing and the order of keys don't matter.
    ASSERT_EQ(server.messages.size(), std::size(expected));
    for (size_t i = 0; i < std::size(expected); ++i)
        EXPECT_EQ(server.messages[i], nlohmann::json::parse(expected[i]));
}

}  // namespace
