/*
 * Walks the lists of the world and appends an element for each thing worth storing to one root.
 * Positions pass through writePoint(), which makes whole design pixels of them, counted from
 * _translation. A prefab learns that origin from the first entity it stores, so entities must be
 * written before sprites, translations and gombles. Root and origin stay in the writer, so one
 * writer serves one write().
 */
#include "world/level_writer.h"

#include "editor/editor_manager.h"
#include "objects/air_tunnel.h"
#include "objects/fan.h"
#include "objects/gomble.h"
#include "objects/interactive_element.h"
#include "objects/moving_point.h"
#include "objects/peg.h"
#include "platform/numbers.h"
#include "world/entity_library.h"
#include "world/entity_manager.h"
#include "world/object_library.h"
#include "world/render_manager.h"
#include "world/stored_objects.h"
#include "world/translation_bar.h"
#include "world/world.h"

namespace {

void add(Xml& element, const char* name, int number) {
    element.append(name, std::to_string(number));
}

// An element that slides by itself is stored at home, and what it carries with it.
Point storedPosition(const PhysicEntity& entity) {
    if (const auto* peg = as<const Peg>(&entity)) {
        const InteractiveElement* carrier = peg->attachedEntity();
        // Only a carrier that is automated and has a bar shifts its peg; on another one the peg is
        // stored where it is.
        const bool slidesAlone = carrier && carrier->isAutomated() && carrier->translationBar();
        if (!slidesAlone) return peg->position();
        // Keeps the peg's distance to its carrier. With the bar's end at 10, the carrier now at 14
        // and the peg at 15, the peg is stored at 10 + 15 - 14 = 11.
        return carrier->translationBar()->extremity2() + peg->position() - carrier->position();
    }
    // A bar is enough here, even if the element isn't automated; writeEntity() then stores its
    // present place as well.
    const auto* element = as<const InteractiveElement>(&entity);
    return element && element->translationBar() ? element->translationBar()->extremity2() : entity.position();
}

bool isStored(const PhysicEntity& entity) {
    const auto* element = as<const InteractiveElement>(&entity);
    // Of a mirrored pair only the source is stored.
    const bool isCopy = element && element->isMirror() && !element->isSource();
    return !isCopy && StoredObjects::isStored(entity.type(), entity.category());
}

}  // namespace

// For a prefab the given translation is ignored; the -1 values only hold the place until
// writeEntity() finds the origin.
LevelWriter::LevelWriter(const World& world, bool isPrefab, Point translation)
    : _world(world),
      _isPrefab(isPrefab),
      _translation(isPrefab ? Point{-1, -1} : translation),
      _hasOrigin(!isPrefab),
      _root(Xml::create(isPrefab ? "Prefab" : "World")) {}

Xml LevelWriter::write(const std::string& levelName) {
    if (!levelName.empty()) _root.append("LevelName").append("name", levelName);
    const RenderEntity* background = _world.renderManager()->getBackground();
    if (!_isPrefab && background) _root.append("Background").append("name", background->assetName());

    EntityManager* entities = _world.entityManager();
    for (const Ref<PhysicEntity>& entity : entities->entityList()) {
        if (isStored(*entity)) writeEntity(*entity);
        // Asked apart from isStored(), because the tunnel has an element of its own.
        if (as<Fan>(entity)) writeAirTunnel(*entity);
    }
    for (const Ref<RenderEntity>& entity : _world.renderManager()->drawList()) {
        if (entity->type() == EntityLibrary::BAR) writeSprite(*entity);
    }
    for (const Ref<TranslationBar>& bar : entities->translationList()) writeTranslation(*bar);
    for (const Ref<Gomble>& band : entities->gombleList()) {
        // A band needs both pegs; one that hangs on a single peg is left out.
        if (band->firstPeg() && band->secondPeg()) writeGomble(*band->firstPeg(), *band->secondPeg());
    }
    return _root;
}

void LevelWriter::writeEntity(const PhysicEntity& entity) {
    const Point position = storedPosition(entity);
    // The exchange gives the old value and sets the flag, so only the first entity of a prefab
    // comes in here. It must happen before the first writePoint(), which subtracts the origin.
    if (!std::exchange(_hasOrigin, true)) {
        const Point origin = position * _world.physicsScale();
        // Cut to whole pixels: 103.5 becomes 103.
        _translation = {std::trunc(origin.x), std::trunc(origin.y)};
    }
    Xml element = _root.append("Entity");
    element.setAttribute("CATEGORY", entity.category());
    add(element, "chapter", entity.chapter());
    writePoint(element, "x", "y", position);
    const auto* slider = as<const InteractiveElement>(&entity);
    // For a slider that is moved by hand, x and y hold the end of its bar, and these two hold
    // where it stands now.
    if (slider && slider->translationBar() && !slider->isAutomated())
        writePoint(element, "startingX", "startingY", entity.position());
    if (entity.category() == ObjectLibrary::TELEPORT_DEATH_ZONE) {
        // From units to design pixels: a size of 4 with a scale of 30 and a zoom of 0.5 gives 4 *
        // 60 = 240.
        const Point size = entity.size() * (_world.physicsScale() / _world.zoom());
        add(element, "width", roundHalfUp(size.x));
        add(element, "height", roundHalfUp(size.y));
    }
    add(element, "angle", roundHalfUp(entity.angle() / DEGREES));
    if (!entity.id().empty()) element.append("id", entity.id());
    if (!entity.linkId().empty()) element.append("linkID", entity.linkId());
    writeSet(element, entity);
}

void LevelWriter::writeAirTunnel(const PhysicEntity& fan) {
    const AirTunnel* tunnel = as<const Fan>(&fan)->airTunnel();
    // A tunnel without a move spot has no limit to store.
    if (!tunnel || !tunnel->moveSpot()) return;
    const Xml element = _root.append("AirTunnel");
    writePoint(element, "areaLimitX", "areaLimitY", tunnel->moveSpot()->position());
    writePoint(element, "fanBaseX", "fanBaseY", fan.position());
}

void LevelWriter::writeSprite(const RenderEntity& entity) {
    Xml element = _root.append("Sprite");
    element.setAttribute("CATEGORY", entity.category());
    add(element, "chapter", entity.chapter());
    writePoint(element, "x", "y", entity.position());
    // The cast cuts towards zero, so 44.9 is stored as 44, while the angle of an entity is
    // rounded.
    add(element, "angle", int(entity.sprite()->rotation()));
    writeSet(element, entity);
}

void LevelWriter::writeTranslation(TranslationBar& bar) {
    // The bar doesn't know its set, so it is taken from the element that slides on it; -1 stays
    // when there is none.
    int set = -1;
    for (const Ref<PhysicEntity>& entity : _world.entityManager()->entityList()) {
        const auto* element = as<InteractiveElement>(entity);
        if (element && element->translationBar() == &bar) set = setOf(element);
    }
    Xml element = _root.append("Translation");
    add(element, "objectSet", set);
    writePoint(element, "firstExtremityX", "firstExtremityY", bar.extremity1() - bar.reducingFactor());
    writePoint(element, "secondExtremityX", "secondExtremityY", bar.extremity2());
}

void LevelWriter::writeGomble(const Peg& first, const Peg& second) {
    Xml element = _root.append("Gomble");
    add(element, "objectSetFirst", setOf(first.attachedEntity()));
    add(element, "objectSetSecond", setOf(second.attachedEntity()));
    // The same storedPosition() as in the pegs' own elements, so both ends of the band agree with
    // them even while a carrier slides.
    writePoint(element, "firstPegX", "firstPegY", storedPosition(first));
    writePoint(element, "secondPegX", "secondPegY", storedPosition(second));
}

void LevelWriter::writeSet(Xml element, const Entity& entity) const {
    if (entity.objectSet()) add(element, "objectSet", setOf(&entity));
    if (entity.objectSetSubgroupIndex() != -1)
        add(element, "objectSetSubgroupIndex", entity.objectSetSubgroupIndex());
}

// Gives -1 for no entity, such as the carrier of a peg that is attached to nothing.
int LevelWriter::setOf(const Entity* entity) const {
    return entity ? _world.editorManager()->getObjectSetID(entity->objectSet()) : -1;
}

void LevelWriter::writePoint(Xml element, const char* x, const char* y, Point point) const {
    // The translation is in screen pixels, so it goes off before the zoom is undone. For a prefab,
    // 10 units at a scale of 30 less an origin of 60 are 240 pixels, and a zoom of 0.5 makes 480
    // of them.
    const Point pixels = point * _world.physicsScale() - _translation;
    const Point design = _isPrefab ? pixels * (1 / _world.zoom()) : _world.revertZoomFromPosition(pixels);
    add(element, x, roundHalfUp(design.x));
    add(element, y, roundHalfUp(design.y));
}
