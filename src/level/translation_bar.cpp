/*
 * Keeps the two ends of a rail, its line and its handle in agreement. The handle leads:
 * updateTranslationBar() takes the far end from it, then draws the line and measures length and
 * angle anew.
 */
#include "level/translation_bar.h"

#include "level/entity_manager.h"
#include "level/level_element.h"
#include "level/moving_point.h"
#include "level/object_library.h"
#include "level/world.h"

#include <algorithm>

TranslationBar::TranslationBar(World* world) : _world(world) {
    world->entityManager()->translationList().push_back(this);
}

void TranslationBar::cleanUp() {
    // The handle is only queued here; the entity manager's deletion list takes it from there.
    if (_moveSpot) _world->entityManager()->deletionList().push_back(_moveSpot.get());
    _moveSpot = nullptr;
    std::erase(_world->entityManager()->translationList(), Ref(this));
}

void TranslationBar::write(LevelElement element) const {
    // Takes off what updateTranslationBar() added, so the place written is that of the handle.
    element.addPlace("firstExtremityX", "firstExtremityY", _extremity1 - _reducingFactor);
    element.addPlace("secondExtremityX", "secondExtremityY", _extremity2);
}

MovingPoint* TranslationBar::moveSpot() const {
    return _moveSpot.get();
}

void TranslationBar::setMoveSpot(MovingPoint* spot) {
    _moveSpot = spot;
}

void TranslationBar::drawLine() {
    // Cleared before the state is checked, so an old line vanishes outside the editor.
    graphics().clear();
    if (_world->state() != World::STATE_EDITOR) return;
    const Point from = _extremity1 * _world->physicsScale(), to = _extremity2 * _world->physicsScale();
    graphics().lineStyle(7, 0x6FA364, 0.5);
    graphics().moveTo(from.x, from.y);
    graphics().lineTo(to.x, to.y);
}

void TranslationBar::createMovingPoint(Point position) {
    if (_moveSpot) _world->entityManager()->deletionList().push_back(_moveSpot.get());
    const Point place = position * _world->physicsScale();
    _moveSpot = as<MovingPoint>(_world->loadPhysicObject(ObjectLibrary::MOVING_POINT, place.x, place.y));
}

void TranslationBar::updateTranslationBar() {
    if (_moveSpot) _extremity1 = _moveSpot->position() + _reducingFactor;
    drawLine();
    calculateLengthAndAngle();
}

void TranslationBar::calculateLengthAndAngle() {
    const Point way = _extremity1 - _extremity2;
    _length = way.length();
    // With y growing downwards, (0, -5) gives 0 and (5, 0) gives pi/2. A way of zero needs its own
    // case: atan2(0, -0) would be pi.
    _angle = _length == 0 ? 0 : std::atan2(way.x, -way.y);
}

void TranslationBar::setMoveSpotPosition(Point position) {
    if (_moveSpot) _moveSpot->setPosition(position);
    updateTranslationBar();
}

void TranslationBar::setLength(double length) {
    // Goes along the angle last measured, which is straight up after a length of 0.
    setMoveSpotPosition(_extremity2 + upAxis(_angle) * length);
    _length = length;
}
