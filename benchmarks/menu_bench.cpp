#include "measure.h"
#include "platform/app.h"
#include "platform/clock.h"
#include "platform/files.h"
#include "platform/loop.h"
#include "platform/picture_reader.h"
#include "player/menu_screen_data.h"
#include "screens/menu_screen.h"
#include "screens/menu_screen_manager.h"
#include "sound/sound_manager.h"
#include "workshop/workshop.h"

#include <filesystem>

namespace {

// The game with its menus, from behind the splash to the chapter menu.
struct Menus {
    Menus() {
        screens().init();
        while (screens().currentMenuScreen() != screens().getScreen(MenuScreenManager::SCREEN_CHAPTER))
            App::get().frame();
        App::get().frame();
    }
    ~Menus() {
        GombleEngine::sChapterData = nullptr;
        GombleEngine::sMenuScreenData = nullptr;
        Loop::clear();
    }
    static MenuScreenManager& screens() { return *GombleEngine::getInstance()->EngineMenuScreenManager(); }
    void turnTo(int screen) {
        screens().switchWindow(screen);
        while (!screens().getScreen(screen)->isShown()) App::get().frame();
        App::get().frame();
    }

    Workshop workshop;
};

// What the splash has done by its end.
void playTuneOfMenus() {
    SoundManager& sounds = SoundManager::getInstance();
    const auto list = make<SoundAssetLoader>("data/sounds.xml");
    list->startLoading();
    Loop::turn();
    sounds.registerSounds(*list);
    sounds.playBgMusic(SoundEntityLibrary::BACKGROUND_MUSIC1);
    Loop::turn();
}

}  // namespace

// What a start can't do without: every data file read, and the menu's pictures unpacked. The family, the
// menu's sounds and the board come on top.
double startAgainstBareReading() {
    Clock::useManual();  // nothing is done beside the game, so that all work counts
    const App app({.window = true});
    playTuneOfMenus();
    const double start = workedMilliseconds();
    const Menus menus;
    sOurMilliseconds = workedMilliseconds() - start;
    const std::vector<AssetFile> pictures =
        Menus::screens().getScreen(MenuScreenManager::SCREEN_CHAPTER)->BundleFiles();

    const double bareStart = workedMilliseconds();
    const std::filesystem::path game = Files::dataFolder();
    for (const auto& entry : std::filesystem::recursive_directory_iterator(game / "data")) {
        const std::string path = entry.path().lexically_relative(game);
        if (entry.path().extension() == ".xml" && !path.starts_with("data/map"))
            Xml::parse(Files::readNow(path).bytes);
    }
    for (const AssetFile& picture : pictures) PictureReader::read(Files::readNow(picture.assetPath).bytes);
    const double bare = workedMilliseconds() - bareStart;
    Clock::useReal();
    return sOurMilliseconds / bare;
}

// One that only waits costs players as much as one that works.
double framesOfAStart() {
    Clock::useManual();
    const App app({});
    const double start = Clock::now();
    const Menus menus;
    const double frames = (Clock::now() - start) / App::FRAME;
    Clock::useReal();
    return frames;
}

double slowestChangeOfScreen() {
    Clock::useManual();  // each frame shows all its pictures
    const App app({.window = true});
    Menus menus;
    double slowest = 0;
    for (int round = 0; round < 4; ++round) {
        for (const int screen : {MenuScreenManager::SCREEN_PROFILEMENU, MenuScreenManager::SCREEN_CHALLENGE,
                                 MenuScreenManager::SCREEN_CHAPTER}) {
            const double start = workedMilliseconds();
            menus.turnTo(screen);
            if (round > 0)
                slowest = std::max(slowest, workedMilliseconds() - start);  // then the pictures are there
        }
    }
    Clock::useReal();
    return slowest;
}

double memoryAfterManyScreens() {
    const App app({});
    Menus menus;
    double early = 0;
    for (int change = 0; change < 120; ++change) {
        menus.turnTo(change % 2 ? MenuScreenManager::SCREEN_CHAPTER : MenuScreenManager::SCREEN_CHALLENGE);
        if (change == 19) early = usedBytes();
    }
    return usedBytes() / early;
}
