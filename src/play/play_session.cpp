/*
 * Carries one level from loading to its end and books what it means for the player. The HUD and
 * the level get ready independently, and drawHud() starts play once both are there, unless the
 * level waits for its tries to be paid. From then on update() drives the clock, onLanded() books
 * the result, and onWon() merely shows it. The played level belongs to the engine and is asked for
 * anew through played(), while _offer decides whether the session waits. close() takes everything
 * down again and uninstalls the played level.
 */
#include "play/play_session.h"

#include "economy/abilities.h"
#include "economy/heart_system.h"
#include "economy/loot_table.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "engine/visit.h"
#include "level/ability_manager.h"
#include "level/character.h"
#include "level/entity_manager.h"
#include "level/map_operations.h"
#include "level/score_manager.h"
#include "level/stretch_house.h"
#include "level/stretcher.h"
#include "level/world.h"
#include "play/bonus_level_manager.h"
#include "play/challenge_manager.h"
#include "play/game_info.h"
#include "play/game_time.h"
#include "play/hud_tools.h"
#include "play/tutorial_manager.h"
#include "play/ui_manager.h"
#include "player/first_show.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "server/data_layer.h"
#include "server/telemetry_manager.h"
#include "story/story.h"
#include "story/unlock_manager.h"

namespace {

using Kind = PlayedLevel::Kind;

TutorialManager* tutorials() {
    return engine().EngineTutorialManager();
}

// Null when no level is installed, as after close(), so callers check it unless their own path
// proves that there is one.
PlayedLevel* played() {
    return engine().EnginePlayedLevel();
}

// Counts under chapter and level number, so levels of players, which have neither, are left out.
void count(const char* metric) {
    const PlayedLevel* level = played();
    if (level && (level->isOfStory() || level->kind == Kind::Bonus))
        TelemetryManager::addLevelData(metric, level->settings.chapter, level->settings.level);
}

// A bonus level counts as played in start(), but its launches and losses are not counted.
void countTry(const char* metric) {
    if (!isPlayed(Kind::Bonus)) count(metric);
}

// Who beats a friend gets a heart, and the friend an answer.
void settle(const Ref<Challenge>& challenge, const Story::Result& result) {
    // The story gets its win before the scores are compared, so a lost challenge on a story level
    // still counts there.
    if (challenge->isStoryLevel()) Story::win(challenge->storyChapterID(), challenge->storyLevelID(), result);
    TelemetryManager::addData(std::string(TelemetryMetric::CHALLENGE_COMPLETED) +
                              (challenge->isStoryLevel() ? TelemetryMetric::CHALLENGE_SUFFIX_ORVO
                                                         : TelemetryMetric::CHALLENGE_SUFFIX_UGC));
    // A tie is no victory: with 500 to beat, 500 returns here and 501 earns the heart.
    if (result.score <= challenge->scoreToBeat()) return;
    if (GombleEngine::sHeartSystem) GombleEngine::sHeartSystem->addHearts(1);
    engine().EngineChallengeManager()->challengeWon(challenge, result.score);
    DataLayer::getInstance().save();
}

// They mean nothing without the level, but another one may have made them wait.
void dismissItsPopups() {
    PopupManager* popups = engine().EnginePopupManager();
    if (!popups) return;
    for (const char* id :
         {PopupIds::POPUP_PAUSE_GAMEPLAY, PopupIds::POPUP_INTERSTITIAL, PopupIds::POPUP_LEVEL_WIN,
          PopupIds::POPUP_WIN_CHALLENGE, PopupIds::POPUP_BONUS_LEVEL_REWARDS, PopupIds::POPUP_SAVE_LEVEL})
        popups->dismiss(id);
}

// Without an unlock manager nothing counts as locked. onTry() asks this before it brings up the
// ability menu.
bool isFamilyOpen() {
    UnlockManager* unlocks = engine().EngineUnlockManager();
    return !unlocks || unlocks->isCharacterUnlock(GombleEngine::CHARACTER_NAME_DAD);
}

}  // namespace

// The world learns of the session last, when the HUD, clock and info that its callbacks use
// unchecked have been made.
PlaySession::PlaySession(World& world)
    : _world(&world), _hud(make<UiManager>(&world)), _clock(make<GameTime>()), _info(make<GameInfo>()) {
    world.setSession(this);
}

// Defined here because the header only forward-declares UiManager and GameInfo, and releasing
// their Refs needs the complete types.
PlaySession::~PlaySession() = default;

// --- a level comes ---

void PlaySession::onLoad() {
    Visit::begin();
    if (ChallengeManager* challenges = engine().EngineChallengeManager())
        challenges->clearChallengedFriendIds();
    engine().dispatchEvent(LEVEL_LOADS);
    // The callback may come before or after the level is built; drawHud() copes with either order.
    // In the editor no HUD is requested.
    if (_world->state() != World::STATE_EDITOR)
        _hud->populateUIAssetPackage(whileAlive(this, [this] { drawHud(); }));
}

// Leaving comes first, because close() dismisses popups and the notice should follow the return to
// the menu.
void PlaySession::onUnplayable() {
    leave();
    if (PopupManager* popups = engine().EnginePopupManager())
        popups->showPopup(PopupIds::POPUP_UPDATE_REQUIRED);
}

void PlaySession::onBuilt() {
    PlayedLevel* level = played();
    if (level && level->isNamedByItself()) {
        // The localized name wins, and the level's own name fills in when that is empty. This has
        // to happen before drawHud(), which writes the name into the level box.
        const std::string name = LocManager::getInstance().getLevelName(_world->mapOperations()->xmlData());
        level->settings.nameId = name.empty() ? _world->mapOperations()->levelName() : name;
    }
    // Has to precede drawHud(), which starts any level that isn't waiting. Without a popup manager
    // nobody could be asked to pay, so the level starts at once.
    if (level && level->isOfStory() && !level->isPaid && engine().EnginePopupManager())
        wait(Interstitial::Play);
    drawHud();
}

// Once it and the level are there.
void PlaySession::drawHud() {
    // Reached from onBuilt() and from the HUD's callback; a call that finds either half missing
    // returns, and the later one does the work.
    if (!_hud->isBuilt() || !_world->isMapLoaded()) return;
    _clock->setTimeBox(_hud->timeBox());
    _info->write(_hud->levelBox(), played() ? played()->settings.name() : "");
    _hud->drawGameUI();
    onTriesChanged();
    if (!isWaiting()) start();
}

void PlaySession::onShown() {
    if (played()) played()->busySign = nullptr;
    engine().dispatchEvent(LEVEL_IS_THERE);
    if (_world->state() != World::STATE_EDITOR)
        noteFirstShow(&SavedGame::getGameMenuScreenShowedOnce, &SavedGame::setGameMenuScreenShowedOnce,
                      TelemetryMetric::SHOWED_ONCE_GAME_SCREEN);
}

// Called by drawHud() for a level that needn't wait, or by begin() once the tries are paid, so a
// level that is only looked at isn't counted as played. teach() may open a popup; _isOpening
// therefore leaves it to update() to start the timer when nothing covers the level.
void PlaySession::start() {
    count(TelemetryMetric::LEVEL_NUMBER_PLAYS);
    BonusLevelManager* bonus = engine().EngineBonusLevelManager();
    if (bonus && isPlayed(Kind::Bonus)) bonus->begin();
    teach();
    _clock->pausedStart();
    _isOpening = true;
}

// --- what its tries cost ---

void PlaySession::wait(Interstitial offer) {
    _offer = offer;
    _waited = 0;
    _world->hold();
    _clock->resetGameTimer();
}

// Whenever nothing else lies over the level, which is seen first.
void PlaySession::offerTries(double milliseconds) {
    // Not checked for null: both callers of wait() make sure first that there is a popup manager.
    PopupManager* popups = engine().EnginePopupManager();
    if (popups->isPopupShown() || isSkipping()) {
        _waited = 0;
        return;
    }
    const Popup* popup = popups->getPopup(PopupIds::POPUP_INTERSTITIAL);
    // The time is added before the comparison, which is strict: with a delay of 500 and frames of
    // 100, the fifth frame reaches 500 and shows nothing, the sixth reaches 600 and does. NoTries
    // skips the delay. As _offer stays set, a popup closed without paying is offered again later.
    if ((_waited += milliseconds) > (popup ? popup->delay() : 0) || _offer == Interstitial::NoTries)
        showInterstitialPopup(*_offer, played());
}

// Valid only during a wait, which is entered only with a played level; hence no null check. isPaid
// keeps onBuilt() from asking again when the same level is built once more.
void PlaySession::begin() {
    _offer.reset();
    played()->isPaid = true;
    start();
    _world->begin();
}

// Answers whether the next try may begin. With one try left it may; with none, a story level is
// held for the NoTries offer and begin() lets it go on. Other levels, and one being skipped, are
// never stopped here.
bool PlaySession::goesOn() {
    ScoreManager* scores = engine().EngineScoreManager();
    if (!scores || scores->numTriesLeft() > 0 || !played() || !played()->isOfStory() || isSkipping())
        return true;
    if (engine().EnginePopupManager()) {
        wait(Interstitial::NoTries);
        return false;
    }
    // Nobody can be asked without popups, so the tries are refilled at no cost instead of leaving
    // the player stuck.
    scores->setNumTriesLeft(ScoreManager::NUMBER_TRIES_PER_ENERGY);
    return true;
}

void PlaySession::onTriesChanged() {
    const ScoreManager* scores = engine().EngineScoreManager();
    if (!scores) return;
    LocManager& texts = LocManager::getInstance();
    // The number has to be registered before the text is fetched, or the text would be made with
    // the previous one.
    texts.registerVar("triesLeft", scores->numTriesLeft());
    _hud->showTries(texts.getStringByID("UINbTries"), played() && played()->isOfStory());
}

// --- its tries ---

void PlaySession::onTry(bool isFirst) {
    // Runs for the first try too, so each try of a bonus level starts from a fresh setup.
    BonusLevelManager* bonus = engine().EngineBonusLevelManager();
    if (bonus && isPlayed(Kind::Bonus)) bonus->initBonusLevel();
    // The ability menu is not brought up here on the first try, only from the second on. What
    // follows also resumes an arrow lesson that onLaunched() has paused.
    if (isFirst) return _clock->startGameTimer();
    if (currentTutorial() != TutorialManager::TUTORIAL_NONE) {
        tutorials()->unpauseTutorial();
        _hud->toggleTutorialAnimations(true);
    }
    if (isFamilyOpen()) showAbilities();
}

void PlaySession::showAbilities() {
    // Asked before repeatLesson(), which may itself start a tutorial and so change the answer.
    if (currentTutorial() == TutorialManager::TUTORIAL_NONE) _hud->showAbilityButtons();
    repeatLesson();
    _hud->setAbilityMenuVisible(true);
    _hud->openAbilityMenu();
}

// Each try of its level begins with it, so that the ability is free until the level is won.
void PlaySession::repeatLesson() {
    // onLanded() empties the lessons of a story level that is won, and that ends the repetition.
    if (!played() || played()->lessons.game.empty()) return;
    tutorials()->initializeTutorial(played()->lessons.game);
    _world->entityManager()->getLastCharacter()->SwitchCharacterAssets(GombleEngine::CURRENT_CHARACTER);
    _hud->startTutorial();
}

void PlaySession::onLaunched() {
    countTry(TelemetryMetric::LEVEL_NUMBER_LAUNCHES);
    _hud->showAbilitiesInFlight();
    // Arrows would point at the wrong things during a flight, so that kind of lesson pauses until
    // onTry(). Other lessons run on.
    if (!tutorials() || !tutorials()->isArrowTutorial()) return;
    tutorials()->pauseTutorial();
    _hud->toggleTutorialAnimations(false);
}

void PlaySession::onAbility(const std::string& ability) {
    if (const FamilyAbility* own = findAbility(&FamilyAbility::name, ability)) count(own->useMetric);
}

void PlaySession::onLost() {
    countTry(TelemetryMetric::LEVEL_NUMBER_DEATHS);
}

bool PlaySession::isSkillPaid() const {
    return !isPlayed(Kind::Bonus);
}

// When earlier boxes are to be used again, the one kept under this power-up's id is returned;
// otherwise the loot table supplies one. Null without a bonus manager.
Ref<MysteryBox> PlaySession::presentIn(const std::string& powerUp) {
    BonusLevelManager* bonus = engine().EngineBonusLevelManager();
    if (!bonus) return nullptr;
    return bonus->usePreviousMysteryBoxes() ? bonus->getPreviousRewardBoxById(powerUp)
                                            : bonus->rewardLootTable()->getMysteryBox();
}

void PlaySession::onPresent(const Ref<MysteryBox>& present) {
    if (BonusLevelManager* bonus = engine().EngineBonusLevelManager()) bonus->addRewardBox(present);
}

bool PlaySession::isCovered() const {
    const PopupManager* popups = engine().EnginePopupManager();
    return popups && popups->isPopupShown();
}

// The level's name and, until it is won, what it teaches.
std::vector<DisplayObject*> PlaySession::texts() const {
    std::vector<DisplayObject*> shown = {_info->box()};
    // Null for a level outside the story, which then shows its name alone.
    const MissionSettings* level = playedStoryLevel();
    const LevelScore* score =
        level ? SavedGame::getInstance().getLevelScore(level->chapter, level->level) : nullptr;
    UIObjectSubType_Text* lesson =
        level && (!score || !score->isCompleted) ? _hud->findTextObject(level->textID) : nullptr;
    if (lesson && !lesson->getText().empty()) {
        // Not just a query: the lesson's text is made visible here as well as handed out.
        lesson->setVisible(true);
        shown.push_back(lesson);
    }
    return shown;
}

void PlaySession::onPause(bool isPaused) {
    isPaused ? _clock->pauseGameTimer() : _clock->resumeGameTimer();
}

void PlaySession::update(double milliseconds) {
    _hud->update();
    _info->setVisible(!isWaiting() && !isCovered());  // a popup would cut it in half
    // While tries are being offered, neither the opening nor the clock moves on.
    if (isWaiting()) return offerTries(milliseconds);
    if (_isOpening && isCovered()) return;  // somebody reads what it teaches
    // Reads the flag and clears it in one step, so the timer starts once for each start().
    if (std::exchange(_isOpening, false)) {
        _clock->startGameTimer();
        _info->fadeSoon();
    }
    if (_world->state() != World::STATE_LOADING) _clock->updateTime(milliseconds);
}

// --- what it teaches ---

void PlaySession::teach() {
    if (!played() || !tutorials()) return;
    const PlayedLevel::Lessons& lessons = played()->lessons;
    // Either one may be empty; the arrow lesson is set up after the game lesson.
    for (const std::string& lesson : {lessons.game, lessons.arrow}) {
        if (!lesson.empty()) tutorials()->initializeTutorial(lesson);
    }
    _hud->showTutorialArrows();
    // A popup lesson takes precedence: the HUD's tutorial isn't started beneath it in this call.
    if (!lessons.popup.empty() && engine().EnginePopupManager()) {
        engine().EnginePopupManager()->showPopup(lessons.popup, {true});
    } else if (tutorials()->isTutorialRunning()) {
        _hud->startTutorial();
    }
}

// Those that only point at things let the player launch.
bool PlaySession::mayLaunch() const {
    return currentTutorial() == TutorialManager::TUTORIAL_NONE || tutorials()->isArrowTutorial();
}

// False for an ability that the table doesn't know.
bool PlaySession::isTaught(const std::string& ability) const {
    const FamilyAbility* own = findAbility(&FamilyAbility::name, ability);
    return own && own->isTaughtBy(currentTutorial());
}

// Cleaning is learned once something has been pulled that had got stuck.
void PlaySession::onLetGo(const PhysicEntity& entity) {
    const std::string& lesson = currentTutorial();
    const bool isCleaning = lesson == TutorialManager::TUTORIAL_SUPERCLEAN ||
                            lesson == TutorialManager::TUTORIAL_SUPERCLEAN_SECOND;
    if (isCleaning && (as<const Stretcher>(&entity) || as<const StretchHouse>(&entity)))
        tutorials()->stopTutorial();
}

void PlaySession::onLessonDone() {
    if (tutorials()) tutorials()->stopTutorial();
}

// --- how it ends ---

void PlaySession::onFlightOver(bool isOn) {
    // When the flight is over, only the back button returns here; the menu stays hidden and the
    // lesson stopped until something else brings them up.
    _hud->setBackButtonVisible(!isOn);
    if (!isOn) return;
    _hud->setAbilityMenuVisible(false);
    _hud->toggleTutorialAnimations(false);
    if (tutorials()) tutorials()->stopTutorial();
}

void PlaySession::onSkipped() {
    const MissionSettings level = played()->settings;
    // Booked before leave(), which uninstalls the level that holds these numbers.
    Story::skip(level.chapter, level.level);
    leave();
}

void PlaySession::onLanded() {
    const PlayedLevel* level = played();
    if (!level || level->kind == Kind::Built) return;
    // Lives until the function returns, so it spans every save made below, whichever branch is
    // taken.
    const DataLayer::Together together;
    if (level->kind == Kind::Bonus) {
        BonusLevelManager* bonus = engine().EngineBonusLevelManager();
        if (bonus) bonus->openRewardBoxes();
        if (bonus) bonus->end();
        return DataLayer::getInstance().save();
    }
    ScoreManager& scores = *engine().EngineScoreManager();
    const int time = int(_clock->getTotalTime());
    const Story::Result result{.peppers = scores.numPeppersCaught(),
                               .time = time,
                               .score = scores.computeScore(time, playedStoryLevel())};
    const auto [chapter, number] = std::pair(level->settings.chapter, level->settings.level);
    if (level->kind == Kind::Challenge) settle(level->challenge, result);
    // A challenge on a story level has been booked by settle() already. Going on would book it
    // twice and overwrite _bestBefore.
    if (level->kind != Kind::Story) return;
    const LevelScore* best = SavedGame::getInstance().getLevelScore(chapter, number);
    // Copied before Story::win() can replace the record. With an old best of 1200 and 2 peppers, a
    // new 1500 leaves 1200 and 2 here; a level without a record gives zeros.
    _bestBefore = best ? Best{best->score, best->pepperAmount} : Best{};
    Story::win(chapter, number, result);
    played()->lessons = {};  // he may play it again at once
}

void PlaySession::onWon() {
    if (tutorials()) tutorials()->stopTutorial();
    PopupManager* popups = engine().EnginePopupManager();
    // A trial ends without a popup, and by the default below, levels of friends, featured and
    // weekly ones share the story's.
    if (!popups || !played() || played()->kind == Kind::Trial) return;
    switch (played()->kind) {
        case Kind::Challenge:
            return popups->showPopup(PopupIds::POPUP_WIN_CHALLENGE);
        case Kind::Bonus:
            return popups->showPopup(PopupIds::POPUP_BONUS_LEVEL_REWARDS);
        case Kind::Built:
            return popups->showPopup(PopupIds::POPUP_SAVE_LEVEL);
        default:
            return popups->showPopup(PopupIds::POPUP_LEVEL_WIN);
    }
}

void PlaySession::onClear() {
    // Otherwise update() would go on offering tries for a level that is gone.
    _offer.reset();
    _hud->cleanUp();
}

void PlaySession::close() {
    if (tutorials()) tutorials()->stopTutorial();
    // Also called for levels that are no bonus, and a second time after onLanded() has ended one,
    // so end() has to bear both.
    if (BonusLevelManager* bonus = engine().EngineBonusLevelManager()) bonus->end();
    dismissItsPopups();
    _world->close();
    if (played()) played()->busySign = nullptr;  // a popup may remember the level
    engine().uninstall<PlayedLevel>();
    Visit::begin();
    if (engine().appPaused()) engine().resumeApp();  // or the next level would never begin
}

void PlaySession::leave() {
    close();
    // Listeners hear of it after close() and so find no played level any more.
    engine().dispatchEvent(LEVEL_LEFT);
}

// Who flies over a level is on the way out of it already.
void PlaySession::back() {
    if (isSkipping()) return;
    if (!isPlayed(Kind::Built)) return leave();
    if (isCovered()) return;
    // The world alone is closed, not the session: the played level stays installed, since a test
    // flight goes back to its editor and not to the menu.
    _world->close();
    _world->loadPlayerEditorWorld();
}

bool PlaySession::isSkipping() const {
    const AbilityManager* abilities = _world->abilityManager();
    return abilities && abilities->isAbilityActiveByName(AbilityManager::SKIP_LEVEL_ABILITY_NAME);
}
