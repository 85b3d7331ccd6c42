/*
 * Exercises the editor's mouse handling on a loaded level: what a press picks up, what travels
 * with it, where it stops, and what a tap selects or deletes. The tests place pieces or open
 * hand-written XML, act through EditedLevel, and compare the level before and after. Entities are
 * looked up by category and index, so the order of the entity list decides which of several equal
 * pieces is meant.
 */
#include "editor/edited_level.h"
#include "level/editor_object_set.h"
#include "level/gomble.h"
#include "level/moving_point.h"
#include "level/stretcher.h"
#include "level/translation_bar.h"
#include "platform/desktop.h"
#include "platform/storage.h"
#include "workshop/passing_player.h"

#include <filesystem>
#include <gtest/gtest.h>

namespace {

struct EditorMouseContextTest : testing::Test {
    EditorMouseContextTest() { level.open(LevelFixture::platforms()); }

    size_t count() { return level.entities().entityList().size(); }
    Point place(const std::string& category, size_t which = 0) {
        return level.design(*level.find(category, which));
    }
    static void expectAt(Point place, Point expected, double tolerance = 1) {
        EXPECT_NEAR(place.x, expected.x, tolerance);
        EXPECT_NEAR(place.y, expected.y, tolerance);
    }

    EditedLevel level;
};

TEST_F(EditorMouseContextTest, DragsWhatLiesOnAnElementAndLeavesTheOther) {
    level.place("static_s_s");
    const Point first = place("tomato"), second = place("tomato", 1), peg = place("peg");
    level.drag(first, first + Point{-50, 80});
    expectAt(place("tomato"), first + Point{-50, 80});
    // The peg goes with the tomato it lies on; the second tomato stays, though the same piece
    // brought it.
    expectAt(place("peg"), peg + Point{-50, 80});
    expectAt(place("tomato", 1), second);
}

TEST_F(EditorMouseContextTest, DragsAPepperThatAPrefabHasBrought) {
    const std::string pepper = LevelFixture::entity("red_pepper", 0, 0, {}, 0);
    level.place(Xml::parse("<Prefab>" + pepper + "</Prefab>"), {500, 300});
    ASSERT_EQ(level.count("red_pepper"), 1);
    const Point start = place("red_pepper");
    level.drag(start, start + Point{-80, 80});
    expectAt(place("red_pepper"), start + Point{-80, 80});
}

TEST_F(EditorMouseContextTest, MovesAloneWhatAPrefabHasPutTogether) {
    // Opposite ways keep the two sets clear of each other: both land in the middle and end 400 by
    // 300 apart.
    for (const Point aside : {Point{-200, -150}, Point{200, 150}}) {
        level.place("static_s_s");
        for (size_t i : {0u, 1u}) {
            // The two tomatoes just placed are the last in the list: with four there, this gives 2
            // and then 3.
            const size_t last = level.count("tomato") - 2 + i;
            level.drag(place("tomato", last), place("tomato", last) + aside);
        }
    }
    MapOperations& document = *level.world().mapOperations();
    document.saveMap(true, {});
    const Xml prefab = document.xmlData();
    level.open("");
    level.place(prefab, {500, 400});
    // Tomatoes 0 and 2 come from different sets. They now share one prefab, but the third must not
    // follow the first.
    const Point first = place("tomato"), third = place("tomato", 2);
    level.drag(first, first + Point{-30, 40});
    expectAt(place("tomato"), first + Point{-30, 40});
    expectAt(place("tomato", 2), third);
}

TEST_F(EditorMouseContextTest, StopsAGroupWhereItsOutermostPartTouchesTheEdge) {
    level.place("tortilla_flat");  // with a rail to the right
    const Point start = place("tortilla_full");
    // At x 1000 the moving point, 200 further right, would be at 1200. It has to stop between 980
    // and 1025, with the tortilla still 200 behind it.
    level.drag(start, {1000, start.y});
    const Point edge = place("moving_point");
    EXPECT_LT(edge.x, 1025);
    EXPECT_GT(edge.x, 980);
    EXPECT_NEAR(edge.x - place("tortilla_full").x, 200, 1);
    level.drag(place("tortilla_full"), start);  // and it is free to go back
    expectAt(place("tortilla_full"), start);
}

TEST_F(EditorMouseContextTest, SecondSliderGetsTheTravelOfTheFirst) {
    level.place("lime_pair");
    level.place("tortilla");
    const auto travel = [&](const char* category) {
        return as<InteractiveElement>(level.find(category))->translationBar()->length();
    };
    // Both pieces land in the middle; this one is moved off so that a tap hits only one slider.
    level.drag(place("tortilla_full"), {300, 300});
    // Only the tortilla's rail is set to 3, so a lime wedge with 3 must have taken it over.
    as<InteractiveElement>(level.find("tortilla_full"))->translationBar()->setLength(3);
    const auto doubleTap = [&](const char* category) {
        level.tap(place(category));
        level.tap(place(category));
    };
    doubleTap("tortilla_full");
    doubleTap("lime_wedge");
    EXPECT_NEAR(travel("lime_wedge"), 3, 0.001);
    level.step(30);
    doubleTap("tortilla_full");  // none is selected any more
    EXPECT_NEAR(travel("tortilla_full"), 3, 0.001);
}

TEST_F(EditorMouseContextTest, TakesAwayAllThatWasPlacedTogether) {
    const size_t before = count();
    // Whichever part is pressed, the whole piece has to go, so it is placed again for each of
    // them.
    for (const char* pressed : {"stretch_house", "stretch_gap", "stretcher"}) {
        SCOPED_TRACE(pressed);
        level.place("stretcher");
        EXPECT_GT(count(), before + 3);
        MouseManager::overTrash = true;
        level.tap(place(pressed));
        level.step(2);
        EXPECT_EQ(count(), before);
        // Tapped with the trash still on: the entrance platform cannot be deleted, so the count
        // stays.
        level.tap(place("platform_entrance"));
        level.step(2);
        EXPECT_EQ(count(), before);
        MouseManager::overTrash = false;
    }
}

TEST_F(EditorMouseContextTest, TurnsAStretcherAboutItsHouseUntilItWouldLeaveTheLevel) {
    level.place("stretcher");
    const PhysicEntity& stretcher = *level.find("stretcher");
    const Point house = place("stretch_house");
    const auto turnTo = [&](Point way) { level.drag(place("rotating_point"), house + way); };
    turnTo({-200, 0});
    // The remainder takes whole turns out, so an angle of 2.5 pi would pass for 0.5 pi.
    EXPECT_NEAR(std::remainder(stretcher.angle() - M_PI / 2, 2 * M_PI), 0, 0.1);
    expectAt(place("stretch_house"), house);
    turnTo({0, -200});
    EXPECT_NEAR(std::remainder(stretcher.angle() - M_PI, 2 * M_PI), 0, 0.1);

    level.drag(place("stretcher"), {place("stretcher").x, 760});  // down to the edge
    const Point low = place("stretch_house");
    // Close to the lower edge a turn to the side may not fit in full, so only staying in bounds is
    // asked here. Straight up there is room, and that turn has to succeed.
    level.drag(place("rotating_point"), low + Point{-200, 10});
    EXPECT_TRUE(stretcher.isInboundsAtPositionAndAngle(stretcher.position(), stretcher.angle()));
    level.drag(place("rotating_point"), low + Point{0, -200});
    EXPECT_NEAR(std::remainder(stretcher.angle() - M_PI, 2 * M_PI), 0, 0.1);
}

TEST_F(EditorMouseContextTest, WhatLiesOnAStretcherAndItsHandleStaysOnThem) {
    const std::string set = "<objectSet>0</objectSet>";
    // The handle stands 176 above the stretcher (400 - 224) and the board at 270 between them, all
    // three in object set 0.
    level.open(LevelFixture::platforms() +
               LevelFixture::entity("stretcher", 500, 400, set + "<angle>180</angle>") +
               LevelFixture::entity("rotating_point", 500, 224, set + "<angle>180</angle>", 0) +
               LevelFixture::entity("platform_static", 500, 270, set + "<angle>90</angle>", 0));
    level.step(2);
    const Point start = place("stretcher"), board = place("platform_static");
    level.drag(start, start + Point{60, 40});
    expectAt(place("platform_static"), board + Point{60, 40});

    const auto expectInside = [&] {
        const PhysicEntity& lying = *level.find("platform_static");
        EXPECT_TRUE(lying.isInboundsAtPositionAndAngle(lying.position(), lying.angle()));
    };
    // The board lies 130 above the stretcher, so a stretcher at y 20 would put it at -110. The
    // move has to stop early enough for the board, not just for the stretcher.
    level.drag(place("stretcher"), {place("stretcher").x, 20});
    expectInside();
    level.drag(place("stretcher"), {1000, 300});
    level.drag(place("rotating_point"), place("stretcher") + Point{200, 0});
    expectInside();
}

TEST_F(EditorMouseContextTest, AHandleThatMayLeaveTheLevelTakesNothingOutOfIt) {
    const std::string set = "<objectSet>0</objectSet>";
    level.open(LevelFixture::platforms() + LevelFixture::entity("rotating_point", 500, 300, set, 0) +
               LevelFixture::entity("teleport_exit", 550, 300, set, 0));
    // The handle is pulled out past the top. It has to climb by more than 50, from 300 to below
    // 250, while the exit in the same set stays inside the level.
    level.drag({492, 300}, {492, -50});
    EXPECT_LT(place("rotating_point").y, 250);
    EXPECT_GT(place("teleport_exit").y, 0);
}

TEST_F(EditorMouseContextTest, WhatSticksOutOnBothSidesIsPushedOutOfNeither) {
    // The shared set and subgroup make the tomatoes move as one. Pushing either one in from its
    // side would push the other further out, so the group has to stay exactly where it is.
    const std::string together = "<objectSet>0</objectSet><objectSetSubgroupIndex>0</objectSetSubgroupIndex>";
    level.open(LevelFixture::platforms() + LevelFixture::entity("tomato", 5, 300, together) +
               LevelFixture::entity("tomato", 1019, 300, together));
    for (const double way : {-10.0, 10.0}) {
        level.drag(place("tomato"), place("tomato") + Point{way, 0});
        expectAt(place("tomato"), {5, 300});
        expectAt(place("tomato", 1), {1019, 300});
    }
}

TEST_F(EditorMouseContextTest, TakesNoMoreThanALevelCanHold) {
    const auto openCrowd = [this](int size) {
        std::string crowd;
        for (int i = 0; i < size; ++i) crowd += LevelFixture::entity("cactus_mad", 500, 300);
        level.open(LevelFixture::platforms() + crowd);
    };
    openCrowd(595);
    level.place("static_s_s");
    const Xml full = level.saved();
    level.openInEditor(full);
    EXPECT_EQ(contentsOf(level.saved()), contentsOf(full));

    // Nor what was saved from a crowd of its own.
    openCrowd(400);
    const PassingPlayer files("editor-files");
    // savePrefab writes its file to this folder, and uploadWorld takes it up again from there.
    Desktop::setFolder(Storage::folder());
    savePrefab(level.world());
    uploadWorld(level.world());
    level.step(2);
    level.waitForLevel();
    Desktop::setFolder("");
    // The prefab's 400 on top of the 400 already there would make 800, so none of them may be
    // added.
    EXPECT_EQ(level.count("cactus_mad"), 400u);
}

TEST_F(EditorMouseContextTest, BuildsAllPiecesThatWereAskedForInOneMoment) {
    level.open(LevelFixture::platforms());
    // Nothing waits between these two calls, nor before the third below, so three loads of the
    // same piece are under way together. Each has to bring its own two tomatoes and its own band.
    for (int i = 0; i < 2; ++i) loadPrefab(level.world(), "data/editor/editor_static_s_s.xml", 1);
    level.place("static_s_s");
    EXPECT_TRUE(level.find("tomato", 5)) << "two for each band";
    EXPECT_EQ(level.entities().gombleList().size(), 3u);
}

// Whatever the palette offers, wherever it was dragged.
TEST_F(EditorMouseContextTest, WhatWasPlacedAndDraggedIsTheSameAfterASave) {
    for (const auto& file : std::filesystem::directory_iterator(Files::dataFolder() + "/data/editor")) {
        // editor_board.xml becomes board, the form that place() expects.
        const std::string piece = file.path().stem().string().substr(std::string("editor_").size());
        SCOPED_TRACE(piece);
        level.open(LevelFixture::platforms());
        level.place(piece);
        // Every entity is dragged in turn, so parts that move together are shifted once for each
        // of them and a group can travel far.
        for (size_t i = 0; i < level.entities().entityList().size(); ++i) {
            const Point from = level.design(*level.entities().entityList()[i]);
            level.drag(from, from + Point{-37.3, 21.7});
        }
        level.step(30);
        for (const Ref<Gomble>& band : level.entities().gombleList()) {
            // However the pegs were dragged, the centre of the plank has to be their midpoint, to
            // within 0.001 physics units.
            const Point middle = (band->firstPeg()->position() + band->secondPeg()->position()) * 0.5;
            EXPECT_LT((band->plank()->position() - middle).length(), 0.001);
        }
        const Xml built = level.saved();
        level.openInEditor(built);
        level.step(2);
        const Xml saved = level.saved();
        EXPECT_EQ(contentsOf(saved), contentsOf(built));
        level.openInEditor(saved);
        level.step(2);
        EXPECT_EQ(level.saved().toText(), saved.toText());
    }
}

}  // namespace
