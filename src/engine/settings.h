#pragma once

#include <string>

// What differs from one place where the game runs to the next: addresses and ids,
// written in data/settings.xml.
namespace Settings {

std::string text(const std::string& name);

}  // namespace Settings
