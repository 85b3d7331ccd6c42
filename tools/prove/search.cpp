#include "prove/search.h"

#include "input/aim.h"
#include "world/world.h"

namespace {

constexpr size_t KEPT = 40;        // plans that new ones are made from
constexpr double NEW_IDEAS = 0.1;  // share of plans made up from nothing
constexpr double REFINED = 0.3;    // share of plans made from the best solution so far
constexpr int SLACK_STEP = 2, MOST_SLACK = 40;
constexpr int GOOD_SLACK = 12;  // with all peppers: no need to search on

class Solver {
public:
    Solver(Playground& playground, uint32_t seed)
        : _playground(playground), _planner(playground, seed), _random(seed) {}

    bool findsWinHandsOff(int tries) {
        while (tries-- > 0) {
            Plan plan = next();
            for (Plan::Drag& drag : plan.drags) drag.frame = -1;
            const Flight flight = play(plan);
            if (flight.won) return true;
            keep(plan, flight.worth);
        }
        return false;
    }

    Solution solve(int tries) {
        while (tries-- > 0 && !isGood()) {
            const Plan plan = next();
            const Flight flight = play(plan);
            keep(plan, flight.worth);
            consider(plan, flight);
        }
        simplify();
        return _best;
    }

private:
    struct Known {
        Plan plan;
        double worth;
    };

    bool isGood() const {
        return _best.flight.peppers == World::MAX_NUMBER_OF_PEPPERS && _best.slack >= GOOD_SLACK;
    }

    Plan next() {
        if (_known.size() < KEPT || _random.uniform() < NEW_IDEAS) return _planner.invent();
        if (_best.flight.won && _random.uniform() < REFINED) return _planner.vary(_best.plan);
        return _planner.vary(_known[_random.between(0, int(_known.size()) - 1)].plan);
    }

    Flight play(const Plan& plan) { return _playground.play(plan.script(_playground.movables())); }

    void keep(const Plan& plan, double worth) {
        const auto place = std::find_if(_known.begin(), _known.end(),
                                        [&](const Known& known) { return known.worth <= worth; });
        _known.insert(place, {plan, worth});
        if (_known.size() > KEPT) _known.pop_back();
    }

    void consider(const Plan& plan, const Flight& flight) {
        if (!flight.won || flight.peppers < _best.flight.peppers) return;
        const bool isMore = !_best.flight.won || flight.peppers > _best.flight.peppers;
        int slack = isMore ? 0 : _best.slack;
        while (slack < MOST_SLACK && winsAround(plan, slack + SLACK_STEP, flight.peppers))
            slack += SLACK_STEP;
        if (isMore || slack > _best.slack) _best = {plan, flight, slack};
    }

    // Whether it wins as much with an aim that is off by so many pixels, to any side, and,
    // where things move by themselves, half as many frames early or late.
    bool winsAround(const Plan& plan, int slack, int peppers) {
        for (int side = 0; side < 8; ++side) {
            const double angle = side * M_PI / 4;
            Plan off = plan;
            off.aim = _playground.within(off.aim + Point{std::cos(angle), std::sin(angle)} * slack);
            if (_playground.movesByItself())
                off.patience = std::max(off.patience + int(std::cos(angle) * slack / 2), 0);
            const Flight flight = play(off);
            if (!flight.won || flight.peppers < peppers) return false;
        }
        return true;
    }

    // Leaves out what the plan can do without.
    void simplify() {
        for (size_t i = _best.plan.drags.size(); i-- > 0;) {
            Plan simpler = _best.plan;
            simpler.drags.erase(simpler.drags.begin() + i);
            const Flight flight = play(simpler);
            if (!flight.won || flight.peppers < _best.flight.peppers) continue;
            if (!winsAround(simpler, std::max(_best.slack, SLACK_STEP), flight.peppers)) continue;
            _best.plan = simpler;
            _best.flight = flight;
        }
    }

    Playground& _playground;
    Planner _planner;
    Random _random;
    std::vector<Known> _known;  // the best first
    Solution _best;
};

}  // namespace

std::vector<Flight> launchAll(Playground& playground, Plan plan) {
    constexpr double STEP = Aim::LINE_LIMITATION / 12;
    for (Plan::Drag& drag : plan.drags) drag.frame = -1;
    std::vector<Flight> flights;
    for (double y = STEP / 2; y < Aim::LINE_LIMITATION; y += STEP) {
        for (double x = STEP / 2 - Aim::LINE_LIMITATION; x < Aim::LINE_LIMITATION; x += STEP) {
            plan.aim = {x, y};
            if (plan.aim.length() > Aim::LINE_LIMITATION || playground.within(plan.aim) != plan.aim) continue;
            if (playground.movesByItself()) plan.patience = int(flights.size() * 37 % Planner::LONGEST_WAIT);
            flights.push_back(playground.play(plan.script(playground.movables())));
        }
    }
    return flights;
}

double endlessShare(Playground& playground, const Plan& plan) {
    constexpr int LAUNCHES = 1000;
    Planner planner(playground, 1);
    int endless = 0;
    for (int i = 0; i < LAUNCHES; ++i) {
        Plan launch = planner.invent();
        // Half of them with everything as it stands at first, half as the best way leaves it.
        launch.drags = i % 2 ? plan.drags : std::vector<Plan::Drag>();
        for (Plan::Drag& drag : launch.drags) drag.frame = -1;
        endless += playground.play(launch.script(playground.movables())).isEndless;
    }
    return double(endless) / LAUNCHES;
}

Solution solve(Playground& playground, uint32_t seed, int tries) {
    return Solver(playground, seed).solve(tries);
}

bool isWonHandsOff(Playground& playground, uint32_t seed, int tries) {
    return Solver(playground, seed).findsWinHandsOff(tries);
}
