#include "server/comm_state.h"

#include "engine/orvo_event_listener.h"
#include "platform/loop.h"
#include "server/telemetry.h"

using nlohmann::json;

namespace {

constexpr HexLong DUMMY_SESSION_ID = {0};
constexpr int TELEMETRY_SEND_INTERVAL = 60'000;  // milliseconds

constexpr CommandType SET_TELEMETRY = {"SetTelemetryCmd", false, false};

Command telemetryCommand(const Telemetry& telemetry) {
    json maps = json::array();
    for (const auto& [name, counters] : telemetry.getMapValueData()) {
        maps.push_back({{"type", "TelemetryMap"}, {"mapName", name}, {"mapValue", counters}});
    }
    const json counters = telemetry.getKeyValueData();
    return {SET_TELEMETRY,
            {{"type", SET_TELEMETRY.name}, {"keyValueParams", counters}, {"mapParams", std::move(maps)}}};
}

}  // namespace

CommState& CommState::getInstance() {
    static const Ref<CommState> instance = Ref<CommState>::adopt(new CommState);
    return *instance;
}

CommState::CommState() {
    reset();
}

void CommState::reset() {
    for (const Ref<Session>& session : std::exchange(_sessions, {})) session->end();
    _nextOfNobody = 0;
    _onDisconnect = nullptr;
    _telemetryCountdown = TELEMETRY_SEND_INTERVAL;
    resetSessionId();

    if (_timer) _timer->stop();
    _timer = make<Timer>(TIMER_UPDATE_INTERVAL);
    OrvoEventListener::addEventListener(_timer.get(), Timer::TICK, on<&CommState::onTimer>(this));
    _timer->start();
}

// The server has ended the sessions before it: their silence would end this one, too.
void CommState::onSignedIn(HexLong sessionId) {
    const std::vector<Ref<Session>> older = std::exchange(_sessions, {});
    open(sessionId, true);
    for (const Ref<Session>& session : older) end(*session);
}

void CommState::resetSessionId() {
    ++_signIns;
    open(DUMMY_SESSION_ID, false);
}

// Sessions before it go on: they may still be answered.
void CommState::open(HexLong sessionId, bool isSignedIn) {
    std::erase_if(_sessions, [&](const Ref<Session>& session) {
        if (session->id() != sessionId) return false;
        end(*session);
        return true;
    });
    _sessions.push_back(make<Session>(sessionId, sessionId == DUMMY_SESSION_ID ? _nextOfNobody : 0));
    _isSignedIn = isSignedIn;
}

// Session "0" comes again and again, and a late answer names no more than that and a number. So they go on.
void CommState::end(Session& session) {
    session.end();
    if (session.id() == DUMMY_SESSION_ID) _nextOfNobody = session.nextPacketId();
}

void CommState::tick() {
    reportTelemetry();
    for (const Ref<Session>& session : std::vector(_sessions)) {
        session->update(TIMER_UPDATE_INTERVAL);
        if (session->serverNotResponding()) return onServerLost(session == &currentSession());
    }
}

// Counters that are lost on the way are lost.
void CommState::reportTelemetry() {
    Telemetry& telemetry = Telemetry::getInstance();
    if (telemetry.isEmpty()) return;
    _telemetryCountdown -= TIMER_UPDATE_INTERVAL;
    if (_telemetryCountdown >= 0 || !_isSignedIn) return;
    _telemetryCountdown = TELEMETRY_SEND_INTERVAL;
    currentSession().packetForSingleCommands().add(telemetryCommand(telemetry), {});
    telemetry.clear();
}

void CommState::onServerLost(bool wasCurrent) {
    for (const Ref<Session>& session : std::exchange(_sessions, {})) end(*session);
    resetSessionId();
    if (wasCurrent && _onDisconnect) Loop::post(_onDisconnect);
}

void CommState::onAnswer(const PacketResponse& answer) {
    if (!answer.sessionId) return;
    const auto found = std::ranges::find(_sessions, *answer.sessionId,
                                         [](const Ref<Session>& session) { return session->id(); });
    if (found == _sessions.end()) return;
    Session& session = **found;
    if (answer.data && answer.completeCode == SharedConstants::REQUEST_SUCCESS) {
        session.onResponse(answer.packetId, *answer.data);
    } else if (answer.completeCode == SharedConstants::REQUEST_RESEND) {
        session.onResend(answer.packetId);
    } else {
        session.onPacketError(answer.packetId, answer.errorString);
    }
}
