/*
 * Starts the game without a window, collects the faults in its data and turns them into printed
 * lines and an exit code. Frames run until the preloader's callback has done the search or the
 * sign-in has failed.
 */
#include "game/check_game.h"

#include "check/check_data.h"
#include "game/preloader.h"
#include "platform/app.h"
#include "platform/clock.h"
#include "platform/log.h"
#include "platform/storage.h"
#include "screens/menu_screen_manager.h"

#include <cstdio>
#include <filesystem>

std::vector<std::string> findGameFaults() {
    App app({.window = false});
    Clock::useManual();
    // Set before the preloader exists, so the check works in a temporary folder and not on a
    // player's saved data.
    Storage::setFolder(std::filesystem::temp_directory_path() / "gomble-mubos-check");
    std::vector<std::string> faults;
    bool hasStarted = false;
    const auto preloader = make<GomblePreloader>([&] {
        GombleEngine::getInstance()->EngineMenuScreenManager()->init();
        faults = findDataFaults();
        hasStarted = true;
    });
    while (!hasStarted && !SignIn::hasFailed()) app.frame();
    // A failed start becomes a fault itself; otherwise the empty list would read as success.
    if (!hasStarted) faults.push_back(Log::lastError());
    return faults;
}

int checkGame() {
    const std::vector<std::string> faults = findGameFaults();
    for (const std::string& fault : faults) std::printf("%s\n", fault.c_str());
    return faults.empty() ? 0 : 1;
}
