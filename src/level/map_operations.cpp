/*
 * Keeps the level's document and moves it into and out of the world. loadMap() queues a
 * LevelBuilder for the document and starts it if no other is at work; endBuild() drops the
 * finished one, raises the event and starts the next. saveMap() replaces the document with what
 * LevelWriter makes of the world. The background is found by looking up the document's name for it
 * in the chapters' definitions.
 */
#include "level/map_operations.h"

#include "engine/file_event_library.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "engine/render_dimensions.h"
#include "level/chapter_objects.h"
#include "level/graphic_engine.h"
#include "level/level_builder.h"
#include "level/level_session.h"
#include "level/level_writer.h"
#include "level/object_library.h"
#include "level/render_manager.h"
#include "level/world.h"
#include "platform/numbers.h"
#include "story/mission_manager.h"

int MapOperations::backgroundChapter() const {
    const Xml background = _xmlData.child("Background");
    // A document without a background, such as a saved prefab, leaves the world's chapter as it
    // is.
    if (!background) return _world->chapter();
    for (int chapter = 1; chapter <= MissionManager::MAX_CHAPTERS; ++chapter) {
        for (const Record& definition : ChapterObjects::records(chapter, ObjectLibrary::BACKGROUND)) {
            if (definition.text("name") == background.text("name")) return chapter;
        }
    }
    // No chapter up to MAX_CHAPTERS has a background of that name.
    return MissionManager::TEXMEX_CHAPTER;
}

Record MapOperations::background() const {
    const std::string name = _xmlData.child("Background").text("name");
    const int chapter = backgroundChapter();
    for (const Record& definition : ChapterObjects::records(chapter, ObjectLibrary::BACKGROUND)) {
        if (definition.text("name") == name) return definition;
    }
    // Reached when the chapter has no definition with that name; the chapter's own record stands
    // in.
    return ChapterObjects::record(chapter, ObjectLibrary::BACKGROUND);
}

bool MapOperations::isPlayable(const Xml& document) {
    for (const char* kind : {"Entity", "Sprite"}) {
        for (const Xml& element : document.children(kind)) {
            const int chapter = element.integer("chapter");
            // The greybox chapter of the editor is let through whatever its number. One unknown
            // object is enough to refuse the whole document.
            if (chapter > MissionManager::MAX_CHAPTERS && chapter != MissionManager::EDITOR_GREYBOX_CHAPTER)
                return false;
        }
    }
    return true;
}

void MapOperations::loadMap(bool isPrefab, Point translation, int chapterSwitch) {
    _world->setChapter(backgroundChapter());
    _world->setMapLoaded(false);
    if (!isPrefab) {
        const Xml name = _xmlData.child("LevelName");
        _levelName = name ? name.text("name") : LocManager::getInstance().getStringByID("EditorDefaultName");
        _world->clearWorld(false);
        _world->session().onLoad();
    }

    // Cuts the fractions off towards zero: 10.7 becomes 10, and -10.7 becomes -10.
    const LevelBuilder::Settings settings{
        isPrefab, {std::trunc(translation.x), std::trunc(translation.y)}, chapterSwitch};
    if (!isPrefab) _builders.clear();
    const auto builder = make<LevelBuilder>(_world, _xmlData, settings);
    _builders.push_back(builder);
    // The new builder is in front only if the queue was empty, which it always is for a level.
    // With prefabs A and B loaded in a row, A starts here and B waits until endBuild() removes A.
    if (_builders.front() == builder) builder->start();
}

void MapOperations::endBuild() {
    if (!_builders.empty()) _builders.pop_front();
    // Holding a reference keeps the builder alive while the listeners run, so the comparison below
    // can't mistake a new builder for it.
    const Ref<LevelBuilder> next = _builders.empty() ? nullptr : _builders.front();
    // A listener may call endLoad() or load another level, which changes the queue; that is why it
    // is looked at again afterwards.
    dispatchEvent(FileEventLibrary::LOADING_GATE_PASSED_READY_TO_PLAY);
    if (!next || _builders.empty() || _builders.front() != next) return;  // the level was left
    _world->setMapLoaded(false);
    next->start();
}

void MapOperations::endLoad() {
    _builders.clear();
}

void MapOperations::saveMap(bool isPrefab, Point translation, const std::string& levelName) {
    if (!levelName.empty()) _levelName = levelName;
    // Replaces the document, so a later loadMap() builds what was saved here.
    _xmlData = LevelWriter::write(*_world, isPrefab, translation, levelName);
}

void MapOperations::createBackground() {
    RenderManager* renderManager = _world->renderManager();
    renderManager->deleteRenderEntity(renderManager->getBackground());
    Record record = background();
    const int width = RenderDimensions::getRenderingWidth(), height = RenderDimensions::getRenderingHeight();
    // The place is the centre of the picture: a rendering area of 800 by 600 puts it at 400, 300.
    record.set("x", width / 2.0);
    record.set("y", height / 2.0);
    record.set("width", width);
    record.set("height", height);
    renderManager->createBackgroundRenderEntity(record);
    // At once: the old one isn't seen any more.
    if (GraphicEngine* graphics = engine().WorldGraphicEngine()) graphics->render(true);
}
