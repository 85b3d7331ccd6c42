#pragma once

#include "ui/pager.h"

// A grid of buttons that is turned by pages. Only the buttons of the current page
// are shown, and those of the next one while it moves.
//
// Named "leaderboard", it leaves the layout of its buttons to its subclass.
class ScrollableContainer : public Pager {
public:
    explicit ScrollableContainer(const Xml& node, bool horizontalScroll = false, bool verticalScroll = false);

    // Builds everything anew, also after a change of the node.
    void init();

    const std::vector<Ref<UIButton>>& buttonArray() const { return _buttons; }

    // Shows or hides what is on a page, or on all of them.
    void setPageVisibility(bool show, int page = -1);
    // The buttons only; background and arrows stay.
    void setVisible(bool visible) override;
    void cleanUp() override;

protected:
    // It was put on the stage again: back to the first page.
    virtual void reAlign();
    virtual void setButtonDraggedState(bool dragged);

    DisplayObject* movingPanel() const override { return _containerPanel.get(); }
    double pageStep() const override;
    bool mayTurn() const override;
    void onTurn(int page) override;
    void onDrag() override;
    void onRest() override;

    std::vector<Ref<UIButton>> _buttons;
    std::vector<Point> _gridCoordinates;         // of the cells, in the panel
    Ref<UIObjectSubType_Image> _viewablePanel;   // the window
    Ref<UIObjectSubType_Image> _containerPanel;  // holds the buttons and moves
    Ref<UIObjectSubType_Image> _background;

    int _componentWidth = 0, _componentHeight = 0;  // of a cell
    int _componentSpacingX = 0, _componentSpacingY = 0;
    int _maskWidth = 0, _maskHeight = 0;  // of the window
    int _arrowSpacing = 0;
    int _numOfComponents = 0;                                          // cells, in whole columns or rows
    int _numOfComponentsX = 0, _numOfComponentsY = 0;                  // of the whole grid
    int _numOfComponentsShownX = 0, _numOfComponentsShownY = 0;        // of a page
    int _numOfMaxComponentsShownX = 0, _numOfMaxComponentsShownY = 0;  // that the screen has room for

private:
    void clear();
    void readSizes();
    void computeGrid();
    void addBackground();
    void addWindow();
    void placeArrows(Point window);
    Point spareRoom() const;
    bool isLeaderboard() const;
    void onAdded(Event& event);
};
