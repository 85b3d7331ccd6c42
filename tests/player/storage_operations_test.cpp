#include "player/storage_operations.h"

#include "platform/files.h"
#include "temporary_folder.h"

#include <gtest/gtest.h>

namespace {

struct StorageOperationsTest : testing::Test {
    StorageOperationsTest() { Storage::setFolder(folder.path); }
    ~StorageOperationsTest() override { Storage::setFolder(""); }

    TemporaryFolder folder;
};

TEST_F(StorageOperationsTest, KeepsNamesOfEveryLanguage) {
    StorageOperations progress("personalData.xml");
    EXPECT_FALSE(progress.xmlLoad());
    progress.setXmlData(Xml::parse("<GameData><name>Zoë &lt;3 Łukasz 辛い</name></GameData>"));
    ASSERT_TRUE(progress.xmlSave());
    EXPECT_TRUE(Storage::read("personalData.xml").starts_with("<?xml version=\"1.0\" encoding=\"UTF-8\"?>"));

    StorageOperations level("editor_1.xml");
    ASSERT_TRUE(level.changeDataPath("personalData.xml"));
    EXPECT_EQ(level.xmlData().text("name"), "Zoë <3 Łukasz 辛い");
    level.deleteCurrentFile();
    EXPECT_FALSE(level.xmlLoad());
    EXPECT_EQ(level.xmlData().name(), "GameData") << "a failed reading changes nothing";
}

TEST_F(StorageOperationsTest, SetsADamagedFileAside) {
    for (const char* text : {"", "<GameData><name>"}) {
        SCOPED_TRACE(text);
        Storage::write("personalData.xml", text);
        StorageOperations progress("personalData.xml");
        EXPECT_FALSE(progress.xmlLoad());
        progress.setXmlData(Xml::create("GameData"));
        EXPECT_TRUE(progress.xmlSave());
        EXPECT_EQ(Storage::read("personalData.xml.bad"), text);
    }
}

}  // namespace
