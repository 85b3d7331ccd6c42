/*
 * Lists what a player can move in a loaded level, in pixels, and works out where a pointer has to
 * be for a given place of it.
 */
#include "prove/movable.h"

#include "objects/interactive_element.h"
#include "world/entity_manager.h"
#include "world/translation_bar.h"
#include "world/world.h"

namespace {

constexpr double ARM = 0.3;  // of its width: off its middle, and still on it

}  // namespace

Point Movable::grip(double place) const {
    return turns() ? home + turned(arm, place * 2 * M_PI) : home + (far - home) * place;
}

std::vector<Movable> Movable::allOf(const World& world) {
    std::vector<Movable> found;
    const double scale = world.physicsScale();
    for (const Ref<PhysicEntity>& entity : world.entityManager()->entityList()) {
        const auto* element = as<InteractiveElement>(entity);
        if (!element || element->isAutomated()) continue;
        const Point place = element->position() * scale;
        if (const TranslationBar* bar = element->translationBar()) {
            // Place 0 is the bar's second end: a thing 30 pixels along a rail of 120 starts at
            // 0.25.
            const Point home = bar->extremity2() * scale, way = bar->extremity1() * scale - home;
            found.push_back({home, home + way, {}, (place - home).length() / way.length()});
        } else if (element->action() == InteractiveElement::ACTION_ROTATE) {
            const Point arm{ARM * element->size().x * scale, 0};
            // Equal ends make turns() true. The arm has the present angle in it, so place 0 is how
            // the thing stands now.
            found.push_back({place, place, turned(arm, element->angle())});
        }
    }
    return found;
}
