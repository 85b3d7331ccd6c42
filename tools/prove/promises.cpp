#include "prove/promises.h"

#include "prove/beginner.h"
#include "prove/search.h"

std::vector<WayWithout> waysWithout(Playground& playground, uint32_t seed, int tries) {
    const std::vector<Touchable> all = playground.touchables();
    std::vector<WayWithout> ways;
    for (const Touchable& thing : all) {
        const auto isOtherEnd = [&](const Touchable& other) { return other.isOtherEndOf(thing); };
        if (!thing.isDragged() || std::any_of(all.data(), &thing, isOtherEnd)) continue;
        std::vector<Touchable> others;
        for (const Touchable& other : all) {
            if (&other != &thing && !isOtherEnd(other)) others.push_back(other);
        }
        playground.offer(others);
        const Solution way = solve(playground, seed, tries);
        if (!way.flight.won) continue;
        const int beginners = watchBeginners(playground, way).middle();
        ways.push_back({thing.name(), way.flight.peppers, way.slack, beginners});
    }
    playground.offer(all);
    return ways;
}
