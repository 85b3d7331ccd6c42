#pragma once

#include "economy/challenge.h"
#include "ui/scrollable_element.h"
#include "ui/ui_button.h"

// The challenges that friends have sent, the oldest first.
class ChallengeList final : public ScrollableElement {
public:
    explicit ChallengeList(const Xml& node) : ScrollableElement(node, false, true) {}

    void showPlayer(const Ref<Bitmap>& picture);

private:
    void createFromTemplate() override;

    Ref<Bitmap> _userPicture;  // the player's own
};

// One of them: both pictures, the score to beat, and what to answer.
class ChallengeNode final : public UIObjectSubType_Common {
public:
    ChallengeNode(const Xml& node, const Ref<Challenge>& challenge, const Bitmap* userPicture);

    UIObject* body() const { return _body.get(); }

private:
    Ref<UIButton> addButton(const Xml& node);
    void addText(const Xml& node, const char* textId);
    void showChallenger(const Ref<Bitmap>& picture);

    Ref<Challenge> _challenge;
    Ref<UIObject> _body;
};
