#pragma once

#include "platform/bitmap.h"
#include "platform/sprite.h"

// One picture of a particle effect, centred on its position. Its last two positions
// are all that it knows of its motion.
class Particle final : public Sprite {
public:
    // Without a picture it is a black square with a white dot.
    Particle(Ref<Pixels> image, bool facesMotion);

    Point position() const { return _position; }
    Point previousPosition() const { return _prevPosition; }
    void moveTo(Point position);

private:
    void face(Point direction);

    const bool _facesMotion;
    Point _position, _prevPosition;
};
