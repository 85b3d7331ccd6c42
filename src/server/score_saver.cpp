#include "server/score_saver.h"

#include "player/saved_game.h"
#include "server/login.h"

void ScoreSaver::saveScores(ServerOperations& packet) {
    const SavedGame& game = SavedGame::getInstance();
    std::vector<LevelScore>& levels = SavedGame::getInstance().progress().levels;
    for (size_t i = 0; i < levels.size(); ++i) {
        LevelScore& level = levels[i];
        if (!level.isChanged()) continue;
        level.pepperAmount.flushValue();
        level.time.flushValue();
        level.score.flushValue();
        packet.setLevelData(int(i) + 1, level.pepperAmount, level.time, level.score,
                            [&level, progress = game.handle()](const CommandResult& result) {
                                if (!result.hasFailed()) return;
                                if (!progress.expired()) level.score.markChanged();
                                if (result.isAnswered) Login::report(result);
                            });
    }
}
