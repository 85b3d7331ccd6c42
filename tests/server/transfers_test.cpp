/*
 * Lets two players exchange presents, hearts, challenges and ratings, and checks what each of them
 * ends up with when packets fail or data is odd. Both play on the same game objects, one after the
 * other: a test signs in as one, acts, passes time and signs in as the other. The load helpers ask
 * the server and wait for its answer, after which the managers hold the result. What the server
 * holds is read, or prepared, directly in network.state.
 */
#include "economy/gifting_manager.h"
#include "economy/heart_system.h"
#include "economy/staff_manager.h"
#include "engine/file_event_library.h"
#include "engine/game_clock.h"
#include "engine/loc_manager.h"
#include "play/challenge_manager.h"
#include "player/saved_game.h"
#include "saves_folder.h"
#include "screens/ticker_manager.h"
#include "server/challenge_transfer.h"
#include "server/friend_loader.h"
#include "server/gifting_transfer.h"
#include "server/hearts_transfer.h"
#include "server/level_loader.h"
#include "server/server_test.h"
#include "server/server_transfer_manager.h"
#include "server/staffing_transfer.h"
#include "server/ticker_transfer.h"

#include <set>

namespace {

using StandIn::Fault;

struct ErrorWatcher final : Object {
    void count(Event&) { ++errors; }
    int errors = 0;
};

// What two players of one town do for each other, one after the other on this machine.
struct TransfersTest : ServerTest {
    TransfersTest() {
        engine->install(make<ChallengeManager>());
        GombleEngine::sHeartSystem = make<HeartSystem>();
        GombleEngine::sHeartSystem->loadHeartData(Xml::parse("<hearts><cap>1000</cap></hearts>"));
        SavedGame::getInstance().setHearts(0);
        // The players begin without stored variables and vectors, so the exact counts below come
        // from the tests themselves.
        for (const char* id : {ANA, ZOE}) {
            network.state["players"][id]["variables"].clear();
            network.state["players"][id]["vectors"].clear();
        }
    }
    ~TransfersTest() override {
        // The heart system and the presents are global and would otherwise reach into the next
        // test.
        GombleEngine::sHeartSystem = nullptr;
        GiftingManager::getInstance().clearGifts();
    }

    void loadGifts() {
        GiftingTransfer::getInstance().getMysteryBoxes({});
        pass(30);
    }
    void loadHearts() {
        HeartsTransfer::getInstance().getHeartsReceived({});
        pass(40);
    }
    void loadChallenges() {
        ChallengeTransfer::getInstance().loadChallengeLevels({});
        pass(30);
    }
    const std::vector<Ref<Challenge>>& challenges() {
        return engine->EngineChallengeManager()->getAllChallenges();
    }
    static size_t gifts() { return GiftingManager::getInstance().giftsToReceive().size(); }
    // A reference to the hearts that wait on the server for this player; tests set it as well as
    // read it.
    nlohmann::json& counter(const char* player) {
        return network.state["players"][player]["counters"]["numHeartsReceived"];
    }

    SavesFolder folder;
};

TEST_F(TransfersTest, APresentComesOnceADayAndOpensOnce) {
    GiftingTransfer& transfer = GiftingTransfer::getInstance();
    start(ANA);
    EXPECT_TRUE(transfer.isFriendGiftable(ZOE));
    transfer.sendMysteryBox(ZOE, "0");
    // The second present on the same day must not be sent, which is why ZOE finds just one.
    transfer.sendMysteryBox(ZOE, "0");
    pass(30);
    // With the three seconds passed above, about seven seconds are missing to a full day; the next
    // step goes three past it.
    Clock::advance(GombleEngine::ONE_DAY - 10'000);
    EXPECT_FALSE(transfer.isFriendGiftable(ZOE));
    Clock::advance(10'000);
    EXPECT_TRUE(transfer.isFriendGiftable(ZOE));

    start(ZOE);
    DataLayer::getInstance().continueServerLoad();  // in the place of ANA's progress
    pass(30);
    ASSERT_EQ(gifts(), 1u);
    const auto gift = GiftingManager::getInstance().giftsToReceive()[0];
    EXPECT_EQ(gift.donorID, ANA);
    // The server never hears that it was opened.
    transfer.openGift(gift.donorID, gift.timestamp);
    // The server keeps the present because the deletion is lost. After the restart the game must
    // know that it was opened, not offer it again, and repeat the deletion.
    faults = {{"DeleteVarCmd", Fault::Lost}};
    pass(330);
    start(ZOE);
    EXPECT_EQ(gifts(), 0u);
    loadGifts();
    EXPECT_TRUE(network.state["players"][ZOE]["variables"]["7"].empty());
}

TEST_F(TransfersTest, ASaveThatIsAnsweredLateEndsNoReloadThatFollowed) {
    ServerTransferManager& transfers = ServerTransferManager::getInstance();
    signIn(ANA);
    // The variable doesn't exist, so each command ends with an exclamation mark although its
    // packet was answered. The diary shows that each packet ends its own caller, after its own
    // command. The last function copies name, since it runs when the loop has moved on.
    for (const char* name : {"save", "reload"}) {
        transfers.joinOrSend([&](ServerOperations& packet) { packet.getVariable(2, "a", note(name)); },
                             [=, this](const PacketResult&) { diary += std::string(name) + " ends. "; });
    }
    pass(20);
    EXPECT_EQ(diary, "save! save ends. reload! reload ends. ");
}

TEST_F(TransfersTest, PassesOverWhatAStrangerMakesUp) {
    signIn(ANA);
    // The key should be a time. These are empty, a word, a fraction format, negative, and a number
    // beyond the 64-bit range; each must be skipped without an error.
    for (const char* name : {"", "soon", "1e300", "-5", "99999999999999999999"}) {
        network.state["players"][ANA]["variables"]["7"][name] = {
            {"value", {{"friendID", ZOE}, {"openState", "closed"}}}, {"type", 2}};
    }
    loadGifts();
    EXPECT_EQ(gifts(), 0u);
}

TEST_F(TransfersTest, TakesInWhatAScreenCanShow) {
    const int64_t now = Clock::sinceEpoch();
    signIn(ANA);
    nlohmann::json& ana = network.state["players"][ANA];
    // Far more presents and staff requests than the hundred of each that the game is to keep.
    for (int i = 0; i < 5000; ++i) {
        ana["variables"]["7"][std::to_string(now + i)] = {
            {"value", {{"friendID", ZOE}, {"openState", "closed"}}}, {"type", 2}};
        ana["variables"]["12"][std::to_string(now + i)] = {
            {"value", {{"friendID", ZOE}, {"blockerID", std::to_string(i)}, {"bucket", "asked_bucket"}}},
            {"type", 2}};
    }
    // The accented letter takes two bytes, so 59 + 2 = 61 bytes hold 60 letters. Cutting at 60
    // bytes would split it and leave broken text.
    const std::string longName = std::string(59, 'x') + "\u00e9" + std::string(1'000'000, 'y');
    for (const char* list : {"challenger_id", "challenge_timestamp", "map_name", "request_id",
                             "score_to_beat", "map_id", "story_chapter", "story_level"}) {
        const std::string text = list == std::string("map_name")              ? longName
                                 : list == std::string("challenge_timestamp") ? std::to_string(now)
                                                                              : "-1";
        ana["vectors"][list] = {{"values", nlohmann::json::array({text})}, {"type", 1}};
        // Together with the full text above, all eight lists get 501 entries, so that they stay in
        // step. Copies are cut to 20 bytes to keep a million-letter name from being stored 501
        // times.
        for (int i = 0; i < 500; ++i) ana["vectors"][list]["values"].push_back(text.substr(0, 20));
    }
    loadGifts();
    EXPECT_EQ(gifts(), 100u);
    StaffManager::getInstance().clear();
    StaffingTransfer::getInstance().getStaffing({});
    pass(30);
    EXPECT_EQ(StaffManager::getInstance().staffRequestList().size(), 100u);
    loadChallenges();
    ASSERT_EQ(challenges().size(), 100u);
    EXPECT_EQ(challenges()[0]->mapName(), longName.substr(0, 61));  // 60 letters
}

TEST_F(TransfersTest, AFriendWithoutAnAccountIsNoError) {
    signIn(ANA);
    const auto watcher = make<ErrorWatcher>();
    Login::getInstance().eventDispatcher()->addEventListener(
        FileEventLibrary::SERVER_ERROR, on<&ErrorWatcher::count>(watcher.get()), false, 0, true);
    // Nobody in the town has this number. The caller must still be told that loading is over, and
    // no server error may be raised.
    FriendLoader::getInstance().addFriendID("777", [this] { diary += "done "; });
    pass(30);
    EXPECT_EQ(diary, "done ");
    EXPECT_EQ(watcher->errors, 0);
}

TEST_F(TransfersTest, NewsComeBackEachWithItsOwnWords) {
    TickerManager& news = TickerManager::getInstance();
    news.populateTickerLists(
        Xml::parse("<tickers><ticker><textID>Hearts</textID><prerequisite>heartsGained</"
                   "prerequisite><priority>0</priority>"
                   "<expiration>1</expiration><dynamicTag type='tickerHeartsNumber'/></ticker></tickers>"));
    signIn(ANA);
    for (const char* hearts : {"3", "5"}) {
        TickerTransfer::getInstance().addTicker(
            {{"prerequisite", "heartsGained"}, {"tickerHeartsNumber", hearts}});
        // Time moves on between the two, so they aren't sent at the same moment.
        pass(1);
    }
    pass(30);
    // Fetched twice, as on two starts, which must not mix up the numbers of the two items.
    for (int start = 0; start < 2; ++start) {
        TickerTransfer::getInstance().getTickers({});
        pass(10);
    }
    std::set<std::string> told;
    for (int i = 0; i < 30; ++i) {  // among the game's own hints
        // Drawing an item sets the variables for its text, so the number read next belongs to the
        // news drawn last. Thirty draws leave room for both among the other hints.
        news.getNextTickerString();
        const std::string* hearts = LocManager::getInstance().getVarByID("%tickerHeartsNumber%");
        if (hearts) told.insert(*hearts);
    }
    EXPECT_TRUE(told.contains("3"));
    EXPECT_TRUE(told.contains("5"));
    news.clearNews();
}

TEST_F(TransfersTest, HeartsAreCollectedOnceWhateverTheServerHears) {
    counter(ANA) = 0;
    start(ANA);
    int hearts = 0;
    // A lost packet never reached the server, so its counter stays at 4. An unanswered one was
    // carried out, so it is 0 although the game heard nothing.
    for (const auto& [fault, left] : {std::pair{Fault::None, 0}, {Fault::Lost, 4}, {Fault::Unanswered, 0}}) {
        SCOPED_TRACE(int(fault));
        counter(ANA) = 4;
        faults = {{"IncConcurrentVarCmd", fault}};
        loadHearts();
        EXPECT_EQ(SavedGame::getInstance().getHearts(), hearts += 4);
        EXPECT_EQ(counter(ANA), left);
        pass(301);  // by then an unanswered packet has failed
        // After the lost packet this makes 4 + 3 = 7, of which 4 have been collected already. The
        // restart must add 3, and the server must end at 0. Over the rounds the hearts go 4, 7,
        // 11, 14, 18, 21.
        counter(ANA) = counter(ANA).get<int>() + 3;
        start(ANA);
        EXPECT_EQ(SavedGame::getInstance().getHearts(), hearts += 3);
        EXPECT_EQ(counter(ANA), 0);
    }
}

TEST_F(TransfersTest, HeartsForAFriendGoOnceThoughTheServerRefusesWhatFollows) {
    signIn(ANA);
    HeartsTransfer::getInstance().sendHearts(ZOE, 5);
    // The hearts are carried out and the rest of the packet is refused. The save that follows must
    // not send them again, which would make 10.
    faults = {{"IncFriendConcurrentVarCmd", Fault::Partly}};
    pass(30);
    DataLayer::getInstance().save();
    pass(30);
    EXPECT_EQ(counter(ZOE), 5);
}

TEST_F(TransfersTest, AChallengeTravelsWithItsLevelAndIsForgottenByBoth) {
    ChallengeTransfer& transfer = ChallengeTransfer::getInstance();
    signIn(ANA);
    transfer.saveChallengeLevel({}, ZOE, 900, 7, "Dare", "<World><Entity/></World>", "0");
    // The second one has a world without entities and belongs to story chapter 2, level 5.
    transfer.saveChallengeLevel({}, ZOE, 950, 8, "Dare 2", "<World/>", "0", 2, 5);
    pass(20);

    signIn(ZOE);
    loadChallenges();
    ASSERT_EQ(challenges().size(), 2u);
    EXPECT_EQ(challenges()[0]->scoreToBeat(), 900);
    EXPECT_EQ(challenges()[0]->challengerFacebookID(), ANA);
    EXPECT_TRUE(challenges()[1]->isStoryLevel());
    transfer.loadChallengeLevelData([this](bool ok) { diary += ok ? "level " : "none "; }, 7, ANA);
    // Level 70 was never stored and level 8 is empty; both must report failure, and the callback
    // must come all the same.
    for (const int missingOrEmpty : {70, 8})
        transfer.loadChallengeLevelData([this](bool ok) { diary += ok ? "level " : "none "; }, missingOrEmpty,
                                        ANA);
    pass(10);
    EXPECT_EQ(diary, "level none none ");

    // A friend adds one while the others go.
    transfer.resignChallenge({}, ANA, 7);
    transfer.resignChallenge({}, ANA, 8);
    pass(30);
    // ZOE's lists are read again from the server, so both resignations must have got there.
    loadChallenges();
    EXPECT_EQ(challenges().size(), 0u);

    signIn(ANA);
    loadChallenges();
    // ZOE's resignations are noted in ANA's map_resigned. Loading fetches that list, after which
    // the levels can be deleted and the list emptied.
    transfer.deleteResignedMaps();
    pass(30);
    EXPECT_FALSE(network.state["players"][ANA]["levels"].contains("7"));
    EXPECT_FALSE(network.state["players"][ANA]["levels"].contains("8"));
    EXPECT_TRUE(network.state["players"][ANA]["vectors"]["map_resigned"]["values"].empty());
}

TEST_F(TransfersTest, AChallengeOfWhichAPartWasRefusedMixesUpNoOther) {
    ChallengeTransfer& transfer = ChallengeTransfer::getInstance();
    signIn(ANA);
    faults = {{"AddFriendVectorValueCmd", Fault::Partly}};
    for (const int score : {900, 950, 990}) {
        // The level number is ten times the score, so a mix-up shows: 990 next to 9500 would mean
        // that the lists had slipped by one.
        transfer.saveChallengeLevel({}, ZOE, score, score * 10, "Dare", "<World/>", "0");
        pass(20);
    }
    signIn(ZOE);
    // The first challenge went in incomplete, and now its removal is partly refused too. The two
    // whole ones must survive with their values still paired.
    faults = {{"SetVectorCmd", Fault::Partly}};
    transfer.resignChallenge({}, ANA, 9000);
    pass(50);
    loadChallenges();
    ASSERT_EQ(challenges().size(), 2u);
    EXPECT_EQ(challenges()[1]->scoreToBeat(), 990);
    EXPECT_EQ(challenges()[1]->mapID(), 9900);
}

TEST_F(TransfersTest, AChallengeLastsTwoDays) {
    signIn(ANA);
    ChallengeTransfer::getInstance().saveChallengeLevel({}, ZOE, 900, 7, "Dare", "<World/>", "0");
    pass(20);
    // Two seconds have passed already, and signing in and loading take about three more, so the
    // challenge is still some five seconds short of its end. The next ten seconds carry it past.
    Clock::advance(2 * GombleEngine::ONE_DAY - 10'000);
    signIn(ZOE);
    loadChallenges();
    EXPECT_EQ(challenges().size(), 1u);
    Clock::advance(10'000);
    loadChallenges();
    EXPECT_EQ(challenges().size(), 0u);
    EXPECT_TRUE(network.state["players"][ZOE]["vectors"]["map_id"]["values"].empty());
    // A challenge that runs out is reported to its sender like a resigned one, so that ANA can
    // delete level 7.
    EXPECT_EQ(network.state["players"][ANA]["vectors"]["map_resigned"]["values"], nlohmann::json({7}));
}

TEST_F(TransfersTest, ALevelIsReplacedOnlyByOneThatIsStored) {
    SavedGame& progress = SavedGame::getInstance();
    // A reference into the live state, so the checks below see what the server holds after each
    // round.
    const nlohmann::json& player = network.state["players"][ANA];
    signIn(ANA);
    pass(20);
    progress.setCustomMapPosition({});
    progress.setClickedSlotIndex(1);
    int onServer = MapData::EMPTY;
    // The first round stores a level in an empty slot. The second is refused, so the first level
    // must stay. The third succeeds, and only then is the first one deleted.
    for (const Fault fault : {Fault::None, Fault::Refused, Fault::None}) {
        progress.saveCustomMapPosition();
        const int id = progress.getMapData().newGeneratedLevelID;
        const bool isRefused = fault != Fault::None;
        // Fault::None entered here strikes nothing, so the same line serves all three rounds.
        faults = {{"SetCustomLevelDataCmd", fault}};
        LevelLoader::getInstance().saveCustomLevelData(
            [this](const PacketResult& result) { diary += result.isCarriedOut ? "kept " : "refused "; },
            onServer, "Mine", "<World/>");
        pass(80);
        if (!isRefused && onServer != MapData::EMPTY) {
            EXPECT_FALSE(player["levels"].contains(std::to_string(onServer)));
        }
        if (!isRefused) onServer = id;
        // The position list already names the new level, which was never stored; without this step
        // the slot would point to nothing.
        if (isRefused) progress.setCustomMapPosition({onServer});  // as the caller does
        EXPECT_TRUE(player["levels"].contains(std::to_string(onServer)));
        EXPECT_EQ(player["vectors"]["level_ids_position"]["values"][0], onServer);
    }
    EXPECT_EQ(diary, "kept refused kept ");
}

TEST_F(TransfersTest, ARatingGivesHeartsToBothAndCountsOnce) {
    LevelLoader& loader = LevelLoader::getInstance();
    network.state["players"][ANA]["levels"]["3"] = {{"levelName", "Soup"},
                                                    {"clientDefinedValue", 2},
                                                    {"data", "<World/>"},
                                                    {"downloads", 0},
                                                    {"ratings", nlohmann::json::object()}};
    signIn(ZOE);
    loader.loadFriendsMaps(ANA);
    pass(10);
    ASSERT_TRUE(loader.isFriendLevelRatable(ANA, 3));
    loader.setLevelRating(ANA, 3, 4, [this] { diary += "rated "; });
    // Level 44 doesn't exist. Its callback must come too, but neither player may get hearts for
    // it.
    loader.setLevelRating(ANA, 44, 4, [this] { diary += "gone "; });
    pass(60);
    EXPECT_EQ(diary, "rated gone ");
    EXPECT_FALSE(loader.isFriendLevelRatable(ANA, 3));
    // The rater gets one heart, and the level's owner as many as the rating, here 4.
    EXPECT_EQ(SavedGame::getInstance().getHearts(), 1);
    EXPECT_EQ(counter(ANA), 4);
    loader.loadFriendsMaps(ZOE);
    pass(10);
    ASSERT_FALSE(loader.mFriendsLastRatedLevels.empty());
    EXPECT_EQ(loader.mFriendsLastRatedLevels.front().levelName, "Soup");
}

TEST_F(TransfersTest, NoAnswerToARatingCostsAnybodyHearts) {
    LevelLoader& loader = LevelLoader::getInstance();
    int hearts = 0, level = 0;
    // The rating and the owner's hearts are separate commands, so each is made to fail in three
    // ways. Each of the six rounds uses a new level, as a level can be rated once.
    for (const char* command : {"SetLevelRatingCmd", "IncFriendConcurrentVarCmd"}) {
        for (const Fault fault : {Fault::Lost, Fault::Unanswered, Fault::Refused}) {
            SCOPED_TRACE(std::string(command) + " " + std::to_string(int(fault)));
            network.state["players"][ANA]["levels"][std::to_string(++level)] = {
                {"levelName", "Soup"},
                {"clientDefinedValue", 2},
                {"data", "<World/>"},
                {"downloads", 0},
                {"ratings", nlohmann::json::object()}};
            counter(ANA) = 0;
            signIn(ZOE);
            faults = {{command, fault}};
            loader.setLevelRating(ANA, level, 4, [] {});
            pass(400);  // by then an unanswered packet has failed
            signIn(ZOE);
            // The first pass may make up for what failed; the second must add nothing more.
            for (int start = 0; start < 2; ++start) {
                loader.loadCustomLevels({});
                loadHearts();
            }
            // The rater's hearts run on from 1 to 6. The owner's counter starts at 0 in each round
            // and must show exactly 4, where a repeated gift would show 8.
            EXPECT_EQ(SavedGame::getInstance().getHearts(), ++hearts);
            EXPECT_EQ(counter(ANA), 4);
        }
    }
}

TEST_F(TransfersTest, ARatingWithoutTheServerComesWithTheNextSignIn) {
    network.state["players"][ANA]["levels"]["3"] = {{"levelName", "Soup"},
                                                    {"clientDefinedValue", 2},
                                                    {"data", "<World/>"},
                                                    {"downloads", 0},
                                                    {"ratings", nlohmann::json::object()}};
    start(ZOE);
    // Breaks the connection without signing out, so the rating can't reach the server yet. The
    // callback must still come within a tick, or the player would be stuck.
    Login::getInstance().onConnectionLost();
    LevelLoader::getInstance().setLevelRating(ANA, 3, 4, [this] { diary += "goes on"; });
    pass(1);
    EXPECT_EQ(diary, "goes on");
    pass(20);
    // The first start delivers the stored rating. The second proves that it was then forgotten,
    // since a repeat would give 2 and 8 in place of 1 and 4.
    for (int signIn = 0; signIn < 2; ++signIn) {
        start(ZOE);
        pass(60);
    }
    EXPECT_EQ(SavedGame::getInstance().getHearts(), 1);
    EXPECT_EQ(counter(ANA), 4);
}

}  // namespace
