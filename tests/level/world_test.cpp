/*
 * Follows a level from loading to closing: where the character stands, how a try is lost or won,
 * what the first picture holds and what is left at the end. The tests step the fixture by frames
 * and read the world's state, or listen to its events through small objects that count or look.
 * Listeners have to be added before the step or load that sends the event.
 */
#include "game_folder.h"
#include "level/door.h"
#include "level/level_fixture.h"
#include "level/render_entity.h"

#include <filesystem>
#include <gtest/gtest.h>

namespace {

// character() dereferences what the level holds, so it may be called only once a level with a
// character is loaded.
struct WorldTest : testing::Test {
    Character& character() { return *level.entities().getLastCharacter(); }
    World& world() { return level.world(); }

    LevelFixture level;
};

TEST_F(WorldTest, StandsTheCharacterOnItsPlatform) {
    level.load(LevelFixture::platforms());
    level.step(60);
    ASSERT_TRUE(level.entities().getLastCharacter());
    EXPECT_NEAR(character().position().x, 200 / 30.0, 0.01);
    // The expected height is (600 - 18 - 30) / 30 = 18.4 units.
    EXPECT_NEAR(character().position().y, (600 - 0.3 * 60 - 30) / 30.0, 0.1);
}

TEST_F(WorldTest, ALostTryIsFollowedByTheNextOne) {
    level.load(LevelFixture::platforms());
    level.step(2);
    const Point start = character().position();
    // Moved away from the start, so that staying put during the pause and returning with the next
    // try can be told apart.
    character().setPosition({10, 3});
    world().beginFailTimer(800);
    // After 40 frames the world is paused but the timer of 800 has not run out; 20 more take it
    // past the end.
    level.step(40);
    EXPECT_TRUE(world().isPaused());
    EXPECT_NEAR(character().position().x, 10, 0.01);
    level.step(20);
    EXPECT_FALSE(world().isPaused());
    EXPECT_NEAR(character().position().x, start.x, 0.01);
    EXPECT_EQ(world().state(), World::STATE_PLAY);
}

struct Ear : Object {
    void hear(Event&) { ++heard; }
    int heard = 0;
};

TEST_F(WorldTest, AWonLevelEndsOnceAndStaysStill) {
    const auto ear = make<Ear>();
    level.load(LevelFixture::platforms());
    world().addEventListener(World::LEVEL_WON, on<&Ear::hear>(ear.get()));
    world().beginWinTimer();
    // The win must not be told by frame 119 and must have been told exactly once by frame 129.
    level.step(119);
    EXPECT_EQ(ear->heard, 0);
    level.step(10);
    EXPECT_EQ(ear->heard, 1);
    world().unpauseWorld();  // the player comes back to the game
    EXPECT_TRUE(world().isPaused());
}

struct FirstPicture : Object {
    // Looks while the event is being sent, so what gets placed or drawn later does not count. The
    // sprite has to be exactly at the middle of the entrance, in pixels, and at least one plank
    // must have something drawn.
    void look(Event& event) {
        const EntityManager* entities = as<World>(event.target)->entityManager();
        const Character* character = entities->getLastCharacter();
        const double middle = entities->getEntrance()->position().x * 30;
        hasCharacter = character && character->renderEntity()->sprite()->x() == middle;
        for (const Ref<PhysicEntity>& entity : entities->entityList())
            hasBand |=
                entity->category() == "plank" && !entity->renderEntity()->sprite()->graphics().isEmpty();
    }
    bool hasCharacter = false, hasBand = false;
};

TEST_F(WorldTest, IsWholeFromItsFirstPictureOn) {
    const auto first = make<FirstPicture>();
    world().addEventListener(World::LEVEL_SHOWN, on<&FirstPicture::look>(first.get()));
    level.loadPackaged("try/band");
    level.step(5);
    EXPECT_TRUE(first->hasCharacter);
    EXPECT_TRUE(first->hasBand);
}

// Whatever still holds a body keeps its physics world alive.
TEST_F(WorldTest, AClosedLevelLeavesNothingBehind) {
    AnimEngine& animations = AnimEngine::getInstance();
    // Without this, animations that are already over would be part of the number that each closed
    // level is measured against.
    animations.update(0);  // lets go of what has ended before
    const int animated = animations.numObjects();
    for (const auto& file : std::filesystem::directory_iterator(gameFolder() + "/data/map/try")) {
        SCOPED_TRACE(file.path());
        level.loadPackaged("try/" + file.path().stem().string());
        level.step(30);
        // A weak reference taken while the level is open: it turns empty once the last owner of
        // the physics world is gone.
        const Weak<PhysicsWorld> physics = world().b2dWorld();
        level.close();
        // Ended animations are let go in an update, so one is needed before the count.
        animations.update(0);
        EXPECT_FALSE(physics);
        EXPECT_EQ(animations.numObjects(), animated);
    }
}

}  // namespace
