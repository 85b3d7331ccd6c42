#pragma once

#include <string>

constexpr const char* EXAMPLE_FRIEND = "100002";  // one of those in ./play --with-friends

// Asks for a popup as the game would: with arguments of its kind, and after things that
// give it something to tell.
void showExample(const std::string& popup);
