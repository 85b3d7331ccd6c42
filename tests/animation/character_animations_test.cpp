/*
 * Plays a whole try with each member of the family and checks which animation its flight state
 * selects. The assets manager and the engine are shared instances, so the fixture registers all
 * five members afresh and takes them away again at the end. A test picks a member with
 * SwitchCharacterAssets(), changes the state and calls setAnimationWithConditions(), whose choice
 * depends on the animation before as well as on the state.
 */
#include "animation/character_animations.h"

#include "animation/anim_engine.h"
#include "animation/character_assets_manager.h"
#include "platform/loop.h"

#include <gtest/gtest.h>

namespace {

// With the files that the game is played with.
struct CharacterAnimationsTest : testing::Test {
    CharacterAnimationsTest() {
        family.UnregisterCharacters();  // a game that was open before has its own, or lacks a file of theirs
        AnimEngine::getInstance().LoadStage1({});
        for (const char* member : {"dad", "mom", "sis", "bros", "gpop"}) family.RegisterCharacter(member);
        load();
    }
    ~CharacterAnimationsTest() override {
        family.UnregisterCharacters();
        load();
    }

    // Files arrive through the loop, so it has to turn several times before the members can be
    // used.
    static void load() {
        for (int i = 0; i < 20; ++i) Loop::turn();
    }

    CharacterAssetsManager& family = CharacterAssetsManager::getInstance();
    CharacterAnimations animations;
    FlightState state;
};

TEST_F(CharacterAnimationsTest, EachMemberActsOutItsWholeTry) {
    struct Moment {
        const char* what;
        std::function<void(FlightState&)> happens;
        const char* shown;
    };
    // The moments build on each other: each changes only part of the state and keeps the rest, so
    // their order matters. A moment taken out or moved would change what the later ones show.
    const Moment moments[] = {
        {"stands on the platform", [](FlightState&) {}, "default2"},
        {"the platform tilts", [](FlightState& s) { s.entranceTilt = -6; }, "platform_balance"},
        {"and swings back", [](FlightState& s) { s.entranceTilt = 5; }, "platform_recover"},
        {"launched",
         [](FlightState& s) {
             s.launched = true, s.velocity = {5, -20};
         },
         "launch"},
        {"flies on", [](FlightState& s) { s.isAcceleratingUp = true; }, "launch"},
        {"reaches the top",
         [](FlightState& s) {
             // Height counts downwards: the launch has a negative y, the top is near 0 and a fall
             // is positive.
             s.velocity = {5, 0};
         },
         "top"},
        {"falls to the right",
         [](FlightState& s) {
             s.velocity = {5, 16};
         },
         "fall_arc"},
        {"hits a band", [](FlightState& s) { s.hitGomble = true; }, "bounce"},
        {"and another", [](FlightState& s) { s.hitGomble = true; }, "bounce_again"},
        {"turns over",
         [](FlightState& s) {
             // After the bounces the top is shown once more before the fall, so the sequence
             // starts over from here.
             s.velocity = {-5, 1};
         },
         "top"},
        {"falls to the left",
         [](FlightState& s) {
             s.velocity = {-5, 4};
         },
         "fall"},
        {"comes to rest",
         [](FlightState& s) {
             s.velocity = {0, 0};
         },
         "rest"},
        {"at the exit", [](FlightState& s) { s.reachedExit = true, s.numPeppersCaught = 5; }, "win_5"},
    };
    for (const char* member : {"dad", "mom", "sis", "bros", "gpop"}) {
        EXPECT_EQ(animations.SwitchCharacterAssets(member)->ObjectTypeName(),
                  std::string(member) + "_animObj");
        // The same animations and state serve all five members, so both are put back; otherwise
        // the next member would begin with the last one's win.
        animations.setAnimation("default");
        state = {};
        for (const Moment& moment : moments) {
            SCOPED_TRACE(std::string(member) + " " + moment.what);
            moment.happens(state);
            animations.setAnimationWithConditions(state);
            EXPECT_EQ(animations.getCurrentAnimationState(), moment.shown);
            // The flag is used up by the call that acts on it. That is why the second band can set
            // it again and be told from the first, giving "bounce_again".
            EXPECT_FALSE(state.hitGomble);
        }
    }
}

TEST_F(CharacterAnimationsTest, TheMemberThatLeavesIsHiddenAndStill) {
    AnimEngineObject* dad = animations.SwitchCharacterAssets("dad");
    EXPECT_FALSE(dad->getIsHidden());
    AnimEngineObject* mom = animations.SwitchCharacterAssets("mom");
    EXPECT_TRUE(dad->getIsHidden());
    EXPECT_FALSE(mom->getIsHidden());
    EXPECT_EQ(animations.SwitchCharacterAssets("dad"), dad) << "all who play a member share its object";
}

TEST_F(CharacterAnimationsTest, AMemberWithoutFilesIsPlayedByTheMark) {
    EXPECT_EQ(animations.SwitchCharacterAssets("aunt")->ObjectTypeName(), "object_not_found");
    animations.setAnimation("default");
    // The mark can be given an animation, but the state selects none for it, and the result says
    // so.
    EXPECT_FALSE(animations.setAnimationWithConditions(state));
}

}  // namespace
