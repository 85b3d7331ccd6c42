/*
 * Runs the kept town as an HTTP server on this machine. The switches are read into options, from
 * which the town gets its file, its refusal and its dice for faults. The library's threads bring
 * each request to one door, which lets them into the town singly, while a watch beside them counts
 * quiet seconds and stops the server when patience runs out.
 */
#include "platform/files.h"
#include "stand_in/kept_town.h"

#include <atomic>
#include <chrono>
#include <cstdio>
#include <httplib.h>
#include <mutex>
#include <random>
#include <thread>

namespace {

using StandIn::Fault;

constexpr const char* USAGE = R"(usage: stand_in [SWITCH VALUE]...
  --port NUMBER         where it listens, on this machine alone (8080)
  --state FILE          what it keeps from one run to the next
  --patience SECONDS    ends when nobody has asked for anything for so long
  --refuse TEXT         refuses every sign-in with that error
  --fault NAME=PERCENT  what happens to some packets; may be given several times:
                        lost unanswered late doubled garbled cut resend short refused partly
)";

const std::map<std::string, Fault> FAULTS = {{"lost", Fault::Lost},       {"unanswered", Fault::Unanswered},
                                             {"late", Fault::Late},       {"doubled", Fault::Doubled},
                                             {"garbled", Fault::Garbled}, {"cut", Fault::Cut},
                                             {"resend", Fault::Resend},   {"short", Fault::Short},
                                             {"refused", Fault::Refused}, {"partly", Fault::Partly}};

// How long a late answer is held back, and how long a lost one takes to become a 504.
constexpr auto LATE = std::chrono::seconds(20);

struct Options {
    int port = 8080, patience = 0;
    std::string state, refusal;
    std::vector<std::pair<Fault, int>> faults;  // with their share of a hundred
};

// Words are taken in pairs after the program's name, so a complete line has an odd count:
// "stand_in --port 8081" is 3. A switch without its value is never looked at in the loop and fails
// at the end.
bool read(int count, char** words, Options& options) {
    for (int i = 1; i + 1 < count; i += 2) {
        const std::string name = words[i], value = words[i + 1];
        const size_t equals = std::min(value.find('='), value.size());
        if (name == "--port") {
            options.port = std::atoi(value.c_str());
        } else if (name == "--patience") {
            options.patience = std::atoi(value.c_str());
        } else if (name == "--state") {
            options.state = value;
        } else if (name == "--refuse") {
            options.refusal = value;
        } else if (name == "--fault" && FAULTS.contains(value.substr(0, equals))) {
            // "late=5" is split at 4 into the name "late" and 5 percent. Faults stay in the order
            // given, which is the order the dice go through them.
            options.faults.emplace_back(FAULTS.at(value.substr(0, equals)),
                                        std::atoi(value.c_str() + equals + 1));
        } else {
            return false;
        }
    }
    // atoi makes 0 of a word that isn't a number, so such a port is turned down here, too.
    return count % 2 == 1 && options.port > 0;
}

// Each fault takes its share of the numbers 0 to 99, in turn. With lost=10 and late=20, 0 to 9 is
// lost, 10 to 29 late, and from 30 on nothing happens. Shares beyond a hundred in all are never
// reached.
Fault throwDice(const std::vector<std::pair<Fault, int>>& faults) {
    static std::minstd_rand dice{std::random_device()()};
    int left = int(dice() % 100);
    for (const auto& [fault, percent] : faults) {
        if ((left -= percent) < 0) return fault;
    }
    return Fault::None;
}

// Lets one request after the other into the town, and keeps it after each that may have changed it.
class Door {
public:
    explicit Door(StandIn::KeptTown& town) : _town(town) {}

    void answer(const httplib::Request& request, const std::string& body, httplib::Response& response) {
        _silence = 0;
        const StandIn::Network::Reply reply = ask(request, body);
        // The lock is already released here, so others are answered while this one sleeps.
        if (reply.isLate || reply.isLost) std::this_thread::sleep_for(LATE);
        response.status = reply.isLost ? 504 : reply.answer.status;
        response.set_content(reply.answer.body, reply.answer.type);
    }
    // Until nobody has come for so many seconds; 0: for ever.
    void wait(int patience, const std::stop_token& stop) {
        // The count goes up once a second and back to 0 with each request: with a patience of 3 it
        // sleeps at 0, 1 and 2 and ends at 3. It runs from a request's arrival, not from its
        // answer. A stop is noticed within about a second.
        while (!stop.stop_requested() && (patience == 0 || _silence++ < patience))
            std::this_thread::sleep_for(std::chrono::seconds(1));
    }

private:
    StandIn::Network::Reply ask(const httplib::Request& request, const std::string& body) {
        // Held through the writing as well, so that no other request changes the state while it
        // goes to the file.
        const std::lock_guard lock(_mutex);
        StandIn::Network::Reply reply = _town.answer(request.method, request.target, body);
        if (request.method == "POST") _town.keep();
        return reply;
    }

    StandIn::KeptTown& _town;
    std::mutex _mutex;
    // Atomic, because the server's threads reset it while the watch counts, both without the lock.
    std::atomic<int> _silence = 0;
};

}  // namespace

int main(int count, char** words) {
    Options options;
    if (!read(count, words, options)) {
        std::fputs(USAGE, stderr);
        return 2;
    }
    // Must come before the town, whose constructor already reads data files.
    Files::setDataFolder(GAME_FOLDER);
    StandIn::KeptTown town(options.state);
    town.game.refusal = options.refusal;
    town.faultOf = [&options](const std::string&) { return throwDice(options.faults); };
    Door door(town);

    httplib::Server server;
    // One serves all: a second on the same port would answer in turns with it.
    server.set_socket_options([](socket_t socket) {
        const int yes = 1;
        // Lets a new run take the port at once, while connections of the last one are still
        // winding down.
        setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    });
    server.set_keep_alive_max_count(1);  // an idle connection would hold one of its few threads
    server.Get(".*", [&](const auto& request, auto& response) { door.answer(request, "", response); });
    // Read by hand: the library takes no form that is as long as a level.
    server.Post(".*", [&](const auto& request, auto& response, const httplib::ContentReader& content) {
        std::string body;
        // Called for each piece as it arrives; true asks for the next. The body is complete before
        // the door is reached, so a slow upload keeps nobody waiting at the lock.
        content([&body](const char* bytes, size_t length) {
            body.append(bytes, length);
            return true;
        });
        door.answer(request, body, response);
    });
    // Declared last, so it is joined before the server and the door it uses are gone. If listening
    // fails, its destructor asks it to stop, which also ends an endless wait.
    std::jthread watch([&](const std::stop_token& stop) {
        door.wait(options.patience, stop);
        server.stop();
    });
    if (!server.listen("127.0.0.1", options.port)) {
        std::fprintf(stderr, "Port %d is taken\n", options.port);
        return 1;
    }
    return 0;
}
