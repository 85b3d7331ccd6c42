#pragma once

#include "game/sign_in.h"
#include "platform/event.h"
#include "platform/geometry.h"
#include "platform/random.h"

#include <deque>
#include <map>
#include <string>

class UIButton;

// Somebody who presses whatever is in sight and launches without a plan. It finds presses
// that crash the game, and screens that leave nobody a way on. It never leaves the game.
class RandomPlayer : public Object {
public:
    explicit RandomPlayer(uint32_t seed) : _random(seed) {}

    // Once a frame. False when something is wrong.
    bool play();
    const std::string& trouble() const { return _trouble; }
    std::string lastPresses() const;
    std::string placesSeen() const;  // with how often something was pressed there

protected:
    virtual void press();
    void pressButton(UIButton& button);
    void note(const std::string& press);
    void fail(const std::string& trouble) { _trouble = trouble; }

    double chance() { return _random.uniform(); }
    int below(int count) { return int(chance() * count); }
    static std::vector<Ref<UIButton>> buttonsInReach();

private:
    void drag(Point from);
    void findPurse();
    void look();

    Random _random;
    double _nextPress = 0;                // on the game's clock
    double _wayOnSeen = 0;                // when something could last be done
    double _levelGoesOn = 0;              // when no level waited in vain
    std::map<std::string, int> _presses;  // by place
    std::deque<std::string> _diary;
    std::string _trouble;
};

// How long somebody plays at random: so many minutes of the game's time, an hour if nobody says; after
// a comma the number that chance begins with: "60,7".
struct RandomRun {
    explicit RandomRun(const std::string& minutesAndSeed);
    // Without a player before it, and as fast as the machine can. Gives the program's result.
    int play(RandomPlayer& player, const SignIn::Destination& destination = {}) const;

    double minutes = 60;
    unsigned seed = 1;
};
int playAtRandom(const std::string& minutesAndSeed);
