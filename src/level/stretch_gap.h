#pragma once

#include "level/stretch_part.h"

// Closes the gap between a stretcher and its house.
class StretchGap final : public StretchPart {
public:
    using StretchPart::StretchPart;
};
