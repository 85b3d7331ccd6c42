// What bars a level on the board: it goes for hearts or for five who push.

#include "board/meta_game_board.h"
#include "dialogs/blocker.h"
#include "dialogs/popup_tools.h"
#include "dialogs/purchase.h"
#include "dialogs/staff_blocker_popup.h"
#include "economy/monetization_library.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "popups/popup_group.h"
#include "server/data_layer.h"
#include "server/telemetry_manager.h"
#include "sound/sound_manager.h"
#include "story/mission_manager.h"
#include "story/story.h"
#include "story/unlock_manager.h"

using namespace PopupTools;

namespace {

void meetBlocker(const std::string& metric) {
    const auto [chapter, act] = MissionManager::shownAct();
    // The metric's name is built from the kind of blocker, the chapter and the act, joined by
    // underscores, so blockers of different acts are counted apart.
    TelemetryManager::addData(metric + "_" + TelemetryManager::formatChapter(chapter) + "_" +
                              std::to_string(act));
    SoundManager::getInstance().playGrumpyBlockerSound();
}

// --- hearts ---

void fillHeartBlocker(Popup& popup, const ActionArgs& args) {
    if (args.size() < 2) return;
    const int chapter = MissionManager::shownAct().chapter, level = args[1].integer();
    showBlocker(popup, "ui_bigpopup_blocker_", chapter);

    // A level without a rule costs 0 hearts, and the popup and its button are still filled.
    const Unlockable* rule = engine().EngineUnlockManager()->getUnlockableLevel(chapter, level);
    const int hearts = rule ? rule->requiredHearts() : 0;
    popup.write("ui_popup_button_give_love_cost", hearts);
    // What is set here reaches the action one place further on: actionHeartPopupPayHearts reads
    // the hearts from args[1] and the level from args[2]. The skip button's entry and level are
    // moved in the same way, so both sides must change together.
    if (PopupButton* love = popup.findButton("ui_popup_button_give_love"))
        love->setActionArgs({hearts, level});

    MonetizationObject* entry = forSale(MonetizationLibrary::HEART_BLOCKER_UNLOCK);
    if (PopupButton* skip = popup.findButton("ui_popup_button_skip")) {
        // Without an entry for sale the button is hidden, and neither its cost nor its arguments
        // are set.
        skip->setVisible(entry);
        if (entry) popup.write("ui_popup_button_skip_cost", entry->cost);
        if (entry) skip->setActionArgs({entry, level});
    }
    meetBlocker(TelemetryMetric::BLOCKER_HEART);
}

// Of a blocker that has gone, nobody takes a price: its popup may have come late, or on another board.
std::optional<Story::Act> blockedAct(const Value& level) {
    // The level gives just the act; the chapter is the one shown at the time of the click. Callers
    // must test the result before they take a payment.
    const Story::Act act{MissionManager::shownAct().chapter, MissionManager::actOf(level.integer())};
    if (Story::isBlocked(act)) return act;
    popups().hidePopup();
    return {};
}

void actionHeartPopupPayDedazir(const ActionArgs& args) {
    if (const auto act = blockedAct(args[2]))
        buy({.entry = args[1].object<MonetizationObject>(), .then = [=] { passBlocker(*act); }});
}

void actionHeartPopupPayHearts(const ActionArgs& args) {
    // It needs a name to live until the function ends. A temporary would be gone before the hearts
    // are paid and the blocker is passed.
    const DataLayer::Together together;  // the price, and what it opens
    const auto act = blockedAct(args[2]);
    if (!act) return;
    // The blocker gives way after payHearts has said yes. Otherwise the popup about missing hearts
    // is shown and the story stays as it is.
    if (payHearts(args[1].integer())) {
        popups().hidePopup();
        passBlocker(*act);
    } else {
        SoundManager::getInstance().playSoundById("ui_button");
        popups().showPopup(PopupManager::POPUP_NOT_ENOUGH_HEARTS);
    }
    refreshHud();
}

void actionHeartPopupInvite() {
    popups().showPopup(PopupManager::POPUP_ADD_FRIEND, {Value::List{"SelectAll"}});
}

// --- staff ---

void fillStaffBlocker(Popup& popup, const ActionArgs& args) {
    const MetaGameBoard* board = currentBoard();
    auto* staff = dynamic_cast<StaffBlockerPopup*>(&popup);
    // The popup is filled when a board is open, the popup is of the staff kind and the level's
    // number came along. If one of these fails, the meeting isn't counted and no sound is played.
    if (!board || !staff || args.size() < 2) return;
    staff->setBlockerNode(dynamic_cast<BlockerNode*>(board->getNode(args[1].integer())));
    meetBlocker(TelemetryMetric::BLOCKER_STAFF);
}

StaffBlockerPopup* staffPopup() {
    return as<StaffBlockerPopup>(popups().getCurrentPopupDisplayed());
}

// The button's number is its place.
void actionStaffPopupBuyStaff(const ActionArgs& args) {
    if (StaffBlockerPopup* popup = staffPopup()) popup->buyStaff(args[1].integer());
}

// Makes a plain function out of a method of the staff popup, as the table of actions below needs
// one without arguments. When another popup or none is displayed, the click does nothing.
template <auto Function>
void ofStaffPopup() {
    if (StaffBlockerPopup* popup = staffPopup()) (popup->*Function)();
}

}  // namespace

struct BlockerLook {
    const char *picture, *nameId;
};
// The order is that of the chapters, counted from 1: chapter 3 has the entry at index 2, the
// jawbreaker. A new entry belongs at the end, or the chapters after it would change their
// blockers.
static constexpr BlockerLook BLOCKERS[] = {
    {"cactus", "StaffPopupBlockTexMex"},
    {"urchin", "StaffPopupBlockFish"},
    {"jawbreaker", "StaffPopupBlockCandy"},
    {"meatball", "StaffPopupBlockBBQ"},
};

std::string blockerNameId(int chapter) {
    // The range is tested before the table is read, so chapter 0 or 5 gives an empty id instead of
    // reaching outside the table.
    return chapter >= 1 && chapter <= int(std::size(BLOCKERS)) ? BLOCKERS[chapter - 1].nameId : "";
}

void showBlocker(Popup& popup, const char* picture, int chapter) {
    // All pictures are visited, to hide the others as well as show the right one. A chapter
    // outside the table leaves none visible.
    for (int i = 0; i < int(std::size(BLOCKERS)); ++i)
        popup.show(picture + std::string(BLOCKERS[i].picture), i == chapter - 1);
    LocManager& texts = LocManager::getInstance();
    // The name is registered before the text is written, so that the text can take it up.
    texts.registerVar("blocker_name", texts.getStringByID(blockerNameId(chapter)));
    popup.say("txt_blocker_main", "StaffPopupDesc1");
}

void passBlocker(const Story::Act& act) {
    // The qualifier chooses the story's function rather than this one. The story changes first, so
    // the board is refreshed from the new state; without an open board the blocker is passed all
    // the same.
    Story::passBlocker(act);
    if (MetaGameBoard* board = currentBoard()) board->refreshBoard();
}

// The kind registered for the staff popup makes it a StaffBlockerPopup, which fillStaffBlocker and
// the staff actions count on. Three of these actions are made from the one template above.
PopupGroup blockerPopups() {
    return {
        .kinds = {{PopupManager::POPUP_STAFF_BLOCKER, PopupGroup::create<StaffBlockerPopup>}},
        .setUps = {{PopupManager::POPUP_HEART_BLOCKER, fillHeartBlocker},
                   {PopupManager::POPUP_STAFF_BLOCKER, fillStaffBlocker}},
        .actions =
            {PopupGroup::action<actionHeartPopupPayDedazir>("actionHeartPopupPayDedazir"),
             PopupGroup::action<actionHeartPopupPayHearts>("actionHeartPopupPayHearts"),
             PopupGroup::action<actionHeartPopupInvite>("actionHeartPopupInvite"),
             PopupGroup::action<actionStaffPopupBuyStaff>("actionStaffPopupBuyStaff"),
             PopupGroup::action<ofStaffPopup<&StaffBlockerPopup::buyAllStaff>>("actionStaffPopupSkipAll"),
             PopupGroup::action<ofStaffPopup<&StaffBlockerPopup::clearBlocker>>("actionStaffPopupCheer"),
             PopupGroup::action<ofStaffPopup<&StaffBlockerPopup::askFriend>>("actionStaffPopupInvite")},
    };
}
