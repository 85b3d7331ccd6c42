/*
 * Runs a level's button on the board, with a pepper meter beside it and a challenger's picture on
 * it. showChallenge stores the challenge and asks for the picture; when that arrives,
 * setLevelNodePicture hangs it in a frame, provided the challenge is still the stored one.
 * clearChallenge hides the picture and forgets the challenge.
 */
#include "board/level_node.h"

#include "engine/gomble_engine.h"
#include "social/social_network.h"
#include "ui/ui_anchor_manager.h"
#include "ui/ui_object_library.h"

namespace {

// Where a challenger's picture hangs, from the button's corner, and what is seen of it.
constexpr Point PICTURE = {4, -45};
constexpr Rect WINDOW = {6, 5, 33, 33};

}  // namespace

LevelNode::LevelNode(const Xml& node, const Xml& pepperButton)
    : Node(node),
      pepperScoreButton(make<UIButton>(pepperButton)),
      gameTutorialName(node.text("gameTutorial")),
      arrowTutorialName(node.text("arrowTutorial")) {
    // It shares the node's anchor and adds both offsets: a node at x 100 and a pepper button at 20
    // give 120.
    GombleEngine::sUIAnchorManager->createMenuScreenAnchorElement(
        pepperScoreButton.get(), button->anchor(), button->offsetX() + pepperButton.integer("x"),
        button->offsetY() + pepperButton.integer("y"));
    button->addChild(_challengerImage);  // on its frame
    // _isLock is true already, but the button's sounds and texts have to follow it.
    setIsLock(true);
}

LevelNode::~LevelNode() {
    // The pepper button is no child of the node's button, so it must be taken off its own parent.
    if (pepperScoreButton->parent()) pepperScoreButton->parent()->removeChild(pepperScoreButton.get());
    pepperScoreButton->cleanUp();
}

void LevelNode::setIsLock(bool lock) {
    _isLock = lock;
    button->setSoundsLocked(lock);
    for (const auto& text : button->mSubAssetContainers_TextField) text->setVisible(!lock);
}

void LevelNode::updatePepperScoreButton(int peppers) {
    // Raised to 0 first, since -1 as unsigned would be a huge number.
    pepperScoreButton->setVisibleMeter(unsigned(std::max(peppers, 0)));
}

void LevelNode::showChallenge(const Ref<Challenge>& challenge, bool hasManyChallenges) {
    _challenge = challenge;
    const auto show = [this, about = Weak(challenge), hasManyChallenges](const Ref<Bitmap>& picture) {
        // The weak pointer is tested too: after clearChallenge both sides could be null and would
        // be equal.
        if (about && about == _challenge.get()) setLevelNodePicture(picture, hasManyChallenges);
    };
    SocialNetwork::getUserPicture(whileAlive(this, show),
                                  SocialNetwork::getUserData(challenge->challengerFacebookID()));
}

void LevelNode::setLevelNodePicture(const Ref<Bitmap>& picture, bool hasManyChallenges) {
    _challengerImage->switchBitmap("challenger", picture);
    // An animated button has its origin in the middle: at 80 by 60 its corner is -40, -30, and the
    // picture goes to -36, -75.
    const Point corner =
        button->isAnimated() ? Point{button->GetWidth(), button->GetHeight()} * -0.5 : Point();
    _challengerImage->setPosition(corner.x + PICTURE.x, corner.y + PICTURE.y);
    auto window = make<Sprite>();
    window->graphics().beginFill(0);
    window->graphics().drawRect(WINDOW.x, WINDOW.y, WINDOW.width, WINDOW.height);
    _challengerImage->addMask(window);
    _challengerImage->setVisible(true);

    UIObjectSubType_Image* single = button->findImageObject(UIObjectLibrary::CONTAINER_FRIEND_IMAGE);
    UIObjectSubType_Image* many = button->findImageObject(UIObjectLibrary::CONTAINER_FRIEND_IMAGE_DOUBLE);
    if (UIObjectSubType_Image* frame = hasManyChallenges && many ? many : single) frame->setVisible(true);
}

void LevelNode::clearChallenge() {
    // Which frame was shown isn't remembered, so both are hidden.
    for (const char* frame :
         {UIObjectLibrary::CONTAINER_FRIEND_IMAGE, UIObjectLibrary::CONTAINER_FRIEND_IMAGE_DOUBLE}) {
        if (UIObjectSubType_Image* image = button->findImageObject(frame)) image->setVisible(false);
    }
    _challengerImage->setVisible(false);
    _challenge.reset();
}
