/*
 * Turns the saved position of an act, an index into its nodes, into answers about levels, blockers
 * and gates. The functions keep no state, so answers fit together when callers pass the same node
 * list and position.
 */
#include "story/act_rules.h"

namespace ActRules {

LevelState levelState(int index, int position, bool isActCompleted) {
    if (isActCompleted || index < position) return LevelState::Completed;
    // A negative position counts as 0: with -1, node 0 is in progress and node 1 locked.
    return index == std::max(position, 0) ? LevelState::InProgress : LevelState::Locked;
}

int currentNode(const Nodes& nodes, int position, bool isActCompleted) {
    position = std::max(position, 0);
    return isActCompleted || position >= int(nodes.size()) ? -1 : position;
}

int findLevel(const Nodes& nodes, int level) {
    for (int i = 0; i < int(nodes.size()); ++i) {
        if (nodes[i].isLevel() && nodes[i].level == level) return i;
    }
    return -1;
}

int nextLevel(const Nodes& nodes, int index) {
    // The index is raised before the test, so -1 starts the search at node 0.
    while (++index < int(nodes.size())) {
        if (nodes[index].isLevel()) return index;
    }
    return -1;
}

int levelBefore(const Nodes& nodes, int index) {
    return index > 0 && nodes[index - 1].isLevel() ? index - 1 : -1;
}

int lastLevel(const Nodes& nodes) {
    int last = int(nodes.size()) - 1;
    while (last >= 0 && !nodes[last].isLevel()) --last;
    return last;
}

bool isBlockerPassed(const BlockerFacts& facts) {
    return facts.isLevelOpen || facts.isPaidFor || facts.isActCompleted;
}

int placeAtBlocker(const Nodes& nodes, int blocker, int position, bool isLevelLocked) {
    if (isLevelLocked) return blocker;
    // A blocker carries the number of the level that it blocks. If that level is node 5, position
    // 4 gives 5 and position 6 gives -1.
    const int freed = findLevel(nodes, nodes[blocker].level);
    return position <= freed ? freed : -1;
}

Gate gate(bool isActCompleted, bool areRequirementsMet) {
    if (isActCompleted) return Gate::Gone;
    return areRequirementsMet ? Gate::Opens : Gate::Closed;
}

}  // namespace ActRules
