/*
 * Keeps three things in step: the entity's own values, its body in the physics world and its drawn
 * object. The setters pass each change on to the body and, if there is one, to the drawn object.
 * Shapes come from the plan and are made again when the size changes. read() and write() translate
 * between the document, in pixels and degrees, and the units and radians used here.
 */
#include "level/physic_entity.h"

#include "assets/record.h"
#include "level/chapter_objects.h"
#include "level/editor_manager.h"
#include "level/entity_manager.h"
#include "level/level_element.h"
#include "level/render_entity.h"
#include "level/render_manager.h"
#include "level/stored_objects.h"
#include "level/world.h"

namespace {

// A turned rectangle, as its centre and its half sides.
struct Box {
    Point centre, right, down;

    double reachAlong(Point axis) const { return std::abs(dot(right, axis)) + std::abs(dot(down, axis)); }
};

Box boxOf(const Entity& entity, double scale) {
    // What is only drawn counts its size in pixels.
    const bool drawn = as<const RenderEntity>(&entity);
    // Brings both kinds to units: a drawn object 60 pixels wide, at 30 pixels to the unit and a
    // scale of 1, has a half side of 1.
    const Point half = entity.size() * (scale / 2 / (drawn ? entity.physicsScale() : 1));
    return {entity.position(), rightAxis(entity.angle()) * half.x, upAxis(entity.angle()) * -half.y};
}

}  // namespace

PhysicEntity::PhysicEntity(Point position, Point size, Point collisionSize, World* world)
    : Entity(position, size, world),
      _body(world->b2dWorld()->createBody(BodyKind::Static, position, 0)),
      _collisionSize(collisionSize) {
    // Lets whoever meets the body in the physics world find the entity.
    _body->setOwner(this);
}

void PhysicEntity::cleanUp() {
    // The drawn object is only queued: the render manager's list holds it until its turn.
    if (RenderEntity* drawn = _renderEntity.get()) world()->renderManager()->deletionList().push_back(drawn);
    world()->editorManager()->removeEntityFromObjectSet(this);
    _body->destroy();
    Entity::cleanUp();
    // Last, so that later calls to the setters no longer reach the drawn object.
    _renderEntity = nullptr;
}

// The order counts: a power-up shows what its id gives it.
void PhysicEntity::read(const Record& record) {
    if (record.has("id")) setId(record.text("id"));
    if (record.has("linkID")) setLinkId(record.text("linkID"));
    // Without an entry in the record it is -1.
    setObjectSetSubgroupIndex(record.integer("objectSetSubgroupIndex", -1));
    setAngle(record.number("angle") * DEGREES);
    setRenderEntity(world()->renderManager()->createRenderEntity(record, this));
    _category = record.text("ATTRIBUTE_CATEGORY");
    setChapter(record.integer("chapter"));
    // Kept as the record has it, in pixels, while position() is in units.
    _originalPosition = {record.number("x"), record.number("y")};
}

bool PhysicEntity::isStored() const {
    return StoredObjects::isStored(type(), _category);
}

void PhysicEntity::write(LevelElement element) const {
    element.add("chapter", chapter());
    // A subclass may store another place than the present one, as a peg does on a carrier that
    // moves by itself.
    element.addPlace("x", "y", storedPosition());
    writeSettings(element);
    element.addAngle("angle", angle());
    element.add("id", _id);
    element.add("linkID", _linkId);
    writeObjectSet(element);
}

void PhysicEntity::writeSettings(LevelElement& element) const {
    element.addStretched(ChapterObjects::definition(chapter(), _category), size() * physicsScale());
}

void PhysicEntity::initialize() {
    // The constructor makes each body static; the plan's kind counts from here on, so setPlan()
    // must come before.
    _body->setKind(_plan.kind);
    initializeFixture();
}

void PhysicEntity::initializeFixture() {
    // Each entity with these shapes can be touched, even one that collides with nothing. The touch
    // area has the full size, the colliding shape the collision size.
    addTouchArea(_plan.shape, size());
    if (_plan.collision == BodyPlan::Nothing) return;
    _body->addFixture({.kind = _plan.shape,
                       .width = _collisionSize.x,
                       .height = _collisionSize.y,
                       .sensor = _plan.collision == BodyPlan::Sensor});
}

void PhysicEntity::modifyFixture() {
    // Before initialize() there are no shapes to replace. A size set by then is only noted, and
    // initialize() uses it.
    if (_body->fixtures().empty()) return;
    _body->removeFixtures();
    initializeFixture();
}

void PhysicEntity::addTouchArea(FixtureShape::Kind kind, Point size, const char* tag) {
    // A sensor without density: it pushes nothing and adds no weight to the body.
    _body->addFixture({.kind = kind,
                       .width = size.x,
                       .height = size.y,
                       .density = 0,
                       .sensor = true,
                       .tag = tag,
                       .filter = {.group = EntityLibrary::TOUCH_AREAS}});
}

FixtureShape PhysicEntity::solidShape(FixtureShape::Kind kind, Point size) const {
    // The definition is looked up under chapter 0, whatever the entity's own chapter is.
    const Xml definition = ChapterObjects::definition(0, _category);
    return {.kind = kind,
            .width = size.x,
            .height = size.y,
            .density = definition.number("density"),
            .friction = definition.number("friction"),
            .restitution = definition.number("restitution")};
}

void PhysicEntity::setCollisionMask(uint16_t mask) {
    for (const Ref<Fixture>& fixture : _body->fixtures()) {
        ContactFilter filter = fixture->shape().filter;
        // Only the mask changes; the rest of each filter stays. Touch areas are included. Shapes
        // that modifyFixture() makes later start without this mask, so it has to be set again
        // after a change of size.
        filter.mask = mask;
        fixture->setFilter(filter);
    }
}

// Two turned rectangles are apart when one of their four sides separates them.
bool PhysicEntity::intersectEntity(const Entity* other, double scale) const {
    if (!other) return false;
    const Box a = boxOf(*this, scale), b = boxOf(*other, scale);
    const Point between = b.centre - a.centre;
    // The sides of a rectangle are parallel in pairs, so two directions of each are enough.
    for (Point axis :
         {rightAxis(angle()), upAxis(angle()), rightAxis(other->angle()), upAxis(other->angle())}) {
        // Unturned boxes 2 and 4 wide with centres 3 apart reach 1 + 2 = 3, which isn't less than
        // 3: they touch, and that counts as meeting.
        if (std::abs(dot(between, axis)) > a.reachAlong(axis) + b.reachAlong(axis)) return false;
    }
    return true;
}

bool PhysicEntity::intersectPosition(Point point, double scale) const {
    // Turns the point back into the rectangle's own frame, where its sides are straight.
    const Point inside = turned(point - position(), -angle());
    return std::abs(inside.x) <= size().x * scale / 2 && std::abs(inside.y) <= size().y * scale / 2;
}

bool PhysicEntity::checkClick(Point point) const {
    const Point inside = point - position();
    // The angle is left out: a 4 by 1 bar turned upright is still hit 1.5 to the right of its
    // centre, as 1.5 <= 2, where intersectPosition() says no.
    return std::abs(inside.x) <= size().x / 2 && std::abs(inside.y) <= size().y / 2;
}

void PhysicEntity::setRenderEntity(RenderEntity* entity) {
    _renderEntity = entity;
}

void PhysicEntity::setPosition(Point position) {
    Entity::setPosition(position);
    _body->setPosition(position);
    // The drawn object takes its place in units, but its size in pixels, as setSize() shows.
    if (_renderEntity) _renderEntity->setPosition(position);
}

void PhysicEntity::setAngle(double radians) {
    Entity::setAngle(radians);
    // A body that already has this angle is left alone.
    if (_body->angle() != radians) _body->setAngle(radians);
    if (_renderEntity) _renderEntity->setAngle(radians);
}

void PhysicEntity::setSize(Point size) {
    Entity::setSize(size);
    // Rebuilds the touch area at the new size; the colliding shape keeps the collision size unless
    // resize() has changed it.
    modifyFixture();
    if (_renderEntity) _renderEntity->setSize(size * physicsScale());
}

void PhysicEntity::resize(Point size) {
    // Must come first: setSize() makes the new shapes from it.
    _collisionSize = size;
    setSize(size);
}

void PhysicEntity::setObjectSet(EditorObjectSet* set) {
    Entity::setObjectSet(set);
    if (_renderEntity) _renderEntity->setObjectSet(set);
}

void PhysicEntity::pauseAnims(bool pause) {
    if (_renderEntity) _renderEntity->pauseAnims(pause);
}

void PhysicEntity::setId(const std::string& id) {
    // The manager needs the old id as well, so it is told before the field changes.
    world()->entityManager()->modifyEntityID(_id, id);
    _id = id;
}

void PhysicEntity::setVisible(bool visible) {
    // Changes no collisions; an obstacle adds that itself. The flag stays as it is when the drawn
    // object is hidden directly, as the magnet does with peppers.
    _visible = visible;
    if (_renderEntity) _renderEntity->setVisible(visible);
}
