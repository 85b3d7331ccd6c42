#pragma once

#include "screens/menu_screen.h"

class MetaGameBoard;

// The screen that shows an act's board.
class MetaGameMenuScreen : public MenuScreen {
public:
    virtual MetaGameBoard* metagameBoard() const = 0;
};
