/*
 * Fills the popup that stands before a level and turns its buttons into a start, a power or a way
 * out. onDisplay() reads what speakOf() has stored, so the level has to be handed over first.
 * Starting runs in two halves: play() takes the energy and switches input off, and once the
 * animation is over its callback switches input on and calls launch(). The parts of each power are
 * found by names built from ownerOf(), so the ABILITIES table and the names in the popup's
 * definition must agree.
 */
#include "dialogs/interstitial_popup.h"

#include "board/menu_hud.h"
#include "board/meta_game_board.h"
#include "dialogs/popup_tools.h"
#include "economy/abilities.h"
#include "economy/challenge.h"
#include "economy/energy_system.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "engine/visit.h"
#include "level/ability_manager.h"
#include "level/score_manager.h"
#include "level/world.h"
#include "play/challenge_manager.h"
#include "play/map_manager.h"
#include "play/play_session.h"
#include "player/first_show.h"
#include "player/saved_game.h"
#include "popups/popup_group.h"
#include "screens/menu_screen_manager.h"
#include "server/telemetry_manager.h"
#include "story/story.h"
#include "story/unlock_manager.h"
#include "ui/ui_object_library.h"

namespace {

using namespace PopupTools;

// Whose power it is, as the popup's parts are called: "ui_popup_buy_dad". The last one
// skips a level and belongs to the whole family.
std::string ownerOf(const FamilyAbility& ability) {
    return *ability.character ? ability.character : "skip";
}

// The stock text of the power without a character ends in "family", while its other parts end in
// "skip".
std::string stockText(const FamilyAbility& ability) {
    return std::string("txt_powerup_amount_") + (*ability.character ? ability.character : "family");
}

// Without an unlock manager everybody counts as unlocked.
bool isUnlocked(const std::string& character) {
    UnlockManager* unlocks = engine().EngineUnlockManager();
    return !unlocks || unlocks->isCharacterUnlock(character);
}

// Each has its lock or its lesson; dad's comes first, and until then nobody has any.
bool canBeLocked(const FamilyAbility& ability) {
    // The std::string on one side makes this a comparison of text and not of pointers.
    return *ability.character && ability.character != std::string(GombleEngine::CHARACTER_NAME_DAD);
}

// Two switches that must move together: play() turns both off, and its callback turns both on
// again.
void setInput(bool enabled) {
    engine().setInputEnabled(enabled);
    if (screens()) screens()->setAreButtonActionsAllowed_Global(enabled);
}

void showSkip(Popup& popup, bool visible) {
    for (const char* part : {"ui_powerup_buy_bg_skip", "ui_popup_powerup_skip_icon", "ui_popup_buy_skip",
                             "txt_powerup_amount_family"})
        popup.show(part, visible);
}

// An empty badge says nothing. Who is locked can be pressed without.
void showBadge(const Popup& popup, const FamilyAbility& ability, bool visible) {
    // Only the button's bitmap is hidden. The button itself stays, since pressing a locked power
    // is how actionAbility() gets to the unlock popup.
    const PopupButton* button = popup.findButton("ui_popup_buy_" + ownerOf(ability));
    if (button && button->getBitmap()) button->getBitmap()->setVisible(visible);
}

// args[0] carries the Interstitial as a number and args[1] the level. With fewer arguments the
// popup keeps what it was told last.
void fillInterstitial(Popup& popup, const ActionArgs& args) {
    auto* interstitial = as<InterstitialPopup>(&popup);
    if (interstitial && args.size() > 1)
        interstitial->speakOf(args[1].object<PlayedLevel>(), Interstitial(args[0].integer()));
}

// The getter asks for the popup by its id and not for the one on display, so mCurrentPopup is
// checked too; with no current popup no energy is spent.
void actionInterstitialPlay() {
    InterstitialPopup* popup = getInterStilialPopup();
    if (popups().mCurrentPopup && popup) popup->play();
}

void actionInterstitialBuy(const ActionArgs& args) {
    const auto* button = args[0].object<PopupButton>();
    InterstitialPopup* popup = getInterStilialPopup();
    if (button && popup) popup->actionAbility(button->name());
}

void actionInterstitialReturn() {
    InterstitialPopup* popup = getInterStilialPopup();
    if (popup) popup->close();
}

}  // namespace

void InterstitialPopup::onDisplay() {
    Popup::onDisplay();
    noteFirstShow(&SavedGame::getPopupInterstitialShowedOnce, &SavedGame::setPopupInterstitialShowedOnce,
                  TelemetryMetric::SHOWED_ONCE_POPUP_INTERSTIAL);
    if (_level) writeLevel();
    // This sets the parts of all powers by dad's lock alone. updatePowers() has to follow, because
    // it decides on the icons and locks of the other characters and writes the stock.
    enablePowers(isUnlocked(GombleEngine::CHARACTER_NAME_DAD));
    updatePowers();
}

void InterstitialPopup::speakOf(const Ref<PlayedLevel>& level, Interstitial source) {
    _level = level;
    _state = source;
}

void InterstitialPopup::writeLevel() {
    LocManager& texts = LocManager::getInstance();
    const MissionSettings& level = _level->settings;
    texts.registerVar("levelnumber", level.level);
    texts.registerVar("mapname", level.name());
    say("txt_title", _state == Interstitial::NoTries ? "InterstitialTitleRetry" : "InterstitialTitle");
    say("txt_play", _state == Interstitial::Play ? "InterstitialPlay" : "InterstitialRetry");
    // Must come before enablePowers(), which looks at whether the skip button is visible and so
    // keeps the skip power hidden for a challenge.
    showSkip(*this, _level->kind != PlayedLevel::Kind::Challenge);

    // A level without a score shows 0 and no peppers. With a pepperAmount of 2, pepper_img_1 and
    // pepper_img_2 show and the higher ones are hidden.
    const LevelScore* score = SavedGame::getInstance().getLevelScore(level.chapter, level.level);
    texts.registerVar("score", score ? int(score->score) : 0);
    say("txt_level_score", "InterstitialScore");
    for (int i = 1; i <= World::MAX_NUMBER_OF_PEPPERS; ++i)
        show("pepper_img_" + std::to_string(i), score && i <= score->pepperAmount);
    write("txt_tries_amount", ScoreManager::NUMBER_TRIES_PER_ENERGY);
}

void InterstitialPopup::enablePowers(bool enable) {
    const double alpha = enable ? 1 : UIButton::DISABLE_BUTTON_ALPHA_VALUE;
    for (const FamilyAbility& ability : ABILITIES) {
        const std::string owner = ownerOf(ability);
        for (const std::string& part :
             {"ui_popup_powerup_" + owner + "_icon", "ui_popup_powerup_" + owner + "_lock",
              "ui_powerup_buy_bg_" + owner}) {
            if (UIObjectSubType_Image* image = findImageObject(part)) image->setAlpha(alpha);
        }
        if (PopupButton* button = findButton("ui_popup_buy_" + owner)) {
            button->setAlpha(alpha);
            button->setMouseEnabled(enable);
        }
        if (canBeLocked(ability)) continue;  // updatePowers() knows
        // Only dad and the skip power get here. A button that isn't in the popup counts as
        // offered, but one that showSkip() has hidden keeps its icon, stock and lock hidden as
        // well.
        const bool isOffered =
            !findButton("ui_popup_buy_" + owner) || findButton("ui_popup_buy_" + owner)->visible();
        show("ui_popup_powerup_" + owner + "_icon", enable && isOffered);
        show(stockText(ability), enable && isOffered);
        show("ui_popup_powerup_" + owner + "_lock", !enable && isOffered);
    }
}

void InterstitialPopup::updatePowers() {
    for (const FamilyAbility& ability : ABILITIES) {
        // Three charges read "3" and none reads "+"; a locked character's text is emptied instead.
        const std::string stock = ability.charges() > 0 ? std::to_string(ability.charges()) : "+";
        const bool isLocked = canBeLocked(ability) && !isUnlocked(ability.character);
        write(stockText(ability), isLocked ? "" : stock);
        // Until dad is unlocked the badges of all powers stay hidden, also for a character who has
        // no lock left.
        showBadge(*this, ability, !isLocked && isUnlocked(GombleEngine::CHARACTER_NAME_DAD));
        if (!canBeLocked(ability)) continue;
        const std::string owner = ownerOf(ability);
        show("ui_popup_powerup_" + owner + "_icon", !isLocked);
        show("ui_popup_powerup_" + owner + "_lock", isLocked);
        if (PopupButton* button = findButton("ui_popup_buy_" + owner); button && !isLocked)
            button->clearTooltip();
    }
}

// The badge with the energy rises from the button; nothing can be pressed until it is gone.
void InterstitialPopup::play() {
    // The energy is taken before the animation and the level. If that fails, input stays on and
    // the popup stays up.
    if (!GombleEngine::sEnergySystem->removeEnergy()) return;
    // The weak reference is taken now and checked after the animation. If that visit is gone by
    // then, input comes back and the popup is dismissed, but no level is launched.
    auto goOn = whileAlive(this, [this, visit = Weak(&Visit::current())] {
        setInput(true);
        popups().dismiss(PopupIds::POPUP_INTERSTITIAL);
        if (visit) launch();
    });
    setInput(false);
    // Without a HUD there is nothing to animate. The callback still has to run, since it is what
    // switches input on again.
    if (!GombleEngine::sMenuHud) return goOn();
    // The middle of the button's upper edge: at (100, 40) with a width of 80 this gives (140, 40).
    // Without the button the point keeps its default.
    Point from;
    if (PopupButton* button = findButton(UIObjectLibrary::POPUP_INTERSTITIAL_PLAY_BUTTON))
        from = GombleEngine::absolutePosition(button) + Point{button->width() / 2, 0};
    GombleEngine::sMenuHud->animateEnergySpend(1, true, from, goOn);
}

// What the player sees behind the popup begins; all else comes from its beginning.
void InterstitialPopup::launch() {
    MapManager* maps = engine().EngineMapManager();
    if (!_level || !maps) return;
    if (_level->challenge) ChallengeManager::sendTelemetryChallengeAccepted(*_level->challenge);
    PlaySession* session = engine().EngineSession();
    // Three cases: a level other than the engine's current one is marked as paid and then played;
    // the current one, if its session still waits and the popup came up for Play, just begins;
    // otherwise the current level is played again.
    if (engine().EnginePlayedLevel() != _level.get()) {
        _level->isPaid = true;
        maps->play(_level);
    } else if (_state == Interstitial::Play && session->isWaiting()) {
        session->begin();
    } else {
        maps->playAgain();
    }
}

void InterstitialPopup::actionAbility(const std::string& buttonName) {
    for (const FamilyAbility& ability : ABILITIES) {
        if (buttonName != "ui_popup_buy_" + ownerOf(ability)) continue;
        // The lock is looked at before the charges. The manager needs no check inside, because
        // without one isUnlocked() returns true and this branch isn't reached.
        if (canBeLocked(ability) && !isUnlocked(ability.character)) {
            UnlockManager* unlocks = engine().EngineUnlockManager();
            return popups().showPopup(PopupIds::POPUP_CHAR_UNLOCK,
                                      {true, unlocks->getUnlockableCharacter(ability.character)});
        }
        const bool skips = ability.name == std::string(AbilityManager::SKIP_LEVEL_ABILITY_NAME);
        // Only the skip power is used from here, and only with a charge left. The others lead to
        // the popup for adding charges even when they have some.
        if (skips && ability.charges() > 0) return skipLevel();
        return popups().showPopup(PopupIds::POPUP_ADD_ABILITY, {ability.name});
    }
}

// In an open level the family flies over it; from the menus it simply counts as won.
void InterstitialPopup::skipLevel() {
    popups().hidePopup();
    // The caller has made sure that a charge is left and that the ability is in the table, so the
    // result is used without a check.
    findAbility(&FamilyAbility::name, AbilityManager::SKIP_LEVEL_ABILITY_NAME)->addCharges(-1);
    // In an open level the started ability takes over, so neither Story::skip() nor the board is
    // touched here.
    if (!engine().isInNavigationMenu())
        return engine().EngineWorld()->abilityManager()->startAbility(
            AbilityManager::SKIP_LEVEL_ABILITY_NAME);
    if (_level) Story::skip(_level->settings.chapter, _level->settings.level);
    // Refreshed after the skip, so that the board is drawn from the new progress.
    if (MetaGameBoard* board = currentBoard()) board->refreshBoard();
}

void InterstitialPopup::close() {
    popups().hideAllPopups();
    leaveLevel();
}

InterstitialPopup* getInterStilialPopup() {
    return as<InterstitialPopup>(popups().getPopup(PopupIds::POPUP_INTERSTITIAL));
}

PopupGroup interstitialPopups() {
    return {
        .kinds = {{PopupIds::POPUP_INTERSTITIAL, PopupGroup::create<InterstitialPopup>}},
        .setUps = {{PopupIds::POPUP_INTERSTITIAL, fillInterstitial}},
        .actions =
            {
                PopupGroup::action<actionInterstitialPlay>("actionInterstitialPlay"),
                PopupGroup::action<actionInterstitialBuy>("actionInterstitialBuy"),
                PopupGroup::action<actionInterstitialReturn>("actionInterstitialReturn"),
            },
    };
}
