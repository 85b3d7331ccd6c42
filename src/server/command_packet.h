#pragma once

#include "platform/object.h"
#include "server/command.h"
#include "server/packet_response.h"
#include "server/server_operations.h"

class Session;

// Commands that travel as one request and are answered together: those that were
// gathered one by one, or a transaction that its caller fills and commits.
class CommandPacket final : public Object, public ServerOperations {
public:
    CommandPacket(Session& session, bool isTransaction, PacketStatus status = {});

    // Throws once the packet has been committed, or when a sign-in isn't the first command.
    void add(Command command, CommandStatus status) override;
    // Nobody is called for a packet without commands: it never leaves.
    void commit();

    size_t commandCount() const { return _commands.size(); }

    // For its session.
    enum class State { Open, Queued, Sent, Ended };
    State state() const { return _state; }
    void setState(State state);
    void updateTime(int milliseconds) { _timeInState += milliseconds; }
    int timeInState() const { return _timeInState; }
    bool isOrdered() const { return _isOrdered; }
    bool hasGetCommands() const { return _hasGetCommands; }
    void setSequenceNumber(int number) { _sequenceNumber = number; }
    std::string envelope(HexLong sessionId, int packetId) const;

    // Each command hears its result, then the packet's own callback.
    void end(const PacketResponse::Results& results);
    // The server has refused it as a whole, or may have carried it out without our hearing of it.
    void fail(const std::string& error, bool isAnswered = false);

private:
    struct Entry {
        Command command;
        CommandStatus status;
    };

    Weak<Session> _session;
    const bool _isTransaction;
    PacketStatus _status;
    std::vector<Entry> _commands;

    State _state = State::Open;
    int _timeInState = 0;  // milliseconds
    bool _isOrdered = false;
    bool _hasGetCommands = false;
    int _sequenceNumber;
};
