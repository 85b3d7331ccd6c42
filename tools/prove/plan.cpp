#include "prove/plan.h"

#include "level/aim.h"

#include <sstream>

namespace {

constexpr int LATEST_ACT = 600;  // after the launch
constexpr size_t MOST_ACTS = 6;
constexpr int AIM_FRAMES = 12;  // a quick hand

}  // namespace

std::string Plan::script(const std::vector<Touchable>& touchables) const {
    std::vector<double> places;
    for (const Touchable& touchable : touchables) places.push_back(touchable.start);

    std::ostringstream steps;
    const auto perform = [&](const Act& next) {
        steps << touchables[next.which].gesture(places[next.which], next.place);
        places[next.which] = next.place;
    };

    steps << "until level_ready\n";
    for (const Act& next : acts) {
        if (!next.isInFlight()) perform(next);
    }
    if (patience > 0) steps << "wait " << UnseenLevel::milliseconds(patience) << "\n";
    steps << "press entrance\nmove " << std::showpos << std::lround(aim.x) << " " << std::lround(aim.y)
          << std::noshowpos << " " << UnseenLevel::milliseconds(AIM_FRAMES) << "\nrelease\n";
    int now = 0;  // frames since the launch
    for (const Act& next : acts) {
        if (!next.isInFlight()) continue;
        if (next.frame > now) steps << "wait " << UnseenLevel::milliseconds(next.frame - now) << "\n";
        perform(next);
        now = std::max(now, next.frame) + touchables[next.which].frames();
    }
    steps << "until level_won\n";
    return steps.str();
}

void Plan::arrange(const std::vector<Touchable>& touchables) {
    std::stable_sort(acts.begin(), acts.end(), [](auto& a, auto& b) { return a.frame < b.frame; });
    int now = 0;
    for (Act& act : acts) {
        if (!act.isInFlight()) continue;
        act.frame = std::max(act.frame, now + SIGHT);
        now = act.frame + touchables[act.which].frames();
    }
}

Plan Plan::prepared(const std::vector<Touchable>& touchables) const {
    Plan plan = *this;
    for (Act& act : plan.acts) {
        if (!touchables[act.which].onlyInFlight) act.frame = -1;
    }
    plan.arrange(touchables);
    return plan;
}

Plan Planner::invent() {
    const double angle = _random.uniform() * M_PI;
    const double length = std::sqrt(_random.uniform()) * Aim::LINE_LIMITATION;
    Plan plan;
    plan.aim = _playground.within(Point{std::cos(angle), std::sin(angle)} * length);
    if (_playground.movesByItself()) plan.patience = _random.between(0, LONGEST_WAIT);
    const size_t count = _playground.touchables().empty() ? 0 : _random.between(0, MOST_ACTS);
    while (plan.acts.size() < count) plan.acts.push_back(anyAct());
    plan.arrange(_playground.touchables());
    return plan;
}

// Small changes mostly: most plans that nearly work are near one that does.
Plan Planner::vary(Plan plan) {
    const std::vector<Touchable>& touchables = _playground.touchables();
    const double spread = std::pow(10, -2 * _random.uniform());
    if (_random.uniform() < 0.7)
        plan.aim = _playground.within({near(plan.aim.x, 100 * spread), near(plan.aim.y, 100 * spread)});
    if (_playground.movesByItself() && _random.uniform() < 0.5)
        plan.patience = std::clamp(int(near(plan.patience, 60 * spread)), 0, LONGEST_WAIT);
    for (Plan::Act& act : plan.acts) {
        if (_random.uniform() < 0.5) act.place = near(act.place, 0.5 * spread);
        if (act.isInFlight() && _random.uniform() < 0.5)
            act.frame = std::clamp(int(near(act.frame, 60 * spread)), 0, LATEST_ACT);
        if (touchables[act.which].kind != Touchable::TURNS) act.place = std::clamp(act.place, 0.0, 1.0);
    }
    if (!touchables.empty() && plan.acts.size() < MOST_ACTS && _random.uniform() < 0.15)
        plan.acts.push_back(anyAct());
    if (!plan.acts.empty() && _random.uniform() < 0.15)
        plan.acts.erase(plan.acts.begin() + _random.between(0, int(plan.acts.size()) - 1));
    plan.arrange(touchables);
    return plan;
}

// As often before the launch as after it. Small turns rather than large ones.
Plan::Act Planner::anyAct() {
    const size_t which = _random.between(0, int(_playground.touchables().size()) - 1);
    const Touchable& touchable = _playground.touchables()[which];
    const double place = touchable.kind == Touchable::TURNS ? near(0, 0.25) : _random.uniform();
    const bool isBefore = !touchable.onlyInFlight && _random.uniform() < 0.5;
    return {which, place, isBefore ? -1 : _random.between(0, LATEST_ACT)};
}

double Planner::near(double value, double spread) {
    return value + (_random.uniform() + _random.uniform() - 1) * spread;
}
