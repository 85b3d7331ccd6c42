#pragma once

#include "ui/ui_button.h"

#include <optional>

// A stop on the board of an act: a button, and how the path treats it. By itself it is a bend of the
// path; levels, the blocker, the gate and rewards derive from it.
class Node : public Object {
public:
    explicit Node(const Xml& node);
    ~Node() override;

    int level() const { return button->action(); }  // a blocker has the level that it blocks
    Point centre() const;                           // where the path meets it
    bool isNodeValidForPath(bool dash = false) const;

    const Ref<UIButton> button;
    const bool isPinataDropActive;   // the pinata drops peppers when it leaves this stop
    const bool isPinataMovableNode;  // it runs along the path that leads here
    const bool isUsedForPath, isUsedForDashPath;
    std::string tutorialPopupName;  // of a blocker: its popup
};

// It closes the way to a level until it has been paid for, or friends help.
class BlockerNode final : public Node {
public:
    explicit BlockerNode(const Xml& node);

    const std::string type;  // StoryNode::HEART_BLOCKER or STAFF_BLOCKER
    const std::string blockerID;
};

// The end of the act.
class GateNode final : public Node {
public:
    explicit GateNode(const Xml& node);

    void openGate();
    bool isGateOpen() const { return _isGateOpen; }

private:
    bool _isGateOpen = false;
};

// What can be won beside the path.
class RewardNode final : public Node {
public:
    enum class Kind { Character, SocialElement, EditorItem };
    static std::optional<Kind> kindOf(const std::string& type);  // as board files write it

    RewardNode(const Xml& node, Kind kind);

    const Kind kind;
    const std::string id;  // "mom", or a social element's name
};

// Shows a state of a button: an animated one gets the event of that name, once the board can be seen or at
// once; any other shows the picture with that number.
void switchButtonToState(UIButton& button, int state, bool atOnce = false);
