#pragma once

#include "level/launch_gesture.h"
#include "level/mouse_context.h"
#include "level/physic_entity.h"
#include "platform/sprite.h"

#include <functional>

class Fixture;

// Follows one pointer over a level. A press takes hold of the thing below it; what
// that does is up to the mouse context of the moment. The managers live as long as
// the game and act on whatever level is there.
class InputManager : public Object {
public:
    // What the pointer holds, or null.
    PhysicEntity* getSelectedEntity() const { return _selectedEntity.get(); }
    static bool isAnythingHeld();  // by any pointer
    const LaunchGesture& gesture() const { return _gesture; }
    // What it does while a level is built; without it, nothing.
    void setEditorContext(const Ref<MouseContext>& context) { _editorContext = context; }

    void updateHold();  // once a frame, before the world's update

    // The thing of the level that a press there takes, or null. In units.
    virtual PhysicEntity* getEntityAtMouse(Point point) const = 0;

protected:
    explicit InputManager(Sprite* content);

    // Stage pixels.
    void press(Point stage);
    void move(Point stage);
    void release(Point stage);
    void giveUp();  // ends the press; an aim launches nobody
    bool isDown() const { return _isDown; }

    void select(PhysicEntity* entity) { _selectedEntity = entity; }
    Point point() const { return _point; }
    MouseContext* context() const;

    // A popup, a tutorial or the flight over the level has the player's attention.
    static bool isBlocked();
    using Accepts = std::function<bool(const Fixture&)>;
    static PhysicEntity* firstEntityAt(Point point, const Accepts& accepts);
    // What turns within a ring: its arrows invite the finger, too.
    static PhysicEntity* turnedByRingAt(Point point);

private:
    void follow(Point stage);
    void letGo();

    const Ref<Sprite> _content;  // the layer that shows the level
    const Ref<MouseContext> _gameplayContext;
    Ref<MouseContext> _editorContext;
    const Ref<MouseContext> _removeObstacleContext;
    const Ref<MouseContext> _stopContext;
    LaunchGesture _gesture;
    Weak<PhysicEntity> _selectedEntity;
    Point _pixels, _point;  // where the pointer is in the level, in pixels and in units
    bool _isDown = false;
};
