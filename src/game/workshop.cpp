#include "game/workshop.h"

#include "assets/decompressed_xml_cache.h"
#include "platform/app.h"
#include "platform/storage.h"
#include "player/data_layer.h"
#include "screens/loading_screen.h"
#include "screens/menu_screen_manager.h"

#include <filesystem>
#include <unistd.h>

namespace {

// Each has its own player, so that several can stand open side by side.
std::filesystem::path player() {
    return std::filesystem::temp_directory_path() / ("gomble-mubos-workshop-" + std::to_string(getpid()));
}

}  // namespace

Workshop::Workshop() {
    Storage::setFolder(player());
    Storage::remove(DataLayer::PROGRESS_FILE);
    _preloader = make<GomblePreloader>([this] { _isOpen = true; });
    const auto mayOpen = [this] {
        const GombleEngine* engine = GombleEngine::getInstance();
        return !_isOpen && !(engine && engine->hasFailed()) && !App::get().isExiting();
    };
    while (mayOpen()) App::get().frame();
    if (!_isOpen) return;
    MenuScreenManager& screens = *GombleEngine::getInstance()->EngineMenuScreenManager();
    screens.loadingMenuScreen()->show(false);
    screens.removeCurrentMenu();
}

// The next to start may bring other files.
Workshop::~Workshop() {
    DecompressedXMLCache::getInstance().cleanUp();
    _preloader = nullptr;
    Storage::finish();  // what is still being saved would make the folder anew
    std::error_code busy;
    std::filesystem::remove_all(player(), busy);
}
