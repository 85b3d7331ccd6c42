#pragma once

#include "animation/evaluator.h"
#include "platform/geometry.h"

// How a character's try stands, as far as its animations care.
struct FlightState {
    bool launched = false;
    bool renderedLaunch = false;  // the launch has been shown
    bool hasFailed = false;
    bool reachedExit = false;
    bool hitGomble = false;  // a band, since the last choice of an animation
    bool isAcceleratingUp = false;
    Point velocity;           // units a second, y pointing down
    double entranceTilt = 0;  // degrees
    int numPeppersCaught = 0;

    bool isAtRest() const { return std::abs(velocity.y) < 1 && std::abs(velocity.x) < 0.8; }
};

// Knows the words of the character files. In flight only those about the flight
// hold, before and after it only the others.
class Evaluator_Animations final : public Evaluator {
public:
    Evaluator_Animations(FlightState& state, std::string currentAnimation, bool offBalance)
        : _state(state), _currentAnimation(std::move(currentAnimation)), _isOffBalance(offBalance) {}

    static bool knows(const std::string& name);

    // "LAUNCHED" is true once for each launch: asking marks it as shown.
    double evalName(const std::string& name) override;

private:
    FlightState& _state;
    std::string _currentAnimation;
    bool _isOffBalance;
};
