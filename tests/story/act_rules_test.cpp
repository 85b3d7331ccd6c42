/*
 * Checks the ActRules functions, which work out from an act's nodes and the index of the player's
 * place what is locked, open or won and where the player's mark goes. The tests share ACT, in
 * which the levels have the indexes 0, 1, 2 and 4, the blocker 3 and the gate 5.
 * StoryNode::ofAct() leaves out the bend, the character and the node of unknown type, so these
 * don't count in an index.
 */
#include "story/act_rules.h"

#include <gtest/gtest.h>

namespace {

using namespace ActRules;

// Three levels, a blocker before the fourth, and the gate; between them a bend and somebody to unlock.
const Nodes ACT = StoryNode::ofAct(Xml::parse(R"(<board><Acts><Act ID="2"/><Act ID="2">
    <Node TYPE="level"><Button><action>11</action></Button></Node>
    <Node TYPE="level"><Button><action>12</action></Button></Node>
    <Node><Button/></Node>
    <Node TYPE="level"><Button><action>13</action></Button></Node>
    <Node TYPE="blocker_heart"><Button><action>14</action></Button></Node>
    <Node TYPE="character"><Button/></Node>
    <Node TYPE="nonsense"><Button/></Node>
    <Node TYPE="level"><Button><action>14</action></Button></Node>
    <Node TYPE="gate"><Button/></Node>
</Act></Acts></board>)"),
                                   2);
constexpr int BLOCKER = 3, GATE = 5;

std::string states(int position, bool isActCompleted) {
    std::string shown;
    for (int i = 0; i < int(ACT.size()); ++i) {
        // The value of the state picks the sign, so "-ox" must follow the order of the enum.
        // Blocker and gate give no sign, hence four signs for six nodes.
        if (ACT[i].isLevel()) shown += "-ox"[int(levelState(i, position, isActCompleted))];
    }
    return shown;
}

TEST(ActRules, LevelsFollowFromThePlaceOfThePlayer) {
    ASSERT_EQ(ACT.size(), 6u);
    struct Case {
        const char* what;
        int position;
        bool isActCompleted;
        const char* levels;  // locked, open, won
        int currentNode;
    };
    // At place 2 the nodes 0 and 1 are won, 2 is open and the level at 4 is locked: "xxo-". On the
    // blocker or the gate no level is open. A place below 0 counts as 0, while one past the end
    // has everything won and no current node.
    for (const Case& c : {Case{"a new act", 0, false, "o---", 0},
                          {"under way", 2, false, "xxo-", 2},
                          {"in front of the blocker", BLOCKER, false, "xxx-", BLOCKER},
                          {"behind it", 4, false, "xxxo", 4},
                          {"at the gate", GATE, false, "xxxx", GATE},
                          {"an act that was done before", 1, true, "xxxx", -1},
                          {"a place below the first", -3, false, "o---", 0},
                          {"a place that isn't there", 40, false, "xxxx", -1}}) {
        SCOPED_TRACE(c.what);
        EXPECT_EQ(states(c.position, c.isActCompleted), c.levels);
        EXPECT_EQ(currentNode(ACT, c.position, c.isActCompleted), c.currentNode);
    }
}

TEST(ActRules, TheMarkWaitsAtTheBlockerUntilItsLevelIsFree) {
    EXPECT_EQ(placeAtBlocker(ACT, BLOCKER, 2, true), BLOCKER);
    // Once the level behind it is free, the mark moves over the blocker, from 3 to 4.
    EXPECT_EQ(placeAtBlocker(ACT, BLOCKER, BLOCKER, false), 4);
    EXPECT_EQ(placeAtBlocker(ACT, BLOCKER, GATE, false), -1) << "the player has gone on since";
    EXPECT_EQ(nextLevel(ACT, 2), 4) << "over the blocker";
    EXPECT_EQ(levelBefore(ACT, BLOCKER), 2);
    EXPECT_EQ(lastLevel(ACT), 4);
}

}  // namespace
