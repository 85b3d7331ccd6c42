#include "popups/popup_group.h"

// Each has a file of its own.
PopupGroup blockerPopups();
PopupGroup endOfLevelPopups();
PopupGroup giftingPopups();
PopupGroup interstitialPopups();
PopupGroup levelRoad();
PopupGroup promoPopups();
PopupGroup shopPopups();
PopupGroup unlockPurchases();

const std::vector<PopupGroup>& popupGroups() {
    static const std::vector<PopupGroup> groups = {
        blockerPopups(),       //
        endOfLevelPopups(),    //
        giftingPopups(),       //
        interstitialPopups(),  //
        levelRoad(),           //
        promoPopups(),         //
        shopPopups(),          //
        unlockPurchases(),     //
    };
    return groups;
}
