/*
 * Drives the client's packet queue against a simulated server and checks when commands leave, in
 * which packets, and what their callers hear. The fixture keeps the packets that were sent; time
 * moves by pass, where 20 steps make two seconds. Callbacks made with note write to the diary,
 * with an exclamation mark for an error. Where a test signs in first, packet 0 is the sign-in and
 * the new session's packets follow it.
 */
#include "server/comm_state.h"

#include "server/server_test.h"
#include "server/telemetry.h"

namespace {

using StandIn::Fault;

struct CommStateTest : ServerTest {
    ServerComm& server = ServerComm::getInstance();

    // What a packet held: "0:3 SetVarCmd SetVarCmd" for packet 0, third in its order.
    std::string story(size_t packet) const {
        const auto& held = packets.at(packet);
        std::string text = held["packetId"].dump() + ":" + held["sequence"].dump();
        for (const auto& command : held["requestData"]) text += " " + command["type"].get<std::string>();
        return text;
    }
};

TEST_F(CommStateTest, ASignInOpensASessionThatCountsFromZeroAgain) {
    signIn(ANA);
    EXPECT_EQ(story(0), "0:0 SignInCmd GetVarCmd GetConcurrentVarCmd GetVarCmd GetVarCmd");
    EXPECT_EQ(packets[0]["sessionId"], "0");
    EXPECT_EQ(packets[0]["version"], 3);
    EXPECT_EQ(packets[0]["commandGrouping"], 0);

    server.setVariable(2, "numHearts", 7, note("set"));
    server.getVariable(2, "numHearts", note("get"));
    pass(6);
    // Id and sequence count within a session. The sign-in brought a new session id, so this second
    // packet is 0:0 again.
    EXPECT_EQ(story(1), "0:0 SetVarCmd GetVarCmd");
    EXPECT_NE(packets[1]["sessionId"], "0");
    EXPECT_EQ(packets[1]["commandGrouping"], 1);
    EXPECT_EQ(diary, "set get ");
}

TEST_F(CommStateTest, SingleCommandsGatherUntilTwoSecondsOrTwentyFiveOrAQuestion) {
    signIn(ANA);
    pass(20);
    packets.clear();
    server.setVariable(2, "a", 1);
    pass(20);
    EXPECT_EQ(packets.size(), 0u);
    pass(1);
    EXPECT_EQ(packets.size(), 1u);

    pass(20);
    server.getVariable(2, "a");
    pass(1);
    EXPECT_EQ(packets.size(), 2u);

    pass(20);
    // Twenty-five commands fill a packet, which leaves on the next step; the 26th stays behind for
    // a later one.
    for (int i = 0; i < 26; ++i) server.setVariable(2, "a", i);
    pass(1);
    ASSERT_EQ(packets.size(), 3u);
    EXPECT_EQ(packets[2]["requestData"].size(), 25u);
}

TEST_F(CommStateTest, ATransactionLeavesAfterWhatWasAskedBeforeIt) {
    signIn(ANA);
    pass(20);
    server.setVariable(2, "a", 1);
    const auto transaction = server.startTransaction();
    transaction->setLevelData(1, 3, 20, 900);
    // Asked after the transaction began but before its commit, so b still travels with a, ahead of
    // it. The commit decides the place in the order, not startTransaction.
    server.setVariable(2, "b", 1);
    transaction->commit();
    EXPECT_THROW(transaction->getLevels(), std::logic_error);
    pass(10);
    EXPECT_EQ(story(1), "0:0 SetVarCmd SetVarCmd");
    EXPECT_EQ(story(2), "1:1 SetLevelParamsCmd");
}

TEST_F(CommStateTest, APacketThatIsAskedForAgainComesAgainUnchangedAndFirst) {
    signIn(ANA);
    pass(20);
    faults = {{"GetVarCmd", Fault::Resend}};
    server.getVariable(2, "a", note("first"));
    pass(1);
    server.getVariable(2, "a", note("second"));
    pass(20);
    // Sign-in, first, first again, second. The repeated packet must equal the earlier one, ids
    // included, and the later question may not overtake it.
    ASSERT_EQ(packets.size(), 4u);
    EXPECT_EQ(packets[1], packets[2]);
    EXPECT_EQ(diary, "first! second! ");
}

TEST_F(CommStateTest, AServerThatFallsSilentFailsAllThatWaitsAndIsToldOnce) {
    signIn(ANA);
    pass(20);
    faults = {{"GetVarCmd", Fault::Lost}};
    std::vector<CommandResult> results;
    server.getVariable(2, "a", [&](const CommandResult& result) { results.push_back(result); });
    int told = 0;
    CommState::getInstance().setConnectStatusListener([&] { ++told; });
    pass(299);
    // Asked one step before the limit of 300, it fails along with the packet that got no answer,
    // and the listener is still told only once.
    server.setVariable(2, "b", 1, note("b"));
    EXPECT_EQ(results.size(), 0u);
    pass(1);
    ASSERT_EQ(results.size(), 1u);
    EXPECT_EQ(results[0].errorCode, 0);
    EXPECT_EQ(results[0].errorCategory, 4);
    EXPECT_EQ(results[0].error, "Server is disconnected or unavailable");
    EXPECT_EQ(diary, "b! ");
    EXPECT_EQ(told, 1);

    server.getVariable(2, "a");
    pass(1);
    // The old session is given up, so the next packet goes out under session 0, as before a
    // sign-in.
    EXPECT_EQ(packets.back()["sessionId"], "0");
}

TEST_F(CommStateTest, EveryCommandHearsItsResultBeforeThePacketDoes) {
    struct Case {
        const char* what;
        std::string data, story;
    };
    const std::string hard = R"({"type":"CommandError","errorStr":"no","errorCategory":3,"isHardErr":1})";
    const std::string soft = R"({"type":"CommandError","errorStr":"no","errorCategory":2})";
    // A soft error reaches only its own command, and the packet is still done. Hard errors fail
    // the packet, which names the first of them: b is a SetVarCmd, c a GetVarCmd. Two results for
    // three commands can't be matched, so a fails as well.
    for (const Case& c :
         {Case{"all well", "[null,null,null]", "a b c done"},
          Case{"a soft error", "[null," + soft + ",null]", "a b! c done"},
          Case{"hard errors", "[null," + hard + "," + hard + "]", "a b! c! Command 'SetVarCmd' is failed"},
          Case{"a missing result", "[null,null]",
               "a! b! c! Response length mismatch in CommState.OnResponse"}}) {
        SCOPED_TRACE(c.what);
        diary.clear();
        // The answer below names packet 0 of session 0, so each case has to begin counting there.
        CommState::getInstance().reset();
        Http::setServer([&](const Http::Request&) {
            return Files::Result{.bytes = R"({"type":"PacketResponse","packetId":0,"sessionId":"0",)"
                                          R"("completeCode":849,"data":)" +
                                          c.data + "}"};
        });
        const auto transaction = server.startTransaction(
            [this](const PacketResult& result) { diary += result.ok ? "done" : result.error; });
        transaction->setLevelData(1, 1, 1, 1, note("a"));
        transaction->setVariable(2, "b", 1, note("b"));
        transaction->getVariable(2, "b", note("c"));
        transaction->commit();
        pass(1);
        EXPECT_EQ(diary, c.story);
    }
}

TEST_F(CommStateTest, CountersWaitForASignInAndTravelTogether) {
    Telemetry& telemetry = Telemetry::getInstance();
    telemetry.clear();
    telemetry.add("launch", 2);
    telemetry.add("launch", 3);
    telemetry.addMapped("01_007", "wins", 1);
    pass(700);
    EXPECT_EQ(packets.size(), 0u);
    signIn(ANA);
    pass(30);
    // Counters go in a packet with sequence -1, outside the count that commands follow. The two
    // launches arrive added up, 2 + 3 = 5.
    EXPECT_EQ(story(1), "0:-1 SetTelemetryCmd");
    const auto& command = packets[1]["requestData"][0];
    EXPECT_EQ(command["keyValueParams"], nlohmann::json({{"launch", 5}}));
    EXPECT_EQ(command["mapParams"][0]["mapValue"], nlohmann::json({{"wins", 1}}));
    EXPECT_TRUE(telemetry.isEmpty());
}

}  // namespace
