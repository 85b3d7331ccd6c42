#include "prove/beginner.h"

#include "level/aim.h"

#include <algorithm>

namespace {

// How far they are off at most, measured against people who played the first table. At first, by eye:
constexpr double EYE = 120;         // pixels of the pull
constexpr double EYE_PLACE = 0.25;  // of a rail
constexpr double EYE_ANGLE = 0.05;  // of a whole turn
constexpr double EYE_TIME = 60;     // frames too late
constexpr double EYE_WAIT = 300;    // frames, of the moment to launch where something moves by itself
// and always, by hand:
constexpr double HAND = 12, HAND_TIME = 12, HAND_WAIT = 40;  // pixels and frames

constexpr double LEARNT = 0.5;   // what is left of an error that he has seen
constexpr double INSIGHT = 0.5;  // how often he sees what he should have done and hasn't
constexpr double DOUBT = 0.2;    // how often he blames the wrong thing
constexpr double RIGHT = 0.01;   // of a rail or a turn: he knows that this was right
constexpr double BESIDE = 50;    // pixels from the way that he wanted
constexpr int AHEAD = 30;        // frames along it: what ended his flight may lie so far on

class Beginner {
public:
    Beginner(Playground& playground, const Solution& way, uint32_t seed)
        : _playground(playground), _way(way), _random(seed) {
        _pull = {spread(EYE), spread(EYE)};
        _wait = spread(EYE_WAIT);
        for (const Plan::Act& act : way.plan.acts) {
            const Touchable& thing = thingOf(act);
            const double place = thing.kind == Touchable::TURNS ? EYE_ANGLE : EYE_PLACE;
            // A cannon that waits is never fired too late where nothing moves by itself.
            const bool isTimed = !thing.onlyInFlight || playground.movesByItself();
            _errors.push_back({.place = thing.isDragged() ? spread(place) : 0,
                               .time = isTimed ? _random.uniform() * EYE_TIME : 0,
                               .isSeen = thing.onlyInFlight});
        }
    }

    int triesToWin() {
        for (int tries = 1; tries <= Beginners::PATIENCE; ++tries) {
            const Flight flight = _playground.play(attempt().script(_playground.touchables()));
            if (flight.won) return tries;
            learn(flight.path);
        }
        return Beginners::PATIENCE + 1;
    }

private:
    // Of one act. A cannon that waits for a tap explains itself.
    struct Error {
        double place, time;
        bool isSeen;  // that it has to be done at all

        bool isRight() const { return isSeen && std::abs(place) < RIGHT && time < HAND_TIME; }
    };
    static constexpr int PULL = -1, WAIT = -2;  // what can be wrong besides the acts

    Plan attempt() {
        Plan plan = _way.plan;
        plan.acts.clear();
        plan.aim = plan.aim + _pull + Point{spread(HAND), spread(HAND)};
        if (plan.aim.length() > Aim::LINE_LIMITATION)
            plan.aim = plan.aim * (Aim::LINE_LIMITATION / plan.aim.length());
        plan.aim = _playground.within(plan.aim);
        if (_playground.movesByItself())
            plan.patience = std::max(0, plan.patience + int(_wait + spread(HAND_WAIT)));
        double late = 0, shot = 0;  // frames: what he did last, and the last shot of a cannon
        for (size_t i = 0; i < _errors.size(); ++i) {
            if (!_errors[i].isSeen) continue;
            Plan::Act act = _way.plan.acts[i];
            const Touchable& thing = thingOf(act);
            act.place += _errors[i].place + spread(thing.placeOff(HAND));
            if (thing.kind != Touchable::TURNS) act.place = std::clamp(act.place, 0.0, 1.0);
            // He fires once all else is done, and what follows a shot follows when it does.
            late = _errors[i].time + spread(HAND_TIME) + (thing.onlyInFlight ? late : shot);
            if (thing.onlyInFlight) shot = late;
            act.delay(int(late));
            plan.acts.push_back(act);
        }
        plan.arrange(_playground.touchables());
        return plan;
    }

    void learn(const std::vector<Point>& path) {
        const int left = whereLeft(path);
        int blamed = _playground.movesByItself() && _random.uniform() < 0.5 ? WAIT : PULL, latest = 0;
        for (size_t i = 0; i < _errors.size(); ++i) {
            const Plan::Act& act = _way.plan.acts[i];
            const int then = act.isInFlight() ? act.frame : whenBeside(act);
            const int seen = left + (canEndFlight(thingOf(act)) ? AHEAD : 0);
            if (then < latest || then > seen || _errors[i].isRight()) continue;
            blamed = int(i);
            latest = then;
        }
        const bool isPulledRight = blamed == PULL && _pull.length() < HAND;
        if (isPulledRight || _random.uniform() < DOUBT)
            blamed = _random.between(PULL, int(_errors.size()) - 1);
        if (blamed == WAIT) {
            _wait *= LEARNT;
        } else if (blamed == PULL) {
            _pull = _pull * LEARNT;
        } else if (Error& error = _errors[blamed]; error.isSeen) {
            error.place *= LEARNT;
            error.time *= LEARNT;
        } else {
            error.isSeen = _random.uniform() < INSIGHT;
        }
    }

    // Bands and cannons send him on.
    static bool canEndFlight(const Touchable& thing) {
        return !thing.band && !thing.onlyInFlight && thing.kind != Touchable::TURNS;
    }

    // How far along the way that he wanted he came.
    int whereLeft(const std::vector<Point>& path) const {
        const std::vector<Point>& wanted = _way.flight.path;
        size_t reached = 0;
        for (const Point place : path) {
            for (size_t i = reached; i < std::min<size_t>(wanted.size(), reached + AHEAD); ++i) {
                if ((wanted[i] - place).length() < BESIDE) reached = i;
            }
        }
        return int(reached);
    }

    // When that way comes to what he has put in place before.
    int whenBeside(const Plan::Act& act) const {
        const Point place = thingOf(act).grip(act.place);
        const std::vector<Point>& path = _way.flight.path;
        const auto nearer = [&](Point a, Point b) { return (a - place).length() < (b - place).length(); };
        const double least = (*std::min_element(path.begin(), path.end(), nearer) - place).length();
        const auto then = std::find_if(
            path.begin(), path.end(), [&](Point point) { return (point - place).length() < least + BESIDE; });
        return int(then - path.begin());
    }

    const Touchable& thingOf(const Plan::Act& act) const { return _playground.touchables()[act.which]; }

    // To either side, small ones more often.
    double spread(double most) { return (_random.uniform() + _random.uniform() - 1) * most; }

    Playground& _playground;
    const Solution& _way;
    Random _random;
    Point _pull;       // pixels that it is off
    double _wait = 0;  // frames that he launches too late
    std::vector<Error> _errors;
};

}  // namespace

int Beginners::middle() const {
    std::vector<int> sorted = tries;
    std::nth_element(sorted.begin(), sorted.begin() + sorted.size() / 2, sorted.end());
    return sorted[sorted.size() / 2];
}

int Beginners::gaveUp() const {
    return int(std::count(tries.begin(), tries.end(), PATIENCE + 1));
}

Beginners watchBeginners(Playground& playground, const Solution& way) {
    Beginners beginners;
    for (int i = 0; i < Beginners::COUNT; ++i)
        beginners.tries.push_back(Beginner(playground, way, 1000 + i).triesToWin());
    return beginners;
}
