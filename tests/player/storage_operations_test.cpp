/*
 * Checks how StorageOperations saves, reads, moves and deletes one XML document, and what it does
 * with files it can't use. A damaged file is renamed and gives no message, while one that can't be
 * read stays where it is and is reported in the string passed to xmlLoad.
 */
#include "player/storage_operations.h"

#include "saves_folder.h"

#include <filesystem>
#include <gtest/gtest.h>

namespace {

struct StorageOperationsTest : testing::Test {
    SavesFolder folder;
};

TEST_F(StorageOperationsTest, KeepsNamesOfEveryLanguage) {
    StorageOperations progress("personalData.xml");
    progress.xmlSave();
    EXPECT_FALSE(progress.xmlLoad()) << "without a document there is nothing to save";
    progress.setXmlData(Xml::parse("<GameData><name>Zoë &lt;3 Łukasz 辛い</name></GameData>"));
    progress.xmlSave();
    EXPECT_TRUE(Storage::read("personalData.xml").starts_with("<?xml version=\"1.0\" encoding=\"UTF-8\"?>"));

    StorageOperations level("editor_1.xml");
    ASSERT_TRUE(level.changeDataPath("personalData.xml"));
    EXPECT_EQ(level.xmlData().text("name"), "Zoë <3 Łukasz 辛い");
    // The level has taken over the path too, so this deletes personalData.xml and not
    // editor_1.xml.
    level.deleteCurrentFile();
    EXPECT_FALSE(level.xmlLoad());
    EXPECT_EQ(level.xmlData().name(), "GameData") << "a failed reading changes nothing";
}

TEST_F(StorageOperationsTest, SetsEachDamagedFileAside) {
    // An empty file counts as damaged, just as the one that breaks off below. The second gets a
    // number, ".bad2", so it doesn't replace the first.
    Storage::write("personalData.xml", "");
    std::string unreadable;
    EXPECT_FALSE(StorageOperations("personalData.xml").xmlLoad(&unreadable));
    Storage::write("personalData.xml", "<GameData><name>");
    EXPECT_FALSE(StorageOperations("personalData.xml").xmlLoad(&unreadable));
    EXPECT_EQ(unreadable, "");
    EXPECT_FALSE(Storage::exists("personalData.xml"));
    EXPECT_TRUE(Storage::exists("personalData.xml.bad"));
    EXPECT_EQ(Storage::read("personalData.xml.bad2"), "<GameData><name>");
}

TEST_F(StorageOperationsTest, AFileThatCantBeReadIsNotDamaged) {
    std::filesystem::create_directory(folder.path + "/personalData.xml");  // stops even a superuser
    std::string unreadable;
    EXPECT_FALSE(StorageOperations("personalData.xml").xmlLoad(&unreadable));
    // The caller can tell the two failures apart: here the string names the file, for a damaged
    // one it stays empty.
    EXPECT_NE(unreadable.find("personalData.xml"), std::string::npos);
    EXPECT_TRUE(std::filesystem::exists(folder.path + "/personalData.xml"));
}

}  // namespace
