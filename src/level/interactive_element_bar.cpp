// The rail of an element that slides, and the twin that may stand at its other side.

#include "level/chapter_objects.h"
#include "level/editor_object_set.h"
#include "level/entity_manager.h"
#include "level/interactive_element.h"
#include "level/moving_point.h"
#include "level/obstacle.h"
#include "level/translation_bar.h"
#include "level/world.h"
#include "platform/numbers.h"

#include <algorithm>

namespace {

constexpr double NEW_BAR = 100;  // pixels, straight up

// Each of the twins stops half its width before the handle between them.
void stopAtHandle(const InteractiveElement& element) {
    // Needs a rail with its handle. The result is half the element's width long and points from
    // the handle back home: a width of 2 and a way of (0, -10) give (0, 1).
    TranslationBar& bar = *element.translationBar();
    const Point way = bar.moveSpot()->position() - bar.extremity2();
    bar.setReducingFactor(way * -ratio(element.size().x / 2, way.length()));
    bar.updateTranslationBar();
}

}  // namespace

// The element's present position becomes home, extremity2, so it has to be set before.
// recalculateLimits then makes the handle at the far end.
void InteractiveElement::createBar() {
    setAngle(angle());  // what slides stands upright
    _translationBar = make<TranslationBar>(world());
    _translationBar->setExtremity1(position() - Point{0, NEW_BAR / physicsScale()});
    _translationBar->setExtremity2(position());
    recalculateLimits();
}

void InteractiveElement::recalculateLimits() {
    if (!_translationBar) return;
    if (!_translationBar->moveSpot()) {
        _translationBar->createMovingPoint(_translationBar->extremity1());
        _translationBar->updateTranslationBar();
    }
    bindHandle();
    if (_mirrorElement) placeTwin();
    const Point way = _translationBar->extremity1() - _translationBar->extremity2();
    // Points from home to the far end, as long as the speed: a way of (0, -4) and a speed of 2
    // give (0, -2).
    _velocity = way * ratio(_speed, way.length());
}

void InteractiveElement::setObjectSet(EditorObjectSet* set) {
    PhysicEntity::setObjectSet(set);
    bindHandle();
}

// The handle moves with the element's set. That of an obstacle stays free.
void InteractiveElement::bindHandle() {
    EditorObjectSet* set = objectSet();
    MovingPoint* handle = _translationBar ? _translationBar->moveSpot() : nullptr;
    if (!set || !handle || as<Obstacle>(this)) return;
    const auto& members = set->entityArray();
    // Both recalculateLimits and setObjectSet come here, so the handle may already be a member and
    // must not be added twice.
    if (std::find(members.begin(), members.end(), handle) != members.end()) return;
    handle->setObjectSet(set);
    set->addEntity(handle, set->getEntitySubgroupIndex(this));
}

void InteractiveElement::applySavedPosition() {
    // Read before the move and put back after it, so that home stays the same whatever setPosition
    // does to the rail.
    const Point home = _translationBar->extremity2();
    setPosition(_savedPosition);
    _translationBar->setExtremity2(home);
}

void InteractiveElement::checkMirror() {
    if (!_isMirror || _mirrorElement || !_translationBar) return;
    // Mirrored at the handle: with the handle at x = 5 and the element at 3, the twin stands at 7.
    // The record takes pixels, hence the scale.
    const Point place = (_translationBar->moveSpot()->position() * 2 - position()) * physicsScale();
    Record record = ChapterObjects::record(chapter(), category());
    record.set("x", place.x);
    record.set("y", place.y);
    record.set("angle", angle() / DEGREES);
    auto* twin = as<InteractiveElement>(world()->entityManager()->createEntity(record));
    if (!twin || !twin->_translationBar) return;

    _isSource = true;
    _mirrorElement = twin;
    twin->_mirrorElement = this;
    // The twin's own handle has to be listed before the next line replaces it by the shared one,
    // as it is reached through the twin's rail.
    world()->entityManager()->deletionList().push_back(twin->_translationBar->moveSpot());
    twin->_translationBar->setMoveSpot(_translationBar->moveSpot());
    recalculateLimits();
    twin->recalculateLimits();
}

void InteractiveElement::placeTwin() {
    _mirrorElement->setPosition(_translationBar->moveSpot()->position() * 2 - position());
    _mirrorElement->_translationBar->setExtremity2(_mirrorElement->position());
    stopAtHandle(*this);
    stopAtHandle(*_mirrorElement);
}
