#pragma once

#include <string>

// The game's things as the social network knows them: each is of a type, and has a page.
namespace OpenGraphLibrary {

// Empty for a thing without a page.
std::string getObjectType(const std::string& name);
// What the game's actions are called by there: the first word of its own page's path.
std::string nameSpace();

}  // namespace OpenGraphLibrary
