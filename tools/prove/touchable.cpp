#include "prove/touchable.h"

#include "level/cannon_rotator.h"
#include "level/entity_manager.h"
#include "level/fan.h"
#include "level/gomble.h"
#include "level/smoker.h"
#include "level/stretcher.h"
#include "level/translation_bar.h"
#include "level/world.h"
#include "prove/unseen_level.h"

#include <sstream>

namespace {

constexpr double ARM = 0.3;  // of its width: off its middle, and still on it
constexpr int TAP_FRAMES = 10;

// Measured against people who played the first table: whoever is 12 pixels off turns by 3.6 degrees too much.
constexpr double TURN_OFF = 0.01 / 12, RAIL_OFF = 0.04 / 12;  // of a whole turn, of the rail

std::string written(Point point) {
    return std::to_string(std::lround(point.x)) + " " + std::to_string(std::lround(point.y));
}

int bandOf(const InteractiveElement& element) {
    const auto& bands = element.world()->entityManager()->gombleList();
    const auto holds = [&](const Ref<Gomble>& band) {
        return band->firstPeg()->attachedEntity() == &element ||
               band->secondPeg()->attachedEntity() == &element;
    };
    const auto place = std::find_if(bands.begin(), bands.end(), holds);
    return place == bands.end() ? 0 : int(place - bands.begin()) + 1;
}

}  // namespace

std::string Touchable::name() const {
    return category + " at " + written(kind == SLIDES ? grip(start) : home);
}

Point Touchable::grip(double place) const {
    if (kind == TURNS) return home + turned(arm, place * 2 * M_PI);
    return home + (far - home) * place;
}

double Touchable::placeOff(double pixels) const {
    if (!isDragged()) return 0;
    return pixels * (kind == TURNS ? TURN_OFF : RAIL_OFF);
}

std::string Touchable::gesture(double from, double to, int drag) const {
    const std::string dragged = " " + UnseenLevel::milliseconds(kind == WIPED ? QUICK : drag) + "\n";
    std::ostringstream steps;
    if (kind == TAPPED) {
        for (int i = 0; i < times; ++i)
            steps << "tap " << written(home) << "\nwait " << UnseenLevel::milliseconds(TAP_FRAMES) << "\n";
        return steps.str();
    }
    steps << "press " << written(kind == WIPED ? home - arm : grip(from)) << "\n";
    if (kind == WIPED) {
        for (int i = 0; i < times; ++i)
            steps << "move " << written(i % 2 ? home - arm : home + arm) << dragged;
    } else {
        steps << "move " << written(grip(to)) << dragged;
    }
    steps << "release\n";
    return steps.str();
}

int Touchable::frames(int drag) const {
    return isDragged() ? drag : times * (kind == TAPPED ? TAP_FRAMES : QUICK);
}

std::string Touchable::push(double from, double to, int drag) const {
    return "push " + written(grip(from)) + " " + written(grip(to)) + " " + UnseenLevel::milliseconds(drag) +
           "\n";
}

std::vector<Touchable> Touchable::allOf(const World& world) {
    std::vector<Touchable> found;
    for (const Ref<PhysicEntity>& entity : world.entityManager()->entityList()) {
        const auto* element = as<InteractiveElement>(entity);
        if (element && !element->isAutomated()) add(*element, found);
    }
    return found;
}

void Touchable::add(const InteractiveElement& element, std::vector<Touchable>& found) {
    const double scale = element.world()->physicsScale();
    const Point place = element.position() * scale;
    const Point arm{ARM * element.size().x * scale, 0};
    if (const TranslationBar* bar = element.translationBar()) {
        const Point home = bar->extremity2() * scale, way = bar->extremity1() * scale - home;
        const double start = (place - home).length() / way.length();
        found.push_back({.kind = SLIDES,
                         .home = home,
                         .far = home + way,
                         .start = start,
                         .band = bandOf(element),
                         .category = element.category()});
    } else if (element.action() == InteractiveElement::ACTION_ROTATE) {
        found.push_back({.kind = TURNS,
                         .home = place,
                         .far = place,
                         .arm = turned(arm, element.angle()),
                         .band = bandOf(element),
                         .category = element.category()});
    }
    if (as<const CannonRotator>(&element)) {
        found.push_back({.kind = TAPPED, .home = place, .far = place, .onlyInFlight = true});
    } else if (const auto* stretcher = as<const Stretcher>(&element)) {
        const Point house = place + stretcher->wayToHouse(stretcher->angle()) * scale;
        found.push_back({.kind = TAPPED, .home = house, .far = house, .times = Stretcher::STEPS - 1});
    } else if (as<const Smoker>(&element)) {
        found.push_back({.kind = WIPED, .home = place, .far = place, .arm = arm, .times = Smoker::WIPES});
    }
}
