#pragma once

#include <cstdint>

// The stamps of the presents that were opened last. They outlast the run: the game server may
// not have heard of it yet, or tell late of what has gone since.
namespace OpenedGifts {

bool contains(int64_t stamp);
void add(int64_t stamp);

}  // namespace OpenedGifts
