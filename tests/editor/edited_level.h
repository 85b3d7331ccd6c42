/*
 * Drives the level editor in tests as an author would: opens a level, places pieces, drags and
 * taps with the pointer, saves, and looks entities up by category. Positions go out through
 * pixels() and come back through design(), so a test can reckon in design pixels whatever the zoom
 * and offset. Placing and dragging run frames before they return, so the next line sees their
 * result.
 */
#pragma once

#include "editor/editor_mouse_context.h"
#include "editor/editor_world.h"
#include "level/level_fixture.h"
#include "workshop/random_builder.h"

// A level that is open in the editor, without the palette round it. Places are design pixels
// of the level.
struct EditedLevel : LevelFixture {
    explicit EditedLevel(const App::Settings& screen = {}) : LevelFixture(screen) {
        // The flag is static and outlives a test; left on, it would make a later tap delete what
        // it hits.
        MouseManager::overTrash = false;
        engine->EngineMouseManager()->setEditorContext(make<EditorMouseContext>(&world()));
    }
    ~EditedLevel() { MouseManager::overTrash = false; }

    void open(const std::string& elements) { openInEditor(Xml::parse("<World>" + elements + "</World>")); }

    // A piece of the palette, in the middle.
    void place(const std::string& piece) {
        loadPrefab(world(), "data/editor/editor_" + piece + ".xml", 1);
        waitForLevel();
        step(2);
    }
    // What an author has saved as one.
    void place(const Xml& prefab, Point middle) {
        world().mapOperations()->setXmlData(prefab);
        world().mapOperations()->loadMap(true, middle);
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

    Point pixels(Point design) const { return world().applyZoomToPosition(design) + world().areaOffset(); }
    Point design(const Entity& entity) const {
        // The inverse of pixels(): the position in physics units becomes screen pixels, loses the
        // area offset, then the zoom.
        return world().revertZoomFromPosition(entity.position() * world().physicsScale() -
                                              world().areaOffset());
    }
    // As a hand does it, over some frames.
    void drag(Point from, Point to) {
        app.pointers().press(pixels(from));
        for (int i = 1; i <= 8; ++i) {
            // The eighth step lands exactly on the target (8 / 8.0 is 1), so the release adds no
            // further movement.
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
            // The counter falls only on a match, as && stops at another category; which = 1 gives
            // the second match in list order.
            if (entity->category() == category && which-- == 0) return entity.get();
        }
        return nullptr;
    }
    size_t count(const std::string& category) {
        return size_t(std::ranges::count_if(entities().entityList(), [&](const Ref<PhysicEntity>& entity) {
            return entity->category() == category;
        }));
    }
};
