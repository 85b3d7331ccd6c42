#include "economy/new_player.h"
#include "engine/game_clock.h"
#include "engine/loc_manager.h"
#include "game/player_change.h"
#include "game_folder.h"
#include "platform/files.h"
#include "platform/log.h"
#include "platform/random.h"
#include "saves_folder.h"
#include "server/journal.h"

#include <cstdio>
#include <gtest/gtest.h>
#ifdef __SANITIZE_ADDRESS__
#include <sanitizer/lsan_interface.h>

// What graphics drivers keep until the process ends.
extern "C" const char* __lsan_default_suppressions() {
    return "leak:_dri.so\nleak:libEGL\nleak:libGL\n";
}
extern "C" const char* __lsan_default_options() {
    return "print_suppressions=0";
}
#endif

namespace {

// Many tests make the game complain: only the log of those that fail is worth reading.
class LogOfFailures final : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override { Log::writeTo(_log = std::tmpfile()); }
    void OnTestEnd(const testing::TestInfo& test) override {
        Log::writeTo(stderr);
        std::rewind(_log);
        for (int letter; test.result()->Failed() && (letter = std::fgetc(_log)) != EOF;)
            std::fputc(letter, stderr);
        std::fclose(_log);
    }
    std::FILE* _log = nullptr;
};

// No test finds the player as another has left him, so each also runs alone and in any order.
class NewPlayerForEach final : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        forgetProgress();
        Journal::getInstance().clear();  // callbacks that wait belong to a test that is over
        changePlayer();
        LocManager::getInstance().forget();
        GameClock::serverOffset = 0;
        Random::shared() = Random(1);
    }
};

}  // namespace

const std::string& gameFolder() {
    static const std::string folder = GAME_FOLDER;
    return folder;
}

// Tests read the same packaged game as players, and end with a plain count.
int main(int argc, char** argv) {
    testing::InitGoogleTest(&argc, argv);
    Files::setDataFolder(gameFolder());
    const SavesFolder saves;                // nobody else's, nor that of a game that is open
    setenv("SDL_AUDIODRIVER", "dummy", 1);  // nobody wants to hear them
    // SDL would tell the desktop that somebody plays. Where there is none, its search for one leaks.
    setenv("DBUS_SESSION_BUS_ADDRESS", "disabled:", 1);
    auto& listeners = testing::UnitTest::GetInstance()->listeners();
    listeners.Append(new NewPlayerForEach);
    if (testing::GTEST_FLAG(brief)) listeners.Append(new LogOfFailures);
    const int result = RUN_ALL_TESTS();
#ifdef __SANITIZE_ADDRESS__
    // Now, while every thread stands still: at the exit some are ending, and the search may fall over them.
    __lsan_do_leak_check();
#endif
    const auto& run = *testing::UnitTest::GetInstance();
    std::printf("%d passed, %d failed\n", run.successful_test_count(), run.failed_test_count());
    return run.test_to_run_count() > 0 ? result : 1;
}
