/*
 * Answers the words of a rule's condition with 1 or 0 from the state of the flight. evalName picks
 * one of two tables, by whether the character is in flight, and calls the function listed under
 * the word with a Moment made for that call. A word from the other table gives 0, just like an
 * unknown one, so a condition can mix both.
 */
#include "animation/evaluator_animations.h"

#include <map>
#include <utility>

namespace {

// What the words ask about.
struct Moment {
    // A reference, so a word can change the flight state even through a const Moment; LAUNCHED
    // does.
    FlightState& state;
    const std::string& animation;
    bool wasOffBalance;

    double x() const { return state.velocity.x; }
    double y() const { return state.velocity.y; }
    bool isFree() const { return !state.hitGomble; }
    bool waits() const { return !state.renderedLaunch; }
};

// Makes a plain function for each count, as the table holds function pointers. The count must
// match exactly: with six peppers none of the words holds.
template <int COUNT>
bool hasCaught(const Moment& now) {
    return now.state.numPeppersCaught == COUNT;
}

using Words = std::map<std::string, bool (*)(const Moment&)>;

// Falling is positive y. LAUNCHED is true once and sets the flag that makes it false from then on.
// Words can overlap: at y 20 and x 0 both COMING_DOWN words hold, and the order of the rules
// decides. At y -0.7 neither GOING_UP nor HIGHEST_POINT does.
const Words IN_FLIGHT = {
    {"LAUNCHED", [](const Moment& now) { return !std::exchange(now.state.renderedLaunch, true); }},
    {"GOING_UP",
     [](const Moment& now) { return now.isFree() && now.y() < -1 && now.state.isAcceleratingUp; }},
    {"COMING_DOWN_IN_ARC", [](const Moment& now) { return now.isFree() && now.y() > 15; }},
    // At any speed to the left.
    {"COMING_DOWN_STRAIGHT", [](const Moment& now) { return now.isFree() && now.y() > 3 && now.x() < 1; }},
    {"HIGHEST_POINT",
     [](const Moment& now) {
         return now.isFree() && now.y() >= -0.5 && now.state.isAcceleratingUp && std::abs(now.x()) >= 0.8;
     }},
    {"AT_REST", [](const Moment& now) { return now.state.isAtRest(); }},
    {"CONTACT_GOMBLE", [](const Moment& now) { return now.state.hitGomble; }},
};

// Words that use waits() are false once the launch is rendered. OFF_BALANCE takes a tilt to either
// side: -6 counts, 5 doesn't.
const Words ON_PLATFORM = {
    {"SUCCESS", [](const Moment& now) { return now.state.reachedExit; }},
    {"FAILURE", [](const Moment& now) { return now.state.hasFailed; }},
    {"WAS_OFF_BALANCED_LAST_FRAME", [](const Moment& now) { return now.waits() && now.wasOffBalance; }},
    {"OFF_BALANCE", [](const Moment& now) { return now.waits() && std::abs(now.state.entranceTilt) > 5; }},
    {"RESPAWNED",
     [](const Moment& now) { return now.waits() && !now.wasOffBalance && now.animation != "default2"; }},
    {"NO_PEPPERS", hasCaught<0>},
    {"ONE_PEPPER", hasCaught<1>},
    {"TWO_PEPPERS", hasCaught<2>},
    {"THREE_PEPPERS", hasCaught<3>},
    {"FOUR_PEPPERS", hasCaught<4>},
    {"FIVE_PEPPERS", hasCaught<5>},
};

}  // namespace

bool Evaluator_Animations::knows(const std::string& name) {
    return IN_FLIGHT.contains(name) || ON_PLATFORM.contains(name);
}

double Evaluator_Animations::evalName(const std::string& name) {
    // After a failure or at the exit the platform words apply again, which is how SUCCESS and
    // FAILURE can be reached after a launch.
    const bool flies = _state.launched && !_state.hasFailed && !_state.reachedExit;
    const Words& words = flies ? IN_FLIGHT : ON_PLATFORM;
    const auto word = words.find(name);
    return word != words.end() && word->second({_state, _currentAnimation, _isOffBalance});
}
