#pragma once

#include "platform/timer.h"
#include "ui/ui_object_sub_type_text.h"

// The name of the level, which can be read for a while once the level has begun.
class GameInfo final : public Object {
public:
    void write(UIObjectSubType_Text* box, const std::string& name);
    void fadeSoon();
    void setVisible(bool visible);
    UIObjectSubType_Text* box() const { return _box.get(); }  // the HUD's; null until it is there

private:
    Weak<UIObjectSubType_Text> _box;
    Ref<Timer> _fadeTimer;
};
