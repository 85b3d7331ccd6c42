#pragma once

#include <functional>

// The best results on the levels of the story, as the game server keeps them.
namespace ScoreLoader {

// They take the place of those here. The callback hears whether all went well; nobody is
// called when the player isn't signed in.
void loadScores(std::function<void(bool ok)> done);

}  // namespace ScoreLoader
