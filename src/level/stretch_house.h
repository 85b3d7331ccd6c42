#pragma once

#include "level/stretch_part.h"

// The house of a stretcher. In the editor it turns all of it.
class StretchHouse final : public StretchPart {
public:
    using StretchPart::StretchPart;

    bool canAngleEditor(double radians) const;  // all of it would stay inside the level
    void angleEditor(double radians);
};
