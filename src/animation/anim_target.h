#pragma once

#include "platform/bitmap.h"
#include "platform/sprite.h"

#include <string>

class AnimEngineObject;

// The render entity of a level object, as its animation sees it. It is an Object
// too, so that the animation notices when it has gone.
class AnimTarget {
public:
    virtual ~AnimTarget() = default;

    // Holds the bitmap of the animation object.
    virtual Sprite* sprite() const = 0;
    virtual void applyAlpha(double alpha) = 0;
    virtual void applyScaling(double scaleX, double scaleY) = 0;
    virtual void applyShift(double x, double y) = 0;  // pixels
    virtual void applyRotation(double degrees) = 0;
    virtual void onImageSwapped(Bitmap* image) = 0;

    // An event that a step sends into the game.
    virtual void handleAnimEvent(const std::string& name) = 0;
    // The game object may be linked to another one: a teleport to its exit. Null when
    // the level has no entity for that one.
    virtual bool isLinked() const = 0;
    virtual AnimTarget* linkedEntity() const = 0;

    // An effect is drawn by an entity of its own, which starts at the place of this
    // one, turned like it, and goes when the effect ends.
    virtual AnimTarget* characterEntity() const = 0;  // of the level; may be null
    virtual void addEffect(AnimEngineObject* effect, double width, double height) = 0;
    virtual void removeEffect() = 0;
};
