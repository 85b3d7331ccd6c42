// How the things of a level are drawn.
#include "animation/particle_engine.h"
#include "level/door.h"
#include "level/level_fixture.h"

#include <gtest/gtest.h>

namespace {

struct RenderTest : testing::Test {
    RenderTest() { level.load(LevelFixture::platforms()); }

    RenderEntity* draw(std::initializer_list<std::pair<const char*, Value>> values) {
        Record record;
        record.set("width", 100);
        record.set("height", 50);
        for (const auto& [key, value] : values) record.set(key, value);
        return level.world().renderManager()->createRenderEntity(record, nullptr);
    }
    int orderOf(const RenderEntity* entity) const {
        return level.engine->WorldGraphicEngine()->getChildIndex(entity->sprite());
    }

    LevelFixture level;
};

TEST_F(RenderTest, TurnsThePictureAboutThePlaceOfItsEntity) {
    const RenderEntity* entity = draw({{"x", 300}, {"y", 200}, {"angle", 90}, {"offsetX", 10}});
    EXPECT_NEAR(entity->sprite()->x(), 300, 1e-9);
    EXPECT_NEAR(entity->sprite()->y(), 210, 1e-9);
}

TEST_F(RenderTest, LaysThingsByLayerAndEffectsBelowTheTenth) {
    const RenderEntity *third = draw({{"layer", 3}}), *first = draw({{"layer", 0}}),
                       *also = draw({{"layer", 0}}), *top = draw({{"layer", 12}});
    ParticleEngine::getInstance().loadParticleFXDescriptions();
    for (int i = 0; i < 20; ++i) level.app.frame(1);
    ParticleEngine::getInstance().addParticleFX("death_zone_1", 100, 100, 0, 1, 1);
    level.step(2);
    ASSERT_EQ(ParticleEngine::getInstance().ParticleEffects().size(), 1u);
    const DisplayObject* effect = ParticleEngine::getInstance().ParticleEffects().front().get();
    EXPECT_LT(orderOf(first), orderOf(also));
    EXPECT_LT(orderOf(also), orderOf(third));
    EXPECT_LT(orderOf(third), level.engine->WorldGraphicEngine()->getChildIndex(effect));
    EXPECT_LT(level.engine->WorldGraphicEngine()->getChildIndex(effect), orderOf(top));
}

TEST_F(RenderTest, HidesPartsWithTheirOwner) {
    RenderEntity* exit = level.entities().getExit()->renderEntity();
    ASSERT_EQ(exit->m_vSubObjects.size(), 1u);  // its flag
    RenderEntity* flag = exit->m_vSubObjects.front().m_myRenderEntity.get();
    exit->setVisible(false);
    EXPECT_FALSE(flag->visible());
    EXPECT_EQ(orderOf(flag), -1);
    exit->setVisible(true);
    level.step(1);
    EXPECT_NE(orderOf(flag), -1);

    exit->setAngle(M_PI / 2);
    exit->setPosition({10, 10});
    EXPECT_NEAR(flag->position().x, 10 + 44 / 30.0, 0.01);  // it stood 62 right and 44 above
    EXPECT_NEAR(flag->position().y, 10 + 62 / 30.0, 0.01);
}

TEST_F(RenderTest, LetsAnEyeFollowTheCharacter) {
    level.step(2);
    level.entities().getLastCharacter()->setPosition({20, 5});
    const RenderEntity* eye = draw({{"type", "Eye_Tracker"},
                                    {"x", 300},
                                    {"y", 150},
                                    {"width", 40},
                                    {"height", 40},
                                    {"eye_bound_width", 20},
                                    {"eye_bound_height", 20},
                                    {"name", "red_pepper"}});
    level.step(1);
    EXPECT_NEAR(eye->sprite()->x(), 310, 0.01);
    EXPECT_NEAR(eye->sprite()->y(), 150, 0.01);
}

}  // namespace
