/*
 * Runs the main menu, with one container for the acts and one for the buttons to other screens.
 * Each display first works out which acts are open, and the last of these decides where the halo
 * and the unlock animation go. Friends' portraits arrive later, when the leaderboard reports its
 * scores. The button actions ask again whether their target is unlocked before they leave, and
 * some wait behind a busy sign for data. Hiding undoes what the display set up, so the two have to
 * be changed together.
 */
#include "screens/chapter_menu_screen.h"

#include "animation/animation_constants.h"
#include "engine/file_event_library.h"
#include "engine/gomble_engine.h"
#include "play/challenge_manager.h"
#include "play/tutorial_manager.h"
#include "player/first_show.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "screens/menu_habits.h"
#include "screens/menu_screen_manager.h"
#include "screens/meta_game_menu_screen.h"
#include "screens/profile_menu_screen.h"
#include "screens/ticker_manager.h"
#include "screens/top_weekly_menu_screen.h"
#include "server/data_layer.h"
#include "server/login.h"
#include "server/telemetry_manager.h"
#include "social/social_network.h"
#include "story/mission_manager.h"
#include "story/story.h"
#include "story/unlock_manager.h"
#include "story/unlockables.h"
#include "ui/loading_animation.h"
#include "ui/ui_object_library.h"

namespace {

MenuScreenManager& screens() {
    return *engine().EngineMenuScreenManager();
}

}  // namespace

// The buttons of the file itself lie above all others; of those the last is on top.
void ChapterMenuScreen::populateMenuScreen() {
    MenuScreen::populateMenuScreen();
    for (UIButton* button : getButtons()) addChild(button);
    for (const Xml& node : _XMLData.children("ChapterContainer")) {
        const auto container = make<ChapterContainer>(node);
        // Goes in just below the topmost child: with five children it gets index 4, and the fifth
        // moves up to 5. The lower bound covers a screen that has no children yet.
        addChildAt(container, std::max(0, numChildren() - 1));
        const bool isActs = container->name() == UIObjectLibrary::CONTAINER_LEVEL_BUTTONS;
        (isActs ? _chapterContainer : _bottomButtonContainer) = container;
        // The leaderboard belongs to the acts alone, and is made only if the player is logged in
        // at this moment. Its callback is tied to the life of this screen.
        if (!isActs || !SocialNetwork::isLoggedInToFacebook()) continue;
        _leaderBoard = make<Leaderboard>(whileAlive(this, [this] { onFriendScores(); }));
        _leaderBoard->init();
    }
}

void ChapterMenuScreen::onDisplay() {
    TelemetryManager::addData(TelemetryMetric::SCREEN_MAIN_MENU);
    MenuScreen::onDisplay();
    // Everything below uses both containers, so a layout that lacks either stops here. onHide has
    // the same test.
    if (!_chapterContainer || !_bottomButtonContainer) return;
    noteFirstShow(&SavedGame::getChapterMenuScreenShowedOnce, &SavedGame::setChapterMenuScreenShowedOnce,
                  TelemetryMetric::SHOWED_ONCE_CHAPTER_SCREEN);
    // Must come before the halo and the unlock animation, since it sets _inProgress for them.
    showLocks();
    _chapterContainer->enableInteractions(true);
    _bottomButtonContainer->enableInteractions(true);
    // Reads the flag and clears it in one step, so these popups are loaded at the first complete
    // display and not again.
    if (std::exchange(_firstDisplay, false)) {
        for (const int bundle : {PopupManager::BUNDLE_HUD, PopupManager::BUNDLE_TUTORIAL})
            engine().EnginePopupManager()->loadPopupBundle(bundle);
    }
    if (SocialNetwork::isConnectedToFacebook()) showFriends();
    playMenuMusic();
    showArrows();
    _chapterContainer->showHalo(_inProgress.chapter, _inProgress.act);
    // Comes after the halo is shown, as the animation runs on that halo. The flag is cleared here,
    // so a later display doesn't celebrate the same act again.
    if (std::exchange(_actJustUnlocked, false))
        _chapterContainer->playUnlockAnim(_inProgress.chapter, _inProgress.act);
    _bottomButtonContainer->onDisplay();
    reloadInbox();
}

void ChapterMenuScreen::setActJustUnlocked(int, int) {
    // While the menu is hidden only the flag is kept. The next onDisplay finds the newest open act
    // first and then plays the animation there.
    _actJustUnlocked = !isShown();
    if (isShown()) _chapterContainer->playUnlockAnim(_inProgress.chapter, _inProgress.act);
}

void ChapterMenuScreen::showLocks() {
    UnlockManager& rules = *engine().EngineUnlockManager();
    for (int chapter = 1; chapter <= MissionManager::MAX_CHAPTERS; ++chapter) {
        for (int act = 1; act <= MissionManager::AMOUNT_ACTS_PER_CHAPTER; ++act) {
            const bool isOpen = rules.isActUnlock(chapter, act);
            _chapterContainer->toggleLock(chapter, act, isOpen);
            // The loops run upwards, so the last open act wins. With all of chapter 1 and the
            // first act of chapter 2 open, this ends as {2, 1}. If none is open, the former value
            // stays, which is {0, 0} at the start.
            if (isOpen) _inProgress = {chapter, act};
        }
    }
    _bottomButtonContainer->toggleButtonLocks();
}

void ChapterMenuScreen::showFriends() {
    // Puts back the portraits that onHide took off the buttons.
    _chapterContainer->appendFriendImages();
    if (_leaderBoard) _leaderBoard->update();
    // While challenges are locked the ticker is left as it is, neither announced nor removed.
    if (!engine().EngineUnlockManager()->isSocialElementUnlock(UnlockableSocialElement::CHALLENGE)) return;
    const bool isChallenged = !engine().EngineChallengeManager()->getAllChallenges().empty();
    isChallenged ? TickerManager::getInstance().sendNewChallenge()
                 : TickerManager::getInstance().removeNewChallengeTicker();
}

// Each act shows whoever is best there: those that are open, and the one that comes next.
void ChapterMenuScreen::onFriendScores() {
    // Without an act in progress, -1 stands in for both numbers.
    const Story::Act here = Story::actInProgress().value_or(Story::Act{-1, -1});
    const Story::Act next = MissionManager::getNextChapterAndAct(here.chapter, here.act);
    for (const auto& portrait : _chapterContainer->friendImages()) {
        const int chapter = portrait->chapter(), act = portrait->act();
        const bool isNext = next == Story::Act{chapter, act};
        // With acts open up to {2, 1} and {2, 2} coming next, the portrait of {2, 2} is still
        // filled, while that of {2, 3} is passed over.
        if (!isNext && !engine().EngineUnlockManager()->isActUnlock(chapter, act)) continue;
        const PlayerScore* best = _leaderBoard->getBestScore(chapter, act);
        // A best score of 0 counts as nobody having played, and the portrait stays as it is.
        if (!best || best->score() == 0) continue;
        User* player = SocialNetwork::currentPlayer();
        // The player can be the best too, and is then taken from the current session rather than
        // looked up among the users.
        User* user = player && player->id == best->id() ? player : SocialNetwork::getUserData(best->id());
        if (user) portrait->setUser(user);
        if (portrait->user()) portrait->setFriendImage();
    }
}

void ChapterMenuScreen::showArrows() {
    const bool isSignedIn = Login::getInstance().isConnected();
    const SavedGame& progress = SavedGame::getInstance();
    const TutorialManager* tutorials = engine().EngineTutorialManager();
    // The arrow to the editor follows the saved game and goes once its tutorial is noted as
    // played. The other two follow a running chapter tutorial, which leaveFor stops. All three
    // need a sign-in, because mayEnter turns the player away without one.
    showArrow(UIObjectLibrary::IMG_TUTORIAL_ARROW_CHAPTER_BUILD,
              isSignedIn && !progress.getBuildEditorLock() && !progress.getBuilderTutorialPlayed());
    showArrow(UIObjectLibrary::IMG_TUTORIAL_ARROW_CHAPTER_FEATURED,
              isSignedIn && tutorials &&
                  tutorials->isChapterTutorialRunning(TutorialManager::CHAPTER_TUTORIAL_FEATURED));
    showArrow(UIObjectLibrary::IMG_TUTORIAL_ARROW_CHAPTER_TOP_WEEKLY,
              isSignedIn && tutorials &&
                  tutorials->isChapterTutorialRunning(TutorialManager::CHAPTER_TUTORIAL_TOP_WEEKLY));
}

void ChapterMenuScreen::showArrow(const char* name, bool visible) {
    UIButton* arrow = _bottomButtonContainer->findButton(name);
    if (!arrow) return;
    arrow->setVisible(visible);
    // A hidden arrow also loses its animation, so it doesn't go on bouncing out of sight.
    arrow->animate(visible ? "bouncy" : AnimationConstants::EVENT_TYPE_CLEAR_ALL_ANIMATIONS);
}

void ChapterMenuScreen::onHide() {
    MenuScreen::onHide();
    if (!_chapterContainer || !_bottomButtonContainer) return;
    _chapterContainer->hideHalos();
    _chapterContainer->enableInteractions(false);
    _bottomButtonContainer->enableInteractions(false);
    for (const char* arrow : {UIObjectLibrary::IMG_TUTORIAL_ARROW_CHAPTER_BUILD,
                              UIObjectLibrary::IMG_TUTORIAL_ARROW_CHAPTER_FEATURED,
                              UIObjectLibrary::IMG_TUTORIAL_ARROW_CHAPTER_TOP_WEEKLY})
        showArrow(arrow, false);
    // The portraits leave their buttons before their pictures are dropped. The FriendImage objects
    // themselves stay in the container with their user, ready for the next display.
    _chapterContainer->removeFriendImages();
    for (const auto& portrait : _chapterContainer->friendImages()) portrait->cleanUp();
}

void ChapterMenuScreen::update(double milliseconds) {
    for (const auto& object : _displayObjectArray) object->update(milliseconds);
}

// After a long evening of play the presents of friends are fetched again, once the
// player comes by and nothing else is up.
void ChapterMenuScreen::reloadInbox() {
    // Time left on the clock means that it isn't due yet. A popup on screen also puts it off, and
    // the next display of the menu tries again.
    if (engine().timeBeforeForceDisconnect() > 0 || !Login::getInstance().isConnected() ||
        engine().EnginePopupManager()->getCurrentPopupDisplayed())
        return;
    // Gives back a function that ends the busy sign and then runs this body. The clock is reset in
    // there, so it starts anew only when the data has come.
    auto showPresents = BusySign::until(this, [] {
        engine().resetTimeBeforeForceInboxReload();
        engine().EnginePopupManager()->showPopup(PopupManager::POPUP_GIFTING);
    });
    // Listening starts before the request, so that the event can't slip by if it is raised during
    // the call.
    Visit::hearOnce(DataLayer::getInstance().mEventDispatcher, {FileEventLibrary::SOCIAL_DATA_LOADED},
                    [showPresents](Event&) mutable { showPresents(); });
    DataLayer::getInstance().socialTransfertFromServer();
}

void ChapterMenuScreen::setNextAct(int chapter, int act) {
    MissionManager::showAct({chapter, act});
    screens().metaGameMenuScreen()->populateAct(chapter, act);
}

void ChapterMenuScreen::handleNextChapter(const ActionArgs& args) {
    const int chapter = args.at(1).integer(), act = args.at(2).integer();
    // A press on an act that isn't open does nothing.
    if (engine().EngineUnlockManager()->isActUnlock(chapter, act)) setNextAct(chapter, act);
}

// The lock is asked first, so a locked feature never leads to an attempt to connect. If only the
// sign-in is missing, the attempt is started but this press still counts as refused, and the
// player has to press again.
bool ChapterMenuScreen::mayEnter(const char* feature) {
    if (!engine().EngineUnlockManager()->isSocialElementUnlock(feature)) return false;
    if (Login::getInstance().isConnected()) return true;
    engine().onFacebookReconnection();
    return false;
}

void ChapterMenuScreen::goToEditorScreen() {
    if (!mayEnter(UnlockableSocialElement::BUILD_EDITOR)) return;
    // Both bundles are requested before the switch, the one for playing the edited level as well
    // as the builder's own.
    screens().getScreen(MenuScreenManager::SCREEN_BUILDER)->loadBundle();
    screens().getScreen(MenuScreenManager::SCREEN_PLAY_EDITOR)->loadBundle();
    screens().switchWindow(MenuScreenManager::SCREEN_BUILDER);
}

void ChapterMenuScreen::goToMyLevelScreen(const ActionArgs& args) {
    if (!mayEnter(UnlockableSocialElement::BUILD_EDITOR)) return;
    const User* player = SocialNetwork::currentPlayer();
    if (!player) return;
    // Argument 0 is the pressed button. The player's id is written into it before the same
    // arguments go on to the profile screen, which serves friends and the player alike.
    args[0].object<UIButton>()->mUserID = player->id;
    screens().profileScreen()->accessFriendProfile(args);
}

void ChapterMenuScreen::goToFeaturedScreen() {
    if (mayEnter(UnlockableSocialElement::FEATURED_MAP))
        leaveFor(MenuScreenManager::SCREEN_FEATURED, TutorialManager::CHAPTER_TUTORIAL_FEATURED);
}

void ChapterMenuScreen::goToTopWeeklyScreen() {
    if (!mayEnter(UnlockableSocialElement::TOP_WEEKLY)) return;
    TopWeeklyMenuScreen* list = screens().topWeeklyScreen();
    if (list->loadingComplete())
        return leaveFor(MenuScreenManager::SCREEN_TOPWEEKLY, TutorialManager::CHAPTER_TUTORIAL_TOP_WEEKLY);
    // The list is still loading, so the loaded event calls this method again from the top. The
    // lock and the sign-in are therefore checked once more, and the player enters if
    // loadingComplete is true by then.
    auto enter = BusySign::until(this, [this] { goToTopWeeklyScreen(); });
    Visit::hearOnce(list->mEventDispatcher, {FileEventLibrary::TOPWEEKLY_LOADED},
                    [enter](Event&) mutable { enter(); });
}

// The arrow that led there has done its work.
void ChapterMenuScreen::leaveFor(int screen, const char* tutorial) {
    // Stopped before the save and the switch, so the arrow is no longer wanted when the menu is
    // next shown. There may be no tutorial manager, and leaving works without it.
    if (TutorialManager* tutorials = engine().EngineTutorialManager())
        tutorials->stopChapterTutorial(tutorial);
    DataLayer::getInstance().save();
    screens().getScreen(screen)->loadBundle();
    screens().switchWindow(screen);
}

void ChapterMenuScreen::actionLaunchSettings() {
    engine().EnginePopupManager()->showPopup(PopupManager::POPUP_SETTINGS);
}

const NamedActions& ChapterMenuScreen::namedActions() const {
    static const NamedActions names(
        MenuScreen::namedActions(),
        {
            action<&ChapterMenuScreen::handleNextChapter>("handleNextChapter"),
            action<&ChapterMenuScreen::goToEditorScreen>("goToEditorScreen"),
            action<&ChapterMenuScreen::goToMyLevelScreen>("goToMyLevelScreen"),
            action<&ChapterMenuScreen::goToFeaturedScreen>("goToFeaturedScreen"),
            action<&ChapterMenuScreen::goToTopWeeklyScreen>("goToTopWeeklyScreen"),
            action<&ChapterMenuScreen::actionLaunchSettings>("actionLaunchSettings"),
        });
    return names;
}
