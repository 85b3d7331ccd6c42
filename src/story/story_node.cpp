/*
 * Reads the stops of an act from its chapter's board, in document order. Saved positions count
 * these alone: of a level, a decoration and a blocker, the blocker has index 1, so a change to
 * isOne shifts them.
 */
#include "story/story_node.h"

#include "platform/numbers.h"

bool StoryNode::isOne(const std::string& type) {
    return type == LEVEL || type == HEART_BLOCKER || type == STAFF_BLOCKER || type == GATE;
}

std::vector<StoryNode> StoryNode::ofAct(const Xml& board, int act) {
    std::vector<StoryNode> nodes;
    for (const Xml& node : findAct(board, act).children("Node")) {
        const std::string type = node.attribute("TYPE");
        if (isOne(type)) nodes.push_back({type, node.child("Button").integer("action")});
    }
    return nodes;
}

Xml findAct(const Xml& board, int act) {
    Xml found;
    for (const Xml& element : board.child("Acts").children("Act")) {
        if (Numbers::toInteger(element.attribute("ID")) == act) found = element;
    }
    return found;
}
