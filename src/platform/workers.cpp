/*
 * Runs tasks on a small pool of threads that take them from one locked queue. run() puts a task at
 * the end and runSoon() at the front, and by a manual clock both run it right in the caller.
 * runTogether() spreads numbered tasks over the pool and the calling thread and returns when all
 * are done; its done callback runs on the calling thread only, in no fixed order.
 */
#include "platform/workers.h"

#include "platform/clock.h"

#include <SDL_thread.h>
#include <atomic>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <utility>

namespace {

class Pool {
public:
    Pool() {
        for (unsigned i = 0; i < Workers::count(); ++i) {
            _threads.emplace_back([this] {
                work();
                SDL_TLSCleanup();  // SDL keeps its error texts for each thread
            });
        }
    }

    // The game ends: what hasn't begun is dropped.
    ~Pool() {
        {
            // Set under the lock, or a thread that has just found nothing to do could fall asleep
            // after the wake-up call.
            std::lock_guard lock(_mutex);
            _ending = true;
        }
        _wake.notify_all();
        for (std::thread& thread : _threads) thread.join();
    }

    // One that a frame waits for comes before the others.
    void add(std::function<void()> task, bool isUrgent = false) {
        {
            std::lock_guard lock(_mutex);
            isUrgent ? _tasks.push_front(std::move(task)) : _tasks.push_back(std::move(task));
        }
        _wake.notify_one();
    }

private:
    void work() {
        for (;;) {
            std::unique_lock lock(_mutex);
            _wake.wait(lock, [this] { return _ending || !_tasks.empty(); });
            if (_ending) return;
            const std::function<void()> task = std::move(_tasks.front());
            _tasks.pop_front();
            // Without this the tasks would run one at a time, and one that adds another would lock
            // itself out.
            lock.unlock();
            task();
        }
    }

    std::mutex _mutex;
    std::condition_variable _wake;
    std::deque<std::function<void()>> _tasks;
    bool _ending = false;
    std::vector<std::thread> _threads;
};

Pool& pool() {
    static Pool sPool;
    return sPool;
}

}  // namespace

// With 8 cores it is 5 - 1 = 4 threads; an unknown number, told as 0, counts as 2 and gives 1.
unsigned Workers::count() {
    return std::clamp(std::thread::hardware_concurrency(), 2u, 5u) - 1;  // one core draws
}

void Workers::run(std::function<void()> task) {
    // By a clock set by hand every run must get its results in the same turn.
    if (Clock::isManual()) return task();
    pool().add(std::move(task));
}

void Workers::runSoon(std::function<void()> task) {
    if (Clock::isManual()) return task();
    pool().add(std::move(task), true);
}

void Workers::runTogether(size_t count, const std::function<void(size_t)>& task,
                          const std::function<void(size_t)>& done) {
    // Outlives this call, as a helper may come when nothing is left to do.
    struct Work {
        std::atomic<size_t> next = 0;
        std::mutex mutex;
        std::condition_variable wake;
        std::vector<size_t> ended;
    };
    const auto work = std::make_shared<Work>();
    // task is only referred to: a helper that comes late draws a number of at least count and ends
    // without touching it.
    const auto help = [work, count, &task] {
        for (size_t i = work->next++; i < count; i = work->next++) {
            task(i);
            std::lock_guard lock(work->mutex);
            work->ended.push_back(i);
            work->wake.notify_one();
        }
    };
    for (size_t i = 1; i < std::min<size_t>(count, Workers::count() + 1); ++i) pool().add(help, true);

    for (size_t told = 0; told < count;) {
        std::unique_lock lock(work->mutex);
        const size_t mine = work->ended.empty() ? work->next++ : count;
        if (mine < count) {
            lock.unlock();
            task(mine);
            done(mine);
            ++told;
            continue;
        }
        // Reached when results wait or all numbers are given out; in the second case a helper
        // still has one, so its end wakes the caller.
        work->wake.wait(lock, [&] { return !work->ended.empty(); });
        const std::vector<size_t> ended = std::exchange(work->ended, {});
        lock.unlock();
        for (const size_t i : ended) done(i);
        told += ended.size();
    }
}
