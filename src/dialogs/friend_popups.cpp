// What the player asks of friends, once they have been chosen.

#include "dialogs/blocker.h"
#include "dialogs/friend_selector_popup.h"
#include "dialogs/popup_tools.h"
#include "dialogs/staff_blocker_popup.h"
#include "economy/gifting_manager.h"
#include "economy/staff_manager.h"
#include "engine/gomble_engine.h"
#include "level/score_manager.h"
#include "play/challenge_manager.h"
#include "play/played_level.h"
#include "popups/popup_group.h"
#include "social/post_manager.h"
#include "social/social_network.h"
#include "social/social_response.h"
#include "story/mission_manager.h"

namespace {

using namespace PopupTools;
using Ids = MultiFriendSelectorPopup::Ids;

MultiFriendSelectorPopup* shownSelector() {
    return as<MultiFriendSelectorPopup>(popups().getCurrentPopupDisplayed());
}

// To ask those who are ticked there. Whoever was logged out since the list came up logs in again first.
MultiFriendSelectorPopup* selectorToAsk() {
    if (SocialNetwork::isLoggedInToFacebook()) return shownSelector();
    engine().onFacebookReconnection();
    return nullptr;
}

// The argument is a list of ids; a lone list in braces arrives as its own elements.
void setUp(Popup& popup, const ActionArgs& args) {
    const bool isList = !args.empty() && !args[0].list().empty();
    if (auto* selector = as<MultiFriendSelectorPopup>(&popup))
        selector->friendsToSelect(isList ? args[0].list() : args);
}

void actionCheckmark(const ActionArgs& args) {
    const auto* button = args[0].object<UIButton>();
    if (shownSelector() && button) shownSelector()->pressFriendButton(button);
}

template <bool ONLY_PLAYING>
void actionShowFriends() {
    if (shownSelector()) shownSelector()->displayFriendList(ONLY_PLAYING);
}

// Asks them and then does the game's own part for each who was reached and has the game. A phone
// doesn't tell who was: then it is everybody who was ticked.
using Reached = std::function<void(const std::string& friendId, const std::string& requestId)>;
SocialCallback whenAnswered(MultiFriendSelectorPopup* selector, const Ids& chosen, Reached reached) {
    return [selector = Ref(selector), chosen, reached = std::move(reached)](const SocialResponse* answer) {
        if (!answer) return;
        const Ids& asked = answer->isMobile ? chosen : answer->to;
        for (const std::string& id : asked) {
            const User* user = SocialNetwork::getUserData(id);
            if (reached && user && user->isPlayer)
                reached(id, answer->isMobile ? SocialNetwork::NO_REQUEST : answer->request);
        }
        selector->onAsked(asked);
        if (!asked.empty()) popups().celebrateSending();
    };
}

void actionAddFriendInvite() {
    MultiFriendSelectorPopup* selector = selectorToAsk();
    if (!selector) return;
    const Ids chosen = selector->ticked(), ids = selector->takeRecipients();
    PostManager::getInstance().requestInvite(whenAnswered(selector, chosen, {}), ids);
}

void actionSendGiftFriendInvite() {
    if (auto* selector = selectorToAsk())
        GiftingManager::getInstance().donateGift(selector->takeRecipients());
}

void actionChallengeFriendChallenge() {
    ChallengeManager& challenges = *engine().EngineChallengeManager();
    MultiFriendSelectorPopup* selector = selectorToAsk();
    if (!selector) return;
    const Ids chosen = selector->ticked();
    Ids ids = selector->takeRecipients();
    std::erase_if(ids, [&](const std::string& id) { return challenges.isFriendAlreadyChallenged(id); });
    if (ids.empty()) return;

    const PlayedLevel* level = engine().EnginePlayedLevel();
    if (!level) return;
    const bool isStory = level->kind == PlayedLevel::Kind::Story;
    ChallengeManager::NewChallenge challenge = {
        .score = engine().EngineScoreManager()->totalScore(),
        .mapName = level->settings.name(),
        .storyChapterID = isStory ? level->settings.chapter : -1,
        .storyLevelID = isStory ? level->settings.level : -1,
    };
    const auto send = [challenge, &challenges](const std::string& id, const std::string& request) mutable {
        if (challenges.isFriendAlreadyChallenged(id)) return;
        challenge.friendID = id;
        challenge.requestID = request;
        challenges.sendNewChallenge(challenge);
        ++challenge.mapIDOffset;
    };
    PostManager::getInstance().requestNewChallenge(whenAnswered(selector, chosen, send), ids);
}

void actionStaffingFriends() {
    MultiFriendSelectorPopup* selector = selectorToAsk();
    auto* blocker = as<StaffBlockerPopup>(popups().getPopup(PopupIds::POPUP_STAFF_BLOCKER));
    if (!selector || !blocker || !blocker->blockerNode()) return;
    const Ids chosen = selector->ticked(), ids = selector->takeRecipients();
    const auto ask = [popup = Weak<StaffBlockerPopup>(blocker),
                      blockerId = blocker->blockerNode()->blockerID](const std::string& id,
                                                                     const std::string& request) {
        StaffManager::getInstance().askStaffing(id, blockerId, request);
        if (popup && popup->stage()) popup->updateElements();
    };
    PostManager::getInstance().requestStaff(whenAnswered(selector, chosen, ask), ids,
                                            blockerNameId(MissionManager::shownAct().chapter));
}

}  // namespace

PopupGroup friendPopups() {
    PopupGroup group = {
        .actions =
            {
                PopupGroup::action<actionShowFriends<false>>("actionShowAllFriends"),
                PopupGroup::action<actionShowFriends<true>>("actionShowPlayingFriends"),
                PopupGroup::action<actionAddFriendInvite>("actionAddFriendInvite"),
                PopupGroup::action<actionSendGiftFriendInvite>("actionSendGiftFriendInvite"),
                PopupGroup::action<actionChallengeFriendChallenge>("actionChallengeFriendChallenge"),
                PopupGroup::action<actionStaffingFriends>("actionStaffingFriends"),
            },
    };
    for (const char* tick : {"actionAddFriendCheckmark", "actionSendGiftFriendCheckmark",
                             "actionChallengeFriendCheckmark", "actionStaffingFriendCheckmark"}) {
        group.actions.push_back(PopupGroup::action<actionCheckmark>(tick));
    }
    for (const char* id : {PopupIds::POPUP_ADD_FRIEND, PopupIds::POPUP_SENDGIFT_FRIEND,
                           PopupIds::POPUP_CHALLENGE_FRIEND, PopupIds::POPUP_STAFFING_FRIENDS}) {
        group.kinds.push_back({id, PopupGroup::create<MultiFriendSelectorPopup>});
        group.setUps.push_back({id, setUp});
    }
    return group;
}
