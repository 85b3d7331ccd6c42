#include "level/launch_gesture.h"

#include "engine/gomble_engine.h"
#include "level/ability_manager.h"
#include "level/character.h"
#include "level/coordinate_calculator.h"
#include "level/door.h"
#include "level/entity_manager.h"
#include "level/mouse_manager.h"
#include "level/score_manager.h"
#include "level/touch_manager.h"
#include "level/world.h"
#include "play/tutorial_manager.h"
#include "play/ui_manager.h"
#include "server/telemetry_manager.h"
#include "sound/sound_manager.h"
#include "story/mission_manager.h"

namespace {

World* world() {
    return engine().EngineWorld();
}

// Tutorials that only point at things let the player launch.
bool tutorialAllowsLaunch() {
    const TutorialManager* tutorials = engine().EngineTutorialManager();
    return !tutorials || tutorials->currentTutorial() == TutorialManager::TUTORIAL_NONE ||
           tutorials->isArrowTutorial();
}

// Who can be launched from where; both or none.
struct Launch {
    Door* entrance = nullptr;
    Character* character = nullptr;
    explicit operator bool() const { return entrance && character; }
};

Launch possibleLaunch() {
    const EntityManager* entities = world()->entityManager();
    if (!entities || world()->state() != World::STATE_PLAY || !tutorialAllowsLaunch()) return {};
    const Launch launch{entities->getEntrance(), entities->getLastCharacter()};
    return launch && !launch.character->launched() ? launch : Launch{};
}

void countLaunch() {
    if (ScoreManager* scores = engine().EngineScoreManager())
        scores->setNumTriesLeft(scores->numTriesLeft() - 1);
    if (!MissionManager::isStoryLevelPlayed()) return;
    TelemetryManager::addLevelData(TelemetryMetric::LEVEL_NUMBER_LAUNCHES, MissionManager::sCurrentChapter,
                                   MissionManager::sCurrentLevel);
}

// Of the abilities, a flight leaves only the one that the character can still use.
void showAbilitiesInFlight(UiManager& hud) {
    const AbilityManager* abilities = world()->abilityManager();
    if (!abilities || !hud.mAbilityContainer) return;
    const bool canUseIt = abilities->checkNumPowerupsForCharacter() > 0 || abilities->isAbilityActive();
    if (GombleEngine::CURRENT_CHARACTER != GombleEngine::CHARACTER_NAME_DAD && canUseIt) {
        hud.setAbilityMenuPartiallyVisible();
    } else {
        hud.setAbilityMenuVisible(false);
    }
}

void hideArrowTutorial(UiManager& hud) {
    hud.clearTutorialElements();
    TutorialManager* tutorials = engine().EngineTutorialManager();
    if (!tutorials || !tutorials->isArrowTutorial()) return;
    tutorials->pauseTutorial();
    hud.toggleTutorialAnimations(false);
}

}  // namespace

const LaunchGesture* LaunchGesture::current() {
    const MouseManager* mouse = engine().EngineMouseManager();
    if (mouse && mouse->gesture().atDoor()) return &mouse->gesture();
    const TouchManager* touch = engine().EngineTouchManager();
    return touch && touch->gesture().atDoor() ? &touch->gesture() : nullptr;
}

PhysicEntity* LaunchGesture::press(Point point) {
    const Launch launch = possibleLaunch();
    if (!launch || launch.entrance->isUsed()) return nullptr;
    const bool onCharacter = launch.character->intersectPosition(point);
    if (!onCharacter && !launch.entrance->intersectPosition(point)) return nullptr;

    SoundManager::getInstance().playPlatformStartSound();
    _atDoor = true;
    _aim.start = _aim.end = launch.entrance->position() * world()->physicsScale();
    _aim.reach = Aim::LINE_LIMITATION * world()->zoom();
    _notch = 0;
    launch.entrance->setUsed(true);
    return onCharacter ? static_cast<PhysicEntity*>(launch.character) : launch.entrance;
}

// The same strength is always the same note, so that a good launch is found again.
void LaunchGesture::drag(Point pixels) {
    _aim.end = pixels;
    const int notch = int(_aim.strength() * SoundManager::STRETCHES);
    if (notch == std::exchange(_notch, notch) || !_atDoor) return;
    SoundManager::getInstance().playStretchSound(notch);
}

void LaunchGesture::release() {
    if (!_atDoor) return;
    if (const Launch launch = possibleLaunch()) return dragCharacter(*launch.entrance, *launch.character);
    cancel();
}

void LaunchGesture::cancel() {
    if (!std::exchange(_atDoor, false)) return;
    const EntityManager* entities = world()->entityManager();
    if (!entities) return;
    if (Door* entrance = entities->getEntrance()) {
        entrance->setUsed(false);
        entrance->resetCompression();
    }
    if (Character* character = entities->getLastCharacter()) {
        character->endAim();
        character->setAnimationWithConditions();
    }
}

// The platform still stands as deep as the aim has pushed it, and springs back below
// the character: that is the kick of the launch.
void LaunchGesture::dragCharacter(Door& entrance, Character& character) {
    // The finger may tremble as it lets go: the launch goes where the player saw it go.
    if (const auto shown = character.shownAim(); shown && _aim.isLike(*shown)) _aim = *shown;
    character.endAim();
    _atDoor = false;
    _launched = _aim;

    character.body()->setAwake(true);
    character.body()->setLinearVelocity({});
    character.body()->setPosition(entrance.standingPlace(character.size()));
    character.body()->applyImpulse(_aim.getImpulse());
    character.setLaunched(true);
    entrance.setUsed(false);
    entrance.resetCompression();

    SoundManager::getInstance().playPlatformLaunchSound();
    world()->mubosCalculator()->clearCoordinateTable();
    countLaunch();
    showAbilitiesInFlight(*world()->uiManager());
    hideArrowTutorial(*world()->uiManager());
}
