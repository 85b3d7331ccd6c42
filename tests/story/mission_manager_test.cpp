#include "story/mission_manager.h"

#include "assets/packaged_folder.h"
#include "engine/file_event_library.h"
#include "engine/gomble_engine.h"
#include "server/data_layer.h"

#include <gtest/gtest.h>

namespace {

struct Diary : Object {
    void write(Event& event) { text += event.type + " "; }
    std::string text;
};

struct MissionManagerTest : testing::Test {
    void at(int chapter, int act, int level) {
        MissionManager::sCurrentChapter = chapter;
        MissionManager::sCurrentAct = act;
        MissionManager::sCurrentLevel = level;
    }
    std::string place() const {
        return std::to_string(MissionManager::sCurrentChapter) + "/" +
               std::to_string(MissionManager::sCurrentAct) + "/" +
               std::to_string(MissionManager::sCurrentLevel);
    }
    ~MissionManagerTest() override { at(1, 1, 1); }

    const Ref<GombleEngine> engine = make<GombleEngine>();
    const Ref<MissionManager> missions = make<MissionManager>(Xml::parse(
        R"(<missions>
            <chapter NUMBER="2"><act NUMBER="2"><level NUMBER="15">
                <file>soup.xml</file><name>Soup</name><minNumBounces>4</minNumBounces>
                <isEndUserExperience>false</isEndUserExperience></level></act></chapter>
            <chapter NUMBER="3"><act NUMBER="1"><level NUMBER="99"><name>Early</name></level></act>
                <act NUMBER="2"><level NUMBER="99"><name>Late</name></level></act></chapter>
        </missions>)"));
};

TEST_F(MissionManagerTest, TakesTheSettingsOfALevel) {
    missions->setLevel(2, 15);
    EXPECT_EQ(place(), "2/1/15");  // the act on the board stays
    EXPECT_EQ(missions->missionSettings().name(), "Soup");
    EXPECT_EQ(missions->missionSettings().minNumBounces, 4);
    EXPECT_TRUE(missions->missionSettings().isEndUserExperience);  // its presence counts, not its text

    missions->setMissionName("Of a friend");
    missions->setLevel(2, 15);
    EXPECT_EQ(missions->missionSettings().name(), "Soup");

    MissionManager::sCurrentAct = 2;  // a bonus level belongs to the act on the board
    missions->setLevel(3, 99);
    EXPECT_EQ(missions->missionSettings().name(), "Late");
}

TEST_F(MissionManagerTest, MovesOnThroughTheGrid) {
    struct Case {
        int chapter, act, level;
        const char* next;
    };
    for (const Case& c :
         {Case{1, 1, 3, "1/1/4"}, {1, 1, 10, "1/2/11"}, {3, 3, 30, "4/1/1"}, {4, 3, 30, "4/3/30"}}) {
        at(c.chapter, c.act, c.level);
        missions->setNextLevel();
        EXPECT_EQ(place(), c.next);
        missions->setNextLevel(true);
        EXPECT_EQ(place(), c.next);
    }
    using Place = MissionManager::ActPlace;
    EXPECT_EQ(MissionManager::getNextChapterAndAct(2, 1), (Place{2, 2}));
    EXPECT_EQ(MissionManager::getNextChapterAndAct(1, 3), (Place{2, 1}));
    EXPECT_EQ(MissionManager::getNextChapterAndAct(4, 3), (Place{-1, -1}));
}

TEST_F(MissionManagerTest, LoadsTheFileOfALevelOrSaysThatItCant) {
    PackagedFolder folder;
    folder.write("data/map/soup.xml", "<World><LevelName/><Entity/></World>");
    const auto diary = make<Diary>();
    for (const char* type : {FileEventLibrary::READY_EVENT, FileEventLibrary::LOAD_FAILED_EVENT})
        missions->addEventListener(type, on<&Diary::write>(diary.get()));
    missions->goToMission(3, 99);  // has no file
    Loop::turn();
    missions->goToMission(3, 99);  // the player is quicker than the disk
    missions->goToMission(2, 15);
    Loop::turn();
    EXPECT_EQ(diary->text, "load_failed ready ");
    EXPECT_TRUE(DataLayer::getInstance().mMapData.child("LevelName"));

    folder.write("data/map/soup.xml", "<World><LevelName/></World>");  // nothing to play with
    missions->goToMission(2, 15);
    Loop::turn();
    EXPECT_EQ(diary->text, "load_failed ready load_failed ");
}

}  // namespace
