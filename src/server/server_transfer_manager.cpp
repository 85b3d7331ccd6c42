#include "server/server_transfer_manager.h"

ServerTransferManager& ServerTransferManager::getInstance() {
    static ServerTransferManager instance;
    return instance;
}

void ServerTransferManager::startTransactionProcess() {}

void ServerTransferManager::sendTransaction() {}

void ServerTransferManager::addPacketStatusChild(PacketStatus) {}

bool ServerTransferManager::joinOrSend(const std::function<void(ServerOperations&)>&, PacketStatus) {
    return false;
}
