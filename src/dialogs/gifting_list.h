#pragma once

#include "economy/loot.h"
#include "popups/popup_button.h"
#include "ui/scrollable_element.h"

// What friends have sent and what they ask for, a row each. The rows are written in the popup's file: a
// template of pictures, texts and a button for each kind.
class GiftingList final : public ScrollableElement {
public:
    // Presents that may hold energy, each day; those after them hold hearts in its place.
    static constexpr int MAXIMUM_DAILY_ENERGY_GIFTS = 5;

    using ScrollableElement::ScrollableElement;

    void updateOpenedGift(int gift);  // the player opens it, and its friend gets one back
    void updateStaffRequest(int row, const std::string& friendId, const std::string& blockerId);

private:
    struct Row {
        Ref<UIObjectSubType_Image> picture;  // what is in the gift, once it is open
        Ref<UIObjectSubType_Text> words;     // who sent it, and then also what it is
        Ref<PopupButton> button;
    };

    void createFromTemplate() override;
    Row& addRow(const char* kind);
    static void keepEnergyLimit(Loot& loot);
    static void showContent(Row& row, const std::string& lootType);

    std::vector<Row> _rows;
    size_t _firstGift = 0;  // its row
};
