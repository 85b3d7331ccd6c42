/*
 * Checks the unlock rules for levels, acts, characters, social elements and themed editor items
 * against a small set of data. Each test changes the saved progress, mostly with win(), and asks
 * the manager what is open. News is a second path: updateUnlockables() notes in the saved data
 * what has newly opened, and news() reads it out and marks it as told. Since that record is saved,
 * the order of initializeUnlockable() and updateUnlockables() decides whether something counts as
 * new.
 */
#include "story/unlock_manager.h"

#include "economy/new_player.h"
#include "economy/staff_manager.h"
#include "story/mission_manager.h"

namespace {

struct UnlockManagerTest : NewPlayer {
    // Rules and bundles are read before loadUnlockables(), which brings in the saved state. Among
    // the bundles, one has no requirements at all, and the theme of chapter 3 has no bundle.
    UnlockManagerTest() {
        engine->install(make<MissionManager>(Xml()));
        unlocks.populateUnlockData(Xml::parse(R"(<unlocks>
            <Levels><Level levelID="5" actID="1" chapterID="1" blockerID="goat"><Requirements>
                <levelCompleted chapterID="1">4</levelCompleted><hearts>3</hearts></Requirements></Level></Levels>
            <Acts>
                <Act actID="2" chapterID="1"><Requirements><levelCompleted chapterID="1">10</levelCompleted>
                    <peppersCollected chapterID="1" actID="1">20</peppersCollected></Requirements></Act>
                <Act actID="3" chapterID="1" isFinalAct="true"><Requirements><levelCompleted chapterID="1">20</levelCompleted>
                    <peppersCollected chapterID="1" actID="2">20</peppersCollected>
                    <finalLevelCompleted chapterID="1">30</finalLevelCompleted>
                    <finalPeppersCollected chapterID="1" actID="3">10</finalPeppersCollected></Requirements></Act></Acts>
            <Characters>
                <Character characterID="dad"><Requirements><levelCompleted chapterID="1">2</levelCompleted></Requirements></Character>
                <Character characterID="mom"><Tutorial>popup_magnet</Tutorial><Requirements>
                    <levelCompleted chapterID="1">3</levelCompleted></Requirements></Character></Characters>
            <SocialElements>
                <SocialElement socialElementName="CHALLENGE"><Requirements><levelCompleted chapterID="1">3</levelCompleted></Requirements></SocialElement>
                <SocialElement socialElementName="TOP_WEEKLY"><Requirements><levelCompleted chapterID="1">3</levelCompleted></Requirements></SocialElement>
            </SocialElements></unlocks>)"));
        unlocks.loadBundles(Xml::parse(R"(<bundles>
            <Chapter chapterID="1"><Bundle type="Starter"><Requirements><levelCompleted>1</levelCompleted></Requirements>
                <EditorItem><name>tomato</name></EditorItem></Bundle></Chapter>
            <Chapter chapterID="2">
                <Bundle type="Starter"><Requirements><levelCompleted>1</levelCompleted></Requirements>
                    <EditorItem><name>shrimp</name></EditorItem></Bundle>
                <Bundle type="Regular"><Requirements><levelCompleted>9</levelCompleted><heartLevel>2</heartLevel></Requirements>
                    <EditorItem><name>crab</name></EditorItem></Bundle>
                <Bundle type="Premium"><EditorItem><name>whale</name></EditorItem></Bundle></Chapter></bundles>)"));
        unlocks.loadUnlockables();
    }
    // Who or what, in the order in which it is told.
    std::string news() {
        unlocks.updateUnlockables();
        std::string told;
        for (const std::string& name : saved.getOwedNews()) {
            saved.setNewsTold(name);
            told += name + " ";
        }
        return told;
    }

    // Held by the fixture and not installed in the engine, so the tests call its updates
    // themselves.
    UnlockManager unlocks;
};

// None of these names appears in the rules above: a missing rule means open, not locked.
TEST_F(UnlockManagerTest, OpensWhatNoRuleNames) {
    EXPECT_TRUE(unlocks.isActUnlock(1, 1));
    EXPECT_TRUE(unlocks.isLevelUnlock(1, 4));
    EXPECT_TRUE(unlocks.isCharacterUnlock("sis"));
    EXPECT_TRUE(unlocks.isThemeUnlock(3));
    EXPECT_TRUE(unlocks.isEditorItemUnlock("cup"));
    EXPECT_TRUE(unlocks.isSocialElementUnlock("BUILD_EDITOR"));
}

TEST_F(UnlockManagerTest, OpensAnActForItsLastLevelAndEnoughPeppers) {
    // Ten levels with one pepper each make 10 of the 20 wanted. With two each the sum is exactly
    // 20, which is enough.
    win(1, 1, 10, 1);
    EXPECT_FALSE(unlocks.isActUnlock(1, 2));
    win(1, 1, 10, 2);
    EXPECT_TRUE(unlocks.isActUnlock(1, 2));

    saved.completeAct(1, 2);  // alone enough
    EXPECT_TRUE(unlocks.isActUnlock(1, 3));
    EXPECT_FALSE(unlocks.isLastActComplete());
    // Levels 21 to 30 with one pepper each meet both final requirements exactly: level 30 and 10
    // peppers in act 3.
    win(1, 21, 30, 1);
    EXPECT_TRUE(unlocks.isLastActComplete());
}

TEST_F(UnlockManagerTest, OpensABlockedLevelOnceThePlayerMayEnterIt) {
    // Unlocking the level in the saved data is not enough while the rule still waits for level 4.
    saved.unlockLevel(1, 5);
    EXPECT_FALSE(unlocks.isLevelUnlock(1, 5));
    win(1, 1, 4);
    EXPECT_TRUE(unlocks.isLevelUnlock(1, 5));
}

TEST_F(UnlockManagerTest, TakesFromWhoIsAloneNoMoreHeartsThanThereAre) {
    saved.setHearts(2);
    // The rule asks for 3 hearts. With 2 in hand the price falls to 2; with 8 it stays at 3.
    EXPECT_EQ(unlocks.getUnlockableLevel(1, 5)->requiredHearts(), 2);
    saved.setHearts(8);
    EXPECT_EQ(unlocks.getUnlockableLevel(1, 5)->requiredHearts(), 3);
}

TEST_F(UnlockManagerTest, TellsOnceWhoJoinsAndLetsThemPlay) {
    win(1, 1, 2);
    EXPECT_TRUE(unlocks.isCharacterUnlock("dad"));
    EXPECT_FALSE(unlocks.isCharacterUnlock("mom"));
    // The first character opens without any news of his own; what is told is the bundle of chapter
    // 1, which needs level 1.
    EXPECT_EQ(news(), "Starter1 ");
    win(1, 3, 3);
    EXPECT_TRUE(unlocks.isCharacterUnlock("mom"));
    // One win brings several news: a line for friends, the character, the tutorial named in her
    // rule and both social elements that wait for level 3. The bundle was told before and is
    // missing here.
    EXPECT_EQ(news(), "friends_mom mom popup_magnet CHALLENGE TOP_WEEKLY ");
    EXPECT_EQ(GombleEngine::CURRENT_CHARACTER, "mom");
    EXPECT_FALSE(saved.isCharacterLock("mom"));
    EXPECT_TRUE(unlocks.isCharacterUnlock("mom"));
    EXPECT_EQ(news(), "");
}

TEST_F(UnlockManagerTest, TellsOfNewFeaturesAndNotAgainAfterARestart) {
    win(1, 1, 3);
    // With everything opening in one go, the bundles come after the characters and social
    // elements.
    EXPECT_EQ(news(), "friends_mom mom popup_magnet CHALLENGE TOP_WEEKLY Starter1 ");
    EXPECT_FALSE(saved.getTopWeeklyLock());
    // Loading and initializing again stands for a restart; the news marked as told must stay told.
    unlocks.loadUnlockables();
    unlocks.initializeUnlockable();
    EXPECT_TRUE(unlocks.isSocialElementUnlock("challenge"));
    EXPECT_EQ(news(), "");
}

// An older game kept no news. Friends may still hear who has joined.
TEST_F(UnlockManagerTest, TellsNobodyWhatHeHasHadForLong) {
    win(1, 1, 3);
    // Coming before the first update, this takes what is already earned as known. Without it,
    // news() would tell the whole list, as in the test above.
    unlocks.initializeUnlockable();
    EXPECT_EQ(news(), "friends_mom ");
    EXPECT_TRUE(unlocks.isCharacterUnlock("mom"));
}

TEST_F(UnlockManagerTest, OffersThingsOfAThemeByLevelsAndAllOfThemOnceItIsBought) {
    EXPECT_FALSE(unlocks.isEditorItemUnlock("shrimp"));
    EXPECT_FALSE(unlocks.isThemeUnlock(2));
    win(2, 1, 1);
    EXPECT_TRUE(unlocks.isEditorItemUnlock("shrimp"));
    EXPECT_TRUE(unlocks.isThemeUnlock(2));  // something of it can be used
    EXPECT_FALSE(unlocks.isEditorItemUnlock("crab"));
    // The hearts come from heartLevel in the bundle's requirements, and can be asked for while the
    // item is still locked.
    EXPECT_EQ(unlocks.getUnlockableEditorItem("crab")->requiredHearts(), 2);
    // A bundle without requirements inside a theme does not count as open: it waits for the theme
    // to be bought.
    EXPECT_FALSE(unlocks.isEditorItemUnlock("whale"));
    EXPECT_EQ(news(), "Starter2 ");

    unlocks.forceUnlockTheme(2);
    EXPECT_TRUE(unlocks.isEditorItemUnlock("crab"));
    // The purchase has to come back from the saved data, not just from the manager's memory.
    unlocks.loadUnlockables();  // a restart
    EXPECT_TRUE(unlocks.isEditorItemUnlock("whale"));
}

}  // namespace
