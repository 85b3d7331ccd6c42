/*
 * Listens to the world and turns the end of a level into progress, rewards and popups. LANDED
 * books the result, LEVEL_WON only picks the popup, and SKIPPED books a skip and goes on. What a
 * level counts for depends on the engine's current state. _bestBefore keeps the story record from
 * before the latest win.
 */
#include "play/session.h"

#include "economy/heart_system.h"
#include "engine/gomble_engine.h"
#include "level/score_manager.h"
#include "level/world.h"
#include "play/bonus_level_manager.h"
#include "play/challenge_manager.h"
#include "play/game_time.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "server/data_layer.h"
#include "server/telemetry_manager.h"
#include "story/story.h"

namespace {

// Who beats a friend gets a heart, and the friend an answer.
void settleChallenge(const Ref<Challenge>& challenge, const Story::Result& result) {
    // Booked whether or not the friend is beaten, as the comparison comes later.
    if (challenge->isStoryLevel()) Story::win(challenge->storyChapterID(), challenge->storyLevelID(), result);
    TelemetryManager::addData(std::string(TelemetryMetric::CHALLENGE_COMPLETED) +
                              (challenge->isStoryLevel() ? TelemetryMetric::CHALLENGE_SUFFIX_ORVO
                                                         : TelemetryMetric::CHALLENGE_SUFFIX_UGC));
    // Equal scores don't win: against 800, it takes 801 to get past this line.
    if (result.score <= challenge->scoreToBeat()) return;
    if (GombleEngine::sHeartSystem) GombleEngine::sHeartSystem->addHearts(1);
    engine().EngineChallengeManager()->challengeWon(challenge, result.score);
}

}  // namespace

Session::Session(World& world) {
    world.addEventListener(World::LANDED, on<&Session::onLanded>(this));
    world.addEventListener(World::SKIPPED, on<&Session::onSkipped>(this));
    world.addEventListener(World::LEVEL_WON, on<&Session::onWon>(this));
}

void Session::onLanded(Event&) {
    using Engine = GombleEngine;
    const std::string& state = engine().currentState();
    // Flights in the editor or behind a menu earn nothing.
    if (state == Engine::STATE_EDITOR || engine().isInNavigationMenu()) return;
    // Held until the function returns, so it covers the saves of each branch.
    const DataLayer::Together together;
    BonusLevelManager* bonus = engine().EngineBonusLevelManager();
    if (state == Engine::STATE_BONUS_LEVEL) {
        if (bonus) bonus->openRewardBoxes();
        // A bonus level ends here: its boxes are opened and saved, and no score is computed.
        return DataLayer::getInstance().save();
    }
    ScoreManager& scores = *engine().EngineScoreManager();
    const Story::Result result{.peppers = scores.numPeppersCaught(),
                               .time = int(engine().EngineWorld()->gameTime()->getTotalTime()),
                               .score = scores.computeScore()};
    if (state == Engine::STATE_STORY_LEVEL) {
        // Copied from the statics, so that reading the old record and booking the win concern the
        // same level.
        const int chapter = MissionManager::sCurrentChapter, level = MissionManager::sCurrentLevel;
        const LevelScore* best = SavedGame::getInstance().getLevelScore(chapter, level);
        // Has to be taken before Story::win() can change the record. Zeros stand for a level
        // without one.
        _bestBefore = best ? Best{best->score, best->pepperAmount} : Best{};
        Story::win(chapter, level, result);
        if (bonus) bonus->tryAddBonusLevel();
    } else if (state == Engine::STATE_CHALLENGE_LEVEL) {
        settleChallenge(engine().EngineChallengeManager()->currentChallenge(), result);
    }
}

void Session::onSkipped(Event&) {
    Story::skip(MissionManager::sCurrentChapter, MissionManager::sCurrentLevel);
    // No result popup follows a skip; the action is called directly instead.
    if (PopupManager* popups = engine().EnginePopupManager()) popups->callAction("actionContinue", {});
}

void Session::onWon(Event&) {
    struct Ending {
        const char *level, *popup;
    };
    static constexpr Ending ENDINGS[] = {
        {GombleEngine::STATE_STORY_LEVEL, PopupIds::POPUP_LEVEL_WIN},
        {GombleEngine::STATE_FRIEND_LEVEL, PopupIds::POPUP_LEVEL_WIN},
        {GombleEngine::STATE_FEATURED_LEVEL, PopupIds::POPUP_LEVEL_WIN},
        {GombleEngine::STATE_TOPWEEKLY_LEVEL, PopupIds::POPUP_LEVEL_WIN},
        {GombleEngine::STATE_CHALLENGE_LEVEL, PopupIds::POPUP_WIN_CHALLENGE},
        {GombleEngine::STATE_BONUS_LEVEL, PopupIds::POPUP_BONUS_LEVEL_REWARDS},
        {GombleEngine::STATE_EDITOR, PopupIds::POPUP_SAVE_LEVEL},
    };
    PopupManager* popups = engine().EnginePopupManager();
    // The state is a std::string, so it is compared by content, not by address. Each state has one
    // row, and a state without a row shows nothing.
    for (const Ending& ending : ENDINGS) {
        if (popups && engine().currentState() == ending.level) popups->showPopup(ending.popup);
    }
}
