#pragma once

#include "engine/gomble_engine.h"
#include "fake_popups.h"
#include "player/saved_game.h"
#include "server/data_layer.h"

#include <gtest/gtest.h>

// As after the first start. Every test begins like this.
inline void forgetProgress() {
    SavedGame& saved = SavedGame::getInstance();
    DataLayer::getInstance().localDataReset();
    for (int level = 0; level < saved.getLevelCount(); ++level) {  // these are in no file
        saved.lockLevelByID(level);
        saved.progress().levels[size_t(level)].isCompleted = false;
    }
}

// Somebody who opens the game for the first time, for tests of rules: without a window, and
// with popups that are only written down.
struct NewPlayer : testing::Test {
    NewPlayer() { engine->install(Ref<PopupManager>(popups)); }

    // Wins whole acts or single levels, as the board would say.
    void win(int chapter, int firstLevel, int lastLevel, int peppers = 5) {
        for (int level = firstLevel; level <= lastLevel; ++level) {
            saved.setGameScore(chapter, level, peppers, 10'000, 100);
            saved.setIsLevelCompleted(chapter, level, true);
        }
    }

    const Ref<GombleEngine> engine = make<GombleEngine>();
    const Ref<FakePopups> popups = make<FakePopups>();
    SavedGame& saved = SavedGame::getInstance();
};
