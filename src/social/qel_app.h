#pragma once

// What a hosting web page tells the game.
class QelApp {
public:
    virtual void onSleep() = 0;
    virtual void onWake() = 0;
    virtual void onDialogOpen() = 0;
    virtual void onDialogClose() = 0;

protected:
    ~QelApp() = default;
};
