/*
 * Looks up a user's extra values and orders users by name, ignoring case.
 */
#include "social/user.h"

#include "platform/lower_case.h"

std::string UserData::get(const std::string& name) const {
    const auto found = _values.find(name);
    return found == _values.end() ? "" : found->second;
}

int User::compareName(const User& other) const {
    // compare may give any size of number; the next line reduces it to -1, 0 or 1.
    const int order = lowerCase(name).compare(lowerCase(other.name));
    return (order > 0) - (order < 0);
}
