#pragma once

#include "board/node.h"
#include "economy/challenge.h"

// A level on the board: locked, open or completed, with the peppers that were caught in it, and the
// picture of a friend who challenges the player.
class LevelNode final : public Node {
public:
    // Its states.
    static constexpr int LOCKED_ASSET = 0, IN_PROGRESS_ASSET = 1, COMPLETED_ASSET = 2;

    LevelNode(const Xml& node, const Xml& pepperButton);
    ~LevelNode() override;

    bool isLock() const { return _isLock; }
    void setIsLock(bool lock);  // an open one shows its number
    void updatePepperScoreButton(int peppers);

    // The picture comes as soon as it is known, unless the challenge has gone by then.
    void showChallenge(const Ref<Challenge>& challenge, bool hasManyChallenges);
    void clearChallenge();
    Challenge* challenge() const { return _challenge.get(); }

    int shownState = LOCKED_ASSET;
    const Ref<UIButton> pepperScoreButton;  // stands beside the node's button
    const std::string gameTutorialName, arrowTutorialName;

private:
    void setLevelNodePicture(const Ref<Bitmap>& picture, bool hasManyChallenges);

    bool _isLock = true;
    Ref<Challenge> _challenge;
    Ref<UIObjectSubType_Image> _challengerImage = make<UIObjectSubType_Image>();
};
