#pragma once

#include "player/progress.h"

// What was won on another machine is won here, too: the best result of each level, what has opened, the place
// that is further on. Amounts and built levels are none of its business.
void winAlso(Progress& progress, const Progress& other);
