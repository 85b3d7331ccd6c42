// What friends do for and with each other, through a game server that stands in for the real one.
#include "economy/leaderboard.h"
#include "economy/staff_manager.h"
#include "fake_popups.h"
#include "game/player_change.h"
#include "platform/app.h"
#include "play/challenge_manager.h"
#include "player/saved_game.h"
#include "server/challenge_transfer.h"
#include "server/data_layer.h"
#include "server/server_test.h"
#include "server/staffing_transfer.h"
#include "ui/ui_anchor_manager.h"

namespace {

struct AmongFriends : ServerTest {
    AmongFriends() {
        GombleEngine::sUIAnchorManager = make<UIAnchorManager>();
        engine->install(Ref<PopupManager>(popups));
        engine->install(make<ChallengeManager>());
        DataLayer::getInstance().localDataReset();
        for (const char* id : {ANA, ZOE}) network.state["players"][id]["vectors"].clear();
    }
    ~AmongFriends() override {
        DataLayer::getInstance().localDataReset();
        StaffManager::getInstance().clear();
        GombleEngine::sUIAnchorManager = nullptr;
    }
    ChallengeManager& challenges() { return *engine->EngineChallengeManager(); }
    void loadChallenges() {
        ChallengeTransfer::getInstance().loadChallengeLevels({});
        pass(30);
    }

    App app{App::Settings{}};  // the busy sign has its place on it
    const Ref<FakePopups> popups = make<FakePopups>();
    SavedGame& saved = SavedGame::getInstance();
};

TEST_F(AmongFriends, WhoClimbsInAnActIsTold) {
    signIn(ANA);
    int answers = 0;
    const auto board = make<Leaderboard>([&] { ++answers; });
    board->update();
    pass(10);
    ASSERT_GT(answers, 0);
    board->changeScores(1, 1);
    ASSERT_GT(board->scores().size(), 3u);
    for (size_t i = 1; i < board->scores().size(); ++i)
        EXPECT_GE(board->scores()[i - 1]->score(), board->scores()[i]->score());
    EXPECT_EQ(board->currentPlayerIndex(), int(board->scores().size()) - 1);
    EXPECT_EQ(popups->diary, "");

    saved.setActScore(1, 1, board->scores().front()->score() + 1);
    EXPECT_TRUE(board->checkPlayerForNewScore());
    EXPECT_EQ(board->getBestScore(1, 1)->id(), ANA);
    EXPECT_EQ(popups->diary, "popup_leaderboard_climb ");
    board->changeScores(1, 1);
    board->changeScores(5, 1);  // no such chapter: the list stays
    EXPECT_EQ(board->currentPlayerIndex(), 0);
    EXPECT_EQ(popups->diary, "popup_leaderboard_climb ");
}

TEST_F(AmongFriends, NobodyClimbsPastThePlayerBeforeHim) {
    const auto board = make<Leaderboard>([] {});
    for (const char* player : {ANA, ZOE}) {
        changePlayer();
        signIn(player);
        saved.setActScore(2, 1, player == ZOE ? 1'000'000 : 0);
        board->update();
        pass(10);
        board->changeScores(2, 1);
    }
    EXPECT_EQ(board->currentPlayerIndex(), 0);
    EXPECT_EQ(popups->diary, "");
}

TEST_F(AmongFriends, WhoWasPaidForWithoutALineStandsThereOnOtherDevicesToo) {
    StaffManager& staff = StaffManager::getInstance();
    saved.startAnew();
    staff.fillPaidStaffPosition("mom", "cactus");
    staff.clear();
    staff.createStaffBlocker(15, 1, StaffBlocker::MAX_STAFF, "cactus");
    signIn(ANA);
    staff.createDefaultStaffMembers();
    pass(30);
    staff.clear();
    staff.createStaffBlocker(15, 1, StaffBlocker::MAX_STAFF, "cactus");
    saved.startAnew();  // on another device
    StaffingTransfer::getInstance().getStaffing({});
    pass(30);
    EXPECT_TRUE(staff.getStaffBlockerWithID("cactus")->isFriendPresent("mom"));
}

TEST_F(AmongFriends, AChallengeThatIsWonComesBack) {
    signIn(ANA);
    DataLayer::getInstance().mMapData = Xml::parse("<World/>");
    const ChallengeManager::NewChallenge challenge = {
        .friendID = ZOE, .score = 500, .storyChapterID = 2, .storyLevelID = 15};
    challenges().sendNewChallenge(challenge);
    challenges().sendNewChallenge(challenge);  // once a level is enough
    pass(20);

    signIn(ZOE);
    loadChallenges();
    ASSERT_EQ(challenges().getAllChallenges().size(), 1u);
    const Ref<Challenge> received = challenges().getAllChallenges().front();
    EXPECT_EQ(received->scoreToBeat(), 500);
    challenges().clearChallengedFriendIds();  // a level is loaded
    received->mapData = Xml::parse("<World/>");
    challenges().challengeWon(received, 600);
    pass(30);
    loadChallenges();
    EXPECT_TRUE(challenges().getAllChallenges().empty());

    signIn(ANA);
    loadChallenges();
    ASSERT_EQ(challenges().getAllChallenges().size(), 1u);
    EXPECT_EQ(challenges().getAllChallenges().front()->scoreToBeat(), 600);
    EXPECT_EQ(challenges().getAllChallenges().front()->storyLevelID(), 15);
}

TEST_F(AmongFriends, AChallengeWithoutItsLevelLeavesThePlayerInTheMenu) {
    signIn(ANA);
    challenges().acceptChallenge(
        make<Challenge>(Challenge::Terms{.challengerFacebookID = ZOE, .mapID = 4711}));
    pass(10);
    EXPECT_TRUE(engine->isInNavigationMenu());
    EXPECT_TRUE(engine->inputEnabled());
}

TEST_F(AmongFriends, WhoIsAskedStandsBehindTheBlocker) {
    StaffManager& staff = StaffManager::getInstance();
    signIn(ANA);
    staff.askStaffing(ZOE, "goat", "0");
    pass(10);

    signIn(ZOE);
    staff.clear();
    StaffingTransfer::getInstance().getStaffing({});
    pass(20);
    ASSERT_EQ(staff.staffRequestList().size(), 1u);
    staff.acceptStaffRequest(ANA, "goat");
    pass(20);

    signIn(ANA);
    staff.clear();
    const Ref<StaffBlocker> blocker = staff.createStaffBlocker(15, 1, 2, "goat");
    StaffingTransfer::getInstance().getStaffing({});
    pass(20);
    EXPECT_EQ(blocker->staffList(), std::vector<std::string>{ZOE});
}

}  // namespace
