// Where a level lies on the screen, and what is put into it from definitions alone.

#include "animation/anim_engine_object.h"
#include "assets/asset_manager.h"
#include "engine/render_dimensions.h"
#include "level/chapter_objects.h"
#include "level/entity_manager.h"
#include "level/interactive_element.h"
#include "level/object_library.h"
#include "level/render_manager.h"
#include "level/world.h"
#include "platform/log.h"

using namespace RenderDimensions;

namespace {

constexpr double PIXELS_PER_UNIT = 30;  // of the design space

Point renderingSize() {
    return {double(getRenderingWidth()), double(getRenderingHeight())};
}

Record recordAt(const std::string& category, double x, double y, int chapter, int degrees) {
    Record record = ChapterObjects::record(chapter, category);
    // The empty record goes back to the caller, who must check it before creating anything.
    if (record.isEmpty()) {
        Log::warn("World", "chapter " + std::to_string(chapter) + " has no \"" + category + "\"");
        return record;
    }
    record.set("x", x);
    record.set("y", y);
    record.set("angle", degrees);
    return record;
}

}  // namespace

void World::computeZooms() {
    // The smaller ratio lets the design fit both ways: 2 across and 1.5 down give 1.5.
    _gameZoom = std::min(getGameWidthRatio(), getGameHeightRatio());
    _playerEditorZoom =
        NO_ZOOM_REQUIRED_EDITOR_SCALING_FACTOR * std::min(getEditorWidthRatio(), getEditorHeightRatio());
    // Taken from the game zoom alone, so units keep their size in pixels when the editor changes
    // the zoom. A game zoom of 1.5 makes 45 pixels to the unit.
    _physicsScale = PIXELS_PER_UNIT * _gameZoom;
}

// Animations move their parts by pixels of the design.
void World::setZoom(double zoom) {
    _zoom = AnimEngineObject::sLevelZoom = zoom;
}

Point World::applyZoomToPosition(Point design, double zoom) const {
    if (zoom == 0) zoom = _zoom;
    // Scales about the centre of the screen. With a width of 1000 and a zoom of 0.8, x = 0 lands
    // on 100 while 500 stays at 500.
    return renderingSize() * ((1 - zoom) / 2) + design * zoom;
}

Point World::revertZoomFromPosition(Point pixels) const {
    // Undoes applyZoomToPosition() for the current zoom only. The area offset that placeOnScreen()
    // adds is not taken off here.
    return (pixels - renderingSize() * ((1 - _zoom) / 2)) * (1 / _zoom);
}

Point World::areaOffset() const {
    // Depends on the state as well as the zoom, and the world bounds with it, so a value kept from
    // the editor does not hold in play.
    if (_state == STATE_EDITOR) return {double(getEditorXOffset(_zoom)), double(getEditorYOffset(_zoom))};
    return {double(getGameXOffset(_zoom)), double(getGameYOffset(_zoom))};
}

Point World::placeOnScreen(Point design) const {
    return applyZoomToPosition(design) + areaOffset();
}

Point World::cornerOfWorld(Point design) const {
    return placeOnScreen(design) * (1 / _physicsScale);
}

World::Bounds World::worldBoundsX() const {
    // Opposite corners of the design space, taken to the screen and then to units.
    return {cornerOfWorld({}).x, cornerOfWorld({NO_ZOOM_REQUIRED_WIDTH, 0}).x};
}

World::Bounds World::worldBoundsY() const {
    return {cornerOfWorld({}).y, cornerOfWorld({0, NO_ZOOM_REQUIRED_HEIGHT}).y};
}

bool World::isWithinWorldBounds(Point position, const Entity::Extents& extents) const {
    // Touching the edge counts as inside, and so does a rounding error of up to 0.0001 beyond it.
    const auto atLeast = [](double a, double b) { return a >= b || isNumberEqual(a, b); };
    const Bounds x = worldBoundsX(), y = worldBoundsY();
    return atLeast(position.x - extents.left, x[0]) && atLeast(x[1], position.x + extents.right) &&
           atLeast(position.y - extents.top, y[0]) && atLeast(y[1], position.y + extents.bottom);
}

// They stand outside the play area by the width of the character and a half; the one
// below by its width.
void World::loadWalls() {
    const double character = ChapterObjects::definition(0, ObjectLibrary::CHARACTER).number("width");
    const Point area = renderingSize();
    // The wall comes by value, so the record in the loop keeps its own side and place. One copy
    // serves both walls of the pair, with the coordinate set anew for each.
    const auto createPair = [this](Record wall, const char* side, double length, const char* coordinate,
                                   double first, double second) {
        wall.set(side, length);
        for (double place : {first, second}) {
            wall.set(coordinate, place);
            _entityManager->createEntity(wall);
        }
    };
    for (Record& wall : ChapterObjects::records(0, ObjectLibrary::WALL_HORIZONTAL)) {
        const int width = wall.integer("width"), height = wall.integer("height");
        wall.set("x", 0.5 * width);
        // Places are centres, hence the half heights. With a character of 40 and a wall of 1000 by
        // 20, the length is 1120, from -60 to 1060, which closes the corners. The upper centre is
        // at -70, so its lower edge lies 60 above the area; the lower wall starts 40 below it.
        createPair(wall, "width", width + 3 * character, "y", -0.5 * height - 1.5 * character,
                   area.y + 0.5 * height + character);
    }
    for (Record& wall : ChapterObjects::records(0, ObjectLibrary::WALL_VERTICAL)) {
        const int width = wall.integer("width"), height = wall.integer("height");
        wall.set("y", 0.5 * height);
        // The same for the sides, but with one and a half characters of room on both.
        createPair(wall, "height", height + 3 * character, "x", -0.5 * width - 1.5 * character,
                   area.x + 0.5 * width + 1.5 * character);
    }
}

PhysicEntity* World::loadPhysicObject(const std::string& category, double x, double y, int chapter,
                                      int degrees) {
    const Record record = recordAt(category, x, y, chapter, degrees);
    PhysicEntity* entity = record.isEmpty() ? nullptr : _entityManager->createEntity(record);
    // Checked once the element exists, and only for interactive ones.
    if (auto* element = as<InteractiveElement>(entity)) element->checkMirror();
    return entity;
}

RenderEntity* World::loadRenderObject(const std::string& category, double x, double y, int chapter,
                                      int degrees) {
    const Record record = recordAt(category, x, y, chapter, degrees);
    return record.isEmpty() ? nullptr : _renderManager->createRenderEntity(record, nullptr);
}

void World::loadSingleAsset(const std::string& category, int chapter, std::function<void()> done) {
    std::vector<AssetFile> files;
    for (const Record& record : ChapterObjects::records(chapter, category)) {
        // Records without a picture add no file. Even an empty list is passed on, so running the
        // callback is left to the asset manager in every case.
        if (record.has("assetPath"))
            files.emplace_back(ChapterObjects::root(chapter) + record.text("assetPath"), record.text("name"));
    }
    AssetManager::getInstance().loadAssetFiles(files, std::move(done));
}
