#pragma once

#include "platform/geometry.h"

#include <functional>
#include <optional>
#include <string>
#include <vector>

// Plays the game by itself, through the same pointer as a person, from a script
// of one step a line:
//
//     until level_ready      waits for something the game knows; gives up after two minutes
//     wait 500               milliseconds
//     press entrance         a place the game knows, or two numbers in stage pixels
//     move +0 +120 400       to a place, or by a distance from here, within milliseconds
//     release
//     tap 512 384            press and release
//     push 512 384 600 384 500    a second finger drags from there to there within
//                            milliseconds, while the script goes on
//     key back               the device's back key; others by what stands on them
//     type Taco Tower        into the text that has the keyboard
//     picture flight         saved as flight.png
//     note first launch      logged, with the seconds since the note before it
//     # a note
class SelfPlayer final {
public:
    struct Game {
        std::function<bool(const std::string& fact)> holds;
        std::function<std::optional<Point>(const std::string& place)> find;
    };

    SelfPlayer(const std::string& script, std::string pictureFolder, Game game);

    // Does what is due; once a frame.
    void update();

    bool isOver() const { return _failed || _step >= _steps.size(); }
    bool hasSucceeded() const { return isOver() && !_failed; }

private:
    using Words = std::vector<std::string>;

    bool run(const Words& words);  // whether the step is done
    bool hasComeTrue(const std::string& fact);
    bool moveTo(const Words& words);
    void press(const Words& words);
    void type(const Words& words);
    void savePicture(const std::string& name);
    void note(const Words& words);
    void beginPush(const Words& words);
    void goOnPushing();
    // Where there is none the script has failed.
    std::optional<Point> place(const Words& words);
    void fail(const std::string& reason);

    std::vector<Words> _steps;
    std::string _pictureFolder;
    Game _game;

    size_t _step = 0;
    bool _begun = false;    // the current step
    double _stepStart = 0;  // on the game's clock
    double _noted = 0;      // when the last note was taken
    Point _pointer, _moveFrom;
    struct Push {
        Point from, to;
        double start, duration;
    };
    std::optional<Push> _push;  // by the second finger
    bool _failed = false;
};
