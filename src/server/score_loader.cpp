#include "server/score_loader.h"

#include "player/saved_game.h"
#include "server/login.h"
#include "server/server_transfer_manager.h"

namespace {

void take(const StoryLevelResult& result) {
    if (result.levelId < 1) return;
    const int place = result.levelId - 1;
    SavedGame::getInstance().setGameScore(place / Progress::LEVELS + 1, place % Progress::LEVELS + 1,
                                          result.numPeppers, result.timePlayed, result.score);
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
