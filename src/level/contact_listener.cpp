/*
 * Turns contacts between fixtures into events between a ball and the thing it met. Starts and ends
 * pass through one filter, which drops the pointer's fixtures and puts the ball first. A start is
 * then also checked for a platform's solid box and for a repeated hit on a band. The last hit is
 * remembered between contacts and forgotten when the character leaves a platform.
 */
#include "level/contact_listener.h"

#include "level/character.h"
#include "level/door.h"
#include "level/entity_library.h"
#include "level/plank.h"
#include "level/projected_ball.h"
#include "platform/log.h"

namespace {

struct Pair {
    PhysicEntity* ball = nullptr;
    PhysicEntity* other = nullptr;
};

bool isForPointer(const Fixture& fixture) {
    return fixture.tag() == EntityLibrary::TOUCH_AREA || fixture.tag() == EntityLibrary::LOW_PRIORITY_TOUCH;
}

bool isBall(const PhysicEntity* entity) {
    return as<const Character>(entity) || as<const ProjectedBall>(entity);
}

// Empty for a contact that no rule knows.
Pair pairOf(const Contact& contact) {
    if (isForPointer(*contact.a) || isForPointer(*contact.b)) return {};
    auto* a = as<PhysicEntity>(contact.a->body()->owner());
    auto* b = as<PhysicEntity>(contact.b->body()->owner());
    if (!a || !b) return {};
    if (isBall(a)) return {a, b};
    if (isBall(b)) return {b, a};
    return {};
}

}  // namespace

ContactListener::ContactListener(PhysicsWorld* physics, Handler onStart, Handler onEnd)
    : _physics(physics), _onStart(onStart), _onEnd(onEnd) {
    // Both lambdas hold a bare this, so the destructor has to take them out of the world again.
    physics->setContactHandlers([this](const Contact& contact) { begin(contact); },
                                [this](const Contact& contact) { end(contact); });
}

ContactListener::~ContactListener() {
    _physics->setContactHandlers({}, {});
}

void ContactListener::begin(const Contact& contact) {
    const auto [ball, other] = pairOf(contact);
    if (!ball) return;
    // A platform is touched with the wide box around its solid one.
    if (as<Door>(other) && !contact.a->isSensor() && !contact.b->isSensor()) return;
    // The call to isRepeated also stores the hit, so it stands last: a ghost ball or a contact
    // without a point leaves the stored one as it was.
    if (as<Plank>(other) && as<Character>(ball) && contact.point &&
        isRepeated(other->body(), other->body()->localPoint(*contact.point))) {
        return Log::error("ContactListener", "DUPLICATE GOMBLE EVENT");
    }
    _onStart(*ball, *other);
}

void ContactListener::end(const Contact& contact) {
    const auto [ball, other] = pairOf(contact);
    if (!ball) return;
    if (as<Door>(other) && as<Character>(ball)) {
        _gombleBody = nullptr;
        _contactPointOnGomble = {};
    }
    _onEnd(*ball, *other);
}

// A character that comes to rest on a band trembles on one spot.
bool ContactListener::isRepeated(Body* gomble, Point contactPoint) {
    // Only x along the band is compared, and exactly: 1.5 twice in a row is a repeat, even if y
    // differs.
    const bool isSameSpot = _gombleBody == gomble && _contactPointOnGomble.x == contactPoint.x;
    _gombleBody = gomble;
    _contactPointOnGomble = contactPoint;
    return isSameSpot;
}
