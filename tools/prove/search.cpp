#include "prove/search.h"

#include "level/aim.h"
#include "level/world.h"

#include <unordered_map>

namespace {

constexpr size_t KEPT = 40;        // plans that new ones are made from
constexpr double NEW_IDEAS = 0.1;  // share of plans made up from nothing
constexpr double REFINED = 0.3;    // share of plans made from the best solution so far
constexpr int SLACK_STEP = 2, MOST_SLACK = 40;
constexpr int SIDES = 8;                     // to which a hand may be off
constexpr int LONGEST_REACTION = 180;        // frames: who needs more?
constexpr int CALM = 90, OTHER_TIMES = 200;  // frames to react, and how many ways are tried for them

class Solver {
public:
    Solver(Playground& playground, uint32_t seed)
        : _playground(playground), _planner(playground, seed), _random(seed) {}

    std::string winHandsOff(int tries) {
        while (tries-- > 0) {
            Plan plan = next().prepared(_playground.touchables());
            std::erase_if(plan.acts, [](const Plan::Act& act) { return act.isInFlight(); });
            const Flight& flight = play(plan);
            if (flight.won) return plan.script(_playground.touchables());
            keep(plan, flight.worth);
        }
        return {};
    }

    Solution solve(int tries) {
        while (tries-- > 0 && !isGood()) {
            const Plan plan = next();
            const Flight& flight = play(plan);
            keep(plan, flight.worth);
            consider(plan, flight);
        }
        simplify();
        if (_best.flight.won) _best.reaction = timeToReact(_best.plan);
        calmDown();
        for (int side = 0; side < SIDES; ++side)
            _best.around.push_back(play(shifted(_best.plan, _best.slack, side)).path);
        return _best;
    }

private:
    struct Known {
        Plan plan;
        double worth;
    };

    bool isGood() const {
        return _best.flight.peppers == _playground.peppers() && _best.slack >= GOOD_SLACK &&
               !_best.plan.needsSecondFinger();
    }

    Plan next() {
        if (_known.size() < KEPT || _random.uniform() < NEW_IDEAS) return _planner.invent();
        if (_best.flight.won && _random.uniform() < REFINED) return _planner.vary(_best.plan);
        return _planner.vary(_known[_random.between(0, int(_known.size()) - 1)].plan);
    }

    // Many small changes are lost in whole pixels: the same script has the same flight.
    const Flight& play(const Plan& plan) {
        const auto [known, isNew] = _flights.try_emplace(plan.script(_playground.touchables()));
        if (!isNew) return known->second;
        known->second = _playground.play(known->first);
        if (!known->second.won) known->second.path = {};  // thousands of them, and nobody looks at them again
        return known->second;
    }

    void keep(const Plan& plan, double worth) {
        const auto place = std::find_if(_known.begin(), _known.end(),
                                        [&](const Known& known) { return known.worth <= worth; });
        _known.insert(place, {plan, worth});
        if (_known.size() > KEPT) _known.pop_back();
    }

    void consider(Plan plan, const Flight& flight) {
        if (!flight.won) return;
        // What comes after the win would keep a replay waiting for it.
        std::erase_if(plan.acts, [&](const Plan::Act& act) { return act.frame > flight.frames; });
        // Without a second finger first, then by peppers.
        const auto rank = [](const Plan& way, const Flight& flown) {
            return std::tuple(flown.won, !way.needsSecondFinger(), flown.peppers);
        };
        const auto now = rank(plan, flight), known = rank(_best.plan, _best.flight);
        if (now < known) return;
        const bool isMore = now > known;
        const int slack = slackOf(plan, isMore ? 0 : _best.slack, flight.peppers);
        if (isMore || slack > _best.slack) _best = {plan, flight, slack};
    }

    int slackOf(const Plan& plan, int known, int peppers) {
        while (known < MOST_SLACK && winsAround(plan, known + SLACK_STEP, peppers)) known += SLACK_STEP;
        return known;
    }

    // Whether it wins as much with an aim that is off by so many pixels, to any side; with things that
    // were turned or dragged as far too much or too little; with acts in flight that are as many frames
    // early or late, and, where things move by themselves, a launch half as many.
    bool winsAround(const Plan& plan, int slack, int peppers) {
        for (int side = 0; side < SIDES; ++side) {
            const Flight& flight = play(shifted(plan, slack, side));
            if (!flight.won || flight.peppers < peppers) return false;
        }
        return true;
    }

    Plan shifted(Plan plan, int slack, int side) const {
        const double angle = side * 2 * M_PI / SIDES;
        plan.aim = _playground.within(plan.aim + Point{std::cos(angle), std::sin(angle)} * slack);
        if (_playground.movesByItself())
            plan.patience = std::max(plan.patience + int(std::cos(angle) * slack / 2), 0);
        for (Plan::Act& act : plan.acts) {
            act.delay(int(std::cos(angle) * slack));
            act.place += _playground.touchables()[act.which].placeOff(std::sin(angle) * slack);
        }
        return plan;
    }

    // Leaves out what the plan can do without.
    void simplify() {
        for (size_t i = _best.plan.acts.size(); i-- > 0;) {
            Plan simpler = _best.plan;
            simpler.acts.erase(simpler.acts.begin() + i);
            const Flight& flight = play(simpler);
            if (!flight.won || flight.peppers < _best.flight.peppers) continue;
            if (!winsAround(simpler, std::max(_best.slack, SLACK_STEP), flight.peppers)) continue;
            _best.plan = simpler;
            _best.flight = flight;
        }
    }

    // Does in flight what has to be done there in another order or at other times, as people would who
    // have seen that it was too late. It stays as safe.
    void calmDown() {
        const int slack = std::min(_best.slack, GOOD_SLACK), peppers = _best.flight.peppers;
        for (int tries = OTHER_TIMES; _best.reaction && _best.reaction < CALM && tries > 0; --tries) {
            Plan plan = _best.plan;
            for (Plan::Act& act : plan.acts) {
                if (act.isInFlight()) act.frame = _random.between(0, _best.flight.frames);
            }
            plan.arrange(_playground.touchables());
            const Flight& flight = play(plan);
            if (!flight.won || flight.peppers < peppers || !winsAround(plan, slack, peppers)) continue;
            const int reaction = timeToReact(plan);
            if (reaction > _best.reaction) _best = {plan, flight, slackOf(plan, slack, peppers), reaction};
        }
    }

    // The shortest of the times from the launch, or from the end of an act, until it is too late
    // for the next one; 0 when nothing is left to do.
    int timeToReact(const Plan& plan) {
        constexpr int STEP = 3;
        int least = 0, now = 0;
        for (size_t i = 0; i < plan.acts.size(); ++i) {
            const Plan::Act& act = plan.acts[i];
            if (!act.isInFlight()) continue;
            Plan later = plan;
            do later.acts[i].frame += STEP;
            while (later.acts[i].frame < now + LONGEST_REACTION && play(later).won);
            const int reaction = std::min(later.acts[i].frame - STEP - now, LONGEST_REACTION);
            least = least ? std::min(least, reaction) : reaction;
            now = act.frame + _playground.touchables()[act.which].frames(act.drag);
        }
        return least;
    }

    Playground& _playground;
    Planner _planner;
    Random _random;
    std::vector<Known> _known;  // the best first
    std::unordered_map<std::string, Flight> _flights;
    Solution _best;
};

}  // namespace

std::vector<Point> placesForPeppers(const Solution& solution) {
    constexpr double FREE = 75;      // pixels from a bounce, and from both ends
    constexpr double REACH = 42;     // of the character, with a little to spare
    constexpr double CEILING = 110;  // above lies the HUD
    const Flight& flight = solution.flight;
    std::vector<Point> candidates, chosen;
    for (size_t i = 0; i < flight.path.size(); i += 2) {
        const Point place = flight.path[i];
        std::vector<Point> taken = flight.touches;
        taken.insert(taken.end(), {flight.path.front(), flight.path.back()});
        const bool isFree = std::all_of(taken.begin(), taken.end(),
                                        [&](Point other) { return (other - place).length() > FREE; });
        const bool isCaught = std::all_of(solution.around.begin(), solution.around.end(),
                                          [&](const auto& path) { return distanceTo(place, path) < REACH; });
        if (isFree && isCaught && place.y > CEILING) candidates.push_back(place);
    }
    const auto room = [&](Point place) {
        double least = (place - flight.path.front()).length();
        for (Point other : chosen) least = std::min(least, (other - place).length());
        return least;
    };
    while (!candidates.empty() && chosen.size() < size_t(World::MAX_NUMBER_OF_PEPPERS)) {
        chosen.push_back(*std::max_element(candidates.begin(), candidates.end(),
                                           [&](Point a, Point b) { return room(a) < room(b); }));
    }
    return chosen;
}

std::vector<Flight> launchAll(Playground& playground, Plan plan) {
    constexpr double STEP = Aim::LINE_LIMITATION / 12;
    constexpr double LONGEST =
        Aim::LINE_LIMITATION + STEP;  // who pulls with all strength goes beyond the line
    std::vector<Flight> flights;
    for (double y = STEP / 2; y < LONGEST; y += STEP) {
        for (double x = STEP / 2 - LONGEST; x < LONGEST; x += STEP) {
            plan.aim = {x, y};
            if (plan.aim.length() > LONGEST || playground.within(plan.aim) != plan.aim) continue;
            if (playground.movesByItself()) plan.patience = int(flights.size() * 37 % Planner::LONGEST_WAIT);
            flights.push_back(playground.play(plan.script(playground.touchables())));
        }
    }
    return flights;
}

double endlessShare(Playground& playground, const Plan& plan, uint32_t seed, int launches) {
    Planner planner(playground, seed);
    int endless = 0;
    for (int i = 0; i < launches; ++i) {
        Plan launch = planner.invent();
        // Half of them with everything as it stands at first, half as the best way leaves it.
        launch.acts = i % 2 ? plan.prepared(playground.touchables()).acts : std::vector<Plan::Act>();
        endless += playground.play(launch.script(playground.touchables())).isEndless;
    }
    return double(endless) / launches;
}

Solution solve(Playground& playground, uint32_t seed, int tries) {
    return Solver(playground, seed).solve(tries);
}

std::string winHandsOff(Playground& playground, uint32_t seed, int tries) {
    return Solver(playground, seed).winHandsOff(tries);
}
