#pragma once

#include <functional>
#include <string>

// Lets an animation act on the game: some of the events that its steps send hide the character, fire a cannon
// or end an act. Who does that says so here; all other events do nothing.
namespace SpecialEvents {

void on(const std::string& name, std::function<void()> action);  // in place of an earlier one
void happen(const std::string& name);

}  // namespace SpecialEvents
