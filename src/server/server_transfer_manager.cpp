/*
 * Keeps at most one open transaction and the list of those who want to hear how it ended. A loader
 * calls joinOrSend, which adds to the open transaction or opens, fills and sends one of its own.
 */
#include "server/server_transfer_manager.h"

#include "platform/loop.h"
#include "server/login.h"
#include "server/server_comm.h"
#include "server/session.h"

ServerTransferManager& ServerTransferManager::getInstance() {
    static ServerTransferManager instance;
    return instance;
}

void ServerTransferManager::startTransactionProcess() {
    if (_transaction) _transaction->fail(Session::SERVER_DISCONNECT_MSG);
    _children = std::make_shared<Children>();
    // The callback shares ownership of its own list, so a later transaction with a new list can't
    // change who hears about this one.
    _transaction =
        ServerComm::getInstance().startTransaction([children = _children](const PacketResult& result) {
            for (const PacketStatus& child : *children) Loop::post([child, result] { child(result); });
        });
}

void ServerTransferManager::sendTransaction() {
    // Emptied before the commit, so whatever the commit sets off finds no open transaction.
    if (const Ref<CommandPacket> transaction = std::exchange(_transaction, nullptr)) transaction->commit();
}

void ServerTransferManager::addPacketStatusChild(PacketStatus status) {
    if (_transaction && status) _children->push_back(std::move(status));
}

bool ServerTransferManager::joinOrSend(const std::function<void(ServerOperations&)>& addCommands,
                                       PacketStatus status) {
    // Remembered before a transaction is opened: only the caller that opened it may send it.
    const bool isShared = _transaction != nullptr;
    if (!isShared && !Login::getInstance().isConnected()) return false;
    if (!isShared) startTransactionProcess();
    addPacketStatusChild(std::move(status));
    addCommands(*_transaction);
    if (!isShared) sendTransaction();
    return true;
}
