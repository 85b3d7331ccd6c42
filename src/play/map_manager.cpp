/*
 * Brings a chosen level up. play() notes it as the next one and fetches its document if it has
 * none; launch() then counts it, installs it, makes the world on first use and loads it. The
 * document passes through the map data of the DataLayer, shared by both ways of starting.
 * playAgain() goes straight to loading, with the level and document already at hand.
 */
#include "play/map_manager.h"

#include "engine/file_event_library.h"
#include "engine/gomble_engine.h"
#include "level/graphic_engine.h"
#include "level/mouse_manager.h"
#include "level/touch_manager.h"
#include "level/world.h"
#include "platform/app.h"
#include "play/play_session.h"
#include "popups/popup_manager.h"
#include "server/custom_level_data.h"
#include "server/data_layer.h"
#include "server/telemetry_manager.h"
#include "story/mission_manager.h"
#include "ui/loading_animation.h"

namespace {

using Kind = PlayedLevel::Kind;

// Levels of the story count when they open the game or follow one that is played,
// those of other players each time.
void countLaunch(const PlayedLevel& level) {
    if (level.kind == Kind::Friends || level.kind == Kind::TopWeekly)
        return TelemetryManager::addData(TelemetryMetric::UGC_PLAY_LEVEL);
    const World* world = engine().EngineWorld();
    const bool followsOne = world && world->state() == World::STATE_PLAY && level.kind == Kind::Story;
    // Without a world the game is just being opened, so a story or bonus level counts. Later on
    // only a story level that follows one in play does.
    if (world ? followsOne : level.isOfStory() || level.kind == Kind::Bonus)
        TelemetryManager::addData(TelemetryMetric::SCREEN_PLAY_LEVEL);
}

// They serve every level of the run.
void makeWorld() {
    for (int file : {PopupManager::BUNDLE_HUD, PopupManager::BUNDLE_ENDGAME})
        if (PopupManager* popups = engine().EnginePopupManager()) popups->loadPopupBundle(file);
    engine().install(make<World>());
    // The session takes a reference to the world, so the world comes first.
    engine().install(make<PlaySession>(*engine().EngineWorld()));
    engine().install(make<MouseManager>(App::get().stage(), engine().contentSprite()));
    engine().install(make<TouchManager>(App::get().stage(), engine().contentSprite()));
    engine().install(make<GraphicEngine>());
    engine().contentSprite()->addChild(engine().WorldGraphicEngine());
}

}  // namespace

void MapManager::play(const Ref<PlayedLevel>& level) {
    // Only the latest choice counts. It also replaces one whose document is still on its way.
    _next = level;
    if (level->document) return launch(level);
    auto onAnswer = BusySign::until(engine().contentSprite(), [this, level](bool isThere) {
        // If level A is asked for and then B, the answer for A finds B as the next one and is
        // dropped. A failed fetch launches nothing.
        if (isThere && _next == level) launch(level);
    });
    const auto hear = [&](EventDispatcher& teller, const char* isThere, const char* isMissing) {
        // One listener hears both outcomes, and the type of the event tells which it was.
        Visit::hearOnce(teller, {isThere, isMissing},
                        [onAnswer, isThere](Event& event) mutable { onAnswer(event.type == isThere); });
    };
    if (level->kind == Kind::Story || level->kind == Kind::Bonus) {
        MissionManager& missions = *engine().EngineMissionManager();
        // Listening begins before the loading is requested, so that an answer given at once isn't
        // missed.
        hear(missions, FileEventLibrary::READY_EVENT, FileEventLibrary::LOAD_FAILED_EVENT);
        return missions.loadMission(level->settings);
    }
    DataLayer& data = DataLayer::getInstance();
    hear(data.mEventDispatcher, FileEventLibrary::XML_LOADED_EVENT, FileEventLibrary::SERVER_ERROR);
    // A built level is read by its file and ID, other players' levels by owner and ID, which is
    // cut to 32 bits for the call.
    level->kind == Kind::Built ? data.loadMapData(levelFile(level->mapID), level->mapID)
                               : data.loadFriendsMapData(level->owner, uint32_t(level->mapID));
}

void MapManager::playAgain() {
    // The installed level is used again. Another try is neither counted as a launch nor fetched.
    const Ref<PlayedLevel> level = engine().EnginePlayedLevel();
    level->busySign = make<BusySign>(engine().contentSprite());
    // Another document may have been put there in the meantime, so the level's own goes back in
    // before loading.
    DataLayer::getInstance().mMapData = level->document;
    engine().EngineWorld()->loadWorld();
}

void MapManager::launch(const Ref<PlayedLevel>& level) {
    // Another answer for this level no longer matches and can't launch it twice.
    _next = nullptr;
    Xml& document = DataLayer::getInstance().mMapData;
    // A level that has its document hands it to the DataLayer; one that was just fetched takes it
    // from there. Afterwards both hold the same, and the next play() needs no fetch.
    level->document ? document = level->document : level->document = document;
    // Has to run before makeWorld and the loading, as it judges by whether a world exists and
    // whether it is in play.
    countLaunch(*level);
    engine().install(level);
    if (!engine().EngineWorld()) makeWorld();
    level->busySign = make<BusySign>(engine().contentSprite());
    App::get().pointers().setMode(Pointers::Mode::TouchPoints);
    level->kind == Kind::Built ? engine().EngineWorld()->loadPlayerEditorWorld(true)
                               : engine().EngineWorld()->loadWorld();
}
