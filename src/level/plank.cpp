/*
 * A hit on the band becomes a damped swing, and the band is drawn as a sagging, striped curve.
 * startVibration sets strength and side, stepThroughVibration turns them frame by frame into
 * _shift, and drawPlank bends the curve by it, so a step has to come before the drawing that shows
 * it. The carriers are looked up through the band's two pegs.
 */
#include "level/plank.h"

#include "level/chapter_objects.h"
#include "level/entity_manager.h"
#include "level/gomble.h"
#include "level/render_entity.h"
#include "level/world.h"

#include <algorithm>

namespace {

constexpr int POINTS = 35;  // along the line
constexpr int FIRST_DRAWN = 2, LAST_DRAWN = 34;
constexpr double SAG = 8;  // pixels that a band hangs through at rest

// In each frame of a vibration.
constexpr double AMPLITUDE_STEP = 0.5;
constexpr double SWING_STEP = 0.4;
constexpr double GOMBLE_SENSITIVITY = 1.5;  // how much less a hit at the end swings

}  // namespace

void Plank::cleanUp() {
    std::erase_if(world()->entityManager()->gombleList(),
                  [this](const Ref<Gomble>& band) { return band->plank() == this; });
    PhysicEntity::cleanUp();
}

void Plank::initializeFixture() {
    FixtureShape shape = solidShape(FixtureShape::Box, size());
    shape.tag = EntityLibrary::NO_INPUT;
    shape.filter.group = EntityLibrary::TOUCH_AREAS;
    body()->addFixture(shape);
}

void Plank::startVibration(Point hit) {
    // A hit in the middle has strength 1. With a half length of 100, one at the very end has 1 -
    // 100 / 150, a third.
    const double strength = 1 - std::abs(hit.x) / (size().x / 2 * GOMBLE_SENSITIVITY);
    _amplitude = MAX_AMPLITUDE * (hit.y > 0 ? -strength : strength);
    _swing = 0;
    _swingsOut = true;
    _isMirrored = false;  // first away from whom it throws
    _mayRise = hit.y > 0;
    _vibrationOn = true;
}

// From 20 the shifts are 8, 15.6 and 22.8, then back through 3.7 to -3.6, where the side changes.
// The amplitude loses half a pixel a frame whatever its sign. Its end is tested only at that
// crossing, so the band stops close to rest and not while bent.
void Plank::stepThroughVibration() {
    _swing += _swingsOut ? SWING_STEP : -SWING_STEP;
    _shift = _swing * (_isMirrored ? -_amplitude : _amplitude);
    _amplitude -= std::copysign(AMPLITUDE_STEP, _amplitude);
    if (_swing >= 1) {
        _swingsOut = false;
        _swing = 0.6;
    } else if (_swing <= 0) {
        _swingsOut = true;
        _swing = 0.4;
        _isMirrored = !_isMirrored;
        _vibrationOn = std::abs(_amplitude) > 2;
    }
}

void Plank::drawPlank() {
    if (!sIsSeen) return;
    const ChapterObjects::Rubber rubber = ChapterObjects::rubber(chapter());
    const Point drawn = size() * physicsScale();
    // Who was thrown from above never sees the rubber over the face that threw them.
    const double hang = _mayRise ? SAG + 1.1 * _shift : std::max(SAG + 1.1 * _shift, 0.0);
    const auto pointAt = [&](int k) {
        return Point{drawn.x * (double(k) / POINTS - 0.5), -drawn.y / 2 + hang * std::sin(M_PI * k / POINTS)};
    };
    Graphics& graphics = renderEntity()->sprite()->graphics();
    const auto drawLine = [&](int from, int to) {
        graphics.moveTo(pointAt(from).x, pointAt(from).y);
        for (int k = from + 1; k <= to; ++k) graphics.lineTo(pointAt(k).x, pointAt(k).y);
    };
    graphics.clear();
    graphics.lineStyle(8, rubber.outline);
    drawLine(FIRST_DRAWN, LAST_DRAWN);
    // Pieces of two steps alternate: 2 and 6 take color2, 4 and 8 color1. Being 6 wide on a line
    // of 8, they leave a pixel of outline on either side.
    for (int k = FIRST_DRAWN; k < LAST_DRAWN; k += 2) {
        graphics.lineStyle(6, k % 4 == FIRST_DRAWN ? rubber.color2 : rubber.color1);
        drawLine(k, k + 2);
    }
}

std::vector<InteractiveElement*> Plank::EndPointEntities() const {
    const Gomble* band = world()->entityManager()->getGombleFromPlank(this);
    std::vector<InteractiveElement*> carriers;
    for (const Peg* peg : {band ? band->firstPeg() : nullptr, band ? band->secondPeg() : nullptr}) {
        InteractiveElement* carrier = peg ? peg->attachedEntity() : nullptr;
        // Both pegs may sit on one carrier, which is listed once.
        if (carrier && std::find(carriers.begin(), carriers.end(), carrier) == carriers.end())
            carriers.push_back(carrier);
    }
    return carriers;
}

InteractiveElement* Plank::getClosestEntity(Point point) const {
    const std::vector<InteractiveElement*> carriers = EndPointEntities();
    const auto closest = std::min_element(carriers.begin(), carriers.end(), [&](auto* a, auto* b) {
        return (a->position() - point).length() < (b->position() - point).length();
    });
    // Without carriers min_element returns the end, which must not be dereferenced.
    return closest == carriers.end() ? nullptr : *closest;
}
