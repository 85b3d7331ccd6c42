/*
 * Turns a running world into an XML tree. write() first settles the point from which places count
 * and puts it with the world into a LevelArea, which goes along with each LevelElement. Then it
 * walks the entities, the drawn objects, the bars and the bands, and hands each one that qualifies
 * an element to fill in itself. The world is only read, so the lists keep their order in the
 * document.
 */
#include "level/level_writer.h"

#include "level/entity_manager.h"
#include "level/fan.h"
#include "level/gomble.h"
#include "level/level_element.h"
#include "level/render_manager.h"
#include "level/translation_bar.h"
#include "level/world.h"

namespace {

// Without an object of its own, a prefab has nothing to count from.
Point originOfPrefab(const World& world) {
    // The first stored entity in list order is the origin; its place is in units, and the scale
    // makes pixels of it.
    for (const Ref<PhysicEntity>& entity : world.entityManager()->entityList()) {
        if (entity->isStored()) return entity->storedPosition() * world.physicsScale();
    }
    return {-1, -1};
}

// Of the element that slides on it.
int setNumber(const World& world, const TranslationBar& bar) {
    // Stays -1 when nothing slides on the bar. The loop doesn't stop at a match, so of several
    // elements the last in the list gives the number.
    int number = -1;
    for (const Ref<PhysicEntity>& entity : world.entityManager()->entityList()) {
        const auto* element = as<InteractiveElement>(entity);
        if (element && element->translationBar() == &bar) number = element->objectSetNumber();
    }
    return number;
}

}  // namespace

Xml LevelWriter::write(const World& world, bool isPrefab, Point offset, const std::string& levelName) {
    const LevelArea area{world, isPrefab, isPrefab ? originOfPrefab(world) : offset};
    Xml root = Xml::create(isPrefab ? "Prefab" : "World");
    const auto append = [&](const char* name) { return LevelElement(root.append(name), area); };
    const auto appendObject = [&](const char* name, const std::string& category) {
        Xml element = root.append(name);
        element.setAttribute("CATEGORY", category);
        return LevelElement(element, area);
    };

    // Left out when empty: loadMap() then takes the default name from the localized texts.
    if (!levelName.empty()) root.append("LevelName").append("name", levelName);
    const RenderEntity* background = world.renderManager()->getBackground();
    if (!isPrefab && background) append("Background").add("name", background->assetName());

    for (const Ref<PhysicEntity>& entity : world.entityManager()->entityList()) {
        if (entity->isStored()) entity->write(appendObject("Entity", entity->category()));
        // A fan's air tunnel gets an element of its own, beside the fan's Entity, and only once it
        // has a move spot. The tests run in this order because each pointer is needed for the
        // next.
        const auto* fan = as<Fan>(entity);
        if (fan && fan->airTunnel() && fan->airTunnel()->moveSpot()) fan->writeAir(append("AirTunnel"));
    }
    for (const Ref<RenderEntity>& entity : world.renderManager()->drawList()) {
        if (entity->isStored()) entity->write(appendObject("Sprite", entity->category()));
    }
    for (const Ref<TranslationBar>& bar : world.entityManager()->translationList()) {
        LevelElement element = append("Translation");
        element.add("objectSet", setNumber(world, *bar));
        bar->write(element);
    }
    for (const Ref<Gomble>& band : world.entityManager()->gombleList()) {
        // A band that still lacks one of its pegs isn't written.
        if (band->firstPeg() && band->secondPeg()) band->write(append("Gomble"));
    }
    return root;
}
