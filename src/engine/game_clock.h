#pragma once

#include "platform/clock.h"

// What "now" is for the rules of the game. Stamps of energy are the device's; everything that friends
// see, and what comes once a day, is the server's.
namespace GameClock {

// The server's clock minus this device's, learned at sign-in; 0 without one.
inline double serverOffset = 0;

// Milliseconds since 1970.
inline double deviceNow() {
    return double(Clock::sinceEpoch());
}
inline double serverNow() {
    return deviceNow() + serverOffset;
}

}  // namespace GameClock
