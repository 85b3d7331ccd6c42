/*
 * Plays a chapter of the story without a player and tells by an exit code whether it got through.
 * playStory() runs one frame after another and calls play() after each, until that returns false:
 * the last act is completed, or _trouble says what went wrong. In a level play() hands over to a
 * SelfPlayer with the level's solution; elsewhere walk() presses the button that leads on, in a
 * popup or on the current menu screen. The presses for lessons and menus share _nextStep, which
 * keeps them apart.
 */
#include "game/story_player.h"

#include "board/meta_game_board.h"
#include "economy/mission_manager.h"
#include "engine/gomble_engine.h"
#include "game/preloader.h"
#include "game/self_play.h"
#include "hud/ui_manager.h"
#include "platform/app.h"
#include "platform/clock.h"
#include "platform/files.h"
#include "platform/log.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "screens/menu_screen.h"
#include "screens/menu_screen_manager.h"
#include "screens/meta_game_menu_screen.h"
#include "ui/shown_objects.h"
#include "world/world.h"

namespace {

constexpr double PAUSE = 400;              // milliseconds between two presses
constexpr double REST = 3'600'000;         // how long a player without energy is away
constexpr double LONGEST_LEVEL = 300'000;  // from win to win, rests included
constexpr int MOST_LOST = 12;

// The buttons that lead on, in any popup; the first one that is there is pressed.
constexpr const char* WAYS_ON[] = {
    "ui_pre_facebook_button_red",
    "play",
    "win_continue",
    "reward_continue",
    "challenge_continue",
    "act_continue",
    "char_close",
    "lesson_ok",
    "first_steps_ok",
    "news_ok",
    "hearts_ok",
    "climb_continue",
    "unlock_challenge_go",
    "unlock_build_go",
    "unlock_featured_go",
    "pause_resume",
    "ui_popup_button_give_love",
    "ui_popup_button_cheer",
    "ui_popup_button_skipall",
    "ui_popup_close",
};

// The levels that play like one of the first act have its solution.
std::string solutionOf(int chapter, int level) {
    // The level's own file comes first, then the same level of chapter 1, then its place among the
    // first ten. For chapter 3, level 17 that is level_3_17, level_1_17 and level_1_7; level 20
    // ends at level_1_10. With none of them the solution is empty.
    for (const auto& [c, l] : {std::pair{chapter, level}, {1, level}, {1, (level - 1) % 10 + 1}}) {
        const std::string path = "data/map/level_" + std::to_string(c) + "_" + std::to_string(l) + ".txt";
        if (Files::exists(path)) return Files::readNow(path).bytes;
    }
    return {};
}

}  // namespace

bool StoryPlayer::play() {
    const GombleEngine* engine = GombleEngine::getInstance();
    if (!engine || !engine->EngineMenuScreenManager()) return true;  // the splash
    if (engine->hasFailed()) _trouble = "the game can't start";
    if (_lastWin == 0) _lastWin = Clock::now();
    // The hour of REST is allowed for because answer() moves the clock on by it. The limit is 65
    // minutes, so one rest between two wins fits and two don't.
    if (Clock::now() - _lastWin > LONGEST_LEVEL + REST) _trouble = "no way on after " + _level;
    if (!_trouble.empty()) return false;

    const World* world = engine->EngineWorld();
    const bool inLevel = world && world->b2dWorld() && world->state() == World::STATE_PLAY;
    // A popup over a level goes to walk(), which presses its buttons. playLevel() runs every
    // frame, while walk() waits for the pause.
    if (inLevel && !engine->EnginePopupManager()->isPopupShown()) {
        playLevel();
    } else if (Clock::now() >= _nextStep && engine->inputEnabled()) {
        _nextStep = Clock::now() + PAUSE;
        walk();
    }
    return !SavedGame::getInstance().isActCompleted(_chapter, MissionManager::AMOUNT_ACTS_PER_CHAPTER);
}

// As its solution does, again and again until it is won: a lost try begins anew by itself.
void StoryPlayer::playLevel() {
    // A lesson wants something pressed before anybody is launched.
    const GombleEngine& engine = *GombleEngine::getInstance();
    // While a place is highlighted this returns even between two presses, so the solution doesn't
    // go on before the lesson is done.
    if (const std::optional<Point> place = engine.EngineWorld()->uiManager()->highlightedPlace()) {
        if (Clock::now() < _nextStep) return;
        _nextStep = Clock::now() + PAUSE;
        return press(engine.contentSprite()->localToGlobal(*place));
    }
    const int chapter = MissionManager::sCurrentChapter, level = MissionManager::sCurrentLevel;
    if (!_solution || _solution->isOver()) {
        const std::string name = "level " + std::to_string(chapter) + "-" + std::to_string(level);
        // _lost is 0 on the first try at a level and grows by one with each new try, so the
        // fourteenth, with _lost at 13, is the one that gives up.
        _lost = name == _level ? _lost + 1 : 0;
        _level = name;
        if (_lost > MOST_LOST) _trouble = name + " isn't won by its solution";
        _solution = std::make_unique<SelfPlayer>(solutionOf(chapter, level), "", playedLevel());
    }
    _solution->update();
}

void StoryPlayer::walk() {
    // Coming here with a solution means that play has stopped, be it by a popup over the level.
    // The time limit counts anew from now.
    if (_solution) {
        _solution = nullptr;
        _lastWin = Clock::now();
        Log::info("story", _level);
    }
    const GombleEngine& engine = *GombleEngine::getInstance();
    if (const Popup* popup = engine.EnginePopupManager()->getCurrentPopupDisplayed())
        return answer(popup->name());

    const MenuScreenManager& screens = *engine.EngineMenuScreenManager();
    if (!screens.currentMenuScreen()->isShown()) return;  // a level is about to begin
    const std::string& screen = screens.currentMenuScreen()->name();
    const MissionManager& missions = *engine.EngineMissionManager();
    if (screen == "storyScreen") {
        tap("story_skip_button");
    } else if (screen == "chapterMenuScreen") {
        tap("act_" + std::to_string(missions.inProgressChapterID) + "_" +
            std::to_string(missions.inProgressActID));
    } else if (screen == "metaGameMenuScreen") {
        // Without a current node, or when its button isn't shown, the back key leads out of the
        // board.
        const Node* here = screens.metaGameMenuScreen()->metagameBoard()->currentNode();
        if (here && tap(here->button->name())) return;
        KeyEvent back(KeyEvent::BACK);  // the act is complete
        App::get().stage().dispatchEvent(back);
    }
}

void StoryPlayer::answer(const std::string& popup) {
    // There is always energy for those who come back later.
    if (popup == PopupManager::POPUP_ADD_ENERGY) Clock::advance(REST);
    // The order decides where a popup has several of these: with both "play" and "ui_popup_close"
    // it is played, not closed. With none, walk() tries again after the pause.
    for (const char* button : WAYS_ON) {
        if (tap(button)) return;
    }
}

bool StoryPlayer::tap(const std::string& name) {
    const std::optional<Point> place = centreOf(findShown(App::get().stage(), name));
    if (place) press(*place);
    return place.has_value();
}

void StoryPlayer::press(Point place) {
    App::get().pointers().press(place);
    App::get().pointers().release(place);
}

int playStory(const std::string& chapter) {
    // The manual clock and the fixed seed come before the game is made, so that it meets the same
    // time and chance from its first moment.
    Clock::useManual();
    Random::shared() = Random(1);
    const auto preloader = make<GomblePreloader>();
    // Without a chapter the first is played; text that doesn't begin with a number makes std::stoi
    // throw.
    const auto player = make<StoryPlayer>(chapter.empty() ? 1 : std::stoi(chapter));
    do {
        App::get().frame();
    } while (player->play());
    for (int i = 0; i < 120; ++i) App::get().frame();  // what is still to be saved
    if (player->trouble().empty()) return 0;
    App::get().savePicture("story-trouble.png");
    Log::error("story", player->trouble() + "; story-trouble.png shows where");
    return 1;
}
