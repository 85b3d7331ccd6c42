/*
 * Runs a platform together with its loose parts: a spring, a foot and an unseen zone, which are
 * objects of their own and are created, placed and deleted along with it. The category decides
 * which of them exist, and placement goes by what exists. While the player aims, each update turns
 * the aim into a tilt of the picture and a depth of sinking. That depth is shared state:
 * setPosition and placeParts both read it, so it has to be set before either is called.
 */
#include "level/door.h"

#include "animation/anim_engine_object.h"
#include "level/chapter_objects.h"
#include "level/collision_manager.h"
#include "level/entity_manager.h"
#include "level/launch_gesture.h"
#include "level/object_library.h"
#include "level/render_entity.h"
#include "level/render_manager.h"
#include "level/world.h"
#include "platform/numbers.h"

namespace {

constexpr double DEEPEST = 0.8;  // physics units that the strongest aim pushes it down

}  // namespace

bool Door::isEntrance() const {
    return category() == ObjectLibrary::ENTRANCE;
}
bool Door::isExit() const {
    return category() == ObjectLibrary::EXIT;
}
bool Door::deletable() const {
    return !isEntrance() && !isExit();
}

void Door::initialize() {
    PhysicEntity::initialize();
    // Taken before any part is placed: sinking is measured from here, and play returns the
    // platform to it.
    _topPosition = position();
    if (isEntrance()) {
        _springPart = createPart(ObjectLibrary::ENTRANCE_SPRING);
        _zone = createZone(ObjectLibrary::TRAJECTORYZONE);
    }
    if (isExit()) _zone = createZone(ObjectLibrary::MAGNETZONE);
    if (isEntrance() || isExit()) _bottomPart = createPart(ObjectLibrary::ENTRANCE_BOTTOM);
    placeParts();
}

// A wide box tells of a touch, a lower one carries the character.
void Door::initializeFixture() {
    const ContactFilter filter{.category = isEntrance() ? CollisionManager::ENTRANCE_COLLISION_CATEGORY
                                                        : ContactFilter().category};
    body()->addFixture({.width = size().x, .height = size().y, .sensor = true, .filter = filter});
    body()->addFixture({.width = collisionSize().x, .height = collisionSize().y, .filter = filter});
}

RenderEntity* Door::createPart(const char* category) {
    const Point place = position() * physicsScale();
    return world()->loadRenderObject(category, place.x, place.y, chapter());
}

PhysicEntity* Door::createZone(const char* category) {
    const Point place = originalPosition();
    // The upper edge, in pixels: a height of 2 units at a scale of 30 puts it 30 pixels above the
    // centre.
    const double top = place.y - size().y * physicsScale() / 2;
    return world()->loadPhysicObject(category, place.x, roundHalfUp(top), 0, int(angle() / DEGREES));
}

void Door::cleanUp() {
    // The parts go to the deletion lists of the managers that hold them. Those that were never
    // created, or are gone already, are skipped.
    for (const Weak<RenderEntity>& part : {_springPart, _bottomPart}) {
        if (part) world()->renderManager()->deletionList().push_back(part.get());
    }
    if (_zone) world()->entityManager()->deletionList().push_back(_zone.get());
    PhysicEntity::cleanUp();
}

Point Door::standingPlace(Point characterSize) const {
    // The y axis points down, so this is above the centre: with a platform 1 high and a character
    // 0.8 high, by 0.3 + 0.4 = 0.7.
    return position() - Point{0, 0.3 * size().y + characterSize.y / 2};
}

void Door::update(double) {
    if (isEntrance()) followAim();
}

void Door::followAim() {
    const LaunchGesture* gesture = LaunchGesture::current();
    for (const RenderEntitySubObject& part : renderEntity()->m_vSubObjects) {
        if (part.m_myRenderEntity && part.m_myRenderEntity->m_animEngineObject)
            part.m_myRenderEntity->m_animEngineObject->setMasterHide(gesture);
    }
    // The loop above runs without a gesture, too, so that the flag is taken back when the aim
    // ends. The last tilt and depth stay until resetCompression.
    if (!gesture) return;
    renderEntity()->sprite()->setRotation(gesture->aim().tilt());
    // An impulse of half the cap sinks it by 0.4 units.
    _compressionValue = DEEPEST * gesture->aim().getImpulse().y / Aim::FLING_Y_CAP;
    setPosition(_topPosition + Point{0, _compressionValue});
    // The line above follows the aim with everything, so the body has to be put back up after it,
    // at each update.
    if (_isSprungBack) body()->setPosition(_topPosition);
}

double Door::getRenderEntityRotation() const {
    return renderEntity()->sprite()->rotation();
}

void Door::resetCompression() {
    // Goes first: with the old depth, placeParts would put the spring too high.
    _compressionValue = 0;
    setAngle(angle());  // only its picture leans
    setPosition(_topPosition);
}

void Door::setSprungBack(bool sprungBack) {
    _isSprungBack = sprungBack;
    if (sprungBack) body()->setPosition(_topPosition);
}

void Door::setPosition(Point position) {
    // In play a platform that is not pushed down ignores the position it is given. In other states
    // it goes where it is told.
    const bool isFixed = world()->state() == World::STATE_PLAY && _compressionValue == 0;
    PhysicEntity::setPosition(isFixed ? _topPosition : position);
    placeParts();
}

// The spring and the foot stay where they are while the platform sinks.
void Door::placeParts() {
    const double pixel = 1 / physicsScale();
    // Both parts mean an entrance, a foot alone means an exit, and boards have neither.
    if (_springPart && _bottomPart) {
        const Point spring = _springPart->size() * pixel;
        renderEntity()->setPosition(position() + Point{0, size().y / 5});
        // The position already contains the depth, so taking it off again keeps the spring still:
        // resting at y 10 and sunk by 0.4, it counts from 10.4 - 0.4 = 10. The foot hangs on the
        // spring and stays with it.
        _springPart->setPosition(position() + Point{0.1 * spring.x, 0.8 * spring.y - _compressionValue});
        _bottomPart->setPosition(
            {position().x - pixel, _springPart->position().y + _bottomPart->size().y * pixel});
    } else if (_bottomPart) {
        _bottomPart->setPosition(position() + Point{-1, 0.8 * _bottomPart->size().y} * pixel);
    }
    if (_zone) _zone->setPosition(position() - Point{0, size().y / 2});
}

Entity::Corners Door::corners() const {
    const Point character =
        world()->entityManager()->getEntitySize(ChapterObjects::record(0, ObjectLibrary::CHARACTER));
    const double aim = Aim::LINE_LIMITATION * world()->zoom() / physicsScale();
    // An entrance needs room for the aim to both sides and below. For the others, a platform 3
    // wide and a character 1 wide give 1.5 to each side, and the character's height is added on
    // top only.
    const double side = isEntrance() ? aim : std::max(size().x, character.x) / 2;
    const double top = size().y / 2 + character.y, bottom = isEntrance() ? aim : size().y / 2;
    return {Point{-side, -top}, Point{side, -top}, Point{side, bottom}, Point{-side, bottom}};
}
