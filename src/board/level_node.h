#pragma once

#include "board/node.h"

// A level on the board: locked, open or completed, with the peppers that were caught in it.
class LevelNode final : public Node {
public:
    // Its states.
    static constexpr int LOCKED_ASSET = 0, IN_PROGRESS_ASSET = 1, COMPLETED_ASSET = 2;

    LevelNode(const Xml& node, const Xml& pepperButton);
    ~LevelNode() override;

    bool isLock() const { return _isLock; }
    void setIsLock(bool lock);  // an open one shows its number
    void updatePepperScoreButton(int peppers);

    const Ref<UIButton> pepperScoreButton;  // stands beside the node's button
    const std::string gameTutorialName, arrowTutorialName;

private:
    bool _isLock = true;
};
