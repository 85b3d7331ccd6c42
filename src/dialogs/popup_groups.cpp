#include "popups/popup_group.h"

// Each has a file of its own.
PopupGroup blockerPopups();
PopupGroup challengePopups();
PopupGroup editorPopups();
PopupGroup endOfLevelPopups();
PopupGroup friendPopups();
PopupGroup giftingPopups();
PopupGroup interstitialPopups();
PopupGroup lessonPopups();
PopupGroup levelRoad();
PopupGroup newsPopups();
PopupGroup promoPopups();
PopupGroup ratingPopups();
PopupGroup serverPopups();
PopupGroup settingsPopups();
PopupGroup sharePopups();
PopupGroup shopPopups();
PopupGroup signInPopups();
PopupGroup unlockPurchases();

const std::vector<PopupGroup>& popupGroups() {
    static const std::vector<PopupGroup> groups = {
        blockerPopups(),       //
        challengePopups(),     //
        editorPopups(),        //
        endOfLevelPopups(),    //
        friendPopups(),        //
        giftingPopups(),       //
        interstitialPopups(),  //
        lessonPopups(),        //
        levelRoad(),           //
        newsPopups(),          //
        promoPopups(),         //
        ratingPopups(),        //
        serverPopups(),        //
        settingsPopups(),      //
        sharePopups(),         //
        shopPopups(),          //
        signInPopups(),        //
        unlockPurchases(),     //
    };
    return groups;
}
