#pragma once

#include <arpa/inet.h>
#include <functional>
#include <string>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>
#include <vector>

// A web server on this machine for as long as a test runs. The answer function gets
// the whole request and returns the whole response; an empty one is never sent.
class LocalServer {
public:
    explicit LocalServer(std::function<std::string(const std::string&)> answer) : _answer(std::move(answer)) {
        sockaddr_in name{
            .sin_family = AF_INET, .sin_port = 0, .sin_addr = {htonl(INADDR_LOOPBACK)}, .sin_zero = {}};
        socklen_t size = sizeof name;
        bind(_listener, reinterpret_cast<sockaddr*>(&name), size);
        listen(_listener, 64);
        getsockname(_listener, reinterpret_cast<sockaddr*>(&name), &size);
        address = "http://127.0.0.1:" + std::to_string(ntohs(name.sin_port));
        _thread = std::thread([this] { serve(); });
    }
    ~LocalServer() {
        shutdown(_listener, SHUT_RDWR);
        _thread.join();
        close(_listener);
    }

    std::string address;

private:
    void serve() {
        std::vector<int> unanswered;
        for (int caller; (caller = accept(_listener, nullptr, nullptr)) >= 0;) {
            const std::string response = _answer(receive(caller));
            if (response.empty()) {
                unanswered.push_back(caller);
                continue;
            }
            send(caller, response.data(), response.size(), MSG_NOSIGNAL);
            close(caller);
        }
        for (int caller : unanswered) close(caller);
    }

    static std::string receive(int caller) {
        std::string request;
        char bytes[4096];
        for (size_t whole = std::string::npos; request.size() < whole;) {
            const ssize_t count = recv(caller, bytes, sizeof bytes, 0);
            if (count <= 0) break;
            request.append(bytes, size_t(count));
            const size_t body = request.find("\r\n\r\n"), length = request.find("Content-Length: ");
            if (body == std::string::npos) continue;
            whole = body + 4 + (length < body ? std::stoul(request.substr(length + 16)) : 0);
        }
        return request;
    }

    std::function<std::string(const std::string&)> _answer;
    int _listener = socket(AF_INET, SOCK_STREAM, 0);
    std::thread _thread;
};
