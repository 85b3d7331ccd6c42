// What players tell their friends from a popup. The popup then goes on as its other way out
// does, also when nobody is connected and nothing is told.

#include "board/friend_button.h"
#include "dialogs/popup_tools.h"
#include "economy/challenge.h"
#include "economy/leaderboard.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "level/score_manager.h"
#include "play/played_level.h"
#include "player/saved_game.h"
#include "popups/popup_group.h"
#include "screens/menu_screen_manager.h"
#include "server/data_layer.h"
#include "social/post_manager.h"
#include "story/unlock_manager.h"

namespace {

using namespace PopupTools;

PostManager& posts() {
    return PostManager::getInstance();
}

void saveAndRefresh() {
    DataLayer::getInstance().save();
    refreshHud();
}

// There are two popups for it.
void actionShareActComplete() {
    const Popup* popup = popups().getCurrentPopupDisplayed();
    // Read from whichever popup is displayed, as either of the two may be it. Its argument has to
    // be a list of exactly two, chapter and act; with anything else nothing is posted, but
    // completeAct() below still runs.
    if (const Value::List about = popup ? popup->arg().list() : Value::List(); about.size() == 2) {
        const int chapter = about[0].integer(), act = about[1].integer();
        SavedGame& progress = SavedGame::getInstance();
        DataLayer::getInstance().save();
        posts().shareActComplete(chapter, act, progress.getActScore(chapter, act),
                                 progress.getPeppersPerAct(chapter, act));
    }
    completeAct();
}

void actionShareCharUnlock() {
    // Fetched before the popup is hidden and held by a Ref, so the rule is still there for the
    // post and the lesson even if the popup lets go of its arguments.
    const Ref<UnlockableCharacter> rule =
        argOf(PopupIds::POPUP_CHAR_UNLOCKED, 0).object<UnlockableCharacter>();
    popups().hidePopup();
    // Pairs each character with the member function that posts about it. A character without a row
    // here is not posted about, though the save and the lesson still follow, so a new character
    // needs a row.
    constexpr std::pair<const char*, void (PostManager::*)()> POSTS[] = {
        {GombleEngine::CHARACTER_NAME_MOM, &PostManager::shareMomUnlocked},
        {GombleEngine::CHARACTER_NAME_GPOP, &PostManager::shareGpopUnlocked},
        {GombleEngine::CHARACTER_NAME_SIS, &PostManager::shareSisUnlocked},
        {GombleEngine::CHARACTER_NAME_BROS, &PostManager::shareBrosUnlocked},
    };
    for (const auto& [character, share] : POSTS) {
        if (rule && rule->characterID() == character) (posts().*share)();
    }
    saveAndRefresh();
    showLessonOf(rule.get());
}

// Saves and then goes on to the challenges, where most actions here end by refreshing the HUD.
void actionShareChallengeUnlock() {
    posts().shareChallengeUnlocked();
    DataLayer::getInstance().save();
    loadChallenges();
}

// What has opened is found in the chapter menu.
template <void (PostManager::*Share)()>
void shareAndGoBack() {
    (posts().*Share)();
    saveAndRefresh();
    // Goes back only from another screen than the chapter menu; a player who is already there
    // stays. Without a screen manager nothing moves.
    if (screens() &&
        screens()->currentMenuScreen() != screens()->getScreen(MenuScreenManager::SCREEN_CHAPTER))
        goToPreviousScreen();
}

// The number is the first argument the popup was shown with. It is read through the popup's id, so
// the button has to carry nothing.
void actionShareHeartsReceived() {
    posts().shareReceiveRatings(argOf(PopupIds::POPUP_HEARTS_RECEIVED, 0).integer());
    saveAndRefresh();
}

// Takes its number from its own popup in the same way.
void actionShareBuildElementsUnlock() {
    posts().shareBuildItemsUnlocked(argOf(PopupIds::POPUP_BUILD_ELEMENTS_UNLOCKED, 0).integer());
    saveAndRefresh();
}

// Asked for with the friend's name, button and picture.
void welcome(Popup& popup, const ActionArgs& args) {
    const LocManager& texts = LocManager::getInstance();
    // Written before the arguments are checked, so the texts are there even when no friend was
    // given.
    popup.write("txt_share_welcome",
                texts.getStringByID("FriendVisit") + " + " + texts.getStringByID("SHARE"));
    popup.say("txt_welcome_title", "PopupWelcomeTitle");
    if (args.size() < 3) return;
    const std::string name = args[0].text();
    // Both ways out carry the same two arguments, so closing can visit the friend too. The name is
    // cut at the first space: "Anna Lee" gives "Anna", and a name without a space stays whole,
    // because find() then returns npos.
    for (const char* button : {"ui_popup_welcome_button", "ui_popup_button_close"}) {
        if (PopupButton* found = popup.findButton(button))
            found->setActionArgs({name.substr(0, name.find(' ')), args[1]});
    }
    popup.replaceImage("ui_popup_friend_image", args[2].object<UIObjectSubType_Image>());
}

// Behind the button: the friend's first name, then the friend's own button.
void actionVisitFriend(const ActionArgs& args) {
    // The pressed button comes first, then the two arguments set in welcome(), so the friend's
    // button is args[2]. Without it there is no visit, but the save and the refresh still happen.
    if (auto* button = args.size() > 2 ? args[2].object<FriendButton>() : nullptr)
        button->onFirstVisitShare();
    saveAndRefresh();
}

// Posts first and then does all that the plain visit does, with the same arguments. Without the
// friend's button only the post and the visit fall away.
void actionShareOnVisit(const ActionArgs& args) {
    if (const auto* button = args.size() > 2 ? args[2].object<FriendButton>() : nullptr)
        posts().shareFirstVisit(button->mUserID);
    actionVisitFriend(args);
}

void actionWinChallengeBragButton() {
    const PlayedLevel* level = engine().EnginePlayedLevel();
    // There may be no level, or a level that was not played for a challenge. Either way the post
    // is skipped and the popup still continues below.
    if (const Challenge* challenge = level ? level->challenge.get() : nullptr) {
        posts().shareChallengeBrag(challenge->challengerFacebookID(),
                                   engine().EngineScoreManager()->totalScore(), challenge->mapName());
    }
    // Called by its registered name, so bragging leads on exactly as continuing does.
    popups().callAction("actionWinChallengePopupContinue", {});
}

// The popup's own arguments: rank, the player's score, chapter, act, who was passed.
void actionClimbBragButton(const ActionArgs& args) {
    // The list stands behind the pressed button, at args[1]. All five entries are needed, since
    // climb[4] is read below.
    if (args.size() < 2 || args[1].list().size() < 5) return;
    const Value::List& climb = args[1].list();
    const auto* score = climb[1].object<PlayerScore>();
    // The name's key is built from the chapter's number: chapter 3 looks up "Chapter3Name".
    const std::string chapter = LocManager::getInstance().getStringByID("Chapter" + climb[2].text() + "Name");
    // The post wants another order than the list has: rank, who was passed, chapter name, act,
    // score. A missing score is told as 0.
    posts().shareLeaderboardBrag(climb[0].integer(), climb[4].text(), chapter, climb[3].text(),
                                 std::to_string(score ? score->score() : 0));
}

}  // namespace

// shareAndGoBack is registered twice with different posts, one for building and one for the
// featured levels; the template argument is the only difference between them.
PopupGroup sharePopups() {
    return {
        .setUps = {{PopupIds::POPUP_WELCOME, welcome}},
        .actions =
            {
                PopupGroup::action<actionShareActComplete>("actionShareActComplete"),
                PopupGroup::action<actionShareCharUnlock>("actionShareCharUnlock"),
                PopupGroup::action<actionShareChallengeUnlock>("actionShareChallengeUnlock"),
                PopupGroup::action<shareAndGoBack<&PostManager::shareBuildUnlocked>>(
                    "actionShareBuildUnlock"),
                PopupGroup::action<shareAndGoBack<&PostManager::shareTopWeeklyFeaturedUnlocked>>(
                    "actionShareFeaturedUnlock"),
                PopupGroup::action<actionShareHeartsReceived>("actionShareHeartsReceived"),
                PopupGroup::action<actionShareBuildElementsUnlock>("actionShareBuildElementsUnlock"),
                PopupGroup::action<actionShareOnVisit>("actionShareOnVisit"),
                PopupGroup::action<actionVisitFriend>("actionVisitFriend"),
                PopupGroup::action<actionWinChallengeBragButton>("actionWinChallengeBragButton"),
                PopupGroup::action<actionClimbBragButton>("actionClimbBragButton"),
            },
    };
}
