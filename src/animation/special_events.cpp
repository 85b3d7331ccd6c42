/*
 * Keeps one action for each event name and runs it when that event happens.
 */
#include "animation/special_events.h"

#include <map>

namespace SpecialEvents {

namespace {

// Made at the first call, so on() also works while other files' static objects are being built.
std::map<std::string, std::function<void()>>& actions() {
    static std::map<std::string, std::function<void()>> actions;
    return actions;
}

}  // namespace

void on(const std::string& name, std::function<void()> action) {
    actions()[name] = std::move(action);
}

void happen(const std::string& name) {
    const auto found = actions().find(name);
    if (found == actions().end()) return;
    const std::function<void()> action = found->second;  // it may say anew what follows
    action();
}

}  // namespace SpecialEvents
