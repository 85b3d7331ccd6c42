/*
 * Moves the elements that carry pegs, either by the pointer or by themselves, sliding along a bar
 * or turning about a centre. A drag begins with setOffsetVector() and onActivation(), which fix
 * the grab that each moveToward() is measured against, and ends with stopMovement(). Automated
 * elements are driven from update() through the body's velocity instead. Whichever way it moves,
 * setPosition() and setAngle() take the attached pegs along, so changes have to go through them.
 */
#include "level/interactive_element.h"

#include "assets/record.h"
#include "level/entity_manager.h"
#include "level/gomble.h"
#include "level/level_element.h"
#include "level/render_entity.h"
#include "level/translation_bar.h"
#include "level/world.h"
#include "platform/numbers.h"
#include "sound/sound_manager.h"

#include <algorithm>

namespace {

constexpr const char* YES = "Yes";

// Physics units in a frame. A band that jumps farther passes through the character.
constexpr double FASTEST_SLIDE = 1;

// Within half a turn to either side.
double wrapped(double radians) {
    // 270 degrees become -90, so comparing sizes gives the shorter way round.
    return std::remainder(radians, 2 * M_PI);
}
double circleAngle(double radians) {
    const double turned = std::fmod(radians, 2 * M_PI);
    // fmod keeps the sign of its input: -90 degrees stay -90 and are lifted to 270 here.
    return turned < 0 ? turned + 2 * M_PI : turned;
}

}  // namespace

InteractiveElement::InteractiveElement(Point position, Point size, Point collisionSize, World* world)
    : PhysicEntity(position, size, collisionSize, world) {}

InteractiveElement::~InteractiveElement() = default;

void InteractiveElement::read(const Record& record) {
    PhysicEntity::read(record);
    _action = record.text("action");
    _speed = record.number("speed");
    _angleLimit = record.number("angleLimit") * DEGREES;
    const bool wasMoved = record.has("startingX") && record.has("startingY");
    const Point start = Point{record.number("startingX"), record.number("startingY")} * (1 / physicsScale());
    // The stored start is in pixels. If a coordinate is missing or the result is not finite, the
    // position just read is used.
    _savedPosition = wasMoved && isFinite(start) ? start : position();
    _backAndForth = record.text("backAndForth") == YES;
    _isAutomated = record.text("isAutomated") == YES;
    _isMirror = record.text("isMirror") == YES;
}

void InteractiveElement::writeSettings(LevelElement& element) const {
    PhysicEntity::writeSettings(element);
    // For an element on a bar storedPosition() gives the home end, so where it stands now is
    // written apart, for read() to pick up as the saved position.
    if (_translationBar && !_isAutomated) element.addPlace("startingX", "startingY", position());
}

bool InteractiveElement::isStored() const {
    return (!_isMirror || _isSource) && PhysicEntity::isStored();
}

Point InteractiveElement::storedPosition() const {
    return _translationBar ? _translationBar->extremity2() : position();
}

void InteractiveElement::initialize() {
    PhysicEntity::initialize();
    // Taken once the base is initialized: the limits of a back and forth turn are counted from
    // this angle.
    _middleAngle = angle();
    if (slides()) createBar();
}

void InteractiveElement::cleanUp() {
    if (_translationBar) _translationBar->cleanUp();
    _translationBar = nullptr;
    auto& deleted = world()->entityManager()->deletionList();
    // The peg list is emptied as it is queued, so the element no longer refers to pegs about to be
    // deleted.
    for (const Weak<Peg>& peg : std::exchange(_pegsAttached, {})) deleted.push_back(peg.get());
    if (const Weak<InteractiveElement> twin = std::exchange(_mirrorElement, nullptr))
        deleted.push_back(twin.get());
    PhysicEntity::cleanUp();
}

void InteractiveElement::update(double) {
    // The physics step has turned the body; this brings the entity's angle in line and swings the
    // pegs by the difference.
    setAngle(circleAngle(body()->angle()));
    if (_isAutomated) activate();
}

void InteractiveElement::activate() {
    if (slides()) {
        const double place = placeOnBar(position());
        if (place < 0 || place > 1) {
            const Point end = place < 0 ? _translationBar->extremity2() : _translationBar->extremity1();
            // Put exactly on the end, the place is 0 or 1 and no longer outside, so the direction
            // isn't reversed again on the next frame.
            setPosition(end);
            _velocity = _velocity * -1;
        }
        body()->setAwake(true);
        // Stopping leaves _velocity untouched, so the element later goes on in the direction it
        // had.
        body()->setLinearVelocity(_isStopped ? Point{} : _velocity);
    } else if (turns()) {
        const double turn = turnFromMiddle(angle());
        // The sign is set towards the middle rather than flipped. With a limit of 90 degrees, a
        // turn of 46 makes the speed negative, and it stays so on the next frame even if the
        // element is still past the edge.
        if (_backAndForth && std::abs(turn) >= _angleLimit / 2) _speed = std::copysign(_speed, -turn);
        body()->setAwake(true);
        body()->setAngularVelocity(_isStopped ? 0 : _speed);
    }
}

void InteractiveElement::slowDownAccelerateSpeed(double factor, bool undo) {
    // Undoing divides by the same factor, which therefore must not be 0: 0.5 halves the velocity
    // and its undo doubles it.
    _velocity = _velocity * (undo ? 1 / factor : factor);
}

void InteractiveElement::onActivation() {
    _grabAngle = angle();
    // Counts the grab from the centre of rotation instead of the position. At position (5, 5) with
    // offset (1, 0) and centre (4, 5), the arm becomes (2, 0).
    if (turns()) _offsetVector = position() + _offsetVector - centerOfRotation();
    _lastTick = slides() ? placeOnBar(position()) : angle();
}

void InteractiveElement::moveToward(Point point) {
    // Without the offset taken off, the element would jump to put its own position under the
    // pointer.
    if (slides()) slideToward(point - _offsetVector);
    if (turns()) turnToward(point);
}

// Only the body moves: the entity follows it in the next frame, and takes its pegs along.
void InteractiveElement::slideToward(Point point) {
    const Point home = _translationBar->extremity2();
    const double place = std::clamp(placeOnBar(point), 0.0, 1.0);
    tickAfter(place - _lastTick, SoundManager::TRANSLATION_TICKING_DELTA, place);
    const Point way = home + (_translationBar->extremity1() - home) * place - position();
    // The step is cut to the fastest slide: 4 units to go are scaled by 0.25, while half a unit is
    // covered whole. The rest follows on later holds.
    body()->setPosition(position() + way * std::min(ratio(FASTEST_SLIDE, way.length()), 1.0));
}

void InteractiveElement::turnToward(Point point) {
    const Point arm = point - centerOfRotation();
    // The angle between the arm at the grab and the arm now. Grabbed at (1, 0) and dragged to (0,
    // 1), that is 90 degrees; from a grab angle of 300 it reaches 390, which circleAngle() makes
    // 30.
    const double way = std::atan2(arm.y, arm.x) - std::atan2(_offsetVector.y, _offsetVector.x);
    double reached = circleAngle(_grabAngle + way);
    // Wrapped, so going from 359 degrees to 1 counts as 2 and not as 358.
    tickAfter(wrapped(reached - _lastTick), SoundManager::ROTATION_TICKING_DELTA, reached);
    // The limit is the whole arc: 90 degrees allow 45 to either side of the middle.
    if (_backAndForth && std::abs(turnFromMiddle(reached)) >= _angleLimit / 2) {
        // It stays at the edge where it is: it doesn't jump over the gap to the other one.
        const double side = turnFromMiddle(angle()) == 0 ? turnFromMiddle(reached) : turnFromMiddle(angle());
        reached = _middleAngle + std::copysign(_angleLimit / 2, side);
    }
    setAngle(reached);
}

void InteractiveElement::tickAfter(double change, double delta, double now) {
    // Written as a negation so that a change that is not a number makes no tick and does not spoil
    // _lastTick.
    if (!(std::abs(change) > delta)) return;
    SoundManager::getInstance().playSoundById(SoundEntityLibrary::TICK);
    _lastTick = now;
}

void InteractiveElement::stopMovement() {
    body()->setAngularVelocity(0);
    body()->setLinearVelocity({});
    body()->setAwake(false);
}

// 0 at home, 1 at the far end. A rail without any length holds its element still.
double InteractiveElement::placeOnBar(Point point) const {
    const Point home = _translationBar->extremity2(), way = _translationBar->extremity1() - home;
    // Projects the point on the bar: with home (0, 0) and far end (4, 0), the point (1, 3) gives 4
    // / 16 = 0.25. The result is not clamped, and activate() relies on that to notice an overrun.
    return ratio(dot(point - home, way), dot(way, way));
}

double InteractiveElement::turnFromMiddle(double radians) const {
    return wrapped(radians - _middleAngle);
}

// Puts the element back where the level has it, so that moves made since are not saved.
void InteractiveElement::restoreBeforeSave() {
    if (slides()) setPosition(_savedPosition);
    if (turns()) setAngle(_middleAngle);
}

void InteractiveElement::setPosition(Point position) {
    // Worked out before the base class overwrites the position, since pegs and bar shift by the
    // same difference.
    const Point way = position - this->position();
    if (slides() && carriesPegs()) {
        for (const Weak<Peg>& peg : _pegsAttached) peg->setPosition(peg->position() + way);
    }
    if (_translationBar && world()->state() == World::STATE_EDITOR)
        _translationBar->setExtremity2(_translationBar->extremity2() + way);
    PhysicEntity::setPosition(position);
}

// In the editor the object set moves all of its members.
bool InteractiveElement::carriesPegs() const {
    const std::string& state = world()->state();
    return state == World::STATE_PLAY || state == World::STATE_END ||
           (state == World::STATE_EDITOR && !objectSet());
}

void InteractiveElement::setAngle(double radians) {
    const double turn = radians - angle();
    if (turns() && turn != 0 && !_pegsAttached.empty()) {
        // Taken once, before any peg moves: it may be the midpoint of the pegs and would drift if
        // read again between them.
        const Point centre = centerOfRotation();
        for (const Weak<Peg>& peg : _pegsAttached) {
            peg->setPosition(turnedAbout(peg->position(), centre, turn));
            peg->setAngle(peg->angle() + turn);
        }
        setPosition(turnedAbout(position(), centre, turn));
    }
    PhysicEntity::setAngle(radians);
    if (!slides()) return;
    // A sliding element's body and picture are kept upright, whatever angle was asked for.
    body()->setAngle(0);
    if (renderEntity()) renderEntity()->setAngle(0);
}

// An element with exactly two pegs that hold the same band turns about the band's middle: pegs at
// (2, 0) and (4, 2) give (3, 1). In other cases it turns about its own position.
Point InteractiveElement::centerOfRotation() const {
    if (_pegsAttached.size() != 2) return position();
    const EntityManager* entities = world()->entityManager();
    const Peg *first = _pegsAttached[0].get(), *second = _pegsAttached[1].get();
    const Plank* band = entities->getPegGomble(first);
    const bool isOneBand = band && band == entities->getPegGomble(second);
    return isOneBand ? (first->position() + second->position()) * 0.5 : position();
}

void InteractiveElement::attachPeg(Peg* peg) {
    // A peg attached twice would be moved twice for each step.
    if (std::find(_pegsAttached.begin(), _pegsAttached.end(), peg) != _pegsAttached.end()) return;
    _pegsAttached.push_back(peg);
    peg->setAttachedEntity(this);
}

void InteractiveElement::removePeg(Peg* peg) {
    // The link back is cleared only if the peg was attached here, so a peg carried by another
    // element keeps its carrier.
    if (std::erase(_pegsAttached, peg) != 0) peg->setAttachedEntity(nullptr);
}
