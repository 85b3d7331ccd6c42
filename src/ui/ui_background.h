#pragma once

#include "ui/ui_object_sub_type_image.h"

// The picture behind a whole screen, at its anchor or in the middle.
class UIBackground final : public UIObjectSubType_Image {
public:
    explicit UIBackground(const Xml& node);

    void reposition();
};
