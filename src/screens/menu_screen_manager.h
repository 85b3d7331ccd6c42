#pragma once

#include "engine/action_target.h"
#include "platform/event.h"

#include <string>
#include <vector>

class BuilderScreen;
class ChallengeMenuScreen;
class ChapterMenuScreen;
class FeaturedMenuScreen;
class LoadingScreen;
class MenuScreen;
class MetaGameMenuScreen;
class PlayerEditorScreen;
class ProfileMenuScreen;
class StoryScreen;
class TopWeeklyMenuScreen;

// Owns the screens of the menus and knows which one is shown. Every change of screen
// goes through switchWindow. It also ends the start of the game: from the loading
// screen to the chapter menu.
class MenuScreenManager final : public Object, public ActionTarget {
public:
    // Places in mMenuScreensArray.
    static constexpr int SCREEN_LOADING = 0;
    static constexpr int SCREEN_CHAPTER = 1;
    static constexpr int SCREEN_PLAY_EDITOR = 2;
    static constexpr int SCREEN_BUILDER = 3;
    static constexpr int SCREEN_METAGAME = 4;
    static constexpr int SCREEN_PROFILEMENU = 5;
    static constexpr int SCREEN_STORY = 6;
    static constexpr int SCREEN_FEATURED = 7;
    static constexpr int SCREEN_TOPWEEKLY = 8;
    static constexpr int SCREEN_CHALLENGE = 9;

    // Shows the loading screen at once.
    MenuScreenManager();
    ~MenuScreenManager() override;

    // Makes the screens anew from GombleEngine::sMenuScreenData, and shows the chapter
    // menu as soon as its pictures, the menu's sounds and all animations are there.
    void init();
    void initUnseen();  // behind what opens the game instead: its way out leads to them

    // Takes the old screen off and shows the new one, once it is loaded. It closes the
    // popups.
    void switchWindow(MenuScreen* newScreen, MenuScreen* oldScreen);
    void switchWindow(int screen) { switchWindow(getScreen(screen), currentMenuScreen()); }
    // Back leads from that screen to the current one, unless the player has come here through it: then it
    // leads on as it did, and never round in circles.
    void leadBackHere(MenuScreen& next);
    // Takes a screen off (the current one, without an argument); it stays the current one.
    void removeCurrentMenu(MenuScreen* screen = nullptr);
    void update(double milliseconds);  // of the frame; the current screen's

    // While a level is played: the screen that it was started from.
    MenuScreen* currentMenuScreen() const { return _currentMenuScreen.get(); }
    MenuScreen* oldScreen() const { return _oldMenuScreen.get(); }
    MenuScreen* getScreen(const std::string& name) const;
    MenuScreen* getScreen(int index) const;

    // Null until init has made them.
    LoadingScreen* loadingMenuScreen() const;
    ChapterMenuScreen* chapterMenuScreen() const;
    PlayerEditorScreen* editorScreen() const;
    BuilderScreen* builderMenuScreen() const;
    MetaGameMenuScreen* metaGameMenuScreen() const;
    ProfileMenuScreen* profileScreen() const;
    StoryScreen* storyScreen() const;
    FeaturedMenuScreen* featuredScreen() const;
    TopWeeklyMenuScreen* topWeeklyMenuScreen() const;
    TopWeeklyMenuScreen* topWeeklyScreen() const { return topWeeklyMenuScreen(); }
    ChallengeMenuScreen* challengeScreen() const;

    // The player is done with the gifts that the start shows to who comes back.
    void setGiftingPopupDismissed(bool dismissed);
    // The player wanted to play with friends: the chapter menu says that it goes on without them.
    void tellThatNobodyAnswers() { _isAlone = true; }
    // The player closed the login: the start goes on without it.
    void onFBPopupClosed();

    // Off while a screen or popup plays something that no press may disturb.
    void setAreButtonActionsAllowed_Global(bool allowed) { _globalButtonActionsAllowed = allowed; }
    bool areScreenButtonActionsAllowed(const std::string& screenName = {}) const;

    void resetData();  // the player's progress, back to the start

    int rateValue = 5;  // what the player rates a level with
    std::vector<Ref<MenuScreen>> mMenuScreensArray;

private:
    struct Row;
    static const Row SCREENS[];

    const NamedActions& namedActions() const override;
    void makeScreens();
    void populateMainMenuAssetPackage();
    void onChapterScreenLoaded();
    void loadNextScreens();
    void showChapterScreenIfReady();
    void askForPopups(bool comesBack);
    void onAnimationsLoaded(Event& event);
    MenuScreen* screenBehindLevel() const;
    void onLevelLoads(Event&);
    void onLevelIsThere(Event&);
    void onLevelLeft(Event&);

    std::vector<Ref<MenuScreen>> mMenuScreenCleanUpList;  // of an earlier init, until the next screen shows
    Ref<MenuScreen> _currentMenuScreen;
    Weak<MenuScreen> _oldMenuScreen;
    std::string _awaitedScreen;  // shown once the animations are there
    bool _globalButtonActionsAllowed = true;
    bool _menuSoundsLoaded = false;
    bool _initialScreenLoaded = false;
    bool _giftingPopupDismissed = false;
    bool _isAlone = false;  // and not yet told
};
