#include "workshop/story_player.h"

#include "board/meta_game_board.h"
#include "economy/heart_system.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "engine/settings.h"
#include "game/preloader.h"
#include "level/world.h"
#include "platform/app.h"
#include "platform/clock.h"
#include "platform/files.h"
#include "platform/http.h"
#include "platform/log.h"
#include "platform/numbers.h"
#include "play/bonus_level_manager.h"
#include "play/play_session.h"
#include "play/ui_manager.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "screens/menu_screen.h"
#include "screens/menu_screen_manager.h"
#include "screens/meta_game_menu_screen.h"
#include "screens/profile_menu_screen.h"
#include "server/data_layer.h"
#include "server/login.h"
#include "story/story.h"
#include "story/unlock_manager.h"
#include "ui/shown_objects.h"
#include "workshop/self_play.h"

#include <cstdlib>
#include <sys/wait.h>
#include <unistd.h>
#include <utility>

namespace {

constexpr double PAUSE = 400;              // milliseconds between two presses
constexpr double LONGEST_LEVEL = 300'000;  // from win to win
constexpr int MOST_LOST = 12;
constexpr int WHOLE_LIST = 30;  // presses from its one end to the other
constexpr int QUIET = 5;        // presses that are left out at the end: something more may come up
constexpr int TIRED = 3;        // what a day ends with when there are more to come
constexpr int64_t DAY = 24 * 3'600'000;
constexpr int MOST_DAYS = 100;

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
    "rate_send",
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

void goBack() {
    KeyEvent back(KeyEvent::BACK);
    App::get().stage().dispatchEvent(back);
}

// Of the one that the player stands before.
int heartsOfBlocker() {
    const Node* here =
        engine().EngineMenuScreenManager()->metaGameMenuScreen()->metagameBoard()->currentNode();
    const Unlockable* rule = here ? engine().EngineUnlockManager()->getUnlockableLevel(
                                        MissionManager::shownAct().chapter, here->level())
                                  : nullptr;
    return rule ? rule->requiredHearts() : 0;
}

bool hasFriends() {
    return !Settings::text("socialPlayer").empty();
}

Xml withoutName(Xml level) {
    level.remove(level.child("LevelName"));
    return level;
}

// What people in the town have built, they have copied from the first levels of the story.
std::string solutionOfFriend() {
    const std::string level = withoutName(DataLayer::getInstance().mMapData.copy()).toText();
    for (int number = 1; number <= MissionManager::AMOUNT_LEVELS_PER_ACT; ++number) {
        const std::string path = "data/map/level_1_" + std::to_string(number);
        const Xml original = Xml::parse(Files::readNow(path + ".xml").bytes);
        if (original && withoutName(original).toText() == level) return Files::readNow(path + ".txt").bytes;
    }
    return {};
}

std::string solutionOf(const std::string& kind, int chapter, int number) {
    const std::string level = kind + "_" + std::to_string(chapter) + "_" + std::to_string(number);
    return Files::readNow("data/map/" + level + ".txt").bytes;
}

LevelScore* scoreOfPlayed() {
    const MissionSettings& place = engine().EnginePlayedLevel()->settings;
    return SavedGame::getInstance().getLevelScore(place.chapter, place.level);
}

// Also with a gate, with somebody of the family and with the end of the story.
bool isClosedAfter(int level) {
    return level % 4 == 2;
}

struct News {
    std::string name, text;  // as the story calls them, and as they are read
    bool isOpen;
};

// All that a player has been told by the end of a chapter.
std::vector<News> newsUntil(int chapter) {
    const LocManager& texts = LocManager::getInstance();
    SavedGame& game = SavedGame::getInstance();
    std::vector<News> all;
    for (int i = 1; i <= chapter; ++i) {
        for (int act = 1; act <= MissionManager::AMOUNT_ACTS_PER_CHAPTER; ++act)
            all.push_back(
                {Story::newsOfGate({i, act}),
                 texts.getStringByID("GateUnlocked_" + std::to_string(i) + "-" + std::to_string(act)),
                 game.isActCompleted(i, act)});
    }
    for (const char* member : {GombleEngine::CHARACTER_NAME_MOM, GombleEngine::CHARACTER_NAME_SIS,
                               GombleEngine::CHARACTER_NAME_BROS, GombleEngine::CHARACTER_NAME_GPOP}) {
        const UnlockableCharacter* rule = engine().EngineUnlockManager()->getUnlockableCharacter(member);
        if (rule && rule->chapterIDOfCompletedLevel() <= chapter)
            all.push_back({member, texts.getStringByID(rule->textID()), !game.isCharacterLock(member)});
    }
    return all;
}

}  // namespace

bool StoryPlayer::play() {
    const GombleEngine* engine = GombleEngine::getInstance();
    if (!engine || !engine->EngineMenuScreenManager()) return true;  // the splash
    if (engine->hasFailed()) _trouble = "the game can't start";
    if (_lastWin == 0) _lastWin = Clock::now();
    if (Clock::now() - _lastWin > LONGEST_LEVEL) _trouble = "no way on after " + _level;
    if (_isNew && isPlayed(PlayedLevel::Kind::Story) && scoreOfPlayed()->isCompleted) {
        _isNew = false;
        _isClosed = isClosedAfter(engine->EnginePlayedLevel()->settings.level);
        if (_isClosed) Log::info("story", _level + ", and the game is closed");
    }
    if (!_trouble.empty() || isTired()) return false;

    const World* world = engine->EngineWorld();
    const bool inLevel = world && world->b2dWorld() && world->state() == World::STATE_PLAY;
    if (inLevel && !engine->EnginePopupManager()->isPopupShown()) {
        playLevel();
    } else if (Clock::now() >= _nextStep && engine->inputEnabled()) {
        _nextStep = Clock::now() + PAUSE;
        walk();
    }
    return !_isDone && _trouble.empty();
}

// As its solution does, again and again until it is won: a lost try begins anew by itself.
void StoryPlayer::playLevel() {
    // A lesson wants something pressed before anybody is launched.
    if (const std::optional<Point> place = engine().EngineSession()->hud().highlightedPlace()) {
        if (Clock::now() < _nextStep) return;
        _nextStep = Clock::now() + PAUSE;
        return press(engine().contentSprite()->localToGlobal(*place));
    }
    if (hasFriends() && !Login::getInstance().isConnected()) _trouble = "no friend answers";
    if (!_solution || _solution->isOver()) {
        const bool isBonus = isPlayed(PlayedLevel::Kind::Bonus),
                   isFriends = isPlayed(PlayedLevel::Kind::Friends);
        const std::string kind = isBonus ? "bonus" : "level";
        const MissionSettings& place = engine().EnginePlayedLevel()->settings;
        const int chapter = place.chapter, number = isBonus ? place.act : place.level;
        const std::string name = isFriends
                                     ? "level of friend " + _visited
                                     : kind + " " + std::to_string(chapter) + "-" + std::to_string(number);
        _lost = name == _level ? _lost + 1 : 0;
        _level = name;
        if (_lost > MOST_LOST) _trouble = name + " isn't won by its solution";
        _solution = std::make_unique<SelfPlayer>(
            isFriends ? solutionOfFriend() : solutionOf(kind, chapter, number), "", playedLevel());
        _isNew = isPlayed(PlayedLevel::Kind::Story) && !scoreOfPlayed()->isCompleted;
    }
    _solution->update();
}

void StoryPlayer::walk() {
    if (_solution) {
        _solution = nullptr;
        _lastWin = Clock::now();
        Log::info("story", _level);
    }
    const MenuScreenManager& screens = *engine().EngineMenuScreenManager();
    const std::string& screen = screens.currentMenuScreen()->name();
    if (_diary.empty() && screen == MenuScreen::SCREENTYPE_CHAPTER) beginDiary();
    if (const Popup* popup = engine().EnginePopupManager()->getCurrentPopupDisplayed()) return answer(*popup);
    _news.clear();

    if (SavedGame::getInstance().getHearts() >= _neededHearts) _neededHearts = 0;
    if (screen == "storyScreen") return void(tap("story_skip_button"));
    if (!screens.currentMenuScreen()->isShown()) return;  // a level is about to begin
    if (screen == MenuScreen::SCREENTYPE_CHAPTER) {
        if (SavedGame::getInstance().isActCompleted(_chapter, MissionManager::AMOUNT_ACTS_PER_CHAPTER)) {
            _isDone = ++_rests > QUIET;
            if (_isDone) checkDiary();
        } else if (const std::optional<Story::Act> act = Story::actInProgress()) {
            tap("act_" + std::to_string(act->chapter) + "_" + std::to_string(act->act));
        }
    } else if (_neededHearts > 0) {
        visitFriends();
    } else if (screen == MenuScreen::SCREENTYPE_METAGAME) {
        if (engine().EngineBonusLevelManager()->canLaunchBonusLevel() && tap("thermometer_button")) return;
        const Node* here = screens.metaGameMenuScreen()->metagameBoard()->currentNode();
        if (here && tap(here->button->name())) return;
        goBack();  // the act is complete
    } else {
        goBack();
    }
}

// Whoever is marked in the list has a level, and a heart for those who play it to its end; another one is for
// the rating. On the own page the list goes by hearts, and who is short of them stands far below.
void StoryPlayer::visitFriends() {
    const int visits = SavedGame::getInstance().getNumberDailyHearts();
    if (visits >= HeartSystem::MAXIMUM_DAILY_VISIT_HEARTS) return void(_isTired = true);
    const auto* page = as<ProfileMenuScreen>(engine().EngineMenuScreenManager()->currentMenuScreen());
    if (!page) return void(tap("leader_board_you"));
    const bool isNew = std::exchange(_visited, page->mUserID) != page->mUserID;
    if (isNew && findShown(App::get().stage(), "send_gift")) {
        auto* levels = as<Sprite>(findShown(App::get().stage(), "userMaps"));
        const auto place = levels ? centreOf(findShown(*levels, "profile_button_level")) : std::nullopt;
        if (place) return press(*place);
    }
    if (tap("leader_board_notification")) {
        _searched = 0;
    } else if (++_searched > WHOLE_LIST) {
        _isTired = true;  // everybody's level is played: tomorrow there are more hearts
    } else {
        tap("leader_board_arrow_up");
    }
}

// A player who has come some way has heard of that.
void StoryPlayer::beginDiary() {
    SavedGame& game = SavedGame::getInstance();
    if (game.isActCompleted(_chapter, MissionManager::AMOUNT_ACTS_PER_CHAPTER))
        _trouble = "no level was left to play";
    _diary = "\n";
    for (const News& news : newsUntil(_chapter))
        if (news.isOpen && !game.isNewsOwed(news.name)) _diary += news.text + "\n";
}

void StoryPlayer::read(const Popup& popup) {
    for (const char* name : {"txt_gate_filler", "txt_char_flavor"}) {
        const UIObjectSubType_Text* text = popup.findTextObject(name);
        if (!text || std::exchange(_news, text->getText()) == text->getText()) continue;
        _diary += _news + "\n";
        Log::info("story", _news);
    }
}

void StoryPlayer::checkDiary() {
    for (const News& news : newsUntil(_chapter)) {
        int times = 0;
        for (size_t at = 0; (at = _diary.find("\n" + news.text + "\n", at)) != _diary.npos; ++at) ++times;
        if (times == 1) continue;
        _trouble +=
            (_trouble.empty() ? "" : ", ") + news.name + " was told " + std::to_string(times) + " times";
    }
}

void StoryPlayer::answer(const Popup& shown) {
    read(shown);
    const std::string& popup = shown.name();
    if (popup == PopupManager::POPUP_PRE_FACEBOOK && hasFriends())
        return void(tap("ui_pre_facebook_button_green"));
    if (popup == PopupManager::POPUP_NOT_ENOUGH_HEARTS) {
        if (hasFriends())
            _neededHearts = heartsOfBlocker();
        else
            _hasNoHearts = true;
    }
    if (popup == PopupManager::POPUP_LEVEL_RATE) tap("rate_button_heart_empty");
    if (_hasNoHearts && tap("ui_popup_button_skip")) return;
    if (popup == PopupManager::POPUP_HEART_BLOCKER && _neededHearts > 0) return void(tap("ui_popup_close"));
    if (popup == PopupManager::POPUP_STAFF_BLOCKER && hasFriends() && tap("ui_popup_button_invite")) return;
    if (popup == PopupManager::POPUP_STAFFING_FRIENDS && tap("ui_popup_button_accept")) _isTired = true;
    // Buys energy once a day; who still has none then comes back tomorrow.
    if (popup == PopupManager::POPUP_ADD_ENERGY) {
        _isTired = std::exchange(_hasShopped, true);
        if (!_isTired && tap("ui_popup_button_buy_energy1")) return;
    }
    if (_isTired) return;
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

namespace {

// A process of its own: it knows only what the days before have saved. The diary goes on where they ended.
int playDay(int64_t date, int chapter, const App::Settings& settings, std::string& diary) {
    App app(settings);
    Clock::useManual(date);
    Random::shared() = Random(1);
    if (hasFriends()) {
        Http::awaitAnswers(true);
        Http::send({Settings::text("socialNetwork") + "/clock?now=" + std::to_string(date)},
                   [](const Files::Result&) {});
    }
    const auto preloader = make<GomblePreloader>();
    const auto player = make<StoryPlayer>(chapter, diary);
    do {
        app.frame();
    } while (player->play());
    diary = player->diary();
    for (int i = 0; i < 120 && !player->isClosed(); ++i) app.frame();  // what is still to be saved
    if (player->trouble().empty()) return player->isTired() ? TIRED : 0;
    app.savePicture("story-trouble.png");
    Log::error("story", player->trouble() + "; story-trouble.png shows where");
    return 1;
}

// Until nobody writes any more.
std::string readAll(int file) {
    std::string text;
    char part[4096];
    for (ssize_t length; (length = read(file, part, sizeof part)) > 0;) text.append(part, size_t(length));
    close(file);
    return text;
}

}  // namespace

int playStory(const std::string& chapter, const App::Settings& settings) {
    std::string diary;
    const int64_t firstDay = hasFriends() ? Clock::sinceEpoch() : 1'700'000'000'000;
    for (int day = 0; day < MOST_DAYS; ++day) {
        int pages[2];  // to read from and to write to
        if (pipe(pages) != 0) return 1;
        const pid_t today = fork();
        if (today == 0) {
            const int result = playDay(firstDay + day * DAY, Numbers::toInteger(chapter, 1), settings, diary);
            // Not back to who asked: that one waits in the first process.
            std::exit(write(pages[1], diary.data(), diary.size()) == ssize_t(diary.size()) ? result : 1);
        }
        close(pages[1]);
        diary = readAll(pages[0]);
        int end = 0;
        if (today < 0 || waitpid(today, &end, 0) != today || !WIFEXITED(end)) return 1;
        if (WEXITSTATUS(end) != TIRED) return WEXITSTATUS(end);
    }
    Log::error("story", "it doesn't come to its end in " + std::to_string(MOST_DAYS) + " days");
    return 1;
}
