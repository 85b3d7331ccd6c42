#include "editor/player_editor_screen.h"
#include "game/whole_game.h"
#include "platform/desktop.h"
#include "player/saved_game.h"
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
