/*
 * Turns a level or prefab document into objects of the world, in stages that wait for one another.
 * start reads the elements into checked records and loads their pictures; createEntities makes the
 * objects and then waits for their animations; onAnimationsLoaded makes the connections. Tunnels,
 * bands and rails name their partners by place and set number only, so they are looked up among
 * the objects just built. _objectSets serves both searches: its keys tell what this document
 * brought, its values which set each belongs to.
 */
#include "level/level_builder.h"

#include "animation/anim_engine.h"
#include "assets/asset_manager.h"
#include "assets/xml_data_helper.h"
#include "engine/gomble_engine.h"
#include "engine/orvo_event_listener.h"
#include "level/air_tunnel.h"
#include "level/chapter_objects.h"
#include "level/editor_manager.h"
#include "level/entity_library.h"
#include "level/entity_manager.h"
#include "level/fan.h"
#include "level/gomble.h"
#include "level/interactive_element.h"
#include "level/level_session.h"
#include "level/map_operations.h"
#include "level/object_library.h"
#include "level/peg.h"
#include "level/render_manager.h"
#include "level/stored_objects.h"
#include "level/translation_bar.h"
#include "level/world.h"
#include "platform/log.h"
#include "platform/numbers.h"
#include "story/mission_manager.h"

#include <set>

namespace {

constexpr double TRANSLATION_THRESHOLD = 5;  // design pixels: a shorter rail is none
// Set numbers serve as indices in createObjectSets, so this also bounds how many sets one document
// can make.
constexpr int MAX_SET_NUMBER = 1000;
constexpr double LARGEST_SIZE = 10'000;  // design pixels

int setNumber(int number) {
    // Whatever is out of range counts as no set: 12 stays 12, while 1001 and -7 both become -1.
    return number <= MAX_SET_NUMBER ? std::max(number, -1) : -1;
}

// What a level says of an object. How it looks is the definition's alone: levels come from
// strangers, and a picture under another's name would show in the menus, too.
Record saidByLevel(const Xml& element) {
    Record said = XMLDataHelper::dumpToObjectXML(element);
    // Removed before recordOf calls addMissing, which then fills these keys from the definition.
    for (const char* key : {"name", "assetPath", "animObject", "subAsset", "subObjects"}) said.remove(key);
    // Sizes that nothing can have leave room for the definition's.
    for (const char* key : {"width", "height", "collision_width", "collision_height"}) {
        // A missing size reads as 1 and passes, so only sizes that were given are removed, such as
        // 0 or 20000.
        const double size = said.number(key, 1);
        if (size < 1 || size > LARGEST_SIZE) said.remove(key);
    }
    return said;
}

void addAssetFiles(std::vector<AssetFile>& files, const Record& record) {
    if (!record.has("assetPath")) return;
    Record::List assets = record.list("subAsset");
    // The record itself joins its sub-assets, so that one loop adds its own picture as well. The
    // list is a copy; the record stays unchanged.
    assets.push_back(record);
    const std::string root = ChapterObjects::root(record.integer("chapter"));
    for (const Record& asset : assets) files.emplace_back(root + asset.text("assetPath"), asset.text("name"));
}

}  // namespace

void LevelBuilder::start() {
    // Has to come first, since assetPackage collects the pictures from _elements.
    readElements();
    AssetManager::getInstance().loadAssetFiles(assetPackage(),
                                               whileAlive(this, [this] { createEntities(); }));
}

void LevelBuilder::readElements() {
    const int editor = MissionManager::EDITOR_GREYBOX_CHAPTER;
    for (int chapter : {0, 1, 2, 3, 4, editor}) {
        // Elements are picked by the chapter they were saved with, but may be defined by another.
        // With a chapterSwitch of 3, those of the editor's chapter take their definitions from
        // chapter 3, and their records say 3 too.
        const int definitions =
            chapter == editor && _settings.chapterSwitch != 0 ? _settings.chapterSwitch : chapter;
        for (const char* kind : {"Entity", "Sprite"}) {
            for (const Xml& element : _document.children(kind)) {
                if (element.integer("chapter") != chapter) continue;
                // Only accepted records count toward the limit. When it is reached, reading ends
                // for all chapters, and what was read so far is still built.
                if (_elements.size() == MAX_ELEMENTS)
                    return Log::warn("LevelBuilder", "a level has more objects than any may have");
                const Record record = recordOf(element, definitions);
                if (!record.isEmpty()) _elements.push_back({record, element.name() == "Sprite"});
            }
        }
    }
}

Record LevelBuilder::recordOf(const Xml& element, int chapter) const {
    const std::string category = element.attribute("CATEGORY");
    const Record definition = ChapterObjects::record(chapter, category);
    Record record = saidByLevel(element);
    record.set("chapter", chapter);
    // Adds only what the level left unsaid, so the level's values win over the definition's.
    record.addMissing(definition);
    if (definition.isEmpty() || !StoredObjects::isStored(record.text("type"), category)) {
        Log::warn("LevelBuilder", "a level can't hold \"" + category + "\"");
        return {};
    }

    const Point position = place(element, "x", "y"), start = place(element, "startingX", "startingY");
    record.set("x", position.x);
    record.set("y", position.y);
    // place gives a point for absent attributes too, so a start is written only where the record
    // has both coordinates.
    if (record.has("startingX") && record.has("startingY")) {
        record.set("startingX", start.x);
        record.set("startingY", start.y);
    }
    return record;
}

std::vector<AssetFile> LevelBuilder::assetPackage() const {
    std::vector<AssetFile> files;
    for (const Element& element : _elements) addAssetFiles(files, element.record);
    addAssetFiles(files, _world->mapOperations()->background());
    return files;
}

void LevelBuilder::createEntities() {
    // A prefab is put into a world that has its own background.
    if (!_settings.isPrefab) _world->mapOperations()->createBackground();
    for (const Element& element : _elements) {
        const Record& record = element.record;
        Entity* entity = nullptr;
        if (element.isDrawnOnly) {
            entity = _world->renderManager()->createRenderEntity(record, nullptr);
        } else {
            entity = _world->entityManager()->createEntity(record);
        }
        if (!entity) continue;
        _entities.push_back(entity);
        // Entered even when the number is -1, because builtAt takes an object for this document's
        // own by its key here.
        _objectSets[entity] = setNumber(record.integer("objectSet", -1));
    }
    AnimEngine& animations = AnimEngine::getInstance();
    // Listening starts before the check, which may send the event at once when nothing is left to
    // load.
    OrvoEventListener::addEventListener(&animations, AnimEngine::ANIMENGINE_ALL_OBJECTS_LOADED,
                                        on<&LevelBuilder::onAnimationsLoaded>(this));
    animations.checkIfAllObjectDataLoaded();
}

void LevelBuilder::onAnimationsLoaded(Event& event) {
    // Removed first, so that a later loading of other objects doesn't build the connections again.
    OrvoEventListener::removeEventListener(&AnimEngine::getInstance(), event.type,
                                           on<&LevelBuilder::onAnimationsLoaded>(this));
    // Keeps the builder alive to the end of this method, even if one of the calls below lets go of
    // the last other reference.
    const Ref<LevelBuilder> alive = this;
    createAirTunnels();
    createGombles();
    createTranslations();
    if (_world->state() != World::STATE_EDITOR && !_settings.isPrefab) {
        _world->loadWalls();
        _world->setState(World::STATE_PLAY);
    }
    createObjectSets();
    _world->entityManager()->attachPegs();

    _world->setMapLoaded(true);
    if (_world->state() != World::STATE_EDITOR && !_settings.isPrefab) _world->session().onBuilt();
    _world->mapOperations()->endBuild();
}

void LevelBuilder::createAirTunnels() {
    std::set<const Fan*> done;  // several may stand at one place
    for (const Xml& element : _document.children("AirTunnel")) {
        const Point handle = place(element, "areaLimitX", "areaLimitY");
        const Point base = place(element, "fanBaseX", "fanBaseY");
        for (PhysicEntity* entity : builtAt(base)) {
            auto* fan = as<Fan>(entity);
            // insert tells whether the fan is new. With two fans at one place, the first tunnel
            // takes one and the second tunnel the other.
            if (!fan || !fan->airTunnel() || !done.insert(fan).second) continue;
            fan->airTunnel()->createMovingPoint(handle * (1 / _world->physicsScale()));
            fan->recalculateAirSize();
            fan->airTunnel()->updateAir();
            break;
        }
    }
}

void LevelBuilder::createGombles() {
    for (const Xml& element : _document.children("Gomble")) {
        const int firstSet = setNumber(element.integer("objectSetFirst", -1));
        const int secondSet = setNumber(element.integer("objectSetSecond", -1));
        Peg* first = findPeg(place(element, "firstPegX", "firstPegY"), firstSet, secondSet);
        // Has to happen before the second search: findPeg passes over active pegs, so two ends at
        // the same place can't both find this one.
        if (first) first->setActive(true);  // also when it finds no partner
        Peg* second = findPeg(place(element, "secondPegX", "secondPegY"), firstSet, secondSet);
        if (second) second->setActive(true);
        if (!first || !second) continue;
        Gomble* band = _world->entityManager()->createGomble(first, second, _world->chapter());
        first->setGomble(band);
        second->setGomble(band);
    }
}

std::vector<PhysicEntity*> LevelBuilder::builtAt(Point pixels, const std::string& type) const {
    std::vector<PhysicEntity*> found = _world->entityManager()->getPhysicEntityByPosition(pixels, type);
    std::erase_if(found, [this](const PhysicEntity* entity) { return !_objectSets.contains(entity); });
    return found;
}

// Gives the first inactive peg at the place that is in either set. With the sets 2 and -1, a peg
// of set 2 fits and so does one without a set; with -1 twice, the set doesn't matter.
Peg* LevelBuilder::findPeg(Point pixels, int firstSet, int secondSet) const {
    // All of a prefab is one set, whatever numbers it was saved with.
    const bool anySet = _settings.isPrefab || (firstSet == -1 && secondSet == -1);
    for (PhysicEntity* entity : builtAt(pixels, EntityLibrary::PEG)) {
        auto* peg = as<Peg>(entity);
        if (!peg || peg->isActive()) continue;
        if (anySet || setOf(peg) == firstSet || setOf(peg) == secondSet) return peg;
    }
    return nullptr;
}

void LevelBuilder::createTranslations() {
    const double scale = _world->physicsScale();
    // place gives zoomed pixels, so the threshold is zoomed too. At a zoom of 2 it is 10 pixels: a
    // rail of 4 design pixels measures 8, and its far end is put on home.
    const double threshold = TRANSLATION_THRESHOLD * _world->zoom();
    for (const Xml& element : _document.children("Translation")) {
        const Point home = place(element, "secondExtremityX", "secondExtremityY");
        Point far = place(element, "firstExtremityX", "firstExtremityY");
        const bool isTooShort =
            std::abs(far.x - home.x) <= threshold && std::abs(far.y - home.y) <= threshold;
        if (isTooShort) far = home;
        InteractiveElement* slider = findSlidingElement(home, setNumber(element.integer("objectSet", -1)));
        if (!slider) continue;

        TranslationBar* bar = slider->translationBar();
        bar->setExtremity1(far * (1 / scale));
        bar->setExtremity2(home * (1 / scale));
        bar->createMovingPoint(bar->extremity1());
        bar->updateTranslationBar();
        slider->recalculateLimits();
        // Comes after the search, which looks for the element at home, and after the rail is set,
        // as the home end is read from it.
        slider->applySavedPosition();
        // A twin made here is not in _objectSets, so no later rail of the document can be given to
        // it.
        slider->checkMirror();
        // The next rail at this place then goes to another element.
        slider->setTranslationAttached(true);
    }
}

InteractiveElement* LevelBuilder::findSlidingElement(Point pixels, int set) const {
    const bool anySet = _settings.isPrefab || set == -1;
    InteractiveElement* other = nullptr;
    for (PhysicEntity* entity : builtAt(pixels)) {
        auto* element = as<InteractiveElement>(entity);
        if (!element || !element->translationBar() || element->translationAttached()) continue;
        // The right set wins at once. Otherwise the first free element is kept as second choice,
        // and given only when the set doesn't matter.
        if (setOf(element) == set) return element;
        if (anySet && !other) other = element;
    }
    return other;
}

int LevelBuilder::setOf(const Entity* entity) const {
    const auto found = _objectSets.find(entity);
    return found == _objectSets.end() ? -1 : found->second;
}

// One set for each number, also for one that nobody has: the numbers stay as they were.
void LevelBuilder::createObjectSets() {
    // A prefab has its one set from the beginning, even if none of its objects could be made.
    std::vector<std::vector<Entity*>> sets(_settings.isPrefab ? 1 : 0);
    for (const Weak<Entity>& entity : _entities) {
        if (!entity) continue;
        const int number = _settings.isPrefab ? 0 : setOf(entity.get());
        if (_settings.isPrefab) entity->setObjectSetSubgroupIndex(-1);  // that was of another set
        if (number < 0) continue;
        // Gaps are filled with empty sets: if only 0 and 3 are used, four sets are made, and 3
        // keeps its index.
        if (sets.size() <= size_t(number)) sets.resize(size_t(number) + 1);
        sets[size_t(number)].push_back(entity.get());
    }
    for (const auto& members : sets) _world->editorManager()->createEditorObjectSet(members);
}

Point LevelBuilder::place(const Xml& element, const char* x, const char* y) const {
    const Point design{double(element.integer(x)), double(element.integer(y))};
    // A prefab's points are only scaled, while a level's go through the world's own conversion.
    // The translation is in pixels and is added last: for a prefab, (10, 20) at a zoom of 1.5 with
    // a translation of (100, 0) gives (115, 30).
    const Point pixels = _settings.isPrefab ? design * _world->zoom() : _world->applyZoomToPosition(design);
    return pixels + _settings.translation;
}
