// How the root brings a level up and takes it down again.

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
#include "player/saved_game.h"
#include "play/session.h"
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
    // These are counted before the world is looked at, so trying one again counts again.
    if (state == GombleEngine::STATE_FRIEND_LEVEL || state == GombleEngine::STATE_TOPWEEKLY_LEVEL)
        return TelemetryManager::addData(TelemetryMetric::UGC_PLAY_LEVEL);
    // A world still in play means that one level leads straight into the next.
    const bool followsOne =
        world && world->state() == World::STATE_PLAY && state == GombleEngine::STATE_STORY_LEVEL;
    // Without a world this is the first launch, and being in story mode is enough. With one, a
    // story level started while the world is closed isn't counted.
    if (world ? followsOne : engine().isValidStoryMode())
        TelemetryManager::addData(TelemetryMetric::SCREEN_PLAY_LEVEL);
}

}  // namespace

void GombleEngine::requestWorldLaunch() {
    // Must come before the world is made, because a missing world is how a first launch is
    // recognised.
    countLaunch();
    const bool storyLevel = _currentState == STATE_STORY_LEVEL || _currentState == STATE_BONUS_LEVEL;
    // Later launches find the world still installed and use it again.
    if (!EngineWorld()) initializeWorld();
    if (_currentState == STATE_EDITOR) return EngineWorld()->loadPlayerEditorWorld(true);
    if (!storyLevel) return EngineWorld()->loadWorld();
    // Story and bonus levels don't load the world here; the map manager takes over.
    EngineMapManager()->setNextLevel(true);  // fetches the level's document first
}

void GombleEngine::initializeWorld() {
    App::get().pointers().setMode(Pointers::Mode::TouchPoints);
    for (int file : {PopupManager::BUNDLE_HUD, PopupManager::BUNDLE_ENDGAME})
        if (EnginePopupManager()) EnginePopupManager()->loadPopupBundle(file);
    install(make<World>());
    // The session is built on the world, so the world has to be installed first.
    install(make<Session>(*EngineWorld()));
    install(make<MouseManager>(App::get().stage(), _contentSprite.get()));
    install(make<TouchManager>(App::get().stage(), _contentSprite.get()));
    install(make<GraphicEngine>());
    // From here on the level has an index among the children of the content, which the HUD needs
    // to place itself above it.
    _contentSprite->addChild(WorldGraphicEngine());
}

// Needs a world. The level is closed, then cleared, then its managers are cleaned up, but the
// world itself stays for the next launch.
void GombleEngine::requestWorldDestruction() {
    World* world = EngineWorld();
    world->setState(World::STATE_CLOSED);
    world->clearWorld();
    world->cleanUpWorldManagers();
}
