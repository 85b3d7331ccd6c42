#pragma once

#include "platform/xml.h"

#include <cstdint>
#include <optional>

// How a button looks under a mouse, as the data files describe it. The game is
// played with fingers, so nothing shows it.
struct MouseOverEffect {
    explicit MouseOverEffect(const Xml& node);

    struct Colors {
        std::optional<double> contrast, saturation, hue, brightness;
    };
    struct Glow {
        uint32_t color = 0xFF0000;
        double strength = 2;
        double alpha = 1;
        bool inner = false;
        bool knockout = false;
    };
    std::optional<Colors> colors;
    std::optional<Glow> glow;
};
