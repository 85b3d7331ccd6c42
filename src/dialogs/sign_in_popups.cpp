// The way into the game: the offer to sign in, the page for it, and whose progress counts.

#include "dialogs/popup_tools.h"
#include "engine/gomble_engine.h"
#include "popups/popup_group.h"
#include "screens/menu_screen.h"
#include "screens/menu_screen_manager.h"
#include "server/data_layer.h"
#include "social/social_network.h"
#include "ui/loading_animation.h"

namespace {

using namespace PopupTools;

void actionAcceptFBConnectPreFacebookPopup() {
    popups().hidePopup();
    engine().connectToFacebook();
}

// As a guest, for now.
void actionClosePreFacebookPopup() {
    screens()->onFBPopupClosed();
}

void actionCloseFBWindow() {
    SocialNetwork::closeFBScreen();
    screens()->onFBPopupClosed();
}

void progressionLoss(Popup& popup, const ActionArgs&) {
    LoadingAnimation::getInstance().detach();  // no button reacts behind the busy sign
    popup.say("txt_progressionloss_sub1", "ProgressionLossTitle");
}

void actionProgressionLossContinue() {
    LoadingAnimation::getInstance().attach(screens()->currentMenuScreen());
    DataLayer::getInstance().continueServerLoad();
}

void actionProgressionLossCancel() {
    engine().onFacebookDisconnection();
}

}  // namespace

PopupGroup signInPopups() {
    return {
        .setUps = {{PopupIds::POPUP_PROGRESSION_LOSS, progressionLoss}},
        .actions =
            {
                PopupGroup::action<actionAcceptFBConnectPreFacebookPopup>(
                    "actionAcceptFBConnectPreFacebookPopup"),
                PopupGroup::action<actionClosePreFacebookPopup>("actionClosePreFacebookPopup"),
                PopupGroup::action<actionCloseFBWindow>("actionCloseFBWindow"),
                PopupGroup::action<actionProgressionLossContinue>("actionProgressionLossContinue"),
                PopupGroup::action<actionProgressionLossCancel>("actionProgressionLossCancel"),
            },
    };
}
