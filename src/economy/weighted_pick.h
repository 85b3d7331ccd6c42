#pragma once

// Where a walk through the list, adding up the weights, reaches the draw; null when all of
// them together don't. The draw is a number from 1 to 100, and the caller's: presents and
// offers don't share a generator, and tests choose it.
template <class List, class Weight>
auto* weightedPick(List& list, int draw, Weight weightOf) {
    int sum = 0;
    for (auto& entry : list) {
        sum = int(sum + weightOf(entry));
        if (sum >= draw) return &entry;
    }
    return static_cast<decltype(&*list.begin())>(nullptr);
}
