/*
 * Builds the menu screens from their data, holds them in mMenuScreensArray and moves the display
 * from one to another. The constructor puts the loading screen in place 0; init makes the others
 * and starts loading the chapter menu's bundle and the sounds. Each thing that arrives leads to
 * showChapterScreenIfReady, which goes on to switchWindow only when nothing is left to wait for.
 * switchWindow itself comes again later if animations or a bundle are still on their way. The
 * three level events hide the current screen, take it off and bring it back, while
 * _currentMenuScreen goes on pointing to it.
 */
#include "screens/menu_screen_manager.h"

#include "animation/anim_engine.h"
#include "assets/asset_manager.h"
#include "board/menu_hud.h"
#include "economy/promo_bundle_manager.h"
#include "editor/player_editor_screen.h"
#include "engine/file_event_library.h"
#include "engine/gomble_engine.h"
#include "engine/orvo_event_listener.h"
#include "engine/render_dimensions.h"
#include "level/world.h"
#include "platform/app.h"
#include "platform/find_named.h"
#include "platform/tween.h"
#include "play/play_session.h"
#include "player/menu_screen_data.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "screens/builder_screen.h"
#include "screens/challenge_menu_screen.h"
#include "screens/chapter_menu_screen.h"
#include "screens/featured_menu_screen.h"
#include "screens/loading_screen.h"
#include "screens/menu_habits.h"
#include "screens/meta_game_menu_screen.h"
#include "screens/profile_menu_screen.h"
#include "screens/story_news.h"
#include "screens/story_screen.h"
#include "screens/ticker_manager.h"
#include "screens/top_weekly_menu_screen.h"
#include "server/data_layer.h"
#include "server/hearts_transfer.h"
#include "server/login.h"
#include "social/social_network.h"
#include "sound/sound_manager.h"
#include "ui/loading_animation.h"

namespace {

// No place in mMenuScreensArray: getScreen(int) answers null for it, so a row with NONE gets a
// null neighbour.
constexpr int NONE = -1;

PopupManager& popups() {
    return *engine().EnginePopupManager();
}

// Brings the constructors of all screen classes to one signature, so that a row can hold them as a
// plain function pointer.
template <class T>
Ref<MenuScreen> build(const Xml& data, const char* name) {
    return make<T>(data, name);
}

const std::vector<std::string> MENU_SOUNDS = {
    SoundEntityLibrary::BACKGROUND_MUSIC1, SoundEntityLibrary::UI_CLICK,
    SoundEntityLibrary::UI_CLICK_LOCKED,   SoundEntityLibrary::BONUS_ACTIVE,
    SoundEntityLibrary::DINEROS_ADD,       SoundEntityLibrary::DINEROS_SPEND,
    SoundEntityLibrary::HEARTS_ADD,        SoundEntityLibrary::HEARTS_SPEND,
    SoundEntityLibrary::HEARTS_RATING,     SoundEntityLibrary::UNLOCK,
    SoundEntityLibrary::GRUMPY_BLOCKER,    SoundEntityLibrary::POPUP_OPEN,
    SoundEntityLibrary::POPUP_CLOSE,       SoundEntityLibrary::SCORE_TICKS[0],
    SoundEntityLibrary::SCORE_TICKS[1],    SoundEntityLibrary::SCORE_TICKS[2],
    SoundEntityLibrary::SCORE_TICKS[3],    SoundEntityLibrary::SCORE_TOTAL};

// A screen comes out of the light instead of from one frame to the next. It takes presses at once.
void bringLight() {
    const auto light = make<Sprite>();
    light->graphics().beginFill(0xFFF3DC);
    light->graphics().drawRect(0, 0, RenderDimensions::getRenderingWidth(),
                               RenderDimensions::getRenderingHeight());
    // The sheet covers the whole rendering area and lies on top, so it would catch the presses
    // until it is gone.
    light->setMouseEnabled(false);
    engine().addChild(light);
    Tween::start(light.get(), 0.25)
        ->to<&DisplayObject::alpha, &DisplayObject::setAlpha>(0)
        ->onComplete([light = light.get()] { light->parent()->removeChild(light); });
}

}  // namespace

// The screens that are built from a file, in the order of their places, from SCREEN_CHAPTER on.
struct MenuScreenManager::Row {
    const char* name;
    // A pointer to a member, not the loader itself: the table exists before any screen is made,
    // and sMenuScreenData is read only when makeScreens runs.
    const Ref<DataLoader> MenuScreenData::*file;
    // Places in mMenuScreensArray, not rows of this table; the two differ by one because the
    // loading screen has place 0.
    int previous, next;
    Ref<MenuScreen> (*make)(const Xml& data, const char* name);
};
// Row i ends up in place i + 1, so the order must match the SCREEN_ constants: row 3, the
// metagame, lands in place 4, which is SCREEN_METAGAME. A row put in or moved without its constant
// makes getScreen(int) and the typed getters reach for the wrong screen.
const MenuScreenManager::Row MenuScreenManager::SCREENS[] = {
    {MenuScreen::SCREENTYPE_CHAPTER, &MenuScreenData::mChapterMenuScreenData, NONE, SCREEN_METAGAME,
     build<ChapterMenuScreen>},
    {"playerEditorUI", &MenuScreenData::sPlayerEditorData, SCREEN_BUILDER, NONE, build<PlayerEditorScreen>},
    {MenuScreen::SCREENTYPE_EDITOR_MENU, &MenuScreenData::sPlayerEditorLevelMenuData, SCREEN_CHAPTER, NONE,
     build<BuilderScreen>},
    {MenuScreen::SCREENTYPE_METAGAME, &MenuScreenData::mMetaGamesMenuScreenData, SCREEN_CHAPTER, NONE,
     build<MetaGameMenuScreen>},
    {MenuScreen::SCREENTYPE_PROFILE, &MenuScreenData::sProfileMenuData, SCREEN_CHAPTER, NONE,
     build<ProfileMenuScreen>},
    {"storyScreen", &MenuScreenData::sStoryScreenData, SCREEN_CHAPTER, SCREEN_METAGAME, build<StoryScreen>},
    {"featuredMenuScreen", &MenuScreenData::sFeaturedScreenData, SCREEN_CHAPTER, NONE,
     build<FeaturedMenuScreen>},
    {"topWeeklyMenuScreen", &MenuScreenData::sTopWeeklyScreenData, SCREEN_CHAPTER, NONE,
     build<TopWeeklyMenuScreen>},
    {"challengeMenuScreen", &MenuScreenData::sChallengeScreenData, SCREEN_METAGAME, NONE,
     build<ChallengeMenuScreen>},
};

MenuScreenManager::MenuScreenManager() {
    const auto loadingScreen = make<LoadingScreen>();
    // Must be the first entry, since SCREEN_LOADING is 0. makeScreens replaces only what comes
    // after it, so this one screen survives every init.
    mMenuScreensArray.push_back(loadingScreen);
    _currentMenuScreen = loadingScreen;
    engine().addChild(loadingScreen);
    loadingScreen->onDisplay();
    engine().addEventListener(PlaySession::LEVEL_LOADS, on<&MenuScreenManager::onLevelLoads>(this));
    engine().addEventListener(PlaySession::LEVEL_IS_THERE, on<&MenuScreenManager::onLevelIsThere>(this));
    engine().addEventListener(PlaySession::LEVEL_LEFT, on<&MenuScreenManager::onLevelLeft>(this));
}

MenuScreenManager::~MenuScreenManager() = default;

void MenuScreenManager::init() {
    // The flag and the screens have to be ready before the last call: if the chapter menu's bundle
    // is already complete, onChapterScreenLoaded runs before that call returns.
    _giftingPopupDismissed = false;
    makeScreens();
    populateMainMenuAssetPackage();
}

void MenuScreenManager::initUnseen() {
    makeScreens();
    // The callback is empty and nothing waits for the chapter menu's bundle, so no path from here
    // leads to showChapterScreenIfReady and the screen in front stays.
    SoundManager::getInstance().loadSounds(MENU_SOUNDS, [] {});
    getScreen(SCREEN_CHAPTER)->loadBundle();
    loadNextScreens();
}

// Replaces everything behind the loading screen. The old screens are moved to the clean-up list
// rather than dropped, because one of them may still be the one on display. On the first call
// there are none, and both the insert and the erase work on an empty range.
void MenuScreenManager::makeScreens() {
    const auto old = mMenuScreensArray.begin() + SCREEN_CHAPTER;
    mMenuScreenCleanUpList.insert(mMenuScreenCleanUpList.end(), old, mMenuScreensArray.end());
    mMenuScreensArray.erase(old, mMenuScreensArray.end());

    for (const Row& row : SCREENS) {
        const DataLoader& file = *((*GombleEngine::sMenuScreenData).*row.file);
        mMenuScreensArray.push_back(row.make(file.xmlDataObject(), row.name));
    }
    // A second pass, because rows also point forward: the chapter menu in place 1 has the metagame
    // in place 4 as its next screen, and that does not exist while the first loop makes place 1.
    for (size_t i = 0; i < std::size(SCREENS); ++i) {
        MenuScreen* screen = getScreen(SCREEN_CHAPTER + int(i));
        screen->mPreviousScreen = getScreen(SCREENS[i].previous);
        screen->mNextScreen = getScreen(SCREENS[i].next);
    }
}

void MenuScreenManager::populateMainMenuAssetPackage() {
    // Reset before anything is requested, since the callbacks below set them; the other way round,
    // a quick answer could be wiped out.
    _menuSoundsLoaded = _initialScreenLoaded = false;
    MenuScreen* menu = getScreen(SCREEN_CHAPTER);
    menu->loadBundle();
    SoundManager::getInstance().loadSounds(MENU_SOUNDS, whileAlive(this, [this] {
                                               _menuSoundsLoaded = true;
                                               showChapterScreenIfReady();
                                           }));
    const auto loaded = whileAlive(this, [this] { onChapterScreenLoaded(); });
    // A bundle that is already complete is not waited for; the callback's work is done at once.
    if (AssetManager::getInstance().isAssetBundleCompleted(*menu)) {
        onChapterScreenLoaded();
    } else {
        AssetManager::getInstance().waitForBundle(*menu, loaded);
    }
}

void MenuScreenManager::onChapterScreenLoaded() {
    _initialScreenLoaded = true;
    showChapterScreenIfReady();
    loadNextScreens();
}

// Loads ahead the screens that are likely to be opened from the menu. switchWindow checks the
// bundle of its target itself, so a screen that is asked for too early waits there.
void MenuScreenManager::loadNextScreens() {
    for (const int next : {SCREEN_STORY, SCREEN_METAGAME, SCREEN_PROFILEMENU, SCREEN_CHALLENGE})
        getScreen(next)->loadBundle();
}

// Comes again after each thing that it waits for.
void MenuScreenManager::showChapterScreenIfReady() {
    // Sounds and bundle may finish in either order: the first to arrive turns back here, the
    // second gets through.
    if (!_menuSoundsLoaded || !_initialScreenLoaded) return;
    AnimEngine& animations = AnimEngine::getInstance();
    if (!animations.areAllObjectsFullyLoaded()) {
        return OrvoEventListener::addEventListener(&animations, AnimEngine::ANIMENGINE_ALL_OBJECTS_LOADED,
                                                   on<&MenuScreenManager::onAnimationsLoaded>(this));
    }
    LoadingAnimation::getInstance().detach();
    // The first time played does not count as coming back: 1 gives false, 2 gives true.
    const bool comesBack = SavedGame::getInstance().getNumberTimePlayed() > 1;
    const bool hasPresents = popups().getPopup(PopupManager::POPUP_GIFTING);
    // With Facebook connected the start stops here, and the loading screen stays up with its
    // buttons off. Once setGiftingPopupDismissed(true) is called, this method runs again, finds
    // the flag set, takes the other branch and goes on to the chapter menu.
    if (!_giftingPopupDismissed && hasPresents && comesBack && Login::getInstance().isConnected()) {
        popups().showPopup(PopupManager::POPUP_GIFTING);
        loadingMenuScreen()->set_areButtonActionsAllowed(false);
        if (SocialNetwork::isConnectedToFacebook()) return;  // its buttons bring us here again
    } else {
        _giftingPopupDismissed = true;
    }
    loadingMenuScreen()->show(false);
    askForPopups(comesBack);
    // The current screen may be among these after a second init. Clearing the list does not
    // destroy it, because _currentMenuScreen still holds a reference until switchWindow replaces
    // it.
    for (const Ref<MenuScreen>& old : mMenuScreenCleanUpList) old->cleanUp();
    mMenuScreenCleanUpList.clear();
    _currentMenuScreen->onHide();
    switchWindow(SCREEN_CHAPTER);
}

// They come up one after the other, over the chapter menu.
void MenuScreenManager::askForPopups(bool comesBack) {
    const PromoBundleManager& offers = *engine().EnginePromoBundleManager();
    // The exchange clears the flag as it reads it, so one call of tellThatNobodyAnswers gives one
    // message.
    if (std::exchange(_isAlone, false)) popups().showPopup(PopupManager::POPUP_SERVER_ERROR);
    // With a probability of 0.25, a draw of 0.1 makes the offer and a draw of 0.6 does not. Who is
    // here for the first time is left out before any number is drawn, and without a bundle to
    // offer no popup comes.
    if (comesBack && engine().RandomizerClass().uniform() < offers.probability_Consumable()) {
        if (const auto offer = offers.getRandomConsumableBundle())
            popups().showPopup(PopupManager::POPUP_BUY_PROMO_BUNDLE, {Value(Ref<Object>(offer))});
    }
    const int hearts = HeartsTransfer::getInstance().takeNews();
    if (hearts > 0) {
        TickerManager::getInstance().sendHeartsGainedTicker(hearts);
        popups().showPopup(PopupManager::POPUP_HEARTS_RECEIVED, {hearts});
    }
    teachHearts();
}

void MenuScreenManager::onAnimationsLoaded(Event& event) {
    // Listens for one event only. Left in place, it would start the whole show of the chapter menu
    // again whenever animations are loaded later.
    OrvoEventListener::removeEventListener(event.target.get(), event.type,
                                           on<&MenuScreenManager::onAnimationsLoaded>(this));
    showChapterScreenIfReady();
}

// Only true moves the start on; false just makes the gifts due again.
void MenuScreenManager::setGiftingPopupDismissed(bool dismissed) {
    _giftingPopupDismissed = dismissed;
    if (dismissed) showChapterScreenIfReady();
}

void MenuScreenManager::switchWindow(MenuScreen* newScreen, MenuScreen* oldScreen) {
    // The same screen is refused only while it is shown. onLevelLeft relies on this: it passes the
    // hidden current screen as both arguments to bring it back.
    if (!newScreen || (newScreen == oldScreen && newScreen->isShown())) return;
    AnimEngine& animations = AnimEngine::getInstance();
    if (!animations.areAllObjectsFullyLoaded()) {
        // To the last one that was asked for, from the one that is current by then.
        _awaitedScreen = newScreen->name();
        // Keeps the name and not the screen, and looks it up when the animations are there, so a
        // makeScreens in between leads to the new screen of that name. If the story and then the
        // metagame are asked for during the wait, both waits end up asking for the metagame.
        auto again = BusySign::until(_currentMenuScreen.get(), [this] {
            switchWindow(getScreen(_awaitedScreen), _currentMenuScreen.get());
        });
        return Visit::hearOnce(animations, {AnimEngine::ANIMENGINE_ALL_OBJECTS_LOADED},
                               [again](Event&) mutable { again(); });
    }
    popups().hideAllPopups();
    if (!AssetManager::getInstance().isAssetBundleCompleted(*newScreen)) {
        // Unlike the wait above, this one holds the two screens themselves. The references keep
        // them alive until the bundle is there, even if makeScreens has taken them out of the
        // array by then.
        const auto again = [this, target = Ref(newScreen), source = Ref(oldScreen)] {
            switchWindow(target.get(), source.get());
        };
        return AssetManager::getInstance().waitForBundle(*newScreen,
                                                         BusySign::until(_currentMenuScreen.get(), again));
    }

    // Leaving for any screen but the editor ends the level that is being played. The editor is
    // shown beside its level, so onLevelIsThere could not switch to it if the session were closed
    // here. It comes after both waits, so a level is not closed before the change really happens.
    PlaySession* session = engine().EngineSession();
    if (newScreen != getScreen(SCREEN_PLAY_EDITOR) && session && engine().EnginePlayedLevel())
        session->close();
    Visit::begin();
    const Ref<MenuScreen> alive = oldScreen;  // one of before a sign-in has no other owner
    _oldMenuScreen = oldScreen;
    // Has to come before onDisplay of the new screen, which may put the HUD up again for itself,
    // as the metagame does.
    if (GombleEngine::sMenuHud) GombleEngine::sMenuHud->removeDisplay();
    if (oldScreen) oldScreen->onHide();
    App::get().pointers().setMode(Pointers::Mode::Gestures);
    engine().addChild(newScreen);
    // Set before onDisplay, so that whatever runs in there already gets the new screen from
    // currentMenuScreen.
    _currentMenuScreen = newScreen;
    newScreen->onDisplay();
    // The old screen goes only after the new one is in place, so there is no gap between them. It
    // is kept if it is the same screen shown again, and it may be off already if a level took its
    // place.
    if (oldScreen && newScreen != oldScreen && engine().contains(oldScreen)) {
        oldScreen->removeAllEventListeners();
        engine().removeChild(oldScreen);
    }
    if (newScreen != loadingMenuScreen()) bringLight();  // that one looks like the splash before it
}

// Follows the way back from the current screen to its end. From the metagame (4) it runs 4, 1,
// null without meeting the challenge screen (9), so 9 now leads back to 4. Asked for the metagame
// from the challenge screen, it meets 4 right behind 9 and changes nothing; otherwise 4 would lead
// to 9 and 9 to 4.
void MenuScreenManager::leadBackHere(MenuScreen& next) {
    for (Ref<MenuScreen> behind = _currentMenuScreen; behind; behind = behind->mPreviousScreen.get()) {
        if (behind == &next) return;
    }
    next.mPreviousScreen = _currentMenuScreen.get();
}

void MenuScreenManager::removeCurrentMenu(MenuScreen* screen) {
    // The reference keeps the screen alive through onHide and its removal. One that is not on
    // display is left alone, so a second call does nothing.
    const Ref<MenuScreen> removed = screen ? screen : _currentMenuScreen.get();
    if (!engine().contains(removed.get())) return;
    removed->onHide();
    engine().removeChild(removed.get());
}

// The screen that a level was started from stays in sight until that is there; the editor's stays beside it.
MenuScreen* MenuScreenManager::screenBehindLevel() const {
    return _currentMenuScreen == getScreen(SCREEN_PLAY_EDITOR) ? nullptr : _currentMenuScreen.get();
}

void MenuScreenManager::onLevelLoads(Event&) {
    if (MenuScreen* screen = screenBehindLevel()) screen->onHide();
}

void MenuScreenManager::onLevelIsThere(Event&) {
    if (MenuScreen* screen = screenBehindLevel()) engine().removeChild(screen);
    World& world = *engine().EngineWorld();
    if (world.state() != World::STATE_EDITOR) return;
    // The editor gets the level before it is shown, so that it has one by the time of its
    // onDisplay. For any other level the current screen stays noted, and onLevelLeft finds it
    // there.
    editorScreen()->takeLevel(world);
    switchWindow(SCREEN_PLAY_EDITOR);
}

void MenuScreenManager::onLevelLeft(Event&) {
    // Passing the screen as old and new puts it back without removing it at the end. While it is
    // still shown, the check at the top of switchWindow makes this do nothing.
    switchWindow(_currentMenuScreen.get(), _currentMenuScreen.get());
}

void MenuScreenManager::update(double milliseconds) {
    // The update may switch to another screen and so replace _currentMenuScreen; this reference
    // keeps the screen alive until its own update has returned.
    const Ref<MenuScreen> screen = _currentMenuScreen;
    screen->update(milliseconds);
    tellStoryNews();
}

MenuScreen* MenuScreenManager::getScreen(const std::string& name) const {
    return findNamed(mMenuScreensArray, name);
}

MenuScreen* MenuScreenManager::getScreen(int index) const {
    // Before makeScreens has run the array holds one screen, so any place from SCREEN_CHAPTER on
    // gives null instead of reading past the end.
    return index >= 0 && index < int(mMenuScreensArray.size()) ? mMenuScreensArray[index].get() : nullptr;
}

void MenuScreenManager::onFBPopupClosed() {
    // A login that is closed is announced as one that failed, so listeners need no separate case
    // for it.
    Login::getInstance().eventDispatcher()->dispatchEvent(FileEventLibrary::USER_LOGIN_ERROR);
}

bool MenuScreenManager::areScreenButtonActionsAllowed(const std::string& screenName) const {
    const MenuScreen* screen = getScreen(screenName);
    // A name that no screen bears leaves the decision to the global switch alone; otherwise both
    // have to allow it.
    return _globalButtonActionsAllowed && (!screen || screen->get_areButtonActionsAllowed());
}

void MenuScreenManager::resetData() {
    DataLayer::getInstance().localDataReset();
    DataLayer::getInstance().save();
}

// This one is there from the constructor on, while the screens of the getters below wait for
// makeScreens.
LoadingScreen* MenuScreenManager::loadingMenuScreen() const {
    return as<LoadingScreen>(getScreen(SCREEN_LOADING));
}
ChapterMenuScreen* MenuScreenManager::chapterMenuScreen() const {
    return as<ChapterMenuScreen>(getScreen(SCREEN_CHAPTER));
}
PlayerEditorScreen* MenuScreenManager::editorScreen() const {
    return as<PlayerEditorScreen>(getScreen(SCREEN_PLAY_EDITOR));
}
BuilderScreen* MenuScreenManager::builderMenuScreen() const {
    return as<BuilderScreen>(getScreen(SCREEN_BUILDER));
}
MetaGameMenuScreen* MenuScreenManager::metaGameMenuScreen() const {
    return as<MetaGameMenuScreen>(getScreen(SCREEN_METAGAME));
}
ProfileMenuScreen* MenuScreenManager::profileScreen() const {
    return as<ProfileMenuScreen>(getScreen(SCREEN_PROFILEMENU));
}
StoryScreen* MenuScreenManager::storyScreen() const {
    return as<StoryScreen>(getScreen(SCREEN_STORY));
}
FeaturedMenuScreen* MenuScreenManager::featuredScreen() const {
    return as<FeaturedMenuScreen>(getScreen(SCREEN_FEATURED));
}
TopWeeklyMenuScreen* MenuScreenManager::topWeeklyMenuScreen() const {
    return as<TopWeeklyMenuScreen>(getScreen(SCREEN_TOPWEEKLY));
}
ChallengeMenuScreen* MenuScreenManager::challengeScreen() const {
    return as<ChallengeMenuScreen>(getScreen(SCREEN_CHALLENGE));
}

const NamedActions& MenuScreenManager::namedActions() const {
    // Made once and shared by all calls. Whoever asks by name has to match these strings, so
    // renaming a method must leave its string as it is.
    static const NamedActions names({
        member<&MenuScreenManager::loadingMenuScreen>("loadingMenuScreen"),
        member<&MenuScreenManager::chapterMenuScreen>("chapterMenuScreen"),
        member<&MenuScreenManager::editorScreen>("editorScreen"),
        member<&MenuScreenManager::builderMenuScreen>("builderMenuScreen"),
        member<&MenuScreenManager::metaGameMenuScreen>("metaGameMenuScreen"),
        member<&MenuScreenManager::profileScreen>("profileScreen"),
        member<&MenuScreenManager::storyScreen>("storyScreen"),
        member<&MenuScreenManager::featuredScreen>("featuredScreen"),
        member<&MenuScreenManager::topWeeklyScreen>("topWeeklyScreen"),
        member<&MenuScreenManager::topWeeklyMenuScreen>("topWeeklyMenuScreen"),
        member<&MenuScreenManager::challengeScreen>("challengeScreen"),
        action<&MenuScreenManager::resetData>("resetData"),
    });
    return names;
}
