#pragma once

#include "engine/owned.h"
#include "platform/event.h"
#include "platform/physics.h"
#include "world/entity.h"

#include <array>
#include <functional>
#include <string>
#include <vector>

class AbilityManager;
class CollisionManager;
class CoordinateCalculator;
class EditorManager;
class EntityManager;
class GameInfo;
class GameTime;
class MapOperations;
class PhysicEntity;
class RenderEntity;
class RenderManager;
class UiManager;

// The level that is played or edited. One world serves every level of a run: each
// load gives it a new physics world, and closing takes the level's managers away.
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
    static constexpr const char* STATE_WAITING = "waiting_state";  // behind the interstitial popup

    // From a lost try to the next one, in milliseconds.
    static constexpr double FAST_REINITIALIZE_DELAY = 300;
    static constexpr double NORMAL_REINITIALIZE_DELAY = 800;
    static constexpr double SLOW_REINITIALIZE_DELAY = 2000;  // from the landing to the result

    World();
    ~World() override;

    // Loads the document that mapOperations() holds, and plays it.
    void loadWorld();
    void initWorldManagers();
    void cleanUpWorldManagers();

    // Setting a state acts at once; the rest follows at the end of the next frame.
    const std::string& state() const { return _state; }
    void setState(const std::string& state);
    const std::string& previousState() const { return _previousState; }

    void update(double milliseconds);
    void pauseWorld();
    void unpauseWorld();  // not once the level is won, nor while the game is paused
    bool isPaused() const { return _timeStep == PAUSE_TIME; }

    // A new try: the character back on the platform, peppers and devices as they were.
    void reinitializePlay();
    void reinitializePlayOnEvent();
    void beginFailTimer(double delay = NORMAL_REINITIALIZE_DELAY);
    void beginWinTimer(double delay = SLOW_REINITIALIZE_DELAY);
    void clearCannons();
    void resetTeleports();

    PhysicsWorld* b2dWorld() const { return _b2dWorld.get(); }
    EntityManager* entityManager() const { return _entityManager.get(); }
    RenderManager* renderManager() const { return _renderManager.get(); }
    CollisionManager* collisionManager() const { return _collisionManager.get(); }
    AbilityManager* abilityManager() const { return _abilityManager.get(); }
    EditorManager* editorManager() const { return _editorManager.get(); }
    UiManager* uiManager() const { return _uiManager.get(); }
    MapOperations* mapOperations() const { return _mapOperations.get(); }
    GameTime* gameTime() const { return _gameTime.get(); }
    GameInfo* gameInfo() const { return _gameInfo.get(); }
    CoordinateCalculator* mubosCalculator() const { return _mubosCalculator.get(); }

    int numPeppersCaught() const;
    void setNumPeppersCaught(int count);

    // Pixels = units * physicsScale. The design space is fitted to the screen by the
    // zoom, which is smaller in the editor.
    double physicsScale() const { return _physicsScale; }
    double zoom() const { return _zoom; }
    void setZoom(double zoom) { _zoom = zoom; }
    double playerEditorZoom() const { return _playerEditorZoom; }
    Point applyZoomToPosition(Point design, double zoom = 0) const;  // 0: the current zoom
    Point revertZoomFromPosition(Point pixels) const;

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

    bool isUILoaded() const { return _isUILoaded; }
    void setUILoaded(bool loaded) { _isUILoaded = loaded; }
    bool isMapLoaded() const { return _isMapLoaded; }
    void setMapLoaded(bool loaded) { _isMapLoaded = loaded; }
    bool retryCompletedMap() const { return _retryCompletedMap; }
    void setRetryCompletedMap(bool retry) { _retryCompletedMap = retry; }

private:
    std::string _state = STATE_EDITOR;
    std::string _previousState = STATE_EDITOR;
    double _timeStep = TIME_STEP;

    double _gameZoom = 1;
    double _playerEditorZoom = 1;
    double _zoom = 1;
    double _physicsScale = 30;

    Ref<PhysicsWorld> _b2dWorld;
    Owned<EntityManager> _entityManager;
    Owned<RenderManager> _renderManager;
    Owned<CollisionManager> _collisionManager;
    Owned<AbilityManager> _abilityManager;
    Owned<CoordinateCalculator> _mubosCalculator;
    Owned<EditorManager> _editorManager;
    Owned<UiManager> _uiManager;
    Owned<MapOperations> _mapOperations;
    Owned<GameTime> _gameTime;
    Owned<GameInfo> _gameInfo;

    bool _isUILoaded = false;
    bool _isMapLoaded = false;
    bool _retryCompletedMap = false;
};
