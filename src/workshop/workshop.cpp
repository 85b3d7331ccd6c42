/*
 * Starts the preloader and runs the app's frames by hand until it reports that all is loaded, the
 * engine fails or the app is exiting, then clears the screens away.
 */
#include "workshop/workshop.h"

#include "assets/decompressed_xml_cache.h"
#include "platform/app.h"
#include "screens/loading_screen.h"
#include "screens/menu_screen_manager.h"

Workshop::Workshop() {
    _preloader = make<GomblePreloader>([this] { _isOpen = true; });
    const auto mayOpen = [this] {
        const GombleEngine* engine = GombleEngine::getInstance();
        return !_isOpen && !(engine && engine->hasFailed()) && !App::get().isExiting();
    };
    while (mayOpen()) App::get().frame();
    // After a failed start there may be no engine to ask for screens.
    if (!_isOpen) return;
    MenuScreenManager& screens = *GombleEngine::getInstance()->EngineMenuScreenManager();
    screens.loadingMenuScreen()->show(false);
    screens.removeCurrentMenu();
}

// The next to start may bring other files.
Workshop::~Workshop() {
    DecompressedXMLCache::getInstance().cleanUp();
}
