#include "server/command_packet.h"

#include "platform/loop.h"
#include "server/comm_state.h"
#include "server/shared_constants.h"

using nlohmann::json;

namespace {

// Called by the loop, so that a callback may do anything, and none keeps the next one
// from its own.
template <class Result>
void tell(const std::function<void(const Result&)>& status, Result result) {
    if (status) Loop::post([status, result = std::move(result)] { status(result); });
}

CommandResult resultOf(const CommandType& type, std::shared_ptr<const ServerResponse> response) {
    const auto* error = dynamic_cast<const CommandError*>(response.get());
    if (!error) return {.command = type.name, .response = std::move(response)};
    return {.command = type.name,
            .ok = false,
            .errorCode = error->errorCode,
            .errorCategory = error->errorCategory,
            .error = error->errorStr};
}

CommandResult failure(const CommandType& type, const std::string& error) {
    return {.command = type.name,
            .ok = false,
            .isAnswered = false,
            .errorCategory = ErrorCodes::Cat_SystemError,
            .error = error};
}

// The session changes before the caller hears of it, so that he already calls in the new one.
CommandStatus openSession(CommandStatus status) {
    CommState& state = CommState::getInstance();
    return [&state, status = std::move(status), signIn = state.beginSignIn()](CommandResult result) {
        const auto* answer = result.as<SignInResponse>();
        const bool isOpen = answer && answer->sessionId;
        if (result.ok && !isOpen) result = failure(SIGN_IN, "The server has opened no session");
        if (state.isAwaited(signIn)) isOpen ? state.onSignedIn(*answer->sessionId) : state.resetSessionId();
        if (status) status(result);
    };
}

}  // namespace

CommandPacket::CommandPacket(Session& session, bool isTransaction, PacketStatus status)
    : _session(&session),
      _isTransaction(isTransaction),
      _status(std::move(status)),
      _sequenceNumber(SharedConstants::UNORDERED_PACKET) {}

void CommandPacket::add(Command command, CommandStatus status) {
    if (_state != State::Open) {
        throw std::logic_error("The commands packet has already been sent to the server");
    }
    if (command.type.name == std::string_view(SIGN_IN.name)) {
        if (!_commands.empty()) throw std::logic_error("Load command must go first in the queue");
        status = openSession(std::move(status));
    }
    const bool isGet = command.type.isGet;
    _isOrdered |= command.type.isOrdered;
    _hasGetCommands |= isGet;
    _commands.push_back({std::move(command), std::move(status)});
    if (_session) _session->onCommandAdded(*this, isGet);
}

void CommandPacket::commit() {
    if (_state != State::Open) return;
    if (_session) return _session->submit(*this);
    fail(Session::SERVER_DISCONNECT_MSG);
}

void CommandPacket::setState(State state) {
    _state = state;
    _timeInState = 0;
}

std::string CommandPacket::envelope(HexLong sessionId, int packetId) const {
    using namespace SharedConstants;
    json commands = json::array();
    for (const Entry& entry : _commands) commands.push_back(entry.command.message);
    const json message = {
        {"type", "PacketContainer"},
        {"version", PROTOCOL_VERSION},
        {"commandGrouping", _isTransaction ? COMMAND_GROUPING_TRANSACTION : COMMAND_GROUPING_PACKETIZED},
        {"sessionId", sessionId.toText()},
        {"requestData", std::move(commands)},
        {"packetId", packetId},
        {"sequence", _sequenceNumber}};
    return message.dump(-1, ' ', false, json::error_handler_t::replace);
}

void CommandPacket::end(const PacketResponse::Results& results) {
    if (results.size() != _commands.size()) return fail("Response length mismatch in CommState.OnResponse");
    setState(State::Ended);
    PacketResult packet;
    for (size_t i = 0; i < results.size(); ++i) {
        const auto& [command, status] = _commands[i];
        const auto* error = dynamic_cast<const CommandError*>(results[i].get());
        packet.isCarriedOut |= !error;
        if (!status) continue;  // not even a hard error of its own fails the packet
        if (error && error->isHardErr && packet.ok) {
            packet.ok = false;
            packet.error = "Command '" + std::string(command.type.name) + "' is failed";
        }
        tell(status, resultOf(command.type, results[i]));
    }
    tell(_status, std::move(packet));
}

void CommandPacket::fail(const std::string& error, bool isAnswered) {
    setState(State::Ended);
    for (const Entry& entry : _commands) tell(entry.status, failure(entry.command.type, error));
    tell(_status, PacketResult{.ok = false, .isAnswered = isAnswered, .error = error});
}
