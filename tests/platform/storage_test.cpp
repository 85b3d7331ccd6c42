#include "platform/files.h"
#include "temporary_folder.h"

#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>

namespace {

struct StorageTest : testing::Test {
    StorageTest() { Storage::setFolder(saves); }
    ~StorageTest() override { Storage::setFolder(""); }

    TemporaryFolder folder;
    std::string saves = folder.path + "/made/on/demand";
};

TEST_F(StorageTest, KeepsWhatWasWrittenLast) {
    EXPECT_EQ(Storage::read("progress.xml"), "");
    ASSERT_TRUE(Storage::write("progress.xml", "a long first text"));
    ASSERT_TRUE(Storage::write("progress.xml", "second"));
    EXPECT_EQ(Storage::read("progress.xml"), "second");
    EXPECT_TRUE(Storage::rename("progress.xml", "old.xml"));
    EXPECT_FALSE(Storage::exists("progress.xml"));
    EXPECT_TRUE(Storage::remove("old.xml"));
    EXPECT_FALSE(Storage::remove("old.xml"));
    EXPECT_TRUE(std::filesystem::is_empty(saves));
}

TEST_F(StorageTest, AFailedWriteSaysSoAndKeepsTheOldFile) {
    ASSERT_TRUE(Storage::write("progress.xml", "old"));
    // A folder in the way of the temporary file stops even a superuser.
    std::filesystem::create_directories(saves + "/progress.xml.new/full");
    EXPECT_FALSE(Storage::write("progress.xml", "new"));
    EXPECT_EQ(Storage::read("progress.xml"), "old");
}

TEST_F(StorageTest, WithoutAFolderTheGameGoesOn) {
    std::ofstream(folder.path + "/file") << "in the way";
    Storage::setFolder(folder.path + "/file/saves");
    EXPECT_FALSE(Storage::write("progress.xml", "text"));
    EXPECT_EQ(Storage::read("progress.xml"), "");
}

TEST_F(StorageTest, NamesNeverLeaveTheFolder) {
    std::ofstream(folder.path + "/other.txt") << "not yours";
    ASSERT_TRUE(Storage::write("mine", "mine"));
    for (const char* name : {"", ".", "..", "../../../other.txt", "/etc/hostname", "deeper/file"}) {
        SCOPED_TRACE(name);
        EXPECT_FALSE(Storage::write(name, "text"));
        EXPECT_EQ(Storage::read(name), "");
        EXPECT_FALSE(Storage::rename("mine", name));
        EXPECT_FALSE(Storage::remove(name));
    }
}

}  // namespace
