/*
 * Drags elements along a rail or around their middle, and watches the ones that move by
 * themselves. Each test loads a level with one element and the rail, and gets the element back by
 * its category. Dragging follows the order of the game: first the offset of the grip, then the
 * activation, then a move towards the pointer before each step.
 */
#include "level/interactive_element.h"

#include "level/level_fixture.h"
#include "level/peg.h"

#include <gtest/gtest.h>

namespace {

struct InteractiveElementTest : testing::Test {
    InteractiveElement& load(const std::string& category, const std::string& more = {}) {
        // The rail follows the element in the text. The element is placed at 400, the lower end of
        // the rail, so its home is one of the two ends.
        level.load(LevelFixture::platforms() + LevelFixture::entity(category, 500, 400, more) + BAR);
        level.step();
        for (const Ref<PhysicEntity>& entity : level.entities().entityList()) {
            if (entity->category() == category) return *as<InteractiveElement>(entity);
        }
        throw std::runtime_error("the level has no " + category);
    }

    // Takes hold of it beside its middle and moves the pointer there.
    void drag(InteractiveElement& element, Point grip, Point way) {
        element.setOffsetVector(grip);
        element.onActivation();
        // Worked out once, before anything moves, so the target stays put while the element gets
        // 15 steps to reach it.
        const Point pointer = element.position() + grip + way;
        for (int i = 0; i < 15; ++i) {
            element.moveToward(pointer);
            level.step();
        }
    }

    // A rail straight up from 400 to 100: 300 pixels, or 10 units, which is the longest way in the
    // tests below.
    static constexpr const char* BAR =
        "<Translation><firstExtremityX>500</firstExtremityX><firstExtremityY>100</firstExtremityY>"
        "<secondExtremityX>500</secondExtremityX><secondExtremityY>400</secondExtremityY></Translation>";
    LevelFixture level;
};

TEST_F(InteractiveElementTest, SlidesAlongItsRailAndNotBeyond) {
    InteractiveElement& lime = load("lime_wedge");
    const Point home = lime.position();
    struct Case {
        const char* where;
        Point way;
        double up;
    };
    // The cases go on from one another. From 5 up, a pull of 30 more ends at 10, the far end, and
    // a pull of 30 back down ends at 0. The 4 to the side in the first case are dropped.
    for (const Case& c : {Case{"half way, off to the side", {4, -5}, 5},
                          {"beyond the far end", {0, -30}, 10},
                          {"back behind its home", {0, 30}, 0}}) {
        SCOPED_TRACE(c.where);
        drag(lime, {0.2, 0.2}, c.way);
        EXPECT_NEAR(lime.position().x, home.x, 0.001);
        EXPECT_NEAR(home.y - lime.position().y, c.up, 0.001);
    }
}

TEST_F(InteractiveElementTest, TurnsWithThePointerAndStaysWithinItsLimit) {
    InteractiveElement& bowl = load("guacamole_bowl");
    // The grip {1, 0} and the way {-1, 1} put the pointer at {0, 1}, straight below the middle: a
    // quarter turn clockwise, as y grows downwards.
    drag(bowl, {1, 0}, {-1, 1});  // a quarter turn
    EXPECT_NEAR(bowl.angle(), M_PI / 2, 0.001);
    drag(bowl, {0, 1}, {1, -1});  // and back
    // The remainder is taken because a full turn more or less would be the same direction.
    EXPECT_NEAR(std::remainder(bowl.angle(), 2 * M_PI), 0, 0.001);

    InteractiveElement& limited =
        load("guacamole_bowl", "<backAndForth>Yes</backAndForth><angleLimit>60</angleLimit>");
    drag(limited, {1, 0}, {-1, 1});
    // The limit of 60 degrees is the whole swing, so it turns by 30 to one side although the
    // pointer asks for 90.
    EXPECT_NEAR(limited.angle(), M_PI / 6, 0.001);
}

TEST_F(InteractiveElementTest, WhatMovesByItselfKeepsToItsWay) {
    InteractiveElement& walker = load("avocado_a");
    double highest = 0, lowest = 0;
    const double home = walker.position().y;
    for (int i = 0; i < 400; ++i) {
        // Both ends of the way are recorded over 400 steps, with up counted as positive. It has to
        // reach 10 and come back without going below its home by more than a step.
        level.step();
        highest = std::max(highest, home - walker.position().y);
        lowest = std::min(lowest, home - walker.position().y);
    }
    EXPECT_NEAR(highest, 10, 0.11);  // one step beyond at the most
    EXPECT_NEAR(lowest, 0, 0.11);
}

TEST_F(InteractiveElementTest, AnAbilityStopsItUntilItGoesOn) {
    for (const char* category : {"avocado_a", "avocado_b"}) {
        SCOPED_TRACE(category);
        InteractiveElement& element = load(category);
        element.stopResumeSpeed(true);
        // The steps let the stop take hold before place and angle are noted, and from then on they
        // must match exactly.
        level.step(2);
        const Point place = element.position();
        const double angle = element.angle();
        level.step(10);
        EXPECT_EQ(element.position(), place);
        EXPECT_EQ(element.angle(), angle);
        element.stopResumeSpeed(false);
        level.step(10);
        // Either change will do, so the same check serves an element that walks and one that
        // turns.
        EXPECT_TRUE(element.position() != place || element.angle() != angle);
    }
}

TEST_F(InteractiveElementTest, TwinsStandOppositeEachOther) {
    InteractiveElement& lime = load("lime_wedge", "<isMirror>Yes</isMirror>");
    std::vector<InteractiveElement*> twins;
    for (const Ref<PhysicEntity>& entity : level.entities().entityList()) {
        if (entity->category() == "lime_wedge") twins.push_back(as<InteractiveElement>(entity));
    }
    ASSERT_EQ(twins.size(), 2u);
    // The twin stands as far beyond the far end as the element stands before it: with one at 400
    // and the other at -200 the middle is at 100.
    const Point middle = (twins[0]->position() + twins[1]->position()) * 0.5;
    EXPECT_NEAR(middle.y, 100 / 30.0, 0.01);  // the far end of the rail
    // Just one of the two is handed over, yet neither may be left after the step.
    level.entities().deletionList().push_back(&lime);
    level.step();
    for (const Ref<PhysicEntity>& entity : level.entities().entityList())
        EXPECT_NE(entity->category(), "lime_wedge");
}

}  // namespace
