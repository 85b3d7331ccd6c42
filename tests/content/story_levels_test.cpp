/*
 * Plays the stored solutions of the levels and checks that they win and that the same input gives
 * the same flight. The first test runs every solution in a Playground, several times over. The
 * second lets a SelfPlayer press its way through the whole game and compares the positions it
 * records with the path from a Playground, so a solution proven in one also holds in the other.
 */
#include "game/whole_game.h"
#include "game_folder.h"
#include "level/character.h"
#include "level/entity_manager.h"
#include "level/world.h"
#include "platform/files.h"
#include "prove/playground.h"
#include "workshop/level_trial.h"
#include "workshop/self_play.h"

#include <filesystem>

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

std::string solutionOf(const std::string& level) {
    return Files::readNow("data/map/" + level + ".txt").bytes;
}

// After a change of the physics or of a level: tools/prove finds new ways to win.
TEST(StoryLevels, AreWonWithAllPeppersAsTheirSolutionsSay) {
    const std::filesystem::path folder = gameFolder() + "/data/map";
    int played = 0;
    for (const auto& file : std::filesystem::directory_iterator(folder)) {
        if (file.path().extension() != ".txt") continue;
        const std::string level = file.path().stem();
        SCOPED_TRACE(level);
        const std::string solution = solutionOf(level);
        // One Playground serves all the plays of a level, so anything that a play leaves behind in
        // it shows as a different path in the next.
        Playground playground(level);
        const Flight flight = playground.play(solution);
        EXPECT_TRUE(flight.won);
        const bool hasPeppers = !level.starts_with("bonus");  // those hold presents
        EXPECT_EQ(flight.peppers, hasPeppers ? World::MAX_NUMBER_OF_PEPPERS : 0);
        EXPECT_TRUE(playground.play(solution).path == flight.path) << "another flight the second time";
        // Its result is of no interest; what counts is that an interrupted try doesn't disturb the
        // flight after it.
        playground.play(ANOTHER_TRY);
        EXPECT_TRUE(playground.play(solution).path == flight.path) << "another flight after another try";
        ++played;
    }
    // Guards against a folder with hardly any solutions, where the loop would pass without proving
    // much.
    EXPECT_GE(played, 10);
}

// Where somebody walks by himself and where a cannon has a fuse, a frame more or less is another flight.
TEST_F(WholeGame, FliesAsWhereItsLevelsAreProven) {
    const std::string levels[] = {"level_1_30", "level_2_27"};
    std::map<std::string, std::vector<Point>> flights;
    for (const std::string& level : levels) {
        const auto trial = make<LevelTrial>(level);
        preloader = make<GomblePreloader>([&] { trial->start(); });
        SelfPlayer player(solutionOf(level), "", playedLevel());
        while (!player.isOver()) {
            player.update();
            frames(1);
            // While the level loads there may be no engine, no world in play or no character yet,
            // so each is asked for only when the one before it exists.
            const World* world =
                GombleEngine::getInstance() ? GombleEngine::getInstance()->EngineWorld() : nullptr;
            const Character* character =
                world && world->isInPlay() ? world->entityManager()->getLastCharacter() : nullptr;
            // Recorded once a frame and from the launch on, scaled by the world's own factor to
            // match the units of the Playground's path.
            if (character && character->launched())
                flights[level].push_back(character->position() * world->physicsScale());
        }
        EXPECT_TRUE(player.hasSucceeded()) << Log::lastError();
        end();
    }
    for (const std::string& level : levels)
        EXPECT_TRUE(Playground(level).play(solutionOf(level)).path == flights[level]) << level;
}

}  // namespace
