#pragma once

#include "story/mission_manager.h"

#include <optional>
#include <string>

// How the player gets on through the story, without a picture: the one place where it moves on.
//
// Each way on (a win, a payment, an open gate) is one function here. It changes the progress at once, with
// everything that follows from it, and saves it. What has opened is owed to the player (SavedGame::oweNews)
// until the menus have told it. The questions change nothing: boards and menus draw what they answer.
namespace Story {

using Act = MissionManager::ActPlace;

// The first open act that isn't done; none when the whole story is.
std::optional<Act> actInProgress();
// Where the player's mark stands in that act: the index of a stop of StoryNode::ofAct. It may lie behind the
// last.
int place();
bool isNextLevel(int chapter, int level);  // the one that the player has to win to get on
bool isBlockerPassed(const Act& act);
// The blocker or the gate of that act can still be paid for.
bool isBlocked(const Act& act);
bool isGateShut(const Act& act);
// What the gate asks for is there: it opens by itself then.
bool areGateRequirementsMet(const Act& act);
int peppersForGate(const Act& act);

// What the open gate of that act is called as news (SavedGame::oweNews).
std::string newsOfGate(const Act& act);

struct Result {
    int peppers = 0;
    int time = 0;  // milliseconds
    int score = 0;
};
// A level that was landed in, in the story or in a friend's challenge on it. Nothing happens on levels that
// the player has yet to reach.
void win(int chapter, int level, const Result& result);
void skip(int chapter, int level);  // counts as won, without a result
void passBlocker(const Act& act);   // it has been paid for, or pushed away
void openGate(const Act& act);      // the same; what is behind it opens
void goOn();                        // past whatever the game server has sold meanwhile

// After a load: which levels are open and won follows from the acts that are done and from the player's
// place.
void restore();

}  // namespace Story
