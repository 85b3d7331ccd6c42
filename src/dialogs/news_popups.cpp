// What the player has reached on the board, what has opened, and what is still missing.

#include "board/meta_game_board.h"
#include "dialogs/interstitial_popup.h"
#include "dialogs/popup_tools.h"
#include "dialogs/purchase.h"
#include "economy/monetization_library.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "level/world.h"
#include "play/tutorial_manager.h"
#include "player/saved_game.h"
#include "popups/popup_group.h"
#include "screens/chapter_menu_screen.h"
#include "screens/menu_screen_manager.h"
#include "server/challenge_transfer.h"
#include "social/social_network.h"
#include "story/level_manager.h"
#include "story/mission_manager.h"
#include "story/story.h"
#include "story/unlock_manager.h"
#include "ui/loading_animation.h"
#include "ui/ui_object_library.h"

namespace {

using namespace PopupTools;

// The most peppers one act can give; actDone() appends it to the text with the collected number.
constexpr int PEPPERS_OF_ACT = MissionManager::AMOUNT_LEVELS_PER_ACT * World::MAX_NUMBER_OF_PEPPERS;

using Act = MissionManager::ActPlace;

Act actOnBoard() {
    // A board whose chapter id is 0 or less counts like no board, and the act comes from the
    // mission manager.
    const MetaGameBoard* board = currentBoard();
    return board && board->currentChapterID() > 0 ? Act{board->currentChapterID(), board->currentActID()}
                                                  : MissionManager::shownAct();
}

std::string chapterName(int chapter) {
    return LocManager::getInstance().getStringByID("Chapter" + std::to_string(chapter) + "Name");
}

// A type that isn't for sale leaves the text as it was.
void writePrice(Popup& popup, const std::string& text, const std::string& type) {
    if (const MonetizationObject* entry = forSale(type)) popup.write(text, entry->cost);
}

// Of the pictures that belong to one member of the family each, only this one's show.
void showOnly(Popup& popup, const std::string& kind, const std::string& member) {
    for (const auto& image : popup.imageArray()) {
        // With kind "icon" and member "a", "a_icon" shows and "b_icon" is hidden. Images without
        // the kind in their name, or with it at the very start, are left alone. The underscore
        // keeps "a" from also matching "ab_icon".
        const size_t place = image->name().find(kind);
        if (place != std::string::npos && place > 0)
            image->setVisible(image->name().starts_with(member + "_"));
    }
}

// --- the family ------------------------------------------------------------------------------------

void characterForSale(Popup& popup, const ActionArgs& args) {
    UnlockableCharacter* rule = nullptr;  // behind whoever asks
    // Takes the first character found among the arguments, wherever it stands: the interstitial
    // popup, for one, passes a flag before it.
    for (const Value& arg : args) rule = rule ? rule : arg.object<UnlockableCharacter>();
    if (!rule) return;
    popup.setArg(rule);
    showOnly(popup, "icon", rule->characterID());
    popup.say("txt_char_name", rule->characterID());

    // Without an entry the buy button is hidden and no price is written, but the name and the
    // condition for unlocking still are.
    MonetizationObject* entry = forSale(rule->characterID() + MonetizationLibrary::CHARACTER_UNLOCK);
    if (PopupButton* buy = popup.findButton("ui_popup_buy_character_button")) {
        buy->setActionArgs({entry});
        buy->setVisible(entry);  // dad isn't for sale
    }
    if (entry) popup.write("txt_char_price", entry->cost);
    LocManager& texts = LocManager::getInstance();
    texts.registerVar("levelid", rule->requiredLevelIDCompleted());
    texts.registerVar("chaptername", chapterName(rule->chapterIDOfCompletedLevel()));
    popup.say("txt_char_msg", "PopupCharMessage");
}

void characterJoined(Popup& popup, const ActionArgs& args) {
    auto* rule = args.empty() ? nullptr : args[0].object<UnlockableCharacter>();
    if (!rule) return;
    // Kept with the popup, because actionUnlockedCharacterClose() reads the character back as
    // argument 0.
    popup.setArg(args);
    showOnly(popup, "unlock", rule->characterID());
    popup.say("txt_char_flavor", rule->textID());
}

void actionUnlockedCharacterClose() {
    // Read before the popup is hidden. The Ref keeps the character alive until its lesson has been
    // shown, even if closing drops the popup's arguments.
    const Ref<UnlockableCharacter> rule =
        argOf(PopupIds::POPUP_CHAR_UNLOCKED, 0).object<UnlockableCharacter>();
    popups().hidePopup();
    showLessonOf(rule.get());
}

// --- the end of an act -----------------------------------------------------------------------------

void actDone(Popup& popup, const ActionArgs& args) {
    if (args.size() < 2) return;
    popup.setArg(args);
    const int chapter = args[0].integer(), act = args[1].integer();
    LocManager& texts = LocManager::getInstance();
    SavedGame& progress = SavedGame::getInstance();
    for (const auto& image : popup.imageArray()) {
        // Clears the gates of an earlier display first. Then two pictures are shown: for chapter 2
        // and act 3 those whose names end in "2" and "2_3", with the text "GateUnlocked_2-3".
        if (image->name().starts_with(UIObjectLibrary::IMG_GATE_UNLOCKED)) image->setVisible(false);
    }
    const std::string gate = UIObjectLibrary::IMG_GATE_UNLOCKED + std::to_string(chapter);
    popup.show(gate);
    popup.show(gate + "_" + std::to_string(act));
    popup.say("txt_gate_filler", "GateUnlocked_" + std::to_string(chapter) + "-" + std::to_string(act));
    texts.registerVar("numPeppers", progress.getPeppersPerAct(chapter, act));
    texts.registerVar("score", progress.getActScore(chapter, act));
    popup.write("txt_gate_unlocked_pepper_act",
                texts.getStringByID("Pepper_In_Act") + std::to_string(PEPPERS_OF_ACT));
    popup.say("txt_gate_unlocked_score_act", "Score_In_Act");
}

void actLocked(Popup& popup, const ActionArgs&) {
    const Act act = actOnBoard();
    SavedGame& progress = SavedGame::getInstance();
    // The number of levels before this act. If an act had 10 levels, act 2 would have first = 10
    // and last = 20, for levels 11 to 20.
    const int first = (act.act - 1) * MissionManager::AMOUNT_LEVELS_PER_ACT;
    int last = first + MissionManager::AMOUNT_LEVELS_PER_ACT;
    const auto isDone = [&](int level) { return progress.getLevelScore(act.chapter, level)->isCompleted; };
    // Has to be read before the loop moves last down. The loop stops at the highest completed
    // level: with first = 10 and level 14 the highest one done, last - first gives 4. A gap below
    // that level is counted as done.
    const bool areLevelsDone = isDone(last);
    while (last > first && !isDone(last)) --last;

    const int wanted = Story::peppersForGate(act);
    const int peppers = progress.getPeppersPerAct(act.chapter, act.act);

    LocManager& texts = LocManager::getInstance();
    texts.registerVar("totalPeppers", wanted);
    texts.registerVar("numPeppers", peppers);
    texts.registerVar("numLevels", last - first);
    texts.registerVar("totalLevels", MissionManager::AMOUNT_LEVELS_PER_ACT);
    // Of the chapters' tables only the one of this act's chapter stays visible.
    for (int table = 1; table <= MissionManager::MAX_CHAPTERS; ++table)
        popup.show("img_gate_locked_" + std::to_string(table), table == act.chapter);
    // The offer to skip the peppers appears only once the last level of the act is done, whatever
    // the number of peppers.
    for (const char* part : {"ui_popup_skip_peppers", "ui_popup_skip_peppers_frame", "ui_popup_check_levels",
                             "txt_gate_levels_done"})
        popup.show(part, areLevelsDone);
    popup.show("txt_gate_locked_levels_act_current", !areLevelsDone);
    // Exactly as many peppers as wanted is enough. The check and the text with the current number
    // never show together.
    popup.show("ui_popup_check_peppers", peppers >= wanted);
    popup.show("txt_gate_locked_pepper_act_current", peppers < wanted);
    popup.say("txt_gate_locked_levels_act_current", "Metagame_Gate_CurrentLevels");
    popup.say("txt_gate_locked_pepper_act_pass", "Metagame_Gate_PeppersRequirement");
    popup.say("txt_gate_locked_pepper_act_current", "Metagame_Gate_CurrentPeppers");
    writePrice(popup, "txt_skip_price", MonetizationLibrary::END_GATE);
}

void bonusNeedsPeppers(Popup& popup, const ActionArgs&) {
    refreshHud();
    // The sign of this number isn't looked at: 0 chooses the text for having played everything,
    // and other values the one that asks for peppers.
    const int missing = engine().EngineLevelManager()->getDeltaPeppersPerAct();
    popup.say("txt_bonus_required_peppers",
              missing == 0 ? "PopupBonusPlayedAll" : "PopupBonusRequiredPeppers");
    writePrice(popup, "txt_bonus_price", MonetizationLibrary::BONUS_PLAY);
}

// --- what has opened -------------------------------------------------------------------------------

// The chapter menu then points at where they are.
void featuredUnlocked(Popup&, const ActionArgs&) {
    TutorialManager* tutorials = engine().EngineTutorialManager();
    if (!tutorials) return;
    // Both are started before the arrows are shown, so that the chapter menu finds them when it is
    // already on screen. If it isn't, nothing is drawn here.
    tutorials->startChapterTutorial(TutorialManager::CHAPTER_TUTORIAL_FEATURED);
    tutorials->startChapterTutorial(TutorialManager::CHAPTER_TUTORIAL_TOP_WEEKLY);
    if (screens() && screens()->chapterMenuScreen()->isShown()) screens()->chapterMenuScreen()->showArrows();
}

void actionCloseChallengeUnlocked() {
    popups().hidePopup();
    loadChallenges();
}

void heartsReceived(Popup& popup, const ActionArgs& args) {
    popup.setArg(args);
    // Without an argument the text reads "+0".
    popup.write("txt_hearts_received_amount", "+" + (args.empty() ? "0" : args[0].text()));
}

}  // namespace

void PopupTools::loadChallenges() {
    // Without a connection to Facebook nothing is loaded and the HUD is refreshed at once.
    // Otherwise refreshHud is handed to the busy sign and goes along with the loading.
    if (!SocialNetwork::isConnectedToFacebook()) return refreshHud();
    ChallengeTransfer::getInstance().loadChallengeLevels(
        BusySign::until(engine().contentSprite(), refreshHud));
}

// An open interstitial popup shows the new power.
void PopupTools::showLessonOf(const UnlockableCharacter* character) {
    // Without a character no lesson comes up, but the interstitial popup is still brought up to
    // date.
    if (character) popups().showPopup(character->tutorialPopupName(), {false});
    if (InterstitialPopup* popup = getInterStilialPopup()) popup->updatePowers();
}

// The chapter menu celebrates the act that has opened.
void PopupTools::completeAct() {
    refreshHud();
    MenuScreenManager* manager = screens();
    if (!manager) return;
    const auto [chapter, act] = actOnBoard();
    // Told to the chapter menu before going back to it, so that it knows the act when it appears.
    // If it is the current screen already, there is no going back.
    manager->chapterMenuScreen()->setActJustUnlocked(chapter, act);
    if (manager->currentMenuScreen() != manager->chapterMenuScreen()) goToPreviousScreen();
}

// Both popups for an unlocked act share actDone(), so a change there shows in the two of them.
PopupGroup newsPopups() {
    return {
        .setUps = {{PopupIds::POPUP_CHAR_UNLOCK, characterForSale},
                   {PopupIds::POPUP_CHAR_UNLOCKED, characterJoined},
                   {PopupIds::POPUP_ACT_UNLOCKED, actDone},
                   {PopupIds::POPUP_ACT_UNLOCKED_REWORK, actDone},
                   {PopupIds::POPUP_ACT_LOCKED, actLocked},
                   {PopupIds::POPUP_BONUS_REQ_PEPPERS, bonusNeedsPeppers},
                   {PopupIds::POPUP_FEATURED_UNLOCKED, featuredUnlocked},
                   {PopupIds::POPUP_HEARTS_RECEIVED, heartsReceived}},
        .actions =
            {
                PopupGroup::action<actionUnlockedCharacterClose>("actionUnlockedCharacterClose"),
                PopupGroup::action<completeAct>("actionCompleteAct"),
                PopupGroup::action<actionCloseChallengeUnlocked>("actionCloseChallengeUnlocked"),
            },
    };
}
