/*
 * Shows the board with the levels of one act and answers the presses on it. The handlers are
 * reached by name through namedActions and get their arguments as a list, from which they find the
 * node, challenge or button that is meant. From there the way leads to a level, a popup, an opened
 * gate or another screen. The board holds the current chapter and act, which populateAct sets and
 * which levelOf and gateAction read, so it has to be set before a level can be started.
 */
#include "screens/meta_game_menu_screen.h"

#include "board/menu_hud.h"
#include "board/progress_bar_manager.h"
#include "engine/gomble_engine.h"
#include "play/challenge_manager.h"
#include "play/interstitial.h"
#include "play/map_manager.h"
#include "player/first_show.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "screens/menu_habits.h"
#include "screens/menu_screen_manager.h"
#include "screens/story_screen.h"
#include "server/data_layer.h"
#include "server/login.h"
#include "server/telemetry_manager.h"
#include "story/mission_manager.h"
#include "story/story.h"
#include "story/unlock_manager.h"
#include "story/unlockables.h"

namespace {

PopupManager& popups() {
    return *engine().EnginePopupManager();
}

// The number of the level or node comes second; the first argument is handed on to popups. Without
// a second one the lookup is made with 0.
int numberIn(const ActionArgs& args) {
    return args.size() > 1 ? args[1].integer() : 0;
}

}  // namespace

// The board receives this screen while it is still under construction: the MenuScreen part is
// complete by then, but _metagameBoard is not set yet.
MetaGameMenuScreen::MetaGameMenuScreen(const Xml& data, const std::string& name)
    : MenuScreen(data, name), _metagameBoard(make<MetaGameBoard>(*this)) {}

MetaGameMenuScreen::~MetaGameMenuScreen() = default;

void MetaGameMenuScreen::populateAct(int chapter, int act) {
    _metagameBoard->setCurrentChapter(chapter, act);
}

void MetaGameMenuScreen::switchToMetaGameScreen() {
    MenuScreenManager& screens = *engine().EngineMenuScreenManager();
    // In act 1 the story comes before the board as long as it has not been seen. The flag is saved
    // before the switch, so it is kept even if the game ends during the story. The board is not
    // drawn on this path.
    if (MissionManager::shownAct().act == 1 && !screens.storyScreen()->seen()) {
        SavedGame::getInstance().setStoryScreenFlag(true);
        DataLayer::getInstance().save();
        return screens.switchWindow(MenuScreenManager::SCREEN_STORY);
    }
    // Drawn before the switch, so that the screen comes up with the board of the act that was
    // chosen.
    _metagameBoard->drawBoard();
    screens.switchWindow(MenuScreenManager::SCREEN_METAGAME);
}

void MetaGameMenuScreen::onDisplay() {
    TelemetryManager::addData(TelemetryMetric::SCREEN_LEVEL_SELECT);
    MenuScreen::onDisplay();
    noteFirstShow(&SavedGame::getMetagameMenuScreenShowedOnce, &SavedGame::setMetagameMenuScreenShowedOnce,
                  TelemetryMetric::SHOWED_ONCE_METAGAME_SCREEN);
    // Until populateAct has picked a chapter there is nothing to pass on, and the MissionManager
    // keeps the act that it has.
    if (_metagameBoard->currentChapterID() > 0)
        MissionManager::showAct({_metagameBoard->currentChapterID(), _metagameBoard->currentActID()});
    _metagameBoard->onDisplay();
    _metagameBoard->refreshBoard();
    popups().loadPopupBundle(PopupManager::BUNDLE_TUTORIAL);
    // switchWindow takes the HUD off at every change of screen, so each display has to put it up
    // again.
    if (GombleEngine::sMenuHud) GombleEngine::sMenuHud->display(this);

    playMenuMusic();
    teachHearts();
    // Allows one update of the gauge per display: update makes it in the first frame that has no
    // popup, and clears the flag.
    _isBottleDue = true;
}

void MetaGameMenuScreen::onHide() {
    MenuScreen::onHide();
    _metagameBoard->onHide();
}

void MetaGameMenuScreen::onResize() {
    MenuScreen::onResize();
    _metagameBoard->onResize();
}

void MetaGameMenuScreen::update(double milliseconds) {
    _metagameBoard->update(milliseconds);
    // Nobody would see the peppers fall behind a popup.
    if (_isBottleDue && !popups().isPopupShown()) {
        _isBottleDue = false;
        ProgressBarManager::getInstance().updateBonusMeterGauge();
    }
}

// Null both for a level that is not on the board and for one that is still locked, so a press on
// either ends without any effect.
LevelNode* MetaGameMenuScreen::openNode(const ActionArgs& args) const {
    LevelNode* node = _metagameBoard->getNodeWithLevelID(numberIn(args));
    return node && !node->isLock() ? node : nullptr;
}

// Whoever is challenged to a level is asked first.
bool MetaGameMenuScreen::showChallenge(const ActionArgs& args, const LevelNode& node) {
    // True means that the popup has taken over, and the caller must not start the level as well.
    if (!node.challenge()) return false;
    popups().showPopup(PopupManager::POPUP_VS_CHALLENGE, {args[0], node.level(), node.challenge()});
    return true;
}

void MetaGameMenuScreen::nodeAction(const ActionArgs& args) {
    const LevelNode* node = openNode(args);
    if (!node || showChallenge(args, *node)) return;
    const Ref<PlayedLevel> level = levelOf(*node);
    // Noted before the level starts. The chapter, act and level come from the settings of the
    // level that will be played, not from the node.
    noteFirstLaunch(level->settings.chapter, level->settings.act, level->settings.level);
    engine().EngineMapManager()->play(level);
}

void MetaGameMenuScreen::showInterstitialPopup(const ActionArgs& args) {
    const LevelNode* node = openNode(args);
    // The leading :: picks the free function; without it the name would mean this very method.
    if (node && !showChallenge(args, *node)) ::showInterstitialPopup(Interstitial::Play, levelOf(*node));
}

// Who plays a level again that was won knows what it teaches.
Ref<PlayedLevel> MetaGameMenuScreen::levelOf(const LevelNode& node) const {
    const auto level = make<PlayedLevel>(
        PlayedLevel::Kind::Story,
        engine().EngineMissionManager()->settingsOf(_metagameBoard->currentChapterID(),
                                                    _metagameBoard->currentActID(), node.level()));
    // A level without a score counts as not won, so its lessons go along. Only a completed score
    // leaves them out.
    const LevelScore* score = SavedGame::getInstance().getLevelScore(level->settings.chapter, node.level());
    if (!score || !score->isCompleted)
        level->lessons = {node.gameTutorialName, node.arrowTutorialName, node.tutorialPopupName};
    return level;
}

void MetaGameMenuScreen::playChallenge(const ActionArgs& args) {
    auto* challenge = args.size() > 1 ? args[1].object<Challenge>() : nullptr;
    if (!challenge) return;
    // Only a level of the story has a first launch to note. The challenge gives its chapter and
    // level; the act is worked out from the level.
    if (challenge->isStoryLevel()) {
        const int level = challenge->storyLevelID();
        noteFirstLaunch(challenge->storyChapterID(), MissionManager::actOf(level), level);
    }
    engine().EngineChallengeManager()->acceptChallenge(challenge);
}

// Reports a level once, and only if its settings ask for it. The first launch sets
// isFirstTimeShown and saves it; the second finds it set and returns before anything is sent.
// Without settings or a score nothing is noted, and the launch itself goes on.
void MetaGameMenuScreen::noteFirstLaunch(int chapter, int act, int level) {
    const MissionSettings* settings =
        engine().EngineMissionManager()->getMissionSettings(chapter, act, level);
    LevelScore* score = SavedGame::getInstance().getLevelScore(chapter, level);
    if (!settings || !settings->sendTelemetryFirstTimeCompletion || !score || score->isFirstTimeShown) return;
    score->isFirstTimeShown = true;
    score->time = LevelScore::SHOWN_MAP;
    DataLayer::getInstance().save();
    TelemetryManager::addLevelData(TelemetryMetric::LEVEL_FIRST_TIME_SHOWN, chapter, level);
}

void MetaGameMenuScreen::blockerAction(const ActionArgs& args) {
    // The node itself names the popup that explains it, so a new kind of blocker needs no code
    // here.
    if (const Node* node = _metagameBoard->getNode(numberIn(args))) {
        popups().showPopup(node->tutorialPopupName, args);
    }
}

void MetaGameMenuScreen::blockerActionWithTutorial(const ActionArgs& args) {
    popups().showPopup(PopupManager::POPUP_TUTORIAL_VISITPLAYRATE, args);
    popups().showPopup(PopupManager::POPUP_HEART_BLOCKER, args);
}

void MetaGameMenuScreen::actionCharacterReward(const ActionArgs& args) {
    // The node is found by the button that was pressed, not by a number as in the other handlers.
    const RewardNode* node = _metagameBoard->getCharacterNodeForUIButton(args[0].object<UIButton>());
    if (!node) return;
    UnlockManager& unlocks = *engine().EngineUnlockManager();
    UnlockableCharacter* character = unlocks.getUnlockableCharacter(node->id);
    // A character that is still locked gets the unlock popup, except for CHARACTER_NAME_DAD, where
    // the press does nothing. One that is unlocked, or that the UnlockManager does not know, falls
    // through to the node's own popup, if it names one.
    if (character && !unlocks.isCharacterUnlock(node->id)) {
        if (node->id == GombleEngine::CHARACTER_NAME_DAD) return;
        popups().showPopup(PopupManager::POPUP_CHAR_UNLOCK, {args[0], character});
    } else if (!node->tutorialPopupName.empty()) {
        popups().showPopup(node->tutorialPopupName, {false});
    }
}

void MetaGameMenuScreen::gateAction(const ActionArgs& args) {
    const Story::Act act{_metagameBoard->currentChapterID(), _metagameBoard->currentActID()};
    // The popup explains why the act stays closed. Only with the requirements met is the gate
    // opened, and then the board is refreshed, since it would otherwise still show the gate as it
    // was.
    if (!Story::areGateRequirementsMet(act)) return popups().showPopup(PopupManager::POPUP_ACT_LOCKED, args);
    Story::openGate(act);
    _metagameBoard->refreshBoard();
}

// What players build, share and send each other needs the game server.
void MetaGameMenuScreen::switchToFeature(std::initializer_list<const char*> elements, int screen) {
    UnlockManager& unlocks = *engine().EngineUnlockManager();
    // Every element in the list has to be unlocked; the first locked one ends the press silently.
    // This is checked before the connection, so nobody is asked to sign in for something that is
    // still locked.
    for (const char* element : elements) {
        if (!unlocks.isSocialElementUnlock(element)) return;
    }
    // The press is not remembered: after the reconnection the player has to press again.
    if (!Login::getInstance().isConnected()) return engine().onFacebookReconnection();
    engine().EngineMenuScreenManager()->switchWindow(screen);
}

void MetaGameMenuScreen::actionTopWeeklyFeatured() {
    switchToFeature({UnlockableSocialElement::TOP_WEEKLY, UnlockableSocialElement::FEATURED_MAP},
                    MenuScreenManager::SCREEN_CHAPTER);
}

void MetaGameMenuScreen::actionChallengeMenuScreen() {
    MenuScreenManager& screens = *engine().EngineMenuScreenManager();
    // Has to come before the switch, because leadBackHere takes the current screen as the way
    // back, and that is still this one.
    screens.leadBackHere(*screens.getScreen(MenuScreenManager::SCREEN_CHALLENGE));
    switchToFeature({UnlockableSocialElement::CHALLENGE}, MenuScreenManager::SCREEN_CHALLENGE);
}

void MetaGameMenuScreen::actionBuild() {
    switchToFeature({UnlockableSocialElement::BUILD_EDITOR}, MenuScreenManager::SCREEN_CHAPTER);
}

const NamedActions& MetaGameMenuScreen::namedActions() const {
    // Starts from the names of MenuScreen, so the actions of the base stay reachable beside those
    // of the board.
    static const NamedActions names(
        MenuScreen::namedActions(),
        {
            action<&MetaGameMenuScreen::nodeAction>("nodeAction"),
            action<&MetaGameMenuScreen::showInterstitialPopup>("showInterstitialPopup"),
            action<&MetaGameMenuScreen::blockerAction>("blockerAction"),
            action<&MetaGameMenuScreen::blockerActionWithTutorial>("blockerActionWithTutorial"),
            action<&MetaGameMenuScreen::gateAction>("gateAction"),
            action<&MetaGameMenuScreen::actionCharacterReward>("actionCharacterReward"),
            action<&MetaGameMenuScreen::actionTopWeeklyFeatured>("actionTopWeeklyFeatured"),
            action<&MetaGameMenuScreen::actionChallengeMenuScreen>("actionChallengeMenuScreen"),
            action<&MetaGameMenuScreen::actionBuild>("actionBuild"),
        });
    return names;
}
