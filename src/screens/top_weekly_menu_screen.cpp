/*
 * Fetches the table of the week's best levels, then each level's document and the answer on which
 * ones the player has rated, and shows the levels as buttons. The constructor starts this; each
 * request is counted in _openRequests and ends in onRequestEnded, and the last one finishes the
 * loading. The panel is made separately in populateMenuScreen, so updateScrollableContainer runs
 * from both sides and acts once both are there. Whether a level can be rated is kept in
 * LevelLoader, where the buttons look it up on refresh.
 */
#include "screens/top_weekly_menu_screen.h"

#include "board/menu_hud.h"
#include "engine/file_event_library.h"
#include "engine/gomble_engine.h"
#include "play/map_manager.h"
#include "popups/popup_manager.h"
#include "screens/level_store.h"
#include "screens/menu_habits.h"
#include "screens/menu_screen_manager.h"
#include "server/data_layer.h"
#include "server/level_loader.h"
#include "server/login.h"
#include "server/server_comm.h"
#include "server/shared_constants.h"
#include "server/telemetry_manager.h"
#include "social/post_manager.h"
#include "ui/loading_animation.h"

namespace {

const std::string FOLDER = SharedConstants::gomblemubo_toprated_dir + std::string("/");

}  // namespace

TopWeeklyMenuScreen::TopWeeklyMenuScreen(const Xml& data, const std::string& name) : MenuScreen(data, name) {
    // The table itself is the first request. onTable adds its own before this one is taken off, so
    // the count can't reach zero early: with two levels that answer later it goes from 1 to 4, to
    // 3 and then down to 0.
    _openRequests = 1;
    if (!LevelStore::isOpen()) {
        // The event goes out inside the constructor here, before anybody can listen on
        // mEventDispatcher, so a caller has to ask loadingComplete() as well.
        onRequestEnded();
        return;
    }
    LevelStore::read(FOLDER + SharedConstants::gomblemubo_toprated_table_of_contents,
                     whileAlive(this, [this](const Files::Result& file) {
                         if (file.ok()) onTable(file.bytes);
                         onRequestEnded();
                     }));
}

void TopWeeklyMenuScreen::onTable(const std::string& table) {
    _maps = TopWeeklyMap::readTable(table);
    if (_maps.empty()) return;
    for (size_t i = 0; i < _maps.size(); ++i) {
        const TopWeeklyMap& map = _maps[i];
        LevelLoader::getInstance().addTopWeeklydCustomLevel({.levelID = int(map.levelID),
                                                             .levelName = map.mapName,
                                                             .ownerID = map.userID,
                                                             .numRating = map.numberOfRating,
                                                             .sumRating = map.sumOfRating});
        // Counted before the read starts, so that an answer coming at once still finds its own
        // request in the count.
        ++_openRequests;
        LevelStore::readAnyVersion(FOLDER + map.mapName,
                                   whileAlive(this, [this, i](const Files::Result& file) {
                                       // The index stays good because _maps isn't changed in
                                       // length after the table was read.
                                       _maps[i].mapXML = LevelStore::levelIn(file);
                                       onRequestEnded();
                                   }));
    }
    askWhatIsRated();
}

void TopWeeklyMenuScreen::askWhatIsRated() {
    std::vector<LevelKey> keys;
    // In the order of _maps, in which onTable also gave the levels to LevelLoader: the answer has
    // places and no IDs.
    for (const TopWeeklyMap& map : _maps) keys.push_back({map.userID, int(map.levelID)});
    ++_openRequests;
    ServerComm::getInstance().getIsRatedLevels(keys, whileAlive(this, [this](const CommandResult& result) {
                                                   onRatedAnswer(result);
                                                   onRequestEnded();
                                               }));
}

// The answers go by the places in the list of all weeks; another length is that of another list.
void TopWeeklyMenuScreen::onRatedAnswer(const CommandResult& result) {
    if (!result.ok) return Login::getInstance().manageError(result);
    const auto* answer = result.as<GetIsRatedLevelsCmdResponse>();
    LevelLoader::Levels& levels = LevelLoader::getInstance().topWeeklyCustomLevels();
    if (!answer || answer->wasRatedList.size() != levels.size()) return;
    // 0 stands for a level that the player hasn't rated yet.
    for (size_t i = 0; i < levels.size(); ++i) levels[i].isRatable = answer->wasRatedList[i] == 0;
}

// Has to run exactly once for each counted request: the count is unsigned, and one call too many
// would wrap it round.
void TopWeeklyMenuScreen::onRequestEnded() {
    if (--_openRequests > 0) return;
    _loadingComplete = true;
    updateScrollableContainer();
    mEventDispatcher.dispatchEvent(FileEventLibrary::TOPWEEKLY_LOADED);
}

void TopWeeklyMenuScreen::populateMenuScreen() {
    MenuScreen::populateMenuScreen();
    const Xml node = _XMLData.child("ScrollableContainer");
    if (!node) return;
    _panel = make<TopWeeklyPanel>(node);
    addChild(_panel);
    updateScrollableContainer();
}

void TopWeeklyMenuScreen::updateScrollableContainer() {
    if (!_loadingComplete || !_panel) return;
    _panel->createMapButtons(_maps);
    if (_maps.empty()) removeChild(_panel.get());
    if (auto* text = findContainer_TextField("weekly_none")) text->setVisible(_maps.empty());
}

void TopWeeklyMenuScreen::onDisplay() {
    MenuScreen::onDisplay();
    TelemetryManager::addData(TelemetryMetric::SCREEN_TOPWEEKLY);
    playMenuMusic();
    GombleEngine::sMenuHud->display(this, MenuHUD::FLAG_SHOW_TOP);
    teachHearts();
    if (!_panel) return;
    _panel->setVisible(true);
    _panel->refresh();
}

void TopWeeklyMenuScreen::onHide() {
    MenuScreen::onHide();
    if (_panel) _panel->setVisible(false);
}

void TopWeeklyMenuScreen::cleanUp() {
    if (_panel) {
        removeChild(_panel.get());
        _panel->cleanUp();
        // A request that ends after this finds no panel, and updateScrollableContainer does
        // nothing.
        _panel = nullptr;
    }
    MenuScreen::cleanUp();
}

void TopWeeklyMenuScreen::topWeeklyButtonPressed(const ActionArgs& args) {
    // A copy, so it stays valid even if the button goes away when the level starts.
    const TopWeeklyMap map = args[0].object<TopWeeklyMapButton>()->topWeeklyMap();
    mUserID = map.userID;
    const auto level = make<PlayedLevel>(PlayedLevel::Kind::TopWeekly);
    level->owner = map.userID;
    level->mapID = int(map.levelID);
    // The document is already here, since createMapButtons makes no button without one.
    level->document = map.mapXML;
    engine().EngineMapManager()->play(level);
}

const NamedActions& TopWeeklyMenuScreen::namedActions() const {
    static const NamedActions names(
        MenuScreen::namedActions(),
        {action<&TopWeeklyMenuScreen::topWeeklyButtonPressed>("topWeeklyButtonPressed")});
    return names;
}
