// The player against a friend: the offer, how it ended, and who has been passed in an act.

#include "assets/asset_manager.h"
#include "dialogs/popup_tools.h"
#include "economy/challenge.h"
#include "economy/leaderboard.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "level/score_manager.h"
#include "play/challenge_manager.h"
#include "play/played_level.h"
#include "player/saved_game.h"
#include "popups/popup_group.h"
#include "screens/menu_screen_manager.h"
#include "screens/meta_game_menu_screen.h"
#include "server/data_layer.h"
#include "server/login.h"
#include "social/social_network.h"
#include "story/unlock_manager.h"

namespace {

using namespace PopupTools;

// Put into the popup when it comes, now or later, while that is still about the same people. Until then, and
// for nobody, there is the picture that belongs there.
void showPicture(Popup& popup, const char* image, User* user) {
    // The usual picture goes in before the request, so that it can't replace one that is answered
    // at once.
    popup.replaceImage(image, AssetManager::getInstance().ImportAsset(image).get());
    // Two things can make a late picture useless. The object in the popup's argument stands for
    // the people shown now, and the weak reference for the popup itself. The image name is kept as
    // a bare pointer, so callers must pass a text that lives on, as the literals here do.
    SocialNetwork::getUserPicture(whileAlive(popup.arg().object<Object>(),
                                             [popup = Weak(&popup), image](const Ref<Bitmap>& picture) {
                                                 if (popup) popup->replaceImage(image, picture.get());
                                             }),
                                  user);
}

// Both by their faces and first names.
void showBoth(Popup& popup, const std::string& friendId, const char* friendImage = "challenger_image") {
    User* player = SocialNetwork::currentPlayer();
    // This must come before both requests, which tie themselves to the new object. If the popup is
    // filled for one friend and then for another, the first friend's object is replaced, and a
    // picture that arrives for it later is dropped.
    popup.setArg(Ref<Object>(make<Object>()));  // for whom pictures are asked for now
    showPicture(popup, "player_image", player);
    showPicture(popup, friendImage, SocialNetwork::getUserData(friendId));
    // With nobody logged in there is no player to ask for, and the name is left empty.
    popup.write("txt_player_name", player ? SocialNetwork::getFriendFirstName(player->id) : "");
    popup.write("txt_friend_name", SocialNetwork::getFriendFirstName(friendId));
}

void versus(Popup& popup, const ActionArgs& args) {
    // The challenge is the third argument. If it is missing, the popup keeps its contents and its
    // buttons get no challenge.
    auto* challenge = args.size() > 2 ? args[2].object<Challenge>() : nullptr;
    if (!challenge) return;
    showBoth(popup, challenge->challengerFacebookID());
    for (const char* name : {"ui_popup_resign", "ui_popup_accept"}) {
        // Both buttons carry the same challenge, which their actions then find at args[1], not
        // args[0].
        if (PopupButton* button = popup.findButton(name)) button->setActionArgs({challenge});
    }
    LocManager::getInstance().registerVar(
        "challengername", SocialNetwork::getFriendFirstName(challenge->challengerFacebookID()));
    popup.say("txt_challenge", "VS_CHALLENGE_TEXT");
    popup.write("challengerScore", challenge->scoreToBeat());
}

bool isWon(const Challenge& challenge) {
    // A tie isn't enough: against 500, a score of 500 loses and 501 wins.
    return engine().EngineScoreManager()->totalScore() > challenge.scoreToBeat();
}

void challengeResult(Popup& popup, const ActionArgs&) {
    const PlayedLevel* level = engine().EnginePlayedLevel();
    // The challenge belongs to the level being played. Without such a level, or when it was played
    // without a challenge, nothing is filled in.
    const Challenge* challenge = level ? level->challenge.get() : nullptr;
    if (!challenge) return;
    const bool won = isWon(*challenge);
    LocManager& texts = LocManager::getInstance();
    // The variables are registered before the texts that follow are written, so these don't show
    // the scores or name of an earlier challenge.
    texts.registerVar("playerscore", engine().EngineScoreManager()->totalScore());
    texts.registerVar("challengerscore", challenge->scoreToBeat());
    texts.registerVar("challengername", SocialNetwork::getFriendFirstName(challenge->challengerFacebookID()));
    popup.say("playerScore", "player_Score");
    popup.say("challengerScore", "challenger_Score");
    popup.say("txt_challenge_won_reward", "CHALLENGE_WON_1_HEART");
    popup.say("txt_challenge_lost_reward", "CHALLENGE_LOST_TRY_AGAIN");
    showBoth(popup, challenge->challengerFacebookID());

    // The two lists are opposites, and each part is set whether won or lost. So a popup that is
    // filled again keeps nothing of the other result. A new part for one outcome belongs in the
    // matching list.
    for (const char* part : {"txt_challenge_won", "txt_challenge_won_reward", "txt_win_banner_player",
                             "ui_popup_button_brag", "ui_popup_daily_visit_rewards_frame_button",
                             "popup_challenge_card_win_player", "banner_player_win"}) {
        popup.show(part, won);
    }
    for (const char* part : {"txt_challenge_lost", "txt_challenge_lost_reward", "txt_win_banner_challenger",
                             "ui_popup_button_rechallenge", "rechallenge_button_frame",
                             "popup_challenge_card_win_challenger", "banner_challenger_win"}) {
        popup.show(part, !won);
    }
}

void leaderboardClimb(Popup& popup, const ActionArgs& args) {
    // Five arguments are read: the place, the score, the chapter, the act and the id of the friend
    // who was passed. The place counts from 0, so 0 means the top and brings the crown and the
    // king's texts.
    if (args.size() < 5) return;
    const auto* score = args[1].object<PlayerScore>();
    const std::string passed = args[4].text();
    const bool isFirst = args[0].integer() == 0;
    showBoth(popup, passed, "friend_image");
    LocManager& texts = LocManager::getInstance();
    // The chapter's number becomes part of a text id: 2 looks up Chapter2Name.
    texts.registerVar("chapterName", texts.getStringByID("Chapter" + args[2].text() + "Name"));
    texts.registerVar("actnumber", args[3]);
    // Without a score object the popup shows 0 and the rest is filled as usual.
    texts.registerVar("score", score ? score->score() : 0);
    texts.registerVar("friendname", SocialNetwork::getFriendFirstName(passed));
    popup.say("txt_title", isFirst ? "PopupLBClimbTitleKing" : "PopupLBClimbTitlePass");
    popup.say("txt_score_desc", isFirst ? "PopupLBClimbDescKing1" : "PopupLBClimbDescPass1");
    popup.say("txt_position_desc", isFirst ? "PopupLBClimbDescKing2" : "PopupLBClimbDescPass2");
    popup.show("popup_challenge_crown", isFirst);
    // The whole list is wrapped as a single argument, so the brag action gets these five values
    // together rather than spread over its own places.
    if (PopupButton* brag = popup.findButton("ui_popup_button_brag")) brag->setActionArgs({Value(args)});
}

// --- what the buttons do ---------------------------------------------------------------------------

void actionVSPopupButton() {
    UnlockManager* unlocks = engine().EngineUnlockManager();
    // The feature must be unlocked and the player connected. If either is missing, the click has
    // no effect.
    if (unlocks->isSocialElementUnlock(UnlockableSocialElement::CHALLENGE) &&
        Login::getInstance().isConnected())
        popups().showPopup(PopupIds::POPUP_CHALLENGE_FRIEND, {Value::List{"SelectAll"}});
}

void actionAcceptChallenge(const ActionArgs& args) {
    popups().hidePopup();
    // The arguments are handed on whole, with the challenge that versus gave the button still in
    // its place at args[1].
    screens()->metaGameMenuScreen()->playChallenge(args);
}

void actionResignChallenge(const ActionArgs& args) {
    // The size is tested before the place is read, and a missing challenge ends the action without
    // a call to the manager.
    if (auto* challenge = args.size() > 1 ? args[1].object<Challenge>() : nullptr)
        engine().EngineChallengeManager()->resignChallenge(challenge);
}

void actionWinChallengePopupContinue() {
    popups().hidePopup();
    leaveLevel();
}

void actionWinChallengePopupRechallenge() {
    // The replay is started through its registered name, so this button does the same as others
    // that call that action. Renaming it where it is registered would break this call.
    popups().callAction("actionReplayLevel", {});
}

}  // namespace

// Set-ups are found by the popup's id and actions by the text beside them. A function's new name
// needs no change to that text, but a new text must be matched wherever the action is called.
PopupGroup challengePopups() {
    return {
        .setUps = {{PopupIds::POPUP_VS_CHALLENGE, versus},
                   {PopupIds::POPUP_WIN_CHALLENGE, challengeResult},
                   {PopupIds::POPUP_LEADERBOARD_CLIMB, leaderboardClimb}},
        .actions =
            {
                PopupGroup::action<actionVSPopupButton>("actionVSPopupButton"),
                PopupGroup::action<actionAcceptChallenge>("actionAcceptChallenge"),
                PopupGroup::action<actionResignChallenge>("actionResignChallenge"),
                PopupGroup::action<actionWinChallengePopupContinue>("actionWinChallengePopupContinue"),
                PopupGroup::action<actionWinChallengePopupRechallenge>("actionWinChallengePopupRechallenge"),
            },
    };
}
