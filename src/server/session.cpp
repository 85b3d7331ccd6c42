/*
 * Moves packets from gathering to queued, sent and ended. Single commands collect in one packet
 * until it is full, its time is up or a transaction is submitted; enqueue then numbers it and
 * update sends it when the pacing allows. Each id in _waiting must also be in _packets, because
 * send looks it up with at(), which throws otherwise. Time passes only through update, so it has
 * to be called regularly.
 */
#include "server/session.h"

#include "platform/log.h"
#include "server/servlet_comm.h"

namespace {

// Milliseconds.
constexpr int TIME_BETWEEN_PACKETS = 500;
constexpr int REDUCED_TIME_BETWEEN_PACKETS = 200;  // while somebody waits for an answer
constexpr int SERVER_DISCONNECT_TIME_THRESHOLD = 30'000;
constexpr int CACHING_PACKET_TIME_LIMIT = 2000;
constexpr int LONGEST_PAUSE = 1000;  // of which the send countdown keeps count

constexpr size_t CACHING_PACKET_CMD_NUM_LIMIT = 25;

}  // namespace

CommandPacket& Session::packetForSingleCommands() {
    if (!_packetForSingleCommands) {
        _closeCountdown = CACHING_PACKET_TIME_LIMIT;
        _packetForSingleCommands = make<CommandPacket>(*this, false);
    }
    return *_packetForSingleCommands;
}

void Session::onCommandAdded(const CommandPacket& packet, bool isGetCommand) {
    // Somebody waits for the answer, so the next update closes the gathering packet; commands
    // added before then still travel along.
    if (isGetCommand) _closeCountdown = 0;
    if (_packetForSingleCommands == &packet && packet.commandCount() >= CACHING_PACKET_CMD_NUM_LIMIT) {
        closePacketForSingleCommands();
    }
}

void Session::submit(CommandPacket& packet) {
    closePacketForSingleCommands();
    enqueue(packet);
}

void Session::update(int milliseconds) {
    if (_packetForSingleCommands && (_closeCountdown -= milliseconds) < 0) closePacketForSingleCommands();

    // The floor limits how much idle time can be saved up, and so how many packets may leave in
    // one burst.
    _sendCountdown = std::max(_sendCountdown - milliseconds, -LONGEST_PAUSE);
    send();

    for (const auto& [id, packet] : _packets) {
        packet->updateTime(milliseconds);
        // Once set, this stays set for the life of the session.
        _serverNotResponding |= packet->state() == CommandPacket::State::Sent &&
                                packet->timeInState() >= SERVER_DISCONNECT_TIME_THRESHOLD;
    }
}

void Session::onResponse(int packetId, const PacketResponse::Results& results) {
    // Taken out before it ends, so a second answer with the same id finds nothing.
    if (const Ref<CommandPacket> packet = take(packetId)) packet->end(results);
}

// The packet keeps its numbers, and so overtakes those that wait after it.
void Session::onResend(int packetId) {
    const auto found = _packets.find(packetId);
    if (found == _packets.end()) return Log::warn("server", "it asks again for a packet that has ended");
    found->second->setState(CommandPacket::State::Queued);
    _waiting.insert(packetId);
}

void Session::onPacketError(int packetId, const std::string& error) {
    if (const Ref<CommandPacket> packet = take(packetId)) packet->fail(error, true);
}

void Session::end() {
    // Closed first, so that commands still gathering are in _packets and fail with the rest.
    closePacketForSingleCommands();
    _waiting.clear();
    // The map is moved out before the loop, so a callback that changes _packets can't disturb the
    // iteration.
    for (const auto& [id, packet] : std::exchange(_packets, {})) packet->fail(SERVER_DISCONNECT_MSG);
}

void Session::closePacketForSingleCommands() {
    if (const Ref<CommandPacket> packet = std::exchange(_packetForSingleCommands, nullptr)) enqueue(*packet);
}

void Session::enqueue(CommandPacket& packet) {
    // An empty packet ends at once and uses up neither a packet id nor a sequence number.
    if (packet.commandCount() == 0) return packet.setState(CommandPacket::State::Ended);
    packet.setState(CommandPacket::State::Queued);
    if (packet.isOrdered()) packet.setSequenceNumber(_nextSequenceNumber++);
    _packets.emplace(_nextPacketId, &packet);
    _waiting.insert(_nextPacketId++);
}

void Session::send() {
    bool hasSent = false;
    // A negative countdown is time saved up. From -1000, two packets leave at 500 each, or five at
    // 200 each while packets with get commands wait behind them.
    while (_sendCountdown < 0 && !_waiting.empty()) {
        const int id = _waiting.extract(_waiting.begin()).value();
        CommandPacket& packet = *_packets.at(id);
        packet.setState(CommandPacket::State::Sent);
        const bool isAwaited =
            std::ranges::any_of(_waiting, [this](int next) { return _packets.at(next)->hasGetCommands(); });
        _sendCountdown += isAwaited ? REDUCED_TIME_BETWEEN_PACKETS : TIME_BETWEEN_PACKETS;
        ServletComm::send(packet.envelope(_id, id));
        hasSent = true;
    }
    // Whatever the loop left over is dropped: the next packet waits the full interval.
    if (hasSent) _sendCountdown = TIME_BETWEEN_PACKETS;
}

Ref<CommandPacket> Session::take(int packetId) {
    // A packet that is queued again for a resend may still be waiting, so its id must go too.
    _waiting.erase(packetId);
    const auto found = _packets.extract(packetId);
    return found ? found.mapped() : nullptr;
}
