#include "level/stretcher.h"

#include "level/entity_manager.h"
#include "level/object_library.h"
#include "level/render_entity.h"
#include "level/super_clean.h"
#include "level/world.h"
#include "platform/clock.h"

#include <algorithm>

void Stretcher::initialize() {
    Obstacle::initialize();
    loadPart(_houseGap, ObjectLibrary::STRETCH_GAP, 0);
    loadPart(_housePart, ObjectLibrary::STRETCH_HOUSE, chapter());
}

template <class Part>
void Stretcher::loadPart(Weak<Part>& part, const char* category, int chapter) {
    const auto create = [this, &part, category, chapter] {
        const Point place = position() * physicsScale();
        part = as<Part>(world()->loadPhysicObject(category, place.x, place.y, chapter));
        if (!part) return;
        part->setHouseTop(this);
        part->setAngle(angle());
        setPosition(position());
    };
    world()->loadSingleAsset(category, chapter, whileAlive(this, create));
}

// The boxes are as much shorter as the bar has been driven in.
void Stretcher::initializeFixture() {
    addTouchArea(FixtureShape::Box, {size().x, size().y * shareLeft()});
    const double length = std::max(collisionSize().y - withdrawnLength(), shortestCollision());
    if (length > 0) body()->addFixture({.width = collisionSize().x, .height = length, .sensor = !isDeadly()});
}

void Stretcher::cleanUp() {
    auto& deleted = world()->entityManager()->deletionList();
    deleted.push_back(_housePart.get());
    deleted.push_back(_houseGap.get());
    Obstacle::cleanUp();
}

Point Stretcher::wayToHouse(double radians) const {
    const double house = _housePart ? _housePart->size().y : 0;
    return upAxis(radians) * (-(size().y + house) / 2);
}

// The end at the house stays where it is: the middle of what is left moves towards it.
void Stretcher::setPosition(Point position) {
    Obstacle::setPosition(position);
    const Point whole = position + upAxis(angle()) * (withdrawnLength() / 2);
    const Point way = wayToHouse(angle());
    if (_housePart) _housePart->setPosition(whole + way);
    if (_houseGap) _houseGap->setPosition(whole + way * 0.8);
    if (renderEntity()) showWithdrawn();
}

// Its picture slides into the house, behind a mask over the place where it stands whole.
void Stretcher::showWithdrawn() {
    const Point way = upAxis(angle()) * (withdrawnLength() / 2), picture = renderEntity()->size();
    if (withdrawnLength() > 0 && !renderEntity()->mask()) {
        const Point corner = way * physicsScale() + turned(picture * -0.5, angle());
        renderEntity()->addMask(corner.x, corner.y, picture.x, picture.y);
    }
    renderEntity()->setPosition(position() - way);
}

void Stretcher::onActivation() {
    const bool all = SuperClean::isActive(*world());
    if (all && _housePart && _currentCount < STEPS - 1) {
        SuperClean::splash(_housePart->position() * physicsScale(), 1.5);
        _housePart->renderEntity()->animate("clean_ability");
    }
    withdraw(all ? STEPS - 1 : std::min(_currentCount + 1, STEPS - 1));
}

void Stretcher::update(double) {
    if (Clock::now() - _reconstructTimer > RECONSTRUCT_TIME) withdraw(std::max(_currentCount - 1, 0));
}

void Stretcher::withdraw(int count) {
    _reconstructTimer = Clock::now();
    if (count == _currentCount) return;
    const double before = withdrawnLength();
    _currentCount = count;
    modifyFixture();
    setPosition(position() - upAxis(angle()) * ((withdrawnLength() - before) / 2));
    renderEntity()->animate(std::to_string(count));
    if (_housePart) _housePart->renderEntity()->animate(std::to_string(count));
}

void Stretcher::setAngleAboutHouse(double radians) {
    const Point house = position() + wayToHouse(angle());
    setAngle(radians);
    if (_housePart) _housePart->setAngle(radians);
    if (_houseGap) _houseGap->setAngle(radians);
    setPosition(house - wayToHouse(radians));
}

Entity::Extents Stretcher::editorExtents() const {
    Extents all = Obstacle::editorExtents();
    if (!_housePart) return all;
    const Extents house = _housePart->editorExtents();
    const Point way = _housePart->position() - position();
    return {std::max(all.left, house.left - way.x), std::max(all.right, house.right + way.x),
            std::max(all.top, house.top - way.y), std::max(all.bottom, house.bottom + way.y)};
}
