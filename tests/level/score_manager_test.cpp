#include "level/level_fixture.h"

#include <gtest/gtest.h>

namespace {

struct ScoreManagerTest : testing::Test {
    ScoreManagerTest() {
        scores().loadScoreData(Xml::parse(
            R"(<score><points_per_pepper>10</points_per_pepper><perfect_bounce>7</perfect_bounce>
                <perfect_landing>100</perfect_landing><minimum_bounce>1000</minimum_bounce>
                <perfect_run>50000</perfect_run><never_give_up>70000</never_give_up><max_num_peppers>5</max_num_peppers>
                <max_num_perfect_bounce>3</max_num_perfect_bounce><min_num_tries_never_give_up>4</min_num_tries_never_give_up>
                <number_tries_per_energy>5</number_tries_per_energy>
                <tries><score>30000</score><score>20000</score></tries>
                <default_bonus_time>19</default_bonus_time><default_max_bonus_value>1000</default_max_bonus_value></score>)"));
        scores().clearScore();
    }
    ScoreManager& scores() { return *level.engine->EngineScoreManager(); }
    void launch(int times) { scores().setNumTriesLeft(scores().numTriesLeft() - times); }

    LevelFixture level;
};

TEST_F(ScoreManagerTest, PaysOneThingForTheWayToTheWin) {
    struct Case {
        const char* what;
        int launches, peppers, points;
    };
    for (const Case& c : {Case{"all peppers at once", 1, 5, 50'000},
                          {"the first launch", 1, 4, 30'000},
                          {"all peppers, but later", 2, 5, 20'000},
                          {"a launch without a price", 3, 0, 0},
                          {"one of the last", 4, 0, 70'000},
                          {"beyond the last", 9, 0, 70'000}}) {
        SCOPED_TRACE(c.what);
        scores().clearScore();
        launch(c.launches);
        scores().setNumPeppersCaught(c.peppers);
        scores().computeScore(0);
        EXPECT_EQ(scores().score().performance, c.points);
        EXPECT_EQ(scores().score().pepper, c.peppers * 10);
    }
}

TEST_F(ScoreManagerTest, CountsPerfectBouncesOfOneTryUpToTheirMost) {
    for (int i = 0; i < 3; ++i) scores().onPerfectBounce();
    EXPECT_TRUE(scores().perfectBounceMaxed());
    scores().onDeath();
    EXPECT_FALSE(scores().perfectBounceMaxed());
    scores().onPerfectBounce();
    scores().onPerfectLanding();
    scores().computeScore(0);
    EXPECT_EQ(scores().score().skill, 107);
}

TEST_F(ScoreManagerTest, PaysForTimeAndInTheStoryForFewBounces) {
    EXPECT_EQ(scores().computeScore(0) - scores().score().performance, 999);  // just below 1000, then cut
    EXPECT_EQ(scores().score().minimumBounce, 0);
    const MissionSettings story;  // which pays for no time
    EXPECT_EQ(scores().computeScore(0, &story) - scores().score().performance, 0);
    EXPECT_EQ(scores().score().minimumBounce, 1000);
    scores().onGombleStartContact();
    scores().computeScore(0, &story);
    EXPECT_EQ(scores().score().minimumBounce, 0);
}

}  // namespace
