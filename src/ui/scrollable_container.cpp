/*
 * Builds a paged grid of buttons from an XML node and decides what can be seen and touched as it
 * moves. init reads the sizes, derives the grid, adds background, window and arrows, then lays the
 * buttons out in the moving panel; the order matters, since later steps use what earlier ones have
 * stored. The hooks onTurn, onDrag and onRest switch whole pages on and off by the order of the
 * panel's children. A later init starts by clearing what the former one made.
 */
#include "ui/scrollable_container.h"

#include "assets/asset_manager.h"
#include "engine/gomble_engine.h"
#include "engine/layouts.h"
#include "engine/orvo_event_listener.h"
#include "engine/render_dimensions.h"
#include "platform/numbers.h"
#include "ui/loading_animation.h"
#include "ui/touch_area.h"
#include "ui/ui_anchor_manager.h"
#include "ui/ui_object_library.h"

namespace {

constexpr int ARROW_NEXT_SHADOW_OFFSET = 7;
constexpr double HIT_AREA_CORNER = 20;

// The buttons that are not arrows are the content.
constexpr const char* ARROW_PREVIOUS = "arrow-previous";
constexpr const char* ARROW_NEXT = "arrow-next";

Xml findByType(const Xml& node, const char* element, const char* type) {
    for (const Xml& child : node.children(element)) {
        if (child.attribute("TYPE") == type) return child;
    }
    return {};
}

}  // namespace

ScrollableContainer::ScrollableContainer(const Xml& node, bool horizontalScroll, bool verticalScroll)
    : Pager(node, horizontalScroll, verticalScroll) {
    init();
    OrvoEventListener::addEventListener(this, Event::ADDED_TO_STAGE, on<&ScrollableContainer::onAdded>(this));
}

void ScrollableContainer::init() {
    clear();
    setPosition(_XML.number("x"), _XML.number("y"));
    // Comes before the parts are built, as isLeaderboard goes by the name.
    setName(_XML.text("name"));
    readSizes();
    computeGrid();
    addBackground();
    // Makes _containerPanel, so it has to run before the buttons are laid out in it.
    addWindow();
    for (const Xml& node : _XML.children("Button")) {
        const std::string type = node.attribute("TYPE");
        if (type != ARROW_PREVIOUS && type != ARROW_NEXT) _buttons.push_back(make<UIButton>(node, true));
    }
    if (!isLeaderboard())
        Layouts::layoutByGrid({_buttons.begin(), _buttons.end()}, *_containerPanel, _gridCoordinates);
    GombleEngine::sUIAnchorManager->createMenuScreenAnchorElement(
        this, _XML.text("anchor"), _XML.integer("offsetX"), _XML.integer("offsetY"));
}

// What an earlier build has left.
void ScrollableContainer::clear() {
    // A running move has to end while the panel and the buttons it acts on are still in place.
    rest();
    _pageCount = 0;
    for (const auto& button : _buttons) button->cleanUp();
    _buttons.clear();
    removeChildren();
    GombleEngine::sUIAnchorManager->unregisterAll(this);
}

// computeGrid overwrites the window's size along the pages and the number of cells, so each build
// has to take them from the node again first.
void ScrollableContainer::readSizes() {
    _componentWidth = _XML.integer("componentWidth");
    _componentHeight = _XML.integer("componentHeight");
    _componentSpacingX = _XML.integer("componentSpacingX");
    _componentSpacingY = _XML.integer("componentSpacingY");
    _maskWidth = _XML.integer("maskWidth");
    _maskHeight = _XML.integer("maskHeight");
    _arrowSpacing = _XML.integer("arrowSpacing");
    _numOfComponents = _XML.integer("numOfComponents");
}

// How many cells there is room for, and how many of them make a page. Along the
// way of the pages the window gets exactly as long as they need.
void ScrollableContainer::computeGrid() {
    // Pages side by side, with 840 of room, a window 240 high and cells of 110 by 120 including
    // spacing: 7 columns and 2 rows fit. 19 components need 10 columns, of which 7 are shown, so
    // the window becomes 770 wide and the two pages make _numPages 1.
    const int marginX = int(_XML.number("marginX") * RenderDimensions::getGameWidthRatio());
    const int cellX = _componentWidth + _componentSpacingX, cellY = _componentHeight + _componentSpacingY;
    const int roomX = isVertical()
                          ? _maskWidth
                          : RenderDimensions::getRenderingWidth() - 2 * marginX - _XML.integer("frameWidth");
    const int roomY = isVertical() ? RenderDimensions::getRenderingHeight() - 2 * _XML.integer("marginY") -
                                         _XML.integer("frameHeight")
                                   : _maskHeight;
    _numOfMaxComponentsShownX = int(ratio(roomX, cellX));
    _numOfMaxComponentsShownY = int(ratio(roomY, cellY));
    _numOfComponentsX = _numOfComponentsShownX = _numOfMaxComponentsShownX;
    _numOfComponentsY = _numOfComponentsShownY = _numOfMaxComponentsShownY;
    // At least one page, so that _numPages, being the last index, doesn't fall below 0.
    const auto pages = [](int total, int shown) { return std::max(int(std::ceil(ratio(total, shown))), 1); };
    if (isVertical()) {
        _numOfComponentsY = int(std::ceil(ratio(_numOfComponents, _numOfComponentsX)));
        _numOfComponentsShownY = std::min(_numOfComponentsY, _numOfMaxComponentsShownY);
        _maskHeight = cellY * _numOfComponentsShownY;
        _numPages = pages(_numOfComponentsY, _numOfComponentsShownY) - 1;
    } else {
        _numOfComponentsX = int(std::ceil(ratio(_numOfComponents, _numOfComponentsY)));
        _numOfComponentsShownX = std::min(_numOfComponentsX, _numOfMaxComponentsShownX);
        _maskWidth = cellX * _numOfComponentsShownX;
        _numPages = pages(_numOfComponentsX, _numOfComponentsShownX) - 1;
    }
    // Rounded up to whole rows or columns: 19 components in 2 rows become 20 cells.
    _numOfComponents = _numOfComponentsX * _numOfComponentsY;
    _gridCoordinates =
        Layouts::createGridLayout(_numOfComponents, {.columnsShown = _numOfComponentsShownX,
                                                     .rowsShown = _numOfComponentsShownY,
                                                     .horizontalSpacing = double(_componentSpacingX),
                                                     .verticalSpacing = double(_componentSpacingY),
                                                     .cellWidth = double(_componentWidth),
                                                     .cellHeight = double(_componentHeight),
                                                     .horizontal = !isVertical()});
}

void ScrollableContainer::addBackground() {
    const std::string name = _XML.text("background");
    if (name.empty()) return;
    _background = UIObjectSubType_Image::ofAsset(name);
    addChild(_background);
}

// With a "frame-list" the window takes the finger also between the buttons, and
// lies below the arrows.
void ScrollableContainer::addWindow() {
    _containerPanel = make<UIObjectSubType_Image>(false, true);
    _viewablePanel = make<UIObjectSubType_Image>(false, true);
    _viewablePanel->addChild(_containerPanel);
    auto mask = make<Sprite>();
    mask->graphics().beginFill(0xFF0000);
    mask->graphics().drawRect(0, 0, _maskWidth, _maskHeight);
    _viewablePanel->addMask(mask);

    // Along the pages the window is centred on the container's origin, so a width of 770 starts at
    // -385; across them the node gives the place.
    const Point corner = {isVertical() ? _XML.number("viewableX") : -_maskWidth / 2.0,
                          isVertical() ? -_maskHeight / 2.0 : _XML.number("viewableY")};
    if (findByType(_XML, "subasset", "frame-list")) {
        auto hitArea = make<Sprite>();
        hitArea->graphics().beginFill(0x0000FF, 0);
        hitArea->graphics().drawRoundRect(corner.x, corner.y, _maskWidth, _maskHeight, HIT_AREA_CORNER);
        addChild(hitArea);
        addChild(_viewablePanel);
    }
    addArrows(findByType(_XML, "Button", ARROW_PREVIOUS), findByType(_XML, "Button", ARROW_NEXT));
    placeArrows(corner);
    // Without a frame-list the window comes after the arrows and lies above them.
    if (!_viewablePanel->parent()) addChild(_viewablePanel);

    const Point spare = isLeaderboard() ? Point{} : spareRoom();
    // Sideways the spare room is halved, but only a quarter of it goes above: 40 left over lowers
    // the window by 10.
    _viewablePanel->setPosition(corner.x + spare.x / 2, corner.y + spare.y / 4);
}

// What the cells of a page leave of the window.
Point ScrollableContainer::spareRoom() const {
    // Each column counts its spacing, the last row doesn't. In a vertical grid the window is as
    // high as its rows with all their spacing, so the height left over is one _componentSpacingY.
    const int width = _numOfComponentsShownX * (_componentWidth + _componentSpacingX);
    const int height = _numOfComponentsShownY * (_componentHeight + _componentSpacingY) - _componentSpacingY;
    return {std::abs(double(_maskWidth - width)), std::abs(double(_maskHeight - height))};
}

// Arrows stand beyond the frames at both ends of the window; in a vertical grid
// they are centred on them.
void ScrollableContainer::placeArrows(Point window) {
    const auto centreOf = [&](const char* frame) {
        // The picture is needed only for its width: a frame at x = 10 that is 60 wide has its
        // centre at 40.
        const Xml node = findByType(_XML, "subasset", frame);
        return node.number("x") + AssetManager::getInstance().ImportAsset(node.text("name"))->width() / 2;
    };
    if (isVertical()) {
        const int frame = _XML.integer("frameHeight") + _arrowSpacing;
        _previousArrow->moveTo(centreOf("frame-previous") - _previousArrow->width() / 2,
                               window.y - frame - _previousArrow->height());
        _nextArrow->moveTo(centreOf("frame-next") - _nextArrow->width() / 2, window.y + _maskHeight + frame);
    } else {
        const int frame = _XML.integer("frameWidth") + _arrowSpacing;
        _previousArrow->moveTo(window.x - frame - _previousArrow->width(), _previousArrow->y());
        // The window's width includes the spacing behind its last column, which is taken off again
        // here.
        _nextArrow->moveTo(window.x + _maskWidth + frame - _componentSpacingX - ARROW_NEXT_SHADOW_OFFSET,
                           _nextArrow->y());
    }
    for (const auto& arrow : {_previousArrow, _nextArrow}) {
        for (const auto& area : arrow->touchAreas()) area->updatePosition();
    }
}

bool ScrollableContainer::isLeaderboard() const {
    return name() == UIObjectLibrary::LEADERBOARD;
}

double ScrollableContainer::pageStep() const {
    // Along the pages this is the length computeGrid gave the window, so one step brings in
    // exactly the next page: 7 columns of 110 make 770.
    return isVertical() ? (_componentHeight + _componentSpacingY) * _numOfComponentsShownY
                        : (_componentWidth + _componentSpacingX) * _numOfComponentsShownX;
}

bool ScrollableContainer::mayTurn() const {
    return !LoadingAnimation::getInstance().isShown();
}

void ScrollableContainer::onTurn(int page) {
    // The old page stays visible beside the new one while both slide through the window. The mouse
    // stays off until onRest turns it on again.
    setButtonDraggedState(true);
    setMouseEnabled(false);
    setMouseChildren(false);
    setPageVisibility(true, page);
}

void ScrollableContainer::onDrag() {
    // A drag may go either way, so both neighbours are shown. At the first and the last page the
    // clamp names the current page itself.
    setPageVisibility(true, std::max(_pageCount - 1, 0));
    setPageVisibility(true, std::min(_pageCount + 1, _numPages));
}

void ScrollableContainer::onRest() {
    setMouseEnabled(true);
    setButtonDraggedState(false);
    // Hides all pages, the default page being -1, before the current one is shown; the other way
    // round nothing would be left to see.
    setPageVisibility(false);
    setPageVisibility(true, _pageCount);
}

void ScrollableContainer::setButtonDraggedState(bool dragged) {
    for (const auto& button : _buttons) button->isDragged = dragged;
}

void ScrollableContainer::setPageVisibility(bool show, int page) {
    // Children are counted off in their order, onPage to a page, so they have to be in the panel
    // page by page. With 14 to a page and 20 children, page 1 is 14 to 19: the end is clipped, as
    // the last page may be short.
    const int onPage = _numOfComponentsShownX * _numOfComponentsShownY,
              count = _containerPanel->numChildren();
    const int begin = page < 0 ? 0 : page * onPage, end = page < 0 ? count : std::min(begin + onPage, count);
    for (int i = begin; i < end; ++i) _containerPanel->getChildAt(i)->setVisible(show);
}

void ScrollableContainer::setVisible(bool visible) {
    // Ended first, so that the panel isn't hidden halfway between two pages.
    rest();
    _containerPanel->setVisible(visible);
    for (const auto& button : _buttons) button->enableInteractions(visible);
    if (!visible) return;
    setPageVisibility(false);
    setPageVisibility(true, _pageCount);
}

void ScrollableContainer::onAdded(Event&) {
    reAlign();
}

void ScrollableContainer::reAlign() {
    _pageCount = 0;
    setPanelPosition(0);
}

void ScrollableContainer::cleanUp() {
    clear();
    // The list's type is spelled out because the pointers are of different classes. A part can be
    // null, as _background is when the node has never named one.
    for (UIObjectSubType_Common* part : std::initializer_list<UIObjectSubType_Common*>{
             _previousArrow.get(), _nextArrow.get(), _background.get(), _viewablePanel.get()}) {
        if (part) part->cleanUp();
    }
    Pager::cleanUp();
}
