#pragma once

#include <string>

// What a player may call a level, wherever others will read the name.
namespace IllegalCharacterManager {

// Keeps letters without accents, digits, spaces and exclamation marks.
inline std::string handleRejectedCharacter(std::string text) {
    std::erase_if(text, [](char c) {
        const bool isLetter = (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z');
        return !isLetter && !(c >= '0' && c <= '9') && c != ' ' && c != '!';
    });
    return text;
}

}  // namespace IllegalCharacterManager
