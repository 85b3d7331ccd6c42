#pragma once

#include "assets/asset_file.h"
#include "assets/record.h"
#include "level/entity.h"
#include "platform/event.h"
#include "platform/xml.h"

#include <unordered_map>
#include <vector>

class InteractiveElement;
class Peg;
class PhysicEntity;
class World;

// Builds one document into the world: it loads the pictures, makes the objects, waits
// until their animations are loaded, and ties together what belongs together. Each
// step may follow at once.
//
// Documents come from other players too: what they ask for is checked here.
class LevelBuilder final : public Object {
public:
    static constexpr size_t MAX_ELEMENTS = 600;  // ten times what a crowded level holds

    struct Settings {
        bool isPrefab = false;
        Point translation;      // whole pixels
        int chapterSwitch = 0;  // replaces the editor's own chapter; 0: none
    };
    LevelBuilder(World* world, Xml document, Settings settings)
        : _world(world), _document(std::move(document)), _settings(settings) {}

    void start();

private:
    struct Element {
        Record record;  // what the document says, completed by the definition
        bool isDrawnOnly;
    };
    void readElements();
    Record recordOf(const Xml& element, int chapter) const;  // empty when it can't be built
    std::vector<AssetFile> assetPackage() const;

    void createEntities();
    void onAnimationsLoaded(Event& event);

    void createAirTunnels();
    void createGombles();
    void createTranslations();
    void createObjectSets();
    // Of what this document has brought: at one place there may be older things.
    std::vector<PhysicEntity*> builtAt(Point pixels, const std::string& type = {}) const;
    Peg* findPeg(Point pixels, int firstSet, int secondSet) const;
    InteractiveElement* findSlidingElement(Point pixels, int set) const;
    int setOf(const Entity* entity) const;  // -1 for none

    // Where a point of the document lies, in pixels. Not rounded: things find each other
    // by it, and are saved where they were.
    Point place(const Xml& element, const char* x, const char* y) const;

    World* _world;
    Xml _document;
    Settings _settings;
    std::vector<Element> _elements;  // in the order in which they are made
    std::vector<Weak<Entity>> _entities;
    std::unordered_map<const Entity*, int> _objectSets;  // the document's numbers
};
