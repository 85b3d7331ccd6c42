/*
 * Listens on a free port of the loopback address and answers from a thread of its own, so a test
 * can make requests and wait in the usual way. serve() takes callers one after another, reads a
 * whole request with receive() and sorts each connection by its response: closed, left without an
 * answer, or kept with a thread for a second request. The answer function runs on these threads,
 * so what it shares with the test needs guarding.
 */
#pragma once

#include <arpa/inet.h>
#include <functional>
#include <string>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>
#include <vector>

// A web server on this machine for as long as a test runs. The answer function gets
// the whole request and returns the whole response; an empty one is never sent. After one
// that says "keep-alive" the connection stays for another request, which is heard and not answered.
class LocalServer {
public:
    explicit LocalServer(std::function<std::string(const std::string&)> answer) : _answer(std::move(answer)) {
        sockaddr_in name{
            .sin_family = AF_INET, .sin_port = 0, .sin_addr = {htonl(INADDR_LOOPBACK)}, .sin_zero = {}};
        // Port 0 lets the system choose one that is free, and getsockname reads it back for the
        // address. The socket listens before the thread starts, so a caller can connect as soon as
        // the constructor returns.
        socklen_t size = sizeof name;
        bind(_listener, reinterpret_cast<sockaddr*>(&name), size);
        listen(_listener, 64);
        getsockname(_listener, reinterpret_cast<sockaddr*>(&name), &size);
        address = "http://127.0.0.1:" + std::to_string(ntohs(name.sin_port));
        _thread = std::thread([this] { serve(); });
    }
    ~LocalServer() {
        // Wakes accept() with an error, which ends serve(). Only after the join is _kept no longer
        // written to and can be walked without a lock.
        shutdown(_listener, SHUT_RDWR);
        _thread.join();
        for (Kept& kept : _kept) {
            // Wakes a thread that still waits for a second request. The descriptor is closed after
            // the join, so its number cannot be reused while the thread holds it.
            shutdown(kept.caller, SHUT_RDWR);
            kept.thread.join();
            close(kept.caller);
        }
        close(_listener);
    }

    std::string address;

private:
    void serve() {
        // Held open until the server ends, so the caller meets silence and not a closed
        // connection.
        std::vector<int> unanswered;
        for (int caller; (caller = accept(_listener, nullptr, nullptr)) >= 0;) {
            const std::string response = _answer(receive(caller));
            if (response.empty()) {
                unanswered.push_back(caller);
                continue;
            }
            // MSG_NOSIGNAL keeps a caller that has already hung up from ending the tests with
            // SIGPIPE.
            send(caller, response.data(), response.size(), MSG_NOSIGNAL);
            if (response.find("keep-alive") == std::string::npos) {
                close(caller);
                continue;
            }
            _kept.push_back({caller, std::thread([this, caller] {
                                 if (const std::string again = receive(caller); !again.empty())
                                     _answer(again);
                                 shutdown(caller, SHUT_RDWR);
                             })});
        }
        for (int caller : unanswered) close(caller);
    }

    static std::string receive(int caller) {
        std::string request;
        char bytes[4096];
        // The full length is unknown until the blank line after the headers has come. With that
        // line at 100 and a Content-Length of 20, the request is whole at 100 + 4 + 20 = 124
        // bytes. A caller that stops early yields what has arrived.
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

    struct Kept {
        int caller;
        std::thread thread;
    };

    std::function<std::string(const std::string&)> _answer;
    std::vector<Kept> _kept;
    int _listener = socket(AF_INET, SOCK_STREAM, 0);
    std::thread _thread;
};
