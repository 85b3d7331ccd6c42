// The buttons that lead from a level on, back or again, and out of the game.

#include "dialogs/popup_tools.h"
#include "economy/heart_system.h"
#include "engine/game_clock.h"
#include "engine/gomble_engine.h"
#include "platform/app.h"
#include "platform/storage.h"
#include "play/interstitial.h"
#include "play/map_manager.h"
#include "player/saved_game.h"
#include "popups/popup_group.h"
#include "screens/menu_screen_manager.h"
#include "screens/profile_menu_screen.h"
#include "server/data_layer.h"
#include "server/level_loader.h"
#include "social/social_network.h"
#include "sound/sound_manager.h"

namespace {

using namespace PopupTools;

// Unlike a bare leaveLevel(), this also stops the background music and hides the popup.
void leaveToBoard() {
    SoundManager::getInstance().stopBgMusic();
    popups().hidePopup();
    leaveLevel();
}

// Levels of other players are rated once, and not by their own builder or by a guest.
void rateOrLeave(const std::string& owner, bool isRatable) {
    const User* player = SocialNetwork::currentPlayer();
    // A missing player is the guest. Only the other path hides the popup here, to put the rating
    // popup in its place.
    if (!player || player->id == owner || !isRatable) return leaveLevel();
    popups().hidePopup();
    popups().showPopup(PopupIds::POPUP_LEVEL_RATE);
}

// A friend's level that was played to its end earns a heart, once a day for each friend.
void addHeartFromVisit() {
    auto* profile = screens() ? as<ProfileMenuScreen>(screens()->currentMenuScreen()) : nullptr;
    const User* player = SocialNetwork::currentPlayer();
    // The friend is taken from the profile screen and not from the level, so that screen must be
    // the current one and hold an id other than the player's own.
    if (!profile || !player || profile->mUserID.empty() || profile->mUserID == player->id) return;
    SavedGame& progress = SavedGame::getInstance();
    // A copy: the new time below reaches the saved game only through setLastFriendVisit().
    std::map<std::string, double> visits = progress.getLastFriendVisit();
    const double now = GameClock::serverNow();
    const auto last = visits.find(profile->mUserID);
    // The day is counted from the last visit that earned a heart, not from midnight, and exactly
    // ONE_DAY later is still too early. A visit that earns nothing leaves the time as it was.
    if (last != visits.end() && now <= last->second + GombleEngine::ONE_DAY) return;
    // This limit holds across all friends. It is checked before the visit is noted, so a friend
    // visited after the limit is reached isn't used up for the day.
    if (progress.getNumberDailyHearts() >= HeartSystem::MAXIMUM_DAILY_VISIT_HEARTS) return;

    GombleEngine::sHeartSystem->addHearts(HeartSystem::HEART_AMOUNT_PER_VISIT);
    visits[profile->mUserID] = now;
    progress.setLastFriendVisit(std::move(visits));
    progress.setNumberDailyHearts(progress.getNumberDailyHearts() + 1);
    // One save after the heart, the time and the count have changed, so that they are written
    // together.
    DataLayer::getInstance().save();
    profile->showHeartReward = true;
}

void actionContinue(const ActionArgs& args) {
    using Kind = PlayedLevel::Kind;
    const PlayedLevel* level = engine().EnginePlayedLevel();
    if (!level) return;
    switch (level->kind) {
        case Kind::Friends:
            // Comes before rateOrLeave(), which may leave the level, and doesn't depend on whether
            // the level can be rated.
            addHeartFromVisit();
            return rateOrLeave(level->owner,
                               LevelLoader::getInstance().isFriendLevelRatable(level->owner, level->mapID));
        case Kind::TopWeekly:
            return rateOrLeave(
                level->owner, LevelLoader::getInstance().isTopWeeklyLevelRatable(level->owner, level->mapID));
        case Kind::Challenge:
            popups().hidePopup();
            // The arguments of the button are passed on unchanged to the next popup.
            return popups().showPopup(PopupIds::POPUP_WIN_CHALLENGE, args);
        case Kind::Featured:
            return leaveLevel();
        default:
            return leaveToBoard();
    }
}

// Only a level of the story costs energy again.
void actionReplayLevel() {
    // The popup is hidden even when there is no level to play again. A level outside the story
    // restarts at once, while one of the story goes back through the interstitial popup, where the
    // energy is spent.
    PlayedLevel* level = engine().EnginePlayedLevel();
    popups().hidePopup();
    if (!level) return;
    if (!level->isOfStory()) return engine().EngineMapManager()->playAgain();
    showInterstitialPopup(Interstitial::Retry, level);
}

void actionResumeGameplay() {
    engine().resumeApp();
}

void actionClosePopup() {
    popups().hidePopup();
    refreshHud();
}

void actionReturnToChapterScreen() {
    goTo(MenuScreenManager::SCREEN_CHAPTER);
}

void actionReturnToChapterScreenAndClosePopup() {
    // Hidden before the screen changes, so that the popup doesn't stay up over the chapter screen.
    popups().hidePopup();
    actionReturnToChapterScreen();
}

void actionReturnToPreviousScreen() {
    goToPreviousScreen();
}

// The shade beside a popup's content, and an offer at the gate that is there no more.
void onlyClose() {}

// The progress is written once more, so that whoever leaves knows.
void exitApplication(Popup& popup, const ActionArgs&) {
    DataLayer::getInstance().saveHere();
    using Storage::Trouble;
    // Asked after saveHere(), so that the answer takes in the write just made. A full disk has its
    // own text; other troubles share one.
    const Trouble trouble = Storage::trouble();
    popup.say("txt_exit_text", trouble == Trouble::None       ? "ExitText"
                               : trouble == Trouble::DiskFull ? "ExitDiskFull"
                                                              : "ExitNotWritten");
}

void actionExitApplication() {
    App::get().exit();
}

}  // namespace

PopupGroup levelRoad() {
    return {
        .setUps = {{PopupIds::POPUP_EXIT_APPLICATION, exitApplication}},
        .actions =
            {
                PopupGroup::action<actionContinue>("actionContinue"),
                PopupGroup::action<actionReplayLevel>("actionReplayLevel"),
                PopupGroup::action<actionResumeGameplay>("actionResumeGameplay"),
                PopupGroup::action<actionClosePopup>("actionClosePopup"),
                PopupGroup::action<actionReturnToChapterScreen>("actionReturnToChapterScreen"),
                PopupGroup::action<actionReturnToChapterScreenAndClosePopup>(
                    "actionReturnToChapterScreenAndClosePopup"),
                PopupGroup::action<actionReturnToPreviousScreen>("actionReturnToPreviousScreen"),
                PopupGroup::action<onlyClose>("actionBackdropPressed"),
                PopupGroup::action<onlyClose>("actionBuyPeppersEndGate"),
                PopupGroup::action<actionExitApplication>("actionExitApplication"),
            },
    };
}
