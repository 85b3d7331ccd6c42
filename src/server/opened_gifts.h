#pragma once

#include <cstdint>

// The stamps of presents that were opened and may still wait on the game server. They
// outlast the run.
namespace OpenedGifts {

bool contains(int64_t stamp);
void add(int64_t stamp);
void remove(int64_t stamp);

}  // namespace OpenedGifts
