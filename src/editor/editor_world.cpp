// How a level that the player builds goes between the running world, its document and files.

#include "animation/anim_engine.h"
#include "assets/asset_manager.h"
#include "board/menu_hud.h"
#include "editor/editor_mouse_context.h"
#include "editor/player_editor_screen.h"
#include "engine/gomble_engine.h"
#include "engine/render_dimensions.h"
#include "level/coordinate_calculator.h"
#include "level/door.h"
#include "level/entity_manager.h"
#include "level/gomble.h"
#include "level/graphic_engine.h"
#include "level/map_operations.h"
#include "level/mouse_manager.h"
#include "level/object_library.h"
#include "level/render_entity.h"
#include "level/render_manager.h"
#include "level/touch_manager.h"
#include "level/world.h"
#include "platform/desktop.h"
#include "platform/files.h"
#include "platform/log.h"
#include "play/played_level.h"
#include "popups/popup_manager.h"
#include "screens/menu_screen_manager.h"
#include "server/custom_level_data.h"
#include "server/data_layer.h"

using namespace RenderDimensions;

namespace {

constexpr const char* NEW_LEVEL = "data/map/emptyMap.xml";
constexpr const char* NO_LEVEL = "data/map/noMap.xml";
constexpr const char* HANDLE = "rotating_point";  // of a stretcher

PlayerEditorScreen* editorScreen() {
    const MenuScreenManager* screens = engine().EngineMenuScreenManager();
    return screens ? screens->editorScreen() : nullptr;
}

Xml packagedDocument(const std::string& path) {
    const Xml document = Xml::parse(Files::readNow(path).bytes);
    if (!document) Log::error("editor", path + " can't be read");
    return document;
}

// The parts that a platform is drawn with; each chapter has its own.
std::vector<RenderEntity*> partsOf(const std::vector<Door*>& doors) {
    std::vector<RenderEntity*> parts;
    for (const Door* door : doors) {
        for (RenderEntity* part : {door->renderEntity(), door->bottomPart(), door->springPart()}) {
            if (part) parts.push_back(part);
        }
    }
    return parts;
}

// At once, so that a save names it; its pictures follow.
void takeChapter(RenderEntity& entity, int chapter) {
    entity.setChapter(chapter);
    entity.setAssetName(entity.getAssetDescriptor(chapter).text("name"));
}

// In the middle of what the editor shows.
void addPrefab(MapOperations& level, const Xml& prefab, int chapter, Point place) {
    level.setXmlData(prefab);
    level.loadMap(true, place, chapter);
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
    Point least{INFINITY, INFINITY}, most{-INFINITY, -INFINITY};
    for (const Xml& entity : prefab.children("Entity")) {
        if (entity.attribute("CATEGORY") == HANDLE) continue;
        const Point place{entity.number("x"), entity.number("y")};
        least = {std::min(least.x, place.x), std::min(least.y, place.y)};
        most = {std::max(most.x, place.x), std::max(most.y, place.y)};
    }
    return least.x <= most.x ? (least + most) * 0.5 : Point{};
}

// Unless another chapter was chosen while they were loading.
void showChapter(RenderEntity& entity, int chapter) {
    if (entity.chapter() == chapter) entity.reloadAssets(entity.getAssetDescriptor(chapter));
}

}  // namespace

// The palette shows the table that a level was built on.
void World::loadPlayerEditorWorld(bool isOtherLevel) {
    const std::initializer_list<InputManager*> pointers = {engine().EngineMouseManager(),
                                                           engine().EngineTouchManager()};
    for (InputManager* pointer : pointers)
        if (pointer) pointer->setEditorContext(make<EditorMouseContext>(this));
    beginLoad(STATE_EDITOR);
    if (isOtherLevel) _mubosCalculator->clearCoordinateTable();
    _mubosCalculator->updateTrajectoryLine();
    if (PlayerEditorScreen* screen = editorScreen(); screen && isOtherLevel)
        screen->showChapter(_mapOperations->backgroundChapter());
    manageLoadMap();
    loadSounds();
}

// It shows no peppers: they follow its winning flight. It wears what the palette shows.
void World::enterEditedLevel() {
    _entityManager->clearPeppers();
    const PlayerEditorScreen* screen = editorScreen();
    if (!screen) return;
    const int chapter = screen->currentChapterDisplay();
    if (chapter != _mapOperations->backgroundChapter()) switchBackgroundChapter(chapter);
    switchDoorsChapter(chapter);
}

// The menu that was left gives way to the editor's.
void World::showEditor() {
    playMusic();
    MenuScreenManager* screens = engine().EngineMenuScreenManager();
    if (screens) screens->switchWindow(screens->editorScreen(), screens->currentMenuScreen());
}

// What was moved while the level was played stands again where it was built.
void World::writeEditorMap(const std::string& levelName) {
    if (_state != STATE_EDITOR) _entityManager->restoreElementsToSave();
    _mapOperations->saveMap(false, areaOffset(), levelName);
}

void World::playCurrentEditorMap() {
    if (!_entityManager) return;  // left meanwhile
    _entityManager->clearPeppers();
    writeEditorMap();
    initWorldManagers();
    setState(STATE_LOADING);
    DataLayer::getInstance().mMapData = _mapOperations->xmlData();
    manageLoadMap();
}

// While it loads there is nothing to write yet: the last document counts.
void World::saveAndShareEditorMap(const std::string& levelName, int slot) {
    if (_state != STATE_LOADING && _state != STATE_CLOSED) writeEditorMap(levelName);
    DataLayer::getInstance().mMapData = _mapOperations->xmlData();
    const PlayedLevel* level = engine().EnginePlayedLevel();
    DataLayer::getInstance().saveMapData(level ? level->mapID : 0, levelName, levelFile(slot));
}

void World::replaceLevel(const Xml& document, bool isAnotherTable) {
    if (!_entityManager || document.name() != "World") return Log::warn("editor", "this is no level");
    _mapOperations->setXmlData(document);
    if (PlayerEditorScreen* screen = editorScreen(); screen && isAnotherTable)
        screen->showChapter(_mapOperations->backgroundChapter());
    _worldEntitiesLoaded = false;
    awaitEntities();
    manageLoadMap();
    if (GombleEngine::sMenuHud) GombleEngine::sMenuHud->removeDisplay();
}

void World::loadEmptyWorld() {
    replaceLevel(packagedDocument(_state == STATE_EDITOR ? NEW_LEVEL : NO_LEVEL));
}

bool World::isFull() const {
    constexpr size_t LARGEST_PIECE = 20;
    const auto isStored = [](const auto& entity) { return entity->isStored(); };
    const size_t count = size_t(std::ranges::count_if(_entityManager->entityList(), isStored) +
                                std::ranges::count_if(_renderManager->drawList(), isStored));
    return count + LARGEST_PIECE > LevelBuilder::MAX_ELEMENTS;
}

void World::loadPrefab(const std::string& path, int chapterSwitch) {
    const Xml document = packagedDocument(path);
    if (document && _entityManager && !isFull())
        addPrefab(*_mapOperations, document, chapterSwitch,
                  {getRenderingWidth() / 2.0, getEditorRenderingHeight() / 2.0});
}

const Xml& World::worldData() {
    if (isRunning()) _mapOperations->saveMap(false, areaOffset());
    return _mapOperations->xmlData();
}

void World::saveWorld() {
    Desktop::saveText("noMap.xml", worldData().toText());
}

void World::savePrefab(const std::string& fileName) {
    if (!isRunning()) return;
    _mapOperations->saveMap(true, areaOffset());
    Desktop::saveText(fileName, _mapOperations->xmlData().toText());
}

// A level, or what was saved as a prefab: that one comes to what is there.
void World::uploadWorld() {
    Desktop::chooseText([world = Weak<World>(this)](const std::optional<std::string>& text) {
        if (!text || !world) return;
        Xml document = Xml::parse(*text);
        if (!MapOperations::isPlayable(document))
            return engine().EnginePopupManager()->showPopup(PopupIds::POPUP_UPDATE_REQUIRED);
        const bool isBuilt = world->state() == STATE_EDITOR;
        if (document.name() != "Prefab") return world->replaceLevel(document, isBuilt);
        const PlayerEditorScreen* screen = editorScreen();
        if (!isBuilt || !screen || !world->_entityManager || world->isFull()) return;
        document = withoutPlatforms(document);
        // Its middle comes into that of the table: what has fitted there once fits again.
        const Point table =
            world->placeOnScreen({NO_ZOOM_REQUIRED_WIDTH / 2.0, NO_ZOOM_REQUIRED_HEIGHT / 2.0});
        addPrefab(*world->_mapOperations, document, screen->currentChapterDisplay(),
                  table - middleOf(document) * world->zoom());
    });
}

void World::switchDoorsChapter(int chapter) {
    const auto doors = [this] {
        std::vector<Door*> all = _entityManager ? _entityManager->getAllExits() : std::vector<Door*>();
        if (Door* entrance = _entityManager ? _entityManager->getEntrance() : nullptr)
            all.push_back(entrance);
        return all;
    };
    std::vector<AssetFile> files;
    for (Door* door : doors()) door->setChapter(chapter);
    for (RenderEntity* part : partsOf(doors())) {
        files.push_back(part->getAssetFile(chapter));
        takeChapter(*part, chapter);
    }
    std::erase_if(files, [](const AssetFile& file) { return file.assetPath.empty(); });
    AssetManager::getInstance().loadAssetFiles(
        files, whileAlive(this, [doors, chapter] {
            for (RenderEntity* part : partsOf(doors())) {
                showChapter(*part, chapter);
                for (const RenderEntitySubObject& piece : part->m_vSubObjects) {
                    const RenderEntity* drawn = piece.m_myRenderEntity.get();
                    if (drawn && drawn->m_animEngineObject) drawn->m_animEngineObject->setMasterHide(true);
                }
            }
            AnimEngine::getInstance().update(0);
        }));
}

void World::switchBackgroundChapter(int chapter) {
    if (!_renderManager) return;
    _chapter = chapter;  // its rubber is that of all bands, also of later ones
    for (const Ref<Gomble>& band : _entityManager->gombleList()) {
        if (!band->plank()) continue;
        band->plank()->setChapter(chapter);
        band->plank()->drawPlank();
    }
    if (!_renderManager->getBackground()) _mapOperations->createBackground();
    takeChapter(*_renderManager->getBackground(), chapter);
    AssetManager::getInstance().loadAssetFiles(
        {_renderManager->getBackground()->getAssetFile(chapter)}, whileAlive(this, [this, chapter] {
            RenderEntity* background = _renderManager ? _renderManager->getBackground() : nullptr;
            if (background) showChapter(*background, chapter);
        }));
}
