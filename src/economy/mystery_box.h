#pragma once

#include "platform/object.h"

#include <string>
#include <vector>

// What a player gets of something.
struct Loot {
    std::string type;  // "energy", "hearts", or an ability by its name
};

// Loots that come together.
class MysteryBox : public Object {
public:
    virtual const std::vector<Loot>& loots() const = 0;
};
