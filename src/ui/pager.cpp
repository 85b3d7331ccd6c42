/*
 * Moves a panel page by page, by arrows, swipes or drags. Arrows and swipes go through turnTo(),
 * which can refuse; the end of a drag goes straight to panToPage(). Both end in rest(), which
 * clears the states, puts the panel exactly on its page and lets the children react again.
 */
#include "ui/pager.h"

#include "engine/orvo_event_listener.h"
#include "platform/log.h"
#include "platform/pointer.h"
#include "ui/touch_area.h"

namespace {

constexpr double PAGE_TIME = 0.3;  // seconds

}  // namespace

Pager::Pager(const Xml& node, bool horizontalScroll, bool verticalScroll)
    : UIObjectSubType_Common(true, true),
      _XML(node),
      _horizontalScroll(horizontalScroll),
      _verticalScroll(verticalScroll) {
    OrvoEventListener::addEventListener(this, GestureEvent::SWIPE, on<&Pager::onSwipe>(this));
    OrvoEventListener::addEventListener(this, GestureEvent::PAN, on<&Pager::hearPan>(this));
    OrvoEventListener::addEventListener(this, Event::REMOVED_FROM_STAGE, on<&Pager::onRemoved>(this));
}

void Pager::addArrows(const Xml& previous, const Xml& next) {
    if (!previous || !next) Log::warn("Pager", "\"" + _XML.text("name") + "\" needs two arrows");
    _previousArrow = addArrow(previous, on<&Pager::onPreviousArrow>(this));
    _nextArrow = addArrow(next, on<&Pager::onNextArrow>(this));
}

Ref<UIButton> Pager::addArrow(const Xml& node, EventListener listener) {
    auto arrow = make<UIButton>(node);
    addChild(arrow);
    OrvoEventListener::addEventListener(arrow.get(), PointerEvent::CLICK, listener);
    // The touch areas get the same listener as the arrow, so a click on them turns the page too.
    for (const auto& area : arrow->touchAreas()) {
        OrvoEventListener::addEventListener(area.get(), PointerEvent::CLICK, listener);
    }
    return arrow;
}

void Pager::onPreviousArrow(Event&) {
    pressPreviousArrow();
}

void Pager::onNextArrow(Event&) {
    pressNextArrow();
}

void Pager::pressPreviousArrow() {
    if (_pageCount > 0) turnTo(_pageCount - 1);
}

void Pager::pressNextArrow() {
    // _numPages is the index of the last page, not their count: with 3 there are pages 0 to 3.
    if (_pageCount < _numPages) turnTo(_pageCount + 1);
}

void Pager::turnTo(int page) {
    if (_isTurning || !mayTurn()) return;
    _isTurning = true;
    // Called while _pageCount still holds the page being left, so an override can compare the two.
    onTurn(page);
    _pageCount = page;
    panToPage(page);
}

void Pager::panToPrevious() {
    // On the first page the number stays 0 and the panel slides back to where it belongs.
    panToPage(_pageCount = std::max(_pageCount - 1, 0));
}

void Pager::panToNext() {
    panToPage(_pageCount = std::min(_pageCount + 1, _numPages));
}

void Pager::panToPage(int page) {
    if (_move) _move->stop();
    _move = Tween::start(this, PAGE_TIME);
    // Later pages lie at negative positions: with a step of 400, page 2 is shown at -800.
    _move->to<&Pager::panelPosition, &Pager::setPanelPosition>(-page * pageStep())->onComplete([this] {
        rest();
    });
}

void Pager::rest() {
    // Both a finished tween and the removal from the stage lead here; with nothing under way,
    // onRest() must not be called.
    if (!_isTurning && !_isDragging) return;
    if (_move) _move->stop();
    _isTurning = _isDragging = false;
    // A move that was stopped halfway would otherwise leave the panel between two pages.
    setPanelPosition(-_pageCount * pageStep());
    setMouseChildren(true);
    onRest();
}

void Pager::onSwipe(Event& event) {
    const Point direction = static_cast<GestureEvent&>(event).offset;
    // A swipe counts only if exactly one direction scrolls. Moving the finger right or down brings
    // the previous page.
    if (_horizontalScroll == _verticalScroll) return;
    const double way = _horizontalScroll ? direction.x : direction.y;
    if (way > 0) pressPreviousArrow();
    if (way < 0) pressNextArrow();
}

void Pager::onPan(GestureEvent& gesture) {
    if (gesture.phase == GestureEvent::Begin) {
        if (_move) _move->stop();
        _isDragging = true;
        // Buttons on the pages must not react to the dragging finger; rest() turns them on again.
        setMouseChildren(false);
        _dragStart = panelPosition();
        onDrag();
    } else if (gesture.phase == GestureEvent::Update) {
        // The finger moves on the stage, which may be scaled.
        const Point way = globalToLocal(gesture.stage) - globalToLocal(gesture.stage - gesture.offset);
        const double position = panelPosition() + (isVertical() ? way.y : way.x);
        // A step that would reach or pass either end is dropped whole: with 3 as the last page and
        // a step of 400, the panel stays between -1200 and 0.
        if (position < 0 && position > -_numPages * pageStep()) setPanelPosition(position);
    } else {
        // The fraction is cut off, so a drag of less than one unit returns to the same page, while
        // one of a whole unit already changes it.
        const int way = int(panelPosition() - _dragStart);
        if (way < 0) return panToNext();
        if (way > 0) return panToPrevious();
        panToPage(_pageCount);
    }
}

void Pager::hearPan(Event& gesture) {
    // Without a panel there is nothing to drag, and panelPosition() would go through a null
    // pointer.
    if (movingPanel()) onPan(static_cast<GestureEvent&>(gesture));
}

// A drag that the pager doesn't see the end of must not keep its buttons dead.
void Pager::onRemoved(Event&) {
    rest();
}

double Pager::panelPosition() const {
    return isVertical() ? movingPanel()->y() : movingPanel()->x();
}

void Pager::setPanelPosition(double position) {
    isVertical() ? movingPanel()->setY(position) : movingPanel()->setX(position);
}
