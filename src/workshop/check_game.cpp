/*
 * Starts the app without a window, opens the workshop and the menus, and then returns or prints
 * the faults found in the data.
 */
#include "workshop/check_game.h"

#include "platform/app.h"
#include "platform/clock.h"
#include "platform/log.h"
#include "screens/menu_screen_manager.h"
#include "workshop/check_data.h"
#include "workshop/workshop.h"

#include <cstdio>

std::vector<std::string> findGameFaults() {
    App app({.window = false});
    Clock::useManual();
    const Workshop workshop;
    // Without an open workshop no data is checked, and the last logged error is the whole result.
    if (!workshop.isOpen()) return {Log::lastError()};
    engine().EngineMenuScreenManager()->init();
    return findDataFaults();
}

int checkGame() {
    const std::vector<std::string> faults = findGameFaults();
    for (const std::string& fault : faults) std::printf("%s\n", fault.c_str());
    return faults.empty() ? 0 : 1;
}
