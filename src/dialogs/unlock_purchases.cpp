// What can be had earlier for Dedazir or hearts: a table of the level editor, somebody of the family, the
// next act, one more bonus level.

#include "board/meta_game_board.h"
#include "dialogs/popup_tools.h"
#include "dialogs/purchase.h"
#include "economy/monetization_library.h"
#include "editor/editor_world.h"
#include "editor/player_editor_button.h"
#include "editor/player_editor_screen.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "engine/visit.h"
#include "level/world.h"
#include "play/bonus_level_manager.h"
#include "popups/popup_group.h"
#include "screens/menu_screen_manager.h"
#include "screens/story_news.h"
#include "server/data_layer.h"
#include "story/mission_manager.h"
#include "story/story.h"
#include "story/unlock_manager.h"

using namespace PopupTools;

namespace {

// --- tables of the level editor ---

constexpr const char* THEME_PICTURES[] = {"tex_mex_items_icon", "fish_items_icon", "candy_items_icon",
                                          "bbq_items_icon"};

// The title, the picture and the button that buys the table for good; null when there is no such chapter.
MonetizationObject* fillTheme(Popup& popup, int chapter) {
    if (chapter < 1 || chapter > MissionManager::MAX_CHAPTERS) return nullptr;
    LocManager& texts = LocManager::getInstance();
    const std::string name = texts.getStringByID("Chapter" + std::to_string(chapter) + "Name");
    texts.registerVar("chaptername", name);
    popup.write("txt_buy_theme_title", name);
    for (int i = 0; i < MissionManager::MAX_CHAPTERS; ++i) popup.show(THEME_PICTURES[i], i == chapter - 1);
    MonetizationObject* entry = forSale(MonetizationLibrary::EDITOR_BUNDLES[chapter - 1]);
    PopupButton* button = popup.findButton("ui_popup_button_buy_theme");
    if (entry && button) button->setActionArgs({entry, chapter});
    return entry;
}

void fillBuyTheme(Popup& popup, const ActionArgs& args) {
    const MonetizationObject* entry = args.empty() ? nullptr : fillTheme(popup, args[0].integer());
    popup.write("txt_buy_theme_option_one_amount", entry ? entry->cost : 0);
    popup.say("txt_buy_theme_option_one", "BuyTheme");
    popup.say("txt_buy_theme_text", "PermanentUnlockText");
}

// The arguments: what is locked, its button in the palette and its chapter.
void fillTryElement(Popup& popup, const ActionArgs& args) {
    const auto* item = args.size() > 2 ? args[0].object<Unlockable>() : nullptr;
    if (!item) return;
    const MonetizationObject* entry = fillTheme(popup, args[2].integer());
    popup.write("txt_buy_theme_option_one_amount", item->requiredHearts());
    popup.write("txt_buy_theme_option_two_amount", entry ? entry->cost : 0);
    popup.say("txt_buy_theme_option_one", "UseOnceText");
    popup.say("txt_buy_theme_option_two", "PermanentUnlockText");
    popup.say("txt_buy_theme_text", "UnlockThemeText");
    if (PopupButton* button = popup.findButton("ui_popup_button_try_element")) {
        button->setActionArgs({item->requiredHearts(), args[1]});
    }
}

void refreshPalette() {
    if (screens() && screens()->editorScreen()) screens()->editorScreen()->populateMenuScreen();
}

// Who has gone somewhere else meanwhile hears of it in the menus.
std::function<void()> whenBought(const std::string& news, std::function<void()> showIt) {
    return
        [tell = Visit::answer([news] { tellStoryNewsAtOnce(news); }), showIt = std::move(showIt)]() mutable {
            Story::goOn();
            tell();
            showIt();
        };
}

void actionBuyTheme(const ActionArgs& args) {
    const int chapter = args[2].integer();
    buy({.entry = args[1].object<MonetizationObject>(),
         .give = [chapter] { engine().EngineUnlockManager()->forceUnlockTheme(chapter); },
         .then = whenBought(UnlockManager::newsOfBundle(UnlockableBundle::BUNDLE_TYPE_PREMIUM, chapter),
                            [] { refreshPalette(); })});
}

void actionUseItemOnce(const ActionArgs& args) {
    const Ref<PlayerEditorButton> item = args[2].object<PlayerEditorButton>();  // outlives the palette
    if (!item) return;
    // Nothing is paid for what finds no place.
    if (const World* world = engine().EngineWorld(); world && world->entityManager() && isFull(*world))
        return popups().hidePopup();
    if (!payHearts(args[1].integer())) {
        return popups().showPopup(PopupManager::POPUP_NOT_ENOUGH_HEARTS);
    }
    refreshPalette();
    item->loadObject();
    popups().hidePopup();
    DataLayer::getInstance().save();
}

void fillElementsUnlocked(Popup& popup, const ActionArgs& args) {
    struct News {
        const char *picture, *text;
    };
    static constexpr News NEWS[] = {{"ui_popup_unlock_editor_element_fish", "UnlockEditorItemsFish"},
                                    {"ui_popup_unlock_editor_element_candy", "UnlockEditorItemsCandy"},
                                    {"ui_popup_unlock_editor_element_bbq", "UnlockEditorItemsBbq"}};
    popup.setArg(args);
    const int chapter = args.empty() ? 0 : args[0].integer();
    for (int i = 0; i < int(std::size(NEWS)); ++i) {
        const bool isIt = i == chapter - 2;  // the first table is open from the start
        popup.show(NEWS[i].picture, isIt);
        if (isIt) popup.say("txt_build_elements_type", NEWS[i].text);
    }
}

// --- the story ---

// The popup knows about whom it is.
void actionBuyCharacter(const ActionArgs& args) {
    const Popup* popup = popups().getPopup(PopupManager::POPUP_CHAR_UNLOCK);
    const Ref<UnlockableCharacter> rule = popup ? popup->arg().object<UnlockableCharacter>() : nullptr;
    if (!rule) return;
    buy({.entry = args[1].object<MonetizationObject>(),
         .give = [rule] { engine().EngineUnlockManager()->forceUnlockCharacter(rule->characterID()); },
         .then = whenBought(rule->characterID(), [] {
             if (MetaGameBoard* board = currentBoard()) board->refreshBoard();
         })});
}

// What was earned is played first.
void actionReplayBonusLevel() {
    BonusLevelManager& bonus = *engine().EngineBonusLevelManager();
    if (bonus.canLaunchBonusLevel()) {
        popups().hidePopup();
        return bonus.tryLaunchBonusLevel();
    }
    buy({.entry = forSale(MonetizationLibrary::BONUS_PLAY),
         .then = [act = MissionManager::shownAct(), visit = Weak(&Visit::current())] {
             BonusLevelManager& plays = *engine().EngineBonusLevelManager();
             visit ? plays.launchBonusLevelPaid() : plays.keepPaidPlay(act);
         }});
}

void actionActSkipPeppers() {
    popups().hidePopup();
    const Story::Act act = MissionManager::shownAct();
    if (!Story::isGateShut(act)) return;
    buy({.entry = forSale(MonetizationLibrary::END_GATE),
         .then =
             [act] {
                 Story::openGate(act);
                 if (MetaGameBoard* board = currentBoard()) board->refreshBoard();
             },
         .closesPopup = false});
}

}  // namespace

PopupGroup unlockPurchases() {
    return {
        .setUps = {{PopupManager::POPUP_BUY_THEME, fillBuyTheme},
                   {PopupManager::POPUP_TRY_BUILD_ELEMENT, fillTryElement},
                   {PopupManager::POPUP_BUILD_ELEMENTS_UNLOCKED, fillElementsUnlocked}},
        .actions = {PopupGroup::action<actionBuyTheme>("actionBuyTheme"),
                    PopupGroup::action<actionUseItemOnce>("actionUseItemOnce"),
                    PopupGroup::action<actionBuyCharacter>("actionBuyCharacter"),
                    PopupGroup::action<actionReplayBonusLevel>("actionReplayBonusLevel"),
                    PopupGroup::action<actionActSkipPeppers>("actionActSkipPeppers")},
    };
}
