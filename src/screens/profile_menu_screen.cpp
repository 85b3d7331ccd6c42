/*
 * Shows the levels one player built and rated, on the player's own page or on a friend's;
 * isOwnPage compares mUserID with the current player to tell which. A visit begins in
 * accessFriendProfile, which sets mUserID, asks LevelLoader for the levels and has openPage switch
 * screens once both answers are in. onDisplay then fills lists, fixed buttons and title from what
 * LevelLoader holds. The actions take their target from the pressed button or from mUserID, so
 * mUserID has to be right before the page is displayed.
 */
#include "screens/profile_menu_screen.h"

#include "board/menu_hud.h"
#include "board/progress_bar_manager.h"
#include "engine/file_event_library.h"
#include "engine/game_clock.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "play/map_manager.h"
#include "popups/popup_manager.h"
#include "screens/menu_habits.h"
#include "screens/menu_screen_manager.h"
#include "server/data_layer.h"
#include "server/level_loader.h"
#include "server/login.h"
#include "server/telemetry_manager.h"
#include "social/post_manager.h"
#include "social/social_network.h"
#include "story/mission_manager.h"
#include "story/unlock_manager.h"
#include "story/unlockables.h"
#include "ui/loading_animation.h"
#include "ui/ui_object_library.h"

namespace {

// The levels that were built, and those that were rated; either may come first.
constexpr const char* ANSWERS[] = {FileEventLibrary::FRIEND_LEVELS_LOADED,
                                   FileEventLibrary::FRIEND_LAST_RATED_LEVELS_LOADED};

}  // namespace

void ProfileMenuScreen::populateMenuScreen() {
    MenuScreen::populateMenuScreen();
    for (const Xml& node : _XMLData.children("ScrollableElement")) {
        const std::string name = node.text("name");
        if (name != "userMaps" && name != "userRatedMaps") continue;
        // Other scrollable elements get no list here. If a name occurs twice, both lists are added
        // as children, but only the later one is kept and updated in onDisplay.
        const auto list = make<MapList>(node);
        list->init();
        addChild(list);
        (name == "userMaps" ? _userMaps : _userRatedMaps) = list;
    }
}

// False while no current player is known: the page then counts as somebody else's.
bool ProfileMenuScreen::isOwnPage() const {
    const User* player = SocialNetwork::currentPlayer();
    return player && player->id == mUserID;
}

void ProfileMenuScreen::accessFriendProfile(const ActionArgs& args) {
    if (!Login::getInstance().isConnected()) return engine().onFacebookReconnection();
    const std::string user = args[0].object<UIButton>()->mUserID;
    const User* player = SocialNetwork::currentPlayer();
    const bool isOwn = player && player->id == user;
    // A button without a user leads nowhere. The player's own page stays shut until BUILD_EDITOR
    // is unlocked; a friend's page doesn't depend on that.
    if (user.empty() || (isOwn && !engine().EngineUnlockManager()->isSocialElementUnlock(
                                      UnlockableSocialElement::BUILD_EDITOR)))
        return;

    MenuScreen* current = engine().EngineMenuScreenManager()->currentMenuScreen();
    engine().EngineMenuScreenManager()->leadBackHere(*this);
    // Set before the request goes out, because isOwnPage, the title and the fallback for a level's
    // owner read it once the page opens.
    mUserID = user;
    auto open = BusySign::until(current, [this] { openPage(); });
    // How many answers are still missing, from 2 down to 0. It is shared because both listeners
    // must lower the same number, and each has its own copy of the lambda.
    const auto openParts = std::make_shared<int>(int(std::size(ANSWERS)));
    for (const char* answer : ANSWERS) {
        // Each listener waits for its own answer or for an error. If both are still waiting, one
        // error reaches both, brings the count from 2 to 0 and opens the page. If one answer has
        // already come, the error stands in for the other. So a failed request still leads to the
        // page instead of leaving the player waiting.
        Visit::hearOnce(DataLayer::getInstance().mEventDispatcher, {answer, FileEventLibrary::SERVER_ERROR},
                        [open, openParts](Event& event) mutable {
                            // The loader may still hold the levels of the player visited before,
                            // which would otherwise appear on this player's page.
                            if (event.type == FileEventLibrary::SERVER_ERROR)
                                LevelLoader::getInstance().mFriendsLevels.clear();
                            if (--*openParts == 0) open();
                        });
    }
    // Comes after the listeners are in place, so that no answer can arrive unheard.
    LevelLoader::getInstance().loadFriendsMaps(user);
}

// Also over another player's page: then it is shown anew.
void ProfileMenuScreen::openPage() {
    MenuScreenManager& screens = *engine().EngineMenuScreenManager();
    // Here the old screen and the new one are the same object, so the base class's part of hiding
    // is run by hand before the screen is shown again.
    if (screens.currentMenuScreen() == this) MenuScreen::onHide();
    screens.switchWindow(this, screens.currentMenuScreen());
}

void ProfileMenuScreen::onDisplay() {
    TelemetryManager::addData(isOwnPage() ? TelemetryMetric::SCREEN_MY_LEVELS
                                          : TelemetryMetric::SCREEN_VISITING_FRIENDS);
    MenuScreen::onDisplay();
    playMenuMusic();
    for (const auto& list : {_userMaps, _userRatedMaps}) {
        // A list is null when the screen's data has no element of that name.
        if (list) list->updateList();
    }
    fillFixedButtons();
    GombleEngine::sMenuHud->display(
        this, MenuHUD::FLAG_SHOW_LEADERBOARD_HEART | MenuHUD::FLAG_SHOW_VS_BUTTON | MenuHUD::FLAG_SHOW_TOP);
    showTitle();
    setButtonVisibilty(!isOwnPage(), UIObjectLibrary::PROFILE_BUTTON_SENDGIFT);
    for (const char* gauge :
         {ProgressBarManager::PROGRESSBAR_PEPPER_LEVEL, ProgressBarManager::PROGRESSBAR_HEART_LEVEL}) {
        if (ProgressBar* bar = ProgressBarManager::getInstance().getBar(gauge)) bar->setVisible(isOwnPage());
    }
    // Reading the flag also clears it, so the reward pops up at one display and not again until
    // the flag is set anew.
    if (std::exchange(showHeartReward, false))
        engine().EnginePopupManager()->showPopup(PopupManager::POPUP_HEART_REWARD);
    teachHearts();
}

void ProfileMenuScreen::showTitle() {
    auto* title = findContainer_TextField("txt_level_created");
    if (!title) return;
    LocManager& texts = LocManager::getInstance();
    // Registered before the text is fetched, so that the name is there when the text is looked up.
    if (!isOwnPage()) texts.registerVar("profileName", SocialNetwork::getFriendFirstName(mUserID));
    title->changeText(texts.getStringByID(isOwnPage() ? "CurrentUserCreatedMaps" : "UserCreatedMaps"));
}

// Level buttons that stand on the screen itself take the first levels of each kind.
void ProfileMenuScreen::fillFixedButtons() {
    const LevelLoader& loader = LevelLoader::getInstance();
    const std::pair<const char*, const LevelLoader::Levels&> kinds[] = {
        {UIObjectLibrary::PROFILE_BUTTON, loader.mFriendsLevels},
        {UIObjectLibrary::LAST_RATED_BUTTON, loader.mFriendsLastRatedLevels}};
    for (const auto& [name, levels] : kinds) {
        // Index of the next level to hand out, counted anew for each kind. With three buttons and
        // two levels, the first two buttons take levels 0 and 1; at the third, next is 2, so it is
        // hidden and keeps its old ids unseen.
        size_t next = 0;
        for (UIButton* button : getButtons()) {
            // The kind only has to occur somewhere in the button's name, so names with something
            // added to it match as well.
            if (button->name().find(name) == std::string::npos) continue;
            button->setVisible(next < levels.size());
            if (next == levels.size()) continue;
            const CustomLevelData& level = levels[next++];
            button->mMapID = level.levelID;
            // A level that names no owner is taken to belong to the player whose page this is.
            button->mOwnerID = level.ownerID.empty() ? mUserID : level.ownerID;
            MapList::showFigures(*button, level);
        }
    }
}

// Serves both kinds of level button. A rated level may be somebody else's work, which is why the
// owner comes from the button first and from mUserID only if the button has none.
void ProfileMenuScreen::playLevel(const ActionArgs& args) {
    if (!Login::getInstance().isConnected()) return engine().onFacebookReconnection();
    const auto* button = args[0].object<UIButton>();
    const auto level = make<PlayedLevel>(PlayedLevel::Kind::Friends);
    level->owner = button->mOwnerID.empty() ? mUserID : button->mOwnerID;
    level->mapID = button->mMapID;
    engine().EngineMapManager()->play(level);
}

void ProfileMenuScreen::sendGift() {
    engine().EnginePopupManager()->showPopup(PopupManager::POPUP_SENDGIFT_FRIEND, {Value::List{mUserID}});
}

// Everybody is chosen at first, and whom the button stands for.
void ProfileMenuScreen::addFriend(const ActionArgs& args) {
    if (!Login::getInstance().isConnected()) return engine().onFacebookReconnection();
    engine().EnginePopupManager()->showPopup(
        PopupManager::POPUP_ADD_FRIEND,
        {Value::List{"SelectAll"}, Value::List{args[0].object<UIButton>()->mUserID}});
}

void ProfileMenuScreen::postToWallCreateLevel(const ActionArgs& args) {
    PostManager::getInstance().shareCreateLevelFriend(mUserID);
    auto* button = args[0].object<UIButton>();
    // Switched off and dimmed right after posting, so that a second press doesn't post again.
    button->setMouseEnabled(false);
    button->setAlpha(UIButton::DISABLE_BUTTON_ALPHA_VALUE);
    // Noted only if this user's data is at hand. The server's time is cut to a whole number, since
    // the field holds text.
    if (User* user = SocialNetwork::getUserData(mUserID))
        user->sessionTimestamp = std::to_string(int64_t(GameClock::serverNow()));
}

const NamedActions& ProfileMenuScreen::namedActions() const {
    // Built at the first call and then shared by every later one. The base class's names are
    // handed in, so its actions stay reachable from this screen.
    static const NamedActions names(
        MenuScreen::namedActions(),
        {
            action<&ProfileMenuScreen::accessFriendProfile>("accessFriendProfile"),
            action<&ProfileMenuScreen::addFriend>("addFriend"),
            action<&ProfileMenuScreen::sendGift>("sendGift"),
            action<&ProfileMenuScreen::postToWallCreateLevel>("postToWallCreateLevel"),
            action<&ProfileMenuScreen::playLevel>("profileButtonPressed"),
            action<&ProfileMenuScreen::playLevel>("lastRatedButtonPressed"),
        });
    return names;
}
