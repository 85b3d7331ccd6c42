// The part of DataLayer that knows of the progress on the game server.

#include "economy/monetization_manager.h"
#include "engine/file_event_library.h"
#include "engine/gomble_engine.h"
#include "player/progress_document.h"
#include "player/saved_game.h"
#include "player/saved_values.h"
#include "server/challenge_transfer.h"
#include "server/data_layer.h"
#include "server/dedazir_transfer.h"
#include "server/friend_loader.h"
#include "server/gifting_transfer.h"
#include "server/hearts_transfer.h"
#include "server/level_loader.h"
#include "server/login.h"
#include "server/purchase_receipt.h"
#include "server/score_loader.h"
#include "server/score_saver.h"
#include "server/server_transfer_manager.h"
#include "server/shared_constants.h"
#include "server/staffing_transfer.h"
#include "server/ticker_transfer.h"
#include "server/variable_loader.h"
#include "server/variable_saver.h"
#include "story/unlock_manager.h"

namespace {

// Of the server's copy: how often the player has started the game.
int serverCount() {
    return VariableLoader::getInstance().mNumberTimePlayed;
}

// Callbacks that nobody needs: the packet's own end says that all of them have run.
void loadSocialData() {
    GiftingTransfer::getInstance().getMysteryBoxes([] {});
    HeartsTransfer::getInstance().getHeartsReceived([] {});
    StaffingTransfer::getInstance().getStaffing([] {});
    ChallengeTransfer::getInstance().loadChallengeLevels([] {});
}

}  // namespace

void DataLayer::continueServerLoad() {
    if (UnlockManager* unlocks = engine().EngineUnlockManager()) unlocks->loadUnlockables();
    SavedGame& game = SavedGame::getInstance();
    _isServerCopyLeftAlone = false;
    const bool isSignedIn = Login::getInstance().isConnected();
    if (isSignedIn) {
        FriendLoader::getInstance().loadFriendsIDs([] {});
        const bool isServerNewer = useServerData();
        if (isServerNewer) {
            _localCopy = mPersonalData;
            const bool isSamePlayer = game.getUsername() == Login::getInstance().mUserName;
            const auto boughtStaff = game.getBoughtStaff();
            localDataReset();
            if (isSamePlayer) {
                game.progress().boughtStaff = boughtStaff;  // the server doesn't keep them
            } else if (MonetizationManager* shop = engine().EngineMonetizationManager()) {
                shop->emptyMobileTransactions();  // nobody pays for what others have bought here
            }
            game.setNumberTimePlayed(serverCount());
        } else {
            markAllChanged(game.progress());
        }
        game.setUsername(Login::getInstance().mUserName);
        transferDataFromServer(!isServerNewer);
    }
    game.raiseNumberTimePlayed();
    if (!isSignedIn) tell(FileEventLibrary::XML_LOADED_EVENT);
}

// Somebody else's progress would be lost, or what was played here before anybody signed in.
bool DataLayer::isDifferentUser() const {
    const SavedGame& game = SavedGame::getInstance();
    if (game.getUsername() != PlayerData::UNDEFINED_USER)
        return game.getUsername() != Login::getInstance().mUserName;
    return serverCount() != 0 && game.getNumberTimePlayed() != 0;
}

// Whoever has started more often is newer. With equal counts the server's copy is the same one or
// one that was changed elsewhere, unless it never heard of the end of the last run.
bool DataLayer::useServerData() const {
    SavedGame& game = SavedGame::getInstance();
    if (game.getUsername() == PlayerData::UNDEFINED_USER && serverCount() == 0) return false;
    if (game.getUsername() != Login::getInstance().mUserName) return true;
    if (game.progress().player.hasUnsentChanges && serverCount() == game.getNumberTimePlayed()) return false;
    return serverCount() >= game.getNumberTimePlayed();
}

// All in one packet: its end comes after that of every step.
void DataLayer::transferDataFromServer(bool keepLocalCopy) {
    using namespace SharedConstants;
    ServerTransferManager& transfers = ServerTransferManager::getInstance();
    transfers.startTransactionProcess();
    const auto isComplete = std::make_shared<bool>(true);
    const auto note = [isComplete](bool ok) { *isComplete &= ok; };
    PurchaseReceipt::getInstance().settle(*transfers.getTransaction(), !keepLocalCopy);
    DedazirTransfer::getInstance().settleMobilePurchases();
    if (keepLocalCopy) {
        transferDataToServer();
    } else {
        VariableLoader::getInstance().loadVars(
            note, {UNLOCKS_CATEGORY, PLAYER_DATA_CATEGORY, FRIENDS_DATA_CATEGORY, METAGAME_BOARD_CATEGORY,
                   SCORE_CATEGORY, ABILITIES_CATEGORY, SETTINGS_CATEGORY});
        ScoreLoader::loadScores(note);
    }
    // The server keeps the balance, whoever keeps the progress.
    DedazirTransfer::getInstance().getDedazir([] {});
    TickerTransfer::getInstance().getTickers([] {});
    loadSocialData();
    LevelLoader::getInstance().loadCustomLevels([] {});
    const std::vector<int> levels = SavedGame::getInstance().getCustomMapPosition();
    transfers.addPacketStatusChild([=, this](const PacketResult&) {
        // Levels that were built while nobody was signed in stand in these slots only.
        if (keepLocalCopy && std::ranges::count(levels, MapData::EMPTY) < MapData::MAX_PLAYER_MAP)
            SavedGame::getInstance().setCustomMapPosition(levels);
        onServerDataLoaded(*isComplete);
    });
    transfers.sendTransaction();
}

// Half a copy is none: this machine goes on with its own, and leaves the server's as it is.
void DataLayer::onServerDataLoaded(bool isComplete) {
    const Xml localCopy = std::exchange(_localCopy, {});
    if (localCopy && !isComplete) {
        _isServerCopyLeftAlone = true;
        mPersonalData = localCopy;
        SavedGame& game = SavedGame::getInstance();
        ProgressDocument::read(mPersonalData, game.progress());
        game.raiseNumberTimePlayed();
    }
    tell(FileEventLibrary::XML_LOADED_EVENT);
}

void DataLayer::transferDataToServer() {
    SavedGame& game = SavedGame::getInstance();
    const Login& login = Login::getInstance();
    const bool isCopyOfServer = login.isConnected() && game.getUsername() == login.mUserName;
    const bool isWaiting = _localCopy || PurchaseReceipt::getInstance().isOpen();
    if (!isCopyOfServer || _isServerCopyLeftAlone || isWaiting || !hasUnsentChanges(game.progress())) return;
    const auto addChanges = [](ServerOperations& packet) {
        VariableSaver::saveCategories(packet);
        ScoreSaver::saveScores(packet);
    };
    ++_packetsUnderWay;
    ServerTransferManager::getInstance().joinOrSend(addChanges, [this](const PacketResult& result) {
        --_packetsUnderWay;
        if (!result.ok) return Login::getInstance().manageError(result.error);
        if (_packetsUnderWay > 0 || hasUnsentChanges(SavedGame::getInstance().progress())) return;
        saveLocalData([this](bool isWritten) {
            if (isWritten) tell(FileEventLibrary::XML_SAVED_EVENT);
        });
    });
}

void DataLayer::socialTransfertFromServer() {
    ServerTransferManager& transfers = ServerTransferManager::getInstance();
    transfers.startTransactionProcess();
    loadSocialData();
    transfers.addPacketStatusChild(
        [this](const PacketResult&) { tell(FileEventLibrary::SOCIAL_DATA_LOADED); });
    transfers.sendTransaction();
}
