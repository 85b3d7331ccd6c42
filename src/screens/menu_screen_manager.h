#pragma once

#include "screens/menu_screen.h"

// Shows the screens of the menus. The engine root has none until they exist.
class MenuScreenManager : public Object {
public:
    virtual MenuScreen* currentMenuScreen() const = 0;
};
