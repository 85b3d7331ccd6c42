/*
 * Lets automatic players press and build in the running game and checks that they don't end in
 * trouble; one further test makes sure that trouble is noticed at all. Two tests hand a player to
 * play(), which takes turns between a frame and a move until time is up or a move fails. The third
 * changes the saved game by hand and compares what PlayerLedger sees before and after. The
 * settings that the fixture's destructor puts back are static and would otherwise reach the tests
 * that follow.
 */
#include "editor/player_editor_screen.h"
#include "game/whole_game.h"
#include "platform/desktop.h"
#include "player/saved_game.h"
#include "server/data_layer.h"
#include "workshop/level_workbench.h"
#include "workshop/random_builder.h"

namespace {

// ./play --random-play and --random-build go on for as long as one likes.
struct RandomPlayerTest : WholeGame {
    ~RandomPlayerTest() override {
        PlayerEditorScreen::sIsForAuthors = false;
        Desktop::setFolder("");
    }
    void play(RandomPlayer& player, double milliseconds) {
        player.keepDiary(folder.path + "/presses.txt");
        bool isWell = true;
        // A failed move ends the loop at once, before another frame can change what trouble() and
        // the diary tell.
        for (const double end = Clock::now() + milliseconds; isWell && Clock::now() < end;) {
            frames(1);
            isWell = player.play();
        }
        EXPECT_TRUE(isWell) << player.trouble() << "\n" << Storage::read("presses.txt");
    }
};

TEST_F(RandomPlayerTest, HasAWayOnFromWhateverIsPressed) {
    Random::shared() = Random(1);
    preloader = make<GomblePreloader>();
    play(*make<RandomPlayer>(1), 90'000);
}

TEST_F(RandomPlayerTest, TellsWhatAPlayerIsCheatedOf) {
    preloader = make<GomblePreloader>([] {});
    ASSERT_TRUE(waitFor([] {
        const GombleEngine* root = GombleEngine::getInstance();
        return root && root->isInitialLoadingCompleted();
    }));
    SavedGame& game = SavedGame::getInstance();
    // Saves first, so that the ledger's first look is at a settled state, then looks once a frame
    // for up to five seconds of the clock. Returns the report up to its first colon, or nothing
    // when there was none.
    const auto after = [&](auto change) {
        DataLayer::getInstance().save();
        PlayerLedger ledger;
        ledger.look();
        change();
        std::string trouble;
        for (double end = Clock::now() + 5'000; trouble.empty() && Clock::now() < end;) {
            frames(1);
            trouble = ledger.look();
        }
        return trouble.substr(0, trouble.find(':'));
    };
    game.addHearts(20);
    game.setGameScore(1, 1, 3, 10'000, 500);
    game.setMagnetAbility(3);
    // Without a change there must be no report, so this case runs until the deadline.
    EXPECT_EQ(after([] {}), "");
    EXPECT_EQ(after([&] { game.removeHearts(7); }), "paid for nothing");
    EXPECT_EQ(after([&] { game.removeDedazir(1); }), "paid for nothing");
    EXPECT_EQ(after([&] { game.setMagnetAbility(2); }), "saved and shown differ");
    EXPECT_EQ(after([&] { game.getLevelScore(1, 1)->score = 0; }), game.getUsername() + " has lost");
}

TEST_F(RandomPlayerTest, LosesNothingThatWasBuilt) {
    Random::shared() = Random(1);
    preloader = make<GomblePreloader>([] {
        SavedGame::getInstance().setBuilderTutorialPlayed(true);
        Desktop::setFolder(Storage::folder() + "/files");
        openWorkbench("emptyMap");
    });
    play(*make<RandomBuilder>(1), 120'000);
}

}  // namespace
