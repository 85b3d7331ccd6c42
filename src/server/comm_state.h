#pragma once

#include "platform/timer.h"
#include "server/session.h"

// The engine of the server client: it holds the sessions, drives them ten times a second
// and takes their answers in. There is always a current session, the dummy one (id 0)
// while the player isn't signed in.
class CommState final : public Object {
public:
    static constexpr int TIMER_UPDATE_INTERVAL = 100;  // milliseconds

    static CommState& getInstance();

    Session& currentSession() { return *_sessions.back(); }
    bool isSignedIn() const { return _isSignedIn; }

    // Only the last sign-in that was begun opens a session, and none once nobody waits for it any more.
    int beginSignIn() { return ++_signIns; }
    bool isAwaited(int signIn) const { return signIn == _signIns; }
    void onSignedIn(HexLong sessionId);
    void resetSessionId();

    // Called when the server has fallen silent in the current session, once all that
    // waited has failed.
    void setConnectStatusListener(std::function<void()> listener) { _onDisconnect = std::move(listener); }

    // Counts as a tenth of a second, however long it really was.
    void tick();
    void onAnswer(const PacketResponse& answer);

    // As after the start; for tests.
    void reset();

private:
    CommState();
    void onTimer(Event&) { tick(); }
    void open(HexLong sessionId, bool isSignedIn);
    void end(Session& session);
    void reportTelemetry();
    void onServerLost(bool wasCurrent);

    std::vector<Ref<Session>> _sessions;  // the current one last
    int _nextOfNobody = 0;                // the number of the next packet of session "0"
    int _signIns = 0;
    bool _isSignedIn = false;
    std::function<void()> _onDisconnect;
    int _telemetryCountdown;  // milliseconds
    Ref<Timer> _timer;
};
