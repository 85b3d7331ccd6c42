/*
 * Collects the popup groups into one list. A new group needs both a declaration here and an entry
 * in the list: with the declaration alone it compiles, but its kinds, set-ups and actions aren't
 * in what popupGroups returns.
 */
#include "popups/popup_group.h"

// Each has a file of its own.
PopupGroup blockerPopups();
PopupGroup endOfLevelPopups();
PopupGroup giftingPopups();
PopupGroup interstitialPopups();
PopupGroup levelRoad();
PopupGroup promoPopups();
PopupGroup serverPopups();
PopupGroup shopPopups();
PopupGroup signInPopups();
PopupGroup unlockPurchases();

const std::vector<PopupGroup>& popupGroups() {
    // Built at the first call and kept, so the returned reference stays valid and each group
    // function runs once from here.
    static const std::vector<PopupGroup> groups = {
        blockerPopups(),       //
        endOfLevelPopups(),    //
        giftingPopups(),       //
        interstitialPopups(),  //
        levelRoad(),           //
        promoPopups(),         //
        serverPopups(),        //
        shopPopups(),          //
        signInPopups(),        //
        unlockPurchases(),     //
    };
    return groups;
}
