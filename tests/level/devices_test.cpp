// What the devices of a level do by themselves. How they play: see try_levels_test.cpp.

#include "level/cannon.h"
#include "level/chapter_objects.h"
#include "level/fan.h"
#include "level/level_fixture.h"
#include "level/moving_point.h"
#include "level/smoker.h"
#include "level/stretcher_scale.h"
#include "level/teleport_zone.h"

#include <gtest/gtest.h>

namespace {

// Loads one packaged level for each device and picks the device out of it by its type. Most checks
// then call the device directly and step just where time has to pass.
struct DevicesTest : testing::Test {
    template <class T>
    T& load(const std::string& name) {
        level.loadPackaged("try/" + name);
        level.step(2);
        for (const Ref<PhysicEntity>& entity : level.entities().entityList()) {
            if (T* found = as<T>(entity)) return *found;
        }
        throw std::runtime_error("nothing of that kind in " + name);
    }

    LevelFixture level;
};

// Reads the value from the definitions of chapter 0, so the expected speeds and forces follow the
// data instead of being repeated here.
double number(const char* category, const char* key) {
    return ChapterObjects::definition(0, category).number(key);
}

void expectNear(Point a, Point b) {
    EXPECT_NEAR(a.x, b.x, 0.001);
    EXPECT_NEAR(a.y, b.y, 0.001);
}

TEST_F(DevicesTest, CannonsFireAlongTheirBarrel) {
    Cannon& cannon = load<Cannon>("cannon_rotator");
    const double speed = number("cannon_rotator", "launchVelocityNormal");
    // Angles are in radians and y grows downwards, so a quarter turn points the barrel from the
    // right to the bottom.
    for (const auto& [angle, way] : {std::pair{0.0, Point{1, 0}}, {M_PI / 2, {0, 1}}, {M_PI, {-1, 0}}}) {
        cannon.setAngle(angle);
        expectNear(cannon.launchVelocity(), way * speed);
    }
}

TEST_F(DevicesTest, AFanKeepsItsAirBeforeIt) {
    Fan& fan = load<Fan>("fan");
    AirTunnel& air = *fan.airTunnel();
    // Half of both heights is the distance between the middles at which the air begins just where
    // the fan ends.
    const double reach = (fan.size().y + air.size().y) / 2;
    // Unlike a barrel, a fan at angle 0 blows upwards; a quarter turn sends its air to the right.
    for (const auto& [angle, up] : {std::pair{0.0, Point{0, -1}}, {M_PI / 2, {1, 0}}}) {
        fan.setAngle(angle);
        expectNear(air.position() - fan.position(), up * reach);
        expectNear(air.force(), up * number("air_tunnel", "force"));
    }
}

TEST_F(DevicesTest, TheHandleOfTheAirSetsItsSizeAndNeverNone) {
    Fan& fan = load<Fan>("fan");
    struct Case {
        Point handle, size;
    };
    // The width is twice the handle's distance to the side and the height is its distance above
    // the fan less 1.5: {2, -8} gives 4 and 8 - 1.5 = 6.5. A handle on the middle line and below
    // the fan would leave nothing, so both sides stop at a third of a unit, 10 pixels.
    for (const Case& c : {Case{{2, -8}, {4, 6.5}}, {{-1, -4}, {2, 2.5}}, {{0, 5}, {1 / 3.0, 1 / 3.0}}}) {
        fan.airTunnel()->moveSpot()->setPosition(fan.position() + c.handle);
        fan.recalculateAirSize();
        expectNear(fan.airTunnel()->size(), c.size);
        // What is touched has to change together with what is seen.
        expectNear(fan.airTunnel()->collisionSize(), c.size);
    }
}

TEST_F(DevicesTest, ATeleportMayBeTouchedTwelveTimesInATry) {
    TeleportZone& zone = load<TeleportZone>("teleport");
    for (int touches = 1; touches <= 12; ++touches) EXPECT_FALSE(zone.onCollision());
    // The thirteenth touch is the first to report that it was one too many, and it does so until
    // the counter is reset.
    EXPECT_TRUE(zone.onCollision());
    zone.resetCounter();
    EXPECT_FALSE(zone.onCollision());
}

TEST_F(DevicesTest, ThreeSwipesClearASmokerForSevenSeconds) {
    Smoker& smoker = load<Smoker>("smoker");
    // Gives two points of one pointer, measured from the middle of the smoker, and then lets a
    // step pass.
    const auto swipe = [&](double from, double to) {
        smoker.checkSwipe(smoker.position() + Point{from, 0}, nullptr);
        smoker.checkSwipe(smoker.position() + Point{to, 0}, nullptr);
        level.step();
    };
    swipe(-1, -0.5);  // only in one half
    swipe(-9, 1);     // from far away
    // The far point breaks the link with the last swipe, so that -1 starts a new one. The point of
    // the second finger between -1 and 1 must not break it, which makes this the first swipe that
    // counts.
    smoker.checkSwipe(smoker.position() + Point{9, 0}, nullptr);
    smoker.checkSwipe(smoker.position() + Point{-1, 0}, nullptr);
    smoker.checkSwipe(smoker.position() + Point{9, 0},
                      &level.world());  // a second finger holds something else
    smoker.checkSwipe(smoker.position() + Point{1, 0}, nullptr);
    swipe(1, -1);
    // Two swipes have counted by now, so it still smokes; the one below is the third.
    EXPECT_TRUE(smoker.isDeadly());
    swipe(-1, 1);
    EXPECT_FALSE(smoker.isDeadly());
    // 410 steps are just short of seven seconds, which are 420.
    level.step(410);
    EXPECT_FALSE(smoker.isDeadly());
    level.step(120);  // its squirter needs a moment
    EXPECT_TRUE(smoker.isDeadly());
}

TEST_F(DevicesTest, TapsDriveAStretcherIntoItsHouseAndItGrowsAgain) {
    for (const char* name : {"stretcher", "stretcher_flame"}) {
        SCOPED_TRACE(name);
        Stretcher& bar = load<Stretcher>(name);
        const Point house = bar.housePart()->position(), whole = bar.position();
        const double length = bar.size().y;
        const auto expectLength = [&](double share) {
            // The last fixture of the body is the one whose height follows the bar.
            const Fixture& touched = *bar.body()->fixtures().back();
            EXPECT_NEAR(touched.shape().height, share * length, 0.001);
            // One end stays at the house.
            const Point toHouse = upAxis(bar.angle()) * (-length / 2);
            // The middle moves towards the house by half of what is lost. With a length of 8 and a
            // share of 0.75 it moves by 1, and the remaining half of 3 ends at the same point as
            // the old half of 4.
            expectNear(bar.position() + toHouse * share, whole + toHouse);
            expectNear(bar.housePart()->position(), house);
        };
        bar.onActivation();
        expectLength(0.75);
        bar.housePart()->onActivation();  // passes it on
        expectLength(0.5);
        // From a half, one tap leads to a quarter and the other two change nothing, as it gets no
        // shorter.
        for (int i = 0; i < 3; ++i) bar.onActivation();
        expectLength(0.25);
        // One quarter grows back in this time, not the whole length.
        level.step(185);  // a bit more than three seconds
        expectLength(0.5);
        // Brings back the full length at once, so a bar that was tapped short isn't saved that
        // way.
        bar.restoreBeforeSave();
        expectLength(1);
    }
}

TEST_F(DevicesTest, WhatBelongsToADeviceEndsWithIt) {
    Stretcher& bar = load<Stretcher>("stretcher");
    const Weak<StretchHouse> house = bar.housePart();
    const Weak<StretchGap> gap = bar.houseGap();
    // The house goes first here and must take the gap along, although the list names just the
    // house.
    level.entities().deletionList().push_back(house.get());  // of any of them
    level.step();
    EXPECT_FALSE(house || gap);

    Fan& fan = load<Fan>("fan");
    const Weak<AirTunnel> air = fan.airTunnel();
    // The handle is fetched through the air while that still lives; afterwards there would be no
    // way to it.
    const Weak<MovingPoint> handle = air->moveSpot();
    level.entities().deletionList().push_back(&fan);
    level.step();
    EXPECT_FALSE(air || handle);
}

}  // namespace
