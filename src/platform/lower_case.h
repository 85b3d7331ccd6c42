#pragma once

#include <algorithm>
#include <cctype>
#include <string>

// Letters beyond the English alphabet stay as they are.
inline std::string lowerCase(std::string text) {
    std::ranges::transform(text, text.begin(),
                           [](unsigned char letter) { return char(std::tolower(letter)); });
    return text;
}
