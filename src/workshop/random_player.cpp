/*
 * Presses buttons, drags and interrupts the game by chance, and checks in every frame whether the
 * game is still in order. A frame first looks for trouble and then, if the pause is over, lets go
 * of the last finger and presses anew. Most checks work with a time stamp that is renewed as long
 * as all is well, so that its age tells how long something has been wrong. The first trouble is
 * kept and makes play() return false from then on. What was pressed where is remembered as well,
 * and leads the choice towards places that were seldom visited.
 */
#include "workshop/random_player.h"

#include "engine/gomble_engine.h"
#include "level/ability_manager.h"
#include "level/character.h"
#include "level/collision_manager.h"
#include "level/door.h"
#include "level/entity_manager.h"
#include "level/score_manager.h"
#include "level/world.h"
#include "platform/app.h"
#include "platform/clock.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "screens/menu_screen.h"
#include "screens/menu_screen_manager.h"
#include "server/data_layer.h"
#include "server/login.h"
#include "social/login_page.h"
#include "ui/shown_objects.h"
#include "ui/touch_area.h"
#include "ui/ui_button.h"
#include "workshop/random_run.h"

#include <algorithm>

namespace {

// Milliseconds between two presses: hasty, brisk, patient.
constexpr double HASTY = 100, PAUSES[] = {HASTY, HASTY, 350, 1'200};
// The upper limit for one mood; the actual length is drawn anew each time.
constexpr double LONGEST_MOOD = 40'000;
constexpr double PATIENCE = 90'000;  // until a player would think that the game hangs
// Holds both for staying in one place and for a sign-in that doesn't come to an end.
constexpr double LONGEST_STAY = 6 * 60'000;
// How long a level may wait for its popup, and how long something may lie in the wrong place.
// Changes between screens take some frames, so neither is trouble at once.
constexpr double POPUP_PATIENCE = 5'000, A_MOMENT = 1'000;

// What would keep it from its friends, out of levels or in the shop for most of the evening is pressed once
// in so many times.
constexpr std::pair<std::string_view, int> SELDOM[] = {
    {"ui_facebook_popup_button_close", 10},
    {"ui_popup_settings_facebook", 5},
    {"ui_pre_facebook_button_red", 5},
    {"ui_pre_facebook_button_close", 5},
    {"hud_back_button_world", 10},
    {"gamehud_timer", 10},
    {"hud_dineros", 10},
    {"settings_button_language", 10},
};

// A character trembles on a band.
constexpr const char* HARMLESS = "DUPLICATE GOMBLE EVENT";

// Whether a press on its middle would reach it.
bool isInReach(Sprite& button) {
    // The stage is asked what lies on top at the button's centre. Something that covers the button
    // is met in its stead, and the button is then out of reach. A button without a centre is, too.
    const std::optional<Point> centre = centreOf(&button);
    DisplayObject* met = centre ? App::get().stage().objectAt(*centre) : nullptr;
    const auto isArea = [met](const Ref<TouchArea>& area) { return area.get() == met; };
    const auto* withAreas = as<UIButton>(&button);
    // A touch area counts for its button even where it isn't among the button's children.
    return met &&
           (button.contains(met) || (withAreas && std::ranges::any_of(withAreas->touchAreas(), isArea)));
}

// Goes down the tree until it meets a button, and not into it, so the parts of a button aren't
// collected on their own. A hidden sprite is skipped with all that it contains.
void collectButtons(Sprite& parent, std::vector<Ref<Sprite>>& buttons) {
    // The children of the login page are taken as they are, whether or not they are of the button
    // class.
    const bool isLogin = as<LoginPage>(&parent);
    for (int i = 0; i < parent.numChildren(); ++i) {
        auto* child = as<Sprite>(parent.getChildAt(i));
        if (!child || !child->visible()) continue;
        if (!isLogin && !as<UIButton>(child)) {
            collectButtons(*child, buttons);
        } else if (child->mouseEnabled() && isInReach(*child)) {
            buttons.push_back(child);
        }
    }
}

// Gives null unless the level can be played right now. A caller that gets a world can therefore
// use its entrance without asking again.
World* playedWorld() {
    World* world = engine().EngineWorld();
    const bool isPlayed =
        world && world->state() == World::STATE_PLAY && world->isMapLoaded() && !world->isPaused();
    return isPlayed && world->entityManager()->getEntrance() ? world : nullptr;
}

// Goes from the top down: a popup hides the level, and a level hides the menu. The names are keys
// in the counts and the remembered ways, and the diary's lines that begin with "a level" are
// recognised by note().
std::string placeName() {
    const World* world = engine().EngineWorld();
    if (const Popup* popup = engine().EnginePopupManager()->getCurrentPopupDisplayed()) return popup->name();
    if (world && world->b2dWorld())
        return "a level in " + world->state() + (world->isPaused() ? ", paused" : "");
    return engine().EngineMenuScreenManager()->currentMenuScreen()->name();
}

// While the game asks whether to end, pressButton holds back the red button and drag does nothing,
// as a drag might land on that button.
bool isAskedToEnd() {
    return engine().EnginePopupManager()->isShowing(PopupManager::POPUP_EXIT_APPLICATION);
}

// Whatever comes late lies over something that it has nothing to do with.
std::string whatLiesInTheWrongPlace() {
    const World* world = engine().EngineWorld();
    MenuScreen* screen = engine().EngineMenuScreenManager()->currentMenuScreen();
    // While a level is played, popups that belong to the menus are out of place. A menu screen is
    // so only once the map is loaded and in play, which leaves room for the change between them.
    if (engine().EnginePlayedLevel()) {
        constexpr const char* OF_THE_MENUS[] = {PopupManager::POPUP_SERVER_DISCONNECT,
                                                PopupManager::POPUP_PRE_FACEBOOK,
                                                PopupManager::POPUP_FACEBOOK};
        for (const char* popup : OF_THE_MENUS)
            if (engine().EnginePopupManager()->isShowing(popup)) return popup + std::string(" over a level");
        const bool isCovered = world && world->isMapLoaded() && world->state() == World::STATE_PLAY &&
                               (screen->isShown() || screen->stage());
        return isCovered ? screen->name() + " lies over a level" : "";
    }
    // Without a played level, a physics world that still exists is one that was not taken down.
    if (world && world->b2dWorld()) return "a level goes on behind " + screen->name();
    constexpr const char* OF_A_LEVEL[] = {
        PopupManager::POPUP_PAUSE_GAMEPLAY, PopupManager::POPUP_LEVEL_WIN, PopupManager::POPUP_WIN_CHALLENGE,
        PopupManager::POPUP_BONUS_LEVEL_REWARDS, PopupManager::POPUP_SAVE_LEVEL};
    for (const char* popup : OF_A_LEVEL)
        if (engine().EnginePopupManager()->isShowing(popup)) return popup + (" over " + screen->name());
    return {};
}

// Only a popup lets a level go on that waits for its first launch, or that has been paused.
bool waitsForPopup() {
    const World* world = engine().EngineWorld();
    if (!world || !world->b2dWorld() || engine().EnginePopupManager()->isPopupShown()) return false;
    const AbilityManager* abilities = world->abilityManager();
    // The ability to skip a level pauses it without any popup, so that pause is not waiting in
    // vain.
    const bool isFlownOver =
        abilities && abilities->isAbilityActiveByName(AbilityManager::SKIP_LEVEL_ABILITY_NAME);
    return world->state() == World::STATE_WAITING ||
           (world->state() == World::STATE_PLAY && world->isPaused() && !isFlownOver);
}

}  // namespace

bool RandomPlayer::play() {
    // In the first frames there may be no engine or no screen manager yet. Nothing is pressed
    // then, but a start that failed is reported at once.
    const GombleEngine* engine = GombleEngine::getInstance();
    if (engine && engine->hasFailed()) fail("the game can't start");
    if (!engine || !engine->EngineMenuScreenManager()) return _trouble.empty();  // the splash
    // Looking comes before pressing, so that what the last press did is judged before another one
    // is added to the diary.
    look();
    if (_isMoody && Clock::now() >= _moodEnds) changeMood();
    if (Clock::now() >= _nextPress) {
        // The next time is set before the press, and a finger left down by the last press is
        // lifted before a new one comes down.
        _nextPress = Clock::now() + _pause;
        letGo();
        press();
    }
    return _trouble.empty();
}

// HASTY stands twice among the four pauses, so half of the moods are hasty. A mood lasts from
// nothing up to 40 seconds.
void RandomPlayer::changeMood() {
    _moodEnds = Clock::now() + chance() * LONGEST_MOOD;
    _pause = PAUSES[below(int(std::size(PAUSES)))];
}

// Those that react. While a busy sign is up these are few.
std::vector<Ref<Sprite>> RandomPlayer::buttonsInReach() {
    std::vector<Ref<Sprite>> buttons;
    collectButtons(App::get().stage(), buttons);
    std::erase_if(buttons, [](const Ref<Sprite>& button) {
        const auto* other = as<UIButton>(button);
        return other && other->isBehindPopup();
    });
    if (engine().inputEnabled()) return buttons;
    // With input blocked, only those popup buttons stay that are excepted from the block, besides
    // sprites that are no buttons by class, such as those of the login page.
    std::erase_if(buttons, [](const Ref<Sprite>& button) {
        const auto* ofPopup = as<PopupButton>(button);
        return as<UIButton>(button) && !(ofPopup && ofPopup->isInputException());
    });
    return buttons;
}

void RandomPlayer::press() {
    const std::vector<Ref<Sprite>> buttons = buttonsInReach();
    World* world = playedWorld();
    // Being able to press or play something is enough to count as a way on, even if this press
    // then does something else.
    if (!buttons.empty() || world) _wayOnSeen = Clock::now();

    // Chance alone would hardly ever land on the exit.
    Character* flying = world ? world->entityManager()->getLastCharacter() : nullptr;
    // One press in fifteen, while a character is in flight, takes it to the exit. The peppers are
    // drawn from none to the full number, hence the + 1, so that poor and perfect wins both occur.
    if (flying && flying->launched() && !flying->isTryOver() && below(15) == 0) {
        note("a level: wins");
        engine().EngineScoreManager()->setNumPeppersCaught(below(World::MAX_NUMBER_OF_PEPPERS + 1));
        flying->setTeleportPosition(flying->position());
        return world->collisionManager()->bringCharacterToExit();
    }
    // Half of the presses in a level pull from the entrance, where the characters are launched.
    if (world && below(2) == 0) {
        const Door* entrance = world->entityManager()->getEntrance();
        return drag(engine().contentSprite()->localToGlobal(entrance->position() * world->physicsScale()));
    }
    // This one goes along with another press; the cases below each end the press.
    if (below(200) == 0) findPurse();
    if (below(100) == 0) {
        note("looks away for a moment");
        App::get().dispatchEvent(Event::DEACTIVATE);
        return App::get().dispatchEvent(Event::ACTIVATE);
    }
    if (below(300) == 0 && Login::getInstance().isConnected()) {
        note("loses the line");
        return Login::getInstance().onConnectionLost();
    }
    if (below(40) == 0) {
        note("back");
        KeyEvent back(KeyEvent::BACK);
        return App::get().stage().dispatchEvent(back);
    }
    if (below(10) == 0 || buttons.empty()) return dragAnywhere();
    Sprite& button = choose(buttons);
    // A button in the list with a 10 is pressed one time in ten that it is chosen. The other nine
    // times nothing is pressed until the next pause is over.
    const auto seldom = std::ranges::find(SELDOM, button.name(), &std::pair<std::string_view, int>::first);
    if (seldom == std::end(SELDOM) || below(seldom->second) == 0) pressButton(button);
}

// Of three it takes the one that leads where it has been least: most lead into a shop.
Sprite& RandomPlayer::choose(const std::vector<Ref<Sprite>>& buttons) {
    // The list must not be empty; press() has turned to a drag by then if it is.
    const std::string place = placeName();
    // The last thing noted is linked to the place that is shown now. For a button its text is
    // place, colon and name, the same key that boredom looks up.
    if (_pause > HASTY) _ways[_pressed] = place;  // else it may not have got there yet
    const auto boredom = [&](const Sprite* button) {
        const auto way = _ways.find(place + ": " + button->name());
        // A button whose way isn't known yet counts as 0 and so comes before those that lead to
        // visited places. Reading a place that has no count adds it with 0, so placesSeen also
        // tells of places that were reached but not pressed in.
        return way == _ways.end() ? 0 : _presses[way->second];
    };
    Sprite* some[3];
    // The same button may be drawn more than once, which makes the preference weaker when there
    // are few.
    for (Sprite*& one : some) one = buttons[size_t(below(int(buttons.size())))].get();
    return **std::ranges::min_element(some, {}, boredom);
}

// Who has nothing left sees only shops.
void RandomPlayer::findPurse() {
    // Before the loading is completed the purse would go into a player that isn't there yet in
    // full.
    if (!engine().isInitialLoadingCompleted()) return;
    note("finds a purse");
    SavedGame& player = SavedGame::getInstance();
    player.addDedazir(20);
    player.addEnergy(5);
    player.addHearts(5);
    DataLayer::getInstance().save();
}

void RandomPlayer::pressButton(Sprite& button) {
    if (isAskedToEnd() && button.name() == "ui_pre_facebook_button_red") return;
    _wayOnSeen = Clock::now();
    // The place is read before the touch, since the touch may change it.
    const std::string place = placeName();
    note(place + ": " + button.name());
    ++_presses[place];
    // Counted as if it were a place of its own, so the list at the end shows how much was pressed
    // while connected.
    if (Login::getInstance().isConnected()) ++_presses["(among friends)"];
    touch(*centreOf(&button));
}

void RandomPlayer::note(const std::string& press) {
    // Most presses in a level can't end it, so only the way back and the family icon renew the
    // time of leaving there. Any press noted outside a level renews it, too.
    const bool isInGame = press.starts_with("a level") && !press.ends_with("hud_back_button_world") &&
                          !press.ends_with("ui_powerup_family_icon");
    if (!isInGame) _leaves = Clock::now();
    _pressed = press;
    // The clock counts milliseconds and the diary seconds: 12'500 is written as 12.5.
    _diary << Clock::now() / 1000 << " " << press << std::endl;  // before the game may crash
}

// Some fingers stay until the next press.
void RandomPlayer::touch(Point place) {
    App::get().pointers().press(place);
    _finger = place;
    // A player with moods leaves the finger down one time in three; one with a fixed pause lifts
    // it at once.
    if (!_isMoody || below(3) > 0) letGo();
}

void RandomPlayer::letGo() {
    // The finger is emptied before the release, so a second call finds nothing to lift.
    if (const auto place = std::exchange(_finger, std::nullopt)) App::get().pointers().release(*place);
}

void RandomPlayer::drag(Point from) {
    if (isAskedToEnd()) return;
    // The end lies up to 200 pixels from the start in each direction.
    const Point to = from + Point{chance() * 400 - 200, chance() * 400 - 200};
    App::get().pointers().press(from);
    App::get().pointers().move(to);
    App::get().pointers().release(to);
}

// It may begin on a button.
void RandomPlayer::dragAnywhere() {
    // The drag may hit a button that ends the level, so it has to count as a possible way out.
    _leaves = Clock::now();
    const Stage& stage = App::get().stage();
    drag({chance() * stage.stageWidth(), chance() * stage.stageHeight()});
}

void RandomPlayer::look() {
    SavedGame& player = SavedGame::getInstance();
    if (player.getDedazir() < 0 || player.getEnergy() < 0 || player.getHearts() < 0)
        fail("a balance below 0");
    if (const std::string wrong = _ledger.look(); !wrong.empty()) fail(wrong);
    lookForLevel();
    lookForWayOn();
    const std::string& error = Log::lastError();
    // An error left from before this player began is not its own and is passed over, as are those
    // with the harmless ending.
    if (error != _oldError && !error.ends_with(HARMLESS)) fail("an error: " + error);
    if (App::get().isExiting()) fail("the game has ended");
}

// A level lasts until somebody leaves it, by a button, a key or a popup.
void RandomPlayer::lookForLevel() {
    constexpr double WAY_OUT = 1'500;
    const bool isPlayed = playedWorld();
    const bool isGone = !engine().EnginePlayedLevel() && engine().isInitialLoadingCompleted();
    // The exchange has to stand first, so that the flag is renewed in every frame. Only the frame
    // in which play stops is judged: with the last way out pressed at 10'000, a level gone at
    // 11'000 is fine, and one gone at 12'000 has gone by itself.
    if (std::exchange(_isInLevel, isPlayed) && isGone && Clock::now() - _leaves > WAY_OUT)
        fail("a level has gone by itself");
}

void RandomPlayer::lookForWayOn() {
    if (std::string place = placeName(); place != _place) {
        _place = std::move(place);
        _arrival = Clock::now();
    }
    // The stamp is 0 until something could be pressed for the first time, and a slow start doesn't
    // count as being stuck.
    if (Clock::now() - _wayOnSeen > PATIENCE && _wayOnSeen > 0) fail("no way on from " + _place);
    if (Clock::now() - _arrival > LONGEST_STAY) fail("no way out of " + _place);
    if (engine().isInitialLoadingCompleted()) _isSignedInOrNot = Clock::now();
    if (Clock::now() - _isSignedInOrNot > LONGEST_STAY) fail("a sign-in never ends");
    const std::string misplaced = whatLiesInTheWrongPlace();
    // As long as nothing is misplaced, the stamp follows the clock. Something that lies wrong from
    // 20'000 on is trouble only when it is still there after 21'000.
    if (misplaced.empty()) _isInOrder = Clock::now();
    if (Clock::now() - _isInOrder > A_MOMENT) fail(misplaced);
    if (!waitsForPopup()) _levelGoesOn = Clock::now();
    if (Clock::now() - _levelGoesOn > POPUP_PATIENCE) fail("no popup over " + _place);
}

std::string RandomPlayer::placesSeen() const {
    std::string text;
    for (const auto& [place, count] : _presses) text += " " + place + " " + std::to_string(count);
    return text;
}

// The players made here get no fixed pause, so their pace changes with the mood.
int playAtRandom(RandomRun run) {
    run.isRestless = true;
    run.makePlayer = [](uint32_t seed) { return make<RandomPlayer>(seed); };
    return run.play();
}
