#include "board/level_node.h"

#include "engine/gomble_engine.h"
#include "ui/ui_anchor_manager.h"

LevelNode::LevelNode(const Xml& node, const Xml& pepperButton)
    : Node(node),
      pepperScoreButton(make<UIButton>(pepperButton)),
      gameTutorialName(node.text("gameTutorial")),
      arrowTutorialName(node.text("arrowTutorial")) {
    GombleEngine::sUIAnchorManager->createMenuScreenAnchorElement(
        pepperScoreButton.get(), button->anchor(), button->offsetX() + pepperButton.integer("x"),
        button->offsetY() + pepperButton.integer("y"));
    setIsLock(true);
}

LevelNode::~LevelNode() {
    if (pepperScoreButton->parent()) pepperScoreButton->parent()->removeChild(pepperScoreButton.get());
    pepperScoreButton->cleanUp();
}

void LevelNode::setIsLock(bool lock) {
    _isLock = lock;
    for (const auto& text : button->mSubAssetContainers_TextField) text->setVisible(!lock);
}

void LevelNode::updatePepperScoreButton(int peppers) {
    pepperScoreButton->setVisibleMeter(unsigned(std::max(peppers, 0)));
}
