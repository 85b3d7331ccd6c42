/*
 * A level thing is shown by a sprite that holds one picture, either a still one or that of an
 * animation object. reloadAssets builds animation, parts and picture from a record, and
 * setReadyToDisplay then tells the render manager. setPosition stores the resting place in
 * _naturalPosition and createImage the resting size in _naturalSize; shifts and scales start from
 * these, so they don't pile up. Positions come in level units and are turned into pixels for the
 * sprite.
 */
#include "level/render_entity.h"

#include "animation/anim_engine.h"
#include "animation/animation_constants.h"
#include "assets/asset_manager.h"
#include "engine/gomble_engine.h"
#include "engine/orvo_event_listener.h"
#include "level/chapter_objects.h"
#include "level/character.h"
#include "level/collision_manager.h"
#include "level/entity_library.h"
#include "level/graphic_engine.h"
#include "level/interactive_element.h"
#include "level/level_element.h"
#include "level/object_library.h"
#include "level/render_manager.h"
#include "level/smoker.h"
#include "level/world.h"

using namespace AnimationConstants;

namespace {

constexpr int EFFECT_LAYER = 2;

GraphicEngine* graphicEngine() {
    return engine().WorldGraphicEngine();
}

}  // namespace

// A character's starts out ready, because reloadAssets makes no picture for it that could report
// so later. The others wait for setReadyToDisplay.
RenderEntity::RenderEntity(Point position, Point size, World* world, PhysicEntity* parent)
    : Entity(position, size, world), _parent(parent), _isReadyToDisplay(as<Character>(parent)) {
    _sprite->setMouseEnabled(false);
    _sprite->setMouseChildren(false);
}

void RenderEntity::cleanUp() {
    if (m_animEngineObject) {
        // A character's is shared by all characters that play the same member.
        if (isCharacter()) {
            m_animEngineObject->SetParentEntity(nullptr);
        } else {
            AnimEngine::getInstance().unregisterAnimEngineObject(m_animEngineObject.get());
        }
        m_animEngineObject = nullptr;
    }
    m_vSubObjects.clear();
    // The graphic engine has to let go of the mask while _mask still names it.
    if (GraphicEngine* graphics = graphicEngine()) graphics->removeMask(_mask.get());
    _sprite->setMask(nullptr);
    _mask = nullptr;
    _sprite->removeChildren();
    _sprite->graphics().clear();
    // Loading may still be going on, and its end must not reach an entity that has been cleaned
    // up.
    OrvoEventListener::removeEventListener(&AnimEngine::getInstance(),
                                           AnimEngine::ANIMENGINE_ALL_OBJECTS_LOADED,
                                           on<&RenderEntity::onAllObjectsLoaded>(this));
    Entity::cleanUp();
}

bool RenderEntity::isStored() const {
    // Of the background type, the one whose category is BACKGROUND itself doesn't count as
    // scenery.
    const bool isScenery = _type == EntityLibrary::BACKGROUND && _category != ObjectLibrary::BACKGROUND;
    return _type == EntityLibrary::BAR || isScenery;
}

void RenderEntity::write(LevelElement element) const {
    element.add("chapter", chapter());
    element.addPlace("x", "y", position());
    element.addStretched(ChapterObjects::definition(chapter(), _category), size());
    // The angle is cut to whole degrees: 44.9 is written as 44.
    element.add("angle", int(_sprite->rotation()));
    writeObjectSet(element);
}

bool RenderEntity::isCharacter() const {
    return _type == EntityLibrary::CHARACTER;
}

// The animation comes before the parts, since theirs are attached to it, and before the picture,
// which it may supply. A character gets only its parts here.
void RenderEntity::reloadAssets(const Record& record) {
    if (!isCharacter()) reloadAnimation(record);
    reloadSubObjects(record);
    if (!isCharacter()) createGraphics();
}

void RenderEntity::reloadAnimation(const Record& record) {
    AnimEngine& animations = AnimEngine::getInstance();
    animations.unregisterAnimEngineObject(m_animEngineObject.get());
    m_animEngineObject = nullptr;
    // Without an animation object createGraphics falls back to the still picture.
    if (!record.has("animObject")) return;
    m_animEngineObject = animations.registerAnimEngineObject(record.text("animObject"));
    // Listening starts before loading does, so that an end reported during the call isn't missed.
    OrvoEventListener::addEventListener(&animations, AnimEngine::ANIMENGINE_ALL_OBJECTS_LOADED,
                                        on<&RenderEntity::onAllObjectsLoaded>(this));
    m_animEngineObject->startAssetsLoad();
}

void RenderEntity::reloadSubObjects(const Record& record) {
    // The old parts are set aside, so the list holds only new ones while it is filled. They are
    // deleted once the new ones exist.
    const std::vector<RenderEntitySubObject> before = std::exchange(m_vSubObjects, {});
    for (const Record& part : record.record("subObjects").list("subObject")) {
        Record child = ChapterObjects::record(chapter(), part.text("ATTRIBUTE_CATEGORY"));
        if (child.isEmpty()) continue;
        // Offsets in the record are design pixels: 10 at a zoom of 0.5 is stored as 5. setPosition
        // therefore doesn't apply the zoom to them again.
        const Point offset = Point{part.number("offsetX"), part.number("offsetY")} * world()->zoom();
        // These are pixels, which createRenderEntity converts to level units.
        child.set("x", _naturalPosition.x + offset.x);
        child.set("y", _naturalPosition.y + offset.y);
        child.set("angle", _sprite->rotation());
        RenderEntity* entity = world()->renderManager()->createRenderEntity(child, nullptr);
        if (!entity) continue;
        m_vSubObjects.push_back({entity, offset});
        if (m_animEngineObject && entity->m_animEngineObject)
            m_animEngineObject->attachSubObject(entity->m_animEngineObject.get());
    }
    for (const RenderEntitySubObject& part : before) {
        world()->renderManager()->deleteRenderEntity(part.m_myRenderEntity.get());
    }
}

// A still picture is ready at once, while an animated one is reported by onAllObjectsLoaded.
void RenderEntity::createGraphics() {
    if (m_animEngineObject) {
        m_animEngineObject->SetParentEntity(this);
        createImage(m_animEngineObject->getBitmap());
    } else {
        createImage(AssetManager::getInstance().ImportAsset(_assetName));
    }
    // An effect that has begun waits for nobody.
    if (!m_animEngineObject || _type == FX_ENTITY_TYPE) setReadyToDisplay();
}

void RenderEntity::createImage(Ref<Bitmap> image) {
    _image = image;
    // applyScaling reads the natural size, so this has to be set first. At scale 1 it then fits
    // the picture to the entity's size and centres it on the sprite.
    _naturalSize = size();
    _naturalPosition = {_sprite->x(), _sprite->y()};
    applyScaling(1, 1);
    _sprite->removeChildren();
    _sprite->addChild(image);
}

void RenderEntity::onAllObjectsLoaded(Event& event) {
    // The listener serves for one report only and takes itself off.
    OrvoEventListener::removeEventListener(&AnimEngine::getInstance(), event.type,
                                           on<&RenderEntity::onAllObjectsLoaded>(this));
    setReadyToDisplay();
}

void RenderEntity::setReadyToDisplay() {
    _isReadyToDisplay = true;
    world()->renderManager()->isReadyToDisplay();
}

AssetFile RenderEntity::getAssetFile(int chapter) const {
    const Record record = getAssetDescriptor(chapter);
    return {record.text("assetPath"), record.text("name")};
}

Record RenderEntity::getAssetDescriptor(int chapter) const {
    Record record = ChapterObjects::record(chapter, _category);
    if (record.has("assetPath"))
        record.set("assetPath", ChapterObjects::root(chapter) + record.text("assetPath"));
    return record;
}

// With 30 pixels to a unit, x = 2 and an unturned offset of 10 put the sprite at 70. The offset is
// turned by the present angle, so setAngle has to come first, and a new angle moves neither
// picture nor parts until this is called again. A shift from applyShift is lost here.
void RenderEntity::setPosition(Point position) {
    Entity::setPosition(position);
    const Point shown = position * physicsScale() + turned(_offset * world()->zoom(), angle());
    _sprite->setPosition(shown.x, shown.y);
    _naturalPosition = shown;
    if (m_animEngineObject) m_animEngineObject->SetNaturalPos(shown.x, shown.y);
    for (const RenderEntitySubObject& part : m_vSubObjects) {
        RenderEntity* entity = part.m_myRenderEntity.get();
        if (!entity) continue;
        // The angle goes first for a part too, as its own setPosition turns its offset by it.
        entity->setAngle(angle());
        entity->setPosition(position + turned(part.offset, angle()) * (1 / physicsScale()));
    }
}

double RenderEntity::angle() const {
    return _sprite->rotation() * DEGREES;
}

// Sprites count in degrees, callers in radians: pi / 2 becomes a rotation of 90.
void RenderEntity::setAngle(double radians) {
    _sprite->setRotation(radians / DEGREES);
}

Entity::Corners RenderEntity::corners() const {
    Corners corners = Entity::corners();
    for (Point& corner : corners) corner = corner * (1 / physicsScale());
    return corners;
}

void RenderEntity::setVisible(bool visible) {
    if (GraphicEngine* graphics = graphicEngine()) graphics->onVisibilityChange_RenderEntity(this, visible);
    _sprite->setVisible(visible);
    // A hidden picture also leaves the sprite. On the way back its parent is tested, so showing it
    // twice doesn't add it twice.
    if (_image && !visible) _sprite->removeChild(_image.get());
    if (_image && visible && _image->parent() != _sprite) _sprite->addChild(_image);
    for (const RenderEntitySubObject& part : m_vSubObjects) {
        if (part.m_myRenderEntity) part.m_myRenderEntity->setVisible(visible);
    }
}

void RenderEntity::addMask(double x, double y, double width, double height) {
    GraphicEngine* graphics = graphicEngine();
    // The former mask is taken from the graphic engine before its reference is replaced, or it
    // would stay registered there.
    if (graphics) graphics->removeMask(_mask.get());
    _mask = make<Sprite>();
    _mask->graphics().beginFill(0);
    _mask->graphics().drawRect(0, 0, width, height);
    // Place and angle are taken over once, so after a move the mask has to be made anew. The
    // offset runs along the screen's axes, and only the rectangle itself is turned.
    _mask->setPosition(_sprite->x() + x, _sprite->y() + y);
    _mask->setRotation(_sprite->rotation());
    if (graphics) graphics->addMask(_mask);
    _sprite->setMask(_mask.get());
}

void RenderEntity::animate(const std::string& event) {
    AnimEngine::getInstance().setAnimObjectEvent(m_animEngineObject.get(), event);
}

void RenderEntity::pauseAnims(bool pause) {
    animate(pause ? EVENT_CONTROL_TYPE_PAUSE : EVENT_CONTROL_TYPE_UNPAUSE);
}

void RenderEntity::applyAlpha(double alpha) {
    _sprite->setAlpha(alpha);
    _image->setAlpha(alpha);
}

// A picture 100 wide at scale 0.5 becomes 50 wide and starts at -25, so it shrinks towards its
// middle.
void RenderEntity::applyScaling(double scaleX, double scaleY) {
    const double width = _naturalSize.x * scaleX, height = _naturalSize.y * scaleY;
    _image->setWidth(width);
    _image->setHeight(height);
    _image->setPosition(-width / 2, -height / 2);
}

void RenderEntity::applyShift(double x, double y) {
    _sprite->setPosition(_naturalPosition.x + x, _naturalPosition.y + y);
}

// For an interactive element the degrees are added, 30 and 5 making 35, so calls add up unless its
// angle is set in between. For the rest they replace the rotation.
void RenderEntity::applyRotation(double degrees) {
    // An element that moves is turned by itself already.
    _sprite->setRotation(as<InteractiveElement>(parent()) ? _sprite->rotation() + degrees : degrees);
}

void RenderEntity::handleAnimEvent(const std::string& name) {
    if (name == "goo_fade_in") {
        if (auto* smoker = as<Smoker>(parent())) smoker->restoreGoo();
    } else if (name == "teleport_enter_finished" && m_animEngineObject) {
        animate(EVENT_TYPE_CLEAR_ALL_ANIMATIONS);
        animate("teleport_exit");
    } else if (name == "teleport_enter_finished" || name == "teleport_exit_finished") {
        world()->collisionManager()->teleportEnded();
    }
}

bool RenderEntity::isLinked() const {
    return _parent && !_parent->linkId().empty();
}

AnimTarget* RenderEntity::linkedEntity() const {
    // The link names the other physical entity, whose drawing is then searched by that id. Null
    // means that there is no link or that the partner isn't drawn.
    return isLinked() ? world()->renderManager()->getRenderEntityByParentId(_parent->linkId()) : nullptr;
}

AnimTarget* RenderEntity::characterEntity() const {
    return world()->renderManager()->CharacterRenderEntity();
}

void RenderEntity::addEffect(AnimEngineObject* effect, double width, double height) {
    Record record;
    // The position goes back to pixels, because createRenderEntity divides by the physics scale.
    // Width and height are multiplied by the zoom there.
    record.set("x", position().x * physicsScale());
    record.set("y", position().y * physicsScale());
    record.set("width", width);
    record.set("height", height);
    record.set("angle", _sprite->rotation());
    record.set("type", FX_ENTITY_TYPE);
    record.set("name", FX_ENTITY_NAME);
    record.set("layer", EFFECT_LAYER);
    RenderEntity* entity = world()->renderManager()->createRenderEntity(record, nullptr);
    entity->m_animEngineObject = effect;
    // Creation has already given the entity a still picture, as the record names no animation.
    // This second call replaces it with the effect's.
    entity->createGraphics();
}

// Deletion is left to the render manager's next pass, so the entity outlives this call, which may
// come from its own animation.
void RenderEntity::removeEffect() {
    setVisible(false);
    world()->renderManager()->deletionList().push_back(this);
}
