/*
 * Both functions ask the engine anew each time, and answer false or null when no level is
 * installed.
 */
#include "play/played_level.h"

#include "engine/gomble_engine.h"

bool isPlayed(PlayedLevel::Kind kind) {
    const PlayedLevel* level = engine().EnginePlayedLevel();
    return level && level->kind == kind;
}

const MissionSettings* playedStoryLevel() {
    const PlayedLevel* level = engine().EnginePlayedLevel();
    return level && level->isOfStory() ? &level->settings : nullptr;
}
