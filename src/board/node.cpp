/*
 * Turns the nodes of a board file into stops, each with a button, and tells the path where a stop
 * lies and whether it takes part. Blockers, gates and rewards add what they need to this base, and
 * switchButtonToState shows a state on any button, animated or not.
 */
#include "board/node.h"

#include "animation/anim_engine.h"
#include "popups/popup_ids.h"
#include "story/story_node.h"

// The flags have different defaults: without the attributes a stop belongs to band and dashes, but
// the pinata neither runs to it nor drops peppers.
Node::Node(const Xml& node)
    : button(make<UIButton>(node.child("Button"))),
      isPinataDropActive(node.attribute("isPinataDropActive") == "true"),
      isPinataMovableNode(node.attribute("isPinataMovableNode") == "true"),
      isUsedForPath(node.attribute("drawNodePath") != "false"),
      isUsedForDashPath(node.attribute("drawDashPath") != "false"),
      tutorialPopupName(node.text("tutorial")) {}

Node::~Node() {
    // Otherwise the view would keep showing the button of a node that is gone.
    if (button->parent()) button->parent()->removeChild(button.get());
    button->cleanUp();
}

Point Node::centre() const {
    const Point place = {button->GetPosX(), button->GetPosY()};
    // An animated button is placed by its middle, any other by its corner: one of 40 by 20 at
    // (100, 50) has its centre at (120, 60).
    if (button->isAnimated()) return place;
    return place + Point{button->GetWidth() / 2, button->GetHeight() / 2};
}

bool Node::isNodeValidForPath(bool dash) const {
    return button->visible() && (dash ? isUsedForDashPath : isUsedForPath);
}

BlockerNode::BlockerNode(const Xml& node)
    : Node(node), type(node.attribute("TYPE")), blockerID(node.attribute("ID")) {
    tutorialPopupName =
        type == StoryNode::HEART_BLOCKER ? PopupIds::POPUP_HEART_BLOCKER : PopupIds::POPUP_STAFF_BLOCKER;
}

GateNode::GateNode(const Xml& node) : Node(node) {
    button->animate("closed");
}

void GateNode::openGate() {
    // Further calls must not queue the animation again. The gate counts as open from the first
    // call, even while the animation still waits.
    if (_isGateOpen) return;
    _isGateOpen = true;
    AnimEngine::getInstance().addQueuedAnimation(button->getAnimObject(), "unlock");
}

std::optional<RewardNode::Kind> RewardNode::kindOf(const std::string& type) {
    if (type == "character") return Kind::Character;
    if (type == "socialElement") return Kind::SocialElement;
    if (type == "editorItem") return Kind::EditorItem;
    return {};
}

RewardNode::RewardNode(const Xml& node, Kind ofKind) : Node(node), kind(ofKind), id(node.attribute("ID")) {}

void switchButtonToState(UIButton& button, int state, bool atOnce) {
    if (AnimEngineObject* animation = button.getAnimObject()) {
        AnimEngine& engine = AnimEngine::getInstance();
        return atOnce ? engine.setAnimObjectEvent(animation, std::to_string(state))
                      : engine.addQueuedAnimation(animation, std::to_string(state));
    }
    const auto& pictures = button.mSubAssetContainers_Image;
    // Pictures count from 0, so state 1 shows the second and hides the others.
    for (size_t i = 0; i < pictures.size(); ++i) pictures[i]->setVisible(int(i) == state);
}
