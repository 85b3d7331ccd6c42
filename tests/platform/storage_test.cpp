/*
 * Writes, renames and removes small files through Storage and checks both its answers and what is
 * left on the disk. Each test starts in a folder that doesn't exist yet, inside one of the
 * fixture's own. Failures are provoked with real obstacles: a full device, a folder or file in the
 * way, a second process. Writing later is checked through reading, trouble() and finish(), which
 * must all take account of writes still under way.
 */
#include "platform/storage.h"

#include "saves_folder.h"

#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

struct StorageTest : testing::Test {
    StorageTest() { Storage::setFolder(saves); }

    SavesFolder folder;
    // Built from the folder's path and so declared after it. Nothing creates it here; the first
    // write has to.
    std::string saves = folder.path + "/made/on/demand";
};

TEST_F(StorageTest, KeepsWhatWasWrittenLast) {
    EXPECT_EQ(Storage::read("progress.xml"), "");
    ASSERT_TRUE(Storage::write("progress.xml", "a long first text"));
    // Shorter than the first text, so that leftovers of the longer one would show.
    ASSERT_TRUE(Storage::write("progress.xml", "second"));
    EXPECT_EQ(Storage::read("progress.xml"), "second");
    EXPECT_TRUE(Storage::rename("progress.xml", "old.xml"));
    EXPECT_FALSE(Storage::exists("progress.xml"));
    EXPECT_TRUE(Storage::remove("old.xml"));
    EXPECT_FALSE(Storage::remove("old.xml"));
    EXPECT_TRUE(std::filesystem::is_empty(saves));
}

TEST_F(StorageTest, AFailedWriteSaysWhyAndKeepsTheOldFile) {
    ASSERT_TRUE(Storage::write("progress.xml", "old"));
    // The name under which a write prepares its text: the file's name, the process number and
    // ".new". The obstacles below work only as long as Storage uses the same.
    const std::string beside = saves + "/progress.xml." + std::to_string(getpid()) + ".new";
    // Linux answers a write to /dev/full as if the disk had no room left.
    std::filesystem::create_symlink("/dev/full", beside);
    EXPECT_FALSE(Storage::write("progress.xml", "new"));
    EXPECT_EQ(Storage::trouble(), Storage::Trouble::DiskFull);
    // A folder in the way of the temporary file stops even a superuser.
    std::filesystem::create_directories(beside + "/full");
    Storage::writeLater("progress.xml", "new");
    EXPECT_EQ(Storage::trouble(), Storage::Trouble::Refused);
    EXPECT_EQ(Storage::read("progress.xml"), "old");

    std::filesystem::remove_all(beside);
    // A write that succeeds also clears the trouble of the one before.
    Storage::writeLater("progress.xml", "new");
    EXPECT_EQ(Storage::trouble(), Storage::Trouble::None);
}

TEST_F(StorageTest, WritesInOrderWhileTheGameGoesOn) {
    std::vector<std::string> told;
    for (int i = 0; i < 200; ++i) {
        Storage::writeLater("level.xml", std::to_string(i));
        Storage::writeLater("progress.xml", std::to_string(i), [&told, i](bool isWritten) {
            told.push_back(std::to_string(i) + (isWritten ? "" : " failed"));
        });
    }
    EXPECT_EQ(Storage::read("progress.xml"), "199") << "reading waits for the writer";
    EXPECT_EQ(Storage::read("level.xml"), "199");
    Storage::finish();
    ASSERT_EQ(told.size(), 200) << "also those whose text a newer one has replaced";
    // The first and the last answer, "0" and "199", in their order and without " failed".
    EXPECT_EQ(told.front() + told.back(), "0199");
}

TEST_F(StorageTest, OneGameAtATimeTakesAFolder) {
    std::filesystem::create_directories(saves);
    std::ofstream(saves + "/progress.xml.123.new") << "left by a killed game";
    ASSERT_TRUE(Storage::takeFolder());
    EXPECT_FALSE(Storage::exists("progress.xml.123.new"));
    const auto takenByAnother = [this] {
        // Another process is needed, as the one that has the folder may take it again.
        const pid_t child = fork();
        if (child == 0) {
            Storage::setFolder(saves + "/");  // the child remembers that its parent has the other one
            // Leaves without running destructors, so the child doesn't clean up what its parent
            // still uses. The status is 1 if it got the folder and 0 if not.
            _exit(Storage::takeFolder());
        }
        int status = 0;
        waitpid(child, &status, 0);
        return WEXITSTATUS(status);
    };
    EXPECT_FALSE(takenByAnother());
    EXPECT_TRUE(Storage::takeFolder()) << "again, for a second start";
}

TEST_F(StorageTest, WithoutAFolderTheGameGoesOn) {
    // A file where a folder is needed can't be passed, whatever rights the user has.
    std::ofstream(folder.path + "/file") << "in the way";
    Storage::setFolder(folder.path + "/file/saves");
    EXPECT_FALSE(Storage::write("progress.xml", "text"));
    EXPECT_EQ(Storage::read("progress.xml"), "");
}

TEST_F(StorageTest, NamesNeverLeaveTheFolder) {
    std::ofstream(folder.path + "/other.txt") << "not yours";
    // It has to exist, so that the renaming below can fail only because of the new name.
    ASSERT_TRUE(Storage::write("mine", "mine"));
    // Three steps up from the saves lead to the file written above, so an empty answer means that
    // the name was refused, not that nothing was there.
    for (const char* name : {"", ".", "..", "../../../other.txt", "/etc/hostname", "deeper/file"}) {
        SCOPED_TRACE(name);
        EXPECT_FALSE(Storage::write(name, "text"));
        EXPECT_EQ(Storage::read(name), "");
        EXPECT_FALSE(Storage::rename("mine", name));
        EXPECT_FALSE(Storage::remove(name));
    }
}

}  // namespace
