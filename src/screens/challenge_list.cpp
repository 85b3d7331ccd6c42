/*
 * Builds one ChallengeNode for each challenge that the challenge manager returns, from a template
 * in the list's XML. A node sets its text variables, then builds body, buttons and texts, and last
 * asks for the challenger's picture, which is put in when it arrives. The player's picture is
 * handed to the nodes as they are built, so showPlayer() has the list updated.
 */
#include "screens/challenge_list.h"

#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "play/challenge_manager.h"
#include "social/social_network.h"
#include "ui/text_objects.h"

namespace {

constexpr Point PLAYER = {143, 9}, CHALLENGER = {27, 9};  // the pictures

}  // namespace

void ChallengeList::showPlayer(const Ref<Bitmap>& picture) {
    _userPicture = picture;
    updateList(true);
}

void ChallengeList::createFromTemplate() {
    Xml node;
    for (const Xml& cell : _XML.children("Template")) {
        for (const Xml& candidate : cell.children("ChallengeNode")) {
            // The search doesn't stop at a match, so the last node of this name is used. Without
            // one the list gets no elements.
            if (candidate.text("name") == "challenge_node") node = candidate;
        }
    }
    if (!node) return;
    for (const Ref<Challenge>& challenge : engine().EngineChallengeManager()->getAllChallenges()) {
        const auto shown = make<ChallengeNode>(node, challenge, _userPicture.get());
        addElement(shown, shown->body());
    }
}

ChallengeNode::ChallengeNode(const Xml& node, const Ref<Challenge>& challenge, const Bitmap* userPicture)
    : UIObjectSubType_Common(false, true), _challenge(challenge) {
    const std::string& challenger = challenge->challengerFacebookID();
    LocManager& texts = LocManager::getInstance();
    // These names are the same for all nodes, so each node has to set them anew before its
    // addText() calls fetch the strings.
    texts.registerVar("challengerscore", challenge->scoreToBeat());
    texts.registerVar("challengername", SocialNetwork::getFriendFirstName(challenger));
    texts.registerVar("challengemapname", challenge->mapName());

    if (userPicture) {
        // Each node gets a Bitmap of its own from the shared pixels, since one display object
        // can't stand in several nodes. It is added before the body and so lies beneath it.
        const auto picture = make<Bitmap>(userPicture->pixels());
        picture->setPosition(PLAYER.x, PLAYER.y);
        addChild(picture);
    }
    _body = make<UIObject>(node.child("mainBody"), true, true);
    addChild(_body);
    // The frames go in before the buttons, which therefore lie over them.
    _body->addChild(make<UIObject>(node.child("resignButtonFrame")));
    _body->addChild(make<UIObject>(node.child("acceptButtonFrame")));
    addButton(node.child("resignButton"));
    const auto accept = addButton(node.child("acceptButton"));
    // Only levels of the story cost energy.
    if (auto* energy = accept->findImageObject("energy_bolt")) energy->setVisible(challenge->isStoryLevel());
    addText(node.child("challengeText"), "challenge_Text");
    addText(node.child("challengerScore"), "challenger_Score");
    addText(node.child("playerScore"), nullptr);

    SocialNetwork::getUserPicture(
        whileAlive(this, [this](const Ref<Bitmap>& picture) { showChallenger(picture); }),
        SocialNetwork::getUserData(challenger));
}

// Its action hears of the challenge instead of a number.
Ref<UIButton> ChallengeNode::addButton(const Xml& node) {
    const auto button = make<UIButton>(node);
    // The challenge stands at index 1, and the value at index 0 is left empty.
    button->actionArgs() = {Value(), Value(Ref<Object>(_challenge))};
    button->setMouseEnabled(true);
    button->enableInteractions(true);
    _body->addChild(button);
    return button;
}

void ChallengeNode::addText(const Xml& node, const char* textId) {
    if (!node) return;
    const auto text = createTextObject(node);
    // Without a text id, as for the player's score, the text stays as the template made it.
    if (textId) text->changeText(LocManager::getInstance().getStringByID(textId));
    _body->addChild(text);
}

// Others who show the challenge get a copy.
void ChallengeNode::showChallenger(const Ref<Bitmap>& picture) {
    if (!picture) return;
    picture->setPosition(CHALLENGER.x, CHALLENGER.y);
    // The body is there already when the picture comes, so index 0 is needed to get beneath it.
    addChildAt(picture, 0);
    if (!_challenge->challengerPicture) return;
    // Emptied first, so that copies don't pile up when another node for the same challenge gets
    // its picture.
    _challenge->challengerPicture->removeChildren();
    _challenge->challengerPicture->addBitmap("challengerPicture", make<Bitmap>(picture->pixels()));
}
