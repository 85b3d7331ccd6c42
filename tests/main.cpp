#include "platform/files.h"

#include <cstdio>
#include <gtest/gtest.h>

// Tests read the same packaged game as players, and end with a plain count.
int main(int argc, char** argv) {
    testing::InitGoogleTest(&argc, argv);
    Files::setDataFolder(GAME_FOLDER);
    setenv("SDL_AUDIODRIVER", "dummy", 1);  // nobody wants to hear them
    const int result = RUN_ALL_TESTS();
    const auto& run = *testing::UnitTest::GetInstance();
    std::printf("%d passed, %d failed\n", run.successful_test_count(), run.failed_test_count());
    return run.test_to_run_count() > 0 ? result : 1;
}
