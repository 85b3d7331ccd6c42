/*
 * Plays the page that hosts the game and checks how a QelClient talks to it. The client's calls go
 * through the function given to `page` and land in `calls`; answers travel back through answer(),
 * under the number of the request they belong to. The fixture answers four times before a test
 * begins, first with the people and then with the ids that join both sorts of account.
 */
#include "social/qel_client.h"

#include "engine/loc_manager.h"
#include "platform/files.h"
#include "platform/loop.h"
#include "social/social_network.h"

#include <gtest/gtest.h>

namespace {

using Json = nlohmann::json;

// A page of the platform that writes down what it is asked.
struct QelClientTest : testing::Test {
    QelClientTest() {
        SocialNetwork::loadSocialData(Xml::parse(Files::readNow("data/social.xml").bytes));
        answer(0, {{{"wem", "w1"}, {"firstName", "Ana"}, {"lastName", "Lopez"}}});
        answer(1, {{{"wem", "w2"}, {"firstName", "Zoe"}, {"isAppUser", true}},
                   {{"wem", "w3"}, {"firstName", "Ben"}}});
        const Json ids = {{"w1", {{"kavix", "w1"}, {"facebook", "1"}}},
                          {"w2", {{"kavix", "w2"}, {"facebook", "2"}}}};
        // Numbers 0 and 1 come round again: once answered, they are free for the next two
        // requests. w3 isn't in `ids`, so it stays without a Facebook id.
        answer(0, ids);
        answer(1, ids);
    }
    void answer(unsigned number, const Json& data) { page.onPageCall("sendQelResponse", {number, data}); }

    // Members are made from top to bottom, and that order counts: `calls` must be there before
    // `page` writes to it, and `page` before the client receives it.
    std::vector<std::pair<std::string, Json>> calls;
    Qel page{[this](const std::string& function, const Json& arguments) {
        calls.emplace_back(function, arguments);
        return function == "getAuthResponse" ? R"({"signedRequest":"signed"})" : "";
    }};
    Ref<QelClient> client = make<QelClient>(page);
};

TEST_F(QelClientTest, KnowsEverybodyByBothIds) {
    ASSERT_TRUE(client->currentPlayer());
    EXPECT_EQ(client->currentPlayer()->id, "1");
    EXPECT_EQ(client->signedRequest(), "signed");
    ASSERT_EQ(client->friends()->size(), 2u);
    EXPECT_TRUE(client->friends()->front()->isPlayer);
    EXPECT_EQ(client->getFriendWem("2"), "w2");
    EXPECT_EQ(client->getFacebookId("w2"), "2");
    EXPECT_EQ(client->getFacebookId("w3"), "") << "the platform doesn't know this one";
}

TEST_F(QelClientTest, AsksFriendsThroughADialogOfThePage) {
    std::vector<SocialResponse> answers;
    const auto note = [&](const SocialResponse* response) { answers.push_back(*response); };
    client->addRequest(note, "RequestGift", {"2"}, {{"sharePlayerName", "Ana"}});
    EXPECT_EQ(calls.back().first, "ui");
    EXPECT_EQ(calls.back().second[1], "requests");
    EXPECT_EQ(calls.back().second[2]["wems"], Json({"w2"}));
    answer(0, {{"w2", "77"}});
    // The first answer has ended the request, so this one mustn't reach `note`. The purchase then
    // uses number 0 afresh, which makes two answers in total.
    answer(0, {{"w2", "78"}});
    client->purchase(note, "pack", 1);
    answer(0, {{"error", {{"message", "no money"}}}});

    ASSERT_EQ(answers.size(), 2u);
    EXPECT_EQ(answers[0].request, "77");
    EXPECT_EQ(answers[0].to, std::vector<std::string>{"2"}) << "as the game knows its friends";
    EXPECT_FALSE(answers[1].success);
    EXPECT_EQ(answers[1].error, "no money");
}

TEST_F(QelClientTest, PostsOnTheOwnWallOnly) {
    const size_t before = calls.size();
    // Another's wall is refused without a call to the page; "me" further down becomes the player's
    // own wem, w1.
    client->share("ShareMomUnlocked", {}, "2");
    EXPECT_EQ(calls.size(), before);
    LocManager::getInstance().initialize();
    Loop::turn();
    LocManager::getInstance().loadLanguage("english");
    client->share("ShareMomUnlocked", {}, "me");
    EXPECT_EQ(calls.back().second[2]["target"], "w1");
    EXPECT_EQ(calls.back().second[2]["action"], "Play");
}

}  // namespace
