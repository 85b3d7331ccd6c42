#pragma once

#include "engine/action_target.h"
#include "platform/xml.h"

class Popup;

// Popups that belong together: the shops, the gifts, the end of a level ... Each
// group has a file of its own, which writes down three short tables.
//
// One more popup: define it in a file of content/data/popups, and write here what it
// needs beyond that. A plain one needs nothing.
struct PopupGroup {
    // Its class, when it isn't simply a Popup.
    struct Kind {
        const char* id;
        Ref<Popup> (*create)(const Xml& definition);
    };
    // What is written into it whenever it is asked for, from the arguments of the
    // request and the state of the game.
    struct SetUp {
        const char* id;
        void (*fill)(Popup& popup, const ActionArgs& args);
    };
    std::vector<Kind> kinds;
    std::vector<SetUp> setUps;
    // What its buttons call: action<actionContinue>("actionContinue").
    std::vector<NamedActions::Entry> actions;

    template <class T>
    static Ref<Popup> create(const Xml& definition) {
        return make<T>(definition);
    }
    // The function takes the arguments (the button, what the data or the set-up gave it,
    // the button again) or none.
    template <auto Function>
    static NamedActions::Entry action(const char* name) {
        return {.name = name, .call = [](ActionTarget&, const ActionArgs& args) {
                    if constexpr (std::is_invocable_v<decltype(Function), const ActionArgs&>) {
                        Function(args);
                    } else {
                        Function();
                    }
                }};
    }
};

// Every group, in one list: popup_groups.cpp.
const std::vector<PopupGroup>& popupGroups();
