#pragma once

#include <string>

// What differs from one place where the game runs to the next: addresses and ids,
// written in data/settings.xml.
namespace Settings {

std::string text(const std::string& name);

// For this run: what the player asked for at its start, or a test needs.
void set(const std::string& name, const std::string& text);

}  // namespace Settings
