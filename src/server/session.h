#pragma once

#include "server/command_packet.h"
#include "server/shared_constants.h"

#include <map>
#include <set>

// What the game server knows the player by between two sign-ins. It gathers single
// commands, numbers the packets, paces them and notices when the server falls silent.
class Session final : public Object {
public:
    static constexpr const char* SERVER_DISCONNECT_MSG = "Server is disconnected or unavailable";

    explicit Session(HexLong id, int firstPacketId = 0) : _id(id), _nextPacketId(firstPacketId) {}

    HexLong id() const { return _id; }
    int nextPacketId() const { return _nextPacketId; }
    bool serverNotResponding() const { return _serverNotResponding; }

    // Where single commands gather; opened when there is none.
    CommandPacket& packetForSingleCommands();
    void onCommandAdded(const CommandPacket& packet, bool isGetCommand);
    // Single commands made before a transaction leave before it.
    void submit(CommandPacket& packet);

    void update(int milliseconds);

    // Answers for packets that have ended already are passed over.
    void onResponse(int packetId, const PacketResponse::Results& results);
    void onResend(int packetId);
    void onPacketError(int packetId, const std::string& error);

    // Every command that still waits fails.
    void end();

private:
    void closePacketForSingleCommands();
    void enqueue(CommandPacket& packet);
    void send();
    Ref<CommandPacket> take(int packetId);

    const HexLong _id;
    Ref<CommandPacket> _packetForSingleCommands;
    std::map<int, Ref<CommandPacket>> _packets;  // queued or sent, and not ended
    std::set<int> _waiting;                      // those to be sent
    int _nextPacketId;
    int _nextSequenceNumber = SharedConstants::SEQUENCE_START_VALUE;
    int _closeCountdown = 0;  // milliseconds
    int _sendCountdown = 0;
    bool _serverNotResponding = false;
};
