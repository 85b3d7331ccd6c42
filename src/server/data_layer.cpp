#include "server/data_layer.h"

#include "economy/abilities.h"
#include "economy/initialization_manager.h"
#include "engine/file_event_library.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "platform/log.h"
#include "player/progress_document.h"
#include "player/saved_game.h"
#include "server/journal.h"
#include "server/login.h"
#include "social/social_network.h"

namespace {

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

void DataLayer::load(bool isFirst) {
    std::string unreadable;
    _isStart |= isFirst;
    _here = nullptr;  // of a sign-in that was given up
    if (_personalOperations.xmlLoad(&unreadable)) {
        mPersonalData = _personalOperations.xmlData();
        SavedGame::getInstance().startAnew();
        ProgressDocument::read(mPersonalData, SavedGame::getInstance().progress());
        Journal::getInstance().read(mPersonalData);
        // An older game kept in files of their own what the server hadn't heard of.
        if (!mPersonalData.child("journal") && Journal::getInstance().readOlderFiles())
            saveLocalData([](bool isWritten) {
                if (isWritten) Journal::removeOlderFiles();
            });
    } else if (unreadable.empty()) {
        SavedGame::getInstance().startAnew();
        initializePersonalData();
        Journal::getInstance().read(mPersonalData);
    } else {
        mPersonalData = {};  // nothing that could be saved over it
        Log::error("progress", unreadable);
        return tell(Event::ERROR);
    }
    LocManager::getInstance().loadLanguage(SavedGame::getInstance().getLanguageSettings());
    if (!isDifferentUser()) return continueServerLoad();
    const User* player = SocialNetwork::currentPlayer();
    LocManager::getInstance().registerVar("progressionPlayer", player ? player->name : "");
    tell(PROGRESS_AT_RISK);
}

void DataLayer::initializePersonalData() {
    Progress newPlayer;
    newPlayer.player.dailyRewardDateTime = double(Clock::sinceEpoch());
    // The start has chosen that of the device.
    if (const std::string& language = LocManager::getInstance().currentLanguage(); !language.empty())
        newPlayer.settings.languageSettings = language;
    mPersonalData = Xml::create(ProgressDocument::ROOT);
    ProgressDocument::write(newPlayer, mPersonalData);
    ProgressDocument::read(mPersonalData, SavedGame::getInstance().progress());
    for (const FamilyAbility& ability : ABILITIES) ability.addCharges(startAmount(ability.startAmount));
    tell(FileEventLibrary::DATA_INITIALIZED_EVENT);
}

// What changes by it, the game server hears too.
void DataLayer::localDataReset() {
    SavedGame& game = SavedGame::getInstance();
    const bool isMusicMuted = game.isMusicMuted(), isSoundMuted = game.isSoundMuted();
    const std::string language = game.getLanguageSettings();
    initializePersonalData();
    game.setMusicMuted(isMusicMuted);
    game.setSoundMuted(isSoundMuted);
    game.setLanguageSettings(language);
    game.setUsername(Login::getInstance().mUserName);
    Xml player = mPersonalData.child("playerData");
    player.remove(player.child("levelPath"));
    player.append("levelPath", Login::getInstance().mLevelPath);
}

DataLayer::Together::~Together() {
    DataLayer& data = getInstance();
    if (--data._together == 0 && std::exchange(data._isSaveDue, false)) data.save();
}

// The game server first: the file says what is under way. While its copy comes there is nothing to tell.
void DataLayer::save() {
    if (_together > 0 || _here) return void(_isSaveDue = true);
    Journal::getInstance().send();
    saveHere();
}

void DataLayer::saveHere() {
    saveLocalData([this](bool isWritten) {
        if (isWritten) tell(FileEventLibrary::XML_SAVED_EVENT);
    });
}

// Before the first load there is nothing to write, and nothing to write over. While the server's
// copy comes, there is nothing here that is worth keeping.
void DataLayer::saveLocalData(Storage::Done done) {
    if (!mPersonalData || _here) return;
    ProgressDocument::write(SavedGame::getInstance().progress(), mPersonalData);
    Journal::getInstance().write(mPersonalData);
    _personalOperations.setXmlData(mPersonalData);
    _personalOperations.xmlSave([this, done = std::move(done), old = _oldFiles](bool isWritten) {
        for (const std::string& file : old)
            if (isWritten && std::erase(_oldFiles, file)) Storage::remove(file);
        if (done) done(isWritten);
    });
}
