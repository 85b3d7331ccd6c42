// What the popups say that end a level, and the rewards of a bonus level.

#include "animation/animation_constants.h"
#include "dialogs/friend_selector_popup.h"
#include "dialogs/gauge_popup.h"
#include "economy/family.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "level/score_manager.h"
#include "level/world.h"
#include "play/bonus_level_manager.h"
#include "play/play_session.h"
#include "player/saved_game.h"
#include "popups/popup_group.h"
#include "popups/popup_manager.h"
#include "server/login.h"
#include "story/unlock_manager.h"
#include "story/unlockables.h"
#include "ui/ui_object_library.h"

#include <algorithm>

namespace {

using namespace UIObjectLibrary;

constexpr int PEPPERS_FOR_A_CHALLENGE = 3;  // from then on the popup suggests one

// Dad's winning picture is written with a capital.
std::string pictureOf(const std::string& character, bool wins) {
    const char* winning = character == GombleEngine::CHARACTER_NAME_DAD ? "_Win" : "_win";
    return "ui_lvl_complete_" + character + (wins ? winning : "_lose");
}

void showCharacter(Popup& popup, bool wins) {
    for (const char* character : FAMILY) {
        const bool isCurrent = character == GombleEngine::CURRENT_CHARACTER;
        popup.show(pictureOf(character, true), isCurrent && wins);
        popup.show(pictureOf(character, false), isCurrent && !wins);
    }
}

struct Bonus {
    std::string title;
    int amount;
};

// Those that the win has earned, the most important first. Time is always among them.
std::vector<Bonus> earnedBonuses(const ScoreManager& scores) {
    const ScoreManager::Score& score = scores.score();
    std::vector<Bonus> bonuses;
    if (score.flagPerfectRun) bonuses.push_back({"PERFECTRUN", scores.perfectRunScore()});
    if (score.flagNumberTry)
        bonuses.push_back({"TRY" + std::to_string(scores.numTriesTaken()), score.numberTry});
    if (score.flagNeverGiveUp) bonuses.push_back({"NEVERGIVEUP", scores.neverGiveUpScore()});
    bonuses.push_back({"TIMEBONUS", score.time});
    if (score.skill > 0) bonuses.push_back({"SKILLBONUS", score.skill});
    if (score.flagMinimumBounce) bonuses.push_back({"MINIMUMBOUNCE", score.minimumBounce});
    return bonuses;
}

void showBonuses(Popup& popup, const ScoreManager& scores) {
    constexpr size_t SLOTS = 4;
    const std::vector<Bonus> bonuses = earnedBonuses(scores);
    for (size_t slot = 0; slot < SLOTS; ++slot) {
        const std::string title = "txt_win_level_bonus_title_" + std::to_string(slot + 1);
        const std::string amount = "txt_win_level_bonus_amount_" + std::to_string(slot + 1);
        popup.show(title, slot < bonuses.size());
        popup.show(amount, slot < bonuses.size());
        if (slot >= bonuses.size()) continue;
        popup.say(title, bonuses[slot].title);
        popup.write(amount, bonuses[slot].amount);
    }
}

bool canChallenge() {
    UnlockManager* unlocks = engine().EngineUnlockManager();
    return unlocks && unlocks->isSocialElementUnlock(UnlockableSocialElement::CHALLENGE) &&
           Login::getInstance().isConnected();
}

// The way to a challenge glows when the win is worth one.
void showWaysOn(Popup& popup, bool isChallenge, int peppers) {
    for (const char* part : {"win_versus_button", "win_replay_button", "ui_popup_frame_green_check_frame_vs",
                             "ui_popup_frame_green_check_frame_replay"}) {
        popup.show(part, !isChallenge);
    }
    PopupButton* halo = popup.findButton("win_vs_button_halo");
    if (!halo) return;
    halo->setMouseEnabled(false);
    halo->setMouseChildren(false);
    const bool challenges = !isChallenge && canChallenge();
    halo->setVisible(challenges && peppers >= PEPPERS_FOR_A_CHALLENGE);
    if (halo->visible()) {
        halo->animate(AnimationConstants::EVENT_TYPE_CLEAR_ALL_ANIMATIONS);
        halo->animate("bonus_button");
    }
    PopupButton* versus = popup.findButton("win_versus_button");
    if (versus && !isChallenge && !versus->mSubAssetContainers_Image.empty())
        versus->mSubAssetContainers_Image.front()->setVisible(!challenges);
}

void levelWin(Popup& popup, const ActionArgs&) {
    const ScoreManager& scores = *engine().EngineScoreManager();
    const bool isStory = isPlayed(PlayedLevel::Kind::Story);
    const PlaySession* session = engine().EngineSession();
    const auto [best, bestPeppers] = isStory && session ? session->bestBefore() : PlaySession::Best{};
    const int peppers = scores.numPeppersCaught();
    const bool isRecord = best > 0 && scores.totalScore() > best;

    // Friends can be challenged anew after each win.
    if (auto* selector = as<MultiFriendSelectorPopup>(
            engine().EnginePopupManager()->getPopup(PopupIds::POPUP_CHALLENGE_FRIEND)))
        selector->emptyAlreadyInvitedList();
    showBonuses(popup, scores);
    popup.write("txt_win_level_pepper_amount", scores.score().pepper);
    popup.write("txt_win_level_total_amount", scores.totalScore());
    popup.write("txt_win_best_score_amount", best);
    for (const char* part : {IMG_WIN_HIGHSCORE_STAMP, "txt_win_high_score"}) popup.show(part, isRecord);
    for (const char* part :
         {"ui_popup_best_score_panel", "txt_win_best_score_amount", "txt_win_best_score_title"}) {
        popup.show(part, isStory);
    }

    if (auto* gauge = as<GaugePopup>(&popup)) {
        gauge->setVisibleMiniPeppers(bestPeppers);
        gauge->setVisiblePeppersBG(isStory);
        gauge->setVisiblePeppers(peppers);
    }
    showCharacter(popup, peppers >= World::MAX_NUMBER_OF_PEPPERS);
    showWaysOn(popup, isPlayed(PlayedLevel::Kind::Challenge), peppers);
}

void bonusLevelRewards(Popup& popup, const ActionArgs&) {
    BonusLevelManager* bonus = engine().EngineBonusLevelManager();
    if (!bonus) return;
    constexpr std::pair<const char*, const char*> REWARDS[] = {
        {"txt_reward_stop", "stop_ability"},    {"txt_reward_superclean", "superclean_ability"},
        {"txt_reward_energy", "energy"},        {"txt_reward_magnet", "magnet_ability"},
        {"txt_reward_break", "remove_ability"}, {"txt_reward_trajectory", "trajectory_ability"},
    };
    for (const auto& [text, loot] : REWARDS) popup.write(text, "×" + std::to_string(bonus->numAwards(loot)));
    showCharacter(popup, true);

    // Another play is free while one waits.
    const bool isPaid = !bonus->canLaunchBonusLevel();
    popup.show("txt_reward_amount", isPaid);
    if (PopupButton* again = popup.findButton("reward_replay_button")) {
        if (auto* coin = again->findImageObject(IMG_BONUS_REWARDS_DINERO)) coin->setVisible(isPaid);
    }
}

}  // namespace

PopupGroup endOfLevelPopups() {
    return {
        .kinds = {{PopupIds::POPUP_LEVEL_WIN, PopupGroup::create<GaugePopup>}},
        .setUps = {{PopupIds::POPUP_LEVEL_WIN, levelWin},
                   {PopupIds::POPUP_BONUS_LEVEL_REWARDS, bonusLevelRewards}},
    };
}
