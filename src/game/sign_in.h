#pragma once

#include "engine/owned.h"
#include "game/start_up.h"

class BusySign;

// Brings the player into the game: offers to sign in, to the social network and then to
// the game server, and goes on alone wherever that fails. All data is loaded after each
// attempt, since it differs for who is signed in; then the menus open.
class SignIn : public Object {
public:
    // What opens instead of the menus. On the way there nobody signs in.
    using Destination = std::function<void()>;
    explicit SignIn(Destination destination = {});

    void begin();

    void connectToFacebook();        // the player accepted the offer
    void onFacebookReconnection();   // from the running game; without a network the player is told
    void onFacebookDisconnection();  // the game starts anew, alone
    void continueLoading();          // though the progress of this machine is lost by it
    void dataProcessing();           // everything is loaded: the game opens

    virtual bool isInitialLoadingCompleted() const { return _isInitialLoadCompleted; }

private:
    void onTextsReady(Event& event);
    void onTextsMissing(Event& event);
    void startLogin(bool offer);
    void checkForUserLogin();
    void onNetworkManagerReady(Event& event);

    void showLoginPopup();
    void giveUp();
    void listenToSocialClient(bool listen);
    void onSocialClientReady(bool isLoggedIn);
    void onSocialAnswer(Event& event);
    void onNobodyAnswers();

    void listenToLogin(bool listen);
    void onLoginComplete(Event& event);
    void onLoginError(Event& event);
    void onLoginOutdated(Event& event);
    void onReconnectionSuccess(Event& event);
    void onReconnectionOutdated(Event& event);
    void onReconnectionFailed(Event& event);
    void listenToReconnection(bool listen);

    void reconnect();
    static void logout();
    void wait();  // behind the busy sign, on the screen of the moment

    void onPlayerChanges(Event& event);
    void onProgressAtRisk(Event& event);
    void onGoesOnAlone(Event& event);

    void loadGame();
    void cleanUpPreviousSession();
    void onGameLoaded();

    Destination _destination;
    Ref<StartUp> _startUp;
    bool _isFacebookPopupReady = false;  // texts are there to show the offer
    bool _isOutdatedVersion = false;
    Ref<Object> _attempt;  // while the social network and the game server are asked who plays
    Owned<BusySign> _busySign;
    bool _isDisappointed = false;  // wanted to sign in, and nobody answered
    bool _isInitialLoadCompleted = false;
};
