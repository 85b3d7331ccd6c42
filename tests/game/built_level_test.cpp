/*
 * Plays the editor as a person would, from an empty map to a saved level, and then proves that the
 * saved file can be won. A script of taps and drags builds the level, test-flies it and types a
 * name. Saving is first made to fail and then tried again with the popup still there. Afterwards
 * the game is ended, and the file is read for its contents and given to a solver.
 */
#include "editor/player_editor_screen.h"
#include "game/played_game.h"
#include "player/saved_game.h"
#include "prove/search.h"
#include "server/custom_level_data.h"
#include "workshop/level_workbench.h"
#include "workshop/self_player.h"

#include <set>

namespace {

// Only drags and taps.
constexpr const char* BUILDING = R"(
    until playerEditorUI
    tap editor_static_s_s
    wait 400
    press tomato
    move 417 527 300
    release
    press tomato:2
    move 638 527 300
    release
    tap editor_classification_danger_mexican
    wait 400
    tap editor_cactus_mad
    wait 400
    press cactus_mad
    move 800 150 300
    release
    tap editor_cactus_vertical
    wait 400
    tap editor_trash_button
    wait 400
    tap cactus_vertical
    tap editor_classification_slide_mexican
    wait 400
    tap editor_tortilla
    wait 400
    press tortilla_full
    move 800 400 300
    release
    tap editor_play_button
    until level_ready
    wait 500
    press entrance
    move -55 +205 300
    release
    until level_won
    until popup_save_level
    wait 600
    tap save_level_name_entry
    wait 300
    type Taco Tower
)";

TEST_F(PlayedGame, ALevelMadeOfDragsAndTapsCanBeWon) {
    const auto play = [this](const std::string& script) {
        SelfPlayer hand(script, "", playedLevel());
        // The script advances one step before each frame, and the loop ends when it has succeeded
        // or failed.
        while (!hand.isOver()) {
            hand.update();
            frames(1);
        }
        return hand.hasSucceeded();
    };
    preloader = make<GomblePreloader>([] { openWorkbench("emptyMap"); });
    ASSERT_TRUE(play(BUILDING)) << Log::lastError();
    UIObjectSubType_Text& name =
        *popups().getPopup(PopupManager::POPUP_SAVE_LEVEL)->findTextObject("save_level_name_entry");
    EXPECT_EQ(name.getText(), "Taco Tower") << "in the place of what was proposed";
    // /dev/null is no directory, so creating anything below it fails whoever runs the test.
    Storage::setFolder("/dev/null/full");  // nothing can be written there
    ASSERT_TRUE(play("tap ui_popup_btn_save_level\nwait 1200\nuntil popup_save_level\nwait 600"))
        << "who can't save may try again";
    EXPECT_EQ(name.getText(), "Taco Tower");
    name.changeText("¿Ñ?");  // nothing that others could read
    Storage::setFolder(folder.path);
    ASSERT_TRUE(play("tap ui_popup_btn_save_level\nuntil playerEditorLevelScreen")) << Log::lastError();
    // Asked for before end(), while the game that knows the new level's id is still running.
    const std::string file = levelFile(SavedGame::getInstance().getMapData().newGeneratedLevelID);
    end();
    // Static, so it would otherwise carry over into the tests that follow.
    PlayerEditorScreen::sIsForAuthors = false;

    const Xml built = Xml::parse(Storage::read(file));
    // The typed name was refused, and this one is stored in its place.
    EXPECT_EQ(built.child("LevelName").text("name"), "My recipe");
    std::multiset<std::string> things;
    for (const Xml& thing : built.children("Entity")) things.insert(thing.attribute("CATEGORY"));
    // Two tomatoes, one cactus and one tortilla, as the script placed them.
    EXPECT_EQ(things.count("tomato") + things.count("cactus_mad") + things.count("tortilla_full"), 4u);
    // The script places no peppers: these five come from the test flight.
    EXPECT_EQ(things.count("red_pepper"), 5u);
    EXPECT_EQ(things.count("cactus_vertical"), 0u);  // thrown away

    // Loads the saved file afresh, so the solver depends on what was written and not on what the
    // editor still held.
    Playground level(folder.path + "/" + file);
    EXPECT_TRUE(solve(level, 1, 60).flight.won);
}

}  // namespace
