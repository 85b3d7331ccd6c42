#pragma once

#include "platform/event.h"
#include "platform/geometry.h"
#include "platform/random.h"

#include <deque>
#include <map>
#include <string>

class UIButton;

// Somebody who presses whatever is in sight and launches without a plan. It finds presses
// that crash the game, and screens that leave nobody a way on. It never leaves the game.
class RandomPlayer final : public Object {
public:
    explicit RandomPlayer(uint32_t seed) : _random(seed) {}

    // Once a frame. False when something is wrong.
    bool play();
    const std::string& trouble() const { return _trouble; }
    std::string lastPresses() const;
    std::string placesSeen() const;  // with how often something was pressed there

private:
    void press();
    void pressButton(UIButton& button);
    void drag(Point from);
    void findPurse();
    void look();
    void note(const std::string& press);

    int below(int count) { return int(_random.uniform() * count); }

    Random _random;
    double _nextPress = 0;                // on the game's clock
    double _wayOnSeen = 0;                // when something could last be done
    double _levelGoesOn = 0;              // when no level waited in vain
    std::map<std::string, int> _presses;  // by place
    std::deque<std::string> _diary;
    std::string _trouble;
};

// A new player plays so many minutes of the game's time, an hour if nobody says; after a
// comma the number that chance begins with: "60,7". Gives the program's result.
int playAtRandom(const std::string& minutesAndSeed);
