/*
 * Gives the time either from the system or, after useManual(), from counters that move only when
 * told to. In manual mode advance() moves all three readings, while sleep() leaves now() where it
 * is and moves the other two.
 */
#include "platform/clock.h"

#include <chrono>
#include <ctime>

namespace {

bool sManual = false;
double sManualNow = 0;
double sManualSleep = 0;
int64_t sManualStart = 0;

const auto sStart = std::chrono::steady_clock::now();

}  // namespace

double Clock::now() {
    if (sManual) return sManualNow;
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - sStart).count();
}

double Clock::nowWithSleep() {
    if (sManual) return sManualNow + sManualSleep;
    timespec time;
    // Unlike a plain monotonic clock, this one goes on while the machine is suspended.
    clock_gettime(CLOCK_BOOTTIME, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

int64_t Clock::sinceEpoch() {
    if (sManual) return sManualStart + int64_t(sManualNow + sManualSleep);
    using namespace std::chrono;
    return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

void Clock::useManual(int64_t sinceEpoch) {
    sManual = true;
    // now() starts again at 0, so times taken from it earlier no longer compare.
    sManualNow = sManualSleep = 0;
    sManualStart = sinceEpoch;
}

void Clock::useReal() {
    sManual = false;
}

bool Clock::isManual() {
    return sManual;
}

void Clock::advance(double milliseconds) {
    sManualNow += milliseconds;
}

void Clock::sleep(double milliseconds) {
    sManualSleep += milliseconds;
}

void Clock::setDate(int64_t sinceEpoch) {
    // Shifts the start and leaves now() alone: with start 1000 and 500 passed, a date of 2000
    // makes the start 1500.
    sManualStart += sinceEpoch - Clock::sinceEpoch();
}
