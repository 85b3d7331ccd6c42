/*
 * Fetches a fixed set of recommended levels when the screen is made and plays the one whose button
 * is pressed. The answers fill _levels one by one, in whatever order they come. Titles are written
 * at each display from what has arrived by then, and an empty slot can't be played.
 */
#include "screens/featured_menu_screen.h"

#include "board/menu_hud.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "play/map_manager.h"
#include "screens/level_store.h"
#include "screens/menu_habits.h"
#include "server/data_layer.h"
#include "server/telemetry_manager.h"
#include "ui/loading_animation.h"

FeaturedMenuScreen::FeaturedMenuScreen(const Xml& data, const std::string& name) : MenuScreen(data, name) {
    // With the store closed nothing is requested, and the slots stay empty.
    if (!LevelStore::isOpen()) return;
    for (size_t i = 0; i < _levels.size(); ++i) {
        // The index is copied into the callback, so each answer finds its own slot: 0 belongs to
        // "/featured1.xml". A failed read stores an empty document.
        const auto keep = [this, i](const Files::Result& file) { _levels[i] = LevelStore::levelIn(file); };
        const std::string file = "/featured" + std::to_string(i + 1) + ".xml";
        LevelStore::read(SharedConstants::gomblemubo_featured_dir + file, whileAlive(this, keep));
    }
}

void FeaturedMenuScreen::onDisplay() {
    MenuScreen::onDisplay();
    TelemetryManager::addData(TelemetryMetric::SCREEN_FEATURED);
    for (size_t i = 0; i < _levels.size(); ++i) {
        const std::string id = "featured" + std::to_string(i + 1);
        const std::string title = LocManager::getInstance().getLevelName(_levels[i]);
        const UIButton* button = findButton(id);
        auto* text = button ? button->findTextObject(id) : nullptr;
        // Without a title the button keeps the text it has.
        if (text && !title.empty()) text->changeText(LocManager::cutToButton(title));
    }
    playMenuMusic();
    GombleEngine::sMenuHud->display(this, MenuHUD::FLAG_SHOW_TOP);
}

void FeaturedMenuScreen::featuredButtonPressed(const ActionArgs& args) {
    // Button 1 becomes place 0. A number of 0 becomes -1 and, as an unsigned value, a huge one, so
    // the single upper test below refuses it too.
    const size_t place = size_t(args.at(1).integer() - 1);
    if (place >= _levels.size() || !_levels[place]) return;
    const auto level = make<PlayedLevel>(PlayedLevel::Kind::Featured);
    level->document = _levels[place];
    engine().EngineMapManager()->play(level);
}

const NamedActions& FeaturedMenuScreen::namedActions() const {
    static const NamedActions names(
        MenuScreen::namedActions(),
        {action<&FeaturedMenuScreen::featuredButtonPressed>("featuredButtonPressed")});
    return names;
}
