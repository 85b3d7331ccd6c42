#pragma once

#include "platform/event.h"

class World;

// What the end of a level means for the player. The world tells when the character has landed: from that moment
// on the win counts and is saved, whatever the player presses while it still cheers. The result shows a while later.
class Session final : public Object {
public:
    explicit Session(World& world);

    // Of the story's level that was won last, before that win: what the popup compares it with.
    struct Best {
        int score = 0, peppers = 0;
    };
    const Best& bestBefore() const { return _bestBefore; }

private:
    void onLanded(Event& event);
    void onSkipped(Event& event);
    void onWon(Event& event);

    Best _bestBefore;
};
