#pragma once

#include "platform/xml.h"

// The player's data between the game, this machine and the game server.
class DataLayer final {
public:
    static DataLayer& getInstance() {
        static DataLayer instance;
        return instance;
    }

    // The document of the level that is about to be played or edited, or was saved last.
    Xml mMapData;
};
