#pragma once

#include "server/custom_level_data.h"
#include "ui/scrollable_element.h"
#include "ui/ui_button.h"

// The levels of a player's page: those that the player built ("userMaps") or rated last
// ("userRatedMaps"). Empty places fill the last page.
class MapList final : public ScrollableElement {
public:
    explicit MapList(const Xml& node);

    // How often a level was played and how well it is liked, on its button.
    static void showFigures(UIButton& button, const CustomLevelData& level);
    // A level can't be seen before it is loaded: one of the sketches stands for it, always the same.
    static void showSketch(UIButton& button, const std::string& ownerID, int levelID);

private:
    void onLevelRated(Event&) { refreshUnratedHearts(); }
    void refreshUnratedHearts();  // which levels still wait for the player's rating
    void createFromTemplate() override;
    void addLevel(const CustomLevelData& level);
    void addFiller(bool asksForLevel);
    Ref<UIButton> createButton(const Xml& node, const CustomLevelData& level);
    bool showsRated() const;  // by whoever built them

    std::vector<Ref<UIButton>> _mapButtons;
};
