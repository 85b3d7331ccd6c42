#include "game/random_player.h"

#include "game/whole_game.h"

namespace {

// ./play --random-play goes on for as long as one likes.
TEST_F(WholeGame, HasAWayOnFromWhateverIsPressed) {
    Random::shared() = Random(1);
    preloader = make<GomblePreloader>();
    const auto player = make<RandomPlayer>(1);
    bool isWell = true;
    for (const double end = Clock::now() + 90'000; isWell && Clock::now() < end;) {
        frames(1);
        isWell = player->play();
    }
    EXPECT_TRUE(isWell) << player->trouble() << player->lastPresses();
}

}  // namespace
