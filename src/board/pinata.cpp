/*
 * Moves the pinata along a list of points. The caller empties the path, adds the points and starts
 * the run; setNextPathTarget then starts one tween for each leg, and the end of each tween calls
 * it again until no point is left.
 */
#include "board/pinata.h"

#include "engine/gomble_engine.h"
#include "popups/popup_manager.h"

Pinata::Pinata() {
    setMouseEnabled(false);
    setMouseChildren(false);
    _pinata->addAnimObject("Pinata", "Pinata");
    _pinata->SetWidthHeight(123, 103);
    _peppers->addAnimObject("Pinata_Peppers", "Pinata_Peppers");
    _peppers->SetWidthHeight(64, 104);
    addChild(_pinata);
    addChild(_peppers);
}

Pinata::~Pinata() {
    // The tween moves this object and calls it back, so it must not go on after it.
    if (_leg) _leg->stop();
}

void Pinata::clearPath() {
    if (_leg) _leg->stop();
    _path.clear();
    _next = 0;
}

void Pinata::addPathTarget(Point point, bool drop) {
    if (_path.empty() || _path.back().point != point) _path.push_back({point, drop});
}

void Pinata::gogoPinata() {
    if (_path.empty()) return;
    if (_leg) _leg->stop();
    setPinataX(_path[0].point.x);
    setPinataY(_path[0].point.y);
    _pinata->animate("looping_run");
    // The pinata already stands on point 0, so the first leg leads to point 1. A path of one point
    // ends at once.
    _next = 1;
    setNextPathTarget();
}

void Pinata::setNextPathTarget() {
    if (_next >= _path.size()) {
        _peppers->animate("STOP drop_peppers");
        _peppers->animate("default");
        _pinata->animate("STOP looping_run");
        _pinata->animate("default");
        return;
    }
    const Target& last = _path[_next - 1];
    const Point way = _path[_next].point - last.point;
    // On a leg straight up or down it keeps facing as before.
    if (way.x != 0) _facesLeft = way.x < 0;
    _pinata->getAnimObject()->SetImageFlip(_facesLeft);
    // The time follows the length, for an even pace: 150 pixels take half a second.
    _leg = Tween::start(this, way.length() / SPEED, Easings::linear);
    _leg->to<&Pinata::PinataX, &Pinata::setPinataX>(_path[_next].point.x)
        ->to<&Pinata::PinataY, &Pinata::setPinataY>(_path[_next].point.y)
        ->onComplete([this] { setNextPathTarget(); });
    // The flag belongs to the point being left, so that of the last point has no effect.
    if (last.drop) dropPeppers();
    ++_next;
}

// Not while something lies over the board.
void Pinata::dropPeppers() {
    const PopupManager* popups = engine().EnginePopupManager();
    if (!stage() || !engine().isInNavigationMenu() || (popups && popups->mCurrentPopup)) return;
    _peppers->SetPos(PinataX(), PinataY() - _peppers->GetHeight() / 2);
    _peppers->animate("STOP drop_peppers");
    _peppers->animate("drop_peppers");
}
