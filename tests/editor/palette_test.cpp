/*
 * Plays the palette of the workbench inside the whole game: the tests press buttons by name, wait
 * for screens and popups, then read the world's entities, the saved game and the palette's own
 * state. The workbench is opened from a preloader callback, and a test has to wait until its
 * screen is up before it presses anything; build() and buildAfterLesson() do both. Lesson, locks,
 * purchases, slots, trash and file tools are gone through this way.
 */
#include "economy/promo_bundle_manager.h"
#include "editor/editor_world.h"
#include "editor/player_editor_button.h"
#include "editor/player_editor_screen.h"
#include "game/played_game.h"
#include "level/entity_manager.h"
#include "level/level_fixture.h"
#include "level/mouse_manager.h"
#include "level/render_entity.h"
#include "level/world.h"
#include "platform/desktop.h"
#include "player/saved_game.h"
#include "workshop/level_workbench.h"

namespace {

constexpr const char* MARK = "$$playerEditorDeleteImage$$";

struct PaletteTest : PlayedGame {
    // The flag is static, so an author's rights would otherwise pass on to the next test.
    ~PaletteTest() override { PlayerEditorScreen::sIsForAuthors = false; }
    // A level of the game with all pieces; without a name a new player's first one.
    void build(const std::string& level) {
        preloader = make<GomblePreloader>([=] { openWorkbench(level); });
        // An empty name brings up the welcome of the lesson first, a named level the editor
        // itself.
        ASSERT_TRUE(waitFor(level.empty() ? "popup_editor_welcome" : "playerEditorUI")) << Log::lastError();
        frames(60);
    }
    // Without the lesson, but with the locks.
    void buildAfterLesson() {
        preloader = make<GomblePreloader>([] {
            // This has to be set before openWorkbench, which decides whether the lesson is shown.
            SavedGame::getInstance().setBuilderTutorialPlayed(true);
            openWorkbench("");
        });
        ASSERT_TRUE(waitFor("playerEditorUI")) << Log::lastError();
        frames(60);
    }

    static PlayerEditorScreen& screen() { return *screens().editorScreen(); }
    static World& world() { return *GombleEngine::getInstance()->EngineWorld(); }
    static std::vector<PhysicEntity*> objects(const std::string& category) {
        std::vector<PhysicEntity*> found;
        for (const Ref<PhysicEntity>& entity : world().entityManager()->entityList()) {
            if (entity->category() == category) found.push_back(entity.get());
        }
        return found;
    }
    // The pieces in sight, from left to right.
    std::string shelf() {
        // The map sorts by x, so the order of the screen's buttons does not matter. Two pieces at
        // the same x would show up as one.
        std::map<double, std::string> shown;
        for (UIButton* button : screen().getButtons()) {
            const auto* piece = as<PlayerEditorButton>(button);
            if (piece->list() == "list_object" && piece->visible()) shown[piece->x()] = piece->name();
        }
        std::string names;
        // sizeof counts the closing zero, so one less drops the seven characters of the prefix:
        // editor_board gives board and a space.
        for (const auto& [x, name] : shown) names += name.substr(sizeof "editor_" - 1) + " ";
        return names;
    }
};

TEST_F(PaletteTest, ANewPlayerBuildsAFirstLevel) {
    preloader = make<GomblePreloader>([] { openWorkbench(""); });
    SelfPlayer player(playScript("", true), folder.path, playedLevel());
    // The condition itself moves the scripted player on, one update per check. Being over says
    // nothing about success, so that is asked separately afterwards.
    ASSERT_TRUE(WholeGame::waitFor([&] {
        player.update();
        return player.isOver();
    }));
    EXPECT_TRUE(player.hasSucceeded()) << Log::lastError();
    EXPECT_TRUE(SavedGame::getInstance().getBuilderTutorialPlayed());
    EXPECT_FALSE(screen().isTutorialActive()) << "nobody is taught twice";
}

TEST_F(PaletteTest, TheWorkbenchReplacesNoLevelOfThePlayersUnasked) {
    constexpr int EARLIER = 1'200'000'000;
    const std::vector<int> full(MapData::MAX_PLAYER_MAP, EARLIER);
    // All slots hold the map id EARLIER, except index 4 in this copy. The clicked slot is counted
    // from 1, so the free index 4 is expected as slot 5.
    std::vector<int> oneLeft = full;
    oneLeft[4] = MapData::EMPTY;
    const auto open = [&](const std::vector<int>& shelf, const std::string& level) {
        end();
        preloader = make<GomblePreloader>([=] {
            SavedGame::getInstance().setBuilderTutorialPlayed(true);
            SavedGame::getInstance().setCustomMapPosition(shelf);
            openWorkbench(level);
        });
    };
    open(oneLeft, "");
    ASSERT_TRUE(waitFor("playerEditorUI")) << Log::lastError();
    EXPECT_EQ(SavedGame::getInstance().getClickedSlotIndex(), 5);

    // With no slot free the player has to pick one and confirm the overwriting. The level then
    // takes over the id of that slot, while its contents are those that were asked for.
    for (const char* level : {"", "level_1_3"}) {
        SCOPED_TRACE(level);
        open(full, level);
        ASSERT_TRUE(waitFor("playerEditorLevelScreen")) << Log::lastError();
        frames(60);
        press("builder_slot_2");
        ASSERT_TRUE(waitFor("popup_overwrite_level"));
        press("btn_overwrite_continue");
        ASSERT_TRUE(waitFor("playerEditorUI"));
        EXPECT_EQ(GombleEngine::getInstance()->EnginePlayedLevel()->mapID, EARLIER);
        // The right side is true for the empty name: only level_1_3 brings a tortilla_full_wide.
        EXPECT_EQ(objects("tortilla_full_wide").empty(), *level == 0) << "the level that was asked for";
    }
}

TEST_F(PaletteTest, TheWayOutOfTheWorkbenchLeadsToMenusThatAreSeen) {
    buildAfterLesson();
    // The first way back asks before the level is left; the second, from the slots, goes on to the
    // chapter menu.
    pressBack();
    ASSERT_TRUE(waitFor("popup_delete_level"));
    press("leave_confirm");
    ASSERT_TRUE(waitFor("playerEditorLevelScreen"));
    frames(60);
    pressBack();
    ASSERT_TRUE(waitFor("chapterMenuScreen"));
    frames(60);
    enterBoard();
}

TEST_F(PaletteTest, TheLessonWantsTheTomatoesNearThePaleOnes) {
    build("");
    press("editor_welcome_ok");
    ASSERT_TRUE(waitFor("popup_tutorial_editor_tomatoes"));
    press("first_steps_ok");
    EXPECT_EQ(shelf(), "static_s_s ");
    press("editor_static_s_s");

    const std::vector<PhysicEntity*> tomatoes = objects("tomato");
    ASSERT_EQ(tomatoes.size(), 2u);
    const auto ghost = [&] {
        DisplayObject* shown = findShown(app.stage(), "editor_tomato_indicator_texmex");
        return shown ? shown->boundsIn(nullptr) : Rect{};
    };
    const Rect place = ghost();
    screen().onResize();  // makes all buttons and pictures anew
    EXPECT_EQ(shelf(), "static_s_s ");
    EXPECT_EQ(ghost(), place);
    const double scale = world().physicsScale();
    const Point half = tomatoes[0]->size() * 0.5;
    const auto putBeside = [&](double way) {
        // The ghost's place is in pixels and positions are in physics units, hence 1 / scale.
        // Adding half a size puts the first tomato's top left corner on the ghost's top left; the
        // second gets its top right corner on the ghost's top right. The argument shifts both up
        // or down.
        tomatoes[0]->setPosition(Point{place.x, place.y + way} * (1 / scale) + half);
        tomatoes[1]->setPosition(Point{place.x + place.width, place.y + way} * (1 / scale) +
                                 Point{-half.x, half.y});
        // The check is called by hand because the tomatoes were set in place without a drag.
        screen().isGhostOccupied(tomatoes[1]);
        frames(30);
    };
    // The limit lies between 39.9 and 41 pixels, above as well as below. The misses come first,
    // since a hit moves the lesson on.
    for (const double tooFar : {-41.0, 41.0}) {
        putBeside(tooFar);
        EXPECT_FALSE(popups().isPopupShown()) << tooFar;
    }
    putBeside(39.9);
    EXPECT_TRUE(popups().isShowing("popup_tutorial_editor_explore_play"));

    // From now on the player chooses, and finds it again after each test flight.
    screen().showChapter(2);
    screen().onResize();
    EXPECT_EQ(screen().currentChapterDisplay(), 2);
    EXPECT_NE(shelf(), "static_s_s ");
}

TEST_F(PaletteTest, MarksWhatCanBeDeletedAndDeletesWhatBelongsTogether) {
    build("try/stretcher");
    const auto marksOf = [](const PhysicEntity& entity) {
        int marks = 0;
        // Marks may hang at any depth of the sprite tree. The lambda calls itself, which needs a
        // std::function with a name to capture.
        const std::function<void(Sprite&)> count = [&](Sprite& sprite) {
            for (int i = 0; i < sprite.numChildren(); ++i) {
                marks += sprite.getChildAt(i)->name() == MARK;
                if (auto* child = as<Sprite>(sprite.getChildAt(i))) count(*child);
            }
        };
        if (entity.renderEntity()) count(*entity.renderEntity()->sprite());
        return marks;
    };
    // With the trash on, a deletable entity has exactly one mark (true compares as 1) and another
    // has none; with it off there are no marks at all.
    const auto expectMarks = [&](bool on) {
        for (const Ref<PhysicEntity>& entity : world().entityManager()->entityList())
            EXPECT_EQ(marksOf(*entity), on && entity->deletable()) << entity->category();
    };
    ASSERT_EQ(objects("stretcher").size(), 1u);

    press("editor_trash_button");
    expectMarks(true);
    press("editor_play_button");
    EXPECT_EQ(world().state(), World::STATE_EDITOR) << "it is dimmed";
    press("editor_classification_danger_mexican");
    EXPECT_FALSE(MouseManager::overTrash);
    expectMarks(false);

    press("editor_trash_button");
    // The position in physics units times the scale gives the pixels for the pointer. Only the
    // house is pressed, yet the other three parts have to go with it.
    const Point house = objects("stretch_house").at(0)->position() * world().physicsScale();
    app.pointers().press(house);
    app.pointers().release(house);
    frames(5);
    for (const char* part : {"stretcher", "stretch_house", "stretch_gap", "rotating_point"})
        EXPECT_TRUE(objects(part).empty()) << part;
}

TEST_F(PaletteTest, OpensForBuildingAlsoWhenItWasLeftForTheTrash) {
    MouseManager::overTrash = true;
    build("emptyMap");
    EXPECT_FALSE(MouseManager::overTrash);
}

TEST_F(PaletteTest, ScrollsOnlyWhatHasNoRoom) {
    build("emptyMap");
    EXPECT_EQ(shelf(),
              "left_navigating_arrow static_s_s board board_upright board_down right_navigating_arrow ");
    // The pieces form a ring, of which four show between the arrows. One press to the right drops
    // static_s_s and lets board_up in. Two to the left return to the start and go one beyond it,
    // where board_up, the last of the five, stands before the first.
    press("editor_right_navigating_arrow");
    EXPECT_EQ(shelf(),
              "left_navigating_arrow board board_upright board_down board_up right_navigating_arrow ");
    press("editor_left_navigating_arrow");
    press("editor_left_navigating_arrow");
    EXPECT_EQ(shelf(),
              "left_navigating_arrow board_up static_s_s board board_upright right_navigating_arrow ");
    // This class has just four pieces, which all fit, so no arrows are shown.
    press("editor_classification_slide_mexican");
    EXPECT_EQ(shelf(), "lime_pair lime_pair_flat tortilla tortilla_flat ");
}

TEST_F(PaletteTest, ALockedTableOffersItselfAndChangesNothing) {
    buildAfterLesson();
    press("editor_trash_button");
    press("editor_chapter_2");
    EXPECT_TRUE(popups().isShowing("popup_buy_theme"));
    EXPECT_EQ(screen().currentChapterDisplay(), 1);
    EXPECT_FALSE(MouseManager::overTrash);
}

TEST_F(PaletteTest, WhoMakesTheGamesLevelsHasAllPiecesAndThePlayerKeepsHisLocks) {
    build("emptyMap");
    const auto expectAllPieces = [&] {
        EXPECT_FALSE(popups().isPopupShown());
        press("editor_chapter_4");
        EXPECT_EQ(screen().currentChapterDisplay(), 4);
        press("editor_classification_danger_mexican");
        press("editor_cactus_mad");
        // The second run, after the slot was opened again, expects one cactus_mad too, so the
        // reopened level must not still hold the first.
        EXPECT_EQ(objects("cactus_mad").size(), 1u);
    };
    expectAllPieces();
    SavedGame& progress = SavedGame::getInstance();
    EXPECT_FALSE(progress.getBuilderTutorialPlayed()) << "the lesson is still to come";

    progress.setBuilderTutorialPlayed(true);
    progress.setEditorScreenViews(9);
    pressBack();
    press("leave_confirm");
    ASSERT_TRUE(waitFor("playerEditorLevelScreen"));
    press("builder_slot_1");
    ASSERT_TRUE(waitFor("playerEditorUI"));
    frames(60);
    EXPECT_TRUE(engine().EnginePromoBundleManager()->displayEditorBundle()) << "a player would see an offer";
    expectAllPieces();
    // Having all pieces must not be written into the player's progress: the four themes stay
    // locked there.
    EXPECT_EQ(progress.getEditorThemeUnlock(), std::vector<bool>(4, false));
}

TEST_F(PaletteTest, HeartsBuyALockedPieceOnce) {
    buildAfterLesson();
    press("editor_classification_danger_mexican");
    SavedGame::getInstance().setHearts(1);
    // One heart buys one piece. The first round takes the hearts from 1 to 0 and adds a cactus;
    // the second finds 0, adds nothing and shows the popup. That is why one cactus is expected
    // both times.
    for (const auto& [times, popup] : {std::pair{1, ""}, {1, "popup_not_enough_hearts"}}) {
        press("editor_cactus_mad");
        ASSERT_TRUE(popups().isShowing("popup_try_build_element"));
        press("ui_popup_button_try_element");
        EXPECT_EQ(objects("cactus_mad").size(), size_t(times));
        EXPECT_EQ(popups().isShowing("popup_not_enough_hearts"), *popup != 0);
        EXPECT_EQ(SavedGame::getInstance().getHearts(), 0);
    }
}

TEST_F(PaletteTest, ALevelStandsOnTheTableOfThePaletteAlsoWhenItIsEmptied) {
    build("level_3_5");
    const auto expectTable = [&](int chapter) {
        EXPECT_EQ(screen().currentChapterDisplay(), chapter);
        EXPECT_EQ(world().chapter(), chapter);
        for (const char* platform : {"platform_entrance", "platform_exit"})
            EXPECT_EQ(objects(platform).at(0)->chapter(), chapter) << platform;
    };
    expectTable(3);
    press("editor_chapter_2");
    expectTable(2);
    press("editor_clean_button");
    // Cleaning takes some frames. Waiting for the loaded map as well matters because expectTable
    // uses at(0), which throws while the entrance or exit is missing.
    ASSERT_TRUE(
        WholeGame::waitFor([] { return world().isMapLoaded() && objects("platform_static").empty(); }));
    expectTable(2);
}

TEST_F(PaletteTest, AFileOfANewerGameTakesNothingAway) {
    build("emptyMap");
    press("editor_static_s_s");
    Desktop::setFolder(folder.path + "/files");
    // A whole level and a single piece are both tried; neither may touch the two tomatoes that
    // were placed before.
    for (const char* kind : {"World", "Prefab"}) {
        SCOPED_TRACE(kind);
        const std::string newer = LevelFixture::entity("pizza", 400, 300, "", 7);
        Desktop::saveText("newer.xml", std::string("<") + kind + ">" + newer + "</" + kind + ">");
        uploadWorld(world());
        ASSERT_TRUE(waitFor("popup_update_required"));
        press("ui_server_button_close");
        frames(60);
        EXPECT_EQ(world().state(), World::STATE_EDITOR);
        EXPECT_EQ(screens().currentMenuScreen(), &screen());
        EXPECT_EQ(objects("tomato").size(), 2u);
    }
    Desktop::setFolder("");
}

TEST_F(PaletteTest, WhatFitsIntoALevelFitsAgainWhenItIsLoadedAsAPiece) {
    build("emptyMap");
    Desktop::setFolder(folder.path + "/files");
    // The tomatoes lie 750 apart and the handle 850 below the first. Wherever the prefab is put,
    // both tomatoes have to land inside the level, although the handle reaches further than they
    // do.
    Desktop::saveText("high.xml", "<Prefab>" + LevelFixture::entity("tomato", 0, 0) +
                                      LevelFixture::entity("tomato", 0, 750) +
                                      LevelFixture::entity("rotating_point", 0, 850, "", 0) + "</Prefab>");
    uploadWorld(world());
    ASSERT_TRUE(WholeGame::waitFor([] { return objects("tomato").size() == 2; }));
    for (const PhysicEntity* tomato : objects("tomato"))
        EXPECT_TRUE(world().isWithinWorldBounds(tomato->position(), {}));
    Desktop::setFolder("");
}

TEST_F(PaletteTest, TheFileToolsSayWhyNobodyAsksForAFile) {
    build("emptyMap");
    // The string copies the value at once, as the pointer from getenv may no longer hold after
    // setenv.
    const std::string path = std::getenv("PATH");
    // With only the test's own folder to search, no program for a file window can be found by
    // name.
    setenv("PATH", folder.path.c_str(), 1);
    for (const char* tool : {"editor_save_button", "editor_load_button", "editor_prefab_save_button"}) {
        press(tool);
        EXPECT_TRUE(waitFor("popup_no_file_window")) << tool;
        press("no_file_window_ok");
    }
    // PATH belongs to the whole process, so it is put back for the tests that follow.
    setenv("PATH", path.c_str(), 1);
}

// Both wait for their pictures; what is pressed meanwhile is for later pieces.
TEST_F(PaletteTest, EveryPieceComesAsItWasAskedFor) {
    build("emptyMap");
    screen().setCurrentChapterDisplay(3);
    screen().setCurrentClassificationDisplay("classification_machines");
    screen().populateMenuScreen();
    for (const char* piece : {"editor_sun_left", "editor_cannon_right"})
        as<PlayerEditorButton>(screen().findButton(piece))->loadObject();
    // The table changes while both loads are still under way; the sun has to keep chapter 3 from
    // the moment it was asked for, not take 4.
    screen().setCurrentChapterDisplay(4);
    frames(30);
    // The cannon is expected with chapter 0, unlike the sun. The degrees are turned into radians
    // below: -90 gives about -1.5708 and -45 about -0.7854.
    for (const auto& [category, chapter, degrees] :
         {std::tuple{"sun_blow", 3, -90}, {"cannon_raw", 0, -45}}) {
        ASSERT_EQ(objects(category).size(), 1u) << category;
        EXPECT_EQ(objects(category)[0]->chapter(), chapter);
        EXPECT_NEAR(objects(category)[0]->angle(), degrees * M_PI / 180, 1e-4);
    }
}

}  // namespace
