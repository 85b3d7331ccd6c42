#pragma once

#include "engine/owned.h"
#include "screens/menu_screen.h"

class BusySign;

// What shows from the splash to the chapter menu: the family, who talk while they
// wait. Its picture is there before any file.
class LoadingScreen final : public MenuScreen {
public:
    LoadingScreen();

    // The busy sign and the speech bubbles. Meanwhile no button of a screen acts.
    void show(bool waiting);
    void onDisplay() override;
    void onHide() override;

    // The player's data is in: what they had muted stays so, and the visit counts.
    void onServerLoaded();

private:
    Owned<BusySign> _busySign;
};
