#include "server/score_loader.h"

#include "player/saved_game.h"
#include "server/login.h"
#include "server/server_transfer_manager.h"

namespace {

void take(const StoryLevelResult& result) {
    std::vector<LevelScore>& levels = SavedGame::getInstance().progress().levels;
    if (result.levelId < 1 || result.levelId > int(levels.size())) return;
    LevelScore& level = levels[result.levelId - 1];
    level.pepperAmount.setValueNoDirty(result.numPeppers);
    level.time.setValueNoDirty(result.timePlayed);
    level.score.setValueNoDirty(result.score);
    level.updateFirstTimes();
}

}  // namespace

void ScoreLoader::loadScores(std::function<void(bool ok)> done) {
    const auto ok = std::make_shared<bool>(true);
    const CommandStatus onLevels = [ok](const CommandResult& result) {
        Login::report(result);
        *ok = !result.hasFailed();
        if (const auto* answer = result.as<GetLevelsResponse>())
            for (const StoryLevelResult& level : answer->levels) take(level);
    };
    ServerTransferManager::getInstance().joinOrSend(
        [&](ServerOperations& packet) { packet.getLevels(onLevels); },
        [ok, done = std::move(done)](const PacketResult& packet) { done(*ok && packet.ok); });
}
