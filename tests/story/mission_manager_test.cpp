/*
 * Checks how MissionManager finds a level's settings in its XML catalogue, names the act that
 * follows another and loads a level's map. Loading reports through events, which Diary strings
 * together, so one comparison covers their kind, number and order. The outcome comes with a turn
 * of the loop, and a loaded map is found in DataLayer.
 */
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
    // Declared before `missions`, so it is there when that is made and goes after it.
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

TEST_F(MissionManagerTest, KnowsTheSettingsOfALevelAndWhatFollowsAnAct) {
    const MissionSettings soup = missions->settingsOf(2, 2, 15);
    EXPECT_EQ(soup.name(), "Soup");
    EXPECT_EQ(soup.minNumBounces, 4);
    EXPECT_TRUE(soup.isEndUserExperience);                     // its presence counts, not its text
    EXPECT_EQ(missions->settingsOf(3, 2, 99).name(), "Late");  // each act has its bonus level
    EXPECT_EQ(missions->settingsOf(4, 3, 21).level, 21) << "also where the catalogue has none";

    using Place = MissionManager::ActPlace;
    EXPECT_EQ(MissionManager::getNextChapterAndAct(2, 1), (Place{2, 2}));
    // After act 3 comes act 1 of the next chapter. Nothing follows act 3 of chapter 4, and both
    // numbers are -1 then.
    EXPECT_EQ(MissionManager::getNextChapterAndAct(1, 3), (Place{2, 1}));
    EXPECT_EQ(MissionManager::getNextChapterAndAct(4, 3), (Place{-1, -1}));
}

TEST_F(MissionManagerTest, LoadsTheFileOfALevelOrSaysThatItCant) {
    PackagedFolder folder;
    // The catalogue names just soup.xml; the manager looks for it in data/map.
    folder.write("data/map/soup.xml", "<World><LevelName/><Entity/></World>");
    const auto diary = make<Diary>();
    for (const char* type : {FileEventLibrary::READY_EVENT, FileEventLibrary::LOAD_FAILED_EVENT})
        missions->addEventListener(type, on<&Diary::write>(diary.get()));
    missions->loadMission(missions->settingsOf(3, 1, 99));  // has no file
    Loop::turn();
    // No turn lies between this call and the next, so the later request replaces this one and its
    // failure is never told: the diary gains "ready " alone.
    missions->loadMission(missions->settingsOf(3, 1, 99));  // the player is quicker than the disk
    missions->loadMission(missions->settingsOf(2, 2, 15));
    Loop::turn();
    EXPECT_EQ(diary->text, "load_failed ready ");
    EXPECT_TRUE(DataLayer::getInstance().mMapData.child("LevelName"));

    // The file can be read, but a world without an Entity counts as a failed load.
    folder.write("data/map/soup.xml", "<World><LevelName/></World>");  // nothing to play with
    missions->loadMission(missions->settingsOf(2, 2, 15));
    Loop::turn();
    EXPECT_EQ(diary->text, "load_failed ready load_failed ");
}

}  // namespace
