#include "prove/plan.h"

#include "input/aim.h"

#include <sstream>

namespace {

constexpr int DRAG_FRAMES = 12;   // a quick hand
constexpr int LATEST_DRAG = 400;  // after the launch
constexpr size_t MOST_DRAGS = 5;

// Just short of the last frame, so that rounding never adds one.
std::string milliseconds(int frames) {
    return std::to_string(int((frames - 0.5) * UnseenLevel::FRAME));
}

std::string place(Point point) {
    return std::to_string(std::lround(point.x)) + " " + std::to_string(std::lround(point.y));
}

void sortByFrame(std::vector<Plan::Drag>& drags) {
    std::stable_sort(drags.begin(), drags.end(), [](auto& a, auto& b) { return a.frame < b.frame; });
}

}  // namespace

std::string Plan::script(const std::vector<Movable>& movables) const {
    std::vector<double> places;
    for (const Movable& movable : movables) places.push_back(movable.start);

    std::ostringstream steps;
    const auto drag = [&](const Drag& next) {
        const Movable& movable = movables[next.which];
        steps << "press " << place(movable.grip(places[next.which])) << "\nmove "
              << place(movable.grip(next.place)) << " " << milliseconds(DRAG_FRAMES) << "\nrelease\n";
        places[next.which] = next.place;
    };

    steps << "until level_ready\n";
    for (const Drag& next : drags) {
        if (next.frame < 0) drag(next);
    }
    if (patience > 0) steps << "wait " << milliseconds(patience) << "\n";
    steps << "press entrance\nmove " << std::showpos << std::lround(aim.x) << " " << std::lround(aim.y)
          << std::noshowpos << " " << milliseconds(DRAG_FRAMES) << "\nrelease\n";
    int now = 0;  // frames since the launch
    for (const Drag& next : drags) {
        if (next.frame < 0) continue;
        if (next.frame > now) steps << "wait " << milliseconds(next.frame - now) << "\n";
        drag(next);
        now = std::max(now, next.frame) + DRAG_FRAMES;
    }
    steps << "until level_won\n";
    return steps.str();
}

Plan Planner::invent() {
    const double angle = _random.uniform() * M_PI;
    const double length = std::sqrt(_random.uniform()) * Aim::LINE_LIMITATION;
    Plan plan;
    plan.aim = _playground.within(Point{std::cos(angle), std::sin(angle)} * length);
    if (_playground.movesByItself()) plan.patience = _random.between(0, LONGEST_WAIT);
    const size_t count = _playground.movables().empty() ? 0 : _random.between(0, MOST_DRAGS);
    while (plan.drags.size() < count) plan.drags.push_back(anyDrag());
    sortByFrame(plan.drags);
    return plan;
}

// Small changes mostly: most plans that nearly work are near one that does.
Plan Planner::vary(Plan plan) {
    const double spread = std::pow(10, -2 * _random.uniform());
    if (_random.uniform() < 0.7)
        plan.aim = _playground.within({near(plan.aim.x, 100 * spread), near(plan.aim.y, 100 * spread)});
    if (_playground.movesByItself() && _random.uniform() < 0.5)
        plan.patience = std::clamp(int(near(plan.patience, 60 * spread)), 0, LONGEST_WAIT);
    for (Plan::Drag& drag : plan.drags) {
        if (_random.uniform() < 0.5) drag.place = near(drag.place, 0.5 * spread);
        if (drag.frame >= 0 && _random.uniform() < 0.5)
            drag.frame = std::clamp(int(near(drag.frame, 60 * spread)), 0, LATEST_DRAG);
        if (!_playground.movables()[drag.which].turns()) drag.place = std::clamp(drag.place, 0.0, 1.0);
    }
    if (!_playground.movables().empty() && plan.drags.size() < MOST_DRAGS && _random.uniform() < 0.15)
        plan.drags.push_back(anyDrag());
    if (!plan.drags.empty() && _random.uniform() < 0.15)
        plan.drags.erase(plan.drags.begin() + _random.between(0, int(plan.drags.size()) - 1));
    sortByFrame(plan.drags);
    return plan;
}

// As often before the launch as after it. Small turns rather than large ones.
Plan::Drag Planner::anyDrag() {
    const size_t which = _random.between(0, int(_playground.movables().size()) - 1);
    const double place = _playground.movables()[which].turns() ? near(0, 0.25) : _random.uniform();
    return {which, place, _random.uniform() < 0.5 ? -1 : _random.between(0, LATEST_DRAG)};
}

double Planner::near(double value, double spread) {
    return value + (_random.uniform() + _random.uniform() - 1) * spread;
}
