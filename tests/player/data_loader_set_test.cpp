/*
 * Checks sets of XML files that are loaded together and report once. ChapterData reads separate
 * files from a packaged folder and answers after a turn of the loop, while MenuScreenData finds
 * its files in the cache that was filled from one bundle. Both outcomes are written into the
 * diary, so a test compares one string to learn what was reported, and how often.
 */
#include "assets/decompressed_xml_cache.h"
#include "assets/packaged_folder.h"
#include "player/chapter_data.h"
#include "player/menu_screen_data.h"

#include <gtest/gtest.h>

namespace {

struct DataLoaderSetTest : testing::Test {
    void start(DataLoaderSet& set) {
        // The callbacks write into the fixture, so a set must not report after the test has ended.
        set.initialize([this] { diary += "done "; },
                       [this](const std::string& error) { diary += error + " "; });
    }
    // Each file holds its own path as its name, by which a test can tell which file a lookup has
    // given. Without an argument nothing is left out, since no path is empty.
    void writeChapters(const std::string& except = {}) {
        for (const char* path : CHAPTERS) {
            if (path != except) folder.write(path, "<root><name>" + std::string(path) + "</name></root>");
        }
    }

    // The tests rely on this order: places 0 to 4 are the chapters, 5 is the editor, and 6 to 9
    // are the meta games.
    static constexpr const char* CHAPTERS[] = {"data/chapters/chapter0.xml",
                                               "data/chapters/chapter1.xml",
                                               "data/chapters/chapter2.xml",
                                               "data/chapters/chapter3.xml",
                                               "data/chapters/chapter4.xml",
                                               "data/chapters/editor.xml",
                                               "data/chapters/metaGames/metagame_Chapter1.xml",
                                               "data/chapters/metaGames/metagame_Chapter2.xml",
                                               "data/chapters/metaGames/metagame_Chapter3.xml",
                                               "data/chapters/metaGames/metagame_Chapter4.xml"};
    PackagedFolder folder;
    std::string diary;
};

TEST_F(DataLoaderSetTest, GivesEveryChapterItsFile) {
    writeChapters();
    auto chapters = make<ChapterData>();
    start(*chapters);
    Loop::turn();
    // An ASSERT, because the lookups below need the loaded files.
    ASSERT_EQ(diary, "done ");
    const auto fileOf = [&](int chapter) {
        return chapters->getChapterData(chapter)->xmlDataObject().text("name");
    };
    EXPECT_EQ(fileOf(0), CHAPTERS[0]);
    EXPECT_EQ(fileOf(4), CHAPTERS[4]);
    // 99 stands for the editor's file. Other numbers without a chapter, such as 7 and -1, fall
    // back to chapter 1.
    EXPECT_EQ(fileOf(99), CHAPTERS[5]);
    EXPECT_EQ(fileOf(7), CHAPTERS[1]);
    EXPECT_EQ(fileOf(-1), CHAPTERS[1]);
    // Meta games are counted from 0, so 3 is the fourth of them, at place 6 + 3 = 9.
    EXPECT_EQ(chapters->getMetaGameData(3)->xmlDataObject().text("name"), CHAPTERS[9]);
}

TEST_F(DataLoaderSetTest, NamesTheFileThatIsMissing) {
    writeChapters("data/chapters/chapter2.xml");
    auto chapters = make<ChapterData>();
    start(*chapters);
    Loop::turn();
    // The whole diary is compared: one error that names the file, and no "done " before or after
    // it.
    EXPECT_EQ(diary, "data/chapters/chapter2.xml: there is no such file ");
}

TEST_F(DataLoaderSetTest, IsDoneAtOnceWhenTheBundleHoldsAll) {
    std::map<std::string, Xml> files;
    for (const char* name : {"chapterMenuScreen", "metaGameMenuScreen", "UIData", "playerEditor",
                             "playerEditorLevelMenuScreen", "profileMenuScreen", "storyScreen",
                             "featuredMenuScreen", "topWeeklyMenuScreen", "challengeMenuScreen"}) {
        // The root element bears the name of its file, which the checks below ask for.
        files["data/menu_screen/" + std::string(name) + ".xml"] = Xml::create(name);
    }
    files["data/menuHud.xml"] = Xml::create("hud");
    files["data/social.xml"] = Xml::create("social");
    folder.write("Gomble.dat", DecompressedXMLCache::serialize(files));
    DecompressedXMLCache::getInstance().loadCompressedXML("Gomble.dat");
    Loop::turn();
    auto screens = make<MenuScreenData>();
    start(*screens);
    // No turn of the loop lies between the start and this check, so the report must come from
    // within initialize.
    EXPECT_EQ(diary, "done ");
    EXPECT_EQ(screens->MenuScreenHUDData()->xmlDataObject().name(), "hud");
    EXPECT_EQ(screens->sStoryScreenData->xmlDataObject().name(), "storyScreen");
    // The cache is shared by the whole process, and what stays in it could answer for files in
    // later tests.
    DecompressedXMLCache::getInstance().cleanUp();
}

}  // namespace
