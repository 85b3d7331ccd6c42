#pragma once

#include "ui/ui_button.h"

class GestureEvent;

// What lists and grids have in common: a panel that moves behind a window by whole
// pages, at the press of an arrow, with a swipe, or dragged and let go.
class Pager : public UIObjectSubType_Common {
public:
    int pageCount() const { return _pageCount; }  // the page that is shown, from 0

    // One page on or back. An arrow, a swipe and the end of a drag come here; at the
    // first and the last page nothing happens.
    virtual void pressPreviousArrow();
    virtual void pressNextArrow();
    virtual void panToPrevious();
    virtual void panToNext();
    virtual void onPan(GestureEvent& gesture);

protected:
    Pager(const Xml& node, bool horizontalScroll, bool verticalScroll);

    virtual DisplayObject* movingPanel() const = 0;
    virtual double pageStep() const = 0;  // from one page to the next

    // What a kind of pager changes while its panel moves.
    virtual bool mayTurn() const { return true; }
    virtual void onTurn(int /*page*/) {}  // an arrow or a swipe turns to this page
    virtual void onDrag() {}              // a drag begins
    virtual void onRest() {}              // the panel has arrived

    // Along the way that pages follow each other; across when both flags are set.
    bool isVertical() const { return _verticalScroll && !_horizontalScroll; }
    double panelPosition() const;
    void setPanelPosition(double position);
    // Ends a move at once, if there is one, with the panel at its page.
    void rest();

    void addArrows(const Xml& previous, const Xml& next);

    Xml _XML;
    bool _horizontalScroll, _verticalScroll;
    int _numPages = 0;  // the last page's index
    int _pageCount = 0;
    Ref<UIButton> _previousArrow, _nextArrow;

private:
    void turnTo(int page);
    void panToPage(int page);
    Ref<UIButton> addArrow(const Xml& node, EventListener listener);
    void onPreviousArrow(Event& event);
    void onNextArrow(Event& event);
    void onSwipe(Event& gesture);
    void hearPan(Event& gesture);
    void onRemoved(Event& event);

    Ref<Tween> _move;
    bool _isTurning = false;   // by an arrow or a swipe
    bool _isDragging = false;  // also on the way back from a drag
    double _dragStart = 0;
};
