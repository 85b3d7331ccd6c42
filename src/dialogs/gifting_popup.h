#pragma once

#include "popups/popup.h"

class GiftingList;

// What is on the table for who comes back: the present of the day, and what friends have sent.
class GiftingPopup final : public Popup {
public:
    static constexpr int NB_GIFT_DAYS = 5;

    using Popup::Popup;

    void onDisplay() override;
    GiftingList* list() const;

private:
    Ref<ScrollableElement> createList(const Xml& node, bool horizontal, bool vertical) const override;
    void showDays();
    void showDay(int day, const std::string& picture, const std::string& text = {});
};
