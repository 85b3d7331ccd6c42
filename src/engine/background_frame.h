#pragma once

#include "platform/sprite.h"

// The black around the game on a screen of another shape. It hides what the
// content layer draws beyond the design space.
class BackgroundFrame final : public Sprite {
public:
    BackgroundFrame();

    const Rect& gap() const { return _gap; }  // where the game is seen

private:
    Rect _gap;
};
