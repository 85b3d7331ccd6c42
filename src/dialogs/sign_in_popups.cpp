// The way into the game: the offer to sign in, the page for it, and whose progress counts.

#include "dialogs/login_popup.h"
#include "dialogs/popup_tools.h"
#include "engine/gomble_engine.h"
#include "platform/app.h"
#include "popups/popup_group.h"
#include "screens/menu_screen.h"
#include "screens/menu_screen_manager.h"
#include "server/data_layer.h"
#include "social/social_network.h"
#include "ui/loading_animation.h"

namespace {

using namespace PopupTools;

void actionAcceptFBConnectPreFacebookPopup() {
    // Has to come before the popup is dismissed: hiding it runs onHide(), which would otherwise
    // take the offer for refused and tell the menu screens so.
    if (auto* offer = as<SignInPopup>(popups().getPopup(PopupIds::POPUP_PRE_FACEBOOK))) offer->accept();
    popups().dismiss(PopupIds::POPUP_PRE_FACEBOOK);
    engine().connectToFacebook();
}

// As a guest, for now.
void actionClosePreFacebookPopup() {
    // Without accept(), so onHide() reports the closing to the menu screens.
    popups().dismiss(PopupIds::POPUP_PRE_FACEBOOK);
}

// The login page is a SignInPopup too, so closing it also goes through SignInPopup::onHide().
void actionCloseFBWindow() {
    popups().dismiss(PopupIds::POPUP_FACEBOOK);
}

void progressionLoss(Popup& popup, const ActionArgs&) {
    LoadingAnimation::getInstance().detach();  // no button reacts behind the busy sign
    popup.say("txt_progressionloss_sub1", "ProgressionLossTitle");
}

// The sign-in is waiting for this answer. Going on resumes it, while cancelling below disconnects
// from Facebook.
void actionProgressionLossContinue() {
    popups().dismiss(PopupIds::POPUP_PROGRESSION_LOSS);
    engine().continueSignIn();
}

void actionProgressionLossCancel() {
    popups().dismiss(PopupIds::POPUP_PROGRESSION_LOSS);
    engine().onFacebookDisconnection();
}

}  // namespace

void SignInPopup::onHide() {
    Popup::onHide();
    // The flag is read and cleared in one step, so an acceptance counts for one closing only. It
    // stands before the test for screens(), so it is cleared even when there are none.
    if (!std::exchange(_isAccepted, false) && screens()) screens()->onFBPopupClosed();
}

LoginPopup::LoginPopup(const Xml& definition) : SignInPopup(definition) {
    const Stage& stage = App::get().stage();
    const double x = definition.integer("webviewX"), y = definition.integer("webviewY");
    // Worked out once, when the popup is built, and left with SocialNetwork for the page. In low
    // resolution the height is what remains below y: a stage 480 high with y at 40 leaves 440.
    // Otherwise the size is fixed.
    SocialNetwork::sFacebookRectangleView =
        GombleEngine::sLowRes ? Rect{x, y, double(stage.stageWidth()), stage.stageHeight() - y}
                              : Rect{x, y, SocialNetwork::sFacebookRectangleViewWidth,
                                     SocialNetwork::sFacebookRectangleViewHeight};
}

void LoginPopup::takePage() {
    // Without a page the popup is shown empty.
    if (SocialNetwork::loginPage()) addChild(SocialNetwork::loginPage());
}

void LoginPopup::onDisplay() {
    Popup::onDisplay();
    takePage();
}

// Both kinds matter here: the accept action casts to SignInPopup, and LoginPopup sets the page's
// rectangle in its constructor.
PopupGroup signInPopups() {
    return {
        .kinds = {{PopupIds::POPUP_PRE_FACEBOOK, PopupGroup::create<SignInPopup>},
                  {PopupIds::POPUP_FACEBOOK, PopupGroup::create<LoginPopup>}},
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
