#pragma once

#include "screens/challenge_list.h"
#include "screens/menu_screen.h"
#include "ui/loading_animation.h"

// The challenges that friends have sent. Each time it is shown it asks the server for them.
class ChallengeMenuScreen final : public MenuScreen {
public:
    using MenuScreen::MenuScreen;

    void populateMenuScreen() override;
    void onDisplay() override;
    void onHide() override;

    // Nothing can be pressed until the challenges that it has asked for are there.
    void waitForChallenges();

    // Their second argument is the challenge.
    void actionAcceptChallenge(const ActionArgs& args);
    void actionResignChallenge(const ActionArgs& args);

private:
    const NamedActions& namedActions() const override;

    void showList(bool keepPage);

    Ref<ChallengeList> _challengeList;
    bool _isWaiting = false;  // for them
    Ref<BusySign> _busySign;
};
