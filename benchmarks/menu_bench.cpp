#include <optional>

#include "measure.h"
#include "platform/app.h"
#include "platform/files.h"
#include "platform/loop.h"
#include "platform/pixels.h"
#include "player/chapter_data.h"
#include "player/menu_screen_data.h"
#include "screens/menu_screen.h"
#include "screens/menu_screen_manager.h"
#include "workshop/workshop.h"

#include <filesystem>

namespace {

using Stopwatch = std::chrono::steady_clock;

double millisecondsSince(Stopwatch::time_point start) {
    return std::chrono::duration<double, std::milli>(Stopwatch::now() - start).count();
}

// The game with its menus, from behind the splash to the chapter menu.
struct Menus {
    Menus() {
        screens().init();
        while (screens().currentMenuScreen() != screens().getScreen(MenuScreenManager::SCREEN_CHAPTER))
            app.frame();
        app.frame();
    }
    ~Menus() {
        GombleEngine::sChapterData = nullptr;
        GombleEngine::sMenuScreenData = nullptr;
        Loop::clear();
    }
    static MenuScreenManager& screens() { return *GombleEngine::getInstance()->EngineMenuScreenManager(); }
    void turnTo(int screen) {
        screens().switchWindow(screen);
        while (!screens().getScreen(screen)->isShown()) app.frame();
        app.frame();
    }

    App app{{}};
    Workshop workshop;
};

}  // namespace

// What a start can't do without: every data file read, and the menu's pictures decoded. The
// family, the menu's sounds and the board come on top.
double startAgainstBareReading() {
    const auto start = Stopwatch::now();
    const Menus menus;
    sOurMilliseconds = millisecondsSince(start);
    const std::vector<AssetFile> pictures =
        Menus::screens().getScreen(MenuScreenManager::SCREEN_CHAPTER)->BundleFiles();

    const auto bareStart = Stopwatch::now();
    const std::filesystem::path game = Files::dataFolder();
    for (const auto& entry : std::filesystem::recursive_directory_iterator(game / "data")) {
        const std::string path = entry.path().lexically_relative(game);
        if (entry.path().extension() == ".xml" && !path.starts_with("data/map"))
            Xml::parse(Files::readNow(path).bytes);
    }
    for (const AssetFile& picture : pictures)
        Pixels::decode(Files::readNow(picture.assetPath).bytes, Pixels::GAME_DENSITY);
    return sOurMilliseconds / millisecondsSince(bareStart);
}

double slowestChangeOfScreen() {
    Menus menus;
    double slowest = 0;
    for (int round = 0; round < 4; ++round) {
        for (const int screen : {MenuScreenManager::SCREEN_PROFILEMENU, MenuScreenManager::SCREEN_CHALLENGE,
                                 MenuScreenManager::SCREEN_CHAPTER}) {
            const auto start = Stopwatch::now();
            menus.turnTo(screen);
            if (round > 0)
                slowest = std::max(slowest, millisecondsSince(start));  // then the pictures are there
        }
    }
    return slowest;
}

double memoryAfterManyScreens() {
    Menus menus;
    double early = 0;
    for (int change = 0; change < 120; ++change) {
        menus.turnTo(change % 2 ? MenuScreenManager::SCREEN_CHAPTER : MenuScreenManager::SCREEN_CHALLENGE);
        if (change == 19) early = usedBytes();
    }
    return usedBytes() / early;
}
