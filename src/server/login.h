#pragma once

#include "platform/event.h"
#include "server/command_status.h"

// The player's connection to the game server, and the one place where the server's errors
// are judged. Its dispatcher tells how a sign-in ended ("login_complete",
// "login_outdated", "login_error") and later what happens to the connection.
//
// What it learns of the server's clock is GameClock::serverOffset.
class Login final : public Object {
public:
    static constexpr const char* OUTDATED_VERSION = "Outdated client version";

    static Login& getInstance();

    // The player's id in the social network, and what that network says for him.
    void signInToServer(const std::string& userId, const std::string& signedRequest);
    // Nobody waits any more: an answer that comes late connects nobody.
    void giveUp();
    void manualDisconnect();
    // Told once, though it shows in several ways.
    void onConnectionLost();

    // For who waits for an answer in a level: he goes on without it as soon as the line is lost, or at once
    // when it is lost already. The request stays under way. Its answer asks what is returned here whether he
    // still waits, which ends the wait. In the menus the news of the lost line ends the visit, and so the wait:
    // nobody goes on.
    std::function<bool()> waitWhileConnected(std::function<void()> goOn);

    enum class State { Alone, SigningIn, Connected };
    State state() const { return _state; }
    bool isConnected() const { return _state == State::Connected; }
    int signIns() const { return _signIns; }  // tells of which one an answer is
    EventDispatcher* eventDispatcher() const { return _eventDispatcher.get(); }

    // What becomes of a server's error: nothing, a lost connection, an update or a report.
    void manageError(const std::string& error);
    // The same for a command, where missing data is no error. The server quotes the name or
    // id that a text is about; whoever knows it says it.
    void manageError(const CommandResult& result, const std::string& quoted = {});
    // For a command of whose end nobody else needs to hear.
    static void report(const CommandResult& result) { getInstance().manageError(result); }

    std::string mUserName;  // empty when not connected
    std::string mLevelPath;

private:
    Login() = default;

    CommandStatus ofThisSignIn(std::function<void(const CommandResult&)> status);
    void onSignedIn(const std::string& userId, const CommandResult& result);
    void onLastPacket(const CommandResult& result);
    void onTimesPlayed(const CommandResult& result);
    void onServerSilent();
    void onNetworkLost(Event&) { onConnectionLost(); }
    void onNetworkGained(Event& event);
    void watchNetwork(const char* event);

    State _state = State::Alone;
    int _signIns = 0;
    Ref<EventDispatcher> _eventDispatcher = make<EventDispatcher>();
};
