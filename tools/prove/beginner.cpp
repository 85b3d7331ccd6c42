#include "prove/beginner.h"

#include "level/aim.h"
#include "level/entity.h"
#include "prove/plan.h"

#include <algorithm>
#include <map>
#include <optional>

namespace {

// Their hand and their eyes, measured against people who played the first table.
constexpr double EYE = 12;       // pixels that the first pull towards a goal is misjudged; less each time
constexpr double HAND = 3;       // pixels that any pull is off
constexpr double HURRY = 6;      // frames that an act is early or late
constexpr double PLACE = 0.03;   // of a rail or a turn, that a drag is off
constexpr double FINE = 35;      // pixels that a pull is changed that nearly works
constexpr int BORED = 5;         // tries without coming nearer, until he thinks of something else
constexpr double DETOUR = 0.5;   // how often he aims at what may send him on, though the exit can be reached
constexpr double CURIOUS = 0.2;  // how often he touches something new; and what has been in his way:
constexpr double ANNOYED = 0.7;
constexpr double CONTENT = 0.6;  // how often he leaves a cannon as it looks
constexpr double REACHED = 70;   // pixels from a goal
constexpr double IN_THE_WAY = 90;
constexpr double OF_A_POT = 190;  // what grows out of it is longer
constexpr double FAR = 2000;      // farther than any miss
constexpr size_t MOST_ACTS = 4;   // more he doesn't keep in mind
constexpr int MOST_SHOTS = 6;     // from cannons, in one flight

// Where a pull leads until it touches something: everybody has thrown before.
struct Throw {
    Point aim;
    std::vector<Point> path;
};

std::vector<Throw> throwsIn(Playground& playground) {
    constexpr double STEP = Aim::LINE_LIMITATION / 8;
    std::vector<Throw> throws;
    for (double y = STEP / 2; y < Aim::LINE_LIMITATION; y += STEP) {
        for (double x = STEP / 2 - Aim::LINE_LIMITATION; x < Aim::LINE_LIMITATION; x += STEP) {
            Plan plan;
            plan.aim = {x, y};
            if (plan.aim.length() > Aim::LINE_LIMITATION || playground.within(plan.aim) != plan.aim) continue;
            Flight flight = playground.play(plan.script(playground.touchables()));
            if (!flight.touches.empty()) {
                const auto touch = std::find(flight.path.begin(), flight.path.end(), flight.touches[0]);
                flight.path.erase(touch, flight.path.end());
            }
            throws.push_back({plan.aim, std::move(flight.path)});
        }
    }
    return throws;
}

// How far from a place he came down; what only passes below it is farther than it looks.
double missOf(const std::vector<Point>& path, Point place) {
    double least = FAR;
    for (size_t i = 1; i < path.size(); ++i) {
        const Point way = path[i] - place;
        const double wrong = path[i].y < path[i - 1].y ? 100 : 0;  // he still rises
        least = std::min(least, way.length() + std::max(way.y, 0.0) + wrong);
    }
    return least;
}

class Beginner {
public:
    Beginner(Playground& playground, const std::vector<Throw>& throws, uint32_t seed)
        : _playground(playground), _throws(throws), _random(seed) {}

    int triesToWin() {
        thinkAgain();
        for (int tries = 1; tries <= Beginners::PATIENCE; ++tries) {
            Try now{.plan = shaken(next())};
            now.flight = fly(now.plan);
            if (now.flight.won) return tries;
            remember(std::move(now));
        }
        return Beginners::PATIENCE + 1;
    }

private:
    struct Try {
        Plan plan;
        Flight flight;
        double miss = 0;  // pixels, and more than any of them while he doesn't reach his goal
    };

    // To the exit, or to what may send him there.
    void thinkAgain() {
        std::vector<Point> goals;
        for (Point helper : _playground.helpers()) {
            if (canReach(helper)) goals.push_back(helper);
        }
        _goal = _playground.exit();
        if (!goals.empty() && (!canReach(_goal) || _random.uniform() < DETOUR))
            _goal = goals[_random.between(0, int(goals.size()) - 1)];
        _best.reset();
        _step = {};
        _sinceNearer = 0;
        _misjudged = EYE;
    }

    bool canReach(Point goal) const {
        return std::any_of(_throws.begin(), _throws.end(),
                           [&](const Throw& known) { return missOf(known.path, goal) < REACHED; });
    }

    Plan next() {
        if (_sinceNearer > BORED) thinkAgain();
        if (!_best) return towardsGoal({});
        Plan plan = _best->plan;
        const std::vector<Blamed> blamed = findBlamed(_best->flight);
        const bool isNew = std::any_of(blamed.begin(), blamed.end(), [&](const Blamed& one) {
            return std::none_of(plan.acts.begin(), plan.acts.end(),
                                [&](const Plan::Act& act) { return act.which == one.which; });
        });
        if (_random.uniform() < (isNew ? ANNOYED : CURIOUS)) {
            touch(plan);
        } else if (_best->miss >= FAR) {
            return towardsGoal(std::move(plan));
        } else {
            plan.aim = plan.aim + nextStep();
        }
        return plan;
    }

    // On, where the last one has brought him nearer, and back where it hasn't.
    Point nextStep() {
        if (_step == Point{} || _sinceNearer > 1) return _step = {spread(FINE), spread(FINE)};
        return _step = _step * (_sinceNearer ? -0.8 : 0.7);
    }

    // A band may stand elsewhere by now.
    Point goalIn(const Plan& plan) const {
        const std::vector<Touchable>& touchables = _playground.touchables();
        Point goal = _goal;
        for (const Plan::Act& act : plan.acts) {
            const Touchable& thing = touchables[act.which];
            if (thing.band && thing.kind == Touchable::SLIDES &&
                (thing.grip(thing.start) - _goal).length() < REACHED)
                goal = thing.grip(act.place);
        }
        return goal;
    }

    Plan towardsGoal(Plan plan) {
        const Point goal = goalIn(plan);
        std::vector<std::pair<double, Point>> aims;
        for (const Throw& known : _throws)
            aims.push_back({missOf(known.path, goal) + spread(REACHED), known.aim});
        plan.aim = std::min_element(aims.begin(), aims.end(), [](auto& a, auto& b) {
                       return a.first < b.first;
                   })->second;
        plan.aim = plan.aim + Point{spread(2 * _misjudged), spread(2 * _misjudged)};
        _misjudged /= 2;
        if (_playground.movesByItself()) plan.patience = _random.between(Plan::SIGHT, Planner::LONGEST_WAIT);
        return plan;
    }

    struct Blamed {
        size_t which;  // of what can be touched
        Point place;   // where he flew against it, or ended beside it
        int frame;
    };

    // What he flew against or ended beside, and bands that he came near: they threw him wrong, or not at all.
    std::vector<Blamed> findBlamed(const Flight& flight) const {
        std::vector<Blamed> blamed;
        if (flight.path.empty()) return blamed;
        std::vector<Point> troubles = flight.touches;
        troubles.push_back(flight.path.back());
        const std::vector<Touchable>& touchables = _playground.touchables();
        for (size_t i = 0; i < touchables.size(); ++i) {
            if (touchables[i].onlyInFlight) continue;
            const auto distance = [&](Point point) {
                return (touchables[i].grip(placeBeside(touchables[i], point)) - point).length();
            };
            const auto nearer = [&](Point a, Point b) { return distance(a) < distance(b); };
            const std::vector<Point>& places = touchables[i].band ? flight.path : troubles;
            const Point place = *std::min_element(places.begin(), places.end(), nearer);
            if (distance(place) > (touchables[i].kind == Touchable::TAPPED ? OF_A_POT : IN_THE_WAY)) continue;
            const auto then = std::find(flight.path.begin(), flight.path.end(), place);
            blamed.push_back({i, place, int(then - flight.path.begin())});
        }
        return blamed;
    }

    static double placeBeside(const Touchable& thing, Point point) {
        const Point rail = thing.far - thing.home;
        if (thing.kind != Touchable::SLIDES) return 0;
        return std::clamp(dot(point - thing.home, rail) / dot(rail, rail), 0.0, 1.0);
    }

    // Out of the way with what he flew against; otherwise something new with anything.
    void touch(Plan& plan) {
        const std::vector<Touchable>& touchables = _playground.touchables();
        if (touchables.empty() || _best->flight.path.empty()) return;
        const std::vector<Blamed> blamed = findBlamed(_best->flight);
        Blamed now;
        if (!blamed.empty() && _random.uniform() < 0.8) {
            now = blamed[_random.between(0, int(blamed.size()) - 1)];
        } else {
            now.which = _random.between(0, int(touchables.size()) - 1);
            now.frame = _random.between(0, int(_best->flight.path.size()) - 1);
            now.place = _best->flight.path[now.frame];
        }
        const Touchable& thing = touchables[now.which];
        if (thing.onlyInFlight) return;
        if (_random.uniform() < 0.7)
            std::erase_if(plan.acts, [&](const Plan::Act& act) { return act.which == now.which; });
        if (plan.acts.size() >= MOST_ACTS) plan.acts.erase(plan.acts.begin());
        const int frame = now.frame - thing.frames() - _random.between(5, 50);
        const bool isBefore = frame < Plan::SIGHT || _random.uniform() < (thing.band ? 0.8 : 0.3);
        plan.acts.push_back({now.which, placeFor(thing, now.place), isBefore ? -1 : frame});
    }

    // Level, to bounce on; below him to catch him, or out of his way.
    double placeFor(const Touchable& thing, Point trouble) {
        if (thing.kind == Touchable::TURNS) {
            const double leaning = std::atan2(thing.arm.y, thing.arm.x) / (2 * M_PI);
            return thing.band && _random.uniform() < 0.5 ? spread(0.12) - leaning : spread(0.2);
        }
        if (thing.kind != Touchable::SLIDES) return 0;
        if (_random.uniform() < 0.2) return _random.uniform();
        const double beside = placeBeside(thing, trouble);
        return thing.band ? beside : beside > 0.5 ? 0 : 1;
    }

    Plan shaken(Plan plan) {
        plan.aim = _playground.within(plan.aim + Point{spread(2 * HAND), spread(2 * HAND)});
        if (plan.aim.length() > Aim::LINE_LIMITATION)
            plan.aim = plan.aim * (Aim::LINE_LIMITATION / plan.aim.length());
        if (_playground.movesByItself()) plan.patience = std::max(0, plan.patience + int(spread(2 * HURRY)));
        for (Plan::Act& act : plan.acts) {
            if (act.isInFlight()) act.frame = std::max(0, act.frame + int(spread(2 * HURRY)));
            act.place += spread(2 * PLACE);
            if (_playground.touchables()[act.which].kind != Touchable::TURNS)
                act.place = std::clamp(act.place, 0.0, 1.0);
        }
        plan.arrange(_playground.touchables());
        return plan;
    }

    // A cannon that waits is turned to where he wants to go, and tapped: all within one try.
    Flight fly(const Plan& idea) {
        const std::vector<Touchable>& touchables = _playground.touchables();
        Plan plan = idea;
        Flight flight = _playground.play(plan.script(touchables));
        for (int shots = 0; flight.isHeld && shots < MOST_SHOTS; ++shots) {
            const Point cannon = flight.path.back();
            int frame = int(flight.path.size()) - 1;
            while (frame > 0 && (flight.path[frame] - cannon).length() < 3) --frame;
            for (size_t i = 0; i < touchables.size(); ++i) {
                const Touchable& thing = touchables[i];
                if ((thing.home - cannon).length() > 60) continue;
                if (thing.kind == Touchable::TURNS) {
                    plan.acts.push_back({i, turnOf(i), frame + Plan::SIGHT});
                } else if (thing.onlyInFlight) {
                    plan.acts.push_back({i, 0, frame + Plan::SIGHT + 1});
                }
            }
            plan.arrange(touchables);
            flight = _playground.play(plan.script(touchables));
        }
        return flight;
    }

    // As it looks already, or towards the exit and a little higher, until he knows better.
    double turnOf(size_t which) {
        const auto known = _bestTurns.find(which);
        if (known != _bestTurns.end() && _random.uniform() < 0.8)
            return _turns[which] = known->second + spread(0.05);
        if (_random.uniform() < CONTENT) return _turns[which] = 0;
        const Touchable& thing = _playground.touchables()[which];
        const Point way = _playground.exit() - thing.home;
        const double rise = std::copysign(15 + spread(15), -way.x) * DEGREES;
        const double turn = std::atan2(way.y, way.x) + rise - std::atan2(thing.arm.y, thing.arm.x);
        return _turns[which] = std::remainder(turn / (2 * M_PI), 1);
    }

    void remember(Try now) {
        now.miss = missOf(now.flight.path, _playground.exit());
        const Point goal = goalIn(now.plan);
        const double fromGoal = missOf(now.flight.path, goal);
        const bool isThere = goal == _playground.exit() || fromGoal < REACHED;
        if (!isThere) now.miss = FAR + fromGoal;
        if (_best && now.miss >= _best->miss) {
            ++_sinceNearer;
            return;
        }
        _best = std::move(now);
        _bestTurns = _turns;
        _sinceNearer = 0;
    }

    // To either side, small ones more often.
    double spread(double most) { return (_random.uniform() + _random.uniform() - 1) * most; }

    Playground& _playground;
    const std::vector<Throw>& _throws;
    Random _random;
    Point _goal;  // of his launch
    Point _step;  // by which he has changed his aim last
    double _misjudged = EYE;
    std::optional<Try> _best;
    int _sinceNearer = 0;
    std::map<size_t, double> _turns, _bestTurns;  // of cannons, by their number among what can be touched
};

}  // namespace

int Beginners::middle() const {
    if (tries.empty()) return 0;
    std::vector<int> sorted = tries;
    std::nth_element(sorted.begin(), sorted.begin() + sorted.size() / 2, sorted.end());
    return sorted[sorted.size() / 2];
}

int Beginners::gaveUp() const {
    return int(std::count(tries.begin(), tries.end(), PATIENCE + 1));
}

Beginners watchBeginners(Playground& playground, int first, int count, int mostGivenUp) {
    const std::vector<Throw> throws = throwsIn(playground);
    Beginners beginners;
    for (int i = first; i < first + count && beginners.gaveUp() <= mostGivenUp; ++i)
        beginners.tries.push_back(Beginner(playground, throws, 1000 + i).triesToWin());
    return beginners;
}
