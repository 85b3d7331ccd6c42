#pragma once

#include <string>

// What has opened in the story is owed to the player (SavedGame::oweNews) and told in the menus: one thing at
// a time, when nothing else is up. Once he has seen it, it is told for good. The friends hear of it, too.
void tellStoryNews();  // once a frame

// Over whatever is shown: the player has just bought it.
void tellStoryNewsAtOnce(const std::string& news);
