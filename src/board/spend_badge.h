#pragma once

#include "board/menu_hud_button.h"

#include <functional>

// Flies off with what the player has just paid. Whoever waits for its end is told exactly once, also when
// its animation is missing or taken away.
class SpendBadge final : public Object {
public:
    using Done = std::function<void()>;

    explicit SpendBadge(Ref<MenuHUDButton> button) : _button(std::move(button)) {}
    ~SpendBadge() override;

    // From a point of the content layer.
    void fly(int amount, bool up, Point from, Done onDone);
    void cleanUp();

private:
    void follow(AnimEngineObject& animation);
    void land();

    Ref<MenuHUDButton> _button;
    Done _onDone;
};
