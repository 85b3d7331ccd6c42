#pragma once

#include <string>

// Asks for a popup as the game would: with arguments of its kind, and after things that
// give it something to tell.
void showExample(const std::string& popup);
