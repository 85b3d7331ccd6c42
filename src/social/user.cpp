#include "social/user.h"

std::string UserData::get(const std::string& name) const {
    const auto found = _values.find(name);
    return found == _values.end() ? "" : found->second;
}

int User::compareName(const User& other) const {
    const auto lower = [](std::string text) {
        std::ranges::transform(text, text.begin(),
                               [](unsigned char letter) { return char(std::tolower(letter)); });
        return text;
    };
    const int order = lower(name).compare(lower(other.name));
    return (order > 0) - (order < 0);
}
