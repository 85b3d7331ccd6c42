/*
 * Keeps a plank stretched between two pegs. The constructor measures the band first, because the
 * plank's width is derived from that length. After that update() compares the pegs with where they
 * were last time, and only when one has moved does it measure again, place the plank and pin it
 * anew. Vibration is stepped apart from this, so a band at rest can still tremble.
 */
#include "level/gomble.h"

#include "engine/gomble_engine.h"
#include "level/chapter_objects.h"
#include "level/entity_manager.h"
#include "level/level_element.h"
#include "level/object_library.h"
#include "level/score_manager.h"
#include "level/world.h"
#include "platform/numbers.h"

namespace {

constexpr double DEFAULT_LENGTH = 0.001;  // physics units, between two pegs at one place
constexpr double PLAY = 15 * DEGREES;     // how far the body may turn on its pins

}  // namespace

Gomble::Gomble(Peg* first, Peg* second, int chapter) : _firstPeg(first), _secondPeg(second) {
    calculateSlope();
    createPlank(chapter);
}

// Two pegs at one place would give a band of no length and no direction, so they get a tiny length
// and angle 0. Otherwise the angle is folded into a quarter turn to either side: a band of (-3, 4)
// is measured as (3, -4), about -53 degrees, the same as with its pegs swapped.
void Gomble::calculateSlope() {
    const Point way = _secondPeg->position() - _firstPeg->position();
    const bool samePlace = World::isNumberEqual(way.x, 0) && World::isNumberEqual(way.y, 0);
    const Point band = _secondPeg->basePosition() - _firstPeg->basePosition();
    _length = samePlace ? DEFAULT_LENGTH : band.length();
    _angle = samePlace ? 0 : std::atan2(band.x < 0 ? -band.y : band.y, std::abs(band.x));
}

void Gomble::createPlank(int chapter) {
    World* world = _firstPeg->world();
    const Point middle = (_firstPeg->originalPosition() + _secondPeg->originalPosition()) * 0.5;
    const int pegWidth = ChapterObjects::record(0, ObjectLibrary::PEG).integer("width");
    Record record = ChapterObjects::record(0, ObjectLibrary::PLANK);
    record.set("x", roundHalfUp(middle.x));
    record.set("y", roundHalfUp(middle.y));
    // In pixels, and half a peg longer than the band at either end: 2 units at a scale of 30 with
    // a peg 10 wide give 70.
    record.set("width", _length * world->physicsScale() + pegWidth);
    record.set("chapter", chapter);
    _plank = as<Plank>(world->entityManager()->createEntity(record));
}

// A peg on nothing belongs to no set.
void Gomble::write(LevelElement element) const {
    const auto setOf = [](const Peg& peg) {
        return peg.attachedEntity() ? peg.attachedEntity()->objectSetNumber() : -1;
    };
    element.add("objectSetFirst", setOf(*_firstPeg));
    element.add("objectSetSecond", setOf(*_secondPeg));
    element.addPlace("firstPegX", "firstPegY", _firstPeg->storedPosition());
    element.addPlace("secondPegX", "secondPegY", _secondPeg->storedPosition());
}

void Gomble::update() {
    // The pegs and the plank are held weakly; once one is gone the band stands still.
    if (!_firstPeg || !_secondPeg || !_plank) return;
    const Point first = _firstPeg->position(), second = _secondPeg->position();
    if (first != _firstPegPreviousPosition || second != _secondPegPreviousPosition) {
        calculateSlope();
        _plank->setPosition((first + second) * 0.5);
        _plank->setAngle(_angle);
        // New shapes would touch the character anew.
        const double width = _length + _firstPeg->size().x;
        if (!World::isNumberEqual(width, _plank->size().x)) _plank->setSize({width, _plank->size().y});
        updateJoints();
        _firstPegPreviousPosition = first;
        _secondPegPreviousPosition = second;
        _plank->drawPlank();
    }
    if (!_plank->vibrationOn()) return;
    _plank->stepThroughVibration();
    _plank->drawPlank();
}

void Gomble::updateJoints() {
    // The old pins go first, or the body would stay tied to where the pegs were.
    _plank->body()->unpin();
    for (const Peg* peg : {_firstPeg.get(), _secondPeg.get()}) {
        _plank->body()->pinToGround(peg->position(), -PLAY, PLAY, true);
    }
}

bool Gomble::checkPerfectBounce(Point hit) const {
    const ScoreManager* scores = engine().EngineScoreManager();
    // On a band 2 units long a threshold of 0.1 accepts hits less than 0.2 from the middle.
    // Without a score manager no bounce is perfect.
    return scores && hit.length() < _length * scores->perfectBounceThreshhold();
}
