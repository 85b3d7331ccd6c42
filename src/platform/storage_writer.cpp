/*
 * A single thread writes texts to their places one after another while the callers go on. add()
 * queues a text, work() writes it, and tell() hands the results to the callbacks on whichever
 * thread calls it, for which work() posts to the Loop. One mutex guards the queues and flags; one
 * condition variable wakes both the worker and wait().
 */
#include "platform/storage_writer.h"

#include "platform/loop.h"

#include <algorithm>
#include <utility>

// What still waits is written, but nobody hears of it any more.
StorageWriter::~StorageWriter() {
    {
        std::lock_guard lock(_mutex);
        _isEnding = true;
    }
    _changed.notify_all();
    if (_thread.joinable()) _thread.join();
}

void StorageWriter::add(const std::string& place, std::string text, Done done) {
    std::lock_guard lock(_mutex);
    Job job{place, std::move(text)};
    // With A and B waiting, a new text for A leaves B, A, and the callbacks of both A texts get
    // the one result. A text already being written has left the queue and isn't replaced.
    const auto older = std::ranges::find(_waiting, place, &Job::place);
    if (older != _waiting.end()) {
        job.done = std::move(older->done);
        _waiting.erase(older);
    }
    if (done) job.done.push_back(std::move(done));
    _waiting.push_back(std::move(job));
    if (!_thread.joinable()) _thread = std::thread([this] { work(); });
    _changed.notify_all();
}

void StorageWriter::wait() {
    std::unique_lock lock(_mutex);
    _changed.wait(lock, [this] { return _waiting.empty() && !_isWriting; });
}

void StorageWriter::tell() {
    std::unique_lock lock(_mutex);
    // Taken out under the lock but called without it, since a callback may call add(), which locks
    // again.
    const std::vector<Job> written = std::exchange(_written, {});
    lock.unlock();
    for (const Job& job : written)
        for (const Done& done : job.done) done(job.error);
}

void StorageWriter::work() {
    std::unique_lock lock(_mutex);
    for (;;) {
        _changed.wait(lock, [this] { return _isEnding || !_waiting.empty(); });
        // Checked instead of _isEnding, so the thread leaves only once the queue is empty.
        if (_waiting.empty()) return;
        Job job = std::move(_waiting.front());
        _waiting.pop_front();
        _isWriting = true;
        lock.unlock();
        job.error = _write(job.place, job.text);
        lock.lock();
        _isWriting = false;
        _written.push_back(std::move(job));
        if (!_isEnding) Loop::post([this] { tell(); });
        _changed.notify_all();
    }
}
