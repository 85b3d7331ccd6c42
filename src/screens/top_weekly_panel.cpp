/*
 * Makes a button for each level of the week whose document has come and lays them out in a grid.
 * createMapButtons fills the panel; refresh then has the buttons show their hearts, their number
 * of ratings and the mark of a level that can still be rated, and can be repeated whenever these
 * may have changed.
 */
#include "screens/top_weekly_panel.h"

#include "engine/layouts.h"
#include "engine/loc_manager.h"
#include "screens/map_list.h"
#include "server/level_loader.h"
#include "ui/ui_object_library.h"

TopWeeklyMapButton::TopWeeklyMapButton(const Xml& node, const TopWeeklyMap& map)
    : UIButton(node, true), _map(map) {
    if (!mSubAssetContainers_TextField.empty())
        mSubAssetContainers_TextField.front()->changeText(map.mapXML.child("LevelName").text("name"));
    MapList::showSketch(*this, _map.userID, int(_map.levelID));
}

void TopWeeklyMapButton::refresh() {
    setVisibleMeter(_map.rating);
    LocManager& texts = LocManager::getInstance();
    // Set first, since the text fetched next is filled in with it.
    texts.registerVar("numberViews", int(_map.numberOfRating));
    if (mAmountViewsText) mAmountViewsText->changeText(texts.getStringByID("NumberViewsMap"));
    if (auto* mark = findImageObject(UIObjectLibrary::IMG_UNRATED_LEVEL_HEART))
        mark->setVisible(LevelLoader::getInstance().isTopWeeklyLevelRatable(_map.userID, int(_map.levelID)));
}

TopWeeklyPanel::TopWeeklyPanel(const Xml& node) : ScrollableContainer(node, true) {}

void TopWeeklyPanel::createMapButtons(const std::vector<TopWeeklyMap>& maps) {
    // The old count goes first so that a repeated call doesn't leave two, and the new one has to
    // be there before init() runs.
    _XML.remove(_XML.child("numOfComponents"));
    _XML.append("numOfComponents", std::to_string(maps.size()));
    init();
    const Xml button = _XML.child("TemplateButton").child("Button");
    for (const TopWeeklyMap& map : maps) {
        if (map.mapXML) _buttons.push_back(make<TopWeeklyMapButton>(button, map));
    }
    Layouts::layoutByGrid({_buttons.begin(), _buttons.end()}, *_containerPanel, _gridCoordinates);
    setPageVisibility(false);
    setPageVisibility(true, pageCount());
}

void TopWeeklyPanel::refresh() {
    // The cast relies on _buttons holding what createMapButtons put there.
    for (const auto& button : _buttons) as<TopWeeklyMapButton>(button)->refresh();
}
