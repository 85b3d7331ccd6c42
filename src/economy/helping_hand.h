#pragma once

#include <string>

// Nobody's story ends at a blocker: who can't ask friends, because there is no connection,
// and can't pay the catalogue's price of that name either, gets help for nothing.
bool needsHelpingHand(const std::string& priceType);
