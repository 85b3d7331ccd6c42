#include "dialogs/rating_popup.h"

#include "dialogs/popup_tools.h"
#include "engine/file_event_library.h"
#include "engine/gomble_engine.h"
#include "engine/orvo_event_listener.h"
#include "popups/popup_group.h"
#include "screens/menu_screen_manager.h"
#include "screens/profile_menu_screen.h"
#include "screens/top_weekly_menu_screen.h"
#include "server/data_layer.h"
#include "sound/sound_manager.h"
#include "story/mission_manager.h"
#include "ui/loading_animation.h"

#include <algorithm>

namespace {

using namespace PopupTools;

void levelRate(Popup& popup, const ActionArgs&) {
    if (auto* rating = as<InteractableGaugePopup>(&popup)) rating->updateHeartContainers(1);
}

void actionRateHeart(const ActionArgs& args) {
    SoundManager::getInstance().playHeartsRatingButton();
    if (InteractableGaugePopup* popup = popups().getRatePopup())
        popup->updateHeartContainers(args.size() > 1 ? args[1].integer() : 1);
}

void actionCloseRatePopup() {
    const std::string state = engine().currentState();
    closeLevel();
    if (state == GombleEngine::STATE_FRIEND_LEVEL) goTo(MenuScreenManager::SCREEN_PROFILEMENU);
    if (state == GombleEngine::STATE_TOPWEEKLY_LEVEL) goTo(MenuScreenManager::SCREEN_TOPWEEKLY);
    popups().hidePopup();
}

// The popup stays, under the busy sign, until the game server has answered.
void actionShareRating() {
    const std::string& owner = engine().EngineMissionManager()->currentOwner;
    MenuScreen* screen = screens()->currentMenuScreen();
    auto* weekly = as<TopWeeklyMenuScreen>(screen);
    auto* profile = as<ProfileMenuScreen>(screen);
    if (!weekly && !profile) {
        DataLayer::getInstance().save();
        return actionCloseRatePopup();
    }
    popups().closeWhenRated();
    LoadingAnimation::getInstance().attach(engine().contentSprite());
    weekly ? weekly->ratePlayedLevel(owner) : profile->ratePlayedLevel(owner);
}

}  // namespace

void InteractableGaugePopup::createButtons() {
    Popup::createButtons();
    for (const auto& button : buttonArray()) {
        if (button->name() == "rate_button_heart_full") _full.push_back(button);
        if (button->name() == "rate_button_heart_empty") _empty.push_back(button);
    }
}

void InteractableGaugePopup::updateHeartContainers(int rating) {
    const int slots = int(std::min(_full.size(), _empty.size()));
    rating = std::clamp(rating, 0, slots);
    for (int i = 0; i < slots; ++i) {
        _full[size_t(i)]->setVisible(i < rating);
        _empty[size_t(i)]->setVisible(i >= rating && rating > 0);
    }
    if (screens()) screens()->rateValue = rating;
}

InteractableGaugePopup* PopupManager::getRatePopup() const {
    return as<InteractableGaugePopup>(getPopup(POPUP_LEVEL_RATE));
}

void PopupManager::closeWhenRated() {
    OrvoEventListener::addEventListener(&DataLayer::getInstance().mEventDispatcher,
                                        FileEventLibrary::LEVEL_RATED,
                                        on<&PopupManager::actionOnLevelRated>(this));
}

void PopupManager::actionOnLevelRated(Event& event) {
    OrvoEventListener::removeEventListener(event.target.get(), event.type,
                                           on<&PopupManager::actionOnLevelRated>(this));
    LoadingAnimation::getInstance().detach();
    actionCloseRatePopup();
}

PopupGroup ratingPopups() {
    return {
        .kinds = {{PopupIds::POPUP_LEVEL_RATE, PopupGroup::create<InteractableGaugePopup>}},
        .setUps = {{PopupIds::POPUP_LEVEL_RATE, levelRate}},
        .actions =
            {
                PopupGroup::action<actionRateHeart>("actionRateHeart"),
                PopupGroup::action<actionShareRating>("actionShareRating"),
                PopupGroup::action<actionCloseRatePopup>("actionCloseRatePopup"),
            },
    };
}
