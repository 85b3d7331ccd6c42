#include "story/unlock_manager.h"

#include "assets/packaged_folder.h"
#include "economy/new_player.h"
#include "economy/staff_manager.h"
#include "player/chapter_data.h"
#include "story/mission_manager.h"

namespace {

struct UnlockManagerTest : NewPlayer {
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
    ~UnlockManagerTest() override {
        GombleEngine::CURRENT_CHARACTER = GombleEngine::CHARACTER_NAME_DAD;
        StaffManager::getInstance().clear();
    }
    std::string news() { return std::exchange(popups->diary, ""); }

    UnlockManager unlocks;
};

TEST_F(UnlockManagerTest, OpensWhatNoRuleNames) {
    EXPECT_TRUE(unlocks.isActUnlock(1, 1));
    EXPECT_TRUE(unlocks.isLevelUnlock(1, 4));
    EXPECT_TRUE(unlocks.isCharacterUnlock("sis"));
    EXPECT_TRUE(unlocks.isThemeUnlock(3));
    EXPECT_TRUE(unlocks.isEditorItemUnlock("cup"));
    EXPECT_TRUE(unlocks.isSocialElementUnlock("BUILD_EDITOR"));
}

TEST_F(UnlockManagerTest, OpensAnActForItsLastLevelAndEnoughPeppers) {
    win(1, 1, 10, 1);
    EXPECT_FALSE(unlocks.isActUnlock(1, 2));
    win(1, 1, 10, 2);
    EXPECT_TRUE(unlocks.isActUnlock(1, 2));

    saved.completeAct(1, 2);  // alone enough
    EXPECT_TRUE(unlocks.actRequirementsMet(1, 3));
    EXPECT_FALSE(unlocks.isLastActComplete());
    win(1, 21, 30, 1);
    EXPECT_TRUE(unlocks.isLastActComplete());
}

TEST_F(UnlockManagerTest, OpensABlockedLevelWhenItsBlockerIsPaid) {
    win(1, 1, 4);
    EXPECT_FALSE(unlocks.isLevelUnlock(1, 5));
    unlocks.forceUnlockLevel(1, 5);
    EXPECT_TRUE(unlocks.isLevelUnlock(1, 5));
    EXPECT_TRUE(saved.isLevelUnlocked(1, 5));
}

TEST_F(UnlockManagerTest, TakesFromWhoIsAloneNoMoreHeartsThanThereAre) {
    saved.setHearts(2);
    EXPECT_EQ(unlocks.getUnlockableLevel(1, 5)->requiredHearts(), 2);
    saved.setHearts(8);
    EXPECT_EQ(unlocks.getUnlockableLevel(1, 5)->requiredHearts(), 3);
}

TEST_F(UnlockManagerTest, TellsOnceWhoJoinsAndLetsThemPlay) {
    win(1, 1, 2);
    EXPECT_TRUE(unlocks.isCharacterUnlock("dad"));
    EXPECT_FALSE(unlocks.isCharacterUnlock("mom"));
    EXPECT_EQ(news(), "");
    win(1, 3, 3);
    EXPECT_TRUE(unlocks.isCharacterUnlock("mom"));
    EXPECT_EQ(news(), "popup_metagame_char_unlocked ");
    EXPECT_EQ(GombleEngine::CURRENT_CHARACTER, "mom");
    EXPECT_FALSE(saved.isCharacterLock("mom"));
    EXPECT_TRUE(unlocks.isCharacterUnlock("mom"));
    EXPECT_EQ(news(), "");
}

TEST_F(UnlockManagerTest, TellsOfNewFeaturesAndNotAgainAfterARestart) {
    win(1, 1, 3);
    unlocks.updateUnlockables();
    EXPECT_EQ(news(), "popup_metagame_char_unlocked popup_challenge_unlocked ");
    EXPECT_FALSE(saved.getTopWeeklyLock());
    unlocks.loadUnlockables();
    unlocks.initializeUnlockable();
    unlocks.updateUnlockables();
    EXPECT_TRUE(unlocks.isSocialElementUnlock("challenge"));
    EXPECT_EQ(news(), "");
}

TEST_F(UnlockManagerTest, OffersThingsOfAThemeByLevelsAndAllOfThemOnceItIsBought) {
    EXPECT_FALSE(unlocks.isEditorItemUnlock("shrimp"));
    EXPECT_FALSE(unlocks.isThemeUnlock(2));
    win(2, 1, 1);
    EXPECT_TRUE(unlocks.isEditorItemUnlock("shrimp"));
    EXPECT_TRUE(unlocks.isThemeUnlock(2));  // something of it can be used
    EXPECT_FALSE(unlocks.isEditorItemUnlock("crab"));
    EXPECT_EQ(unlocks.getUnlockableEditorItem("crab")->requiredHearts(), 2);
    EXPECT_FALSE(unlocks.isEditorItemUnlock("whale"));
    EXPECT_EQ(news(), "popup_metagame_build_elements_unlocked ");

    unlocks.forceUnlockTheme(2);
    EXPECT_TRUE(unlocks.isEditorItemUnlock("crab"));
    unlocks.loadUnlockables();  // a restart
    EXPECT_TRUE(unlocks.isEditorItemUnlock("whale"));
}

// The board of chapter 1: levels 1 to 4, a blocker before level 5, the gate.
struct StartTest : UnlockManagerTest {
    StartTest() {
        std::string nodes;
        for (int stop : {1, 2, 3, 4, 0, 5, -1}) {
            const char* type = stop > 0 ? "level" : stop == 0 ? "blocker_heart" : "gate";
            nodes += std::string("<Node TYPE='") + type + "'><Button><action>" +
                     std::to_string(stop > 0 ? stop : 5) + "</action></Button></Node><Node/>";
        }
        for (const char* file : {"chapter0", "chapter1", "chapter2", "chapter3", "chapter4", "editor"})
            folder.write(std::string("data/chapters/") + file + ".xml", "<chapter/>");
        for (int chapter = 1; chapter <= 4; ++chapter) {
            folder.write(
                "data/chapters/metaGames/metagame_Chapter" + std::to_string(chapter) + ".xml",
                "<board><Acts><Act ID='1'>" + nodes + "</Act><Act ID='2'>" + nodes + "</Act></Acts></board>");
        }
        GombleEngine::sChapterData = make<ChapterData>();
        GombleEngine::sChapterData->initialize([] {}, [](const std::string& error) { FAIL() << error; });
        for (int i = 0; i < 20; ++i) Loop::turn();
    }
    ~StartTest() override { GombleEngine::sChapterData = nullptr; }

    // The levels of the first act: "++o--" are two that are won, an open one and two locked ones.
    std::string start(int place) {
        saved.setStoryNodePosition(place);
        unlocks.initializeUnlockable();
        std::string levels;
        for (int level = 1; level <= 5; ++level) {
            const LevelScore& score = *saved.getLevelScore(1, level);
            levels += score.isCompleted ? '+' : score.isLocked ? '-' : 'o';
        }
        return levels;
    }
    MissionManager& missions() { return *engine->EngineMissionManager(); }

    PackagedFolder folder;
};

TEST_F(StartTest, FindsOutFromThePlaceOnTheBoardWhatIsWonAndOpen) {
    struct Case {
        int place;
        const char* levels;
        int current;
    };
    for (const Case& c :
         {Case{0, "o----", 1}, {3, "+++o-", 4}, {4, "++++-", -1}, {5, "++++o", 5}, {99, "+++++", -1}}) {
        SCOPED_TRACE(c.place);
        forgetProgress();
        missions().inProgressLevelID = -1;
        EXPECT_EQ(start(c.place), c.levels);
        EXPECT_EQ(missions().inProgressActID, 1);
        EXPECT_EQ(missions().inProgressLevelID, c.current);
    }
}

TEST_F(StartTest, TakesThePlaceForTheFirstOpenActOnly) {
    win(1, 1, 10);  // the game ended before the board could say that the act is done
    start(6);
    EXPECT_TRUE(unlocks.isActUnlock(1, 2));
    EXPECT_EQ(missions().inProgressActID, 1);
    EXPECT_TRUE(saved.getLevelScore(1, 11)->isLocked);

    saved.completeAct(1, 1);
    start(0);
    EXPECT_EQ(missions().inProgressActID, 2);
    EXPECT_TRUE(saved.getLevelScore(1, 10)->isCompleted);
}

}  // namespace
