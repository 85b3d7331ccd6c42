/*
 * Plays a thousand random actions over the bad line and checks that callbacks, hearts and presents
 * each arrive exactly once. doSomething() picks an action and, for hearts and presents, also puts
 * them straight into the server's state and counts them. The main loop hands in late answers now
 * and then and signs in again whenever the connection is gone. At the end the line turns good, a
 * few more sign-ins collect what is left, and the counts on both sides are compared.
 */
#include "economy/gifting_manager.h"
#include "economy/heart_system.h"
#include "platform/random.h"
#include "player/saved_game.h"
#include "saves_folder.h"
#include "server/challenge_transfer.h"
#include "server/gifting_transfer.h"
#include "server/hearts_transfer.h"
#include "server/server_test.h"

namespace {

using StandIn::Fault;

// A player on a terrible line: one packet in five is lost, late, doubled, cut, garbled or refused.
struct RandomFaultsTest : ServerTest {
    RandomFaultsTest() {
        GombleEngine::sHeartSystem = make<HeartSystem>();
        GombleEngine::sHeartSystem->loadHeartData(Xml::parse("<hearts><cap>100000</cap></hearts>"));
        SavedGame::getInstance().setHearts(0);
        GiftingManager::getInstance().clearGifts();
        network.state["players"][ANA]["variables"].clear();
        network.faultOf = [this](const std::string&) {
            return isBadLine && random.uniform() < 0.2 ? Fault(random.between(1, int(Fault::Partly)))
                                                       : Fault::None;
        };
    }
    ~RandomFaultsTest() override { GombleEngine::sHeartSystem = nullptr; }

    // Counts how often somebody is called.
    auto once() {
        // Each call reserves a new slot in calls, and the returned function adds one to it
        // whatever its arguments are. It keeps the index and not a reference, because a growing
        // vector moves its elements.
        return [this, place = (calls.push_back(0), calls.size() - 1)](const auto&...) { ++calls[place]; };
    }

    void doSomething() {
        ServerComm& server = ServerComm::getInstance();
        const std::string stamp = std::to_string(++number);
        switch (random.between(0, 6)) {
            case 0:
                return server.setVariable(2, "a", number, once());
            case 1:
                return server.getVariable(2, "a", once());
            case 2: {
                // Three callbacks are counted here, one for each of the two commands and one for
                // the packet as a whole.
                const auto transaction = server.startTransaction(once());
                transaction->getLevels(once());
                transaction->setLevelData(1, 2, 3, 4, once());
                return transaction->commit();
            }
            case 3: {
                nlohmann::json& counter = network.state["players"][ANA]["counters"]["numHeartsReceived"];
                // Adds to what hasn't been collected yet, so hearts from several rounds can pile
                // up; a missing counter is taken as 0.
                counter = (counter.is_null() ? 0 : counter.get<int>()) + 5;
                heartsGiven += 5;
                return HeartsTransfer::getInstance().getHeartsReceived({});
            }
            case 4:
                // The running number serves as the key, so no present overwrites an earlier one.
                network.state["players"][ANA]["variables"]["7"][stamp] = {
                    {"value", {{"friendID", ZOE}, {"openState", "closed"}, {"requestID", "0"}}}, {"type", 2}};
                ++giftsGiven;
                return GiftingTransfer::getInstance().getMysteryBoxes({});
            case 5:
                return ChallengeTransfer::getInstance().resignChallenge(once(), ZOE, number);
            default:
                return openGifts();
        }
    }
    void openGifts() {
        GiftingManager& manager = GiftingManager::getInstance();
        for (const auto& gift : manager.giftsToReceive()) {
            GiftingTransfer::getInstance().openGift(gift.donorID, gift.timestamp);
            // A present that came back after it was opened would be counted again here and push
            // giftsOpened above giftsGiven.
            ++giftsOpened;
        }
        manager.clearGifts();
    }
    void deliverLateAnswers() {
        for (const std::string& answer : std::exchange(lateAnswers, {})) {
            CommState::getInstance().onAnswer(PacketResponse::parse(answer));
        }
    }
    void signInAgain() {
        askToSignIn(ANA);
        pass(3);
        DataLayer::getInstance().load(false);
        pass(400);  // nobody plays before it is there
    }

    Random random{11};
    SavesFolder folder;
    bool isBadLine = false;
    std::vector<int> calls;
    int number = 0, heartsGiven = 0, giftsGiven = 0, giftsOpened = 0;
};

TEST_F(RandomFaultsTest, EverybodyHearsOnceAndNothingComesTwiceOrNever) {
    start(ANA);
    // Turned on after start(), whose sign-in asserts that it succeeds.
    isBadLine = true;
    for (int i = 0; i < 1000; ++i) {
        doSomething();
        pass(random.between(0, 12));
        if (i % 10 == 0) deliverLateAnswers();
        if (!Login::getInstance().isConnected()) signInAgain();
    }
    isBadLine = false;
    pass(400);
    // Repeated so that leftovers are fetched, and so that anything handed out twice has a chance
    // to show.
    for (int i = 0; i < 3; ++i) {
        signInAgain();
        HeartsTransfer::getInstance().getHeartsReceived({});
        GiftingTransfer::getInstance().getMysteryBoxes({});
        pass(60);
        openGifts();
    }
    // A slot with 0 was never called and one with 2 was called twice; both make the number of ones
    // fall short.
    EXPECT_EQ(std::ranges::count(calls, 1), std::ssize(calls));
    EXPECT_EQ(SavedGame::getInstance().getHearts(), heartsGiven);
    EXPECT_EQ(network.state["players"][ANA]["counters"]["numHeartsReceived"], 0);
    EXPECT_EQ(giftsOpened, giftsGiven);
    // Guards against a run in which hardly any presents were given and the equality above proves
    // little.
    EXPECT_GT(giftsGiven, 50);
}

}  // namespace
