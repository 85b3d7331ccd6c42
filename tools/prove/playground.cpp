/*
 * Plays a level by script without a player at it, and measures how good the try was. The
 * constructor parses the level once and notes what planners need to know of it; begin() loads it
 * afresh from that document for each play(). play() steps the script and the level together and
 * records the path in pixels, from which it then derives bounces, miss and worth. A picture shows
 * the level in the state the last play left it in, with the traces it is given on top.
 */
#include "prove/playground.h"

#include "level/cannon_rotator.h"
#include "level/character.h"
#include "level/door.h"
#include "level/entity_manager.h"
#include "level/gomble.h"
#include "level/interactive_element.h"
#include "level/mubos.h"
#include "level/render_entity.h"
#include "level/score_manager.h"
#include "level/world.h"
#include "platform/files.h"
#include "platform/random.h"
#include "story/mission_manager.h"
#include "workshop/self_play.h"

#include <fstream>
#include <stdexcept>

namespace {

constexpr double NEAR_PEPPER = 300, NEAR_EXIT = 600;  // pixels: from there on a miss is worth something
constexpr double EXIT_WORTH = 3;
constexpr int LONGEST_FLIGHT = 1200;  // frames, after which a try is over
constexpr int LONGEST_HOLD = 600;     // in a cannon: nobody will tap it any more
constexpr double EDGE = 4;            // pixels of the stage that no pointer reaches

// Clears a flag that all planks share while a play lasts. The destructor sets it again even if an
// exception ends the play.
struct Unseen {
    Unseen() { Plank::sIsSeen = false; }
    ~Unseen() { Plank::sIsSeen = true; }
};

// Falls evenly from 1 at the spot itself to 0 at the given distance: 150 of 300 pixels give 0.5.
double closeness(double distance, double from) {
    return std::max(0.0, 1 - distance / from);
}

// Gravity alone changes the way by the same every frame, until it lands.
std::vector<Point> findTouches(const std::vector<Point>& path, Point exit) {
    constexpr double ROUNDING = 0.2, LANDING = 120;
    constexpr size_t LAUNCH = 5;
    // Arriving at the exit is no bounce, so the end of the path that lies near it is left out. An
    // earlier pass close to the exit still counts.
    size_t end = path.size();
    while (end > 0 && (path[end - 1] - exit).length() < LANDING) --end;
    std::vector<Point> touches;
    size_t last = 0;
    for (size_t i = LAUNCH; i + 1 < end; ++i) {
        // Compares the change of step here with that of the frame before. Places 0, 10, 21, 33
        // change by 1 both times, which is free flight; if 20 comes next, the change is -25, a
        // touch.
        const Point change = path[i + 1] - path[i] * 2 + path[i - 1];
        const Point before = path[i] - path[i - 1] * 2 + path[i - 2];
        if ((change - before).length() < ROUNDING) continue;
        // One bounce can disturb several frames, and rolling disturbs many. After frames 50, 51
        // and 52 only the first is kept, and the next touch can begin at 57.
        if (i > last + 4) touches.push_back(path[i]);
        last = i;
    }
    return touches;
}

std::string textOf(const std::string& level) {
    if (!level.ends_with(".xml")) return Files::readNow(MissionManager::ROOT_PATH + level + ".xml").bytes;
    std::ifstream file(level, std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
}

}  // namespace

// Measured to the recorded points, not to the lines between them. An empty path gives 1e9, which
// is worth nothing as closeness.
double distanceTo(Point place, const std::vector<Point>& path) {
    double least = 1e9;
    for (Point point : path) least = std::min(least, (point - place).length());
    return least;
}

Playground::Playground(const std::string& level) : _document(Xml::parse(textOf(level))) {
    if (!_document) throw std::runtime_error("there is no level " + level);
    // Has to come first, as everything below is read from the loaded level.
    begin();
    const EntityManager& entities = _level.entities();
    if (!entities.getEntrance() || !entities.getExit()) throw std::runtime_error(level + " can't be played");
    const Point entrance = entities.getEntrance()->position() * _level.world().physicsScale();
    const Stage& stage = _level.app.stage();
    // Counted from the entrance, as aims are: with the entrance at x = 100, an aim can go to -96
    // at the least, which puts the pointer at 4.
    _room = {EDGE - entrance.x, EDGE - entrance.y, stage.stageWidth() - 2 * EDGE,
             stage.stageHeight() - 2 * EDGE};
    _peppers = std::min(int(placesOfPeppers().size()), World::MAX_NUMBER_OF_PEPPERS);
    _touchables = Touchable::allOf(_level.world());
    _canHold = std::any_of(entities.entityList().begin(), entities.entityList().end(),
                           [](const Ref<PhysicEntity>& entity) { return as<CannonRotator>(entity); });
    _movesByItself = std::any_of(entities.entityList().begin(), entities.entityList().end(),
                                 [](const Ref<PhysicEntity>& entity) {
                                     const auto* element = as<InteractiveElement>(entity);
                                     return element && element->isAutomated();
                                 });
}

// Nothing is left of the last try, which may have ended while a thing was held.
void Playground::begin() {
    Pointers& pointers = _level.app.pointers();
    for (int finger : {0, 1}) pointers.release(pointers.position(), finger);
    // The same seed before each load, so that a script meets the same chances each time and its
    // result can be compared.
    Random::shared() = Random(1);
    _level.loadDocument(_document);
    _level.step();
}

Point Playground::within(Point aim) const {
    return {std::clamp(aim.x, _room.x, _room.right()), std::clamp(aim.y, _room.y, _room.bottom())};
}

std::vector<Point> Playground::placesOfPeppers() const {
    std::vector<Point> places;
    for (const Ref<PhysicEntity>& entity : _level.entities().entityList()) {
        if (as<Mubos>(entity) && entity->renderEntity()->visible())
            places.push_back(entity->position() * _level.world().physicsScale());
    }
    return places;
}

bool Playground::isHeld() const {
    // Asked every frame, so levels without a cannon are spared the search.
    if (!_canHold) return false;
    const auto& entities = _level.entities().entityList();
    return std::any_of(entities.begin(), entities.end(), [](const Ref<PhysicEntity>& entity) {
        const auto* cannon = as<CannonRotator>(entity);
        return cannon && cannon->isOccupied();
    });
}

Flight Playground::play(const std::string& script) {
    const Unseen unseen;
    begin();
    const World& world = _level.world();
    SelfPlayer player(script, "", playedLevel());
    Flight flight;
    int flown = 0, held = 0;  // frames, since it last was held or free
    while (flown < LONGEST_FLIGHT && held < LONGEST_HOLD && !world.isPaused()) {
        player.update();
        _level.step();
        held = isHeld() ? held + 1 : 0;
        // A cannon sets the count back to 0, so the limit holds for each stretch between two
        // cannons. Frames before the launch count as well.
        flown = held ? 0 : flown + 1;
        const Character* character = _level.entities().getLastCharacter();
        if (!character->launched()) continue;
        ++flight.frames;
        flight.path.push_back(character->position() * world.physicsScale());
    }
    const Character* character = _level.entities().getLastCharacter();
    flight.won = character && character->getReachedExit();
    // Neither held nor paused means that the loop can only have stopped at LONGEST_FLIGHT.
    flight.isEndless = character && character->launched() && !held && !world.isPaused();
    flight.peppers = world.numPeppersCaught();
    flight.bounces = _level.engine->EngineScoreManager()->numBounces();

    const Point exit = _level.entities().getExit()->position() * world.physicsScale();
    flight.touches = findTouches(flight.path, exit);
    flight.miss = flight.won ? 0 : distanceTo(exit, flight.path);
    // Gives a search something to climb before it wins. Two peppers and a miss of 300 pixels are
    // worth 2 + 1.5 * 0.5 = 2.75, with a win 5.
    flight.worth =
        flight.peppers + (flight.won ? EXIT_WORTH : EXIT_WORTH / 2 * closeness(flight.miss, NEAR_EXIT));
    // Only peppers still visible after the flight count here. Coming close gives less than 0.8, or
    // 0.8 at the very spot, so catching one is worth more.
    for (Point pepper : placesOfPeppers())
        flight.worth += 0.8 * closeness(distanceTo(pepper, flight.path), NEAR_PEPPER);
    return flight;
}

bool Playground::savePicture(const std::string& path, const std::vector<Trace>& traces) {
    // The planks' flag was off during play(), so they are drawn now, before the picture is taken.
    for (const Ref<Gomble>& band : _level.entities().gombleList()) band->plank()->drawPlank();
    const auto drawing = make<Sprite>();
    for (const Trace& trace : traces) {
        drawing->graphics().lineStyle(2, trace.color, trace.alpha);
        for (size_t i = 0; i < trace.path.size(); ++i) {
            const Point point = trace.path[i];
            i ? drawing->graphics().lineTo(point.x, point.y) : drawing->graphics().moveTo(point.x, point.y);
        }
    }
    _level.app.stage().addChild(drawing);
    const bool saved = _level.app.savePicture(path);
    // The playground is used again, and later pictures must not show these traces.
    _level.app.stage().removeChild(drawing.get());
    return saved;
}
