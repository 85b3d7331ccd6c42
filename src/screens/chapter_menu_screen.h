#pragma once

#include "screens/menu_screen.h"

// The main menu: the twelve acts, and what else there is to do.
class ChapterMenuScreen final : public MenuScreen {
public:
    using MenuScreen::MenuScreen;

    // Opens the board of an act, or the chapter's story before it.
    void setNextAct(int chapter, int act);
    // The next display celebrates the act that this one has opened.
    void setActJustUnlocked(int chapter, int act);
};
