#include "game_folder.h"
#include "level/world.h"
#include "platform/files.h"
#include "prove/playground.h"

#include <filesystem>
#include <gtest/gtest.h>

namespace {

// Ends while something is pressed.
constexpr const char* ANOTHER_TRY = R"(
    until level_ready
    press entrance
    move -70 +120 191
    release
    press 512 384
    push 512 384 600 384 60000
)";

// After a change of the physics or of a level: tools/prove finds new ways to win.
TEST(StoryLevels, AreWonWithAllPeppersAsTheirSolutionsSay) {
    const std::filesystem::path folder = gameFolder() + "/data/map";
    int played = 0;
    for (const auto& file : std::filesystem::directory_iterator(folder)) {
        if (file.path().extension() != ".txt") continue;
        const std::string level = file.path().stem();
        SCOPED_TRACE(level);
        const std::string solution = Files::readNow("data/map/" + level + ".txt").bytes;
        Playground playground(level);
        const Flight flight = playground.play(solution);
        EXPECT_TRUE(flight.won);
        const bool hasPeppers = !level.starts_with("bonus");  // those hold presents
        EXPECT_EQ(flight.peppers, hasPeppers ? World::MAX_NUMBER_OF_PEPPERS : 0);
        EXPECT_TRUE(playground.play(solution).path == flight.path) << "another flight the second time";
        playground.play(ANOTHER_TRY);
        EXPECT_TRUE(playground.play(solution).path == flight.path) << "another flight after another try";
        ++played;
    }
    EXPECT_GE(played, 10);
}

}  // namespace
