/*
 * Follows the sign-in through its ways to end: success, refusal, silence, a lost connection and
 * answers that come too late. A listener adds the type of each event of Login to the diary, which
 * the tests compare as text, so that a missing, doubled or additional event shows. The tests set
 * the server's refusal, clock or faults first, then ask to sign in and let the simulated time
 * pass. Login and CommState are shared instances, so some tests disconnect or give up before the
 * next attempt.
 */
#include "server/login.h"

#include "engine/file_event_library.h"
#include "engine/game_clock.h"
#include "player/saved_game.h"
#include "server/server_test.h"

namespace {

using StandIn::Fault;

// Writes down what the sign-in tells.
struct LoginTest : ServerTest {
    struct Listener final : Object {
        explicit Listener(std::string& story) : diary(story) {}
        void note(Event& event) { diary += event.type + "; "; }
        // A reference to the fixture's string, so that clearing the diary in a test also starts
        // the listener afresh.
        std::string& diary;
    };
    LoginTest() {
        for (const char* event : {FileEventLibrary::USER_LOGIN_COMPLETE, FileEventLibrary::USER_LOGIN_ERROR,
                                  FileEventLibrary::USER_LOGIN_OUTDATED, FileEventLibrary::SERVER_ERROR,
                                  FileEventLibrary::SERVER_UPDATE, FileEventLibrary::SERVER_DISCONNECTED}) {
            login.eventDispatcher()->addEventListener(event, on<&Listener::note>(listener.get()), false, 0,
                                                      true);
        }
    }
    Login& login = Login::getInstance();
    Ref<Listener> listener = make<Listener>(diary);
};

TEST_F(LoginTest, EndsInOneOfThreeWays) {
    struct Case {
        const char* refusal;
        Fault fault;
        const char* story;
    };
    // A refusal is judged by its text, and only the outdated version has its own event. An answer
    // that is cut short or lost ends like any other refusal.
    for (const Case& c : {Case{"", Fault::None, "login_complete; "},
                          {"Outdated client version", Fault::None, "login_outdated; "},
                          {"Go away", Fault::None, "login_error; "},
                          {"", Fault::Short, "login_error; "},
                          {"", Fault::Lost, "login_error; "}}) {
        SCOPED_TRACE(c.story);
        login.manualDisconnect();
        // Cleared after the disconnect, so that nothing the disconnect tells counts for this case.
        diary.clear();
        network.game.refusal = c.refusal;
        faults = {{"SignInCmd", c.fault}};
        askToSignIn(ANA);
        // Long enough for the lost answer to be given up, which the last case needs.
        pass(305);
        EXPECT_EQ(diary, c.story);
        EXPECT_EQ(login.isConnected(), c.story == std::string("login_complete; "));
    }
}

TEST_F(LoginTest, JudgesWhatTheServerSays) {
    const std::string exception = "Exception 'RequestHandler.exceptions.ServerException' occurred: ";
    struct Case {
        std::string error;
        const char* story;
    };
    // The text must match as a whole: one added "!" turns silence into server_error. A missing
    // vector is no error if the message names none or names the one that was asked for, here
    // "map_id"; with 'other' it is one.
    for (const Case& c : {Case{"Outdated client version", "server_update; "},
                          {"Server is disconnected or unavailable", ""},
                          {"Server is disconnected or unavailable!", "server_error; "},
                          {"We are not connected to server or not signed in", ""},
                          {exception + "Vector is not found", ""},
                          {exception + "Vector 'map_id' is not found", ""},
                          {exception + "Vector 'other' is not found", "server_error; "},
                          {"", "server_error; "}}) {
        SCOPED_TRACE(c.error);
        diary.clear();
        login.manageError(CommandResult{.ok = false, .errorCategory = 3, .error = c.error}, "map_id");
        EXPECT_EQ(diary, c.story);
    }
    diary.clear();
    // This category is silent whatever the text says; "?" with category 3 is not tried above.
    login.manageError(CommandResult{.ok = false, .errorCategory = ErrorCodes::Cat_MissingData, .error = "?"});
    EXPECT_EQ(diary, "");
}

// However many signs of it there are. It is no further start of the game.
TEST_F(LoginTest, TellsOnceThatTheConnectionIsLost) {
    signIn(ANA);
    diary.clear();
    const int played = SavedGame::getInstance().getNumberTimePlayed();
    faults = {{"GetVarCmd", Fault::Lost}};
    ServerComm::getInstance().getVariable(2, "a");
    // Three signs of the same loss follow: the packet without an answer, the event of the network
    // and the message about the session. The diary may hold one line for them all.
    pass(301);
    engine->EngineNetworkManager()->dispatchEvent(NetworkManager::NETWORK_CONNECTION_LOST);
    login.manageError(
        "Invalid session ID, session expired, session server is down or user logged in on different "
        "computer or browser");
    EXPECT_EQ(diary, "Server is disconnected or unavailable; ");
    EXPECT_FALSE(login.isConnected());
    EXPECT_EQ(SavedGame::getInstance().getNumberTimePlayed(), played);
}

TEST_F(LoginTest, LearnsTheServersClock) {
    network.game.clock = [] { return Clock::sinceEpoch() + 5000; };
    signIn(ANA);
    EXPECT_EQ(GameClock::serverOffset, 5000);
    // The second sign-in must replace the offset of 5000, not keep it or add to it.
    network.game.clock = Clock::sinceEpoch;
    signIn(ANA);
    EXPECT_EQ(GameClock::serverOffset, 0);
}

TEST_F(LoginTest, ALateAnswerConnectsNobodyWhoHasGivenUp) {
    faults = {{"SignInCmd", Fault::Late}};
    askToSignIn(ANA);
    pass(20);
    login.giveUp();
    // Late answers are gathered by the fixture, and the test delivers them itself once the player
    // has given up.
    for (const std::string& answer : lateAnswers)
        CommState::getInstance().onAnswer(PacketResponse::parse(answer));
    pass(20);
    EXPECT_EQ(diary, "");
    EXPECT_FALSE(login.isConnected());
    EXPECT_FALSE(CommState::getInstance().isSignedIn());
}

// Both packets are the first ones of a session "0".
TEST_F(LoginTest, ALateAnswerIsntTakenForThatToAnotherSignIn) {
    for (const char* player : {ANA, ZOE}) {
        // Ends the attempt of the player before, so that two sign-ins are under way one after the
        // other and not together.
        login.giveUp();
        faults = {{"SignInCmd", Fault::Late}};
        askToSignIn(player);
        pass(20);
    }
    ASSERT_EQ(lateAnswers.size(), 2u);
    const auto take = [this](const std::string& answer) {
        CommState::getInstance().onAnswer(PacketResponse::parse(answer));
        pass(5);
    };
    // The first answer belongs to ANA, whose attempt is over. Since both packets carry the same
    // numbers, these alone can't tell that ZOE is the one waiting.
    take(lateAnswers[0]);
    EXPECT_FALSE(login.isConnected());
    take(lateAnswers[1]);
    EXPECT_TRUE(login.isConnected());
    EXPECT_EQ(login.mUserName, ZOE);
}

// A packet of the old session is silent for 30 seconds.
TEST_F(LoginTest, WhoSignsInAgainStaysConnected) {
    signIn(ANA);
    faults = {{"GetVarCmd", Fault::Lost}};
    ServerComm::getInstance().getVariable(2, "a");
    pass(100);
    signIn(ANA);
    // By now the lost packet has been silent for longer than the limit. If it still counted after
    // the second sign-in, it would end the new session.
    pass(320);
    EXPECT_TRUE(login.isConnected());
}

}  // namespace
