#pragma once

#include "platform/geometry.h"

#include <vector>

class Popup;
class UIObjectSubType_Common;
class UIObjectSubType_Text;

// How the points of a won level are counted before the player's eyes: those of each pepper as it
// lands, then each bonus, and the total runs up with them; a best score that is beaten goes along,
// and a record is stamped in the end. The popup's texts say beforehand what everything comes to.
class ScoreCount final {
public:
    // Of the peppers, one after the other; milliseconds after the popup has come.
    struct Landings {
        int count;
        double first, next;
    };
    ScoreCount(Popup& popup, const Landings& landings);

    // What is to be seen so long after the popup has come.
    void show(double time);

    double duration() const { return _counted + SETTLING_TIME; }

    // What is shown now.
    bool isCounted() const { return _isCounted; }  // all of it
    int total() const { return _total; }
    int peppers() const { return _peppers; }
    int bonus() const { return _bonus; }  // the one that is counted; 0 while it is the peppers

private:
    static constexpr double SETTLING_TIME = 180;

    struct Row {
        UIObjectSubType_Text *title, *amount;
        double begin;  // it isn't to be seen before
    };
    struct Step {
        size_t row;
        int points;
        double begin, end;
    };
    // Comes large and settles.
    struct Settling {
        UIObjectSubType_Common* object;
        Matrix rest;
        Point middle;
        bool isHiddenBefore;
    };
    void count(int points, double begin, double length);
    void settle(UIObjectSubType_Common* object, double middle, bool isHiddenBefore);
    void writePoints(double time);

    UIObjectSubType_Text *_totalText, *_bestText;
    const int _sum, _best;
    std::vector<Row> _rows;
    std::vector<Step> _steps;
    std::vector<Settling> _settlings;
    double _counted = 0;  // when all of it is
    bool _isCounted = false;
    int _total = 0, _peppers = 0, _bonus = 0;
};
