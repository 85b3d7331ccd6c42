#pragma once

#include "level/input_manager.h"

// One further finger: it can hold a thing while the first one holds another.
class TouchManager final : public InputManager {
public:
    TouchManager(Stage& stage, Sprite* content);

    PhysicEntity* getEntityAtMouse(Point point) const override;

private:
    void touchPress(Event& event);
    void touchMove(Event& event);
    void touchRelease(Event& event);

    static constexpr int NONE = -1;
    int _touchId = NONE;
};
