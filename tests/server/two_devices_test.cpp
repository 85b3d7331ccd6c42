/*
 * Sets up single cases in which two devices, or a device and the server, disagree about what
 * happened. A test usually plays offline with take(name, false), or lets one command go wrong
 * through faults or outOfOrder, and then starts the devices online in turn so that their progress
 * is merged. The expected sums are chosen so that both a loss and a double count show. Many tests
 * start the devices more than once, because a repeated delivery or repayment may appear only at a
 * later start.
 */
#include "server/two_devices.h"

#include "economy/daily_reward_manager.h"
#include "economy/lasting_goods.h"
#include "play/challenge_manager.h"
#include "server/challenge_transfer.h"
#include "server/staffing_transfer.h"

namespace {

// Each offline start loads and saves the phone's old progress. Those saves must not make it count
// as newer than the act and the score that the tablet has sent.
TEST_F(TwoDevicesTest, WhoOpensThePhoneFourTimesWithoutPlayingKeepsWhatTheTabletHasWon) {
    take("tablet");
    game.completeAct(1, 1);
    win(3, 900);
    pass(30);
    for (int i = 0; i < 4; ++i) take("phone", false);
    take("phone");
    EXPECT_TRUE(game.isActCompleted(1, 1));
    EXPECT_EQ(game.getLevelScore(1, 4)->score, 900);
    take("tablet");
    EXPECT_TRUE(game.isActCompleted(1, 1));
}

TEST_F(TwoDevicesTest, WhatIsBoughtWithoutTheServerIsPaidAndHadOnce) {
    take("phone", false);
    buy(false);
    buy(true);
    // Three for the charges and ten for the gate.
    EXPECT_EQ(game.getDedazir(), WEALTH - 13);
    take("tablet");
    win(3, 900);
    pass(30);
    // Each round leaves the purchases in the phone's folder and cuts the next sign-in off at
    // another point. However far the server got, it must not charge again when the phone returns.
    for (const int ticks : {1, 2, 5, 40}) {  // killed while it signs in
        CommState::getInstance().reset();
        take("phone", false);
        askToSignIn(ANA);
        pass(2);
        data.load();
        pass(ticks);
    }
    take("phone");
    EXPECT_EQ(game.getMagnetAbility(), 3);
    EXPECT_EQ(worth(), WEALTH);
    // The server's own counter is checked too, since worth() sees only the client.
    EXPECT_EQ(network.state["players"][ANA]["counters"][SharedConstants::PREMIUM_CURRENCY], WEALTH - 13);
}

// Neither device knows of the other's level when both choose slot 0. The merge has to find another
// slot for one of them instead of letting the later arrival win.
TEST_F(TwoDevicesTest, BothMayBuildInTheSamePlace) {
    take("tablet", false);
    ASSERT_TRUE(build("soup", 0));
    take("phone", false);
    ASSERT_TRUE(build("stew", 0));
    take("tablet");
    take("phone");
    take("tablet");
    EXPECT_TRUE(isOnShelf("soup"));
    EXPECT_TRUE(isOnShelf("stew"));
}

// Both devices begin with soup in slot 0 and each builds its own successor there. The tablet's
// replaces soup, which it knows, but not better soup, which has taken that place meanwhile.
TEST_F(TwoDevicesTest, ANewVersionReplacesNoLevelOfTheOtherDevice) {
    ASSERT_TRUE(build("soup", 0));
    take("tablet");
    take("phone");
    ASSERT_TRUE(build("better soup", 0));
    ASSERT_TRUE(build("stew", 1));
    take("tablet", false);
    ASSERT_TRUE(build("hot soup", 0));
    take("tablet");
    for (const char* level : {"better soup", "stew", "hot soup"}) EXPECT_TRUE(isOnShelf(level)) << level;
}

TEST_F(TwoDevicesTest, ALevelThatWasRefusedWithoutAnAnswerComesAgain) {
    take("phone", false);
    ASSERT_TRUE(build("stew", 0));
    // The server refuses the level and the fault swallows the refusal, so the phone learns
    // nothing. It must keep the level as unsent and offer it again at the next start.
    network.game.outOfOrder = "SetCustomLevelDataCmd";
    faults = {{"SetCustomLevelDataCmd", Fault::Unanswered}};
    take("phone");
    repairAll();
    take("phone");
    EXPECT_TRUE(isOnShelf("stew"));
}

// As on a new computer, or when a backup is tried out.
TEST_F(TwoDevicesTest, ACopiedFolderIsADeviceOfItsOwn) {
    // The copy takes along everything the phone's folder holds, so at first nothing in the files
    // tells the two apart.
    std::filesystem::copy(folder.path + "/phone", folder.path + "/copy");
    take("copy");
    // These saves come from the copy only. The phone's level, built afterwards from the older
    // state, must not be taken for something the server already has.
    for (int level = 0; level < 3; ++level) {
        win(level, 900);
        pass(30);
    }
    take("phone", false);
    ASSERT_TRUE(build("stew", 0));
    take("phone");
    EXPECT_TRUE(isOnShelf("stew"));
    // Three wins with two peppers each, counted once on the phone.
    EXPECT_EQ(game.getPeppers(), 6);
}

TEST_F(TwoDevicesTest, WhatIsSentToFriendsWaitsForTheLine) {
    const char* BEN = "100003";  // to whom nobody else gives anything here
    nlohmann::json& ben = network.state["players"][BEN];
    for (const char* kept : {"variables", "vectors"}) ben[kept].clear();
    // From here on nothing reaches the server, so all that is sent below has to be kept on the
    // device.
    Login::getInstance().onConnectionLost();
    GiftingTransfer::getInstance().sendMysteryBox(BEN, "0");
    StaffingTransfer::getInstance().askStaffing(BEN, "cactus", "0");
    ChallengeTransfer::getInstance().saveChallengeLevel({}, BEN, 900, 7, "Dare", "<World><Entity/></World>",
                                                        "0");
    ChallengeTransfer::getInstance().resignChallenge({}, BEN, 8);
    pass(30);
    take("phone", false);  // the game was closed
    // The first start delivers; the second would show up anything that is delivered twice.
    for (int start = 0; start < 2; ++start) take("phone");
    const auto countOf = [&](unsigned category) { return ben["variables"][std::to_string(category)].size(); };
    EXPECT_EQ(countOf(SharedConstants::GIFTING_CATEGORY), 1u);
    EXPECT_EQ(countOf(SharedConstants::STAFFING_CATEGORY), 1u);
    EXPECT_EQ(ben["vectors"]["map_id"]["values"], nlohmann::json::array({7}));
    EXPECT_TRUE(network.state["players"][ANA]["levels"].contains("7"));
    // The file served only until delivery and must be gone afterwards, while the level itself now
    // stands with ANA's on the server.
    EXPECT_FALSE(Storage::exists(Journal::challengeFile(7)));
}

TEST_F(TwoDevicesTest, AChallengeThatWasSettledWithoutALineComesNoMore) {
    engine->install(make<ChallengeManager>());
    // Asks the server afresh each time, so the count shows what is still offered and not just what
    // was in memory.
    const auto challenges = [&] {
        ChallengeTransfer::getInstance().loadChallengeLevels({});
        pass(30);
        return engine->EngineChallengeManager()->getAllChallenges().size();
    };
    const std::string now = std::to_string(Clock::sinceEpoch());
    // The lists run in parallel: the values at the same index together make up one challenge, so
    // each list needs an entry.
    for (const auto& [list, value] : std::map<std::string, nlohmann::json>{{"challenger_id", ZOE},
                                                                           {"score_to_beat", 500},
                                                                           {"challenge_timestamp", now},
                                                                           {"map_name", "Dare"},
                                                                           {"map_id", 9},
                                                                           {"request_id", "0"},
                                                                           {"story_chapter", -1},
                                                                           {"story_level", -1}})
        network.state["players"][ANA]["vectors"][list] = {{"values", {value}},
                                                          {"type", value.is_string() ? 1 : 0}};
    ASSERT_EQ(challenges(), 1u);
    Login::getInstance().onConnectionLost();
    engine->EngineChallengeManager()->resignChallenge(
        engine->EngineChallengeManager()->getAllChallenges()[0]);
    take("phone");
    EXPECT_EQ(challenges(), 0u);
    // The phone could hide the challenge by its own notes. The tablet has none, so it shows
    // whether the server was told.
    take("tablet");
    EXPECT_EQ(challenges(), 0u) << "the server has heard of it";
}

// The power may go between any two files that are written.
TEST_F(TwoDevicesTest, ALevelThatGetsAnotherNumberIsNeverWithoutAFile) {
    // Looks at the file at the very moment of the event; afterwards it may be rightly deleted.
    struct Witness : Object {
        void look(Event&) { isThere = Storage::exists(file); }
        std::string file;
        bool isThere = false;
    };
    take("phone", false);
    const auto witness = make<Witness>();
    witness->file = levelFile(1);  // as an older game numbered them
    Storage::write(witness->file, "<World><LevelName>soup</LevelName><Entity/></World>");
    game.setCustomMapPosition({1});
    // File, shelf and journal together make a level that was built but not yet stored on the
    // server. As the server holds Salad under number 1, soup has to move to another.
    Journal::getInstance().add({.kind = Journal::STORE_LEVEL, .about = "soup", .level = 1});
    data.save();
    network.state["players"][ANA]["levels"]["1"] = {// the tablet's
                                                    {"levelName", "Salad"},
                                                    {"clientDefinedValue", 2},
                                                    {"data", "<World><Entity/></World>"},
                                                    {"downloads", 0},
                                                    {"ratings", nlohmann::json::object()}};
    // By then it has its number, but no saved progress names that.
    data.mEventDispatcher.addEventListener(FileEventLibrary::XML_LOADED_EVENT,
                                           on<&Witness::look>(witness.get()), false, 0, true);
    take("phone");
    // While saved progress still names number 1, its file must exist, or a cut at this point would
    // leave a slot without a level. Only after a later save may it go, as the last check wants.
    EXPECT_TRUE(witness->isThere);
    EXPECT_NE(levelFile(levelIn(0)), witness->file);
    EXPECT_TRUE(isOnShelf("soup"));
    EXPECT_FALSE(Storage::exists(witness->file));
}

// The shop is still open when the line goes, and he presses again.
TEST_F(TwoDevicesTest, WhatIsHadForGoodIsPaidForOnce) {
    for (const char* type : {"fish_unlock", "fish_sale_50", "mom_unlock", "heart_blocker_unlock"}) {
        SCOPED_TRACE(type);
        // Each offer needs the full purse and none of the goods from the round before.
        beginRoad();
        game.setActBlockerUnlocked(false);
        data.save();
        pass(30);
        const Ref<MonetizationObject> bundle = catalogue->getObjectByType(type);
        // The server carries out the purchase but its answer doesn't come. 400 ticks outlast its
        // silence, so the connection is lost and the second purchase is made offline.
        faults = {{"PurchaseCmd", Fault::Unanswered}};
        DedazirTransfer::getInstance().purchaseBundle([](bool) {}, bundle);
        pass(400);
        ASSERT_FALSE(isOnline());
        ::buy({.entry = bundle, .give = [&] {
                   // Both fish offers unlock the same table, number 2.
                   if (bundle->type.starts_with("fish")) game.saveEditorThemeUnlock(2, true);
                   if (bundle->type == "mom_unlock") game.unlockCharacter("mom");
                   if (bundle->type == "heart_blocker_unlock") game.setActBlockerUnlocked(true);
               }});
        take("phone");
        // Two payments for one thing meet here, and only one may remain.
        EXPECT_EQ(game.getDedazir(), WEALTH - int(bundle->cost));
        EXPECT_TRUE(hasForGood(game.progress(), type, 0).value());
    }
}

// The same flag stands for the blocker of each act. It was already up on the server for the last
// act, which must not be read as proof that this new purchase has been paid for.
TEST_F(TwoDevicesTest, TheWayIntoTheNextActIsPaidForThoughTheServerKnowsThatOfTheLast) {
    game.setActBlockerUnlocked(true);
    data.save();
    pass(30);
    take("phone", false);
    const Ref<MonetizationObject> bundle = catalogue->getObjectByType("heart_blocker_unlock");
    const int wealth = game.getDedazir();
    game.completeAct(1, 1);
    ::buy({.entry = bundle, .give = [&] { game.setActBlockerUnlocked(true); }});
    take("phone");
    EXPECT_TRUE(game.getActBlockerUnlocked());
    EXPECT_EQ(game.getDedazir(), wealth - int(bundle->cost));
}

// Both start without a completed act, so both pay ten for the same gate. Merged, one payment is
// given back: 990 + 10 = 1000, and this must hold at each start, not just at the last.
TEST_F(TwoDevicesTest, AGateThatBothHaveOpenedIsPaidForOnce) {
    for (const char* name : {"phone", "tablet"}) {
        take(name, false);
        buy(true);
    }
    for (const char* name : {"phone", "tablet", "phone"}) {
        take(name);
        EXPECT_EQ(worth(), WEALTH) << name;
    }
}

TEST_F(TwoDevicesTest, WhatBothHaveHadCountsOnceThoughTheGameSavesWhileItSignsIn) {
    receivePresent(1);
    network.state["players"][ANA]["counters"]["numHeartsReceived"] = 5;
    // The server doesn't hear that the hearts were collected, so it may offer them again.
    faults = {{"IncConcurrentVarCmd", Fault::Lost}};
    take("phone");
    Login::getInstance().manualDisconnect();
    for (const char* name : {"phone", "tablet"}) {
        // The phone is skipped, as take() would sign it in again after the disconnect.
        if (device != name) take(name);
        openPresents();
        buy(true);
        // Gives the gate's answer time to come, because buyTable() does nothing while a purchase
        // is waiting.
        pass(30);
        buyTable();
        pass(30);
    }
    take("phone", false);
    reconnect();
    EXPECT_EQ(game.getHearts(), 5);
    EXPECT_EQ(game.getStopAbility(), 1);
    EXPECT_EQ(worth(), WEALTH);
}

TEST_F(TwoDevicesTest, APurchaseThatWaitedIsntMadeAfterTheNextSignIn) {
    // The save gets no answer, so the purchase behind it is still waiting when the connection is
    // given up. Its callback must run all the same, and nothing may be charged later.
    faults = {{"SetVarCmd", Fault::Unanswered}};
    win(3, 900);
    buy(true);  // once the server has answered
    reconnect();
    EXPECT_FALSE(isWaiting);
    EXPECT_EQ(game.getDedazir(), WEALTH);
}

TEST_F(TwoDevicesTest, AGateThatWasPaidBackAndBoughtElsewhereIsPaidForOnce) {
    // The device is switched as soon as the answer is there, before the progress with the open
    // gate has been sent. The tablet sees a payment without a gate and gets its ten back.
    buy(true);
    while (isWaiting) pass(1);
    take("tablet");  // the server hasn't heard of the open gate
    ASSERT_EQ(game.getDedazir(), WEALTH);
    buy(true);
    pass(30);
    // The phone still has the gate it opened itself. Now the repaid purchase and the tablet's own
    // must come to one payment.
    take("phone");
    EXPECT_EQ(worth(), WEALTH);
}

TEST_F(TwoDevicesTest, NobodyIsPaidBackForAGateThatWasRefused) {
    faults = {{"PurchaseCmd", Fault::Partly}};
    buy(true);
    pass(3);
    take("tablet");
    // Ten given back that were not taken would make this 1010.
    EXPECT_EQ(worth(), WEALTH);
}

TEST_F(TwoDevicesTest, ALostPurchaseIsPaidBackOnce) {
    faults = {{"PurchaseCmd", Fault::Unanswered}};
    buy(true);
    pass(3);
    // Now the repayment goes wrong as well. The later starts must neither forget it, which leaves
    // 990, nor repeat it, which makes 1010.
    faults = {{"IncConcurrentVarCmd", Fault::Lost}};
    for (const char* name : {"tablet", "phone", "tablet"}) take(name);
    EXPECT_EQ(worth(), WEALTH);
}

TEST_F(TwoDevicesTest, AnOpenGateIsntPaidBackWhenItsReceiptStays) {
    buy(true);
    while (isWaiting) pass(1);
    // The open gate is saved while the receipt can't be changed. The next start finds both and
    // must go by the gate: paying back would give ten too many.
    network.game.outOfOrder = "lastPurchase";
    pass(30);
    repairAll();
    for (const char* name : {"tablet", "phone"}) take(name);
    EXPECT_EQ(worth(), WEALTH);
}

TEST_F(TwoDevicesTest, AnAnswerCountsWhollyThoughTheConnectionWasGivenUp) {
    faults = {{"SetLevelRatingCmd", Fault::Late}, {"PurchaseCmd", Fault::Late}};
    rate(1001);
    buy(true);
    pass(30);
    Login::getInstance().manualDisconnect();
    // The answers arrive when the connection is already given up. They must still take full
    // effect, here the opening of the gate, and the starts afterwards must not settle the same
    // things again.
    for (const std::string& answer : lateAnswers)
        CommState::getInstance().onAnswer(PacketResponse::parse(answer));
    pass(3);
    EXPECT_TRUE(game.progress().acts[0].isCompleted);
    for (const char* name : {"tablet", "phone"}) take(name);
    EXPECT_EQ(heartsFor(ZOE), 3);
    EXPECT_EQ(worth(), WEALTH);
}

// Two ratings wait at the same time and neither may replace the other: ZOE gets 2 x 3 hearts, ANA
// 2 x 1. The second start would show a repetition.
TEST_F(TwoDevicesTest, EachRatingWithoutAnAnswerIsSettled) {
    Login::getInstance().manualDisconnect();
    for (const int level : {1001, 1002}) rate(level);
    for (int i = 0; i < 2; ++i) take("phone");
    EXPECT_EQ(heartsFor(ZOE), 6);
    EXPECT_EQ(game.getHearts(), 2);
}

TEST_F(TwoDevicesTest, SpentHeartsStaySpentThoughTheServerHasntHeardOfTheirCollection) {
    network.state["players"][ANA]["counters"]["numHeartsReceived"] = 5;
    faults = {{"IncConcurrentVarCmd", Fault::Lost}};
    take("phone");
    ASSERT_EQ(game.getHearts(), 5);
    // Leaves nothing in the purse, so hearts collected a second time would show at once as 5.
    game.removeHearts(5);
    data.save();
    for (const char* name : {"phone", "tablet"}) {
        take(name);
        EXPECT_EQ(game.getHearts(), 0);
        EXPECT_EQ(heartsFor(ANA), 0);
    }
}

TEST_F(TwoDevicesTest, ThePresentOfADayIsHadOnceThoughBothGiveIt) {
    DailyRewardManager rewards;
    std::string tables;
    // Each table gives exactly three energy with certainty, so the gain divided by three is the
    // number of presents.
    for (const char* day : {"1", "2", "3", "4", "5"})
        tables += std::string("<loot_table ID='daily") + day +
                  "'><loot_box probability='100'><loot type='energy' amount='3'/></loot_box></loot_table>";
    rewards.loadLootTables(Xml::parse("<tables>" + tables + "</tables>"));
    const auto takePresents = [&](int days) {
        for (int day = 0; day < days; ++day) {
            // The first present belongs to the current day, so four presents move the clock by
            // three days only.
            if (day > 0) Clock::advance(GombleEngine::ONE_DAY);
            const Ref<MysteryBox> box = rewards.checkForDailyReward();
            ASSERT_TRUE(box) << day;
            DailyRewardManager::open(*box);
            pass(30);
        }
    };
    game.setDailyRewardDateTime(double(Clock::sinceEpoch()));
    data.save();
    pass(30);
    // onPhone presents are taken offline, then daysBetween days pass and the tablet takes one. The
    // field presents is what may count in all.
    struct Case {
        const char* what;
        int onPhone, daysBetween, presents;
    };
    // The tablet's present counts only if it falls on a day the phone hasn't had: 1 and 1 on the
    // same day make 1, a day later 2. After four on the phone, the tablet repeats the fourth, so 4
    // remain, or 12 energy.
    for (const Case& c :
         {Case{"the same day", 1, 0, 1}, {"the next day", 1, 1, 2}, {"the last of four", 4, 0, 4}}) {
        SCOPED_TRACE(c.what);
        Clock::advance(GombleEngine::ONE_DAY);
        take("phone");
        const int before = game.getEnergy();
        // Keeps the phone's presents from the server, so the tablet can't know that the day was
        // had.
        Login::getInstance().manualDisconnect();
        takePresents(c.onPhone);
        Clock::advance(c.daysBetween * GombleEngine::ONE_DAY);
        take("tablet");
        takePresents(1);
        for (const char* name : {"phone", "tablet", "phone"}) {
            take(name);
            EXPECT_EQ(game.getEnergy(), before + 3 * c.presents);
        }
    }
}

TEST_F(TwoDevicesTest, APresentIsHadOnceThoughTheServerCantForgetItAtOnce) {
    receivePresent(1);
    take("phone");
    // The present stays on the server though it has been opened. The win then sends progress
    // along, from which the tablet must learn that the present is spent.
    network.game.outOfOrder = "DeleteVarCmd";
    openPresents();
    pass(30);
    network.game.outOfOrder = "";
    win(3, 900);
    pass(30);
    take("tablet");
    openPresents();
    EXPECT_EQ(game.getStopAbility(), 1);
}

TEST_F(TwoDevicesTest, WhatWasToldOnOneIsntOwedOnTheOther) {
    const auto openAlone = [&](const char* device, const char* news, bool isTold) {
        take(device, false);
        game.oweNews(news);
        if (isTold) game.setNewsTold(news);
        data.save();
    };
    for (const char* device : {"phone", "tablet"}) {
        // Both devices owe this piece of news, but only the phone has told it. In the merge, told
        // must win over owed, in whichever order the devices come.
        openAlone(device, "told_on_phone", device == std::string("phone"));
        openAlone(device, "told_nowhere", false);
    }
    for (const char* device : {"phone", "tablet", "phone"}) {
        take(device);
        EXPECT_EQ(game.getOwedNews(), std::vector<std::string>{"told_nowhere"}) << device;
    }
    // The same must hold for news told online, after both have agreed that it is owed.
    game.setNewsTold("told_nowhere");
    data.save();
    pass(30);
    take("tablet");
    EXPECT_TRUE(game.getOwedNews().empty());
}

}  // namespace
