#pragma once

#include <cstdint>

// The time. A test or a scripted run sets its own clock and advances it by hand.
namespace Clock {

double now();          // milliseconds since the start
int64_t sinceEpoch();  // milliseconds since 1970

// From here on time stands still until it is advanced.
void useManual(int64_t sinceEpoch = 1'700'000'000'000);
void useReal();
bool isManual();
void advance(double milliseconds);

}  // namespace Clock
