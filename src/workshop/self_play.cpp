/*
 * Lets a script play the running game. Two lookups, one for facts and one for places, read the
 * engine, the world, the popups and the stage, and playedLevel hands both to a SelfPlayer. Before
 * there is an engine its facts are simply false and places are sought on the stage alone, so a
 * script may begin early and wait. selfPlay updates the player once a frame until the script is
 * over or the engine has failed, and turns the outcome into an exit code.
 */
#include "workshop/self_play.h"

#include "engine/gomble_engine.h"
#include "level/character.h"
#include "level/door.h"
#include "level/entity_manager.h"
#include "level/world.h"
#include "platform/app.h"
#include "platform/clock.h"
#include "platform/files.h"
#include "platform/log.h"
#include "platform/sound_recorder.h"
#include "popups/popup_manager.h"
#include "screens/menu_screen.h"
#include "screens/menu_screen_manager.h"
#include "ui/shown_objects.h"

namespace {

// A screen of the menus, or a popup, that takes presses. A level may run without either.
bool isOpen(const std::string& name) {
    GombleEngine* engine = GombleEngine::getInstance();
    const PopupManager* popups = engine ? engine->EnginePopupManager() : nullptr;
    // While input is disabled even a popup in sight doesn't count as open, so a script that waits
    // for it goes on only when presses are taken.
    if (!popups || !engine->inputEnabled()) return false;
    if (popups->isShowing(name)) return true;
    const MenuScreen* screen = engine->EngineMenuScreenManager()->currentMenuScreen();
    // A popup lies over the screen, so the screen counts as open only when no popup is shown.
    return screen->name() == name && screen->isShown() && !popups->isPopupShown();
}

// What a script may wait for; a picture or button by its name, too.
bool holds(const std::string& fact) {
    GombleEngine* engine = GombleEngine::getInstance();
    const World* world = engine ? engine->EngineWorld() : nullptr;
    const Character* character =
        world && world->isInPlay() ? world->entityManager()->getLastCharacter() : nullptr;
    if (fact == "level_ready") return character && !character->launched() && !world->isPaused();
    if (fact == "flying") return character && character->launched();
    if (fact == "level_won") return character && character->getReachedExit();
    return isOpen(fact) || findShown(App::get().stage(), fact);
}

// "entrance", "exit", or an object by its category; "tomato:2" is the second tomato.
const PhysicEntity* findObject(const EntityManager& entities, const std::string& name) {
    if (name == "entrance") return entities.getEntrance();
    if (name == "exit") return entities.getExit();
    const size_t mark = name.find(':');
    int number = mark == std::string::npos ? 1 : std::atoi(name.c_str() + mark + 1);
    for (const Ref<PhysicEntity>& entity : entities.entityList()) {
        // For "tomato:2" the first tomato brings the number to 1 and the second to 0, which is the
        // match. Objects of other categories don't count down.
        if (entity->category() == name.substr(0, mark) && --number == 0) return entity.get();
    }
    return nullptr;
}

// The middle of a round end: "ghost:left", "ghost:right".
Point endOf(DisplayObject& shown, const std::string& side) {
    const Rect place = shown.boundsIn(nullptr);
    const double middle = place.height / 2;
    // With a width of 100, a height of 40 and x at 10, the left end is at 30 and the right one at
    // 90. Any side but "left" means the right.
    return {side == "left" ? place.x + middle : place.x + place.width - middle, place.y + middle};
}

// On the stage: what stands in the level, or else a button or picture in sight.
std::optional<Point> find(const std::string& place) {
    GombleEngine* engine = GombleEngine::getInstance();
    const World* world = engine ? engine->EngineWorld() : nullptr;
    // Objects of the level go before buttons of the same name. In "ghost:left" the word after the
    // colon reads as number 0, which the countdown never meets, so the name falls through to the
    // stage and the colon marks a side there.
    const PhysicEntity* object =
        world && world->entityManager() ? findObject(*world->entityManager(), place) : nullptr;
    if (object) return engine->contentSprite()->localToGlobal(object->position() * world->physicsScale());
    const size_t mark = place.find(':');
    DisplayObject* shown = findShown(App::get().stage(), place.substr(0, mark));
    return shown && mark != std::string::npos ? endOf(*shown, place.substr(mark + 1)) : centreOf(shown);
}

}  // namespace

SelfPlayer::Game playedLevel() {
    return {holds, find};
}

std::string playScript(const std::string& level, bool isEditor) {
    if (isEditor) return Files::readNow("data/build_play.txt").bytes;
    if (level.empty()) return Files::readNow("data/self_play.txt").bytes;
    // The solution is put in as it stands, so its last line needs a line break, or "wait 700"
    // would run into it.
    const std::string solution = "data/map/" + level + ".txt",
                      start = "until level_ready\nwait 40\npicture level\n";
    return Files::exists(solution) ? start + Files::readNow(solution).bytes + "wait 700\npicture win\n"
                                   : start;
}

int selfPlay(const std::string& script, const std::string& pictureFolder) {
    SelfPlayer player(script, pictureFolder, playedLevel());
    SoundRecorder heard;
    App::get().run([&] {
        if (Clock::isManual()) heard.onFrame();  // else it is really played
        player.update();
        const GombleEngine* engine = GombleEngine::getInstance();
        // If the engine fails in the middle of a script, the player isn't over and so hasn't
        // succeeded: the program ends with 1.
        if (player.isOver() || (engine && engine->hasFailed())) App::get().exit();
    });
    if (Clock::isManual()) heard.save(pictureFolder + "/heard.wav");
    Log::info("self-play",
              (player.hasSucceeded() ? "reached its end; pictures are in " : "gave up; pictures are in ") +
                  pictureFolder);
    return player.hasSucceeded() ? 0 : 1;
}
