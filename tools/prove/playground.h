#pragma once

#include "platform/xml.h"
#include "prove/touchable.h"
#include "prove/unseen_level.h"

#include <string>
#include <vector>

// What became of a try.
struct Flight {
    bool won = false;
    bool isEndless = false;  // still under way after twenty seconds
    int peppers = 0;
    int bounces = 0;             // off bands, as the score counts them
    std::vector<Point> touches;  // where it bounced off something on its way
    int frames = 0;              // from its launch
    double miss = 0;             // how far from the exit it stayed, pixels
    double worth = 0;            // 1 for each pepper and 3 for the exit, and a part of that for a near miss
    std::vector<Point> path;     // the character's, a point a frame, pixels
};

double distanceTo(Point place, const std::vector<Point>& path);

// One level that is played again and again from its first frame. A load takes less than
// a millisecond, so every try begins with one and nothing is left of the last.
class Playground {
public:
    // A level of the game by its name, or the file of one that somebody has built.
    explicit Playground(const std::string& level);

    // Scripts are those of SelfPlayer.
    Flight play(const std::string& script);

    const std::vector<Touchable>& touchables() const { return _touchables; }
    void offer(const std::vector<Touchable>& touchables) { _touchables = touchables; }  // and no others
    bool movesByItself() const { return _movesByItself; }
    int peppers() const { return _peppers; }  // that can be caught
    // The aim, pulled in to where a pointer can go.
    Point within(Point aim) const;

    // The level as the last try has left it, with flights drawn over it.
    struct Trace {
        std::vector<Point> path;
        uint32_t color;
        double alpha;
    };
    bool savePicture(const std::string& path, const std::vector<Trace>& traces);

private:
    void begin();
    std::vector<Point> placesOfPeppers() const;  // of those not yet caught
    bool isHeld() const;                         // by a cannon that waits for a tap

    Xml _document;
    UnseenLevel _level;
    std::vector<Touchable> _touchables;
    bool _movesByItself = false;
    bool _canHold = false;  // has a cannon that waits for a tap
    int _peppers = 0;
    Rect _room;  // of a pointer, from the entrance
};
