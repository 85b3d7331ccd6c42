/*
 * Stands in for a render entity in tests: position and rotation go to a real sprite, events and
 * removals are recorded, and alpha, scaling and image changes are ignored. Tests set the links
 * themselves and read the records back.
 */
#pragma once

#include "animation/anim_engine_object.h"

// Draws as a render entity does, without a level.
struct EntityOfALevel : Object, AnimTarget {
    Sprite* sprite() const override { return _sprite.get(); }
    void applyAlpha(double) override {}
    void applyScaling(double, double) override {}
    void applyShift(double x, double y) override { _sprite->setPosition(x, y); }
    void applyRotation(double degrees) override { _sprite->setRotation(degrees); }
    void onImageSwapped(Bitmap*) override {}
    // Strung together without a gap, so a repeated event shows as a doubled name.
    void handleAnimEvent(const std::string& name) override { heard += name; }
    bool isLinked() const override { return bool(linked); }
    AnimTarget* linkedEntity() const override { return linked.get(); }
    AnimTarget* characterEntity() const override { return character.get(); }

    // The offsets are ignored, and a further effect takes the place of the one before.
    void addEffect(AnimEngineObject* object, double, double) override {
        effect = make<EntityOfALevel>();
        object->SetParentEntity(effect.get());
    }
    // Only counted; the effect stays, so that tests can still look at it.
    void removeEffect() override { ++removed; }

    std::string heard;
    Ref<EntityOfALevel> linked, character, effect;
    int removed = 0;

private:
    Ref<Sprite> _sprite = make<Sprite>();
};
