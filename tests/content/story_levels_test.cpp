#include "game_folder.h"
#include "level/world.h"
#include "platform/files.h"
#include "prove/playground.h"

#include <filesystem>
#include <gtest/gtest.h>

namespace {

// After a change of the physics or of a level: tools/prove finds new ways to win.
TEST(StoryLevels, AreWonWithAllPeppersAsTheirSolutionsSay) {
    const std::filesystem::path folder = gameFolder() + "/data/map";
    int played = 0;
    for (const auto& file : std::filesystem::directory_iterator(folder)) {
        if (file.path().extension() != ".txt") continue;
        const std::string level = file.path().stem();
        SCOPED_TRACE(level);
        const Flight flight = Playground(level).play(Files::readNow("data/map/" + level + ".txt").bytes);
        EXPECT_TRUE(flight.won);
        const bool hasPeppers = !level.starts_with("bonus");  // those hold presents
        EXPECT_EQ(flight.peppers, hasPeppers ? World::MAX_NUMBER_OF_PEPPERS : 0);
        ++played;
    }
    EXPECT_GE(played, 10);
}

}  // namespace
