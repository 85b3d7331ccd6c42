#pragma once

#include "platform/event.h"
#include "server/command_status.h"

// The player's sign-in to the game server, and the one place where the server's
// errors are judged. Tells on its dispatcher how a sign-in ended ("login_complete",
// "login_outdated", "login_error") and what happens to the connection later.
class Login final : public Object {
public:
    static Login& getInstance();

    // The player's id in the social network, and what that network says for him.
    void signInToServer(const std::string& userId, const std::string& signedRequest);
    void manualDisconnect();

    bool isConnected() const { return _isConnected; }
    EventDispatcher* eventDispatcher() const { return _eventDispatcher.get(); }
    // The server's clock, in milliseconds since 1970; that of the device before a sign-in.
    int64_t serverTime() const;

    // What becomes of a server's error: nothing, a lost connection, an update or a report.
    void manageError(const std::string& error);
    // The same for a command, where missing data is no error. Texts about one name or id
    // quote it, so those who know it say it.
    void manageError(const CommandResult& result, const std::string& quoted = {});

    std::string mUserName;       // empty when not connected
    int64_t mTimestampDiff = 0;  // milliseconds that the server's clock is ahead
    std::string mLevelPath;

private:
    Login() = default;

    bool _isConnected = false;
    Ref<EventDispatcher> _eventDispatcher = make<EventDispatcher>();
};
