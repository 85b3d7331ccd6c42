#pragma once

#include "ui/ui_object_sub_type_text.h"

class Timer;

// The name of the level, which fades a while after the level has begun.
class GameInfo final : public Object {
public:
    // Null until a HUD has handed over its box. It always shows the current name.
    UIObjectSubType_Text* gameInfoBox() const;
    void setGameInfoBox(UIObjectSubType_Text* box);

private:
    Weak<UIObjectSubType_Text> _box;
    Ref<Timer> _fadeTimer;
};
