/*
 * Saves and loads progress and levels in a folder and checks what survives a restart, an
 * unreadable file or a failed write. DataLayer and SavedGame are singletons, so tests begin with a
 * load, which also clears what was left in memory. save doesn't wait for the disk; Storage::finish
 * has to come before the file is looked at. The listener collects the events by name, and taking
 * its text out empties it for the next step.
 */
#include "server/data_layer.h"

#include "economy/initialization_manager.h"
#include "economy/monetization_manager.h"
#include "engine/file_event_library.h"
#include "engine/gomble_engine.h"
#include "player/saved_game.h"
#include "saves_folder.h"
#include "server/custom_level_data.h"
#include "turn_until.h"

#include <filesystem>
#include <gtest/gtest.h>

namespace {

struct DataLayerTest : testing::Test {
    DataLayerTest() {
        engine->install(make<InitializationManager>());
        // Of two entries for the same power-up the first counts: a new player gets 3 STOPs, not 9.
        engine->EngineInitializationManager()->initialize(
            Xml::parse("<Data><PowerUps><PowerUp powerUpName='STOP'><amount>3</amount></PowerUp>"
                       "<PowerUp powerUpName='STOP'><amount>9</amount></PowerUp></PowerUps></Data>"));
        engine->install(make<MonetizationManager>());
        for (const char* event :
             {FileEventLibrary::XML_LOADED_EVENT, FileEventLibrary::XML_SAVED_EVENT,
              FileEventLibrary::MAP_SAVED_EVENT, FileEventLibrary::SERVER_ERROR, Event::ERROR})
            data.mEventDispatcher.addEventListener(event, on<&Listener::hear>(listener.get()), false, 0,
                                                   true);
    }

    void saveNow() {
        data.save();
        Storage::finish();
    }
    // As a later run of the game does.
    void restart() {
        data.load();
        EXPECT_EQ(std::exchange(listener->heard, ""), "xml_loaded ");
    }

    struct Listener : Object {
        void hear(Event& event) { heard += event.type + " "; }
        std::string heard;
    };

    SavesFolder folder;
    Ref<GombleEngine> engine = make<GombleEngine>();
    Ref<Listener> listener = make<Listener>();
    DataLayer& data = DataLayer::getInstance();
    SavedGame& game = SavedGame::getInstance();
};

// A price without what it buys would be lost if the game were killed between them.
TEST_F(DataLayerTest, SavesTogetherWhatBelongsTogether) {
    restart();
    // Reads the number from the file and not from SavedGame, as only the file outlives a killed
    // game.
    const auto saved = [] {
        Storage::finish();
        return Xml::parse(Storage::read(DataLayer::PROGRESS_FILE))
            .child("playerData")
            .integer("numberHearts");
    };
    saveNow();
    const int before = saved();
    {
        // While a Together lives, save leaves the file alone. The two calls below change nothing
        // there; the three hearts reach it once both holds are destroyed at the end of the block,
        // the inner one first.
        const DataLayer::Together purchase;
        game.setHearts(before + 3);
        data.save();
        const DataLayer::Together inner;
        data.save();
        EXPECT_EQ(saved(), before);
    }
    EXPECT_EQ(saved(), before + 3);
}

TEST_F(DataLayerTest, NobodyInheritsWhatWasWonBeforeInTheSameRun) {
    restart();
    game.unlockLevel(1, 7);
    game.setIsLevelCompleted(1, 7, true);
    game.addBoughtStaff("goat", "mom");
    // With the file gone the load finds no progress, yet SavedGame still holds the unlocked level
    // and the staff. Loading has to clear them and not just skip the reading.
    Storage::remove(DataLayer::PROGRESS_FILE);
    restart();
    EXPECT_FALSE(game.getLevelScore(1, 7)->isCompleted);
    EXPECT_FALSE(game.isLevelUnlocked(1, 7));
    EXPECT_TRUE(game.getBoughtStaff().empty());
}

TEST_F(DataLayerTest, BeginsANewPlayerAndGoesOnAfterARestart) {
    restart();
    EXPECT_EQ(game.getEnergy(), 1);
    EXPECT_EQ(game.getDedazir(), 5);
    EXPECT_EQ(game.getStopAbility(), 3);
    EXPECT_EQ(game.getSkipLevelAbility(), 0) << "nothing is said of it";
    EXPECT_EQ(game.getNumberTimePlayed(), 1);
    EXPECT_TRUE(game.areCharacterAllLock());
    EXPECT_TRUE(game.getActBlockerUnlocked());
    EXPECT_EQ(game.getCustomMapPosition(), std::vector<int>(18, -1));

    game.saveGameScore(2, 1, 5, 4, 21'000, 900);
    game.getLevelScore(1, 30)->time = LevelScore::SHOWN_MAP;
    game.unlockCharacter("mom");
    game.setBonusLevelPlayed(4, 3, "bonusLevel2", true);
    game.saveEditorThemeUnlock(3, true);
    game.setDailyGiftedEnergyTime(1'700'000'000'123);
    game.addBoughtStaff("blocker_2", "gpop");
    saveNow();
    EXPECT_EQ(std::exchange(listener->heard, ""), "xml_saved ");

    // The reset clears the memory but not the file, so what is there after the restart can only
    // have been read from disk.
    data.localDataReset();
    EXPECT_EQ(game.getLevelScore(2, 5)->score, 0);
    restart();
    EXPECT_EQ(game.getNumberTimePlayed(), 2);
    EXPECT_EQ(game.getLevelScore(2, 5)->score, 900);
    EXPECT_EQ(game.getActScore(2, 1), 900);
    EXPECT_TRUE(game.getLevelScore(1, 30)->isFirstTimeShown);
    EXPECT_FALSE(game.isCharacterLock("mom"));
    EXPECT_TRUE(game.isCharacterLock("dad"));
    EXPECT_TRUE(game.getBonusLevelsPlayed(4, 3)["bonusLevel2"]);
    EXPECT_EQ(game.getEditorThemeUnlock(), (std::vector<bool>{false, false, true, false}));
    EXPECT_EQ(game.getDailyGiftedEnergyTime(), 1'700'000'000'123);
    EXPECT_EQ(game.getBoughtStaff().at("blocker_2"), std::vector<std::string>{"gpop"});
}

TEST_F(DataLayerTest, ReadsFilesOfEveryAge) {
    // Numbers are read leniently: 12.9 between spaces gives 12, and a word gives 0. An empty
    // buildEditorLock reads as unlocked, while an empty firstHeartsReceived counts as received
    // just by being there. The unknown chapter 9 and level 31 must not stop the reading of level
    // 30 after them.
    Storage::write(
        DataLayer::PROGRESS_FILE,
        "<GameData><playerData><numberPeppers> 12.9 </numberPeppers><numberHearts>many</numberHearts>"
        "<buildEditorLock/><firstHeartsReceived/><hat>sombrero</hat></playerData>"
        "<settingsData><languageSettings>french</languageSettings></settingsData>"
        "<chapter NUMBER='9'/><chapter NUMBER='2'><level NUMBER='31'/><level NUMBER='30'>"
        "<score>120</score></level></chapter>"
        "<mapData><customMapPositions>7,-1,3</customMapPositions></mapData></GameData>");
    restart();
    EXPECT_EQ(game.getPeppers(), 12);
    EXPECT_EQ(game.getHearts(), 0);
    EXPECT_FALSE(game.getBuildEditorLock());
    EXPECT_TRUE(game.getFeaturedMapsLock()) << "missing";
    EXPECT_TRUE(game.getBuilderTutorialPlayed()) << "missing";
    EXPECT_TRUE(game.isFirstHeartsReceived());
    EXPECT_FALSE(game.getStoryScreenFlag());
    EXPECT_EQ(game.getLanguageSettings(), "french");
    EXPECT_EQ(game.getLevelScore(2, 30)->score, 120);
    EXPECT_EQ(game.getCustomMapPosition().size(), 18);
    EXPECT_EQ(game.getCustomMapPosition()[2], 3);

    data.localDataReset();
    EXPECT_EQ(game.getLanguageSettings(), "french") << "settings outlive the progress";
    restart();
    saveNow();
    const Xml file = Xml::parse(Storage::read(DataLayer::PROGRESS_FILE));
    EXPECT_EQ(file.child("playerData").text("hat"), "sombrero") << "what a newer game has written stays";
    // Four chapters of 30 levels make 120; the one more is level 31, kept from the file like the
    // hat.
    EXPECT_EQ(file.descendants("level").size(), 121);
}

TEST_F(DataLayerTest, NeverWritesOverProgressThatCantBeRead) {
    const std::string file = folder.path + "/" + DataLayer::PROGRESS_FILE;
    // A directory in the file's place exists but can't be read, unlike the missing file of a new
    // player. After such a load save stays off, even once the way is free, or a blank progress
    // could replace the real one.
    std::filesystem::create_directory(file);
    data.load();
    EXPECT_EQ(std::exchange(listener->heard, ""), "error ");
    std::filesystem::remove(file);  // as if it could be read again
    saveNow();
    EXPECT_FALSE(Storage::exists(DataLayer::PROGRESS_FILE));
}

TEST_F(DataLayerTest, KeepsALevelUntilItsNextVersionIsThere) {
    restart();
    const auto saveLevel = [&](int previousId, const char* name, bool isDiskFull = false) {
        // Slot 4 is index 3 of the positions. Saving the position puts a new level id in the slot
        // before the level itself is written, so a failed write has to bring the old id back.
        game.setClickedSlotIndex(4);
        game.saveCustomMapPosition();
        const std::string file = levelFile(game.getMapData().newGeneratedLevelID);
        // A directory under the level's file name makes the write fail.
        if (isDiskFull) std::filesystem::create_directory(folder.path + "/" + file);
        data.mMapData = Xml::parse(std::string("<World><LevelName>") + name + "</LevelName></World>");
        data.saveMapData(previousId, name, file);
        Storage::finish();  // the level, then the progress
        Storage::finish();
        return game.getCustomMapPosition()[3];
    };
    const int first = saveLevel(-1, "first");
    EXPECT_TRUE(Storage::exists(levelFile(first)));
    const int second = saveLevel(first, "second");
    EXPECT_TRUE(Storage::exists(levelFile(second)));
    EXPECT_FALSE(Storage::exists(levelFile(first)));

    listener->heard = "";
    EXPECT_EQ(saveLevel(second, "third", true), second) << "the slot names the old one again";
    EXPECT_EQ(std::exchange(listener->heard, ""), "server_error ");
    data.loadMapData(levelFile(second), second);
    EXPECT_EQ(data.mMapData.text("LevelName"), "second");

    // 4294967295 is -1 as an unsigned 32-bit number, and -1 is the id of an empty slot. The level
    // may arrive some turns later, so the check waits until the name of the second one is gone.
    data.loadMapData("editor_4294967295.xml", -1);
    EXPECT_TRUE(turnUntil([&] { return data.mMapData.text("LevelName").empty(); }))
        << "an empty slot opens the empty level, not " << listener->heard;
}

}  // namespace
