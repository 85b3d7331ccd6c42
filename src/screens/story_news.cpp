/*
 * Turns the ids of owed news into popups, sounds and messages to friends, and strikes them off
 * once told. tellStoryNews runs through the owed ids each frame; tellingOf finds out what an id
 * means and returns a Telling, or nothing if it isn't told here. News without a popup is noted as
 * told at once. News with a popup is asked for when the menu is free and noted only in a later
 * pass, when isUp sees that popup on screen.
 */
#include "screens/story_news.h"

#include "board/meta_game_board.h"
#include "engine/gomble_engine.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "screens/chapter_menu_screen.h"
#include "screens/menu_screen_manager.h"
#include "screens/meta_game_menu_screen.h"
#include "screens/ticker_manager.h"
#include "server/data_layer.h"
#include "sound/sound_manager.h"
#include "story/story.h"
#include "story/unlock_manager.h"

namespace {

// How one thing is told: by a popup, to the ear, to friends. Without a popup it is told at once.
struct Telling {
    std::string popup;
    ActionArgs about;
    bool isHeard = false;
    // Does nothing unless replaced, so noteAsTold can call it without a check.
    std::function<void()> tellFriends = [] {};
};

struct Feature {
    const char* name;
    void (TickerManager::*sendTicker)();
    const char* popup;
};
// An entry with an empty popup is told by sound and ticker alone.
constexpr Feature FEATURES[] = {
    {UnlockableSocialElement::BUILD_EDITOR, &TickerManager::sendBuildTicker,
     PopupManager::POPUP_BUILD_UNLOCKED},
    {UnlockableSocialElement::FEATURED_MAP, &TickerManager::sendFeaturedTicker,
     PopupManager::POPUP_FEATURED_UNLOCKED},
    {UnlockableSocialElement::TOP_WEEKLY, &TickerManager::sendTopWeeklyTicker, ""},
    {UnlockableSocialElement::CHALLENGE, &TickerManager::sendChallengeTicker,
     PopupManager::POPUP_CHALLENGE_UNLOCKED},
};

PopupManager& popups() {
    return *engine().EnginePopupManager();
}

std::optional<Telling> tellingOfFeature(const std::string& news) {
    for (const Feature& feature : FEATURES) {
        if (news != feature.name) continue;
        // The lambda may keep a reference to the entry, because FEATURES lives as long as the
        // program.
        return Telling{.popup = feature.popup, .isHeard = true, .tellFriends = [&feature] {
                           (TickerManager::getInstance().*feature.sendTicker)();
                       }};
    }
    return {};
}

std::optional<Telling> tellingOfChapter(const std::string& news, int chapter) {
    using Popups = PopupManager;
    const bool isFirst = chapter == MissionManager::TEXMEX_CHAPTER;
    for (int act = 1; act <= MissionManager::AMOUNT_ACTS_PER_CHAPTER; ++act) {
        // The id is built for each act and compared, so nothing here depends on how Story puts it
        // together.
        if (news != Story::newsOfGate({chapter, act})) continue;
        return Telling{.popup = isFirst ? Popups::POPUP_ACT_UNLOCKED_REWORK : Popups::POPUP_ACT_UNLOCKED,
                       .about = {chapter, act}};
    }
    using Bundle = UnlockableBundle;
    for (const char* type :
         {Bundle::BUNDLE_TYPE_STARTER, Bundle::BUNDLE_TYPE_REGULAR, Bundle::BUNDLE_TYPE_PREMIUM}) {
        if (news != UnlockManager::newsOfBundle(type, chapter)) continue;
        // The first table's are there from the start.
        const bool isSeen = !isFirst && type != std::string_view(Bundle::BUNDLE_TYPE_REGULAR);
        // For a chapter other than the first, a starter or premium bundle gets the popup, while a
        // regular one is only heard. In the first chapter all three are only heard, since the
        // empty popup makes tell note them at once.
        return Telling{.popup = isSeen ? Popups::POPUP_BUILD_ELEMENTS_UNLOCKED : "",
                       .about = {chapter},
                       .isHeard = true};
    }
    return {};
}

// None for what is told elsewhere, or isn't known here.
std::optional<Telling> tellingOf(const std::string& news) {
    UnlockManager& unlocks = *engine().EngineUnlockManager();
    if (UnlockableCharacter* character = unlocks.getUnlockableCharacter(news))
        return Telling{.popup = PopupManager::POPUP_CHAR_UNLOCKED, .about = {character}, .isHeard = true};
    if (news.starts_with(UnlockManager::NEWS_FOR_FRIENDS)) {
        // What follows the prefix is the character. The lambda below copies it, because the
        // Telling outlives this function.
        const std::string character = news.substr(std::string_view(UnlockManager::NEWS_FOR_FRIENDS).size());
        return Telling{
            .tellFriends = [=] { TickerManager::getInstance().sendCharacterUnlockedTicker(character); }};
    }
    if (auto telling = tellingOfFeature(news)) return telling;
    for (int chapter = 1; chapter <= MissionManager::MAX_CHAPTERS; ++chapter)
        if (auto telling = tellingOfChapter(news, chapter)) return telling;
    // Comes last, as it accepts any id that is itself the name of a popup; the more specific
    // meanings have to be tried before it.
    if (popups().getPopup(news)) return Telling{.popup = news, .about = {false}};  // a lesson
    return {};
}

// Of those that are told by the same popup, it remembers which one it is about.
bool isUp(const Telling& telling) {
    const Popup* shown = popups().getCurrentPopupDisplayed();
    // Two acts share one popup, so the name alone isn't enough: with {2, 1} on screen, the news
    // about {2, 2} is not up yet. A popup that carries no argument counts as a match by its name.
    return shown && shown->name() == telling.popup &&
           (shown->arg().isNothing() || shown->arg() == Value(telling.about));
}

// The last step for any news: from here on it is no longer owed, and saving right away keeps it
// from being told again after a restart.
void noteAsTold(const std::string& news, const Telling& telling) {
    telling.tellFriends();
    if (telling.isHeard) SoundManager::getInstance().playUnlockSound();
    SavedGame::getInstance().setNewsTold(news);
    DataLayer::getInstance().save();
}

void tell(const std::string& news, const Telling& telling) {
    // A popup is only asked for here. Its news stays owed until tellStoryNews finds it on screen
    // and notes it.
    telling.popup.empty() ? noteAsTold(news, telling) : popups().showPopup(telling.popup, telling.about);
}

// True only on the board's screen or the chapter menu, with input enabled, no popup shown and no
// gate opening. The null checks come first because the later conditions use both pointers.
bool isMenuFree() {
    const MenuScreenManager* screens = engine().EngineMenuScreenManager();
    const MenuScreen* shown = screens ? screens->currentMenuScreen() : nullptr;
    return shown && shown->isShown() && engine().isInNavigationMenu() && engine().inputEnabled() &&
           screens->areScreenButtonActionsAllowed(shown->name()) && !popups().isPopupShown() &&
           !screens->metaGameMenuScreen()->metagameBoard()->isGateOpening() &&
           (shown == screens->metaGameMenuScreen() || shown == screens->chapterMenuScreen());
}

}  // namespace

// Asked for again and again until it is up: its pictures may still be on their way, and whoever leaves the
// menu before hears of it in the next one.
void tellStoryNews() {
    // tellingOf dereferences the unlock manager, so nothing can be told before there is one.
    if (!engine().EngineUnlockManager()) return;
    for (const std::string& news : SavedGame::getInstance().getOwedNews()) {
        const std::optional<Telling> telling = tellingOf(news);
        if (!telling) continue;
        // Has to be asked before isMenuFree, which is false while a popup is shown; the other way
        // round, a popup on screen would never be noted.
        if (isUp(*telling)) {
            noteAsTold(news, *telling);
        } else if (isMenuFree()) {
            tell(news, *telling);
            // One popup at a time. News without a popup doesn't end the pass, so several of those
            // can be told in one frame.
            if (!telling->popup.empty()) return;
        }
    }
}

// Skips isMenuFree on purpose, and does nothing for an id that tellingOf doesn't know.
void tellStoryNewsAtOnce(const std::string& news) {
    if (const auto telling = tellingOf(news)) tell(news, *telling);
}
