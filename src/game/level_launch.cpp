// How the root brings a level up, ends a won one and takes it down again.

#include "economy/mission_manager.h"
#include "economy/score_manager.h"
#include "engine/file_event_library.h"
#include "engine/gomble_engine.h"
#include "engine/orvo_event_listener.h"
#include "hud/ability_manager.h"
#include "input/mouse_manager.h"
#include "input/touch_manager.h"
#include "platform/app.h"
#include "player/telemetry_manager.h"
#include "popups/popup_manager.h"
#include "world/graphic_engine.h"
#include "world/world.h"

namespace {

// Levels of the story count when they open the game or follow one that is played,
// those of other players each time.
void countLaunch() {
    const GombleEngine& engine = *GombleEngine::getInstance();
    const std::string& state = engine.currentState();
    const World* world = engine.EngineWorld();
    if (state == GombleEngine::STATE_FRIEND_LEVEL || state == GombleEngine::STATE_TOPWEEKLY_LEVEL)
        return TelemetryManager::addData(TelemetryMetric::UGC_PLAY_LEVEL);
    const bool followsOne =
        world && world->state() == World::STATE_PLAY && state == GombleEngine::STATE_STORY_LEVEL;
    if (world ? followsOne : engine.isValidStoryMode())
        TelemetryManager::addData(TelemetryMetric::SCREEN_PLAY_LEVEL);
}

}  // namespace

void GombleEngine::requestWorldLaunch() {
    countLaunch();
    const bool storyLevel = _currentState == STATE_STORY_LEVEL || _currentState == STATE_BONUS_LEVEL;
    if (!EngineWorld()) initializeWorld();
    if (!storyLevel) return EngineWorld()->loadWorld();
    // The mission manager fetches the level's document first. A reconnection brings a new one.
    OrvoEventListener::addEventListener(EngineMissionManager(), FileEventLibrary::READY_EVENT,
                                        on<&GombleEngine::onMissionReady>(this));
    EngineMissionManager()->setNextLevel(true);
}

void GombleEngine::initializeWorld() {
    App::get().pointers().setMode(Pointers::Mode::TouchPoints);
    install(make<World>());
    install(make<MouseManager>(App::get().stage(), _contentSprite.get()));
    install(make<TouchManager>(App::get().stage(), _contentSprite.get()));
    install(make<GraphicEngine>());
    _contentSprite->addChild(WorldGraphicEngine());
}

void GombleEngine::onMissionReady(Event&) {
    EngineWorld()->loadWorld();
}

void GombleEngine::showWinScreen() {
    struct Ending {
        const char* level;
        bool isScored;
        const char* popup;
    };
    static constexpr Ending ENDINGS[] = {
        {STATE_STORY_LEVEL, true, "popup_level_win"},
        {STATE_FRIEND_LEVEL, true, "popup_level_win"},
        {STATE_FEATURED_LEVEL, true, "popup_level_win"},
        {STATE_TOPWEEKLY_LEVEL, true, "popup_level_win"},
        {STATE_CHALLENGE_LEVEL, true, "popup_win_challenge"},
        {STATE_BONUS_LEVEL, false, "popup_bonus_level_rewards"},
        {STATE_EDITOR, false, "popup_save_level"},
    };
    if (AbilityManager* abilities = EngineWorld()->abilityManager()) abilities->stopAllAbilities();
    for (const Ending& ending : ENDINGS) {
        if (_currentState != ending.level) continue;
        if (ending.isScored) EngineScoreManager()->computeScore();
        if (PopupManager* popups = EnginePopupManager()) popups->showPopup(ending.popup);
    }
}

void GombleEngine::requestWorldDestruction() {
    World* world = EngineWorld();
    world->setState(World::STATE_CLOSED);
    world->setRetryCompletedMap(false);
    world->clearWorld();
    world->cleanUpWorldManagers();
}
