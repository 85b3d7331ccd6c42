// The part of DataLayer that knows of the progress on the game server.

#include "economy/lasting_goods.h"
#include "economy/monetization_manager.h"
#include "economy/staff_manager.h"
#include "engine/file_event_library.h"
#include "engine/gomble_engine.h"
#include "platform/loop.h"
#include "platform/numbers.h"
#include "player/progress_document.h"
#include "player/progress_merge.h"
#include "player/saved_game.h"
#include "player/saved_values.h"
#include "server/challenge_transfer.h"
#include "server/data_layer.h"
#include "server/dedazir_transfer.h"
#include "server/friend_loader.h"
#include "server/gifting_transfer.h"
#include "server/hearts_transfer.h"
#include "server/journal.h"
#include "server/level_loader.h"
#include "server/level_shelf.h"
#include "server/login.h"
#include "server/purchase_receipt.h"
#include "server/score_loader.h"
#include "server/server_transfer_manager.h"
#include "server/server_variable_library.h"
#include "server/shared_constants.h"
#include "server/staffing_transfer.h"
#include "server/ticker_transfer.h"
#include "server/variable_loader.h"
#include "story/unlock_manager.h"

namespace {

// Of the server's copy: how often the player has started the game.
int serverCount() {
    return VariableLoader::getInstance().mNumberTimePlayed;
}

Amounts balanceIn(const Amounts& amounts) {
    const auto found = amounts.find(ServerVariableLibrary::NUMBER_DEDAZIR);
    return found == amounts.end() ? Amounts() : Amounts{*found};
}

void takeSettings(const SettingsData& settings) {
    SavedGame& game = SavedGame::getInstance();
    game.setMusicMuted(settings.musicSettings);
    game.setSoundMuted(settings.soundSettings);
    game.setLanguageSettings(settings.languageSettings);
}

// Both machines have given the presents of the same days, the other one while this one was alone. The last
// row that the server knows of has one for each day. What the server has heard of from here is no longer in
// the journal. What was spent of it stays spent.
void takeBackDaily(const std::string& player, const PlayerData& servers) {
    constexpr double A_DAY = 0.99 * GombleEngine::ONE_DAY;  // the server's stamp comes a little late
    Journal& journal = Journal::getInstance();
    const std::vector<Journal::Errand> given = journal.errandsOf(player, Journal::GIVE_DAILY);
    int theirs = servers.dailyRewardLevel;
    for (auto present = given.rbegin(); present != given.rend() && theirs > 0; ++present) {
        const double before = servers.dailyRewardDateTime - Numbers::toNumber(present->about);
        if (before <= -A_DAY || before >= servers.dailyRewardLevel * A_DAY) continue;
        --theirs;
        addAmounts(SavedGame::getInstance().progress(), changesSince(present->gains, {}));
        journal.remove(Journal::GIVE_DAILY, present->about);
    }
}

void loadRules() {
    UnlockManager* unlocks = engine().EngineUnlockManager();
    if (!unlocks) return;
    unlocks->loadUnlockables();
    StaffManager::getInstance().placeBlockers(*unlocks);
}

// What is had for good was paid for here while the server had it already: by a purchase whose answer got
// lost, or on another device.
void payBackTwice(const std::string& player, const Progress& servers) {
    Journal& journal = Journal::getInstance();
    for (const Journal::Errand& paid : journal.errandsOf(player, Journal::PAY_ALONE)) {
        if (paid.packet || !hasForGood(servers, paid.about, paid.level).value_or(false)) continue;
        SavedGame::getInstance().addDedazir(paid.amount);
        journal.remove(Journal::PAY_ALONE, paid.about, paid.level);
    }
}

// Callbacks that nobody needs: the packet's own end says that all of them have run.
void loadSocialData() {
    GiftingTransfer::getInstance().getMysteryBoxes([] {});
    HeartsTransfer::getInstance().getHeartsReceived([] {});
    StaffingTransfer::getInstance().getStaffing([] {});
    ChallengeTransfer::getInstance().loadChallengeLevels([] {});
}

}  // namespace

// The progress of this machine while that of the game server comes.
struct DataLayer::Here {
    Here(const std::string& player, Xml personalData);

    Xml document;
    Progress progress;
    bool isPlayers = false;        // of whoever signs in
    bool isNewAccount = false;     // the server knows nothing yet
    std::optional<Amounts> known;  // what the server held when it last heard from here
    bool isNewer = false;          // where that isn't known: whoever has started more often
    int start = 0;                 // of the game, counted from 1
    bool isFirst = false;          // load of this run

    Amounts changesSince(const Amounts& servers);
    int unpaid() const;
    std::vector<Journal::Errand> takeBuiltLevels(const std::string& player) const;
};

DataLayer::Here::Here(const std::string& player, Xml personalData) : document(std::move(personalData)) {
    SavedGame& game = SavedGame::getInstance();
    const bool isGuests = game.getUsername() == PlayerData::UNDEFINED_USER;
    isPlayers = game.getUsername() == player || (isGuests && serverCount() == 0);
    isNewAccount = isPlayers && serverCount() == 0;
    const int starts = isPlayers ? game.getNumberTimePlayed() : 0;
    isNewer = starts > serverCount() || (starts == serverCount() && game.progress().player.hasUnsentChanges);
    if (!isNewAccount) known = Journal::getInstance().known(player);
    start = std::max(starts, serverCount());
    ProgressDocument::write(game.progress(), document);
    ProgressDocument::read(document, progress);
}

// The server keeps the balance of Dedazir, whoever keeps the progress.
Amounts DataLayer::Here::changesSince(const Amounts& servers) {
    const Amounts here = amountsOf(progress);
    if (known) return ::changesSince(*known, here);
    Amounts changes = isNewer || isNewAccount ? ::changesSince(servers, here) : Amounts();
    const auto balance = servers.find(ServerVariableLibrary::NUMBER_DEDAZIR);
    const bool isFirst = isNewAccount && (balance == servers.end() || balance->second == 0);
    if (DedazirTransfer::getInstance().isPremiumCurrencyApplication() && !isFirst)
        changes[ServerVariableLibrary::NUMBER_DEDAZIR] = -unpaid();
    return changes;
}

// An older game listed the bundles that it had sold without the server.
int DataLayer::Here::unpaid() const {
    int price = 0;
    const MonetizationManager* catalogue = engine().EngineMonetizationManager();
    for (const Xml& purchase : document.child("transactions").children("transaction")) {
        const auto* bundle = catalogue ? catalogue->getObjectById(purchase.text("bundle")) : nullptr;
        if (bundle) price += int(bundle->cost);
    }
    return price;
}

// An older game noted only where they stand.
std::vector<Journal::Errand> DataLayer::Here::takeBuiltLevels(const std::string& player) const {
    Journal& journal = Journal::getInstance();
    const std::string builder = isPlayers ? progress.player.username.value() : player;
    std::vector<Journal::Errand> built = journal.errandsOf(builder, Journal::STORE_LEVEL);
    journal.replace(builder, Journal::STORE_LEVEL, {});
    if (known || !isPlayers) return built;
    const std::vector<int>& shelf = progress.map.customMapPosition;
    for (int slot = 0; slot < int(shelf.size()); ++slot) {
        const int id = shelf[slot];
        const bool isKnown = id == MapData::EMPTY || LevelLoader::getInstance().hasOwnLevel(id) ||
                             std::ranges::find(built, id, &Journal::Errand::level) != built.end();
        if (!isKnown) built.push_back({.kind = Journal::STORE_LEVEL, .level = id, .slot = slot});
    }
    return built;
}

void DataLayer::countStart() {
    if (std::exchange(_isStart, false)) SavedGame::getInstance().raiseNumberTimePlayed();
}

void DataLayer::continueServerLoad() {
    SavedGame& game = SavedGame::getInstance();
    if (!Login::getInstance().isConnected()) {
        loadRules();
        countStart();
        return tell(FileEventLibrary::XML_LOADED_EVENT);
    }
    FriendLoader::getInstance().loadFriendsIDs([] {});
    const std::string& player = Login::getInstance().mUserName;
    Journal::getInstance().settle(player);
    _here = std::make_shared<Here>(player, mPersonalData);
    _here->isFirst = _isStart;
    if (!_here->isPlayers) {
        _isStart = true;  // his first one here
        tell(PLAYER_CHANGES);
    }
    loadRules();
    // Nothing of it outlives the server's copy but what this machine sounds like.
    game.startAnew();
    takeSettings(_here->progress.settings);
    localDataReset();
    game.setNumberTimePlayed(_here->start);
    countStart();
    transferDataFromServer();
}

// Somebody else's progress would be lost, or what was played here before anybody signed in.
bool DataLayer::isDifferentUser() const {
    if (!Login::getInstance().isConnected()) return false;
    const SavedGame& game = SavedGame::getInstance();
    if (game.getUsername() != PlayerData::UNDEFINED_USER)
        return game.getUsername() != Login::getInstance().mUserName;
    return serverCount() != 0 && game.getNumberTimePlayed() != 0;
}

// All in one packet: its end comes after that of every step. It changes nothing on the server, so it may be
// cut off at any time.
void DataLayer::transferDataFromServer() {
    using namespace SharedConstants;
    ServerTransferManager& transfers = ServerTransferManager::getInstance();
    transfers.startTransactionProcess();
    const auto isComplete = std::make_shared<bool>(true);
    const auto note = [isComplete](bool ok) { *isComplete &= ok; };
    if (!_here->isNewAccount) {
        VariableLoader::getInstance().loadVars(
            note, {UNLOCKS_CATEGORY, PLAYER_DATA_CATEGORY, FRIENDS_DATA_CATEGORY, METAGAME_BOARD_CATEGORY,
                   SCORE_CATEGORY, ABILITIES_CATEGORY, SETTINGS_CATEGORY});
        ScoreLoader::loadScores(note);
    }
    DedazirTransfer::getInstance().getDedazir(note);
    TickerTransfer::getInstance().getTickers([] {});
    loadSocialData();
    LevelLoader::getInstance().loadCustomLevels(note);
    transfers.addPacketStatusChild(
        [=, this](const PacketResult& result) { onServerDataLoaded(*isComplete && result.ok); });
    transfers.sendTransaction();
}

// Half a copy is none: this machine goes on alone with its own. What is built or bought on the server without
// the other half would take the place of what is there.
void DataLayer::onServerDataLoaded(bool isComplete) {
    const std::shared_ptr<Here> here = std::exchange(_here, nullptr);
    if (!here) return;
    if (isComplete) {
        addWhatIsHere(*here);
    } else {
        mPersonalData = here->document;
        SavedGame& game = SavedGame::getInstance();
        game.startAnew();
        ProgressDocument::read(mPersonalData, game.progress());
        _isStart = here->isFirst;
        countStart();
        Login::getInstance().manualDisconnect();
        tell(GOES_ON_ALONE);
    }
    // Hearts and presents that came with it wait for their turn. All of it is saved at once, or nothing.
    Loop::post([this, together = std::make_shared<Together>()] { tell(FileEventLibrary::XML_LOADED_EVENT); });
}

// What was won or spent on either machine counts. The next save tells the server.
void DataLayer::addWhatIsHere(Here& here) {
    SavedGame& game = SavedGame::getInstance();
    Progress& progress = game.progress();
    const std::string player = game.getUsername();
    const Amounts servers = amountsOf(progress);
    Journal::getInstance().beginInStep(player, here.isNewAccount ? balanceIn(servers) : servers);
    if (here.isPlayers) {
        mPersonalData = here.document;  // with what a newer game may have written there
        addAmounts(progress, here.changesSince(servers));
        if (here.isNewAccount) progress.player.dailyRewardDateTime = 0;  // nobody has taken one there
        takeBackDaily(player, progress.player);
        payBackTwice(player, progress);
    }
    PurchaseReceipt::getInstance().settle(player,
                                          here.isPlayers ? here.progress.player.lastPurchase.value() : "");
    if (here.isPlayers) {
        mPersonalData.remove(mPersonalData.child("transactions"));
        winAlso(progress, here.progress);
        takeSettings(here.progress.settings);
    }
    _oldFiles = placeBuiltLevels(here.takeBuiltLevels(player));
    if (here.isNewAccount) markAllChanged(progress);
}

void DataLayer::socialTransfertFromServer() {
    ServerTransferManager& transfers = ServerTransferManager::getInstance();
    transfers.startTransactionProcess();
    loadSocialData();
    transfers.addPacketStatusChild(
        [this](const PacketResult&) { tell(FileEventLibrary::SOCIAL_DATA_LOADED); });
    transfers.sendTransaction();
}
