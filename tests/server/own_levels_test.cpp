/*
 * Saves and opens a player's own level while the server works, refuses, answers late or not at
 * all. Each save gives slot 4 a new level number and has two steps on the server, the level's data
 * and then the list of positions that names it. The tests check that at every point the slot leads
 * to a level that can be opened, the old or the new one. A listener collects what the DataLayer
 * tells the player, and start(ANA) stands for beginning the game again with the same account.
 */
#include "engine/file_event_library.h"
#include "player/saved_game.h"
#include "saves_folder.h"
#include "server/data_layer.h"
#include "server/level_loader.h"
#include "server_test.h"

namespace {

// The levels that a player builds, between this machine and the game server.
struct OwnLevelsTest : ServerTest {
    OwnLevelsTest() {
        for (const char* event : {FileEventLibrary::XML_LOADED_EVENT, FileEventLibrary::MAP_SAVED_EVENT,
                                  FileEventLibrary::SERVER_ERROR})
            data.mEventDispatcher.addEventListener(event, on<&Listener::hear>(listener.get()), false, 0,
                                                   true);
        start(ANA);
    }

    struct Listener : Object {
        void hear(Event& event) { heard += event.type + " "; }
        std::string heard;
    };

    // Slots are counted from 1 and the positions from 0, so the slot 4 that begin() clicks is
    // found at index 3.
    int slot() { return game.getCustomMapPosition()[3]; }
    // What the player hears of it.
    std::string save(const char* name) {
        begin(name);
        pass(60);
        return listener->heard;
    }
    void begin(const char* name) {
        // Must be read before saveCustomMapPosition, which gives the slot another number. Saving
        // needs both: the new number names the file, and the old one is what the slot returns to
        // after a refusal.
        const int previous = slot();
        game.setClickedSlotIndex(4);
        game.saveCustomMapPosition();
        data.mMapData =
            Xml::parse(std::string("<World><LevelName>") + name + "</LevelName><Entity/></World>");
        listener->heard = "";
        data.saveMapData(previous, name, fileOf(slot()));
    }
    std::string open() {
        // Emptied, so that a name found afterwards comes from this loading. After an error the
        // result is the event alone.
        data.mMapData = {};
        listener->heard = "";
        data.loadMapData(fileOf(slot()), slot());
        pass(60);
        return listener->heard + data.mMapData.text("LevelName");
    }
    static std::string fileOf(int level) { return "editor_" + std::to_string(level) + ".xml"; }

    SavesFolder folder;
    Ref<Listener> listener = make<Listener>();
    DataLayer& data = DataLayer::getInstance();
    SavedGame& game = SavedGame::getInstance();
};

TEST_F(OwnLevelsTest, OpenOnAnyMachine) {
    EXPECT_EQ(save("first"), "map_saved ");
    EXPECT_EQ(save("second"), "map_saved ");
    // Without the local files the level can only come from the server.
    for (const auto& file : std::filesystem::directory_iterator(folder.path)) std::filesystem::remove(file);
    start(ANA);
    EXPECT_EQ(open(), "xml_loaded second");
}

TEST_F(OwnLevelsTest, WithoutAnythingInItALevelIsNone) {
    save("first");
    network.state["players"][ANA]["levels"][std::to_string(slot())]["data"] = "<World></World>";
    EXPECT_EQ(open(), "server_error ");
}

TEST_F(OwnLevelsTest, ALevelStaysUntilTheServerHasItsNextVersion) {
    save("first");
    const int first = slot();
    faults = {{"SetCustomLevelDataCmd", StandIn::Fault::Refused}};
    EXPECT_EQ(save("second"), "server_error ");
    // The slot has gone back to the number it had before the refused save.
    EXPECT_EQ(slot(), first);
    EXPECT_EQ(open(), "xml_loaded first");
    faults = {{"GetCustomLevelDataCmd", StandIn::Fault::Refused}};
    EXPECT_EQ(open(), "server_error ") << "no other level in its place";
}

TEST_F(OwnLevelsTest, OnlyTheLastLevelThatWasAskedForOpens) {
    save("first");
    faults = {{"GetCustomLevelDataCmd", StandIn::Fault::Late}};
    data.loadMapData(fileOf(slot()), slot());
    pass(10);
    // Asking for the empty map makes the first request outdated while its answer is still under
    // way.
    data.loadMapData(fileOf(MapData::EMPTY), MapData::EMPTY);
    for (int i = 0; i < 100; ++i) Loop::turn();
    // Cleared after the empty map has had its turns, so that only the effect of the late answer is
    // heard.
    listener->heard = "";
    for (const std::string& answer : lateAnswers)
        CommState::getInstance().onAnswer(PacketResponse::parse(answer));
    pass(10);
    EXPECT_EQ(listener->heard + data.mMapData.text("LevelName"), "");
}

TEST_F(OwnLevelsTest, ASlotWhoseLevelIsGoneIsFree) {
    save("first");
    network.state["players"][ANA]["levels"].clear();
    start(ANA);
    // The position list still named a level, but the server no longer has it, and start() frees
    // the slot instead of leaving a number that opens nothing.
    EXPECT_EQ(slot(), MapData::EMPTY);
}

// Not even for a moment, in which the power may go.
TEST_F(OwnLevelsTest, ASlotNamesNoLevelThatTheServerHasRefused) {
    save("first");
    network.game.outOfOrder = "SetCustomLevelDataCmd";
    packets.clear();
    EXPECT_EQ(save("second"), "server_error ");
    // The position list may leave only after the level's data has been accepted. Sent together or
    // earlier, it would name a level that the server doesn't have.
    for (const nlohmann::json& packet : packets)
        EXPECT_EQ(packet.dump().find("level_ids_position"), std::string::npos);
}

// Its author may have left, or closed the game.
TEST_F(OwnLevelsTest, ALevelWhoseAnswerNeverCameIsKept) {
    using StandIn::Fault;
    save("first");
    // Either of the two steps may go without an answer, each in two ways and with the game closed
    // or left running, which makes eight cases.
    for (const char* command : {"SetCustomLevelDataCmd", "level_ids_position"}) {
        for (const Fault fault : {Fault::Lost, Fault::Unanswered}) {
            for (const bool isClosed : {false, true}) {
                const std::string name =
                    std::string(command) + std::to_string(int(fault)) + (isClosed ? " closed" : "");
                SCOPED_TRACE(name);
                faults = {{command, fault}};
                begin(name.c_str());
                // The short wait ends before the silence is noticed, so nothing is heard. The long
                // one outlasts it, and the author is told that the level is saved, as it is kept
                // here.
                pass(isClosed ? 20 : 400);
                EXPECT_EQ(listener->heard, isClosed ? "" : "map_saved ");
                start(ANA);
                // Time for the new session to send what was left over, before the level is opened.
                pass(30);
                EXPECT_EQ(open(), "xml_loaded " + name);
                // One level remains: the former version is gone, and saving again has made no
                // second copy.
                EXPECT_EQ(LevelLoader::getInstance().mLevels.size(), 1U);
            }
        }
    }
}

// The answer that comes all the same counts, unless it takes away what its author believes to be kept.
TEST_F(OwnLevelsTest, WhoSavesWhileTheLineIsLostGoesOnAtOnce) {
    save("first");
    for (const StandIn::Fault fault : {StandIn::Fault::None, StandIn::Fault::Lost, StandIn::Fault::Refused}) {
        const std::string name = "with fault " + std::to_string(int(fault));
        SCOPED_TRACE(name);
        faults = {{"SetCustomLevelDataCmd", fault}};
        begin(name.c_str());
        Loop::turn();  // it is written, and waits to be sent
        // The author hears of success at once, since the level is kept on this machine.
        Login::getInstance().onConnectionLost();
        EXPECT_EQ(listener->heard, "map_saved ");
        pass(60);
        // Still a single event: an answer that comes afterwards, even a refusal, is not told to
        // the author.
        EXPECT_EQ(listener->heard, "map_saved ");
        start(ANA);
        pass(30);
        EXPECT_EQ(open(), "xml_loaded " + name);
        EXPECT_EQ(LevelLoader::getInstance().mLevels.size(), 1U);
    }
}

TEST_F(OwnLevelsTest, AShelfThatCantBeReadOnceIsntEmpty) {
    save("first");
    const int first = slot();
    network.game.outOfOrder = "level_ids_position";
    start(ANA);
    // A list that can't be read must not be taken for an empty one, or the slot would lose its
    // level.
    EXPECT_EQ(slot(), first);
    network.game.outOfOrder = "";
    start(ANA);
    EXPECT_EQ(open(), "xml_loaded first");
}

TEST_F(OwnLevelsTest, WhatWasBuiltAloneIsKeptAtTheNextSignIn) {
    save("on the server");
    // Without a name the game starts signed out, so this version exists on this machine only and
    // has to win over the server's at the next sign-in.
    start();
    save("alone");
    start(ANA);
    EXPECT_EQ(open(), "xml_loaded alone");
}

}  // namespace
