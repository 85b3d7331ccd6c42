#pragma once

#include "platform/files.h"

#include <map>
#include <string>

// Requests to web servers, any number at a time, moved on once a turn.
namespace Http {

// An answer may not be longer, also once it is unpacked.
constexpr size_t MAXIMUM_ANSWER = 32 << 20;  // bytes

struct Request {
    std::string address;
    bool isPost = false;
    std::string body;
    std::map<std::string, std::string> headers;  // they go to that address and nowhere else
};

// Any status is an answer; only no answer at all is an error.
void send(Request request, Files::Done done);
void update();

// A text as a value in an address or a form.
std::string encode(const std::string& text);

// An address as logs and error texts show it: what it asks for may hold a key.
std::string withoutQuery(const std::string& address);

// A test or a scripted run answers by itself and leaves the network alone; null
// gives the network back.
struct Reply {
    Reply(Files::Result answer, double delay = 0) : result(std::move(answer)), after(delay) {}
    Files::Result result;
    double after;  // milliseconds on the game's clock
};
using Server = std::function<Reply(const Request&)>;
void setServer(Server server);

void setTimeout(int milliseconds);
// Everything stands still until the answers are there: for a run that sets its own time.
void awaitAnswers(bool await);
void clear();  // forgets every request; for tests

}  // namespace Http
