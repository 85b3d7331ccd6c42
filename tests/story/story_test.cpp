/*
 * Walks a player through a small made-up board and checks which levels are won, open or locked,
 * and at which stop the player stands. The fixture writes the chapter files and fills in the
 * unlock rules; the tests then act through Story and compare the short text from levels(). The
 * saved place is what the rest is worked out from: start() sets it and lets the unlock manager
 * rebuild its state, and restart() repeats that with little else carried over, which shows what
 * outlasts a new start.
 */
#include "story/story.h"

#include "assets/packaged_folder.h"
#include "economy/new_player.h"
#include "platform/loop.h"
#include "player/chapter_data.h"
#include "story/unlock_manager.h"

namespace {

// Two acts of five levels each, with a blocker before the last and a gate that wants twenty peppers.
struct StoryTest : NewPlayer {
    StoryTest() {
        engine->install(make<MissionManager>(Xml()));
        engine->install(unlocks);
        unlocks->populateUnlockData(Xml::parse(R"(<unlocks>
            <Acts><Act actID="2" chapterID="1"><Requirements><levelCompleted chapterID="1">5</levelCompleted>
                <peppersCollected chapterID="1" actID="1">20</peppersCollected></Requirements></Act></Acts>
            <Characters><Character characterID="mom"><Requirements><levelCompleted chapterID="1">2</levelCompleted>
                </Requirements></Character></Characters></unlocks>)"));
        for (const char* file : {"chapter0", "chapter1", "chapter2", "chapter3", "chapter4", "editor"})
            folder.write(std::string("data/chapters/") + file + ".xml", "<chapter/>");
        for (int chapter = 1; chapter <= 4; ++chapter) {
            folder.write("data/chapters/metaGames/metagame_Chapter" + std::to_string(chapter) + ".xml",
                         "<board><Acts>" + board(1, 0) + board(2, 10) + "</Acts></board>");
        }
        // The chapter data reads the files written above, so those must exist first. The loop then
        // gets its turns before start(0) relies on the boards.
        GombleEngine::sChapterData = make<ChapterData>();
        GombleEngine::sChapterData->initialize([] {}, [](const std::string& error) { FAIL() << error; });
        for (int i = 0; i < 20; ++i) Loop::turn();
        start(0);
    }
    ~StoryTest() override { GombleEngine::sChapterData = nullptr; }
    // The number before shifts the levels of an act: with 10, act 2 gets levels 11 to 15. The node
    // without a type is no stop, so the places run 0 to 3 for levels 1 to 4, 4 for the blocker, 5
    // for level 5 and 6 for the gate.
    static std::string board(int act, int before) {
        std::string nodes;
        for (const auto& [type, level] : {std::pair{"level", 1},
                                          {"level", 2},
                                          {"", 0},
                                          {"level", 3},
                                          {"level", 4},
                                          {"blocker_heart", 5},
                                          {"level", 5},
                                          {"gate", 0}}) {
            nodes += std::string("<Node TYPE='") + type + "'><Button><action>" +
                     std::to_string(before + level) + "</action></Button></Node>";
        }
        return "<Act ID='" + std::to_string(act) + "'>" + nodes + "</Act>";
    }

    // As at the start of the game, for a player who stands at that stop.
    void start(int place) {
        forgetProgress();
        saved.setStoryNodePosition(place);
        saved.setActBlockerUnlocked(false);
        unlocks->loadUnlockables();
        unlocks->initializeUnlockable();
    }
    // Carries over just the place, the end of act 1 and the paid blocker, since start() calls
    // forgetProgress(). They are written again after it, and initializeUnlockable() has to come
    // last to work from them.
    void restart() {
        const int place = saved.getStoryNodePosition(), act = saved.isActCompleted(1, 1);
        const bool isPaid = saved.getActBlockerUnlocked();
        start(place);
        if (act) saved.completeAct(1, 1);
        saved.setStoryNodePosition(place);
        saved.setActBlockerUnlocked(isPaid);
        unlocks->initializeUnlockable();
    }
    // The score of 7 leaves a trace: a result that was kept has a score above 0.
    void win(int level, int peppers = 5) {
        Story::win(1, level, {.peppers = peppers, .time = 9000, .score = 7});
    }
    // "++o--": two levels are won, one is open and two are locked; and the stop at which the player stands.
    std::string levels(int first = 1) {
        std::string shown;
        for (int level = first; level < first + 5; ++level) {
            const LevelScore& score = *saved.getLevelScore(1, level);
            shown += score.isCompleted ? '+' : score.isLocked ? '-' : 'o';
        }
        return shown + " " + std::to_string(Story::place());
    }

    PackagedFolder folder;
    const Ref<UnlockManager> unlocks = make<UnlockManager>();
};

TEST_F(StoryTest, FindsOutFromThePlaceOfThePlayerWhatIsWonAndOpen) {
    // Place 3 is level 4, so three levels are won and the fourth is open. At 4 the blocker stands
    // in front of level 5, and nothing is open.
    for (const auto& [place, expected] :
         {std::pair{0, "o---- 0"}, {3, "+++o- 3"}, {4, "++++- 4"}, {5, "++++o 5"}, {99, "+++++ 99"}}) {
        SCOPED_TRACE(place);
        start(place);
        EXPECT_EQ(levels(), expected);
        EXPECT_EQ(Story::actInProgress(), (Story::Act{1, 1}));
    }
    // The last place tried was 99, far past the gate: even that wins the levels of act 1 without
    // opening act 2.
    EXPECT_TRUE(saved.getLevelScore(1, 11)->isLocked);
}

// In the story as in a friend's challenge.
TEST_F(StoryTest, OnlyAWinOfTheNextLevelLeadsOn) {
    struct Case {
        const char* what;
        int level;
        const char* levels;
        bool isKept;
    };
    for (const Case& c : {Case{"the next one", 3, "+++o- 3", true},
                          {"an old one again", 1, "++o-- 2", true},
                          {"one that is still to come", 4, "++o-- 2", false},
                          {"one behind the blocker", 5, "++o-- 2", false},
                          {"one of the next act", 11, "++o-- 2", false}}) {
        SCOPED_TRACE(c.what);
        start(2);
        // Three wins in a row must move the player no further than one: from place 2, level 3
        // leads to 3 and not to 5.
        for (int again = 0; again < 3; ++again) win(c.level);
        EXPECT_EQ(levels(), c.levels);
        EXPECT_EQ(saved.getLevelScore(1, c.level)->score > 0, c.isKept);
        restart();
        EXPECT_EQ(levels(), c.levels);
    }
}

TEST_F(StoryTest, TheBlockerHoldsThePlayerUntilItIsPaidFor) {
    start(3);
    win(4);
    EXPECT_EQ(levels(), "++++- 4");
    // Skipping level 5 is no way round the blocker, as that level is still locked.
    Story::skip(1, 5);
    EXPECT_EQ(levels(), "++++- 4");
    Story::passBlocker({1, 1});
    EXPECT_EQ(levels(), "++++o 5");
    restart();
    EXPECT_EQ(levels(), "++++o 5");

    start(3);
    win(4);
    // The flag alone moves nobody; passBlocker() must still lead on when it finds the flag already
    // set.
    saved.setActBlockerUnlocked(true);  // the game server has sold it
    Story::passBlocker({1, 1});
    EXPECT_EQ(levels(), "++++o 5");

    start(1);  // whoever pays before getting there goes straight past it later
    Story::passBlocker({1, 1});
    EXPECT_EQ(levels(), "+o--- 1");
    // The win of level 4 would end at place 4, but the blocker is paid for, so the player goes on
    // to 5.
    for (int level : {2, 3, 4}) win(level);
    EXPECT_EQ(levels(), "++++o 5");
}

TEST_F(StoryTest, TheGateOpensForPeppersOrForAPrice) {
    for (const bool isPaid : {false, true}) {
        SCOPED_TRACE(isPaid);
        start(5);
        // One pepper is far below the twenty wanted, so the player stops at the gate with all five
        // levels won.
        win(5, 1);
        EXPECT_EQ(levels(), "+++++ 6");
        EXPECT_FALSE(saved.isActCompleted(1, 1));
        if (isPaid) {
            Story::openGate({1, 1});
        } else {
            // Four wins of 5 peppers each bring 1 + 20 = 21, enough for the gate; after three it
            // would be 16. Old levels count even though they do not move the player.
            for (int level : {1, 2, 3, 4}) win(level);
        }
        EXPECT_TRUE(saved.isActCompleted(1, 1));
        // The place counts from 0 again in the new act.
        EXPECT_EQ(levels(11), "o---- 0");
        EXPECT_EQ(Story::actInProgress(), (Story::Act{1, 2}));
        restart();
        EXPECT_EQ(levels(11), "o---- 0");
        EXPECT_TRUE(saved.getLevelScore(1, 5)->isCompleted);
    }
}

TEST_F(StoryTest, TellsOnceWhatHasOpenedAndNothingWhenAsked) {
    win(1);
    // Asking must neither open the character nor change anything, hence the second time.
    for (int again = 0; again < 2; ++again) EXPECT_FALSE(unlocks->isCharacterUnlock("mom"));
    win(2);
    EXPECT_TRUE(unlocks->isCharacterUnlock("mom"));
    EXPECT_FALSE(saved.isCharacterLock("mom"));
    EXPECT_TRUE(saved.isNewsOwed("mom"));
    saved.setNewsTold("mom");
    // Winning the same level again must not bring back news that has been told.
    win(2);
    EXPECT_FALSE(saved.isNewsOwed("mom"));
}

// Older games moved the player on only when the board had been seen.
TEST_F(StoryTest, AResultAtThePlayersPlaceIsAWin) {
    // A result for level 1 is saved while the place still says 0. initializeUnlockable() has to
    // notice this and move the player to 1.
    saved.setGameScore(1, 1, 3, 9000, 100);
    saved.setStoryNodePosition(0);
    unlocks->initializeUnlockable();
    EXPECT_EQ(levels(), "+o--- 1");
}

}  // namespace
