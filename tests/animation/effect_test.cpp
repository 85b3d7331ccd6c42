/*
 * Checks where an effect's entity is placed while its animation runs, and that it is taken away
 * once at the end. The entities only record, so the tests read the position and the number of
 * removals from the one that the origin has made.
 */
#include "animated.h"
#include "animation/anim_engine_fx_object_internal.h"
#include "entity_of_a_level.h"

namespace {

struct EffectTest : Animated {
    // Two steps of 200 ms make a journey of 400. The effect has to exist before addEffect() can
    // give it the entity that it moves.
    Ref<AnimEngineFXObjectInternal> effect(const std::string& type, EntityOfALevel& origin) {
        read("<fx_description NAME='puff'><type>FLIPBOOK</type><fxType>" + type +
             "</fxType><step><nextstep>200</nextstep><shift_x>0</shift_x></step>"
             "<step><nextstep>200</nextstep><shift_x>0</shift_x></step></fx_description>");
        const auto object = make<AnimEngineFXObjectInternal>(registry.effects("puff")[0], origin, nullptr);
        object->switchToDefaultAnim();
        origin.addEffect(object.get(), 0, 0);
        return object;
    }
};

TEST_F(EffectTest, TravelsToTheLinkedEntityAndFollowsItsOrigin) {
    for (const char* type : {"LINKED", "CHARACTER", ""}) {
        SCOPED_TRACE(type);
        const auto origin = make<EntityOfALevel>();
        origin->linked = make<EntityOfALevel>();
        origin->linked->sprite()->setPosition(100, 0);
        const auto object = effect(type, *origin);
        // All three origins have a link, but only this type uses it. CHARACTER has nowhere to go,
        // as no character is set.
        const bool travels = std::string(type) == "LINKED";
        object->update(0);
        EXPECT_EQ(origin->effect->sprite()->x(), 0);
        origin->sprite()->setPosition(0, 7);
        object->update(201);
        // A step's change moves it on, by the time that has passed.
        EXPECT_DOUBLE_EQ(origin->effect->sprite()->x(), travels ? 100 * 201.0 / 400 : 0);
        EXPECT_EQ(origin->effect->sprite()->y(), 7);
    }
}

TEST_F(EffectTest, TakesItsEntityAwayOnceWhenItEnds) {
    const auto origin = make<EntityOfALevel>();
    const auto object = effect("", *origin);
    object->switchToDefaultAnim();  // a second run beside the first
    object->update(0);
    object->update(201);
    EXPECT_EQ(origin->effect->removed, 0);
    // Both runs end in this update, and the STOP after it finds nothing left to end; either could
    // bring a second removal.
    object->update(201);
    object->handleEvent("STOP  ALL_ANIMS");
    EXPECT_EQ(origin->effect->removed, 1);
}

}  // namespace
