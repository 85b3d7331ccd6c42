#pragma once

#include "platform/geometry.h"

#include <string>
#include <vector>

class InteractiveElement;
class World;

// Something of a level that the player can act on: drag along its rail, turn, tap or wipe.
//
// Its place is a share: of the rail from its home end, or of a whole turn from how it
// stood at first. What is tapped or wiped has none.
struct Touchable {
    enum Kind { SLIDES, TURNS, TAPPED, WIPED };

    Kind kind;
    Point home, far;            // the ends of the rail, pixels; otherwise both its middle
    Point arm = {};             // where to take hold of what turns or is wiped, from its middle
    double start = 0;           // its place at first
    int times = 1;              // taps or wipes until it is done
    bool onlyInFlight = false;  // a cannon: empty it can't be fired
    int band = 0;               // of which it carries an end or both, counted from 1
    std::string category = {};

    std::string name() const;        // and where it stands at first
    Point grip(double place) const;  // where a pointer holds it there

    static constexpr int QUICK = 12;  // frames of a drag, by a quick hand

    bool isDragged() const { return kind == SLIDES || kind == TURNS; }
    // They hold one band: who moves one already has the other in mind.
    bool isOtherEndOf(const Touchable& other) const { return band && band == other.band && this != &other; }

    // How far its place is off when the hand that drags it is off by so many pixels.
    double placeOff(double pixels) const;

    // The steps of a script that bring it from one place to another, and how long they take.
    std::string gesture(double from, double to, int drag = QUICK) const;
    int frames(int drag = QUICK) const;
    // The step in which a second finger does so, while the first one launches.
    std::string push(double from, double to, int drag) const;

    static std::vector<Touchable> allOf(const World& world);

private:
    static void add(const InteractiveElement& element, std::vector<Touchable>& found);
};
