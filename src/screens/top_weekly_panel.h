#pragma once

#include "screens/top_weekly_map.h"
#include "ui/scrollable_container.h"

// A level of the week to press.
class TopWeeklyMapButton final : public UIButton {
public:
    TopWeeklyMapButton(const Xml& node, const TopWeeklyMap& map);

    const TopWeeklyMap& topWeeklyMap() const { return _map; }
    void refresh();  // what it says of the level's ratings

private:
    const TopWeeklyMap _map;
};

// Turns the levels of the week page by page.
class TopWeeklyPanel final : public ScrollableContainer {
public:
    explicit TopWeeklyPanel(const Xml& node);

    void createMapButtons(const std::vector<TopWeeklyMap>& maps);
    void refresh();
};
