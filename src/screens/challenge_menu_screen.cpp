/*
 * Lists the challenges a player can accept or turn down. Showing the screen starts a request to
 * the server, and the answer ends the wait and fills the list. Until then waitForChallenges can
 * put up a busy sign, which goes when the answer comes or the screen is hidden. Accepting or
 * resigning is passed on to the managers, with story levels taking a way of their own.
 */
#include "screens/challenge_menu_screen.h"

#include "board/menu_hud.h"
#include "engine/gomble_engine.h"
#include "play/challenge_manager.h"
#include "screens/menu_habits.h"
#include "screens/menu_screen_manager.h"
#include "screens/meta_game_menu_screen.h"
#include "server/challenge_transfer.h"
#include "social/social_network.h"

void ChallengeMenuScreen::populateMenuScreen() {
    MenuScreen::populateMenuScreen();
    for (const Xml& node : _XMLData.children("ScrollableElement")) {
        if (node.text("name") != "challenges") continue;
        _challengeList = make<ChallengeList>(node);
        _challengeList->init();
        addChild(_challengeList);
    }
}

void ChallengeMenuScreen::onDisplay() {
    MenuScreen::onDisplay();
    GombleEngine::sMenuHud->display(this, MenuHUD::FLAG_SHOW_TOP);
    // Set before the request goes out, so that an answer arriving during the call still leaves it
    // false.
    _isWaiting = true;
    ChallengeTransfer::getInstance().loadChallengeLevels(whileAlive(this, [this] {
        _isWaiting = false;
        _busySign = nullptr;
        showList(false);
    }));
    if (SocialNetwork::isLoggedInToFacebook()) {  // since the start, or only now
        const auto show = [this](const Ref<Bitmap>& picture) {
            if (_challengeList) _challengeList->showPlayer(picture);
        };
        SocialNetwork::getUserPicture(whileAlive(this, show), SocialNetwork::currentPlayer());
    }
    teachHearts();
}

void ChallengeMenuScreen::onHide() {
    MenuScreen::onHide();
    _busySign = nullptr;
}

void ChallengeMenuScreen::waitForChallenges() {
    // Once the answer is in, no sign is made, because the callback that takes it away has already
    // run.
    if (_isWaiting) _busySign = make<BusySign>(this);
}

void ChallengeMenuScreen::showList(bool keepPage) {
    // The list exists only if the screen's data has an element named "challenges", but the answer
    // arrives either way.
    if (!_challengeList) return;
    _challengeList->updateList(keepPage);
    if (auto* text = findContainer_TextField("challenges_none"))
        text->setVisible(_challengeList->numElements() == 0);
}

void ChallengeMenuScreen::actionAcceptChallenge(const ActionArgs& args) {
    const Ref<Challenge> challenge = args.at(1).object<Challenge>();
    if (challenge->isStoryLevel()) {
        // A story level leaves here with its arguments untouched, so neither the telemetry nor the
        // challenge manager below sees it.
        return engine().EngineMenuScreenManager()->metaGameMenuScreen()->playChallenge(args);
    }
    ChallengeManager::sendTelemetryChallengeAccepted(*challenge);
    engine().EngineChallengeManager()->acceptChallenge(challenge);
}

void ChallengeMenuScreen::actionResignChallenge(const ActionArgs& args) {
    engine().EngineChallengeManager()->resignChallenge(args.at(1).object<Challenge>());
    showList(true);
}

const NamedActions& ChallengeMenuScreen::namedActions() const {
    static const NamedActions names(
        MenuScreen::namedActions(),
        {
            action<&ChallengeMenuScreen::actionAcceptChallenge>("actionAcceptChallenge"),
            action<&ChallengeMenuScreen::actionResignChallenge>("actionResignChallenge"),
        });
    return names;
}
