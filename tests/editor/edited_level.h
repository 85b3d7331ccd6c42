#pragma once

#include "world/level_fixture.h"

#include <set>

// A level that is open in the editor, without the palette round it. Places are design pixels
// of the level.
struct EditedLevel : LevelFixture {
    explicit EditedLevel(const App::Settings& screen = {})
        : LevelFixture(GombleEngine::STATE_EDITOR, screen) {
        MouseManager::overTrash = false;
    }
    ~EditedLevel() { MouseManager::overTrash = false; }

    void open(const std::string& elements) { openInEditor(Xml::parse("<World>" + elements + "</World>")); }

    // A piece of the palette, in the middle.
    void place(const std::string& piece) {
        world().loadPrefab("data/editor/editor_" + piece + ".xml", 1);
        waitForLevel();
        step(2);
    }

    // Linked things get new ids at each load.
    static Xml withoutIds(const Xml& saved) {
        Xml document = saved.copy();
        for (Xml& entity : document.children("Entity")) {
            for (const char* id : {"id", "linkID"}) entity.remove(entity.child(id));
        }
        return document;
    }
    Xml saved() {
        world().mapOperations()->saveMap(false, world().areaOffset());
        return withoutIds(world().mapOperations()->xmlData());
    }

    static std::string values(const Xml& element, const std::vector<const char*>& keys) {
        std::string text = element.name() + " " + element.attribute("CATEGORY");
        for (const char* key : keys) text += " " + element.text(key, "-");
        return text;
    }

    // All that a level says, in no order, whatever its sets are numbered. The editor shows no peppers.
    static std::vector<std::string> contents(const Xml& level) {
        std::vector<std::string> lines;
        std::map<int, std::set<std::string>> sets;
        for (const char* kind : {"Entity", "Sprite"}) {
            for (const Xml& element : level.children(kind)) {
                if (element.attribute("CATEGORY") == "red_pepper") continue;
                lines.push_back(values(element, {"chapter", "x", "y", "angle", "width", "height"}));
                if (element.child("objectSet")) sets[element.integer("objectSet")].insert(lines.back());
            }
        }
        for (const auto& [number, members] : sets) {
            lines.push_back("together");
            for (const std::string& member : members) lines.back() += ", " + member;
        }
        for (const Xml& element : level.children("AirTunnel"))
            lines.push_back(values(element, {"areaLimitX", "areaLimitY", "fanBaseX", "fanBaseY"}));
        for (const Xml& element : level.children("Translation"))
            lines.push_back(values(
                element, {"firstExtremityX", "firstExtremityY", "secondExtremityX", "secondExtremityY"}));
        for (const Xml& element : level.children("Gomble"))
            lines.push_back(values(element, {"firstPegX", "firstPegY", "secondPegX", "secondPegY"}));
        std::ranges::sort(lines);
        return lines;
    }

    Point pixels(Point design) const { return world().applyZoomToPosition(design) + world().areaOffset(); }
    Point design(const Entity& entity) const {
        return world().revertZoomFromPosition(entity.position() * world().physicsScale() -
                                              world().areaOffset());
    }
    // As a hand does it, over some frames.
    void drag(Point from, Point to) {
        app.pointers().press(pixels(from));
        for (int i = 1; i <= 8; ++i) {
            app.pointers().move(pixels(from + (to - from) * (i / 8.0)));
            step();
        }
        app.pointers().release(pixels(to));
        step();
    }
    void tap(Point place) {
        app.pointers().press(pixels(place));
        app.pointers().release(pixels(place));
        step();
    }
    PhysicEntity* find(const std::string& category, size_t which = 0) {
        for (const Ref<PhysicEntity>& entity : entities().entityList()) {
            if (entity->category() == category && which-- == 0) return entity.get();
        }
        return nullptr;
    }
};
