// The tries of a level: the frame, the next try, and what follows a lost or won one.

#include "board/level_node.h"
#include "economy/challenge.h"
#include "engine/fps_counter.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "level/ability_manager.h"
#include "level/cannon.h"
#include "level/chapter_objects.h"
#include "level/character.h"
#include "level/collision_manager.h"
#include "level/coordinate_calculator.h"
#include "level/door.h"
#include "level/entity_manager.h"
#include "level/mubos.h"
#include "level/object_library.h"
#include "level/render_entity.h"
#include "level/render_manager.h"
#include "level/score_manager.h"
#include "level/teleport_zone.h"
#include "level/world.h"
#include "platform/timer.h"
#include "play/bonus_level_manager.h"
#include "play/challenge_manager.h"
#include "play/game_time.h"
#include "play/tutorial_manager.h"
#include "play/ui_manager.h"
#include "popups/popup_manager.h"
#include "screens/menu_screen_manager.h"
#include "screens/meta_game_menu_screen.h"
#include "story/mission_manager.h"
#include "story/unlock_manager.h"

namespace {

constexpr int VELOCITY_ITERATIONS = 3;
constexpr int POSITION_ITERATIONS = 3;

constexpr const char* TRIES_TEXT = "gamehud_txt_nb_tries";

ScoreManager* scoreManager() {
    return engine().EngineScoreManager();
}

}  // namespace

void World::update(double milliseconds) {
    using FpsCounter::measure;
    const Ref<World> alive = this;
    if (!isPaused())
        measure("Physics", 4, [&] { _b2dWorld->step(_timeStep, VELOCITY_ITERATIONS, POSITION_ITERATIONS); });
    measure("Render", 5, [&] { _renderManager->update(); });
    measure("Entities", 6, [&] { _entityManager->update(milliseconds); });
    measure("Collisions", 7, [&] { _collisionManager->checkCollisions(); });
    _mubosCalculator->update();
    if (_abilityManager) _abilityManager->update(milliseconds);
    _uiManager->update();
    if (_state == STATE_WAITING && _waitingTimer >= 0) {
        wait(milliseconds);
    } else if (_state != STATE_LOADING) {
        _gameTime->updateTime(milliseconds);
    }
    if (_state != _previousState) stateChanged();
}

void World::wait(double milliseconds) {
    _waitingTimer += milliseconds;
    PopupManager* popups = engine().EnginePopupManager();
    if (_waitingTimer <= popups->interstitialDelay() || isSkippingLevel()) return;
    _waitingTimer = -1;  // no later play waits until the world is closed
    const bool isChallenge = engine().currentState() == GombleEngine::STATE_CHALLENGE_LEVEL;
    popups->showInterstitialPopup(
        PopupManager::Interstitial::Play,
        isChallenge ? ActionArgs{engine().EngineChallengeManager()->currentChallenge()} : ActionArgs{});
}

void World::reinitializePlay() {
    if (!_entityManager) return;
    cancelEndOfTry();
    _collisionManager->startTry();
    _collisionManager->addEventListeners();
    clearCannons();
    resetTeleports();
    for (const Ref<PhysicEntity>& entity : _entityManager->entityList()) {
        if (as<Mubos>(entity)) entity->renderEntity()->setVisible(true);
    }
    if (Door* entrance = _entityManager->getEntrance()) {
        if (_entityManager->getExit()) bringCharacterToEntrance(*entrance);
        entrance->resetCompression();
    }

    if (_state == STATE_PLAY) {
        if (ScoreManager* scores = scoreManager()) scores->onDeath();
        BonusLevelManager* bonus = engine().EngineBonusLevelManager();
        if (bonus && bonus->isBonusLevel()) bonus->initBonusLevel();
    }
    setShowNbTries(MissionManager::isStoryLevelPlayed());
}

void World::bringCharacterToEntrance(const Door& entrance) {
    Character* character = _entityManager->getLastCharacter();
    if (character && !_entityManager->getDeletionState(character)) {
        character->startTry(entrance.standingPlace(character->size()));
        if (_abilityManager) _abilityManager->stopAllAbilities();
        showAbilitiesAndTutorials();
        return;
    }
    // The first try of a level makes it, and starts the clock.
    if (!std::exchange(_ignoreStartGameTimerOnLoad, false)) _gameTime->startGameTimer();
    _entityManager->creationList().push_back(ChapterObjects::record(0, ObjectLibrary::CHARACTER));
}

void World::showAbilitiesAndTutorials() {
    TutorialManager* tutorials = engine().EngineTutorialManager();
    const bool hasTutorial = tutorials && tutorials->currentTutorial() != TutorialManager::TUTORIAL_NONE;
    if (hasTutorial) {
        tutorials->unpauseTutorial();
        _uiManager->toggleTutorialAnimations(true);
    }

    UnlockManager* unlocks = engine().EngineUnlockManager();
    if (unlocks && !unlocks->isCharacterUnlock(GombleEngine::CHARACTER_NAME_DAD)) return;
    if (!hasTutorial) {
        for (const auto& button : _uiManager->mAbilityButtons) _uiManager->checkCharacter(button.get());
    }
    repeatAbilityLesson();
    _uiManager->setAbilityMenuVisible(true);
    _uiManager->openAbilityMenu();
}

// Each try of its level begins with it, so that the ability is free until the level is won.
void World::repeatAbilityLesson() {
    const MenuScreenManager* screens = engine().EngineMenuScreenManager();
    if (engine().currentState() != GombleEngine::STATE_STORY_LEVEL || !screens) return;
    const LevelNode* lessons = screens->metaGameMenuScreen()->lessonsOf(MissionManager::sCurrentLevel);
    if (!lessons || lessons->gameTutorialName.empty()) return;
    engine().EngineTutorialManager()->initializeTutorial(lessons->gameTutorialName);
    _entityManager->getLastCharacter()->SwitchCharacterAssets(GombleEngine::CURRENT_CHARACTER);
    _uiManager->startTutorial();
}

void World::clearCannons() {
    for (const Ref<PhysicEntity>& entity : _entityManager->entityList()) {
        if (auto* cannon = as<Cannon>(entity)) cannon->vacate();
        if (auto* character = as<Character>(entity)) character->setVisible(true);
    }
}

void World::resetTeleports() {
    for (const Ref<PhysicEntity>& entity : _entityManager->entityList()) {
        if (auto* zone = as<TeleportZone>(entity)) zone->resetCounter();
    }
}

void World::beginFailTimer(double delay) {
    if (_endOfTryTimer) return;  // a try ends once
    pauseWorld();
    _endOfTryTimer = Timer::after(delay, whileAlive(this, [this] { reinitializePlayOnEvent(); }));
}

void World::reinitializePlayOnEvent() {
    _endOfTryTimer = nullptr;
    if (_state == STATE_EDITOR) return;
    if (hasNoTriesLeft()) {
        if (engine().EnginePopupManager()) {
            setState(STATE_LOADING);  // offers new ones
            return;
        }
        scoreManager()->setNumTriesLeft(ScoreManager::NUMBER_TRIES_PER_ENERGY);
    }
    if (Character* character = _entityManager->getLastCharacter()) character->setHasFailed(false);
    setState(STATE_PLAY);
    _uiManager->restartTutorials();
}

void World::beginWinTimer(double delay) {
    if (_endOfTryTimer) return;
    pauseWorld();
    _endOfTryTimer = Timer::after(delay, whileAlive(this, [this] { setState(STATE_END); }));
    dispatchEvent(LANDED);
    if (engine().currentState() == GombleEngine::STATE_EDITOR)
        loadSingleAsset(ObjectLibrary::RED_PEPPER, 0, whileAlive(this, [this] { createPeppers(); }));
}

// The author of a level finds five peppers along the flight that won it.
void World::createPeppers() {
    const bool isWon = _endOfTryTimer || _state == STATE_END;
    if (!_entityManager || !isWon) return;  // the try was left while their picture was loading
    for (int i = 1; i <= MAX_NUMBER_OF_PEPPERS; ++i) {
        const Point place =
            _mubosCalculator->getMubosCoordinate(i).value_or(_entityManager->getLastCharacter()->position());
        loadPhysicObject(ObjectLibrary::RED_PEPPER, place.x * _physicsScale, place.y * _physicsScale);
    }
}

bool World::cancelEndOfTry() {
    if (!_endOfTryTimer) return false;
    std::exchange(_endOfTryTimer, nullptr)->stop();
    return true;
}

bool World::isSkippingLevel() const {
    return _abilityManager && _abilityManager->isAbilityActiveByName(AbilityManager::SKIP_LEVEL_ABILITY_NAME);
}

bool World::hasNoTriesLeft() const {
    const ScoreManager* scores = scoreManager();
    return scores && scores->numTriesLeft() <= 0 && MissionManager::isStoryLevelPlayed() &&
           !isSkippingLevel();
}

int World::numPeppersCaught() const {
    const ScoreManager* scores = scoreManager();
    return scores ? scores->numPeppersCaught() : 0;
}

void World::setNumPeppersCaught(int count) {
    if (ScoreManager* scores = scoreManager()) scores->setNumPeppersCaught(count);
}

void World::onNumberTriesChanged() {
    LocManager& texts = LocManager::getInstance();
    texts.registerVar("triesLeft", scoreManager()->numTriesLeft());
    if (UIObjectSubType_Text* text = txtNbTries()) text->changeText(texts.getStringByID("UINbTries"));
}

UIObjectSubType_Text* World::txtNbTries() const {
    return _uiManager->findTextObject(TRIES_TEXT);
}

void World::setImageNbTries(UIObjectSubType_Image* image) {
    _imageNbTries = image;
}

void World::setShowNbTries(bool show) {
    _showNbTries = show;
    UIObjectSubType_Text* text = txtNbTries();
    if (!text || !_imageNbTries) return;
    text->setVisible(show);
    _imageNbTries->setVisible(show);
}
