/*
 * Derives play time from the lengths of frames. A running total grows with each frame, paused or
 * not; play time is what was banked at the last pause plus the growth of the total since the clock
 * set off.
 */
#include "play/game_time.h"

namespace {

// A frame after a stall or a load counts as an ordinary one.
constexpr double NORMAL_RUNTIME_THRESHOLD = 250;
constexpr double STEP_TIME = 33;

std::string twoDigits(int number) {
    return (number < 10 ? "0" : "") + std::to_string(number);
}

}  // namespace

void GameTime::updateTime(double milliseconds) {
    // A frame of 900 ms adds 33, while one of exactly 250 still adds 250.
    _currentTime += milliseconds > NORMAL_RUNTIME_THRESHOLD ? STEP_TIME : milliseconds;
    // With 5000 banked, a start at 20000 and a total of 21000, play time is 6000.
    if (!_paused) _playTime = _banked + _currentTime - _started;
    show();
}

void GameTime::startGameTimer() {
    _banked = 0;
    _started = _currentTime;
    _paused = false;
}

void GameTime::pauseGameTimer() {
    _paused = true;
    _banked = _playTime;
}

void GameTime::resumeGameTimer() {
    // Moving the start of a running clock would lose the play since then, which isn't banked yet.
    if (!_paused) return;
    _started = _currentTime;
    _paused = false;
}

void GameTime::resetGameTimer() {
    _started = _currentTime;
    _playTime = 0;
    _paused = true;
}

void GameTime::pausedStart() {
    _paused = true;
    _playTime = 0;
    show();
}

std::string GameTime::getFormatedTime() const {
    const int time = int(_playTime);
    // 65430 ms read "01 05 43". From an hour on, hours replace the hundredths: 3725000 ms read "01
    // 02 05".
    const int hours = time / 3'600'000, minutes = time / 60'000 % 60, seconds = time / 1000 % 60;
    const std::string clock = twoDigits(minutes) + " " + twoDigits(seconds);
    return hours > 0 ? twoDigits(hours) + " " + clock : clock + " " + twoDigits(time % 1000 / 10);
}

void GameTime::setTimeBox(UIObjectSubType_Text* box) {
    _timeBox = box;
    if (box) box->setRenderToBitmap(false);  // it changes in every frame
    show();
}

void GameTime::show() {
    if (_timeBox) _timeBox->changeText(getFormatedTime());
}
