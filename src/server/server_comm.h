#pragma once

#include "server/command_packet.h"
#include "server/kavix_telemetry.h"

// The way to the game server. Single commands gather for a moment and travel together;
// what belongs together goes into a transaction.
class ServerComm final : public ServerOperations {
public:
    static ServerComm& getInstance();

    void add(Command command, CommandStatus status) override;

    // The publisher's reports.
    KavixTelemetry& kavixTelemetry() { return _kavixTelemetry; }

    // Commands that travel alone and in their order, once the packet is committed.
    Ref<CommandPacket> startTransaction(PacketStatus status = {});

private:
    ServerComm();

    KavixTelemetry _kavixTelemetry;
};
