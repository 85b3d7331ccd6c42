/*
 * Reads paths through Files::read from a temporary game folder and checks that each request is
 * answered exactly once, in a later turn of the loop and not inside the call. Paths may wander
 * within the data folder but not leave it.
 */
#include "platform/files.h"

#include "platform/loop.h"
#include "temporary_folder.h"

#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>

namespace {

struct FilesTest : testing::Test {
    FilesTest() {
        std::filesystem::create_directories(folder.path + "/game/data");
        std::ofstream(folder.path + "/game/data/map.xml") << "<map/>";
        // Really exists beside the data folder, so "../secret.txt" must fail because of where it
        // leads, not because nothing is there.
        std::ofstream(folder.path + "/secret.txt") << "not yours";
        Files::setDataFolder(folder.path + "/game");
    }
    ~FilesTest() override { Files::setDataFolder(before); }

    TemporaryFolder folder;
    // Initialised before the constructor's body runs, and therefore still holds the folder that
    // was set before the test.
    std::string before = Files::dataFolder();
};

TEST_F(FilesTest, EveryRequestEndsOnceInALaterTurn) {
    struct Case {
        const char* path;
        const char* bytes;
        bool ok;
    };
    for (const Case& c : {Case{"data/map.xml", "<map/>", true},
                          {"data/../data/map.xml", "<map/>", true},
                          {"data/none.xml", "", false},
                          {"data", "", false},
                          {"", "", false},
                          {"../secret.txt", "", false},
                          {"data/../../secret.txt", "", false},
                          {"/etc/passwd", "", false}}) {
        SCOPED_TRACE(c.path);
        std::vector<Files::Result> results;
        Files::read(c.path, [&](const Files::Result& result) { results.push_back(result); });
        EXPECT_TRUE(results.empty());
        // One answer is due; the further turns would bring a second one to light.
        for (int turn = 0; turn < 3; ++turn) Loop::turn();
        ASSERT_EQ(results.size(), 1u);
        EXPECT_EQ(results[0].bytes, c.bytes);
        EXPECT_EQ(results[0].ok(), c.ok);
        EXPECT_TRUE(c.ok || results[0].error.starts_with(c.path)) << results[0].error;
    }
}

}  // namespace
