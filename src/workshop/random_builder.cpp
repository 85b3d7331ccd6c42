/*
 * Plays the level editor by chance, choosing each press from what the editor, a level on trial or
 * the menus offer at that moment. Each level it opens is written down as sorted lines of text,
 * once from its saved document and once from the world that came of it, and a difference between
 * the two is trouble. The opening happens over several frames, so a flag carries the request to
 * the first press that finds the editor loaded again. Popups, blocked input and whatever else has
 * no rule here are left to the press of the base class.
 */
#include "workshop/random_builder.h"

#include "editor/editor_world.h"
#include "editor/player_editor_screen.h"
#include "engine/gomble_engine.h"
#include "level/entity_library.h"
#include "level/entity_manager.h"
#include "level/object_library.h"
#include "level/render_entity.h"
#include "level/render_manager.h"
#include "level/rotating_point.h"
#include "level/world.h"
#include "platform/app.h"
#include "platform/desktop.h"
#include "platform/storage.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "screens/builder_screen.h"
#include "screens/menu_screen_manager.h"
#include "server/data_layer.h"
#include "ui/shown_objects.h"
#include "ui/ui_button.h"
#include "workshop/level_workbench.h"
#include "workshop/random_run.h"

#include <algorithm>
#include <set>

namespace {

constexpr int SLOTS = 3;  // few, so that levels are replaced, too

// The values follow in the order of the keys, so two elements give the same line exactly when
// their name, category and all these texts agree.
std::string line(const Xml& element, std::initializer_list<const char*> keys) {
    std::string text = element.name() + " " + element.attribute("CATEGORY");
    for (const char* key : keys) text += " " + element.text(key, "-");
    return text;
}

// What no hand can get hold of; empty when there is nothing.
std::string outOfReach(const World& world) {
    for (const Ref<PhysicEntity>& entity : world.entityManager()->entityList()) {
        // Rotating points are excused below, so one of them outside the bounds is not reported.
        const bool isInside = world.isWithinWorldBounds(entity->position(), {});
        if (entity->isStored() && !isInside && !as<RotatingPoint>(entity)) return entity->category();
    }
    // A bar counts as lost as soon as it belongs to no object set, wherever it lies.
    for (const Ref<RenderEntity>& entity : world.renderManager()->drawList()) {
        if (entity->type() == EntityLibrary::BAR && !entity->objectSet()) return entity->category();
    }
    return "";
}

// Pointers work in stage coordinates, entities in physics units. With a scale of 30, a point at
// (2, 3) is first (60, 90) in the content sprite and then wherever that sprite puts it on the
// stage.
Point onStage(const World& world, Point units) {
    return engine().contentSprite()->localToGlobal(units * world.physicsScale());
}

}  // namespace

std::vector<std::string> contentsOf(const Xml& level) {
    std::vector<std::string> lines;
    // The number of a set serves only to gather its members and is not written into any line. A
    // multiset keeps two members with equal lines apart, so losing one of them still shows.
    std::map<int, std::multiset<std::string>> sets;
    for (const char* kind : {"Entity", "Sprite"}) {
        for (const Xml& element : level.children(kind)) {
            if (element.attribute("CATEGORY") == ObjectLibrary::RED_PEPPER) continue;
            lines.push_back(line(element, {"chapter", "x", "y", "angle", "width", "height"}));
            // A member of a set is told twice: by itself, and again in the line of its set. An
            // object that merely drops out of its set thus changes the result, too.
            if (element.child("objectSet")) sets[element.integer("objectSet")].insert(lines.back());
        }
    }
    // A set 7 with members A and B gives "together, A, B", and so does the same set when it comes
    // back as number 2.
    for (const auto& [number, members] : sets) {
        lines.push_back("together");
        for (const std::string& member : members) lines.back() += ", " + member;
    }
    for (const Xml& air : level.children("AirTunnel"))
        lines.push_back(line(air, {"areaLimitX", "areaLimitY", "fanBaseX", "fanBaseY"}));
    for (const Xml& rail : level.children("Translation"))
        lines.push_back(
            line(rail, {"firstExtremityX", "firstExtremityY", "secondExtremityX", "secondExtremityY"}));
    for (const Xml& band : level.children("Gomble"))
        lines.push_back(line(band, {"firstPegX", "firstPegY", "secondPegX", "secondPegY"}));
    // Besides making the order in the document irrelevant, the sorting is what the set_difference
    // in compare needs.
    std::ranges::sort(lines);
    return lines;
}

// The cases are tried from the most particular to the most general. With a popup up or input
// blocked none of the first three applies, and the base class deals with it.
void RandomBuilder::press() {
    World* world = engine().EngineWorld();
    const bool isAsked = engine().EnginePopupManager()->isPopupShown() || !engine().inputEnabled();
    const bool isBuilding = world && world->state() == World::STATE_EDITOR && world->isMapLoaded();
    if (!isAsked && isBuilding) return build(*world);
    // One press in eight wins the level on trial, which playing by chance would seldom do. The
    // other seven go on to the base class.
    if (!isAsked && world && world->state() == World::STATE_PLAY && below(8) == 0) {
        note("wins the level");
        return world->beginWinTimer();
    }
    if (!isAsked && engine().isInNavigationMenu()) return openSlot();
    RandomPlayer::press();
}

// The comparison has to come first: a drag or a button pressed before it would change the world
// and look like a loss. A failure here doesn't stop the press, but play() returns false at the end
// of this frame.
void RandomBuilder::build(World& world) {
    if (std::exchange(_isOpening, false)) compare(world);
    if (const std::string lost = outOfReach(world); !lost.empty()) fail("out of reach: " + lost);
    // Of a hundred presses about 50 take hold of something, 4 save and reopen, and the remaining
    // 46 go to a button, if one is in reach.
    const int will = below(100);
    if (will < 50) return takeHold(world);
    if (will < 54) return reopen(world);
    const std::vector<Ref<Sprite>> buttons = buttonsInReach();
    if (!buttons.empty()) pressButton(*buttons[size_t(below(int(buttons.size())))]);
}

// Drags something, or taps it twice.
void RandomBuilder::takeHold(World& world) {
    const auto& entities = world.entityManager()->entityList();
    if (entities.empty()) return;
    const PhysicEntity& entity = *entities[size_t(below(int(entities.size())))];
    const Point from = onStage(world, entity.position());
    const Stage& stage = App::get().stage();
    const Point to{chance() * stage.stageWidth(), chance() * stage.stageHeight()};
    Pointers& pointers = App::get().pointers();
    const bool isDoubleTap = below(8) == 0;
    note((isDoubleTap ? "taps twice on " : "drags ") + entity.category());
    if (isDoubleTap) {
        // Both taps happen within one frame, so no time of the game passes between them.
        for (int tap = 0; tap < 2; ++tap) pointers.press(from), pointers.release(from);
        return;
    }
    pointers.press(from);
    // The way is covered in three steps, so that the editor sees a movement and not just its end:
    // from x = 100 to x = 300 the pointer passes 120 and 200.
    for (double way : {0.1, 0.5, 1.0}) pointers.move(from + (to - from) * way);
    pointers.release(to);
}

// The document must be taken before the loading begins, while the world still holds the level. It
// stays in mMapData, where compare finds it once the editor is loaded.
void RandomBuilder::reopen(World& world) {
    note("saves the level and opens it again");
    DataLayer::getInstance().mMapData = worldData(world);
    _isOpening = true;
    world.loadPlayerEditorWorld();
}

void RandomBuilder::compare(World& world) {
    const std::vector<std::string> saved = contentsOf(DataLayer::getInstance().mMapData),
                                   opened = contentsOf(worldData(world));
    if (saved == opened) return;
    // Both lists must be sorted. With A, B saved and A, C opened, the two calls give "B became C";
    // when B is simply gone, it is "B became nothing".
    const auto firstMissing = [](const std::vector<std::string>& of, const std::vector<std::string>& in) {
        std::vector<std::string> missing;
        std::ranges::set_difference(of, in, std::back_inserter(missing));
        return missing.empty() ? "nothing" : missing.front();
    };
    fail("a level has changed between its save and its opening: " + firstMissing(saved, opened) + " became " +
         firstMissing(opened, saved));
}

// From wherever the way out of the editor has led.
void RandomBuilder::openSlot() {
    // Reaching a slot takes at least two presses: this one only changes the screen, and a later
    // one finds the slot's button there.
    MenuScreenManager& screens = *engine().EngineMenuScreenManager();
    if (screens.currentMenuScreen() != screens.builderMenuScreen())
        return screens.switchWindow(MenuScreenManager::SCREEN_BUILDER);
    _isOpening = true;
    // The slots are numbered from 1, so this gives builder_slot_1 to builder_slot_3.
    const std::string slot = "builder_slot_" + std::to_string(1 + below(SLOTS));
    if (auto* button = as<UIButton>(findShown(App::get().stage(), slot))) pressButton(*button);
}

// The run is a copy, so the caller's stays as it was. Its minutes, seed and settings are kept;
// what changes is who plays and that the workbench with an empty map opens in place of the menus.
int buildAtRandom(RandomRun run) {
    run.makePlayer = [](uint32_t seed) { return make<RandomBuilder>(seed); };
    run.destination = [] {
        SavedGame::getInstance().setBuilderTutorialPlayed(true);
        Desktop::setFolder(Storage::folder() + "/files");
        openWorkbench("emptyMap");
    };
    return run.play();
}
