#pragma once

#include "platform/event.h"

#include <functional>
#include <initializer_list>
#include <vector>

// The player's stay at one place: a screen, a level, the loading of a game. It ends when he goes on, and when a
// sign-in makes everything anew. What he has asked for there means nothing afterwards, nor does a press under way:
//
//     scores.load(Visit::answer([this] { showScores(); }));
class Visit final : public EventDispatcher {
public:
    static constexpr const char* ENDED = "visit_ended";

    static Visit& current();
    static void begin();  // ends the one before

    // An answer for who is still there.
    template <class F>
    static auto answer(F callback) {
        return whileAlive(&current(), std::move(callback));
    }

    // The same for answers that are told as events: the first one that comes.
    using Heard = std::function<void(Event&)>;
    static void hearOnce(EventDispatcher& teller, std::initializer_list<const char*> events, Heard heard);

private:
    class Ear;

    std::vector<Ref<Ear>> _ears;
};
