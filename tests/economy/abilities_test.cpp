// What the abilities do in a level. That each of them wins its own: see try_levels_test.cpp.

#include "animation/special_events.h"
#include "engine/gomble_engine.h"
#include "level/ability_manager.h"
#include "level/door.h"
#include "level/level_fixture.h"
#include "level/magnet_ability.h"
#include "level/magnet_zone.h"
#include "level/mubos.h"
#include "level/render_entity.h"
#include "level/stretcher.h"
#include "level/trajectory_ability.h"
#include "player/saved_game.h"

#include <gtest/gtest.h>
#include <set>

namespace {

struct AbilitiesTest : testing::Test {
    void load(const std::string& name) {
        level.loadPackaged("try/" + name);
        level.step(5);
    }
    void start(const char* ability) {
        abilities().startAbility(ability);
        level.step(2);
    }
    void tap(const PhysicEntity& entity) {
        const Point place = entity.position() * level.world().physicsScale();
        level.app.pointers().press(place);
        level.step();
        level.app.pointers().release(place);
        level.step();
    }
    void startNextTry() {
        level.world().reinitializePlayOnEvent();
        level.step(2);
    }
    AbilityManager& abilities() { return *level.world().abilityManager(); }

    template <class T = PhysicEntity>
    std::vector<T*> all(const std::string& category) {
        std::vector<T*> found;
        for (const Ref<PhysicEntity>& entity : level.entities().entityList())
            if (entity->category() == category) found.push_back(as<T>(entity));
        return found;
    }
    // The categories of all obstacles that are gone.
    std::set<std::string> removed() {
        std::set<std::string> names;
        for (const Ref<PhysicEntity>& entity : level.entities().entityList()) {
            const auto* obstacle = as<Obstacle>(entity);
            if (!obstacle || obstacle->visible()) continue;
            EXPECT_FALSE(obstacle->isDeadly()) << obstacle->category();
            names.insert(obstacle->category());
        }
        return names;
    }

    LevelFixture level;
};

TEST_F(AbilitiesTest, GoByTheirNamesAndEndWithTheTry) {
    load("band");
    EXPECT_EQ(abilities().getAbilityByName("Stop_Ability")->abilityName(), AbilityManager::STOP_ABILITY);
    EXPECT_EQ(abilities().getAbilityByName("nothing"), nullptr);
    start("nothing");
    for (const char* name : {AbilityManager::SLOW_DOWN_ABILITY, AbilityManager::MAGNET_ABILITY_NAME}) {
        EXPECT_FALSE(abilities().isAbilityActive());
        start(name);
        EXPECT_TRUE(abilities().isAbilityActiveByName(name));
    }
    EXPECT_TRUE(abilities().isAbilityActive());
    startNextTry();
    EXPECT_FALSE(abilities().isAbilityActive());
    EXPECT_FALSE(abilities().isAbilityActiveByName(AbilityManager::SLOW_DOWN_ABILITY));
}

TEST_F(AbilitiesTest, OneChargeForEachMemberAndNoneOnceTheTryIsOver) {
    load("band");
    SavedGame::getInstance().setTrajectoryAbility(2);
    SavedGame::getInstance().setSkipLevelAbility(5);
    for (const auto& [character, charges] : {std::pair{"dad", 2}, {"", 0}, {"somebody", 0}}) {
        GombleEngine::CURRENT_CHARACTER = character;
        EXPECT_EQ(abilities().checkNumPowerupsForCharacter(), charges) << character;
    }
    Character& character = *level.entities().getLastCharacter();
    EXPECT_FALSE(abilities().areAbilitiesDisable());
    character.setHasFailed(true);
    EXPECT_TRUE(abilities().areAbilitiesDisable());
    startNextTry();
    EXPECT_FALSE(abilities().areAbilitiesDisable());
    character.setReachedExit(true);
    EXPECT_TRUE(abilities().areAbilitiesDisable());
}

// A lost try stops all abilities just when the killer laughs.
TEST_F(AbilitiesTest, ThoseThatAreOffLeaveThePicturesAlone) {
    load("obstacle");
    RenderEntity& killer = *all("cactus_mad").front()->renderEntity();
    const auto shown = [&] { return killer.m_animEngineObject->getBitmap()->pixels(); };
    const Ref<Pixels> angry = shown();
    killer.animate("hit");
    abilities().stopAllAbilities();
    level.step(5);
    EXPECT_NE(shown(), angry);
}

TEST_F(AbilitiesTest, OneTapStopsAllThatMovesByItself) {
    load("ability_stop");
    const auto boys = all<Obstacle>("cactus_boy");
    const Obstacle& bottle = *all<Obstacle>("salsa_bottle").front();
    const auto areMoving = [&] {
        std::vector<bool> moving;
        const Point before[] = {boys[0]->position(), boys[1]->position()};
        const double angle = bottle.angle();
        level.step(3);
        for (int i = 0; i < 2; ++i) moving.push_back((boys[i]->position() - before[i]).length() > 0);
        moving.push_back(bottle.angle() != angle);
        return moving;
    };
    const std::vector<bool> none(3, false), each(3, true);
    start(AbilityManager::STOP_ABILITY);
    EXPECT_EQ(areMoving(), each);
    tap(*level.entities().getExit());  // isn't what it is for
    EXPECT_EQ(areMoving(), each);
    tap(*boys[0]);
    EXPECT_EQ(areMoving(), none);
    tap(*boys[1]);
    EXPECT_EQ(areMoving(), none);
    startNextTry();
    EXPECT_EQ(areMoving(), each);
}

TEST_F(AbilitiesTest, OneTapRemovesAnObstacleAndAllThatBelongsToItForTheTry) {
    struct Case {
        const char* tapped;
        std::set<std::string> removed;
    };
    load("ability_remove_obstacle");
    for (const Case& c : {
             Case{"cactus_mad", {"cactus_mad"}},
             Case{"smoker", {"smoker", "squirter"}},
             Case{"squirter", {"smoker", "squirter"}},
             Case{"stretcher", {"stretch_house", "stretcher", "stretch_gap"}},
             Case{"stretch_house", {"stretch_house", "stretcher", "stretch_gap"}},
             Case{"stretch_gap", {"stretch_house", "stretcher", "stretch_gap"}},
         }) {
        SCOPED_TRACE(c.tapped);
        start(AbilityManager::REMOVE_OBSTACLE_ABILITY);
        const PhysicEntity& target = *all(c.tapped).front();
        tap(target);
        EXPECT_EQ(removed(), c.removed);
        EXPECT_EQ(level.engine->EngineMouseManager()->getEntityAtMouse(target.position()), nullptr);
        tap(*all(c.tapped[0] == 'c' ? "smoker" : "cactus_mad").front());  // one is enough
        EXPECT_EQ(removed(), c.removed);
        startNextTry();
        EXPECT_TRUE(removed().empty());
        for (const Ref<PhysicEntity>& entity : level.entities().entityList()) {
            const auto* obstacle = as<Obstacle>(entity);
            EXPECT_TRUE(!obstacle || obstacle->isDeadly()) << entity->category();
        }
    }
}

TEST_F(AbilitiesTest, TwoThatWaitForATapTakeTurns) {
    load("ability_stop");
    start(AbilityManager::STOP_ABILITY);
    start(AbilityManager::REMOVE_OBSTACLE_ABILITY);
    const auto boys = all<Obstacle>("cactus_boy");
    tap(*boys[0]);
    EXPECT_TRUE(removed().contains("cactus_boy"));
    const double before = boys[1]->position().y;
    level.step();
    EXPECT_NE(boys[1]->position().y, before);
    tap(*boys[1]);
    EXPECT_TRUE(removed().contains("cactus_boy"));
    const double stopped = boys[1]->position().y;
    level.step(3);
    EXPECT_EQ(boys[1]->position().y, stopped);
}

TEST_F(AbilitiesTest, TheMagnetTakesThePeppersAroundTheExitButNeverMoreThanFive) {
    load("ability_magnet");
    auto& magnet = *as<MagnetAbility>(abilities().getAbilityByName(AbilityManager::MAGNET_ABILITY_NAME));
    const auto* zone = all<MagnetZone>("magnetzone").front();
    const auto peppers = all<Mubos>("red_pepper");
    const double width = zone->size().x;
    const Point places[] = {{0, 0}, {width, 0}, {0, -width}, {0.6 * width, 0.6 * width}, {width + 0.01, 0}};
    for (int i = 0; i < 5; ++i) peppers[i]->setPosition(zone->position() + places[i]);
    peppers[0]->renderEntity()->setVisible(false);  // caught already
    magnet.grabPeppersInMagnet(zone);
    EXPECT_EQ(level.world().numPeppersCaught(), 3);
    EXPECT_TRUE(peppers[4]->renderEntity()->visible());

    for (Mubos* pepper : peppers) pepper->renderEntity()->setVisible(true);
    magnet.grabPeppersInMagnet(zone);
    EXPECT_EQ(level.world().numPeppersCaught(), 5);
}

TEST_F(AbilitiesTest, TheAimShowsItsFlightOnlyWithTheTrajectory) {
    for (const bool isOn : {true, false}) {
        load("ability_trajectory");
        if (isOn) start(AbilityManager::TRAJECTORY_ABILITY_NAME);
        const Point platform = level.entities().getEntrance()->position() * level.world().physicsScale();
        level.app.pointers().press(platform);
        level.step();
        level.app.pointers().move(platform + Point{-43, 74});
        level.step(60);
        EXPECT_EQ(level.entities().getProjectedBall()->projectedTrajectory()->numChildren() > 5, isOn);
        level.app.pointers().release(platform + Point{-43, 74});
    }
}

TEST_F(AbilitiesTest, AForeseenPointIsWhereStepsOfPhysicsLead) {
    load("band");
    Character& character = *level.entities().getLastCharacter();
    const Point start{5, 5}, velocity{3, -6};
    character.setLaunched(true);
    character.setPosition(start);
    character.body()->setAwake(true);
    character.body()->setLinearVelocity(velocity);
    for (int steps = 0; steps <= 20; ++steps) {
        const Point foreseen = TrajectoryAbility::getTrajectoryPoint(start, velocity, steps);
        EXPECT_LT((foreseen - character.body()->position()).length(), 0.01) << steps;
        level.step();
    }
}

TEST_F(AbilitiesTest, HalfThePaceIsGivenBackExactly) {
    load("ability_slow_down");
    Obstacle& boy = *all<Obstacle>("cactus_boy").front();
    const auto pace = [&] {
        level.step(2);
        return boy.body()->linearVelocity().length();
    };
    const double usual = pace();
    start(AbilityManager::SLOW_DOWN_ABILITY);
    EXPECT_DOUBLE_EQ(pace(), usual / 2);
    abilities().stopAllAbilities();
    abilities().stopAllAbilities();
    EXPECT_DOUBLE_EQ(pace(), usual);
}

// A try that goes on below the flight could end it, and the charge would be lost.
TEST_F(AbilitiesTest, WhileTheFamilyFliesOverALevelNothingHappensInIt) {
    load("band");
    World& world = level.world();
    Character& character = *level.entities().getLastCharacter();
    const Point platform = level.entities().getEntrance()->position() * world.physicsScale();
    const auto launch = [&] {
        level.app.pointers().press(platform);
        level.step(2);
        level.app.pointers().move(platform + Point{-50, 90});
        level.step(2);
        level.app.pointers().release(platform + Point{-50, 90});
        level.step(2);
    };
    start(AbilityManager::SKIP_LEVEL_ABILITY_NAME);
    launch();
    world.unpauseWorld();  // as when the player has been away
    EXPECT_TRUE(world.isPaused());
    EXPECT_FALSE(character.launched());

    startNextTry();
    EXPECT_FALSE(world.isPaused());
    SpecialEvents::happen("SkipLevelAnimFinished");  // of the flight that was stopped
    EXPECT_EQ(world.state(), World::STATE_PLAY);
    launch();
    EXPECT_TRUE(character.launched());
}

}  // namespace
