/*
 * Builds a small level in the editor, flies it, and checks what the flight leaves behind. The
 * fixture's constructor opens an empty map, places a band, drags two tomatoes to their places and
 * starts play; launch() then pulls and releases the character. The test records a position each
 * step until the exit is reached, compares the peppers that appear with that path, and loads the
 * editor again to look for the trajectory line.
 */
#include "editor/edited_level.h"
#include "level/coordinate_calculator.h"
#include "level/door.h"
#include "level/mubos.h"
#include "turn_until.h"

#include <gtest/gtest.h>

namespace {

// With a band where the lesson wants one, as somebody plays it who has just built it.
struct TestFlightTest : testing::Test {
    TestFlightTest() {
        editor.openInEditor(Xml::parse(Files::readNow("data/map/emptyMap.xml").bytes));
        editor.place("static_s_s");
        for (const auto& [which, x] : {std::pair{0, 400}, {1, 660}})
            editor.drag(editor.design(*editor.find("tomato", size_t(which))), {double(x), 620});
        playCurrentEditorMap(editor.world());
        editor.waitForLevel();
        editor.step(40);
    }
    Character& character() { return *editor.entities().getLastCharacter(); }
    void launch() {
        Pointers& pointers = editor.app.pointers();
        // Entities are placed in physics units and pointers in stage pixels, hence the factor.
        const Point entrance = editor.entities().getEntrance()->position() * editor.world().physicsScale();
        pointers.press(entrance);
        editor.step();
        pointers.move(entrance + AIM);
        editor.step();
        pointers.release(entrance + AIM);
    }
    std::vector<PhysicEntity*> peppers() {
        std::vector<PhysicEntity*> found;
        for (const Ref<PhysicEntity>& entity : editor.entities().entityList()) {
            if (as<Mubos>(entity)) found.push_back(entity.get());
        }
        return found;
    }

    static constexpr Point AIM{-55, 205};
    EditedLevel editor;
};

TEST_F(TestFlightTest, LeavesFivePeppersOnItsWayAndDotsInTheEditor) {
    launch();
    std::vector<Point> way;
    // The limit of 600 steps ends the loop when the throw misses, so that the assertion below
    // fails instead of the test hanging.
    while (way.size() < 600 && !character().getReachedExit()) {
        editor.step();
        way.push_back(character().position());
    }
    ASSERT_TRUE(character().getReachedExit());
    turnUntil([&] {
        editor.step(1, 0);
        return !peppers().empty();
    });
    EXPECT_EQ(peppers().size(), 5u);
    for (PhysicEntity* pepper : peppers()) {
        // Larger than any distance here, so the first recorded point replaces it.
        double nearest = 1e9;
        for (Point place : way) nearest = std::min(nearest, (place - pepper->position()).length());
        EXPECT_LT(nearest, 0.1);
        EXPECT_FALSE(editor.entities().intersectAnyObject(pepper, EntityLibrary::PLANK, 0.9));
    }

    editor.close();
    editor.world().loadPlayerEditorWorld();
    editor.waitForLevel();
    EXPECT_TRUE(peppers().empty());
    EXPECT_GT(editor.world().mubosCalculator()->trajectoryLine()->width(), 300);
}

}  // namespace
