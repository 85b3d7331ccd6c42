#pragma once

#include <SDL_ttf.h>
#include <string>

// The game's fonts: files named after their family in one folder.
namespace Fonts {

void setFolder(const std::string& folder);  // instead of the packaged game's

// A family that is missing gets another one that is there, with one line in the
// log; null when there is none at all. A font may close once many others were used.
// With an outline, in pixels, it draws the letters fatter by that much on every side.
TTF_Font* get(const std::string& family, double pixelSize, int style, int outline = 0);

// That family; or another one for a text of which it has more letters: the plain one for Greek and Cyrillic
// names, the wide one for those in all other alphabets.
std::string familyFor(const std::string& text, const std::string& family);

}  // namespace Fonts
