#pragma once

#include <cmath>
#include <cstdint>
#include <string>
#include <string_view>

// Numbers as the game's data and formulas write them, whatever the locale.
namespace Numbers {

// Leading blanks are passed over; what follows the number is ignored.
double toNumber(std::string_view text, double fallback = 0);
int toInteger(std::string_view text, int fallback = 0);  // the fraction is cut
std::string toText(double number);                       // no trailing zeros, no exponent for whole numbers

}  // namespace Numbers

// Halves go up, also below zero: -2.5 gives -2.
inline int roundHalfUp(double value) {
    return int(std::floor(value + 0.5));
}

// A quotient by nothing is nothing.
inline double ratio(double part, double whole) {
    return whole == 0 ? 0 : part / whole;
}

// Fraction cut, wrapped into 32 bits; not a number gives 0.
int32_t wrapToInt32(double value);
