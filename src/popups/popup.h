#pragma once

#include "ui/ui_object_sub_type_image.h"

// A window over the game, with buttons of its own.
class Popup : public UIObjectSubType_Image {
public:
    using UIObjectSubType_Image::UIObjectSubType_Image;
};
