#pragma once

#include "engine/owned.h"
#include "level/entity.h"
#include "platform/event.h"
#include "platform/physics.h"

#include <array>
#include <functional>
#include <string>
#include <vector>

class AbilityManager;
class CollisionManager;
class CoordinateCalculator;
class Door;
class EditorManager;
class EntityManager;
class LevelSession;
class MapOperations;
class PhysicEntity;
class RenderEntity;
class RenderManager;
class Timer;
class Xml;

// The level that is played or edited. One world serves every level of a run: each
// load gives it a new physics world, and closing takes the level's managers away.
//
// A load: loadWorld() takes the document out of DataLayer, MapOperations builds it,
// and once the sounds are there too the level is drawn and its music starts.
//
// It knows no menu, no popup and no score table: what a try and its end mean says the LevelSession around it.
class World final : public EventDispatcher {
public:
    static constexpr double PAUSE_TIME = 0;
    static constexpr double TIME_STEP = 1.0 / 30;  // seconds; a frame always makes one step
    static constexpr int MAX_NUMBER_OF_PEPPERS = 5;

    static constexpr const char* STATE_EDITOR = "editor_state";
    static constexpr const char* STATE_PLAY = "play_state";
    static constexpr const char* STATE_END = "end_state";
    static constexpr const char* STATE_CLOSED = "closed_state";
    static constexpr const char* STATE_LOADING = "loading_state";
    static constexpr const char* STATE_WAITING = "waiting_state";  // for begin()

    // From a lost try to the next one, in milliseconds.
    static constexpr double FAST_REINITIALIZE_DELAY = 300;
    static constexpr double NORMAL_REINITIALIZE_DELAY = 800;
    static constexpr double SLOW_REINITIALIZE_DELAY = 2000;  // from the landing to the result

    // Raised on the world: the level is drawn; it is over, and its result is due.
    static constexpr const char* LEVEL_SHOWN = "level_shown";
    static constexpr const char* LEVEL_WON = "level_won";

    World();
    ~World() override;

    // Who is told what happens in the levels. It lives as long as the world.
    void setSession(LevelSession* session);
    LevelSession& session() const;

    // Opens the document of DataLayer: to play it, or to build on it. Then it stands still and shows no
    // peppers; another level than before has no dots of the last test flight, either.
    void loadWorld();
    void loadPlayerEditorWorld(bool isOtherLevel = false);
    // The same for another document, in the place and the state of the level that is open.
    void replaceLevel(const Xml& document);
    void manageLoadMap();  // builds the document of MapOperations
    void close();
    // Takes every object away, at once.
    void clearWorld(bool withBackground = true);
    void initWorldManagers();
    void cleanUpWorldManagers();

    // Setting a state acts at once; the rest follows at the end of the next frame.
    const std::string& state() const { return _state; }
    void setState(const std::string& state);
    // A level is played, and has had its first frame: what moves by itself has set out.
    bool isInPlay() const { return _isMapLoaded && _state == STATE_PLAY && _previousState == _state; }

    // A frame, which makes one step of physics however long it was.
    void update(double milliseconds);
    void pauseWorld();
    void unpauseWorld();  // not once the try is over or skipped, nor while the level or the game waits
    bool isPaused() const { return _timeStep == PAUSE_TIME; }

    // The level stands still, until it begins with a new try.
    void hold();
    void begin();

    // A new try: the character back on the platform, peppers and devices as they were.
    void reinitializePlay();
    void reinitializePlayOnEvent();  // what follows a lost try
    void beginFailTimer(double delay = NORMAL_REINITIALIZE_DELAY);
    void beginWinTimer(double delay = SLOW_REINITIALIZE_DELAY);
    void clearCannons();
    void resetTeleports();

    PhysicsWorld* b2dWorld() const { return _b2dWorld.get(); }  // null while no level is there
    EntityManager* entityManager() const { return _entityManager.get(); }
    RenderManager* renderManager() const { return _renderManager.get(); }
    CollisionManager* collisionManager() const { return _collisionManager.get(); }
    AbilityManager* abilityManager() const { return _abilityManager.get(); }
    EditorManager* editorManager() const { return _editorManager.get(); }
    MapOperations* mapOperations() const { return _mapOperations.get(); }
    CoordinateCalculator* mubosCalculator() const { return _mubosCalculator.get(); }

    int numPeppersCaught() const;
    void setNumPeppersCaught(int count);
    int chapter() const { return _chapter; }  // whose background and rubber it has
    void setChapter(int chapter) { _chapter = chapter; }
    bool isTestFlight() const { return _isFromEditor && _state == STATE_PLAY; }

    // Pixels = units * physicsScale. The design space is fitted to the screen by the
    // zoom, which is smaller in the editor.
    double physicsScale() const { return _physicsScale; }
    double zoom() const { return _zoom; }
    double playerEditorZoom() const { return _playerEditorZoom; }
    Point applyZoomToPosition(Point design, double zoom = 0) const;  // 0: the current zoom
    Point revertZoomFromPosition(Point pixels) const;
    Point placeOnScreen(Point design) const;  // of what stands there in the level's document
    Point areaOffset() const;                 // of the play area, or of the editor's, in pixels

    using Bounds = std::array<double, 2>;  // low and high, in units
    Bounds worldBoundsX() const;
    Bounds worldBoundsY() const;
    bool isWithinWorldBounds(Point position, const Entity::Extents& extents) const;
    static bool isNumberEqual(double a, double b) { return std::abs(a - b) <= 0.0001; }

    void loadWalls();
    // An object from its definition alone: pixels and degrees. Null when there is none.
    PhysicEntity* loadPhysicObject(const std::string& category, double x, double y, int chapter = 0,
                                   int degrees = 0);
    RenderEntity* loadRenderObject(const std::string& category, double x, double y, int chapter = 0,
                                   int degrees = 0);
    // Loads what the definition shows, then runs the callback, at once when it is there.
    void loadSingleAsset(const std::string& category, int chapter, std::function<void()> done);

    bool isMapLoaded() const { return _isMapLoaded; }
    void setMapLoaded(bool loaded) { _isMapLoaded = loaded; }

private:
    void beginLoad(const char* state);
    void awaitEntities();
    void loadSounds();
    void playMusic();
    void listenToAnimations();
    void allGameEntitiesLoaded(Event& event);
    void checkAndCompleteWorldLoad();

    void enterPlay();
    void stateChanged();

    bool bringCharacterToEntrance(const Door& entrance);  // false when it is still to come
    bool isSkippingLevel() const;
    bool cancelEndOfTry();  // false when none was due
    void createPeppers();

    void computeZooms();
    void setZoom(double zoom);
    Point cornerOfWorld(Point design) const;

    std::string _state = STATE_EDITOR;
    std::string _previousState = STATE_EDITOR;  // whose deferred actions ran last
    double _timeStep = TIME_STEP;

    double _gameZoom;
    double _playerEditorZoom;
    double _zoom;
    double _physicsScale;

    Ref<PhysicsWorld> _b2dWorld;
    Owned<EntityManager> _entityManager;
    Owned<RenderManager> _renderManager;
    Owned<CollisionManager> _collisionManager;
    Owned<AbilityManager> _abilityManager;
    Owned<CoordinateCalculator> _mubosCalculator;
    Owned<EditorManager> _editorManager;
    Owned<MapOperations> _mapOperations;

    Weak<LevelSession> _session;
    int _chapter = 1;
    bool _isFromEditor = false;  // it is built there, or tried out

    bool _worldSoundsLoaded = false;
    bool _worldEntitiesLoaded = false;
    bool _isMapLoaded = false;

    Ref<Timer> _endOfTryTimer;
};
