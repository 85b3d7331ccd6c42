#pragma once

#include "engine/value.h"

#include <string>
#include <type_traits>
#include <vector>

class ActionTarget;

// What an action gets: the pressed button, the numbers of its data, then whatever
// the button's owner added.
using ActionArgs = Value::List;

// The functions of a class that data files call by name, and the objects that it
// hands out by name.
class NamedActions final {
public:
    struct Entry {
        const char* name;
        void (*call)(ActionTarget&, const ActionArgs&) = nullptr;
        Object* (*read)(ActionTarget&) = nullptr;
    };

    NamedActions(std::vector<Entry> entries) : _entries(std::move(entries)) {}
    // The names of the class above, and more; a name given again replaces the old one.
    NamedActions(const NamedActions& base, std::vector<Entry> entries);

    const Entry* find(const std::string& name) const;

private:
    std::vector<Entry> _entries;
};

template <class Member>
struct MemberOwner;
template <class Class, class Type>
struct MemberOwner<Type Class::*> {
    using Owner = Class;
};

// A class whose functions data files may name. It writes them down in one table:
//
//     const NamedActions& MenuScreenManager::namedActions() const {
//         static const NamedActions names = {{
//             member<&MenuScreenManager::storyScreen>("storyScreen"),
//             action<&MenuScreenManager::resetData>("resetData"),
//         }};
//         return names;
//     }
class ActionTarget {
public:
    virtual ~ActionTarget() = default;

    bool hasAction(const std::string& name) const;
    // False when there is no such action.
    bool callAction(const std::string& name, const ActionArgs& args);
    // Null when there is no such member, or none at the moment.
    Object* namedMember(const std::string& name);

protected:
    virtual const NamedActions& namedActions() const = 0;

    // The function may take the arguments or none.
    template <auto Function>
    static NamedActions::Entry action(const char* name) {
        return {
            .name = name, .call = [](ActionTarget& target, const ActionArgs& args) {
                auto& owner = dynamic_cast<typename MemberOwner<decltype(Function)>::Owner&>(target);
                if constexpr (std::is_invocable_v<decltype(Function), decltype(owner), const ActionArgs&>) {
                    (owner.*Function)(args);
                } else {
                    (owner.*Function)();
                }
            }};
    }
    template <auto Getter>
    static NamedActions::Entry member(const char* name) {
        return {.name = name, .read = [](ActionTarget& target) -> Object* {
                    return (dynamic_cast<typename MemberOwner<decltype(Getter)>::Owner&>(target).*Getter)();
                }};
    }
};

// Where a button's action is found: on a manager of the engine root, named by its
// getter, or on what that manager hands out under a further name. Null when the
// names lead nowhere.
ActionTarget* findActionTarget(const std::string& manager, const std::string& screen = {});
