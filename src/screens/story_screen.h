#pragma once

#include "screens/menu_screen.h"

// Tells the story of the current chapter, page by page, before its first board.
class StoryScreen final : public MenuScreen {
public:
    using MenuScreen::MenuScreen;

    bool seen() const { return true; }  // the current chapter's, to its end, in this run
    bool isPlaying() const { return false; }
};
