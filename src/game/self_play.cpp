#include "game/self_play.h"

#include "engine/gomble_engine.h"
#include "objects/character.h"
#include "objects/door.h"
#include "platform/app.h"
#include "platform/files.h"
#include "platform/log.h"
#include "popups/popup_manager.h"
#include "screens/menu_screen.h"
#include "screens/menu_screen_manager.h"
#include "ui/shown_objects.h"
#include "world/entity_manager.h"
#include "world/world.h"

namespace {

// A screen of the menus, or a popup, that takes presses. A level may run without either.
bool isOpen(const std::string& name) {
    GombleEngine* engine = GombleEngine::getInstance();
    const PopupManager* popups = engine ? engine->EnginePopupManager() : nullptr;
    if (!popups || !engine->inputEnabled()) return false;
    if (popups->isShowing(name)) return true;
    const MenuScreen* screen = engine->EngineMenuScreenManager()->currentMenuScreen();
    return screen->name() == name && screen->isShown() && !popups->isPopupShown();
}

// What a script may wait for; a picture or button by its name, too.
bool holds(const std::string& fact) {
    if (isOpen(fact) || findShown(App::get().stage(), fact)) return true;
    GombleEngine* engine = GombleEngine::getInstance();
    const World* world = engine ? engine->EngineWorld() : nullptr;
    const bool isPlayed = world && world->state() == World::STATE_PLAY && world->isMapLoaded();
    const Character* character = isPlayed ? world->entityManager()->getLastCharacter() : nullptr;
    if (fact == "level_ready") return character && !character->launched() && !world->isPaused();
    if (fact == "flying") return character && character->launched();
    if (fact == "level_won") return character && character->getReachedExit();
    return false;
}

// Places in a level, on the stage; anything else is a button or picture in sight.
std::optional<Point> find(const std::string& place) {
    GombleEngine* engine = GombleEngine::getInstance();
    if (place != "entrance" && place != "exit") return centreOf(findShown(App::get().stage(), place));
    const World* world = engine ? engine->EngineWorld() : nullptr;
    if (!world || !world->entityManager()) return std::nullopt;
    const Door* door =
        place == "entrance" ? world->entityManager()->getEntrance() : world->entityManager()->getExit();
    if (!door) return std::nullopt;
    return engine->contentSprite()->localToGlobal(door->position() * world->physicsScale());
}

// Does a script's steps between frames and ends the program after the last one.
struct ScriptedRun final : Object {
    explicit ScriptedRun(SelfPlayer script) : player(std::move(script)) {
        App::get().addEventListener(Event::ENTER_FRAME, on<&ScriptedRun::onFrame>(this), false, 0, true);
    }
    void onFrame(Event&) {
        player.update();
        const GombleEngine* engine = GombleEngine::getInstance();
        if (player.isOver() || (engine && engine->hasFailed())) App::get().exit();
    }
    SelfPlayer player;
};

}  // namespace

SelfPlayer::Game playedLevel() {
    return {holds, find};
}

int selfPlay(const std::string& level, const std::string& pictureFolder, bool isEditor) {
    std::string steps = Files::readNow(isEditor ? "data/build_play.txt" : "data/self_play.txt").bytes;
    if (!level.empty()) {
        const std::string solution = "data/map/" + level + ".txt";
        steps = "until level_ready\nwait 40\npicture level\n";
        if (Files::exists(solution)) steps += Files::readNow(solution).bytes + "wait 700\npicture win\n";
    }
    const auto run = make<ScriptedRun>(SelfPlayer(steps, pictureFolder, playedLevel()));
    App::get().run();
    const SelfPlayer& player = run->player;
    Log::info("self-play",
              (player.hasSucceeded() ? "reached its end; pictures are in " : "gave up; pictures are in ") +
                  pictureFolder);
    return player.hasSucceeded() ? 0 : 1;
}
