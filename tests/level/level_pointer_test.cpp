#include "level/gomble.h"
#include "level/level_fixture.h"
#include "level/render_entity.h"

#include <gtest/gtest.h>

namespace {

struct LevelPointerTest : testing::Test {
    MouseManager& mouse() { return *level.engine->EngineMouseManager(); }
    Character& character() { return *level.entities().getLastCharacter(); }
    Pointers& pointers() { return level.app.pointers(); }
    std::string typeAt(Point pixels) {
        const PhysicEntity* entity = mouse().getEntityAtMouse(pixels * (1 / 30.0));
        return entity ? entity->type() : "";
    }

    LevelFixture level;
};

TEST_F(LevelPointerTest, TakesWhatCanBeMovedBeforeTheCharacterAndNeverABand) {
    level.loadPackaged("try/slide");
    level.step(2);
    EXPECT_EQ(typeAt({510, 665}), "Ornament");  // the tortilla below its band
    EXPECT_EQ(typeAt({300, 300}), "");
    character().setPosition(Point{300, 300} * (1 / 30.0));
    EXPECT_EQ(typeAt({300, 300}), "Character");
    character().setPosition(Point{510, 665} * (1 / 30.0));
    EXPECT_EQ(typeAt({510, 665}), "Ornament");
}

TEST_F(LevelPointerTest, APepperHoldsNoFingerThatWantsWhatLiesBehindIt) {
    level.load(LevelFixture::platforms() + LevelFixture::entity("red_pepper", 500, 300, {}, 0));
    level.step(2);
    const InputManager* fingers[] = {&mouse(), level.engine->EngineTouchManager()};
    for (const InputManager* finger : fingers)
        EXPECT_EQ(finger->getEntityAtMouse(Point{500, 300} * (1 / 30.0)), nullptr);
}

TEST_F(LevelPointerTest, WhoIsHiddenInACannonLeavesItsArrowsToTheFinger) {
    level.loadPackaged("try/cannon_rotator");
    level.step(2);
    const Point cannon{420, 690};
    character().setLaunched(true);
    character().setPosition(cannon * (1 / 30.0));
    character().body()->setAwake(true);
    level.step(3);
    EXPECT_EQ(typeAt(cannon), "CannonRotatorTrigger");
    for (Point arrow : {Point{26, 0}, Point{20, 20}}) EXPECT_EQ(typeAt(cannon + arrow), "CannonRotator");
    const PhysicEntity* second =
        level.engine->EngineTouchManager()->getEntityAtMouse((cannon + Point{20, 20}) * (1 / 30.0));
    EXPECT_EQ(second ? second->type() : "", "CannonRotator") << "the second finger";
}

TEST_F(LevelPointerTest, TheRingBelowABandTurnsIt) {
    level.loadPackaged("try/turn");
    level.step(2);
    pointers().setMode(Pointers::Mode::TouchPoints);
    const InteractiveElement& carrier = *level.entities().gombleList().front()->firstPeg()->attachedEntity();
    const Point middle = carrier.position() * 30;
    for (int finger : {0, 1}) {
        SCOPED_TRACE(finger);
        const double start = carrier.angle();
        pointers().press(middle + Point{0, -113}, finger);
        pointers().move(middle + Point{113, 0}, finger);
        level.step();
        pointers().release(middle + Point{113, 0}, finger);
        level.step();
        EXPECT_NEAR(carrier.angle(), start + M_PI / 2, 0.01);
    }
    EXPECT_EQ(typeAt(middle + Point{0, -150}), "");
}

TEST_F(LevelPointerTest, TwoFingersHoldTwoThings) {
    level.loadPackaged("try/slide");
    level.step(2);
    pointers().setMode(Pointers::Mode::TouchPoints);
    InteractiveElement& carrier = *level.entities().gombleList().front()->firstPeg()->attachedEntity();
    const double start = carrier.position().y;
    pointers().press({510, 680}, 1);
    EXPECT_EQ(level.engine->EngineTouchManager()->getSelectedEntity(), &carrier);
    pointers().press({510, 665}, 0);  // that one is taken
    EXPECT_EQ(mouse().getSelectedEntity(), nullptr);
    for (int i = 1; i <= 10; ++i) {
        pointers().move({510, 680.0 - 10 * i}, 1);
        level.step();
    }
    EXPECT_NEAR(carrier.position().y, start - 100 / 30.0, 0.1);
    pointers().release({510, 580}, 1);
    level.step(10);
    EXPECT_NEAR(carrier.position().y, start - 100 / 30.0, 0.1);
}

TEST_F(LevelPointerTest, AButtonOfTheHudKeepsItsPress) {
    level.loadPackaged("try/slide");
    level.step(2);
    mouse().setUIPressed(true);
    pointers().press({510, 665});
    EXPECT_EQ(mouse().getSelectedEntity(), nullptr);
    pointers().release({510, 665});
    pointers().press({510, 665});
    EXPECT_NE(mouse().getSelectedEntity(), nullptr);
}

}  // namespace
