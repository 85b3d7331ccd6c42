#pragma once

#include "server/command_packet.h"

// Lets several loaders travel together: one opens the shared transaction, calls them
// and sends it, so that a whole start is one request.
class ServerTransferManager final {
public:
    static ServerTransferManager& getInstance();

    void startTransactionProcess();  // one that is open and unsent fails
    void sendTransaction();
    // The open transaction, or null.
    ServerOperations* getTransaction() const { return _transaction.get(); }
    // Hears how the open transaction ended, after all of its commands.
    void addPacketStatusChild(PacketStatus status);

    // What every loader does: its commands go into the open transaction, or into one of
    // their own that leaves at once. False, and nobody is called, when the player isn't
    // signed in and none is open.
    bool joinOrSend(const std::function<void(ServerOperations&)>& addCommands, PacketStatus status);

private:
    using Children = std::vector<PacketStatus>;

    Ref<CommandPacket> _transaction;
    std::shared_ptr<Children> _children;  // of the open transaction
};
