#pragma once

#include "animation/anim_engine.h"
#include "level/character.h"
#include "level/entity_manager.h"
#include "level/graphic_engine.h"
#include "level/map_operations.h"
#include "level/mouse_manager.h"
#include "level/render_manager.h"
#include "level/score_manager.h"
#include "level/touch_manager.h"
#include "level/world.h"
#include "platform/files.h"
#include "platform/loop.h"
#include "play/play_session.h"
#include "prove/unseen_level.h"
#include "server/data_layer.h"
#include "story/mission_manager.h"

// An unseen level for tests, from a few elements:
//
//     LevelFixture level;
//     level.load(LevelFixture::platforms() + "<Entity CATEGORY=...>");
//     level.step(30);
//
// It is played for nobody, unless playAs() puts the game around it.
class LevelFixture : public UnseenLevel {
public:
    using UnseenLevel::UnseenLevel;

    PlayedLevel& playAs(PlayedLevel::Kind kind, const MissionSettings& settings = {}) {
        if (!engine->EngineSession()) engine->install(make<PlaySession>(world()));
        engine->install(make<PlayedLevel>(kind, settings));
        return *engine->EnginePlayedLevel();
    }

    void load(const std::string& elements) { loadDocument("<World>" + elements + "</World>"); }

    // An object of chapter 1, or of chapter 0 when it is shared; further elements may follow.
    static std::string entity(const std::string& category, int x, int y, const std::string& more = {},
                              int chapter = 1) {
        return "<Entity CATEGORY=\"" + category + "\"><chapter>" + std::to_string(chapter) + "</chapter><x>" +
               std::to_string(x) + "</x><y>" + std::to_string(y) + "</y>" + more + "</Entity>";
    }
    static std::string platforms() {
        return entity("platform_entrance", 200, 600) + entity("platform_exit", 800, 600);
    }
};
