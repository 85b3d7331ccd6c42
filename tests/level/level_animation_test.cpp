#include "animation/anim_engine.h"
#include "animation/animation_constants.h"
#include "level/level_fixture.h"

namespace {

struct LevelAnimation : testing::Test {
    LevelFixture level;
    AnimEngine& engine = AnimEngine::getInstance();
};

// Everything that a level shows is an object of the animation engine; all of them
// have to go with it.
TEST_F(LevelAnimation, ALevelLeavesNoObjectsBehind) {
    std::vector<int> left;
    for (int i = 0; i < 3; ++i) {
        level.load(LevelFixture::platforms());
        level.step(5);
        EXPECT_GT(engine.numObjects(), 0);
        level.close();
        engine.update(0);
        left.push_back(engine.numObjects());
    }
    EXPECT_EQ(left[2], left[0]);
}

TEST_F(LevelAnimation, AnEffectFliesToThePartnerAndIsGone) {
    bool loaded = false;
    engine.loadFiles({"data/animations/anim_fx_asset_descriptions__common.xml"}, [&] { loaded = true; });
    while (!loaded) Loop::turn();

    level.load(LevelFixture::platforms() +
               LevelFixture::entity("squirter", 300, 300, "<id>from</id><linkID>to</linkID>") +
               LevelFixture::entity("smoker", 500, 200, "<id>to</id>"));
    level.step(5);
    const auto drawn = [&](const char* id) { return level.entities().getEntityById(id)->renderEntity(); };
    const auto& drawList = level.world().renderManager()->drawList();
    const int objects = engine.numObjects();
    const size_t entities = drawList.size();

    engine.triggerFX("sauce_shot", drawn("from"));
    const Ref<RenderEntity> effect = drawList.back();
    ASSERT_EQ(effect->type(), AnimationConstants::FX_ENTITY_TYPE);
    const double from = drawn("from")->sprite()->x(), to = drawn("to")->sprite()->x();
    EXPECT_NEAR(effect->sprite()->x(), from, 1);
    level.step(13);  // half of its 420 ms
    EXPECT_NEAR(effect->sprite()->x(), (from + to) / 2, 20);
    level.step(40);
    EXPECT_EQ(drawList.size(), entities);
    EXPECT_EQ(engine.numObjects(), objects);
}

// The steps of cannons and teleports do this; the object itself need not know the event.
TEST_F(LevelAnimation, SomeEventsActOnTheLevel) {
    level.load(LevelFixture::platforms());
    level.step(5);
    const Character& character = *level.entities().currentActiveCharacter();
    const auto object = engine.registerAnimEngineObject("object_not_found");
    struct Case {
        const char* event;
        bool visible, active;
    };
    for (const Case& c : {Case{"HideCharacter", false, true},
                          {"ShowCharacter", true, true},
                          {"hidecharacter", true, true},
                          {"HideCharacterPhysicsBody", true, false},
                          {"ShowCharacterPhysicsBody", true, true},
                          {"SkullAnimFinished", true, true}}) {
        SCOPED_TRACE(c.event);
        engine.setAnimObjectEvent(object.get(), c.event);
        EXPECT_EQ(character.visible(), c.visible);
        EXPECT_EQ(character.body()->isActive(), c.active);
    }
    engine.unregisterAnimEngineObject(object.get());
}

}  // namespace
