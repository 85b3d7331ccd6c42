#pragma once

#include "platform/event.h"
#include "platform/geometry.h"
#include "platform/log.h"
#include "platform/random.h"
#include "workshop/player_ledger.h"

#include <fstream>
#include <map>
#include <optional>
#include <string>

class Sprite;

// A child that presses whatever is in sight, up to ten times a second and without waiting for anything. It
// finds presses that crash the game, screens that leave nobody a way on, and progress that gets lost. It
// never leaves the game.
class RandomPlayer : public Object {
public:
    // The pause is that between two presses, in milliseconds; without one it changes with the mood.
    explicit RandomPlayer(uint32_t seed, double pause = 0)
        : _random(seed), _pause(pause), _isMoody(pause == 0) {}

    // Once a frame. False when something is wrong.
    bool play();
    const std::string& trouble() const { return _trouble; }
    std::string placesSeen() const;  // with how often something was pressed there
    // Each press is written there before it happens.
    void keepDiary(const std::string& file) { _diary.open(file); }
    PlayerLedger& ledger() { return _ledger; }

protected:
    virtual void press();
    void pressButton(Sprite& button);
    void note(const std::string& press);
    void fail(const std::string& trouble) { _trouble = _trouble.empty() ? trouble : _trouble; }

    double chance() { return _random.uniform(); }
    int below(int count) { return int(chance() * count); }
    static std::vector<Ref<Sprite>> buttonsInReach();

private:
    void changeMood();
    Sprite& choose(const std::vector<Ref<Sprite>>& buttons);
    void touch(Point place);
    void letGo();
    void drag(Point from);
    void dragAnywhere();
    void findPurse();
    void look();
    void lookForLevel();
    void lookForWayOn();

    Random _random;
    double _pause;
    const bool _isMoody;
    double _moodEnds = 0;  // on the game's clock, as all that follows
    double _nextPress = 0;
    double _wayOnSeen = 0;        // when something could last be done
    double _levelGoesOn = 0;      // when no level waited in vain
    double _isInOrder = 0;        // when nothing lay where it doesn't belong
    double _isSignedInOrNot = 0;  // when no sign-in was under way
    double _leaves = 0;           // when something was pressed that may end a level
    bool _isInLevel = false;
    double _arrival = 0;  // at the place where it is
    std::string _place;
    std::optional<Point> _finger;              // still down
    std::map<std::string, int> _presses;       // by place
    std::map<std::string, std::string> _ways;  // where each button of each place has led
    std::string _pressed;                      // the last of them
    std::ofstream _diary;
    std::string _trouble;
    const std::string _oldError = Log::lastError();
    PlayerLedger _ledger;
};

struct RandomRun;
// Alone or among friends, and on several devices: see RandomRun.
int playAtRandom(RandomRun run);
