/*
 * Earns bonus levels with peppers, plays them and counts what they show and give. The fixture
 * installs the managers and feeds them two thresholds, 10 peppers for a level that shows 50
 * percent of its presents and 20 for one that shows 80, and a table with one box of rewards. A
 * test first catches peppers, then launches the bonus level, and only then loads its power-ups,
 * because the launch settles which share is shown. Progress lives in a singleton, so it is reset
 * before and after each test.
 */
#include "play/bonus_level_manager.h"

#include "economy/new_player.h"
#include "level/level_fixture.h"
#include "level/power_up.h"
#include "level/render_entity.h"
#include "play/map_manager.h"
#include "story/level_manager.h"
#include "story/story.h"

namespace {

// Plays the bonus level of an act in which peppers have earned it.
struct BonusLevelTest : testing::Test {
    BonusLevelTest() {
        DataLayer::getInstance().localDataReset();
        level.engine->install(bonus);
        level.engine->install(make<MapManager>());
        level.engine->install(levels);
        levels->initializeLevelManager(Xml::parse(R"(<levels>
            <PeppersPerAct><number>1</number><name>bonusLevel1</name><peppersForAct>10</peppersForAct>
                <percentageToShow>50</percentageToShow></PeppersPerAct>
            <PeppersPerAct><number>2</number><name>bonusLevel2</name><peppersForAct>20</peppersForAct>
                <percentageToShow>80</percentageToShow></PeppersPerAct></levels>)"));
        bonus->createRewardTable(Xml::parse(R"(<t><loot_table ID="bonuslevel"><loot_box probability="100">
            <loot type="energy" amount="1"/><loot type="hearts" amount="1"/></loot_box></loot_table></t>)"));
    }
    ~BonusLevelTest() override { DataLayer::getInstance().localDataReset(); }

    // Wins the same level again with this count. The counts do not add up: after 9, 10 and 15 the
    // act has 15 peppers, not 34, which would have reached the second threshold of 20.
    void catchPeppers(int count) {
        saved.unlockLevel(1);
        Story::win(1, 1, {.peppers = count});
    }
    void load(int powerUps) {
        std::string elements = LevelFixture::platforms();
        for (int i = 0; i < powerUps; ++i) {
            elements +=
                LevelFixture::entity("power_up", 300 + 50 * i, 300, "<id>p" + std::to_string(i) + "</id>", 0);
        }
        level.playAs(PlayedLevel::Kind::Bonus);
        level.load(elements);
    }
    // Adds 1 for each power-up that is visible. The cast gives null for other entities, and &&
    // then stops before their picture is asked for.
    int shown() {
        int count = 0;
        for (const Ref<PhysicEntity>& entity : level.entities().entityList())
            count += as<PowerUp>(entity) && entity->renderEntity()->visible();
        return count;
    }

    LevelFixture level;
    const Ref<BonusLevelManager> bonus = make<BonusLevelManager>();
    const Ref<LevelManager> levels = make<LevelManager>();
    SavedGame& saved = SavedGame::getInstance();
};

TEST_F(BonusLevelTest, IsEarnedOnceForEachThreshold) {
    catchPeppers(9);
    EXPECT_FALSE(bonus->canLaunchBonusLevel());
    catchPeppers(10);
    EXPECT_TRUE(bonus->canLaunchBonusLevel(1));
    EXPECT_FALSE(bonus->canLaunchBonusLevel(2));
    // With false as its last argument this marks the bonus level as used up, so more peppers below
    // the next threshold do not bring it back.
    saved.setBonusLevelPlayed(1, 1, "bonusLevel1", false);
    catchPeppers(15);
    EXPECT_FALSE(bonus->canLaunchBonusLevel());
}

TEST_F(BonusLevelTest, ShowsTheShareOfItsPlayAndGivesWhatWasCaughtInTheLastTry) {
    catchPeppers(20);  // two thresholds at once: the later play
    bonus->tryLaunchBonusLevel();
    load(10);
    EXPECT_EQ(shown(), 9);  // 2 would be hidden, but for a hair
    EXPECT_TRUE(bonus->canLaunchBonusLevel()) << "until it is over: the game may be killed before";
    level.engine->EngineSession()->close();
    EXPECT_FALSE(bonus->canLaunchBonusLevel());

    // With true it can be launched again, and this time it is the first one, with its share of 50
    // percent.
    saved.setBonusLevelPlayed(1, 1, "bonusLevel1", true);
    bonus->tryLaunchBonusLevel();
    load(7);
    // Half of 7 is 3.5: 3 are hidden and 4 stay, so the fraction is dropped from the hidden ones.
    // The share of 80 percent would have shown more.
    EXPECT_EQ(shown(), 4);

    const int energy = saved.getEnergy();
    // Looks the present up anew at each call, so that no entity from before the restart is kept.
    const auto catchPresent = [&] { as<PowerUp>(level.entities().getEntityById("p0"))->onCollision(); };
    catchPresent();
    level.world().reinitializePlay();  // the try failed
    EXPECT_EQ(bonus->numAwards("energy"), 0);
    catchPresent();
    level.world().session().onLanded();
    // The present was caught twice, but what the failed try caught was dropped, so landing gives
    // one award and one energy.
    EXPECT_EQ(bonus->numAwards("energy"), 1);
    EXPECT_EQ(saved.getEnergy(), energy + 1);
}

}  // namespace
