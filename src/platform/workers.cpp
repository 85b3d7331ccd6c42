#include "platform/workers.h"

#include "platform/clock.h"

#include <SDL_thread.h>
#include <condition_variable>
#include <mutex>
#include <queue>
#include <thread>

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
            std::lock_guard lock(_mutex);
            _ending = true;
        }
        _wake.notify_all();
        for (std::thread& thread : _threads) thread.join();
    }

    void add(std::function<void()> task) {
        {
            std::lock_guard lock(_mutex);
            _tasks.push(std::move(task));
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
            _tasks.pop();
            lock.unlock();
            task();
        }
    }

    std::mutex _mutex;
    std::condition_variable _wake;
    std::queue<std::function<void()>> _tasks;
    bool _ending = false;
    std::vector<std::thread> _threads;
};

}  // namespace

unsigned Workers::count() {
    return std::clamp(std::thread::hardware_concurrency(), 2u, 5u) - 1;  // one core draws
}

void Workers::run(std::function<void()> task) {
    // By a clock set by hand every run must get its results in the same turn.
    if (Clock::isManual()) return task();
    static Pool sPool;
    sPool.add(std::move(task));
}
