#pragma once

#include <string>

// The part of the UI book that shows the running game: any popup and any screen by its name,
// filled as the game fills it, with an example of what it is asked for with.
//
// Opens those with the given text in their name for a player to press, or saves a picture of
// each in the folder. It tells of every text that its place has no room for. Nothing that
// happens here touches the player's progress. Gives the program's result.
int openGameBook(const std::string& name, const std::string& pictureFolder, const std::string& language = {});
