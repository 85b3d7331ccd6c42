#include "popups/popup_group.h"

PopupGroup blockerPopups();
PopupGroup giftingPopups();
PopupGroup promoPopups();
PopupGroup shopPopups();
PopupGroup unlockPurchases();

const std::vector<PopupGroup>& popupGroups() {
    static const std::vector<PopupGroup> groups = {
        shopPopups(), unlockPurchases(), blockerPopups(), promoPopups(), giftingPopups(),
    };
    return groups;
}
