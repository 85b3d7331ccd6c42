#include "platform/clock.h"

#include <chrono>

namespace {

bool sManual = false;
double sManualNow = 0;
int64_t sManualStart = 0;

const auto sStart = std::chrono::steady_clock::now();

}  // namespace

double Clock::now() {
    if (sManual) return sManualNow;
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - sStart).count();
}

int64_t Clock::sinceEpoch() {
    if (sManual) return sManualStart + int64_t(sManualNow);
    using namespace std::chrono;
    return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

void Clock::useManual(int64_t sinceEpoch) {
    sManual = true;
    sManualNow = 0;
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
