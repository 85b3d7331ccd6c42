#include "dialogs/rating_popup.h"

#include "dialogs/popup_tools.h"
#include "engine/gomble_engine.h"
#include "play/played_level.h"
#include "popups/popup_group.h"
#include "screens/menu_screen_manager.h"
#include "server/level_loader.h"
#include "social/post_manager.h"
#include "social/social_network.h"
#include "sound/sound_manager.h"
#include "ui/loading_animation.h"

#include <algorithm>

namespace {

using namespace PopupTools;

InteractableGaugePopup* getRatePopup() {
    return as<InteractableGaugePopup>(popups().getPopup(PopupIds::POPUP_LEVEL_RATE));
}

void levelRate(Popup& popup, const ActionArgs&) {
    if (auto* rating = as<InteractableGaugePopup>(&popup)) rating->updateHeartContainers(1);
}

void actionRateHeart(const ActionArgs& args) {
    SoundManager::getInstance().playHeartsRatingButton();
    if (InteractableGaugePopup* popup = getRatePopup())
        popup->updateHeartContainers(args.size() > 1 ? args[1].integer() : 1);
}

void actionCloseRatePopup() {
    popups().dismiss(PopupIds::POPUP_LEVEL_RATE);
    leaveLevel();
}

// The popup stays, under the busy sign, until the game server has answered.
void actionShareRating() {
    const PlayedLevel* level = engine().EnginePlayedLevel();
    if (!level) return actionCloseRatePopup();
    if (SocialNetwork::isFriendFacebookID(level->owner)) {
        PostManager::getInstance().shareRateLevelFriend(level->owner, level->settings.name());
    } else {
        PostManager::getInstance().shareRateLevelRandom();
    }
    const auto leave = [] {
        popups().celebrateSending();  // its owner gets the hearts
        actionCloseRatePopup();
    };
    LevelLoader::getInstance().setLevelRating(level->owner, level->mapID, screens()->rateValue,
                                              BusySign::until(engine().contentSprite(), leave));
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
