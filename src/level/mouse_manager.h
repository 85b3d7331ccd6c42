#pragma once

#include "level/input_manager.h"

// The mouse, or the first finger. Buttons of the HUD and popups come before it.
class MouseManager final : public InputManager {
public:
    static constexpr double CLICK_TIME = 300;  // milliseconds between the clicks of a double click

    // The level editor's delete mode.
    inline static bool overTrash = false;

    MouseManager(Stage& stage, Sprite* content);

    // No press reaches the level: a popup or a tutorial has the player's attention.
    bool isInputLock() const { return _isInputLock; }
    void setInputLock(bool lock) { _isInputLock = lock; }
    // The press that is under way belongs to a button of the HUD.
    void setUIPressed(bool pressed) { _isUIPressed = pressed; }

    PhysicEntity* getEntityAtMouse(Point point) const override;

private:
    void mousePress(Event& event);
    void mouseMove(Event& event);
    void mouseRelease(Event& event);
    void mouseClick(Event& event);

    bool _isInputLock = false;
    bool _isUIPressed = false;
    double _lastClick = -CLICK_TIME;
};
