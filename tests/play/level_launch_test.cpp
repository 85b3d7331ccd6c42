/*
 * Takes levels of different kinds through launch, loss and win, and looks at the popups, scores,
 * saved peppers and counters that result. Real popups are replaced by fakes that write a word for
 * each one into a diary, so the text of the diary also proves their order. The kind of level
 * decides which popup ends it, whether it has a score, whether tries are paid for and which
 * counter grows. Tests set the kind before they load the level or report a landing.
 */
#include "fake_popups.h"
#include "level/level_fixture.h"
#include "play/game_time.h"
#include "play/map_manager.h"
#include "player/saved_game.h"
#include "server/telemetry.h"

#include <gtest/gtest.h>

namespace {

using Kind = PlayedLevel::Kind;

// Puts the fake popups into the engine of the level fixture. Saved progress is a singleton that
// outlives a test, so it is reset at the end.
struct LevelLaunchTest : testing::Test {
    LevelLaunchTest() {
        engine.install(make<MapManager>());
        engine.install(Ref<PopupManager>(popups));
    }
    ~LevelLaunchTest() override { DataLayer::getInstance().localDataReset(); }

    void load() {
        level.load(LevelFixture::platforms());
        // Acts as if the player had closed the popup, so that it does not hold up the 60 steps
        // that follow.
        popups->isShown = false;
        level.step(60);
    }
    World& world() { return level.world(); }

    LevelFixture level;
    GombleEngine& engine = *level.engine;
    const Ref<FakePopups> popups = make<FakePopups>();
};

TEST_F(LevelLaunchTest, EachKindOfLevelEndsWithItsPopupAndMostWithAScore) {
    struct Case {
        Kind level;
        const char* popup;
        int score;
    };
    // With 7 points for each pepper and one pepper caught, a kind that keeps a score gets 7 and
    // the others keep 0.
    engine.EngineScoreManager()->loadScoreData(Xml::parse("<s><points_per_pepper>7</points_per_pepper></s>"));
    for (const Case& c : {
             Case{Kind::Story, "popup_level_win ", 7},
             Case{Kind::Friends, "popup_level_win ", 7},
             Case{Kind::Featured, "popup_level_win ", 7},
             Case{Kind::TopWeekly, "popup_level_win ", 7},
             Case{Kind::Bonus, "popup_bonus_level_rewards ", 0},
             Case{Kind::Built, "popup_save_level ", 0},
             Case{Kind::Trial, "", 7},
         }) {
        SCOPED_TRACE(int(c.level));
        popups->diary.clear();
        level.playAs(c.level);
        // Clears what the case before has left, so that the score comes from this landing alone.
        engine.EngineScoreManager()->clearScore();
        engine.EngineScoreManager()->setNumPeppersCaught(1);
        // The landing comes before the win, as in play: the score is made by then, and the popup
        // follows.
        world().session().onLanded();
        world().session().onWon();
        EXPECT_EQ(popups->diary, c.popup);
        EXPECT_EQ(engine.EngineScoreManager()->score().pepper, c.score);
    }
}

TEST_F(LevelLaunchTest, KeepsAWonChallengeOnlyOnLevelsThatThePlayerHasReached) {
    // Level 13 of chapter 1 belongs to its second act, which is why the peppers are looked for in
    // act 2.
    level.playAs(Kind::Challenge).challenge = make<Challenge>(Challenge::Terms{
        .challengerFacebookID = "ann", .scoreToBeat = 9'999'999, .storyChapterID = 1, .storyLevelID = 13});
    engine.EngineScoreManager()->setNumPeppersCaught(3);

    SavedGame& saved = SavedGame::getInstance();
    world().session().onLanded();
    // The level has not been reached yet, so the won challenge leaves no peppers. The same landing
    // after the unlock saves all 3.
    EXPECT_EQ(saved.getPeppersPerAct(1, 2), 0);
    saved.unlockLevel(1, 13);
    world().session().onLanded();
    EXPECT_EQ(saved.getPeppersPerAct(1, 2), 3);
}

TEST_F(LevelLaunchTest, ALevelOfTheStoryWaitsUntilItsTriesArePaid) {
    level.playAs(Kind::Story);
    load();
    PlaySession& session = *engine.EngineSession();
    EXPECT_EQ(popups->diary, "play ");
    EXPECT_EQ(world().state(), World::STATE_WAITING);
    EXPECT_TRUE(world().isPaused());
    // Closing the popup alone does not start the try; begin does, and the clock stands at 0 until
    // then.
    popups->isShown = false;
    session.begin();
    EXPECT_EQ(session.clock().getTotalTime(), 0u);
    level.step(10);
    EXPECT_EQ(world().state(), World::STATE_PLAY);
    EXPECT_GT(session.clock().getTotalTime(), 0u);

    // With no tries left, a failed one does not lead to a new one: the world waits again and the
    // diary gains a second entry.
    engine.EngineScoreManager()->setNumTriesLeft(0);
    world().beginFailTimer();
    level.step(60);
    EXPECT_EQ(popups->diary, "play no tries ");
    EXPECT_EQ(world().state(), World::STATE_WAITING);
    load();  // what its button does
    EXPECT_EQ(world().state(), World::STATE_PLAY);

    level.playAs(Kind::Friends);  // costs nothing
    load();
    // The same loss with 0 tries goes straight on to a new try, as this kind of level does not use
    // them up.
    engine.EngineScoreManager()->setNumTriesLeft(0);
    world().beginFailTimer();
    level.step(60);
    EXPECT_EQ(world().state(), World::STATE_PLAY);
}

// The player is quicker than the end of the try.
TEST_F(LevelLaunchTest, ANewTryThatBeginsBeforeTheLostOneIsOverIsPlayed) {
    level.playAs(Kind::Friends);
    load();
    // The loss is due after 800 ms, but the new try begins 5 steps later. The timer that is still
    // pending must not pause or end it.
    world().beginFailTimer(800);
    level.step(5);
    world().begin();
    level.step(100);
    EXPECT_FALSE(world().isPaused());
    EXPECT_EQ(world().state(), World::STATE_PLAY);
}

TEST_F(LevelLaunchTest, CountsTheLevelsThatPlayersOpen) {
    struct Case {
        const char* what;
        Kind level;
        bool isFirst;       // of this run
        const char* world;  // what is left there of the level before
        const char* counter;
    };
    // A counter appears only once something has been counted, and at() would throw for one that is
    // missing, so that case gives 0.
    const auto sum = [](const std::string& counter) {
        const Telemetry::Counters& counters = Telemetry::getInstance().getKeyValueData();
        return counters.contains(counter) ? counters.at(counter) : 0;
    };
    // A story level counts when it is the first or follows a level in play, but not when the world
    // before it was closed. A friend's level counts under another name even then, and a featured
    // one does not count at all.
    for (const Case& c : {
             Case{"the first", Kind::Story, true, "", "screenPlayLevel"},
             Case{"the next one", Kind::Story, false, World::STATE_PLAY, "screenPlayLevel"},
             Case{"one from the board", Kind::Story, false, World::STATE_CLOSED, ""},
             Case{"a bonus", Kind::Bonus, true, "", "screenPlayLevel"},
             Case{"a friend's", Kind::Friends, false, World::STATE_CLOSED, "ugcPlayLevel"},
             Case{"one of the week", Kind::TopWeekly, true, "", "ugcPlayLevel"},
             Case{"a featured one", Kind::Featured, true, "", ""},
         }) {
        SCOPED_TRACE(c.what);
        // Without a session and a world the engine is as it was before any level. The other cases
        // use the world that the case before has left, so the order of the list matters.
        if (c.isFirst) {
            engine.uninstall<PlaySession>();
            engine.uninstall<World>();
        } else {
            world().setState(c.world);
        }
        // The counters go on growing from case to case, so only the difference is compared. The
        // comparison with the name gives 1 or 0, and for an empty name both differences must be 0.
        const int played = sum("screenPlayLevel"), others = sum("ugcPlayLevel");
        const auto next = make<PlayedLevel>(c.level);
        next->document = Xml::parse("<World/>");
        engine.EngineMapManager()->play(next);
        EXPECT_EQ(sum("screenPlayLevel") - played, std::string("screenPlayLevel") == c.counter);
        EXPECT_EQ(sum("ugcPlayLevel") - others, std::string("ugcPlayLevel") == c.counter);
    }
}

}  // namespace
