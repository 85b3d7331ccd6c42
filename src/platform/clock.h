#pragma once

#include <cstdint>

// The time. A test or a scripted run sets its own clock and advances it by hand.
namespace Clock {

double now();           // milliseconds since the start; stands still while the machine sleeps
double nowWithSleep();  // goes on meanwhile, and whatever the player does to the date; only differences count
int64_t sinceEpoch();   // milliseconds since 1970

// From here on time stands still until it is advanced.
void useManual(int64_t sinceEpoch = 1'700'000'000'000);
void useReal();
bool isManual();
void advance(double milliseconds);
void sleep(double milliseconds);   // as a machine whose lid is shut
void setDate(int64_t sinceEpoch);  // as a player who sets the clock of his machine

}  // namespace Clock
