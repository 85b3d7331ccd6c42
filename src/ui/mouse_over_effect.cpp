/*
 * Reads the optional colour and glow settings of a button from its XML node; a missing element
 * leaves its part unset.
 */
#include "ui/mouse_over_effect.h"

MouseOverEffect::MouseOverEffect(const Xml& node) {
    if (const Xml from = node.child("color")) {
        const auto option = [&](const char* key) {
            // A missing setting stays empty, to tell it from one given as 0.
            return from.child(key) ? std::optional(from.number(key)) : std::nullopt;
        };
        colors = Colors{option("contrast"), option("saturation"), option("hue"), option("brightness")};
    }
    if (const Xml from = node.child("glow")) {
        glow.emplace();
        // Without a colour in the data the red set in Glow stays.
        glow->color = uint32_t(from.child("color") ? from.integer("color") : int(glow->color));
        glow->strength = from.number("strength", glow->strength);
        glow->alpha = from.number("alpha", glow->alpha);
        glow->inner = from.isTrue("inner");
        glow->knockout = from.isTrue("knockout");
    }
}
