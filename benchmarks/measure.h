#pragma once

#include <algorithm>
#include <chrono>
#include <cmath>
#include <ctime>
#include <functional>
#include <malloc.h>
#include <vector>

#ifdef __SANITIZE_ADDRESS__
extern "C" size_t __sanitizer_get_current_allocated_bytes();  // g++ brings no header for it
#endif

// What the game's side of the last comparison took, for those who want more than a ratio.
inline double sOurMilliseconds = 0;

// Compares the game's way of doing something with the plainest one. Both run in
// turns, and the middle of many comparisons counts, so that other work on the
// machine hardly shows.
inline double timeRatio(const std::function<void()>& ours, const std::function<void()>& direct,
                        int rounds = 25) {
    const auto time = [](const std::function<void()>& task) {
        const auto start = std::chrono::steady_clock::now();
        task();
        return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
    };
    ours(), direct();
    std::vector<double> ratios;
    sOurMilliseconds = INFINITY;
    for (int i = 0; i < rounds; ++i) {
        // Whoever goes second finds a warmer machine.
        const double first = time(i % 2 ? ours : direct), second = time(i % 2 ? direct : ours);
        ratios.push_back(i % 2 ? first / second : second / first);
        sOurMilliseconds = std::min(sOurMilliseconds, 1000 * (i % 2 ? first : second));
    }
    std::nth_element(ratios.begin(), ratios.begin() + rounds / 2, ratios.end());
    return ratios[rounds / 2];
}

// The processor's time of this thread: what else the machine has to do hardly counts.
inline double workedMilliseconds() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1000 + double(time.tv_nsec) / 1e6;
}

// What the program has taken from the heap and not given back.
inline double usedBytes() {
#ifdef __SANITIZE_ADDRESS__
    return double(__sanitizer_get_current_allocated_bytes());
#else
    const struct mallinfo2 info = mallinfo2();
    return double(info.uordblks + info.hblkhd);
#endif
}
