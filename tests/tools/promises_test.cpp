/*
 * Builds a level with two things to slide, one needed and one idle, and expects the search to name
 * just the idle one as something the level can be finished without.
 */
#include "prove/promises.h"

#include "level/level_fixture.h"

#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>

namespace {

// Entity and track belong together through the same objectSet, so each slide needs its own group.
// The track is level and ends at the entity's place: for x = 800 it runs from 600 to 800.
std::string slide(const std::string& category, int x, int y, int group) {
    const std::string set = "<objectSet>" + std::to_string(group) + "</objectSet>";
    const auto end = [&](const std::string& name, int place) {
        return "<" + name + "X>" + std::to_string(place) + "</" + name + "X><" + name + "Y>" +
               std::to_string(y) + "</" + name + "Y>";
    };
    return LevelFixture::entity(category, x, y, set) + "<Translation>" + set +
           end("firstExtremity", x - 200) + end("secondExtremity", x) + "</Translation>";
}

TEST(Promises, AreBrokenByWhatIsAsGoodLeftAlone) {
    const std::string file = std::filesystem::temp_directory_path() / "promises.xml";
    // A killer lies on the exit until it is pushed aside; the lime slides far from all flights.
    std::ofstream(file) << "<World>" + LevelFixture::platforms() + slide("cactus_gate", 800, 540, 0) +
                               slide("lime_wedge", 900, 130, 1) + "</World>";
    // The stream above was a temporary and closed at the end of its statement, so the file is
    // complete when it is read here.
    Playground playground(file);
    ASSERT_EQ(playground.touchables().size(), 2u);
    const std::vector<WayWithout> ways = waysWithout(playground, 1, 40);
    ASSERT_EQ(ways.size(), 1u);
    EXPECT_EQ(ways[0].thing, "lime_wedge at 900 130");
    EXPECT_EQ(playground.touchables().size(), 2u) << "the next search may touch all of them again";
    std::filesystem::remove(file);
}

}  // namespace
