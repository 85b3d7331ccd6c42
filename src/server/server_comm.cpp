#include "server/server_comm.h"

#include "engine/settings.h"
#include "server/comm_state.h"

ServerComm& ServerComm::getInstance() {
    static ServerComm instance;
    return instance;
}

ServerComm::ServerComm() : _kavixTelemetry(Settings::text("trackingApplicationId")) {}

void ServerComm::add(Command command, CommandStatus status) {
    CommState::getInstance().currentSession().packetForSingleCommands().add(std::move(command),
                                                                            std::move(status));
}

Ref<CommandPacket> ServerComm::startTransaction(PacketStatus status) {
    return make<CommandPacket>(CommState::getInstance().currentSession(), true, std::move(status));
}
