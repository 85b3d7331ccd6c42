/*
 * Shows one picture around its own centre and remembers the last two positions, from which it can
 * also take its rotation.
 */
#include "animation/particle.h"

namespace {

Ref<Pixels> blackSquare() {
    // Drawn at the first need and then shared by the particles that lack a picture.
    static const Ref<Pixels> square = [] {
        const auto drawing = make<Sprite>();
        drawing->graphics().beginFill(0x000000);
        drawing->graphics().drawRect(0, 0, 31, 31);
        drawing->graphics().beginFill(0xffffff);
        drawing->graphics().drawRect(15, 15, 1, 1);
        const auto pixels = make<Pixels>(31, 31);
        pixels->drawObject(drawing.get());
        return pixels;
    }();
    return square;
}

}  // namespace

Particle::Particle(Ref<Pixels> image, bool facesMotion) : _facesMotion(facesMotion) {
    const auto bitmap = make<Bitmap>(image ? image : blackSquare());
    // Half the size back, so that rotation and scale work about the centre.
    bitmap->setPosition(-bitmap->width() / 2, -bitmap->height() / 2);
    addChild(bitmap);
}

void Particle::moveTo(Point position) {
    _prevPosition = std::exchange(_position, position);
    setPosition(position.x, position.y);
    if (_facesMotion) face(_position - _prevPosition);
}

// Its top points to where it goes; one that rests lies on its right side.
void Particle::face(Point direction) {
    const double length = direction.length();
    // Up is 0 degrees, right 90 and down 180; a direction to the left makes the angle negative.
    const double angle = length > 0 ? std::acos(-direction.y / length) : M_PI / 2;
    setRotation((direction.x < 0 ? -angle : angle) / DEGREES);
}
