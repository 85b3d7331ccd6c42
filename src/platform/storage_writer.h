#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

// The thread that writes the player's files.
class StorageWriter {
public:
    // Puts a text into a file; the reason when that fails, empty otherwise.
    using Write = std::string (*)(const std::string& place, const std::string& text);
    using Done = std::function<void(const std::string& error)>;

    explicit StorageWriter(Write write) : _write(write) {}
    ~StorageWriter();

    void add(const std::string& place, std::string text, Done done);
    void wait();
    // Calls back for all that has been written since, on the caller's thread.
    void tell();

private:
    struct Job {
        std::string place, text;
        std::vector<Done> done;  // also those of older texts that it has replaced
        std::string error;
    };
    void work();

    const Write _write;
    std::mutex _mutex;
    std::condition_variable _changed;
    std::deque<Job> _waiting;
    std::vector<Job> _written;
    bool _isWriting = false;
    bool _isEnding = false;
    std::thread _thread;
};
