#pragma once

#include "screens/challenge_list.h"
#include "screens/menu_screen.h"

// The challenges that friends have sent. Each time it is shown it asks the server for them.
class ChallengeMenuScreen final : public MenuScreen {
public:
    using MenuScreen::MenuScreen;

    void populateMenuScreen() override;
    void onDisplay() override;
    void backButtonPressed() override;

    // Their second argument is the challenge.
    void actionAcceptChallenge(const ActionArgs& args);
    void actionResignChallenge(const ActionArgs& args);

private:
    const NamedActions& namedActions() const override;

    void showList(bool keepPage);

    Ref<ChallengeList> _challengeList;
};
