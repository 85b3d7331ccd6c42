/*
 * Looks up a class's functions and objects by name, and calls or reads them through the table that
 * the class itself supplies.
 */
#include "engine/action_target.h"

#include "engine/gomble_engine.h"

#include <algorithm>

NamedActions::NamedActions(const NamedActions& base, std::vector<Entry> entries)
    : _entries(std::move(entries)) {
    // The class's own entries stand first and find stops at the first match, which is how a name
    // given again wins.
    _entries.insert(_entries.end(), base._entries.begin(), base._entries.end());
}

const NamedActions::Entry* NamedActions::find(const std::string& name) const {
    const auto found = std::find_if(_entries.begin(), _entries.end(),
                                    [&](const Entry& entry) { return name == entry.name; });
    return found == _entries.end() ? nullptr : &*found;
}

bool ActionTarget::hasAction(const std::string& name) const {
    const NamedActions::Entry* entry = namedActions().find(name);
    // An entry made by member has no call, so its name is known and yet is no action.
    return entry && entry->call;
}

bool ActionTarget::callAction(const std::string& name, const ActionArgs& args) {
    if (!hasAction(name)) return false;
    // The action may drop the last other reference to its target; this one holds it until the call
    // returns.
    const Ref<Object> alive = dynamic_cast<Object*>(this);
    namedActions().find(name)->call(*this, args);
    return true;
}

Object* ActionTarget::namedMember(const std::string& name) {
    const NamedActions::Entry* entry = namedActions().find(name);
    return entry && entry->read ? entry->read(*this) : nullptr;
}

ActionTarget* findActionTarget(const std::string& manager, const std::string& screen) {
    auto* target = as<ActionTarget>(engine().managerByName(manager));
    return target && !screen.empty() ? as<ActionTarget>(target->namedMember(screen)) : target;
}
