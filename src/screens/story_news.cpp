#include "screens/story_news.h"

#include "engine/gomble_engine.h"
#include "popups/popup_manager.h"
#include "screens/chapter_menu_screen.h"
#include "screens/menu_screen_manager.h"
#include "screens/meta_game_menu_screen.h"
#include "screens/ticker_manager.h"
#include "sound/sound_manager.h"
#include "story/unlock_manager.h"

namespace {

struct Feature {
    const char* name;
    void (TickerManager::*sendTicker)();
    const char* popup;
};
constexpr Feature FEATURES[] = {
    {UnlockableSocialElement::BUILD_EDITOR, &TickerManager::sendBuildTicker,
     PopupManager::POPUP_BUILD_UNLOCKED},
    {UnlockableSocialElement::FEATURED_MAP, &TickerManager::sendFeaturedTicker,
     PopupManager::POPUP_FEATURED_UNLOCKED},
    {UnlockableSocialElement::TOP_WEEKLY, &TickerManager::sendTopWeeklyTicker, nullptr},
    {UnlockableSocialElement::CHALLENGE, &TickerManager::sendChallengeTicker,
     PopupManager::POPUP_CHALLENGE_UNLOCKED},
};

PopupManager& popups() {
    return *engine().EnginePopupManager();
}

void tell(const UnlockManager::News& news) {
    if (auto* character = as<UnlockableCharacter>(news.what)) {
        TickerManager::getInstance().sendCharacterUnlockedTicker(character->characterID());
        if (news.isLoud) popups().showPopup(PopupManager::POPUP_CHAR_UNLOCKED, {character});
    }
    if (const auto* element = as<UnlockableSocialElement>(news.what)) {
        for (const Feature& feature : FEATURES) {
            if (element->socialElementName() != feature.name) continue;
            (TickerManager::getInstance().*feature.sendTicker)();
            if (feature.popup) popups().showPopup(feature.popup);
        }
    }
    const auto* bundle = as<UnlockableBundle>(news.what);
    if (bundle && bundle->isStarter() &&
        bundle->chapterID() > 1)  // the first table's are there from the start
        popups().showPopup(PopupManager::POPUP_BUILD_ELEMENTS_UNLOCKED, {bundle->chapterID()});
    if (news.isLoud) SoundManager::getInstance().playUnlockSound();
}

bool isMenuFree() {
    const MenuScreenManager* screens = engine().EngineMenuScreenManager();
    const MenuScreen* shown = screens ? screens->currentMenuScreen() : nullptr;
    return shown && shown->isShown() && engine().isInNavigationMenu() && engine().inputEnabled() &&
           screens->areScreenButtonActionsAllowed(shown->name()) && !popups().isPopupShown() &&
           (shown == screens->metaGameMenuScreen() || shown == screens->chapterMenuScreen());
}

}  // namespace

void tellStoryNews() {
    UnlockManager* unlocks = engine().EngineUnlockManager();
    while (unlocks && isMenuFree()) {
        const auto news = unlocks->takeNews();
        if (!news) return;
        tell(*news);
    }
}

void tellStoryNewsAtOnce() {
    while (const auto news = engine().EngineUnlockManager()->takeNews()) tell(*news);
}
