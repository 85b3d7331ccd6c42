// A game that plays, buys, builds and saves without a pause, and is killed at random moments.
// KILLS=1000 ./test --gtest_filter='KilledGame*' does it a thousand times.

#include "engine/gomble_engine.h"
#include "platform/loop.h"
#include "platform/random.h"
#include "player/saved_game.h"
#include "saves_folder.h"
#include "server/data_layer.h"

#include <fcntl.h>
#include <gtest/gtest.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

constexpr int REPORT = 3;  // the file descriptor on which the game tells what has been saved
// Each round of play turns one dedazir into one stop ability, so the two together must add up to
// this number in every saved file.
constexpr int RICHES = 1'000'000;

// One process that plays on with the progress in the folder.
class PlayingGame {
public:
    // Starts this same program again with the same test. PLAY_IN in its environment makes that
    // test play instead of kill.
    explicit PlayingGame(const std::string& folder) {
        int ends[2];
        // Both ends close by themselves when the new program begins, and only the copy made as
        // REPORT stays open in it.
        if (pipe2(ends, O_CLOEXEC) != 0) std::abort();
        posix_spawn_file_actions_t files;
        posix_spawn_file_actions_init(&files);
        posix_spawn_file_actions_adddup2(&files, ends[1], REPORT);
        posix_spawn_file_actions_addopen(&files, STDOUT_FILENO, "/dev/null", O_WRONLY, 0);
        const std::string saves = "PLAY_IN=" + folder, temporary = "TMPDIR=" + folder;
        const char* command[] = {"tests", "--gtest_filter=KilledGame*", nullptr};
        // This is the whole environment of the new process, nothing is inherited.
        const char* environment[] = {saves.c_str(), temporary.c_str(), "ASAN_OPTIONS=detect_leaks=0",
                                     nullptr};
        posix_spawn(&_process, "/proc/self/exe", &files, nullptr, const_cast<char**>(command),
                    const_cast<char**>(environment));
        posix_spawn_file_actions_destroy(&files);
        // The end of the pipe shows only when nobody can write any more, so without this the last
        // loop in kill would wait for ever.
        close(ends[1]);
        _report = ends[0];
    }

    // The last step that the game knew to be on the disk.
    int kill(int microseconds) {
        int saved = 0, step;
        // Waits for the first report, so the random time starts when something has been saved, not
        // while the program is still loading.
        if (read(_report, &step, sizeof step) != sizeof step) return -1;  // it didn't even begin
        usleep(unsigned(microseconds));
        ::kill(_process, SIGKILL);
        // Once the process has gone, no report can be added, and the loop below reads those left
        // in the pipe up to the last.
        waitpid(_process, nullptr, 0);
        do saved = step;
        while (read(_report, &step, sizeof step) == sizeof step);
        close(_report);
        return saved;
    }

private:
    pid_t _process = 0;
    int _report = 0;
};

void playWithoutAPause(const char* folder) {
    Storage::setFolder(folder);
    ASSERT_TRUE(Storage::takeFolder()) << "the mark of a killed game is gone";
    const auto engine = make<GombleEngine>();
    DataLayer& data = DataLayer::getInstance();
    SavedGame& game = SavedGame::getInstance();
    data.load();
    // Only the first game starts with riches. Those after it go on with what the killed one has
    // left.
    if (game.getPeppers() == 0) game.setDedazir(RICHES);
    // The long name makes the level file slow to write, so a kill is more likely to fall into the
    // middle of it.
    data.mMapData = Xml::parse("<World><LevelName>" + std::string(50'000, 'x') + "</LevelName></World>");
    game.setClickedSlotIndex(1);
    for (;;) {
        game.saveGameScore(1, 1, 1 + game.getPeppers() % 10, 1, 1000, game.getPeppers());
        // Payment and goods are two changes with no save between them. A file that held only one
        // of them would break the sum.
        game.removeDedazir(1);
        game.addStopAbility(1);
        if (game.getPeppers() % 5 == 0) {
            // Taken before the next line changes it, as saveMapData needs the old position as well
            // as the new name.
            const int previous = game.getCustomMapPosition()[0];
            game.saveCustomMapPosition();
            data.saveMapData(previous, "x",
                             "editor_" + std::to_string(game.getCustomMapPosition()[0]) + ".xml");
        }
        data.save();
        // As the game does after a save, but for certain.
        const int step = game.getPeppers();
        // The step is reported only after finish has brought it to the disk. Two of three steps
        // don't wait, so kills also hit files that are still being written.
        if (step % 3 == 0) Storage::finish();
        if (step % 3 == 0 && write(REPORT, &step, sizeof step) != sizeof step) break;
        Loop::turn();
    }
}

}  // namespace

TEST(KilledGame, LosesNothingThatWasSavedAndNoPurchaseByHalf) {
    if (const char* folder = getenv("PLAY_IN")) return playWithoutAPause(folder);
    const SavesFolder folder;
    Random random{uint32_t(getpid())};
    const int kills = getenv("KILLS") ? std::atoi(getenv("KILLS")) : 10;
    for (int i = 0; i < kills; ++i) {
        SCOPED_TRACE("kill " + std::to_string(i));
        // All kills share one folder, so each game must be able to start from what the last one
        // left. A game that never reported gives -1 and fails the next check.
        const int saved = PlayingGame(folder.path).kill(random.between(0, 20'000));
        ASSERT_GT(saved, 0);
        const Xml file = Xml::parse(Storage::read(DataLayer::PROGRESS_FILE));
        ASSERT_TRUE(file);
        // The game may have saved more after its last report, so the file may be ahead of it but
        // never behind.
        EXPECT_GE(file.child("playerData").integer("numberPeppers"), saved);
        EXPECT_EQ(file.child("playerData").integer("numberDedazir") +
                      file.child("abilityData").integer("stopAbility"),
                  RICHES);
        // The progress must not point to a level whose file is missing or cut short. Below 0 there
        // is no level to look for.
        const int level = file.child("mapData").integer("customMapPositions");
        if (level >= 0) {
            EXPECT_TRUE(Xml::parse(Storage::read("editor_" + std::to_string(level) + ".xml"))) << level;
        }
    }
}
