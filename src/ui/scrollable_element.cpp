/*
 * Builds a list of elements of equal size and spreads them over pages. init makes what stands
 * around them and reads the spacings, so it comes before updateList, which starts an empty panel,
 * lets createFromTemplate fill it through addElement, and then derives the number of pages and the
 * panel's position. The page size may depend on the element last measured, so it is computed again
 * for each element and once more at the end.
 */
#include "ui/scrollable_element.h"

#include "assets/xml_data_helper.h"
#include "engine/gomble_engine.h"
#include "platform/numbers.h"
#include "ui/text_objects.h"
#include "ui/ui_anchor_manager.h"

ScrollableElement::ScrollableElement(const Xml& node, bool horizontalScroll, bool verticalScroll)
    : Pager(node, horizontalScroll, verticalScroll) {
    GombleEngine::sUIAnchorManager->createMenuScreenAnchorElement(
        this, node.text("anchor"), node.integer("offsetX"), node.integer("offsetY"));
}

std::vector<AssetFile> ScrollableElement::getAssetBundle(const Xml& node) {
    std::vector<AssetFile> files;
    const auto add = [&](const Xml& element) {
        if (element.child("assetPath")) files.emplace_back(element.text("assetPath"), element.text("name"));
    };
    for (const Xml& child : node.children()) XMLDataHelper::doOnEveryNodeXML(child, add);
    return files;
}

void ScrollableElement::init() {
    // An anchored list gets its place through the anchor manager, with which the constructor has
    // registered it.
    if (!_XML.child("anchor")) setPosition(_XML.number("x"), _XML.number("y"));
    setName(_XML.text("name", "NoNameScrollableElement"));
    _componentSpacingX = _XML.integer("componentSpacingX");
    _componentSpacingY = _XML.integer("componentSpacingY");

    for (const Xml& node : _XML.children("Image")) addChild(UIObjectSubType_Image::fromXML(node));
    for (const Xml& node : _XML.children("TextField")) addChild(createTextObject(node));
    // Put at the bottom, behind images and texts; of several backgrounds the last lies lowest.
    for (const Xml& node : _XML.children("Background")) addChildAt(UIObjectSubType_Image::fromXML(node), 0);
    addArrows(_XML.child("ArrowPrevious"), _XML.child("ArrowNext"));
}

void ScrollableElement::updateList(bool keepPage) {
    // A move must not outlive the panel, which is replaced below.
    rest();
    removeChild(_scrollableList.get());
    _viewPanel = make<UIObjectSubType_Image>(false, true);
    _elementInfo.reset();
    _numOfComponentsTotal = 0;
    computePageSize();  // where the node says it, a list may ask for it while it fills itself
    createFromTemplate();
    addView();

    computePageSize();
    const int onPage = _numOfComponentsShownHorizontal * _numOfComponentsShownVertical;
    // The last page's index: 7 elements with 3 to a page need 3 pages, which gives 2. The max
    // keeps it from falling below 0.
    _numPages = std::max(int(std::ceil(ratio(_numOfComponentsTotal, onPage))) - 1, 0);
    // A kept page may be gone after the update: page 2 becomes 1 when 1 is now the last.
    _pageCount = keepPage ? std::min(_pageCount, _numPages) : 0;
    setPanelPosition(-_pageCount * pageStep());
    for (const Ref<UIButton>& arrow : {_previousArrow, _nextArrow}) {
        if (arrow) arrow->setVisible(_numPages > 0);
    }
}

// The window in front of everything else, cut to its mask.
void ScrollableElement::addView() {
    _scrollableList = make<UIObjectSubType_Image>(false, true);
    _scrollableList->setPosition(_XML.number("ViewableX"), _XML.number("ViewableY"));
    _scrollableList->addChild(_viewPanel);
    auto mask = make<Sprite>();
    mask->graphics().beginFill(0xFF0000);
    mask->graphics().drawRect(0, 0, _XML.number("ViewableWidth"), _XML.number("ViewableHeight"));
    _scrollableList->addMask(mask);
    addChild(_scrollableList);
}

void ScrollableElement::addElement(const Ref<DisplayObject>& element, DisplayObject* measure) {
    // Set before computePageSize, which may divide the window by this element's size.
    _elementInfo = measure ? measure : element.get();
    computePageSize();
    // An element larger than the window gives 0 to a page, and the next lines divide by these
    // numbers.
    const int across = std::max(_numOfComponentsShownHorizontal, 1);
    const int down = std::max(_numOfComponentsShownVertical, 1);
    // Elements fill a page row by row before the next one begins. With 2 across and 3 down, index
    // 7 is on page 1 at place 1: column 3, row 0 when pages lie side by side, or column 1, row 3
    // when they follow downwards.
    const int page = _numOfComponentsTotal / (across * down), place = _numOfComponentsTotal % (across * down);
    const int column = place % across + (isVertical() ? 0 : page * across);
    const int row = place / across + (isVertical() ? page * down : 0);
    element->setPosition(column * (elementWidth() + _componentSpacingX),
                         row * (elementHeight() + _componentSpacingY));
    _viewPanel->addChild(element);
    ++_numOfComponentsTotal;
}

// As the node says, or else as many elements as the window has room for.
void ScrollableElement::computePageSize() {
    // One of the two is enough: the other then counts as 1, and nothing is measured.
    const bool given = _XML.child("ViewableHorizontalElements") || _XML.child("ViewableVerticalElements");
    const auto fit = [&](bool scrolls, const char* window, double size) {
        // Only whole elements count: a window of 500 and an element of 120 give 4. A direction
        // that doesn't scroll has one.
        return scrolls ? int(ratio(_XML.number(window), size)) : 1;
    };
    _numOfComponentsShownHorizontal = given ? _XML.integer("ViewableHorizontalElements", 1)
                                            : fit(_horizontalScroll, "ViewableWidth", elementWidth());
    _numOfComponentsShownVertical = given ? _XML.integer("ViewableVerticalElements", 1)
                                          : fit(_verticalScroll, "ViewableHeight", elementHeight());
}

double ScrollableElement::pageStep() const {
    return isVertical() ? (elementHeight() + _componentSpacingY) * _numOfComponentsShownVertical
                        : (elementWidth() + _componentSpacingX) * _numOfComponentsShownHorizontal;
}

bool ScrollableElement::hasElementSize() const {
    // Either one makes both sizes come from the node instead of the measured element.
    return _XML.child("overrideElementWidth") || _XML.child("overrideElementHeight");
}

double ScrollableElement::elementWidth() const {
    if (hasElementSize()) return _XML.number("overrideElementWidth");
    return _elementInfo ? _elementInfo->width() : 0;
}

double ScrollableElement::elementHeight() const {
    if (hasElementSize()) return _XML.number("overrideElementHeight");
    return _elementInfo ? _elementInfo->height() : 0;
}
