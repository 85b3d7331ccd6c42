#include "level/world.h"

#include "animation/anim_engine.h"
#include "animation/particle_engine.h"
#include "engine/file_event_library.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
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
#include "level/map_operations.h"
#include "level/object_library.h"
#include "level/render_manager.h"
#include "level/score_manager.h"
#include "platform/app.h"
#include "platform/log.h"
#include "platform/timer.h"
#include "play/challenge_manager.h"
#include "play/game_info.h"
#include "play/game_time.h"
#include "play/tutorial_manager.h"
#include "play/ui_manager.h"
#include "player/first_show.h"
#include "popups/popup_manager.h"
#include "screens/menu_screen.h"
#include "screens/menu_screen_manager.h"
#include "screens/meta_game_menu_screen.h"
#include "server/data_layer.h"
#include "server/telemetry_manager.h"
#include "sound/sound_manager.h"
#include "story/mission_manager.h"
#include "ui/loading_animation.h"

namespace {

struct ChapterSounds {
    const char* music;
    const char* death;
};

ChapterSounds soundsOfChapter() {
    using namespace SoundEntityLibrary;
    switch (MissionManager::sCurrentChapter) {
        case MissionManager::TEXMEX_CHAPTER:
            return {TEX_MEX_BG, CHARACTER_DEATH_CHAPTER_1};
        case MissionManager::FISH_CHAPTER:
            return {FISH_BG, CHARACTER_DEATH_CHAPTER_2};
        case MissionManager::CANDY_CHAPTER:
            return {CANDY_BG, CHARACTER_DEATH_CHAPTER_3};
        case MissionManager::BBQ_CHAPTER:
            return {BBQ_BG, CHARACTER_DEATH_CHAPTER_4};
        default:
            return {BACKGROUND_MUSIC1, SILENT};
    }
}

std::vector<std::string> worldSounds() {
    using namespace SoundEntityLibrary;
    const ChapterSounds chapter = soundsOfChapter();
    std::vector<std::string> sounds = {
        chapter.music,  chapter.death,     TICK,         GOMBLE_CONTACT1,   GOMBLE_CONTACT2,
        PLATFORM_START, PLATFORM_LAUNCH,   PLATFORM_END, ABILITY_ACTIVATED, ABILITY_REMOVEOBSTACLE,
        ABILITY_STOP,   ABILITY_SLOW_DOWN, WARM_AIR,     BAND_RINGS};
    sounds.insert(sounds.end(), std::begin(PEPPER_CATCH), std::end(PEPPER_CATCH));
    sounds.insert(sounds.end(), std::begin(STRETCH), std::end(STRETCH));
    return sounds;
}

// The levels of the catalogue have their names there, all others in their documents.
bool isNamedByItself() {
    const std::string& state = engine().currentState();
    return !MissionManager::isStoryLevelPlayed() && state != GombleEngine::STATE_BONUS_LEVEL &&
           state != GombleEngine::STATE_FEATURED_LEVEL;
}

// The screen that the level was started from; the editor's stays beside it.
MenuScreen* menuBehindLevel() {
    const MenuScreenManager* screens = engine().EngineMenuScreenManager();
    MenuScreen* menu = screens ? screens->currentMenuScreen() : nullptr;
    return menu && menu != screens->getScreen(MenuScreenManager::SCREEN_PLAY_EDITOR) ? menu : nullptr;
}

bool countsForTelemetry() {
    return MissionManager::isStoryLevelPlayed() || engine().currentState() == GombleEngine::STATE_BONUS_LEVEL;
}

}  // namespace

World::World() {
    computeZooms();
    _zoom = _playerEditorZoom;
    _mapOperations = make<MapOperations>(this);
    _gameTime = make<GameTime>();
    _gameInfo = make<GameInfo>();
    _editorManager = make<EditorManager>(this);
    _uiManager = make<UiManager>(this);
}

World::~World() = default;

void World::initWorldManagers() {
    _b2dWorld = make<PhysicsWorld>(Point{0, ChapterObjects::gravity()});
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

void World::clearWorld(bool withBackground) {
    _uiManager->cleanUp();
    TimerManager::getInstance().clearTimedObjects();
    ParticleEngine::getInstance().clearParticles();
    if (cancelEndOfTry()) unpauseWorld();
    if (!_entityManager) return;

    _entityManager->creationList().clear();
    const auto& entities = _entityManager->entityList();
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
    ChallengeManager* challenges = engine().EngineChallengeManager();
    if (challenges) challenges->clearChallengedFriendIds();
    beginLoad(STATE_LOADING);

    MissionManager* missions = engine().EngineMissionManager();
    const bool isChallenge = engine().currentState() == GombleEngine::STATE_CHALLENGE_LEVEL;
    if (isChallenge && MissionManager::isStoryLevelPlayed()) {
        const Challenge& challenge = *challenges->currentChallenge();
        missions->setLevel(challenge.storyChapterID(), challenge.storyLevelID());
    }

    manageLoadMap();
    if (missions && isNamedByItself()) {
        const std::string name = LocManager::getInstance().getLevelName(_mapOperations->xmlData());
        missions->setMissionName(name.empty() ? _mapOperations->levelName() : name);
    }
    if (_state == STATE_PLAY && countsForTelemetry()) {
        TelemetryManager::addLevelData(TelemetryMetric::LEVEL_NUMBER_PLAYS, MissionManager::sCurrentChapter,
                                       MissionManager::sCurrentLevel);
    }
    loadSounds();
}

void World::beginLoad(const char* state) {
    initWorldManagers();
    if (ScoreManager* scores = engine().EngineScoreManager()) scores->clearScore();
    _worldSoundsLoaded = _worldEntitiesLoaded = false;
    _mapOperations->setXmlData(DataLayer::getInstance().mMapData);
    setState(state);
    awaitEntities();
}

void World::awaitEntities() {
    OrvoEventListener::addEventListener(_mapOperations.get(),
                                        FileEventLibrary::LOADING_GATE_PASSED_READY_TO_PLAY,
                                        on<&World::allGameEntitiesLoaded>(this));
}

void World::loadSounds() {
    SoundManager::getInstance().loadSounds(worldSounds(), whileAlive(this, [this] {
                                               _worldSoundsLoaded = true;
                                               checkAndCompleteWorldLoad();
                                           }));
}

void World::manageLoadMap() {
    if (_mapOperations->isMapPlayable()) {
        // The menu stays in sight until the level is there.
        if (MenuScreen* menu = menuBehindLevel()) menu->onHide();
        showTutorial();  // first: what is loaded already is drawn at once
        return _mapOperations->loadMap(false, areaOffset());
    }
    // It holds objects that only a newer game knows.
    Log::warn("World", "this level needs a newer version of the game");
    if (PopupManager* popups = engine().EnginePopupManager()) {
        popups->hidePopup();
        popups->showPopup(PopupManager::POPUP_UPDATE_REQUIRED);
    }
    LoadingAnimation::getInstance().detach();
}

// Once the player has seen the level and asked to play it.
void World::showTutorial() {
    const MenuScreenManager* screens = engine().EngineMenuScreenManager();
    auto* board = screens ? as<MetaGameMenuScreen>(screens->currentMenuScreen()) : nullptr;
    if (!board || _waitingTimer >= 0 || engine().currentState() == GombleEngine::STATE_CHALLENGE_LEVEL)
        return;
    board->showTutorial(MissionManager::sCurrentLevel);
}

void World::allGameEntitiesLoaded(Event& event) {
    OrvoEventListener::removeEventListener(_mapOperations.get(), event.type,
                                           on<&World::allGameEntitiesLoaded>(this));
    if (engine().currentState() == GombleEngine::STATE_EDITOR) enterEditedLevel();
    _worldEntitiesLoaded = true;
    checkAndCompleteWorldLoad();
}

void World::checkAndCompleteWorldLoad() {
    if (!_worldSoundsLoaded || !_worldEntitiesLoaded) return;
    // With its character and its bands from the first picture on.
    _entityManager->processCreationList();
    for (const Ref<Gomble>& band : _entityManager->gombleList()) band->update();
    AnimEngine::getInstance().update(0);
    if (GraphicEngine* graphics = engine().WorldGraphicEngine()) graphics->render(true);
    LoadingAnimation::getInstance().detach();
    if (MenuScreen* menu = menuBehindLevel()) engine().removeChild(menu);
    if (_state == STATE_EDITOR) return showEditor();
    noteFirstShow(&SavedGame::getGameMenuScreenShowedOnce, &SavedGame::setGameMenuScreenShowedOnce,
                  TelemetryMetric::SHOWED_ONCE_GAME_SCREEN);
    dispatchEvent(LEVEL_SHOWN);
    playMusic();
}

void World::playMusic() {
    SoundManager::getInstance().playBgMusic(soundsOfChapter().music);
}

void World::pauseWorld() {
    _timeStep = PAUSE_TIME;
    _gameTime->pauseGameTimer();
}

void World::unpauseWorld() {
    if (_state == STATE_EDITOR || _state == STATE_END || _endOfTryTimer || isSkippingLevel() ||
        engine().appPaused())
        return;
    _timeStep = TIME_STEP;
    _gameTime->resumeGameTimer();
}

void World::setState(const std::string& state) {
    _state = state;
    if (state == STATE_PLAY || state == STATE_LOADING) enterPlay();
    if (state == STATE_EDITOR) {
        pauseWorld();  // what is built stays where it was put
        Character* character = _entityManager ? _entityManager->getLastCharacter() : nullptr;
        if (character) character->body()->setAwake(false);
        _zoom = _playerEditorZoom;
    }
    if (state == STATE_CLOSED) {
        _waitingTimer = 0;
        _uiManager->hideTutorialHighlight();
    }
}

void World::enterPlay() {
    PopupManager* popups = engine().EnginePopupManager();
    if (hasNoTriesLeft() && popups && !popups->mCurrentPopup) {
        popups->showInterstitialPopup(PopupManager::Interstitial::NoTries);
    } else if (!popups || !popups->isInterstitialShown()) {
        App::get().pointers().setMode(Pointers::Mode::TouchPoints);
        unpauseWorld();
        reinitializePlay();
        _zoom = _gameZoom;
    }
    // The first play of a level starts behind the interstitial popup.
    if (_waitingTimer == 0 && _state == STATE_PLAY && popups && MissionManager::isStoryLevelPlayed()) {
        _state = STATE_WAITING;
        _ignoreStartGameTimerOnLoad = true;
        _gameTime->resetGameTimer();
        _gameTime->updateTime(0);
    }
}

void World::stateChanged() {
    _previousState = _state;
    const bool plays = _state == STATE_PLAY;
    for (size_t i = 0; i < _entityManager->entityList().size(); ++i) {
        const Ref<PhysicEntity> entity = _entityManager->entityList()[i];
        auto* element = as<InteractiveElement>(entity);
        if (!element) continue;
        if (!plays) element->stopMovement();
        if (plays && element->isAutomated()) element->activate();
    }
    if (plays) return _collisionManager->addEventListeners();
    pauseWorld();
    _collisionManager->removeEventListeners();
    if (_state != STATE_END) return;
    if (TutorialManager* tutorials = engine().EngineTutorialManager()) tutorials->stopTutorial();
    if (_abilityManager) _abilityManager->stopAllAbilities();
    dispatchEvent(LEVEL_WON);
}
