#include "fake_popups.h"
#include "level/level_fixture.h"
#include "play/challenge_manager.h"
#include "play/session.h"
#include "player/saved_game.h"
#include "server/telemetry.h"

#include <gtest/gtest.h>

namespace {

struct LevelLaunchTest : testing::Test {
    ~LevelLaunchTest() override { DataLayer::getInstance().localDataReset(); }
    LevelFixture level;
    GombleEngine& engine = *level.engine;
    const Ref<Session> session = make<Session>(level.world());
};

TEST_F(LevelLaunchTest, EachKindOfLevelEndsWithItsPopupAndMostWithAScore) {
    struct Case {
        const char *level, *popup;
        int score;
    };
    engine.EngineScoreManager()->loadScoreData(Xml::parse("<s><points_per_pepper>7</points_per_pepper></s>"));
    for (const Case& c : {
             Case{GombleEngine::STATE_STORY_LEVEL, "popup_level_win ", 7},
             Case{GombleEngine::STATE_FRIEND_LEVEL, "popup_level_win ", 7},
             Case{GombleEngine::STATE_FEATURED_LEVEL, "popup_level_win ", 7},
             Case{GombleEngine::STATE_TOPWEEKLY_LEVEL, "popup_level_win ", 7},
             Case{GombleEngine::STATE_CHALLENGE_LEVEL, "popup_win_challenge ", 7},
             Case{GombleEngine::STATE_BONUS_LEVEL, "popup_bonus_level_rewards ", 0},
             Case{GombleEngine::STATE_EDITOR, "popup_save_level ", 0},
             Case{GombleEngine::STATE_NAVIGATION_MENUS, "", 0},
         }) {
        SCOPED_TRACE(c.level);
        const auto popups = make<FakePopups>();
        engine.install(Ref<PopupManager>(popups));
        engine.setCurrentState(c.level);
        engine.EngineScoreManager()->clearScore();
        engine.EngineScoreManager()->setNumPeppersCaught(1);
        level.world().dispatchEvent(World::LANDED);
        level.world().dispatchEvent(World::LEVEL_WON);
        EXPECT_EQ(popups->diary, c.popup);
        EXPECT_EQ(engine.EngineScoreManager()->score().pepper, c.score);
    }
}

TEST_F(LevelLaunchTest, KeepsAWonChallengeOnlyOnLevelsThatThePlayerHasReached) {
    const auto challenges = make<ChallengeManager>();
    engine.install(challenges);
    const auto challenge = make<Challenge>(
        Challenge::Terms{.challengerFacebookID = "ann", .storyChapterID = 1, .storyLevelID = 13});
    challenge->mapData = Xml::parse("<World/>");
    challenges->acceptChallenge(challenge);
    engine.EngineScoreManager()->setNumPeppersCaught(3);

    SavedGame& saved = SavedGame::getInstance();
    level.world().dispatchEvent(World::LANDED);
    EXPECT_EQ(saved.getPeppersPerAct(1, 2), 0);
    saved.unlockLevel(1, 13);
    level.world().dispatchEvent(World::LANDED);
    EXPECT_EQ(saved.getPeppersPerAct(1, 2), 3);
}

TEST_F(LevelLaunchTest, CountsTheLevelsThatPlayersOpen) {
    struct Case {
        const char *what, *level;
        bool isFirst;       // of this run
        const char* world;  // what is left there of the level before
        const char* counter;
    };
    const auto sum = [](const std::string& counter) {
        const Telemetry::Counters& counters = Telemetry::getInstance().getKeyValueData();
        return counters.contains(counter) ? counters.at(counter) : 0;
    };
    for (const Case& c : {
             Case{"the first", GombleEngine::STATE_STORY_LEVEL, true, "", "screenPlayLevel"},
             Case{"the next one", GombleEngine::STATE_STORY_LEVEL, false, World::STATE_PLAY,
                  "screenPlayLevel"},
             Case{"one from the board", GombleEngine::STATE_STORY_LEVEL, false, World::STATE_CLOSED, ""},
             Case{"a bonus", GombleEngine::STATE_BONUS_LEVEL, true, "", "screenPlayLevel"},
             Case{"a friend's", GombleEngine::STATE_FRIEND_LEVEL, false, World::STATE_CLOSED, "ugcPlayLevel"},
             Case{"one of the week", GombleEngine::STATE_TOPWEEKLY_LEVEL, true, "", "ugcPlayLevel"},
             Case{"a featured one", GombleEngine::STATE_FEATURED_LEVEL, true, "", ""},
         }) {
        SCOPED_TRACE(c.what);
        if (c.isFirst) {
            engine.uninstall<World>();
        } else {
            level.world().setState(c.world);
        }
        const int played = sum("screenPlayLevel"), others = sum("ugcPlayLevel");
        engine.setCurrentState(c.level);
        engine.requestWorldLaunch();
        EXPECT_EQ(sum("screenPlayLevel") - played, std::string("screenPlayLevel") == c.counter);
        EXPECT_EQ(sum("ugcPlayLevel") - others, std::string("ugcPlayLevel") == c.counter);
    }
}

}  // namespace
