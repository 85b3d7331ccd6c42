#include "animation/evaluator_animations.h"

#include <array>
#include <utility>

double Evaluator_Animations::evalName(const std::string& name) {
    const bool flies = _state.launched && !_state.hasFailed && !_state.reachedExit;
    return flies ? isTrueInFlight(name) : isTrueOnPlatform(name);
}

bool Evaluator_Animations::isTrueInFlight(const std::string& name) {
    const auto [x, y] = _state.velocity;
    const bool free = !_state.hitGomble;
    if (name == "LAUNCHED") return !std::exchange(_state.renderedLaunch, true);
    if (name == "GOING_UP") return free && y < -1 && _state.isAcceleratingUp;
    if (name == "COMING_DOWN_IN_ARC") return free && y > 15;
    if (name == "COMING_DOWN_STRAIGHT") return free && y > 3 && x < 1;  // any speed to the left
    if (name == "HIGHEST_POINT") return free && y >= -0.5 && _state.isAcceleratingUp && std::abs(x) >= 0.8;
    if (name == "AT_REST") return _state.isAtRest();
    if (name == "CONTACT_GOMBLE") return _state.hitGomble;
    return false;
}

bool Evaluator_Animations::isTrueOnPlatform(const std::string& name) const {
    static constexpr std::array PEPPERS = {"NO_PEPPERS",    "ONE_PEPPER",   "TWO_PEPPERS",
                                           "THREE_PEPPERS", "FOUR_PEPPERS", "FIVE_PEPPERS"};
    const bool waits = !_state.renderedLaunch;
    if (name == "SUCCESS") return _state.reachedExit;
    if (name == "FAILURE") return _state.hasFailed;
    if (name == "WAS_OFF_BALANCED_LAST_FRAME") return waits && _isOffBalance;
    if (name == "OFF_BALANCE") return waits && std::abs(_state.entranceTilt) > 5;
    if (name == "RESPAWNED") return waits && !_isOffBalance && _currentAnimation != "default2";
    const size_t peppers = size_t(_state.numPeppersCaught);
    return peppers < PEPPERS.size() && name == PEPPERS[peppers];
}
