/*
 * Takes a level through loading, play, its end and closing. A load prepares the managers, hands
 * the document to MapOperations and waits for sounds and entities, which may come in either order;
 * the level is shown when both are there. setState() acts at once on pause and zoom, while
 * stateChanged() does the later part: listeners, moving elements and the win. Pausing is a time
 * step of 0, and unpauseWorld() goes by the state and the end-of-try timer, so these must be up to
 * date before it is called.
 */
#include "level/world.h"

#include "animation/anim_engine.h"
#include "animation/particle_engine.h"
#include "engine/file_event_library.h"
#include "engine/gomble_engine.h"
#include "engine/orvo_event_listener.h"
#include "engine/timer_manager.h"
#include "level/ability_manager.h"
#include "level/chapter_objects.h"
#include "level/character.h"
#include "level/collision_manager.h"
#include "level/coordinate_calculator.h"
#include "level/editor_manager.h"
#include "level/entity_manager.h"
#include "level/gomble.h"
#include "level/graphic_engine.h"
#include "level/interactive_element.h"
#include "level/level_session.h"
#include "level/map_operations.h"
#include "level/object_library.h"
#include "level/render_manager.h"
#include "level/score_manager.h"
#include "platform/app.h"
#include "platform/log.h"
#include "platform/timer.h"
#include "server/data_layer.h"
#include "sound/sound_manager.h"
#include "story/mission_manager.h"
#include "ui/loading_animation.h"

namespace {

struct ChapterSounds {
    const char* music;
    const char* death;
};

ChapterSounds soundsOf(int chapter) {
    using namespace SoundEntityLibrary;
    switch (chapter) {
        case MissionManager::TEXMEX_CHAPTER:
            return {TEX_MEX_BG, CHARACTER_DEATH_CHAPTER_1};
        case MissionManager::FISH_CHAPTER:
            return {FISH_BG, CHARACTER_DEATH_CHAPTER_2};
        case MissionManager::CANDY_CHAPTER:
            return {CANDY_BG, CHARACTER_DEATH_CHAPTER_3};
        case MissionManager::BBQ_CHAPTER:
            return {BBQ_BG, CHARACTER_DEATH_CHAPTER_4};
        // A chapter without a case of its own gets the general music and a silent death.
        default:
            return {BACKGROUND_MUSIC1, SILENT};
    }
}

std::vector<std::string> worldSounds(int table) {
    using namespace SoundEntityLibrary;
    const ChapterSounds chapter = soundsOf(table);
    std::vector<std::string> sounds = {
        chapter.music,  chapter.death,     TICK,         GOMBLE_CONTACT1,   GOMBLE_CONTACT2,
        PLATFORM_START, PLATFORM_LAUNCH,   PLATFORM_END, ABILITY_ACTIVATED, ABILITY_REMOVEOBSTACLE,
        ABILITY_STOP,   ABILITY_SLOW_DOWN, WARM_AIR,     BAND_RINGS};
    sounds.insert(sounds.end(), std::begin(PEPPER_CATCH), std::end(PEPPER_CATCH));
    sounds.insert(sounds.end(), std::begin(STRETCH), std::end(STRETCH));
    return sounds;
}

}  // namespace

World::World() {
    // The zooms have no initial values, so they are computed before setZoom() reads one.
    computeZooms();
    setZoom(_playerEditorZoom);
    _mapOperations = make<MapOperations>(this);
    _editorManager = make<EditorManager>(this);
    listenToAnimations();
}

World::~World() = default;

void World::setSession(LevelSession* session) {
    _session = session;
}

LevelSession& World::session() const {
    // One default session shared by all worlds that have none, so callers need no null check.
    static const Ref<LevelSession> none = make<LevelSession>();
    return _session ? *_session.get() : *none;
}

void World::initWorldManagers() {
    _b2dWorld = make<PhysicsWorld>(Point{0, ChapterObjects::gravity()});
    // The old collision manager cleans up before its successor is made. The physics world,
    // collision manager and ability manager are new with each load; the entity manager, render
    // manager and calculator stay if they are there, and with them what the calculator holds.
    if (_collisionManager) _collisionManager->cleanUp();
    _collisionManager = make<CollisionManager>(this);
    if (!_entityManager) _entityManager = make<EntityManager>(this);
    if (!_renderManager) _renderManager = make<RenderManager>(this);
    _abilityManager = make<AbilityManager>(this);
    _abilityManager->loadAssets();
    if (!_mubosCalculator) _mubosCalculator = make<CoordinateCalculator>(this);
}

void World::cleanUpWorldManagers() {
    _mapOperations->endLoad();
    // With the entities flag down, a late sound callback ends at the check in
    // checkAndCompleteWorldLoad() and touches none of the managers that go now.
    _isMapLoaded = _worldEntitiesLoaded = false;  // sounds may still come
    if (_abilityManager) _abilityManager->cleanUp();
    _abilityManager = nullptr;
    if (_entityManager) _entityManager->cleanUp();
    _entityManager = nullptr;
    if (_renderManager) _renderManager->cleanUp();
    _renderManager = nullptr;
    if (_collisionManager) _collisionManager->cleanUp();
    _collisionManager = nullptr;
    _b2dWorld = nullptr;
    if (GraphicEngine* graphics = engine().WorldGraphicEngine()) graphics->removeChildren();
}

void World::close() {
    setState(STATE_CLOSED);
    // Must come before the managers go, since it empties their lists.
    clearWorld();
    cleanUpWorldManagers();
}

void World::clearWorld(bool withBackground) {
    session().onClear();
    TimerManager::getInstance().clearTimedObjects();
    ParticleEngine::getInstance().clearParticles();
    // The timer has to go first: unpauseWorld() does nothing while one is set.
    if (cancelEndOfTry()) unpauseWorld();
    if (!_entityManager) return;

    // What still waits to be created is dropped, or it would turn up in the emptied level.
    _entityManager->creationList().clear();
    const auto& entities = _entityManager->entityList();
    // The entities are copied to the deletion list, last one first, so the list being read is not
    // the one being emptied.
    _entityManager->deletionList().insert(_entityManager->deletionList().end(), entities.rbegin(),
                                          entities.rend());
    _entityManager->processDeletionList();
    for (const Ref<RenderEntity>& drawn : _renderManager->drawList()) {
        if (withBackground || drawn->category() != ObjectLibrary::BACKGROUND)
            _renderManager->deletionList().push_back(drawn);
    }
    _renderManager->processDeletionList();
}

void World::loadWorld() {
    beginLoad(STATE_LOADING);
    manageLoadMap();
    loadSounds();
}

void World::loadPlayerEditorWorld(bool isOtherLevel) {
    beginLoad(STATE_EDITOR);
    if (isOtherLevel) _mubosCalculator->clearCoordinateTable();
    _mubosCalculator->updateTrajectoryLine();
    manageLoadMap();
    loadSounds();
}

void World::replaceLevel(const Xml& document) {
    _mapOperations->setXmlData(document);
    // Only the entities are awaited again. The sounds flag stays as it is, since the chapter and
    // its sounds do not change here.
    _worldEntitiesLoaded = false;
    // The listener took itself off after the last load, so it is added again, and before the
    // build, which may raise the event.
    awaitEntities();
    manageLoadMap();
}

void World::beginLoad(const char* state) {
    // Made a std::string so that the characters are compared and not the addresses.
    _isFromEditor = state == std::string(STATE_EDITOR);
    // Comes before setState(), which reads the entity manager in the editor and starts a new try
    // otherwise.
    initWorldManagers();
    if (ScoreManager* scores = engine().EngineScoreManager()) scores->clearScore();
    _worldSoundsLoaded = _worldEntitiesLoaded = false;
    _mapOperations->setXmlData(DataLayer::getInstance().mMapData);
    setState(state);
    _previousState.clear();  // a level that follows another one begins like the first
    awaitEntities();
}

void World::awaitEntities() {
    OrvoEventListener::addEventListener(_mapOperations.get(),
                                        FileEventLibrary::LOADING_GATE_PASSED_READY_TO_PLAY,
                                        on<&World::allGameEntitiesLoaded>(this));
}

void World::loadSounds() {
    // The callback is tied to the life of the world, which may be gone when the sounds arrive.
    SoundManager::getInstance().loadSounds(worldSounds(_chapter), whileAlive(this, [this] {
                                               _worldSoundsLoaded = true;
                                               checkAndCompleteWorldLoad();
                                           }));
}

void World::manageLoadMap() {
    // A map that cannot be played is not built. Its entities flag stays false, so the load never
    // completes and LEVEL_SHOWN is not raised; the session hears of it instead.
    if (_mapOperations->isMapPlayable()) return _mapOperations->loadMap(false, areaOffset());
    Log::warn("World", "this level holds objects that only a newer version of the game knows");
    session().onUnplayable();
}

void World::allGameEntitiesLoaded(Event& event) {
    // Taken off at the first event, so each load is counted once; awaitEntities() adds it for the
    // next.
    OrvoEventListener::removeEventListener(_mapOperations.get(), event.type,
                                           on<&World::allGameEntitiesLoaded>(this));
    if (_isFromEditor) _entityManager->clearPeppers();  // they follow its winning flight
    _worldEntitiesLoaded = true;
    checkAndCompleteWorldLoad();
}

void World::checkAndCompleteWorldLoad() {
    // Called from both sides of the load; whichever comes first stops here, and the second one
    // goes on.
    if (!_worldSoundsLoaded || !_worldEntitiesLoaded) return;
    // With its character and its bands from the first picture on.
    _entityManager->processCreationList();
    for (const Ref<Gomble>& band : _entityManager->gombleList()) band->update();
    AnimEngine::getInstance().update(0);
    if (GraphicEngine* graphics = engine().WorldGraphicEngine()) graphics->render(true);
    session().onShown();
    dispatchEvent(LEVEL_SHOWN);
    playMusic();
}

void World::playMusic() {
    SoundManager::getInstance().playBgMusic(soundsOf(_chapter).music);
}

void World::pauseWorld() {
    _timeStep = PAUSE_TIME;
    session().onPause(true);
}

void World::unpauseWorld() {
    // Each of these holds the pause by itself, so a caller may ask at any time. The world goes on
    // only when none of them applies.
    if (_state == STATE_EDITOR || _state == STATE_END || _state == STATE_WAITING || _endOfTryTimer ||
        isSkippingLevel() || engine().appPaused())
        return;
    _timeStep = TIME_STEP;
    session().onPause(false);
}

void World::setState(const std::string& state) {
    // Set before the rest, because unpauseWorld() and areaOffset() go by the new state.
    _state = state;
    if (state == STATE_PLAY || state == STATE_LOADING) enterPlay();
    if (state == STATE_EDITOR) {
        pauseWorld();  // what is built stays where it was put
        Character* character = _entityManager ? _entityManager->getLastCharacter() : nullptr;
        if (character) character->body()->setAwake(false);
        setZoom(_playerEditorZoom);
    }
}

// A try that ended a moment ago makes way for this one.
void World::enterPlay() {
    App::get().pointers().setMode(Pointers::Mode::TouchPoints);
    // Before unpauseWorld(), which would refuse while the timer of the last try is set.
    cancelEndOfTry();
    unpauseWorld();
    reinitializePlay();
    setZoom(_gameZoom);
}

void World::hold() {
    _state = STATE_WAITING;
    // Lasts until the state changes, as in begin(): unpauseWorld() refuses while waiting.
    pauseWorld();
}

void World::begin() {
    setState(STATE_PLAY);
    if (GraphicEngine* graphics = engine().WorldGraphicEngine()) graphics->render();  // with its texts
}

void World::stateChanged() {
    // From here on the two states are equal, which is what isInPlay() looks for.
    _previousState = _state;
    const bool plays = _state == STATE_PLAY;
    // Goes by index, with the size read anew and a reference held, so that an element which
    // changes the list while it stops or starts breaks neither the loop nor the entity in hand.
    for (size_t i = 0; i < _entityManager->entityList().size(); ++i) {
        const Ref<PhysicEntity> entity = _entityManager->entityList()[i];
        auto* element = as<InteractiveElement>(entity);
        if (!element) continue;
        if (!plays) element->stopMovement();
        if (plays && element->isAutomated()) element->activate();
    }
    if (plays) return _collisionManager->addEventListeners();
    // Every state but play stands still and hears no collisions. Only the end of a level goes on
    // below, where the abilities stop before the session and the listeners learn of the win.
    pauseWorld();
    _collisionManager->removeEventListeners();
    if (_state != STATE_END) return;
    if (_abilityManager) _abilityManager->stopAllAbilities();
    session().onWon();
    dispatchEvent(LEVEL_WON);
}
