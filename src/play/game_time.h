#pragma once

#include "ui/ui_object_sub_type_text.h"

#include <string>

// The play clock of a level. It runs over all tries, not while the world pauses.
class GameTime final : public Object {
public:
    void updateTime(double milliseconds);  // of the frame; also refreshes the display

    void startGameTimer();  // from zero
    void pauseGameTimer();
    void resumeGameTimer();
    void resetGameTimer();  // zero, and waits
    void pausedStart();     // the same, shown at once

    unsigned getTotalTime() const { return unsigned(_playTime); }  // milliseconds of play
    std::string getFormatedTime() const;

    UIObjectSubType_Text* timeBox() const { return _timeBox.get(); }
    void setTimeBox(UIObjectSubType_Text* box);

private:
    void show();

    double _currentTime = 0;  // of all frames
    double _started = 0;      // the current time when the clock last set off
    double _banked = 0;       // play before that
    double _playTime = 0;
    bool _paused = false;
    Weak<UIObjectSubType_Text> _timeBox;  // the HUD's
};
