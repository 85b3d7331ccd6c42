#pragma once

#include "story/story_node.h"

#include <functional>

// What the progress says about an act. Nothing here is shown or changed, so the rules that decide how
// far a player gets can be read, and tested, by themselves.
namespace ActRules {

using Nodes = std::vector<StoryNode>;

// The numbers are those of a level's pictures.
enum class LevelState { Locked, InProgress, Completed };

// Everything before the player's place is won. Where the place is no level, none is in progress.
LevelState levelState(int index, int position, bool isActCompleted);
// The index of the node on which the player stands; -1 when there is none.
int currentNode(const Nodes& nodes, int position, bool isActCompleted);

// The index of a level, of the level after another or just before a blocker, and of the last one; -1 when
// there is none.
int findLevel(const Nodes& nodes, int level);
int nextLevel(const Nodes& nodes, int index);
int levelBefore(const Nodes& nodes, int index);
int lastLevel(const Nodes& nodes);

// A blocker goes when its level is open, when it has been paid for, and when the act is done.
struct BlockerFacts {
    bool isLevelOpen = false, isPaidFor = false, isActCompleted = false;
};
bool isBlockerPassed(const BlockerFacts& facts);

// Where the player's mark belongs when the level before the blocker is won: on the blocker while it
// stands, and on the freed level until the player has gone on from there. -1 leaves it where it is.
int placeAtBlocker(const Nodes& nodes, int blocker, int position, bool isLevelLocked);

enum class Gate { Closed, Opens, Gone };
Gate gate(bool isActCompleted, bool areRequirementsMet);

}  // namespace ActRules
