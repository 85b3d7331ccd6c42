/*
 * Plays a chapter's story as a stack of timed pictures and then hands over to the board.
 * populateMenuScreen sorts the pages by chapter, onDisplay starts at the first, and update calls
 * skipPage when a page's time is up. The buttons use the same skipPage, so timer and player reach
 * the same ending. The story is looked up by the act shown at the moment of each call, so that act
 * must not change while pages are playing.
 */
#include "screens/story_screen.h"

#include "engine/gomble_engine.h"
#include "platform/clock.h"
#include "platform/log.h"
#include "platform/numbers.h"
#include "player/first_show.h"
#include "screens/menu_habits.h"
#include "screens/menu_screen_manager.h"
#include "screens/meta_game_menu_screen.h"
#include "server/telemetry_manager.h"

void StoryScreen::populateMenuScreen() {
    for (const Xml& node : _XMLData.children("Background")) {
        const int chapter = Numbers::toInteger(node.attribute("act"));  // so it is called in the file
        // The chapter becomes an index into a fixed array, so a number outside 1 to MAX_CHAPTERS
        // is logged and its page left out.
        if (chapter < 1 || chapter > MissionManager::MAX_CHAPTERS) {
            Log::warn("storyScreen", "a page names chapter " + node.attribute("act") + ", which there isn't");
            continue;
        }
        _stories[chapter - 1].pages.push_back({make<UIBackground>(node), node.number("time")});
    }
    for (const Xml& node : _XMLData.children("Button")) _skipAllButton = make<UIButton>(node);
}

void StoryScreen::onDisplay() {
    TelemetryManager::addData(TelemetryMetric::SCREEN_STORY);
    noteFirstShow(&SavedGame::getStoryMenuScreenShowedOnce, &SavedGame::setStoryMenuScreenShowedOnce,
                  TelemetryMetric::SHOWED_ONCE_STORY_SCREEN);
    playMenuMusic();
    _currentPage = 0;
    _isPlaying = true;
    // Taken anew for each page: update measures a page's time from here.
    _shownSince = Clock::now();
    showCurrentPage();
}

// A chapter without pages goes on at once.
void StoryScreen::update(double) {
    if (!_isPlaying) return;
    const std::vector<Page>& pages = story().pages;
    // The size is tested first, as there is no page to read a time from when the chapter has none.
    if (_currentPage >= pages.size() || Clock::now() - _shownSince >= pages[_currentPage].time) skipPage();
}

void StoryScreen::skipPage() {
    ++_currentPage;
    _shownSince = Clock::now();
    if (_currentPage < story().pages.size()) return showCurrentPage();
    _isPlaying = false;
    // Set before the board takes over, so that seen() already answers true during its check.
    story().seen = true;
    engine().EngineMenuScreenManager()->metaGameMenuScreen()->switchToMetaGameScreen_afterLoadGateCheck();
}

void StoryScreen::skipAllPages() {
    // With three pages, _currentPage becomes 3 here and 4 in skipPage. That is past the end, so
    // the story finishes by the usual way.
    _currentPage = story().pages.size();
    skipPage();
}

// On top of the pages before it.
void StoryScreen::showCurrentPage() {
    if (_currentPage < story().pages.size()) {
        const Ref<UIBackground>& picture = story().pages[_currentPage].picture;
        picture->reposition();
        addChild(picture);
    }
    // Added again after each picture, so that the new page doesn't cover it.
    if (_skipAllButton) addChild(_skipAllButton);
}

bool StoryScreen::seen() const {
    // at() throws if the shown chapter is outside 1 to MAX_CHAPTERS.
    return _stories.at(MissionManager::shownAct().chapter - 1).seen;
}

const NamedActions& StoryScreen::namedActions() const {
    static const NamedActions names(MenuScreen::namedActions(),
                                    {
                                        action<&StoryScreen::skipPage>("skipPage"),
                                        action<&StoryScreen::skipAllPages>("skipAllPages"),
                                    });
    return names;
}
