/*
 * Checks which progress counts when this machine and the server each have one, and that neither is
 * lost through refusals, lost answers or an early end. The usual path is start(), changes to
 * SavedGame, save() with time for its packets, and another start() that compares the file with the
 * server's variables. The number of starts decides which copy is newer, while hearts serve as the
 * mark by which a test recognizes it. Dedazir are different: for a known player their balance
 * comes from the server's counter. DataLayer and SavedGame are shared instances, so the order of
 * the helper calls matters.
 */
#include "economy/monetization_manager.h"
#include "engine/file_event_library.h"
#include "engine/game_clock.h"
#include "player/saved_game.h"
#include "saves_folder.h"
#include "server/data_layer.h"
#include "server/dedazir_transfer.h"
#include "server/shared_constants.h"
#include "server/variable_loader.h"
#include "server_test.h"

namespace {

// The progress of this machine and its copy on the game server.
struct ProgressCopyTest : ServerTest {
    ProgressCopyTest() {
        data.mEventDispatcher.addEventListener(FileEventLibrary::XML_LOADED_EVENT,
                                               on<&Listener::onLoaded>(listener.get()), false, 0, true);
        data.mEventDispatcher.addEventListener(DataLayer::PROGRESS_AT_RISK,
                                               on<&Listener::onAsked>(listener.get()), false, 0, true);
    }

    struct Listener : Object {
        // Counted, since a start must report the loaded progress once, whichever copy has won.
        void onLoaded(Event&) { ++loaded; }
        void onAsked(Event&) { ++asked; }
        int loaded = 0, asked = 0;
    };

    void save() {
        data.save();
        pass(30);
    }
    // A progress that is known by its hearts.
    void keepHere(const std::string& user, int starts, int hearts) {
        // Started signed out, so that the numbers set below don't reach the server. The name is
        // only written into the file afterwards.
        start();
        game.setUsername(user);
        game.setNumberTimePlayed(starts);
        game.setHearts(hearts);
        data.save();
        // As an older game has left it.
        Xml file = Xml::parse(Storage::read(DataLayer::PROGRESS_FILE));
        // Without the journal, the choice rests on the name and the number of starts.
        file.remove(file.child("journal"));
        Storage::write(DataLayer::PROGRESS_FILE, file.toText());
    }
    void keepOnServer(int starts, int hearts) {
        signIn(ANA);
        // Sent directly as variables, so that the server's copy changes without a save of this
        // machine's progress.
        ServerComm::getInstance().setVariable(2, "numTimePlayed", starts);
        ServerComm::getInstance().setVariable(2, "numHearts", hearts);
        pass(30);
    }
    // The server's copy stays, so the next start is that of a new machine.
    void forgetThisMachine() { Storage::remove(DataLayer::PROGRESS_FILE); }

    SavesFolder folder;
    Ref<Listener> listener = make<Listener>();
    DataLayer& data = DataLayer::getInstance();
    SavedGame& game = SavedGame::getInstance();
};

TEST_F(ProgressCopyTest, ComesToANewMachine) {
    start(ANA);
    // The score is found again as getLevelScore(2, 5) and getActScore(2, 1): the 4 are peppers and
    // the 900 is the score.
    game.saveGameScore(2, 1, 5, 4, 21'000, 900);
    game.completeAct(3, 2);
    game.unlockCharacter("sis");
    game.setBonusLevelPlayed(2, 3, "bonusLevel1", true);
    game.saveEditorThemeUnlock(3, true);
    game.addSkipLevelAbility(7);
    game.setDailyGiftedEnergyTime(1'700'000'000'123);
    game.setDailyHeartsDay(20'000);
    game.setLastFriendVisit({{ZOE, 1'700'000'000'456}});
    game.setHasMap(true);
    game.setLanguageSettings("french");
    save();

    forgetThisMachine();
    start(ANA);
    EXPECT_EQ(game.getLevelScore(2, 5)->score, 900);
    EXPECT_EQ(game.getLevelScore(2, 5)->pepperAmount, 4);
    EXPECT_EQ(game.getPeppers(), 4);
    EXPECT_EQ(game.getActScore(2, 1), 900);
    EXPECT_TRUE(game.isActCompleted(3, 2));
    // The neighbours that were never set are checked too, as a copy that unlocks everything would
    // pass otherwise.
    EXPECT_FALSE(game.isActCompleted(3, 1));
    EXPECT_FALSE(game.isCharacterLock("sis"));
    EXPECT_TRUE(game.isCharacterLock("mom"));
    EXPECT_TRUE(game.getBonusLevelsPlayed(2, 3)["bonusLevel1"]);
    // Themes are counted from 1 and the list from 0, so theme 3 is at index 2.
    EXPECT_TRUE(game.getEditorThemeUnlock()[2]);
    EXPECT_EQ(game.getSkipLevelAbility(), 7);
    EXPECT_EQ(game.getDailyGiftedEnergyTime(), 1'700'000'000'123);
    EXPECT_EQ(game.getDailyHeartsDay(), 20'000);
    EXPECT_EQ(game.getLastFriendVisit().at(ZOE), 1'700'000'000'456);
    EXPECT_TRUE(game.getHasMap());
    EXPECT_EQ(game.getLanguageSettings(), "french");
    // The first start made it 1, and the new machine goes on from the server's 1.
    EXPECT_EQ(game.getNumberTimePlayed(), 2);
}

// The server stamps it, and a wait that lies in the future would give no energy.
TEST_F(ProgressCopyTest, TheTimeOfTheLastPlayIsOfThisMachinesClock) {
    // The server is an hour ahead. Taken over as it is, its stamp would miss this machine's time
    // by 3,600,000, far outside the 60,000 allowed below.
    network.game.clock = [] { return Clock::sinceEpoch() + 3'600'000; };
    start(ANA);
    game.setLastTimePlayed(GameClock::deviceNow());
    save();
    forgetThisMachine();
    start(ANA);
    EXPECT_NEAR(game.getLastTimePlayed(), GameClock::deviceNow(), 60'000);
}

TEST_F(ProgressCopyTest, NoSignInPostponesThePresentOfTheDay) {
    start();
    // Twenty hours ago. Each of the three sign-ins must bring back exactly this moment, because a
    // later one would make the player wait again.
    const double taken = double(Clock::sinceEpoch()) - 20 * 3'600'000;
    game.setDailyRewardDateTime(taken);
    game.setDailyRewardLevel(3);
    save();
    for (const char* signIn : {"the first", "the second", "the third"}) {
        SCOPED_TRACE(signIn);
        start(ANA);
        EXPECT_EQ(game.getDailyRewardDateTime(), taken);
        EXPECT_EQ(game.getDailyRewardLevel(), 3);
        save();
    }
}

TEST_F(ProgressCopyTest, SendsOnlyWhatChangedAndAgainWhatFailed) {
    start(ANA);
    save();
    packets.clear();
    save();
    // The save before has sent everything, and an unchanged progress causes no packet at all.
    EXPECT_TRUE(packets.empty()) << "nothing has changed";

    game.setStoryNodePosition(7);
    faults = {{"SetVarCmd", StandIn::Fault::Refused}};
    save();
    // A second change after the refusal, so that the next packet has to carry a new value and an
    // old one.
    game.setHearts(3);
    save();
    ASSERT_FALSE(packets.empty());
    std::string sent;
    for (const auto& command : packets.back()["requestData"])
        sent += command["VarName"].get<std::string>() + " ";
    // The refused storyNodePosition is sent again together with the new hearts, and the journal
    // follows them.
    EXPECT_TRUE(sent.starts_with("numHearts storyNodePosition journal")) << sent;
}

TEST_F(ProgressCopyTest, TheNewerOneCounts) {
    struct Case {
        const char* what;
        const char* user;    // of the file
        int here, onServer;  // starts of the game
        bool isAsked, isServers;
        int after;
    };
    // The higher number of starts wins, and equal ones go to the server: 7 and 7 give its copy and
    // 8 starts. A file without a user or with another one's is not simply replaced: if the server
    // has a progress too, the player is asked first. With 0 starts here there is nothing to lose,
    // so nobody is asked.
    for (const Case& c :
         {Case{"equal", ANA, 7, 7, false, true, 8}, Case{"played elsewhere", ANA, 7, 9, false, true, 10},
          Case{"played alone since", ANA, 8, 7, false, false, 9},
          Case{"new player", "undefined", 3, 0, false, false, 4},
          Case{"new machine", "undefined", 0, 5, false, true, 6},
          Case{"played before signing in", "undefined", 3, 5, true, true, 6},
          Case{"somebody else's", ZOE, 9, 5, true, true, 6}}) {
        SCOPED_TRACE(c.what);
        keepHere(c.user, c.here, 1);
        keepOnServer(c.onServer, 9);
        // The helpers above start the game as well, and their events must not be counted.
        listener->loaded = listener->asked = 0;
        start(ANA);
        EXPECT_EQ(listener->asked, c.isAsked);
        // The loading waits for the player's consent until this call.
        if (c.isAsked) data.continueServerLoad();
        pass(30);
        EXPECT_EQ(listener->loaded, 1);
        // The file has 1 heart and the server 9, which shows whose progress was taken.
        EXPECT_EQ(game.getHearts(), c.isServers ? 9 : 1);
        EXPECT_EQ(game.getNumberTimePlayed(), c.after);
        EXPECT_EQ(game.getUsername(), ANA);
    }
}

TEST_F(ProgressCopyTest, ALostAnswerAtTheStartCostsNeitherCopy) {
    keepHere(ANA, 7, 1);
    keepOnServer(7, 9);
    signIn(ANA);
    // The sign-in has succeeded already; only the request for the variables that load() makes is
    // refused.
    faults = {{"GetVarsCmd", StandIn::Fault::Refused}};
    listener->loaded = 0;
    data.load();
    pass(30);
    EXPECT_EQ(listener->loaded, 1) << "the game goes on";
    EXPECT_EQ(game.getHearts(), 1);
    game.addHearts(1);
    save();
    // Both copies had 7 starts, which alone would favour the server's 9 hearts. The progress
    // played after the failed loading must count as newer.
    start(ANA);
    EXPECT_EQ(game.getHearts(), 2) << "what was played since is newer";
    save();
    // The 2 hearts must have reached the server too, so they are now read without the file.
    forgetThisMachine();
    start(ANA);
    EXPECT_EQ(game.getHearts(), 2);
}

// Without one of them a new player would come, or something be paid twice.
TEST_F(ProgressCopyTest, WhoCantBeToldAllAtTheSignInPlaysAlone) {
    keepOnServer(7, 9);
    for (const char* missing : {"lastPurchase", "Dedazir", "journal", "numTimePlayed"}) {
        SCOPED_TRACE(missing);
        network.game.outOfOrder = missing;
        // Each round begins without a session, so that a connection can't be left over from the
        // one before.
        CommState::getInstance().reset();
        askToSignIn(ANA);
        pass(1);
        EXPECT_FALSE(Login::getInstance().isConnected());
    }
}

TEST_F(ProgressCopyTest, WhatTheServerRefusesOnceIsntLostWhenTheGameEndsThen) {
    // One is a variable and the other belongs to the bonus levels, which are refused separately.
    for (const char* refused : {"numHearts", "bonusLevel"}) {
        SCOPED_TRACE(refused);
        start(ANA);
        network.game.outOfOrder = refused;
        game.setHearts(7);
        game.setBonusLevelPlayed(2, 3, "bonusLevel2", true);
        save();
        network.game.outOfOrder = "";
        // The server still has the older value of what it refused. The start must not bring that
        // back over the newer one in the file.
        start(ANA);
        EXPECT_EQ(game.getHearts(), 7);
        EXPECT_TRUE(game.getBonusLevelsPlayed(2, 3)["bonusLevel2"]);
        // Put back, or the second round would find its values on the server already and prove
        // nothing.
        game.setHearts(0);
        game.setBonusLevelPlayed(2, 3, "bonusLevel2", false);
        save();
    }
}

TEST_F(ProgressCopyTest, ABalanceThatCantBeReadOnceIsntThatOfANewPlayer) {
    start(ANA);
    game.setDedazir(77);
    save();
    signIn(ANA);
    network.game.outOfOrder = SharedConstants::PREMIUM_CURRENCY;
    data.load();
    pass(30);
    // An unreadable balance leaves the known 77 alone. Taken for a missing one, it would be
    // treated like that of a new player.
    EXPECT_EQ(game.getDedazir(), 77);
}

TEST_F(ProgressCopyTest, WhoStartsAnewDoesSoOnTheServerToo) {
    start(ANA);
    game.saveGameScore(1, 1, 1, 4, 21'000, 900);
    save();
    data.localDataReset();
    // Sends the emptied progress, as the old score on the server would come back at the next start
    // otherwise.
    save();
    start(ANA);  // equal counts: the server's copy counts
    EXPECT_EQ(game.getPeppers(), 0);
    EXPECT_EQ(game.getLevelScore(1, 1)->score, 0);
    // The reset has put the number of starts back to 0, and the one start since makes it 1.
    EXPECT_EQ(game.getNumberTimePlayed(), 1);
}

TEST_F(ProgressCopyTest, TheBalanceIsTheServersAlsoWhenTheProgressIsThatOfThisMachine) {
    keepOnServer(3, 30);
    ServerComm::getInstance().incrementConcurrentVariable(SharedConstants::PREMIUM_CURRENCY, 13);
    pass(20);
    DedazirTransfer::getInstance().getDedazir([](bool) {});
    pass(20);
    // The balance as the server has it, read before the machine's own progress is set up.
    const int balance = game.getDedazir();
    keepHere(ANA, 7, 10);
    game.setDedazir(1);
    // With 7 starts against 3, this machine's hearts win, but its balance of 1 must not.
    start(ANA);
    EXPECT_EQ(game.getHearts(), 10);
    EXPECT_EQ(game.getDedazir(), balance);
}

TEST_F(ProgressCopyTest, NothingIsNotedForAServerThatAGuestNeverMeets) {
    start();
    Journal::getInstance().add({.kind = Journal::GIVE_DAILY});
    save();
    EXPECT_EQ(Storage::read(DataLayer::PROGRESS_FILE).find("errand"), std::string::npos);
}

TEST_F(ProgressCopyTest, AGuestTakesHisDedazirAlong) {
    // Without a counter the server knows no balance for this player, so the guest's own can be
    // taken over.
    network.state["players"][ANA]["counters"].clear();
    start();
    game.setDedazir(5);
    save();
    start(ANA);
    save();
    EXPECT_EQ(game.getDedazir(), 5);
    game.addDedazir(2);  // as a reward on this machine
    save();
    // 5 brought along and 2 earned, each sent once. If the 5 were sent again, there would be 12.
    EXPECT_EQ(network.state["players"][ANA]["counters"][SharedConstants::PREMIUM_CURRENCY], 7);
}

TEST_F(ProgressCopyTest, NobodyPaysForWhatSomebodyElseHasBoughtHere) {
    const auto catalogue = make<MonetizationManager>();
    catalogue->initializeMonetizationManager(Xml::parse(Files::readNow("server/monetization.xml").bytes));
    engine->install(catalogue);
    keepOnServer(5, 30);
    ServerComm::getInstance().incrementConcurrentVariable(SharedConstants::PREMIUM_CURRENCY, 50);
    pass(20);
    DedazirTransfer::getInstance().getDedazir([](bool) {});
    pass(20);
    const int balance = game.getDedazir();
    keepHere(ZOE, 9, 1);
    // Spent in the progress that belongs to ZOE and not yet told to the server. It must not be
    // taken from ANA, who signs in next on this machine.
    game.removeDedazir(3);
    data.save();
    start(ANA);
    data.continueServerLoad();
    pass(30);
    EXPECT_EQ(game.getDedazir(), balance);
}

TEST_F(ProgressCopyTest, ASaveThatAnEndedSessionRefusesTellsOfTheLoss) {
    start(ANA);
    save();
    // Given to the server's game directly, past this machine's connection, so that Login learns
    // nothing of it. The second sign-in under the same name ends the session here.
    network.game.answer(
        nlohmann::json({{"type", "PacketContainer"},  // the player's other device
                        {"sessionId", "0"},
                        {"packetId", 0},
                        {"requestData",
                         {{{"type", "SignInCmd"},
                           {"UserName", ANA},
                           {"SignedRequest", SocialNetwork::socialClient()->signedRequest()}}}}})
            .dump());
    game.setHearts(game.getHearts() + 1);
    // The changed hearts make this save send something; its refusal is the first sign of the ended
    // session.
    save();
    EXPECT_FALSE(Login::getInstance().isConnected());
}

TEST_F(ProgressCopyTest, TimesAreReadByTheirNameWhateverKindTheServerCallsThem) {
    start(ANA);
    GetVarResponse time;
    // With its letters this can only be a hexadecimal number.
    time.Value = "1a2b3c4d5e";
    time.VarName = "dailyRewardDateTime";
    VariableLoader::getInstance().addItem(time);
    EXPECT_EQ(game.getDailyRewardDateTime(), 112394521950);
    // These digits would be valid in hexadecimal too, so the form can't decide: the name of the
    // variable has to tell that they are decimal.
    time.Value = "1400000000123";
    time.VarName = "dailyGiftEnergyTimer";  // the game's own, not stamped by the server
    VariableLoader::getInstance().addItem(time);
    EXPECT_EQ(game.getDailyGiftedEnergyTime(), 1400000000123);
}

TEST_F(ProgressCopyTest, ACountOfStartsThatIsFullStaysSo) {
    // The highest int. One more start would overflow, which is undefined for signed numbers, so
    // the count has to stop there.
    keepOnServer(std::numeric_limits<int>::max(), 9);
    start(ANA);
    EXPECT_EQ(game.getNumberTimePlayed(), std::numeric_limits<int>::max());
    EXPECT_EQ(game.getHearts(), 9);
    Login::getInstance().onConnectionLost();
    EXPECT_EQ(game.getNumberTimePlayed(), std::numeric_limits<int>::max());
}

TEST_F(ProgressCopyTest, AWinRightBeforeTheEndIsntForgotten) {
    start(ANA);
    save();
    game.setHearts(5);
    data.save();  // and the game is closed: the packet never leaves
    start(ANA);
    // The server still has the hearts of the first save. The 5 are only in the file, which must
    // win although no start of the game lies between the two saves.
    EXPECT_EQ(game.getHearts(), 5);
}

}  // namespace
