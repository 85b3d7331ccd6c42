#include "server/data_layer.h"

#include "economy/abilities.h"
#include "economy/initialization_manager.h"
#include "economy/monetization_manager.h"
#include "engine/file_event_library.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "platform/log.h"
#include "player/progress_document.h"
#include "player/saved_game.h"
#include "player/saved_values.h"
#include "popups/popup_manager.h"
#include "server/login.h"
#include "social/social_network.h"

namespace {

int startAmount(const char* name) {
    const GombleEngine* engine = GombleEngine::getInstance();
    const InitializationManager* amounts = engine ? engine->EngineInitializationManager() : nullptr;
    const InitialData* data = amounts ? amounts->getPowerUpData(name) : nullptr;
    return data ? data->amount : 0;
}

MonetizationManager* catalogue() {
    const GombleEngine* engine = GombleEngine::getInstance();
    return engine ? engine->EngineMonetizationManager() : nullptr;
}

// Bundles that were paid here while the game server keeps the balance: it has yet to hear of them.
void readPendingPurchases(const Xml& document) {
    if (!catalogue()) return;
    catalogue()->emptyMobileTransactions();
    for (const Xml& purchase : document.child("transactions").children("transaction"))
        catalogue()->addMobileTransaction(purchase.text("bundle"));
}

void writePendingPurchases(Xml document) {
    if (!catalogue()) return;
    document.remove(document.child("transactions"));
    if (catalogue()->mobileTransactionList().empty()) return;
    Xml purchases = document.append("transactions");
    for (const std::string& bundle : catalogue()->mobileTransactionList())
        purchases.append("transaction").append("bundle", bundle);
}

}  // namespace

DataLayer& DataLayer::getInstance() {
    static DataLayer instance;
    return instance;
}

void DataLayer::load() {
    std::string unreadable;
    if (_personalOperations.xmlLoad(&unreadable)) {
        mPersonalData = _personalOperations.xmlData();
        SavedGame::getInstance().startAnew();
        ProgressDocument::read(mPersonalData, SavedGame::getInstance().progress());
        readPendingPurchases(mPersonalData);
    } else if (unreadable.empty()) {
        SavedGame::getInstance().startAnew();
        initializePersonalData();
    } else {
        mPersonalData = {};  // nothing that could be saved over it
        Log::error("progress", unreadable);
        return tell(Event::ERROR);
    }
    LocManager::getInstance().loadLanguage(SavedGame::getInstance().getLanguageSettings());
    if (!Login::getInstance().isConnected() || !isDifferentUser()) return continueServerLoad();
    const User* player = SocialNetwork::currentPlayer();
    LocManager::getInstance().registerVar("progressionPlayer", player ? player->name : "");
    engine().EnginePopupManager()->showPopup(PopupManager::POPUP_PROGRESSION_LOSS);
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

void DataLayer::save() {
    if (_together > 0) return void(_isSaveDue = true);
    saveLocalData([this](bool isWritten) {
        if (isWritten) tell(FileEventLibrary::XML_SAVED_EVENT);
    });
    transferDataToServer();
}

// Before the first load there is nothing to write, and nothing to write over. While the server's
// copy comes, there is nothing here that is worth keeping.
void DataLayer::saveLocalData(Storage::Done done) {
    if (!mPersonalData || _localCopy) return;
    Progress& progress = SavedGame::getInstance().progress();
    // Alone the game counts on without the server. Should that have the same count later, another machine has
    // played there.
    progress.player.hasUnsentChanges =
        Login::getInstance().isConnected() && (_packetsUnderWay > 0 || hasUnsentChanges(progress));
    ProgressDocument::write(progress, mPersonalData);
    writePendingPurchases(mPersonalData);
    _personalOperations.setXmlData(mPersonalData);
    _personalOperations.xmlSave(std::move(done));
}
