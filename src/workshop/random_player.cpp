#include "workshop/random_player.h"

#include "engine/gomble_engine.h"
#include "game/preloader.h"
#include "level/ability_manager.h"
#include "level/door.h"
#include "level/entity_manager.h"
#include "level/world.h"
#include "platform/app.h"
#include "platform/clock.h"
#include "platform/http.h"
#include "platform/log.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "screens/menu_screen.h"
#include "screens/menu_screen_manager.h"
#include "ui/shown_objects.h"
#include "ui/touch_area.h"
#include "ui/ui_button.h"
#include "workshop/passing_player.h"

#include <algorithm>
#include <cstdio>

namespace {

constexpr double PAUSE = 350;        // milliseconds between two presses
constexpr double PATIENCE = 60'000;  // until a player would think that the game hangs
constexpr double POPUP_PATIENCE = 5'000;
constexpr size_t REMEMBERED = 30;  // presses, for who looks for the reason

// The buttons that a press would reach.
void collectButtons(Sprite& parent, std::vector<Ref<UIButton>>& buttons) {
    for (int i = 0; i < parent.numChildren(); ++i) {
        auto* child = as<Sprite>(parent.getChildAt(i));
        if (!child || !child->visible()) continue;
        auto* button = as<UIButton>(child);
        if (!button) {
            collectButtons(*child, buttons);
        } else if (button->mouseEnabled()) {
            const std::optional<Point> centre = centreOf(button);
            DisplayObject* met = centre ? App::get().stage().objectAt(*centre) : nullptr;
            const auto isArea = [met](const Ref<TouchArea>& area) { return area.get() == met; };
            if (met && (button->contains(met) || std::ranges::any_of(button->touchAreas(), isArea)))
                buttons.push_back(button);
        }
    }
}

World* playedWorld() {
    World* world = engine().EngineWorld();
    const bool isPlayed =
        world && world->state() == World::STATE_PLAY && world->isMapLoaded() && !world->isPaused();
    return isPlayed && world->entityManager()->getEntrance() ? world : nullptr;
}

std::string placeName() {
    const World* world = engine().EngineWorld();
    if (const Popup* popup = engine().EnginePopupManager()->getCurrentPopupDisplayed()) return popup->name();
    if (world && world->b2dWorld())
        return "a level in " + world->state() + (world->isPaused() ? ", paused" : "");
    return engine().EngineMenuScreenManager()->currentMenuScreen()->name();
}

bool isAskedToEnd() {
    return engine().EnginePopupManager()->isShowing(PopupManager::POPUP_EXIT_APPLICATION);
}

// Only a popup lets a level go on that waits for its first launch, or that has been paused.
bool waitsForPopup() {
    const World* world = engine().EngineWorld();
    if (!world || !world->b2dWorld() || engine().EnginePopupManager()->isPopupShown()) return false;
    const AbilityManager* abilities = world->abilityManager();
    const bool isFlownOver =
        abilities && abilities->isAbilityActiveByName(AbilityManager::SKIP_LEVEL_ABILITY_NAME);
    return world->state() == World::STATE_WAITING ||
           (world->state() == World::STATE_PLAY && world->isPaused() && !isFlownOver);
}

}  // namespace

bool RandomPlayer::play() {
    const GombleEngine* engine = GombleEngine::getInstance();
    if (!engine || !engine->EngineMenuScreenManager()) return true;  // the splash
    look();
    if (Clock::now() >= _nextPress) {
        _nextPress = Clock::now() + PAUSE;
        press();
    }
    return _trouble.empty();
}

std::vector<Ref<UIButton>> RandomPlayer::buttonsInReach() {
    std::vector<Ref<UIButton>> buttons;
    collectButtons(App::get().stage(), buttons);
    if (engine().inputEnabled()) return buttons;
    std::erase_if(buttons, [](const Ref<UIButton>& button) {
        const auto* ofPopup = as<PopupButton>(button);
        return !ofPopup || !ofPopup->isInputException();
    });
    return buttons;
}

void RandomPlayer::press() {
    const std::vector<Ref<UIButton>> buttons = buttonsInReach();
    if (buttons.empty() && !engine().inputEnabled()) return;
    World* world = playedWorld();
    if (!buttons.empty() || world) _wayOnSeen = Clock::now();

    // Chance alone would hardly ever land on the exit.
    if (world && below(25) == 0) {
        note("a level: wins");
        return world->beginWinTimer();
    }
    if (world && below(2) == 0) {
        const Door* entrance = world->entityManager()->getEntrance();
        return drag(engine().contentSprite()->localToGlobal(entrance->position() * world->physicsScale()));
    }
    if (below(100) == 0) findPurse();
    if (below(60) == 0) {
        note("looks away for a moment");
        App::get().dispatchEvent(Event::DEACTIVATE);
        return App::get().dispatchEvent(Event::ACTIVATE);
    }
    if (below(12) == 0) {
        note("back");
        KeyEvent back(KeyEvent::BACK);
        return App::get().stage().dispatchEvent(back);
    }
    if (below(10) == 0 || buttons.empty())
        return drag({_random.uniform() * App::get().stage().stageWidth(),
                     _random.uniform() * App::get().stage().stageHeight()});
    pressButton(*buttons[size_t(below(int(buttons.size())))]);
}

// Who has nothing left sees only shops.
void RandomPlayer::findPurse() {
    SavedGame& player = SavedGame::getInstance();
    player.addDedazir(20);
    player.addEnergy(5);
    player.addHearts(5);
}

void RandomPlayer::pressButton(UIButton& button) {
    if (isAskedToEnd() && button.name() == "ui_pre_facebook_button_red") return;
    note(placeName() + ": " + button.name());
    ++_presses[placeName()];
    const std::optional<Point> place = centreOf(&button);
    App::get().pointers().press(*place);
    App::get().pointers().release(*place);
}

void RandomPlayer::note(const std::string& press) {
    _wayOnSeen = Clock::now();
    if (!_diary.empty() && _diary.back() == press) return;
    _diary.push_back(press);
    if (_diary.size() > REMEMBERED) _diary.pop_front();
}

void RandomPlayer::drag(Point from) {
    if (isAskedToEnd()) return;
    const Point to = from + Point{_random.uniform() * 400 - 200, _random.uniform() * 400 - 200};
    App::get().pointers().press(from);
    App::get().pointers().move(to);
    App::get().pointers().release(to);
}

void RandomPlayer::look() {
    SavedGame& player = SavedGame::getInstance();
    if (player.getDedazir() < 0 || player.getEnergy() < 0 || player.getHearts() < 0)
        _trouble = "a balance below 0";
    if (Clock::now() - _wayOnSeen > PATIENCE && _wayOnSeen > 0) _trouble = "no way on from " + placeName();
    if (!waitsForPopup()) _levelGoesOn = Clock::now();
    if (Clock::now() - _levelGoesOn > POPUP_PATIENCE) _trouble = "no popup over " + placeName();
    if (App::get().isExiting()) _trouble = "the game has ended";
}

std::string RandomPlayer::placesSeen() const {
    std::string text;
    for (const auto& [place, count] : _presses) text += " " + place + " " + std::to_string(count);
    return text;
}

std::string RandomPlayer::lastPresses() const {
    std::string text;
    for (const std::string& line : _diary) text += "\n    " + line;
    return text;
}

RandomRun::RandomRun(const std::string& minutesAndSeed) {
    std::sscanf(minutesAndSeed.c_str(), "%lf,%u", &minutes, &seed);
}

int RandomRun::play(RandomPlayer& player, const SignIn::Destination& destination) const {
    const PassingPlayer newPlayer("random");
    Clock::useManual();
    Http::awaitAnswers(true);
    Random::shared() = Random(seed);

    const auto preloader = make<GomblePreloader>(destination);
    const double end = Clock::now() + minutes * 60'000;
    bool isWell = true;
    while (isWell && Clock::now() < end) {
        App::get().frame();
        isWell = player.play();
    }
    Log::info("random play", "pressed in" + player.placesSeen());
    if (!isWell) Log::error("random play", player.trouble() + " after" + player.lastPresses());
    return isWell ? 0 : 1;
}

int playAtRandom(const std::string& minutesAndSeed) {
    const RandomRun run(minutesAndSeed);
    return run.play(*make<RandomPlayer>(run.seed));
}
