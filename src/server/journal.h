#pragma once

#include "platform/xml.h"
#include "player/amounts.h"
#include "server/command_status.h"

#include <functional>
#include <optional>
#include <vector>

class ServerOperations;

// What is still to be settled with the game server: changes of the progress, and errands. It stands in the
// progress file, so that a power cut leaves both or neither.
//
// All of it leaves in one packet at a time. Each has a number, which it writes down on the server: the next
// sign-in reads the last one and knows what came in, whether or not an answer ever did.
class Journal final {
public:
    // What the server has to do once.
    struct Errand {
        std::string kind, player;
        std::string about;               // a friend's id, the moment of a present, the name of a level
        int amount = 0;                  // of hearts or Dedazir, or a score
        int level = 0;                   // its id, or the category of a record, or the acts completed
        int slot = 0;                    // of a built level, counted from 0
        std::vector<int> replaced = {};  // the levels that may still stand there on the server
        Amounts gains = {};              // what the player had of it
        std::string name = {};           // of a record or a challenge, or the type of what was bought
        ServerValue::Map record = {};    // what stands in it
        int packet = 0;                  // with which it left; 0: it waits; or BY_ITSELF

        bool operator==(const Errand&) const = default;
    };
    static constexpr const char* COLLECT_HEARTS = "collect";  // off the counter that friends raise
    static constexpr const char* GIVE_HEARTS = "give";        // to a friend
    static constexpr const char* FORGET_PRESENT = "present";  // it was opened
    static constexpr const char* KEEP_PURCHASE = "purchase";  // its goods are here, or its price again
    static constexpr const char* SEND_RECORD = "record";  // among the variables of a friend, or of the player
    static constexpr const char* SEND_CHALLENGE = "challenge";
    static constexpr const char* SETTLE_CHALLENGE =
        "settled";                                       // won or turned down, and still on the player's list
    static constexpr const char* PAY_ALONE = "paid";     // here, for what is had for good
    static constexpr const char* STORE_LEVEL = "level";  // one that was built
    static constexpr const char* RATE_LEVEL = "rating";  // under way; LevelLoader does it itself
    static constexpr const char* GIVE_DAILY = "daily";   // the present of the day was taken here

    static constexpr int BY_ITSELF = -1;  // a packet that isn't the journal's: only the next sign-in can tell

    static Journal& getInstance();
    // Whose errands arise here. Who has lost the server still plays.
    static std::string currentPlayer();

    // With the progress, in its file.
    void read(const Xml& document);
    void write(Xml document) const;
    // Before the journal each kind had a file. True when there was something.
    bool readOlderFiles();
    static void removeOlderFiles();

    void add(Errand errand);  // of the current player; the next save sends it
    std::vector<Errand> errandsOf(const std::string& player, const std::string& kind) const;
    void remove(const std::string& kind, const std::string& about, int level = 0);
    void replace(const std::string& player, const std::string& kind, std::vector<Errand> errands);

    // A present, a call for help: it waits for the line if need be.
    void sendRecord(const std::string& friendId, unsigned category, const std::string& name,
                    const ServerValue::Map& record);
    // The level of a challenge that waits.
    static std::string challengeFile(int mapId);

    // A built level, and those before it that may still stand on the server.
    std::vector<int> versionsOf(int level) const;
    // The same. It has a next version, so it needn't get there any more.
    std::vector<int> replaceLevel(int level);

    // The presents that were opened last: the server may tell late of what has gone since.
    bool isOpened(int64_t stamp) const;
    void noteOpened(int64_t stamp);

    // Sends what there is, once the packet before has been answered. For DataLayer::save().
    void send();
    // Travels with the changes that were made before it. Its commands fail when the connection does.
    using Commands = std::function<void(ServerOperations& packet)>;
    void sendWith(Commands commands);
    // What the packet under way was sent with, and an amount that the server has changed since by itself.
    const Amounts& amountsUnderWay() const { return _amountsUnderWay; }
    void takeFromServer(const std::string& name, int amount);
    void onRefused(const std::string& name);  // there it is still what it was

    // At a sign-in: where the server keeps the number, and what it says.
    std::string beginSignIn();
    void onSignedIn(int lastNumber);
    // What the server has heard of is done, but for levels, which keep that packet. The rest waits again.
    void settle(const std::string& player);

    // What the server held of this player when it last heard from here; nothing when that isn't known.
    std::optional<Amounts> known(const std::string& player) const;
    // From now on the progress here is the server's, and goes on from there.
    void beginInStep(const std::string& player, Amounts amounts);

    void clear();  // for tests

private:
    struct State {
        int number = 0;
        Amounts amounts;
    };

    void keep(Errand errand);
    bool isDue(const Errand& errand) const;
    static void finish(const Errand& errand);
    void addChanges(ServerOperations& packet, int dedazir);
    void addErrands(ServerOperations& packet);
    void perform(const Errand& errand, ServerOperations& packet);
    void onPerformed(const Errand& errand, const CommandResult& result);
    void onPlaced(const CommandResult& result);
    void sendAgain(const std::string& kind);
    void onAnswer(int number, const PacketResult& result);
    void onHeard(int number);
    void failWaiting();

    std::vector<Errand> _errands;
    std::vector<int64_t> _opened;
    int _number = 0;             // of the last packet
    std::string _player;         // whose amounts these are
    std::string _folder;         // the mark of the one in which the last sign-in was
    State _told;                 // heard by the server
    std::optional<State> _sent;  // under way, or lost

    std::string _place;  // of the number on the server
    int _lastHeard = 0;
    int _underWay = 0;  // the packet that waits for its answer
    Amounts _amountsUnderWay;
    bool _isAskedAgain = false;
    bool _isInStep = false;
    std::vector<Commands> _waiting;
};
