#include "prove/beginner.h"

#include "level/aim.h"
#include "level/entity.h"
#include "prove/plan.h"

#include <algorithm>
#include <map>
#include <optional>

namespace {

// Their hand and their eyes, measured against people who played the first table.
constexpr double EYE = 12;      // pixels that the first pull towards a goal is misjudged; less each time
constexpr double HAND = 3;      // pixels that any pull is off
constexpr double HURRY = 6;     // frames that an act is early or late
constexpr double PLACE = 0.03;  // of a rail, that a drag is off
constexpr double ANGLE = 0.01;  // of a whole turn, that he turns too far or not far enough
constexpr double FINE = 35;  // pixels that a pull is changed that nearly works; and what he did with a thing:
constexpr double FINE_PLACE = 0.15, FINE_ANGLE = 0.05, FINE_TIME = 20;
constexpr double LEAN =
    0.06;  // of a turn, that he misjudges where a band throws, or a cannon that he hasn't fired
constexpr int BORED = 5;         // tries without coming nearer, until he thinks of something else
constexpr double DETOUR = 0.5;   // how often he aims at what may send him on, though the exit can be reached
constexpr double CURIOUS = 0.2;  // how often he touches something new; and what has been in his way:
constexpr double ANNOYED = 0.7;
constexpr double CONTENT = 0.6;  // how often he leaves a cannon as it looks
constexpr double REACHED = 70;   // pixels from a goal
constexpr double IN_THE_WAY = 90;
constexpr double OF_A_POT = 190;                                     // what grows out of it is longer
constexpr double FAR = 2000;                                         // farther than any miss
constexpr size_t MOST_ACTS = 4;                                      // more he doesn't keep in mind
constexpr int MOST_SHOTS = 6;                                        // from cannons, in one flight
constexpr Playground::Patience WATCHED{.flight = 900, .hold = 180};  // frames: he sees how it ends
constexpr Playground::Patience THROWN{.flight = 150, .hold = 1};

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
            Flight flight = playground.play(plan.script(playground.touchables()), THROWN);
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
        _change = {};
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
            return one.isInTheWay &&
                   std::none_of(plan.acts.begin(), plan.acts.end(),
                                [&](const Plan::Act& act) { return act.which == one.which; });
        });
        if (_random.uniform() < (isNew ? ANNOYED : CURIOUS)) {
            touch(plan);
        } else if (_best->miss >= FAR) {
            return towardsGoal(std::move(plan));
        } else {
            correct(plan);
        }
        return plan;
    }

    // The pull, or what he did with a thing: on, where the last change has brought him nearer, and back where
    // it hasn't.
    void correct(Plan& plan) {
        const auto changed = [&] {
            return std::find_if(plan.acts.begin(), plan.acts.end(),
                                [&](const Plan::Act& act) { return act.which == _change.which; });
        };
        if (_change.by == Point{} || _sinceNearer > 1 ||
            (_change.which != PULL && changed() == plan.acts.end())) {
            _change.which = PULL;
            if (!plan.acts.empty() && _random.uniform() < 0.5)
                _change.which = plan.acts[_random.between(0, int(plan.acts.size()) - 1)].which;
            if (_change.which == PULL) {
                _change.by = {spread(FINE), spread(FINE)};
            } else {
                const bool turns = _playground.touchables()[_change.which].kind == Touchable::TURNS;
                _change.by = {spread(turns ? FINE_ANGLE : FINE_PLACE), spread(FINE_TIME)};
            }
        } else {
            _change.by = _change.by * (_sinceNearer ? -0.8 : 0.7);
        }
        if (_change.which == PULL) {
            plan.aim = plan.aim + _change.by;
        } else {
            const auto act = changed();
            act->place += _change.by.x;
            act->delay(int(_change.by.y));
        }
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
        bool isInTheWay;  // or a band that threw him, only not where he wanted
    };

    // What he flew against or ended beside, and bands that he came near.
    std::vector<Blamed> findBlamed(const Flight& flight) const {
        std::vector<Blamed> blamed;
        if (flight.path.empty()) return blamed;
        std::vector<Point> troubles = flight.touches;
        troubles.push_back(flight.path.back());
        const std::vector<Touchable>& touchables = _playground.touchables();
        for (size_t i = 0; i < touchables.size(); ++i) {
            if (touchables[i].onlyInFlight) continue;
            const auto distance = [&](Point point) {
                const Point rail = touchables[i].far - touchables[i].home;
                return (touchables[i].home + rail * placeBeside(touchables[i], point) - point).length();
            };
            const auto nearer = [&](Point a, Point b) { return distance(a) < distance(b); };
            const std::vector<Point>& places = touchables[i].band ? flight.path : troubles;
            const Point place = *std::min_element(places.begin(), places.end(), nearer);
            if (distance(place) > (touchables[i].kind == Touchable::TAPPED ? OF_A_POT : IN_THE_WAY)) continue;
            const auto then = std::find(flight.path.begin(), flight.path.end(), place);
            const bool threwHim = touchables[i].band && touchables[i].kind == Touchable::SLIDES &&
                                  std::any_of(flight.touches.begin(), flight.touches.end(),
                                              [&](Point touch) { return distance(touch) < IN_THE_WAY; });
            blamed.push_back({i, place, int(then - flight.path.begin()), !threwHim});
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
        Blamed now{};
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
        plan.acts.push_back({now.which, placeFor(thing, now), isBefore ? -1 : frame});
        _change = {};
    }

    // So that it throws him towards the exit; below him to catch him, or out of his way.
    double placeFor(const Touchable& thing, const Blamed& blamed) {
        if (thing.kind == Touchable::TURNS) return thing.band ? leaningFor(thing, blamed.frame) : spread(0.2);
        if (thing.kind != Touchable::SLIDES) return 0;
        if (_random.uniform() < 0.2) return _random.uniform();
        if (!blamed.isInTheWay) return thing.start + spread(0.5);
        const double beside = placeBeside(thing, blamed.place);
        return thing.band ? beside : beside > 0.5 ? 0 : 1;
    }

    // As a mirror between where he comes from and where he wants to go, a little higher.
    double leaningFor(const Touchable& thing, int frame) {
        const std::vector<Point>& path = _best->flight.path;
        const int before = std::max(frame - 4, 0);
        const Point coming = path[before] - path[std::max(before - 4, 0)];
        Point going = _playground.exit() - thing.home;
        going.y -= std::abs(going.x) / 2;
        const Point upright =
            going * (1 / std::max(going.length(), 1.0)) - coming * (1 / std::max(coming.length(), 1.0));
        const double wanted = std::atan2(upright.x, -upright.y),
                     leaning = std::atan2(thing.arm.y, thing.arm.x);
        return std::remainder((wanted - leaning) / (2 * M_PI), 0.5) + spread(LEAN);
    }

    Plan shaken(Plan plan) {
        plan.aim = _playground.within(plan.aim + Point{spread(2 * HAND), spread(2 * HAND)});
        if (plan.aim.length() > Aim::LINE_LIMITATION)
            plan.aim = plan.aim * (Aim::LINE_LIMITATION / plan.aim.length());
        if (_playground.movesByItself()) plan.patience = std::max(0, plan.patience + int(spread(2 * HURRY)));
        for (Plan::Act& act : plan.acts) {
            if (act.isInFlight()) act.frame = std::max(0, act.frame + int(spread(2 * HURRY)));
            if (_playground.touchables()[act.which].kind == Touchable::TURNS)
                act.place += spread(2 * ANGLE);
            else
                act.place = std::clamp(act.place + spread(2 * PLACE), 0.0, 1.0);
        }
        plan.arrange(_playground.touchables());
        return plan;
    }

    // A cannon that waits is turned to where he wants to go, and tapped: all within one try. There is time to
    // put away first what stands before it.
    Flight fly(const Plan& idea) {
        const std::vector<Touchable>& touchables = _playground.touchables();
        Plan plan = idea;
        Flight flight = _playground.play(plan.script(touchables), WATCHED);
        for (int shots = 0; flight.isHeld && shots < MOST_SHOTS; ++shots) {
            const Point cannon = flight.path.back();
            int frame = int(flight.path.size()) - 1;
            while (frame > 0 && (flight.path[frame] - cannon).length() < 3) --frame;
            frame += Plan::SIGHT;
            size_t fired = touchables.size();
            for (size_t i = 0; i < touchables.size(); ++i) {
                const Touchable& thing = touchables[i];
                const bool isHere = (thing.home - cannon).length() < 60;
                if (isHere && thing.kind == Touchable::TURNS) plan.acts.push_back({i, turnOf(i), frame + 1});
                if (isHere && thing.onlyInFlight) plan.acts.push_back({fired = i, 0, frame + 2});
                if (!isHere && !thing.isDragged() && !thing.onlyInFlight && isBetween(thing, cannon))
                    plan.acts.push_back({i, 0, frame});
            }
            plan.arrange(touchables);
            flight = _playground.play(plan.script(touchables), WATCHED);
            learn(cannon, frame, flight.path);
        }
        return flight;
    }

    bool isBetween(const Touchable& thing, Point cannon) {
        const Point way = _playground.exit() - cannon;
        const double along = std::clamp(dot(thing.home - cannon, way) / dot(way, way), 0.0, 1.0);
        return (cannon + way * along - thing.home).length() < OF_A_POT && _random.uniform() < ANNOYED;
    }

    // All cannons shoot alike: having seen one shot, he knows how far the next one goes.
    void learn(Point cannon, int frame, const std::vector<Point>& path) {
        constexpr size_t CLEAR = 4;
        size_t left = frame;
        while (left < path.size() && (path[left] - cannon).length() < 3) ++left;
        if (left + CLEAR + 2 >= path.size()) return;
        const Point* flown = &path[left + CLEAR];
        _shot = {(flown[1] - flown[0]).length(), (flown[2] - flown[1] * 2 + flown[0]).y};
    }

    // As it looks already, or towards the exit and a little higher, until he knows better.
    double turnOf(size_t which) {
        const auto known = _bestTurns.find(which);
        if (known != _bestTurns.end() && _random.uniform() < 0.7)
            return _turns[which] = known->second + (_random.uniform() < 0.5 ? 0 : spread(FINE_ANGLE));
        if (known == _bestTurns.end() && _random.uniform() < CONTENT) return _turns[which] = 0;
        const Touchable& thing = _playground.touchables()[which];
        const Point way = _playground.exit() - thing.home;
        const double rise = std::copysign(15 + spread(15), -way.x) * DEGREES;
        const double angle =
            _shot.speed ? angleTo(way) + spread(LEAN) * M_PI : std::atan2(way.y, way.x) + rise;
        return _turns[which] = std::remainder((angle - std::atan2(thing.arm.y, thing.arm.x)) / (2 * M_PI), 1);
    }

    // At which a shot comes nearest to a place, seen from its cannon.
    double angleTo(Point way) const {
        constexpr int ANGLES = 72, LONGEST = 150;
        double best = 0, least = FAR;
        for (int i = 0; i < ANGLES; ++i) {
            const double angle = i * 2 * M_PI / ANGLES;
            std::vector<Point> path{{}};
            Point speed = Point{std::cos(angle), std::sin(angle)} * _shot.speed;
            while (path.size() < LONGEST) {
                path.push_back(path.back() + speed);
                speed.y += _shot.drop;
            }
            const double miss = missOf(path, way);
            if (miss < least) best = angle, least = miss;
        }
        return best;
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
    static constexpr size_t PULL = -1;
    struct {
        size_t which = PULL;  // or of what can be touched
        Point by;             // pixels; or of its place, and frames
    } _change;                // that he has made last
    struct {
        double speed = 0, drop = 0;  // pixels a frame, and what gravity adds to it
    } _shot;                         // from a cannon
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
