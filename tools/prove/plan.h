#pragma once

#include "platform/random.h"
#include "prove/playground.h"

#include <string>

// What a player does in one try: puts things in place, aims and launches, and may go on
// acting during the flight. Times are frames.
struct Plan {
    struct Act {
        size_t which;  // of what the level lets the player touch
        double place;
        int frame;                    // after the launch; below 0: before the aim
        int drag = Touchable::QUICK;  // how many frames the hand takes
        // A push that a second finger begins so many frames before the launch, and ends after it. Most
        // players have a mouse: a way to win without is better.
        int lead = 0;

        bool isInFlight() const { return frame >= 0; }
        void delay(int frames);  // or hurry it: what has to be done in time
    };

    // A player needs half a second to see what has come of the last act, or of the launch.
    static constexpr int SIGHT = 30;
    // From one end of a band to the other he only has to reach.
    static constexpr int REACH = 8;

    Point aim;         // from the entrance to where the pointer lets go, pixels
    int patience = 0;  // before the launch, where something moves by itself
    std::vector<Act> acts;

    // As the game plays it by itself.
    std::string script(const std::vector<Touchable>& touchables) const;

    // Puts the acts in their order, with time to see between those in flight.
    void arrange(const std::vector<Touchable>& touchables);

    bool needsSecondFinger() const;

    // The same with everything done before the launch that can be done there.
    Plan prepared(const std::vector<Touchable>& touchables) const;
};

// Makes plans up, and others like them.
class Planner {
public:
    static constexpr int LONGEST_WAIT = 240;  // frames: what moves by itself has been everywhere by then

    Planner(const Playground& playground, uint32_t seed) : _playground(playground), _random(seed) {}

    Plan invent();
    Plan vary(Plan plan);

private:
    void addAct(Plan& plan);
    int anyDrag();
    double near(double value, double spread);

    const Playground& _playground;
    Random _random;
};
