#pragma once

#include "platform/xml.h"

#include <vector>

// What a player passes on the way through an act: its levels, its blocker, its gate. The saved position
// is an index into these, in the order of the board file; whatever else stands on a board doesn't count.
struct StoryNode {
    static constexpr const char* LEVEL = "level";
    static constexpr const char* HEART_BLOCKER = "blocker_heart";
    static constexpr const char* STAFF_BLOCKER = "blocker_staff";
    static constexpr const char* GATE = "gate";

    std::string type;  // one of those above
    int level = 0;     // its number in the chapter; a blocker has that of the level that it blocks

    bool isLevel() const { return type == LEVEL; }
    bool isGate() const { return type == GATE; }

    static bool isOne(const std::string& type);
    static std::vector<StoryNode> ofAct(const Xml& board, int act);
};

// The act's element in its chapter's board file; where two have its number, the last one counts.
Xml findAct(const Xml& board, int act);
