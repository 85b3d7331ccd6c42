/*
 * Moves the player's progress between its file and SavedGame. load reads the document, or makes
 * that of a new player, copies it into the live progress and ends in continueServerLoad, which
 * tells the listeners. Saving goes the other way: the live progress is written into mPersonalData,
 * which the storage operations then put on the disk.
 */
#include "player/data_layer.h"

#include "economy/initialization_manager.h"
#include "economy/unlock_manager.h"
#include "engine/file_event_library.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "platform/log.h"
#include "player/progress_document.h"
#include "player/saved_game.h"

namespace {

// Pairs the name of a start amount with the member that receives it, so one loop can fill all
// abilities of a new player.
struct StartAmount {
    const char* name;
    Tracked<int> AbilityData::*ability;
};
constexpr StartAmount START_AMOUNTS[] = {
    {InitializationManager::INIT_POWERUP_BREAK, &AbilityData::removeAbility},
    {InitializationManager::INIT_POWERUP_MAGNET, &AbilityData::magnetAbility},
    {InitializationManager::INIT_POWERUP_TRAJECTORY, &AbilityData::trajectoryAbility},
    {InitializationManager::INIT_POWERUP_SUPERCLEAN, &AbilityData::supercleanAbility},
    {InitializationManager::INIT_POWERUP_STOP, &AbilityData::stopAbility},
    {InitializationManager::INIT_POWERUP_SKIP, &AbilityData::skipLevelAbility},
};

// Gives 0 when the engine, its manager or the entry for that name isn't there.
int startAmount(const char* name) {
    const GombleEngine* engine = GombleEngine::getInstance();
    const InitializationManager* amounts = engine ? engine->EngineInitializationManager() : nullptr;
    const InitialData* data = amounts ? amounts->getPowerUpData(name) : nullptr;
    return data ? data->amount : 0;
}

}  // namespace

DataLayer& DataLayer::getInstance() {
    static DataLayer instance;
    return instance;
}

void DataLayer::load() {
    std::string unreadable;
    // A failure without a message means that there is no earlier progress, so a new player begins.
    // A message means a file that can't be read; then load ends early and leaves the progress in
    // SavedGame untouched.
    if (_personalOperations.xmlLoad(&unreadable)) {
        mPersonalData = _personalOperations.xmlData();
    } else if (unreadable.empty()) {
        initializePersonalData();
    } else {
        mPersonalData = {};  // nothing that could be saved over it
        Log::error("progress", unreadable);
        return tell(Event::ERROR);
    }
    SavedGame& game = SavedGame::getInstance();
    ProgressDocument::read(mPersonalData, game.progress());
    // Needs the progress to have been read, since the language setting comes from there.
    LocManager::getInstance().loadLanguage(game.getLanguageSettings());
    continueServerLoad();
}

void DataLayer::continueServerLoad() {
    if (UnlockManager* unlocks = GombleEngine::getInstance()->EngineUnlockManager())
        unlocks->loadUnlockables();
    SavedGame& game = SavedGame::getInstance();
    game.setNumberTimePlayed(game.getNumberTimePlayed() + 1);
    // Comes last, so that the run is already counted when listeners hear of the load.
    tell(FileEventLibrary::XML_LOADED_EVENT);
}

// The document of a new player.
void DataLayer::initializePersonalData() {
    // Fills only the document, from the defaults of Progress. The caller has to read it into
    // SavedGame afterwards, as load and localDataReset do.
    Progress newPlayer;
    newPlayer.player.dailyRewardDateTime = double(Clock::sinceEpoch());
    for (const StartAmount& start : START_AMOUNTS) newPlayer.ability.*start.ability = startAmount(start.name);
    // The start has chosen that of the device.
    if (const std::string& language = LocManager::getInstance().currentLanguage(); !language.empty())
        newPlayer.settings.languageSettings = language;
    mPersonalData = Xml::create(ProgressDocument::ROOT);
    ProgressDocument::write(newPlayer, mPersonalData);
    tell(FileEventLibrary::DATA_INITIALIZED_EVENT);
}

void DataLayer::localDataReset() {
    SavedGame& game = SavedGame::getInstance();
    // Copied before the reset, because reading the new document overwrites the settings in the
    // progress; they are put back after it.
    const bool isMusicMuted = game.isMusicMuted(), isSoundMuted = game.isSoundMuted();
    const std::string language = game.getLanguageSettings();
    initializePersonalData();
    ProgressDocument::read(mPersonalData, game.progress());
    game.setMusicMuted(isMusicMuted);
    game.setSoundMuted(isSoundMuted);
    game.setLanguageSettings(language);
    game.setUsername("");
}

void DataLayer::save() {
    saveLocalData([this](bool isWritten) {
        if (isWritten) tell(FileEventLibrary::XML_SAVED_EVENT);
    });
}

// Before the first load there is nothing to write, and nothing to write over.
void DataLayer::saveLocalData(Storage::Done done) {
    // In this case done isn't called either, so a save before the first load tells no event.
    if (!mPersonalData) return;
    ProgressDocument::write(SavedGame::getInstance().progress(), mPersonalData);
    _personalOperations.setXmlData(mPersonalData);
    _personalOperations.xmlSave(std::move(done));
}

void DataLayer::loadFriendsMapData(const std::string&, uint32_t) {
    tell(FileEventLibrary::SERVER_ERROR);
}
