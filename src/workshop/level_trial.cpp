#include "workshop/level_trial.h"

#include "economy/abilities.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "engine/orvo_event_listener.h"
#include "level/ability_manager.h"
#include "level/map_operations.h"
#include "level/world.h"
#include "platform/app.h"
#include "platform/files.h"
#include "platform/numbers.h"
#include "play/map_manager.h"
#include "play/play_session.h"

#include <cstdio>

namespace {

// As the board names those of the story.
void nameLevel(Xml document, const std::string& level) {
    int chapter = 0, number = 0;
    if (std::sscanf(level.c_str(), "level_%d_%d", &chapter, &number) != 2) return;
    document.append("LevelName").append("name", LocManager::getInstance().getLevelName(chapter, number));
}

}  // namespace

void LevelTrial::start() {
    launch();
    OrvoEventListener::addEventListener(&App::get().stage(), KeyEvent::DOWN,
                                        on<&LevelTrial::onKeyDown>(this));
    OrvoEventListener::addEventListener(&engine(), PlaySession::LEVEL_LEFT,
                                        on<&LevelTrial::onLevelOver>(this));
    if (World* world = engine().EngineWorld())
        OrvoEventListener::addEventListener(world, World::LEVEL_WON, on<&LevelTrial::onLevelOver>(this));
}

void LevelTrial::launch() {
    const std::string path = "data/map/" + _level + ".xml";
    const Files::Result file = Files::readNow(path);
    if (!file.ok()) return engine().showFailure(file.error);
    std::string error;
    const auto level = make<PlayedLevel>(PlayedLevel::Kind::Trial);
    level->document = Xml::parse(file.bytes, &error);
    // The level would be left at once, and launched again for ever.
    if (error.empty() && !MapOperations::isPlayable(level->document))
        error = "it holds things that only a newer game knows";
    if (!error.empty()) return engine().showFailure(path + ": " + error);
    nameLevel(level->document, _level);
    engine().EngineMapManager()->play(level);
}

void LevelTrial::onLevelOver(Event&) {
    launch();
}

void LevelTrial::onKeyDown(Event& event) {
    const World* world = engine().EngineWorld();
    AbilityManager* abilities = world ? world->abilityManager() : nullptr;
    const int number = Numbers::toInteger(static_cast<KeyEvent&>(event).key);
    if (!abilities || abilities->areAbilitiesDisable() || number < 1 || number > 7) return;
    const char* name = number == 7 ? AbilityManager::SLOW_DOWN_ABILITY : ABILITIES[number - 1].name;
    if (!abilities->isAbilityActiveByName(name)) abilities->startAbility(name);
}
