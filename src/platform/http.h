#pragma once

#include "platform/files.h"

#include <map>
#include <string>

// Requests to web servers, any number at a time, moved on once a turn.
namespace Http {

struct Request {
    std::string address;
    bool isPost = false;
    std::string body;
    std::map<std::string, std::string> headers;
};

// Any status is an answer; only no answer at all is an error.
void send(Request request, Files::Done done);
void update();

// An address as logs and error texts show it: what it asks for may hold a key.
std::string withoutQuery(const std::string& address);

// A test or a scripted run answers by itself and leaves the network alone; null
// gives the network back.
using Server = std::function<Files::Result(const Request&)>;
void setServer(Server server);

void setTimeout(int milliseconds);
void clear();  // forgets every request; for tests

}  // namespace Http
