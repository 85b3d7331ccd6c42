/*
 * Turns what a player might do into a script, and makes such plans up at random or by changing
 * one. Planner draws aims, waits and acts within what the playground allows, and arrange() then
 * sorts the acts and spaces those in flight. script() relies on that order: it goes through the
 * acts three times, for what is done before the aim, for the push that spans the launch, and for
 * the flight. The indices in the acts only mean something with the list of touchables they were
 * drawn for.
 */
#include "prove/plan.h"

#include "level/aim.h"

#include <sstream>

namespace {

constexpr int LATEST_ACT = 600;  // after the launch
constexpr size_t MOST_ACTS = 6;
constexpr int AIM_FRAMES = 12;  // a quick hand
constexpr int SLOWEST_DRAG = 90, QUICKEST_DRAG = 5;
constexpr int LONGEST_LEAD = 60;

}  // namespace

void Plan::Act::delay(int frames) {
    if (isInFlight()) frame = std::max(frame + frames, 0);
    // A lead counts back from the launch, so a delay shortens it: 20 frames delayed by 5 are 15.
    if (lead) lead = std::clamp(lead - frames, AIM_FRAMES, LONGEST_LEAD);
}

std::string Plan::script(const std::vector<Touchable>& touchables) const {
    // Where each thing is by now, since a gesture starts where the last one left it.
    std::vector<double> places;
    for (const Touchable& touchable : touchables) places.push_back(touchable.start);

    std::ostringstream steps;
    const auto perform = [&](const Act& next) {
        steps << touchables[next.which].gesture(places[next.which], next.place, next.drag);
        places[next.which] = next.place;
    };

    steps << "until level_ready\n";
    for (const Act& next : acts) {
        if (!next.isInFlight() && !next.lead) perform(next);
    }
    if (patience > 0) steps << "wait " << UnseenLevel::milliseconds(patience) << "\n";
    for (const Act& next : acts) {
        if (!next.lead) continue;
        steps << touchables[next.which].push(places[next.which], next.place, next.drag);
        // The aim itself takes 12 frames of the lead: with a lead of 30, 18 are left to wait.
        if (next.lead > AIM_FRAMES)
            steps << "wait " << UnseenLevel::milliseconds(next.lead - AIM_FRAMES) << "\n";
        places[next.which] = next.place;
    }
    steps << "press entrance\nmove " << std::showpos << std::lround(aim.x) << " " << std::lround(aim.y)
          << std::noshowpos << " " << UnseenLevel::milliseconds(AIM_FRAMES) << "\nrelease\n";
    int now = 0;  // frames since the launch
    for (const Act& next : acts) {
        if (!next.isInFlight()) continue;
        if (next.frame > now) steps << "wait " << UnseenLevel::milliseconds(next.frame - now) << "\n";
        perform(next);
        // The gesture takes time too: begun at 40 and 10 frames long, it leaves 40 to wait for an
        // act at 90.
        now = std::max(now, next.frame) + touchables[next.which].frames(next.drag);
    }
    steps << "until level_won\n";
    return steps.str();
}

void Plan::arrange(const std::vector<Touchable>& touchables) {
    // Stable, so that acts with the same frame, such as all those at -1, keep their order; the
    // last one on a thing decides where it stays.
    std::stable_sort(acts.begin(), acts.end(), [](auto& a, auto& b) { return a.frame < b.frame; });
    int now = 0;
    const Act* last = nullptr;
    bool isPushed = false;
    for (Act& act : acts) {
        // There is one second finger, and it is for what begins before the launch and ends after it.
        if (std::exchange(isPushed, isPushed || act.lead) || act.isInFlight() ||
            !touchables[act.which].isDragged())
            act.lead = 0;
        if (act.lead) {
            act.lead = std::clamp(act.lead, AIM_FRAMES, LONGEST_LEAD);
            // The push has to outlast the launch, and what is left of it delays the first act in
            // flight. A lead of 20 with a drag of 12 becomes a drag of 21, so that act comes at
            // frame 31 at the earliest.
            act.drag = std::max(act.drag, act.lead + 1);
            now = act.drag - act.lead;
        }
        if (!act.isInFlight()) continue;
        const bool isOneMove = last && touchables[act.which].isOtherEndOf(touchables[last->which]);
        // Acts are only ever moved later. With frames 10 and 20 and a first gesture of 10 frames,
        // they end up at 30 and 70, or at 30 and 48 for two ends of one band.
        act.frame = std::max(act.frame, now + (isOneMove ? REACH : SIGHT));
        now = act.frame + touchables[act.which].frames(act.drag);
        last = &act;
    }
}

bool Plan::needsSecondFinger() const {
    return std::any_of(acts.begin(), acts.end(), [](const Act& act) { return act.lead > 0; });
}

Plan Plan::prepared(const std::vector<Touchable>& touchables) const {
    Plan plan = *this;
    for (Act& act : plan.acts) {
        // What can only be touched in flight keeps its frame; arrange() then puts it behind the
        // rest.
        if (!touchables[act.which].onlyInFlight) act.frame = -1;
        act.lead = 0;
    }
    plan.arrange(touchables);
    return plan;
}

Plan Planner::invent() {
    const double angle = _random.uniform() * M_PI;
    // The root spreads the aims evenly over the half disc; without it they would crowd around the
    // entrance.
    const double length = std::sqrt(_random.uniform()) * Aim::LINE_LIMITATION;
    Plan plan;
    plan.aim = _playground.within(Point{std::cos(angle), std::sin(angle)} * length);
    if (_playground.movesByItself()) plan.patience = _random.between(0, LONGEST_WAIT);
    const size_t count = _playground.touchables().empty() ? 0 : _random.between(0, MOST_ACTS);
    while (plan.acts.size() < count) addAct(plan);
    plan.arrange(_playground.touchables());
    return plan;
}

// Small changes mostly: most plans that nearly work are near one that does.
Plan Planner::vary(Plan plan) {
    const std::vector<Touchable>& touchables = _playground.touchables();
    // One scale for all changes of this plan, from 1 down to 0.01. A draw of 0.5 gives 0.1: the
    // aim then shifts by at most 10 pixels on each axis, a frame by 6 and a place by 0.05.
    const double spread = std::pow(10, -2 * _random.uniform());
    if (_random.uniform() < 0.7)
        plan.aim = _playground.within({near(plan.aim.x, 100 * spread), near(plan.aim.y, 100 * spread)});
    if (_playground.movesByItself() && _random.uniform() < 0.5)
        plan.patience = std::clamp(int(near(plan.patience, 60 * spread)), 0, LONGEST_WAIT);
    for (Plan::Act& act : plan.acts) {
        if (_random.uniform() < 0.5) act.place = near(act.place, 0.5 * spread);
        // Stops at 0, as a frame below that would turn it into an act before the launch.
        if (act.isInFlight() && _random.uniform() < 0.5)
            act.frame = std::clamp(int(near(act.frame, 60 * spread)), 0, LATEST_ACT);
        if (act.lead) act.lead = std::max(int(near(act.lead, 30 * spread)), 1);
        if (_random.uniform() < 0.1) act.drag = anyDrag();
        // A rail has ends, but a turn may go on past a whole one.
        if (touchables[act.which].kind != Touchable::TURNS) act.place = std::clamp(act.place, 0.0, 1.0);
    }
    if (!touchables.empty() && plan.acts.size() < MOST_ACTS && _random.uniform() < 0.15) addAct(plan);
    if (!plan.acts.empty() && _random.uniform() < 0.15)
        plan.acts.erase(plan.acts.begin() + _random.between(0, int(plan.acts.size()) - 1));
    plan.arrange(touchables);
    return plan;
}

// As often before the launch as after it. Small turns rather than large ones. One end of a band often brings
// the other.
void Planner::addAct(Plan& plan) {
    // There must be something to touch: both callers see to that.
    const std::vector<Touchable>& touchables = _playground.touchables();
    const size_t which = _random.between(0, int(touchables.size()) - 1);
    const Touchable& touchable = touchables[which];
    const double place = touchable.kind == Touchable::TURNS ? near(0, 0.25) : _random.uniform();
    const bool isBefore = !touchable.onlyInFlight && _random.uniform() < 0.5;
    Plan::Act act{which, place, isBefore ? -1 : _random.between(0, LATEST_ACT), anyDrag()};
    if (isBefore && touchable.isDragged() && _random.uniform() < 0.1)
        act.lead = _random.between(1, LONGEST_LEAD);
    plan.acts.push_back(act);
    // The other end gets the same place, frame and drag, and arrange() sets the two apart in
    // flight. Not with a lead, as there is only one second finger.
    for (size_t other = 0; other < touchables.size() && !act.lead; ++other) {
        if (!touchables[other].isOtherEndOf(touchable) || _random.uniform() < 0.5) continue;
        act.which = other;
        plan.acts.push_back(act);
    }
}

// Mostly a quick one.
int Planner::anyDrag() {
    return _random.uniform() < 0.7 ? Touchable::QUICK : _random.between(QUICKEST_DRAG, SLOWEST_DRAG);
}

double Planner::near(double value, double spread) {
    // Two draws added up make small changes likelier than large ones, and none exceeds the spread.
    return value + (_random.uniform() + _random.uniform() - 1) * spread;
}
