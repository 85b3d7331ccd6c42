#pragma once

#include "screens/menu_screen.h"

class MetaGameMenuScreen;

// Shows the screens of the menus. The engine root has none until they exist.
class MenuScreenManager : public Object {
public:
    virtual MenuScreen* currentMenuScreen() const = 0;
    virtual MetaGameMenuScreen* metaGameMenuScreen() const = 0;  // null until it has been built
};
