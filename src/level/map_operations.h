#pragma once

#include "level/level_builder.h"
#include "platform/event.h"
#include "platform/geometry.h"
#include "platform/xml.h"

#include <deque>
#include <string>

class World;

// The level's document: read into the running world, and written from it. It raises
// LOADING_GATE_PASSED_READY_TO_PLAY when a build has ended.
class MapOperations final : public EventDispatcher {
public:
    explicit MapOperations(World* world) : _world(world) {}

    // The document written last, or the one that loadMap() builds.
    const Xml& xmlData() const { return _xmlData; }
    void setXmlData(const Xml& document) { _xmlData = document; }
    const std::string& levelName() const { return _levelName; }
    int backgroundChapter() const;  // whose background the document names
    Record background() const;      // a chapter has one for each of its acts, the first for other levels

    // False when it holds objects of a chapter that this game doesn't know.
    bool isMapPlayable() const { return isPlayable(_xmlData); }
    static bool isPlayable(const Xml& document);

    // The pixels are added to every position. A prefab joins the objects that are there,
    // after what is still being built; a chapter to switch to replaces the editor's own.
    // A level takes the place of all that still waits for its pictures.
    void loadMap(bool isPrefab, Point translation, int chapterSwitch = 0);

    void endBuild();  // the builder is done: the next prefab's turn
    void endLoad();   // forgets all builds, and what they still wait for

    // A prefab counts its positions from its first object. The name may be empty.
    void saveMap(bool isPrefab, Point translation, const std::string& levelName = {});

    void createBackground();

private:
    World* _world;
    Xml _xmlData;
    std::string _levelName;
    std::deque<Ref<LevelBuilder>> _builders;  // the first one is at work
};
