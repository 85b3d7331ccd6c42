/*
 * Checks the two ladders a LevelManager keeps: pepper levels for what the player has saved, and
 * bonus levels for the peppers of one act. The fixture fills both from XML, and NewPlayer supplies
 * the saved player. loadLevels() works from the saved data and so follows each change there,
 * whereas the bonus ladder is handed the act's count as an argument.
 */
#include "story/level_manager.h"

#include "economy/new_player.h"

namespace {

struct LevelManagerTest : NewPlayer {
    LevelManagerTest() {
        levels.initializeLevelManager(Xml::parse(R"(<levels>
            <Level><number>1</number><peppers>0</peppers></Level><Level><number>2</number><peppers>10</peppers></Level>
            <Level><number>3</number><peppers>25</peppers></Level><Level><number>4</number><peppers>50</peppers></Level>
            <PeppersPerAct><number>1</number><name>bonusLevel1</name><peppersForAct>10</peppersForAct></PeppersPerAct>
            <PeppersPerAct><number>2</number><name>bonusLevel2</name><peppersForAct>20</peppersForAct></PeppersPerAct>
            <PeppersPerAct><number>3</number><name>bonusLevel3</name><peppersForAct>30</peppersForAct></PeppersPerAct>
        </levels>)"));
    }
    LevelManager levels;
};

TEST_F(LevelManagerTest, FindsThePepperLevelAndWhereTheNextBegins) {
    struct Case {
        int peppers, level, min, next;
    };
    // The level is the last one whose threshold is reached: 12 lies between 10 and 25, so it is
    // level 2. getDeltaPeppers() gives the threshold of the next level, not the distance to it; on
    // the top level it gives that level's own 50.
    for (const Case& c : {Case{0, 1, 0, 10}, {12, 2, 10, 25}, {25, 3, 25, 50}, {60, 4, 50, 50}}) {
        SCOPED_TRACE(c.peppers);
        saved.setPeppers(c.peppers);
        levels.loadLevels();
        EXPECT_EQ(levels.getPepperLevel(), c.level);
        EXPECT_EQ(levels.getMinPeppers(), c.min);
        EXPECT_EQ(levels.getDeltaPeppers(), c.next);
    }
}

TEST_F(LevelManagerTest, TellsOnceThatAnActHasEarnedABonusLevel) {
    levels.reloadPeppersPerAct(0);
    struct Case {
        int peppers;
        bool isNew;
        const char* bonus;
        int missing;
    };
    // The rows build on each other, since the manager remembers the bonus level it told last: at
    // 14 the first one is old news and 20 - 14 = 6 are missing. After the third there is nothing
    // left to earn, hence 0.
    for (const Case& c : {Case{9, false, "", 1},
                          {10, true, "bonusLevel1", 10},
                          {14, false, "bonusLevel1", 6},
                          {31, true, "bonusLevel3", 0}}) {  // two at once: the later one
        SCOPED_TRACE(c.peppers);
        EXPECT_EQ(levels.checkPeppersPerActLevel(c.peppers), c.isNew);
        EXPECT_EQ(levels.currentBonusLevel().levelName, c.bonus);
        EXPECT_EQ(levels.getDeltaPeppersPerAct(), c.missing);
    }
    levels.reloadPeppersPerAct(25);  // another act
    EXPECT_EQ(levels.getDeltaPeppersPerAct(), 5);
}

TEST_F(LevelManagerTest, EarnsNothingTwiceAfterARestart) {
    win(1, 1, 5);
    levels.loadLevels();
    levels.populatePeppersPerActLevel();
    // 26 is above the 20 of bonusLevel2, so false means that this level was already taken over
    // from the saved act. 30 reaches the third, which is new.
    EXPECT_FALSE(levels.checkPeppersPerActLevel(26));
    EXPECT_TRUE(levels.checkPeppersPerActLevel(30));
}

}  // namespace
