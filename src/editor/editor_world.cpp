/*
 * Loads, saves and restyles the level on the editor's table, through functions that work on the
 * World passed to them. They share the one document held by mapOperations: saveMap fills it from
 * what stands in the world, setXmlData puts a prefab there, and xmlData reads it, so a level has
 * to be written before it is read. Choosing a file and loading pictures finish later, so their
 * callbacks check that the world is still there and look up its contents anew.
 */
#include "editor/editor_world.h"

#include "animation/anim_engine.h"
#include "assets/asset_manager.h"
#include "board/menu_hud.h"
#include "engine/gomble_engine.h"
#include "engine/render_dimensions.h"
#include "level/coordinate_calculator.h"
#include "level/door.h"
#include "level/entity_manager.h"
#include "level/gomble.h"
#include "level/map_operations.h"
#include "level/object_library.h"
#include "level/render_entity.h"
#include "level/render_manager.h"
#include "level/world.h"
#include "platform/desktop.h"
#include "platform/files.h"
#include "platform/log.h"
#include "play/played_level.h"
#include "popups/popup_manager.h"
#include "server/custom_level_data.h"
#include "server/data_layer.h"

using namespace RenderDimensions;

namespace {

constexpr const char* NEW_LEVEL = "data/map/emptyMap.xml";
constexpr const char* NO_LEVEL = "data/map/noMap.xml";
constexpr const char* HANDLE = "rotating_point";  // of a stretcher

Xml packagedDocument(const std::string& path) {
    // A file that can't be parsed gives an empty document and a line in the log; loadPrefab tests
    // for that, and replaceLevel refuses it by its name.
    const Xml document = Xml::parse(Files::readNow(path).bytes);
    if (!document) Log::error("editor", path + " can't be read");
    return document;
}

// The parts that a platform is drawn with; each chapter has its own.
std::vector<RenderEntity*> partsOf(const std::vector<Door*>& doors) {
    std::vector<RenderEntity*> parts;
    for (const Door* door : doors) {
        // A platform needn't have each of the three parts; null ones are left out, so callers can
        // use the pointers without a check.
        for (RenderEntity* part : {door->renderEntity(), door->bottomPart(), door->springPart()}) {
            if (part) parts.push_back(part);
        }
    }
    return parts;
}

// At once, so that a save names it; its pictures follow.
void takeChapter(RenderEntity& entity, int chapter) {
    // The chapter set here is also what showChapter compares with once the pictures have loaded.
    entity.setChapter(chapter);
    entity.setAssetName(entity.getAssetDescriptor(chapter).text("name"));
}

void addPrefab(World& world, const Xml& prefab, int chapter, Point place) {
    // loadMap takes the prefab from mapOperations, so it has to be set first. It displaces the
    // level's document there.
    world.mapOperations()->setXmlData(prefab);
    world.mapOperations()->loadMap(true, place, chapter);
}

// A table has its platforms already, and no more than those.
Xml withoutPlatforms(const Xml& prefab) {
    Xml pieces = prefab.copy();
    for (const Xml& entity : pieces.children("Entity")) {
        const std::string category = entity.attribute("CATEGORY");
        if (category == ObjectLibrary::ENTRANCE || category == ObjectLibrary::EXIT) pieces.remove(entity);
    }
    return pieces;
}

// Of what has to stand within a level, in design pixels.
Point middleOf(const Xml& prefab) {
    // Starts the wrong way round, so that the first entity sets both corners. Entities at (100,
    // 200) and (300, 400) give (200, 300). Sprites aren't looked at.
    Point least{INFINITY, INFINITY}, most{-INFINITY, -INFINITY};
    for (const Xml& entity : prefab.children("Entity")) {
        if (entity.attribute("CATEGORY") == HANDLE) continue;
        const Point place{entity.number("x"), entity.number("y")};
        least = {std::min(least.x, place.x), std::min(least.y, place.y)};
        most = {std::max(most.x, place.x), std::max(most.y, place.y)};
    }
    // With no entity that counts, least is still infinite and greater than most; the origin is
    // returned instead of a meaningless number.
    return least.x <= most.x ? (least + most) * 0.5 : Point{};
}

// Unless another chapter was chosen while they were loading.
void showChapter(RenderEntity& entity, int chapter) {
    if (entity.chapter() == chapter) entity.reloadAssets(entity.getAssetDescriptor(chapter));
}

std::vector<Door*> doorsOf(const World& world) {
    const EntityManager* entities = world.entityManager();
    // Empty for a world without an entity manager, so that a callback which comes late finds
    // nothing to do.
    if (!entities) return {};
    std::vector<Door*> doors = entities->getAllExits();
    if (Door* entrance = entities->getEntrance()) doors.push_back(entrance);
    return doors;
}

bool isRunning(const World& world) {
    return world.entityManager() &&
           (world.state() == World::STATE_EDITOR || world.state() == World::STATE_PLAY);
}

// What was moved while the level was played stands again where it was built.
void writeEditorMap(World& world, const std::string& levelName = {}) {
    // Must come before saveMap, which would otherwise write the places that things have moved to
    // during play.
    if (world.state() != World::STATE_EDITOR) world.entityManager()->restoreElementsToSave();
    world.mapOperations()->saveMap(false, world.areaOffset(), levelName);
}

void replaceLevel(World& world, const Xml& document) {
    // An empty document has another name too and ends here, with the present level untouched.
    if (!world.entityManager() || document.name() != "World") return Log::warn("editor", "this is no level");
    world.replaceLevel(document);
    if (GombleEngine::sMenuHud) GombleEngine::sMenuHud->removeDisplay();
}

// The file tools would do nothing that one sees.
void tellUnless(bool isAsked) {
    if (!isAsked) engine().EnginePopupManager()->showPopup(PopupIds::POPUP_NO_FILE_WINDOW);
}

}  // namespace

void playCurrentEditorMap(World& world) {
    if (!world.entityManager()) return;  // left meanwhile
    world.entityManager()->clearPeppers();
    // Has to come before the state changes to STATE_LOADING, as writeEditorMap goes by the state
    // to decide whether elements are put back first.
    writeEditorMap(world);
    world.initWorldManagers();
    world.setState(World::STATE_LOADING);
    DataLayer::getInstance().mMapData = world.mapOperations()->xmlData();
    world.manageLoadMap();
}

// While it loads there is nothing to write yet: the last document counts.
void saveAndShareEditorMap(World& world, const std::string& levelName, int slot) {
    if (world.state() != World::STATE_LOADING && world.state() != World::STATE_CLOSED)
        writeEditorMap(world, levelName);
    DataLayer::getInstance().mMapData = world.mapOperations()->xmlData();
    // Without a played level the map is saved under the id 0.
    const PlayedLevel* level = engine().EnginePlayedLevel();
    DataLayer::getInstance().saveMapData(level ? level->mapID : 0, levelName, levelFile(slot));
}

// On the table that is there.
void loadEmptyWorld(World& world) {
    // The starting level is for the editor; in any other state the other document is taken.
    Xml document = packagedDocument(world.state() == World::STATE_EDITOR ? NEW_LEVEL : NO_LEVEL);
    document.remove(document.child("Background"));
    replaceLevel(world, document);
}

bool isFull(const World& world, size_t coming) {
    // Only what a save would store counts, among entities and drawn things alike. The limit itself
    // is still allowed: with a limit of 100, 98 and 2 coming fit, 98 and 3 don't.
    const auto isStored = [](const auto& entity) { return entity->isStored(); };
    const size_t count = size_t(std::ranges::count_if(world.entityManager()->entityList(), isStored) +
                                std::ranges::count_if(world.renderManager()->drawList(), isStored));
    return count + coming > LevelBuilder::MAX_ELEMENTS;
}

void loadPrefab(World& world, const std::string& path, int chapterSwitch) {
    const Xml document = packagedDocument(path);
    // Does nothing when the file can't be read, the world has no entities or the level is full. In
    // a rendering of 1000 by 600 the prefab is placed at (500, 300).
    if (document && world.entityManager() && !isFull(world))
        addPrefab(world, document, chapterSwitch,
                  {getRenderingWidth() / 2.0, getEditorRenderingHeight() / 2.0});
}

const Xml& worldData(World& world) {
    // While a level is loading or closed there is nothing to write, and the last document is
    // returned as it is.
    if (isRunning(world)) world.mapOperations()->saveMap(false, world.areaOffset());
    return world.mapOperations()->xmlData();
}

void saveWorld(World& world) {
    tellUnless(Desktop::saveText("noMap.xml", worldData(world).toText()));
}

void savePrefab(World& world, const std::string& fileName) {
    if (!isRunning(world)) return;
    // True writes a prefab instead of a level. It stays in mapOperations as the current document
    // until the next write, so a running level has to be saved again before its data is read.
    world.mapOperations()->saveMap(true, world.areaOffset());
    tellUnless(Desktop::saveText(fileName, world.mapOperations()->xmlData().toText()));
}

// A level, or what was saved as a prefab: that one comes to what is there.
void uploadWorld(World& into) {
    // The world is held weakly, because it can be gone by the time a file is chosen. No text means
    // that there is nothing to open.
    const auto open = [world = Weak<World>(&into)](const std::optional<std::string>& text) {
        if (!text || !world) return;
        Xml document = Xml::parse(*text);
        // Asked before the kind of document is looked at, so it holds for levels and prefabs
        // alike.
        if (!MapOperations::isPlayable(document))
            return engine().EnginePopupManager()->showPopup(PopupIds::POPUP_UPDATE_REQUIRED);
        if (document.name() != "Prefab") return replaceLevel(*world, document);
        // Asked when the answer comes, not when the window opens: the player may have left the
        // editor or started to play meanwhile.
        if (world->state() != World::STATE_EDITOR || !world->entityManager()) return;
        // Before the count below, so that platforms which won't be added don't use up room.
        document = withoutPlatforms(document);
        if (isFull(*world, document.children("Entity").size() + document.children("Sprite").size())) return;
        // Its middle comes into that of the table: what has fitted there once fits again.
        const Point table =
            world->placeOnScreen({NO_ZOOM_REQUIRED_WIDTH / 2.0, NO_ZOOM_REQUIRED_HEIGHT / 2.0});
        // The middle is in design pixels and is scaled by the zoom first. With the table's middle
        // at (400, 300), a prefab's middle at (200, 100) and a zoom of 0.5, the place is (300,
        // 250).
        addPrefab(*world, document, world->chapter(), table - middleOf(document) * world->zoom());
    };
    tellUnless(Desktop::chooseText(open));
}

void switchDoorsChapter(World& world, int chapter) {
    std::vector<AssetFile> files;
    // The platforms themselves take the chapter as well as their parts, which are separate
    // entities with a chapter of their own.
    for (Door* door : doorsOf(world)) door->setChapter(chapter);
    for (RenderEntity* part : partsOf(doorsOf(world))) {
        files.push_back(part->getAssetFile(chapter));
        takeChapter(*part, chapter);
    }
    // Parts without a picture file for this chapter give an empty path, and there is nothing to
    // load for them.
    std::erase_if(files, [](const AssetFile& file) { return file.assetPath.empty(); });
    AssetManager::getInstance().loadAssetFiles(
        files, whileAlive(&world, [level = &world, chapter] {
            // The parts are collected again, as platforms can be removed or replaced during the
            // loading and the earlier pointers would dangle. After a switch to 2 and then to 3,
            // the files of 2 find parts of chapter 3 and showChapter leaves them alone.
            for (RenderEntity* part : partsOf(doorsOf(*level))) {
                showChapter(*part, chapter);
                for (const RenderEntitySubObject& piece : part->m_vSubObjects) {
                    const RenderEntity* drawn = piece.m_myRenderEntity.get();
                    if (drawn && drawn->m_animEngineObject) drawn->m_animEngineObject->setMasterHide(true);
                }
            }
            AnimEngine::getInstance().update(0);
        }));
}

void switchBackgroundChapter(World& world, int chapter) {
    if (!world.renderManager()) return;
    world.setChapter(chapter);  // its rubber is that of all bands, also of later ones
    for (const Ref<Gomble>& band : world.entityManager()->gombleList()) {
        if (!band->plank()) continue;
        // The chapter goes first, so that the band is redrawn with the new one.
        band->plank()->setChapter(chapter);
        band->plank()->drawPlank();
    }
    // A level can be without a background; one is created here so that the reference below has
    // something to refer to.
    if (!world.renderManager()->getBackground()) world.mapOperations()->createBackground();
    RenderEntity& background = *world.renderManager()->getBackground();
    takeChapter(background, chapter);
    AssetManager::getInstance().loadAssetFiles(
        {background.getAssetFile(chapter)}, whileAlive(&world, [level = &world, chapter] {
            // Looked up anew for the same reason as the platforms: the world may live on while its
            // render manager or background has gone.
            const RenderManager* drawn = level->renderManager();
            RenderEntity* shown = drawn ? drawn->getBackground() : nullptr;
            if (shown) showChapter(*shown, chapter);
        }));
}
