#pragma once

#include "platform/utf8.h"

// Friends can leave as much on the server as they like. The game takes in what a screen can show.
namespace FromFriends {

constexpr size_t MOST_RECORDS = 100;  // of a kind; the others come when these are gone
constexpr int MOST_LETTERS = 60;      // of a name

inline std::string cutName(const std::string& name) {
    return name.substr(0, Utf8::offset(name, MOST_LETTERS));
}

}  // namespace FromFriends
