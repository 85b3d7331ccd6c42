// How the root brings a level up, ends a won one and takes it down again.

#include "engine/gomble_engine.h"
#include "level/ability_manager.h"
#include "level/graphic_engine.h"
#include "level/mouse_manager.h"
#include "level/score_manager.h"
#include "level/touch_manager.h"
#include "level/world.h"
#include "platform/app.h"
#include "play/bonus_level_manager.h"
#include "play/challenge_manager.h"
#include "play/game_time.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "screens/map_manager.h"
#include "server/data_layer.h"
#include "server/telemetry_manager.h"
#include "story/mission_manager.h"

namespace {

// Levels of the story count when they open the game or follow one that is played,
// those of other players each time.
void countLaunch() {
    const std::string& state = engine().currentState();
    const World* world = engine().EngineWorld();
    if (state == GombleEngine::STATE_FRIEND_LEVEL || state == GombleEngine::STATE_TOPWEEKLY_LEVEL)
        return TelemetryManager::addData(TelemetryMetric::UGC_PLAY_LEVEL);
    const bool followsOne =
        world && world->state() == World::STATE_PLAY && state == GombleEngine::STATE_STORY_LEVEL;
    if (world ? followsOne : engine().isValidStoryMode())
        TelemetryManager::addData(TelemetryMetric::SCREEN_PLAY_LEVEL);
}

void saveWin(int chapter, int act, int level) {
    SavedGame::getInstance().saveGameScore(
        chapter, act, level, engine().EngineScoreManager()->numPeppersCaught(),
        int(engine().EngineWorld()->gameTime()->getTotalTime()), engine().EngineScoreManager()->totalScore());
    DataLayer::getInstance().save();
}

// Wins of the story count, also in a challenge on a level that the player has reached.
void saveWin() {
    BonusLevelManager* bonus = engine().EngineBonusLevelManager();
    if (engine().currentState() == GombleEngine::STATE_STORY_LEVEL) {
        saveWin(MissionManager::sCurrentChapter, MissionManager::sCurrentAct, MissionManager::sCurrentLevel);
        if (bonus) bonus->tryAddBonusLevel();
    } else if (engine().currentState() == GombleEngine::STATE_BONUS_LEVEL) {
        if (bonus) bonus->openRewardBoxes();
        DataLayer::getInstance().save();
    } else if (engine().isValidStoryMode()) {
        const Challenge& challenge = *engine().EngineChallengeManager()->currentChallenge();
        const int chapter = challenge.storyChapterID(), level = challenge.storyLevelID();
        if (SavedGame::getInstance().isLevelUnlocked(chapter, level))
            saveWin(chapter, MissionManager::actOf(level), level);
    }
}

}  // namespace

void GombleEngine::requestWorldLaunch() {
    countLaunch();
    const bool storyLevel = _currentState == STATE_STORY_LEVEL || _currentState == STATE_BONUS_LEVEL;
    if (!EngineWorld()) initializeWorld();
    if (_currentState == STATE_EDITOR) return EngineWorld()->loadPlayerEditorWorld(true);
    if (!storyLevel) return EngineWorld()->loadWorld();
    EngineMapManager()->setNextLevel(true);  // fetches the level's document first
}

void GombleEngine::initializeWorld() {
    App::get().pointers().setMode(Pointers::Mode::TouchPoints);
    for (int file : {PopupManager::BUNDLE_HUD, PopupManager::BUNDLE_ENDGAME})
        if (EnginePopupManager()) EnginePopupManager()->loadPopupBundle(file);
    install(make<World>());
    install(make<MouseManager>(App::get().stage(), _contentSprite.get()));
    install(make<TouchManager>(App::get().stage(), _contentSprite.get()));
    install(make<GraphicEngine>());
    _contentSprite->addChild(WorldGraphicEngine());
}

void GombleEngine::showWinScreen() {
    struct Ending {
        const char* level;
        bool isScored;
        const char* popup;
    };
    static constexpr Ending ENDINGS[] = {
        {STATE_STORY_LEVEL, true, PopupIds::POPUP_LEVEL_WIN},
        {STATE_FRIEND_LEVEL, true, PopupIds::POPUP_LEVEL_WIN},
        {STATE_FEATURED_LEVEL, true, PopupIds::POPUP_LEVEL_WIN},
        {STATE_TOPWEEKLY_LEVEL, true, PopupIds::POPUP_LEVEL_WIN},
        {STATE_CHALLENGE_LEVEL, true, PopupIds::POPUP_WIN_CHALLENGE},
        {STATE_BONUS_LEVEL, false, PopupIds::POPUP_BONUS_LEVEL_REWARDS},
        {STATE_EDITOR, false, PopupIds::POPUP_SAVE_LEVEL},
    };
    if (AbilityManager* abilities = EngineWorld()->abilityManager()) abilities->stopAllAbilities();
    for (const Ending& ending : ENDINGS) {
        if (_currentState != ending.level) continue;
        if (ending.isScored) EngineScoreManager()->computeScore();
        // Before it is saved: the popup compares the score with the best one so far.
        if (PopupManager* popups = EnginePopupManager()) popups->showPopup(ending.popup);
        saveWin();
    }
}

void GombleEngine::requestWorldDestruction() {
    World* world = EngineWorld();
    world->setState(World::STATE_CLOSED);
    world->setRetryCompletedMap(false);
    world->clearWorld();
    world->cleanUpWorldManagers();
}
