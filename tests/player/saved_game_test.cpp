/*
 * Wins the same level three times and checks that the best peppers, time and score are each kept
 * for themselves, while the peppers of all wins add up.
 */
#include "player/saved_game.h"

#include "engine/gomble_engine.h"

namespace {

class SavedGameTest : public testing::Test {
protected:
    Ref<GombleEngine> engine = make<GombleEngine>();
    SavedGame& game = SavedGame::getInstance();
};

}  // namespace

TEST_F(SavedGameTest, KeepsTheBestOfEveryWin) {
    // The test counts from what the player has already, and not from zero.
    const int peppersBefore = game.getPeppers();
    struct Win {
        const char* what;
        int peppers, time, score;
        int bestPeppers, bestTime, bestScore;
    };
    for (const Win& win : {Win{"first", 4, 21'000, 500, 4, 21'000, 500},
                           Win{"fewer peppers, more points", 2, 30'000, 600, 4, 21'000, 600},
                           Win{"faster only", 4, 20'000, 100, 4, 20'000, 600}}) {
        SCOPED_TRACE(win.what);
        game.saveGameScore(1, 1, 3, win.peppers, win.time, win.score);
        const LevelScore* best = game.getLevelScore(1, 3);
        EXPECT_EQ(best->pepperAmount, win.bestPeppers);
        EXPECT_EQ(best->time, win.bestTime);
        EXPECT_EQ(best->score, win.bestScore);
        // It is the only level won in this act, so the act's score equals the level's best.
        EXPECT_EQ(game.getActScore(1, 1), win.bestScore);
    }
    // 4 + 2 + 4, although the level itself keeps only its best, 4.
    EXPECT_EQ(game.getPeppers() - peppersBefore, 10) << "also those of levels won again";
}
