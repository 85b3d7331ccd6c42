#pragma once

#include "platform/xml.h"
#include "workshop/random_player.h"

class World;

// Somebody who builds levels without a plan: places, drags, deletes, tries and saves them. It
// finds what the editor loses between a save and the next opening, and what nobody can get hold
// of any more.
class RandomBuilder final : public RandomPlayer {
public:
    explicit RandomBuilder(uint32_t seed) : RandomPlayer(seed, 350) {}

protected:
    void press() override;

private:
    void build(World& world);
    void takeHold(World& world);
    void reopen(World& world);
    void compare(World& world);
    void openSlot();

    bool _isOpening = false;  // a level that was saved
};

// All that a level's document says, a line each, in no order and whatever its sets are numbered. The
// editor shows no peppers.
std::vector<std::string> contentsOf(const Xml& level);

int buildAtRandom(RandomRun run);
