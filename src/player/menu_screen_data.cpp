/*
 * Registers twelve documents with DataLoaderSet and keeps a reference to each. Nothing is loaded
 * until initialize is called. The loaders start in the order in which the header declares the
 * members, because C++ initialises members in that order, whatever this list says.
 */
#include "player/menu_screen_data.h"

MenuScreenData::MenuScreenData()
    : mChapterMenuScreenData(add("data/menu_screen/chapterMenuScreen.xml")),
      mMetaGamesMenuScreenData(add("data/menu_screen/metaGameMenuScreen.xml")),
      mUIData(add("data/menu_screen/UIData.xml")),
      sPlayerEditorData(add("data/menu_screen/playerEditor.xml")),
      sPlayerEditorLevelMenuData(add("data/menu_screen/playerEditorLevelMenuScreen.xml")),
      sProfileMenuData(add("data/menu_screen/profileMenuScreen.xml")),
      sStoryScreenData(add("data/menu_screen/storyScreen.xml")),
      sFeaturedScreenData(add("data/menu_screen/featuredMenuScreen.xml")),
      sTopWeeklyScreenData(add("data/menu_screen/topWeeklyMenuScreen.xml")),
      sChallengeScreenData(add("data/menu_screen/challengeMenuScreen.xml")),
      _menuHudData(add("data/menuHud.xml")),
      _socialData(add("data/social.xml")) {}
