#include "server/journal.h"

#include "platform/numbers.h"
#include "platform/storage.h"
#include "player/map_data.h"
#include "player/saved_game.h"
#include "player/saved_values.h"
#include "server/challenge_lists.h"
#include "server/data_layer.h"
#include "server/dedazir_transfer.h"
#include "server/hearts_transfer.h"
#include "server/level_loader.h"
#include "server/login.h"
#include "server/score_saver.h"
#include "server/server_comm.h"
#include "server/server_variable_library.h"
#include "server/session.h"
#include "server/shared_constants.h"
#include "server/variable_saver.h"

#include <random>
#include <sstream>

using namespace SharedConstants;

namespace {

constexpr const char* DEVICE_FILE = "device.txt";
constexpr size_t REMEMBERED_PRESENTS = 500;

// Each machine has a number of its own on the server.
std::string deviceName() {
    std::string name = Storage::read(DEVICE_FILE);
    if (!name.empty()) return name;
    std::random_device random;
    name = std::to_string(random());
    Storage::write(DEVICE_FILE, name);
    return name;
}

bool isForFriend(const Journal::Errand& errand) {
    return errand.kind == Journal::GIVE_HEARTS || errand.kind == Journal::SEND_CHALLENGE ||
           (errand.kind == Journal::SEND_RECORD && !errand.about.empty());
}

int dedazirIn(const Amounts& amounts) {
    const auto found = amounts.find(ServerVariableLibrary::NUMBER_DEDAZIR);
    return found == amounts.end() ? 0 : found->second;
}

}  // namespace

Journal& Journal::getInstance() {
    static Journal instance;
    return instance;
}

std::string Journal::currentPlayer() {
    const std::string& signedIn = Login::getInstance().mUserName;
    return signedIn.empty() ? SavedGame::getInstance().getUsername() : signedIn;
}

void Journal::add(Errand errand) {
    errand.player = currentPlayer();
    keep(std::move(errand));
}

// No server will hear of a guest. Only his levels come along when he signs in.
void Journal::keep(Errand errand) {
    if (errand.player != PlayerData::UNDEFINED_USER || errand.kind == STORE_LEVEL)
        _errands.push_back(std::move(errand));
}

std::vector<Journal::Errand> Journal::errandsOf(const std::string& player, const std::string& kind) const {
    std::vector<Errand> found;
    std::ranges::copy_if(_errands, std::back_inserter(found), [&](const Errand& errand) {
        return errand.player == player && errand.kind == kind;
    });
    return found;
}

void Journal::sendRecord(const std::string& friendId, unsigned category, const std::string& name,
                         const ServerValue::Map& record) {
    add({.kind = SEND_RECORD, .about = friendId, .level = int(category), .name = name, .record = record});
    DataLayer::getInstance().save();
}

std::string Journal::challengeFile(int mapId) {
    return "challenge_" + std::to_string(mapId) + ".xml";
}

void Journal::remove(const std::string& kind, const std::string& about, int level) {
    std::erase_if(_errands, [&, player = currentPlayer()](const Errand& errand) {
        return errand.player == player && errand.kind == kind && errand.about == about &&
               errand.level == level;
    });
}

void Journal::replace(const std::string& player, const std::string& kind, std::vector<Errand> errands) {
    std::erase_if(_errands,
                  [&](const Errand& errand) { return errand.kind == kind && errand.player == player; });
    std::ranges::move(errands, std::back_inserter(_errands));
}

std::vector<int> Journal::versionsOf(int level) const {
    if (level == MapData::EMPTY) return {};
    std::vector<int> versions = {level};
    for (const Errand& errand : errandsOf(currentPlayer(), STORE_LEVEL))
        if (errand.level == level) std::ranges::copy(errand.replaced, std::back_inserter(versions));
    return versions;
}

std::vector<int> Journal::replaceLevel(int level) {
    std::vector<int> versions = versionsOf(level);
    std::erase_if(_errands, [&, player = currentPlayer()](const Errand& errand) {
        return errand.player == player && errand.kind == STORE_LEVEL && errand.level == level;
    });
    return versions;
}

bool Journal::isOpened(int64_t stamp) const {
    return std::ranges::find(_opened, stamp) != _opened.end();
}

void Journal::noteOpened(int64_t stamp) {
    _opened.push_back(stamp);
    if (_opened.size() > REMEMBERED_PRESENTS) _opened.erase(_opened.begin());
}

// What was had here may have been had elsewhere, too: only the server's copy tells.
bool Journal::isDue(const Errand& errand) const {
    return errand.packet == 0 && errand.player == Login::getInstance().mUserName &&
           (_isInStep || isForFriend(errand)) && errand.kind != RATE_LEVEL &&
           (errand.kind != STORE_LEVEL || errand.slot >= 0);
}

void Journal::send() {
    if (_underWay) return void(_isAskedAgain = true);
    if (!Login::getInstance().isConnected()) return failWaiting();
    SavedGame& game = SavedGame::getInstance();
    const bool tellsProgress = _isInStep && game.getUsername() == Login::getInstance().mUserName;
    const int dedazir = tellsProgress && DedazirTransfer::getInstance().isPremiumCurrencyApplication()
                            ? game.getDedazir() - dedazirIn(_told.amounts)
                            : 0;
    const bool isNews = tellsProgress && (dedazir != 0 || hasUnsentChanges(game.progress()));
    const bool isErrand = std::ranges::any_of(_errands, [this](const Errand& each) { return isDue(each); });
    if (!isNews && !isErrand && _waiting.empty()) return;

    const int number = _underWay = ++_number;
    const auto packet = ServerComm::getInstance().startTransaction(
        [this, number](const PacketResult& result) { onAnswer(number, result); });
    if (isNews) addChanges(*packet, dedazir);
    for (const Commands& addTo : std::exchange(_waiting, {})) addTo(*packet);
    if (isErrand) addErrands(*packet);
    packet->setVariable(PLAYER_DATA_CATEGORY, _place, number);
    _amountsUnderWay = amountsOf(game.progress());
    if (tellsProgress) _sent = {number, _amountsUnderWay};
    packet->commit();
}

// What the server refuses of them stays a change for the next save.
void Journal::addChanges(ServerOperations& packet, int dedazir) {
    VariableSaver::saveCategories(packet);
    ScoreSaver::saveScores(packet);
    if (dedazir == 0) return;
    packet.incrementConcurrentVariable(PREMIUM_CURRENCY, dedazir, [this](const CommandResult& result) {
        Login::report(result);
        if (result.isRefused()) onRefused(ServerVariableLibrary::NUMBER_DEDAZIR);
    });
}

void Journal::addErrands(ServerOperations& packet) {
    bool storesLevel = false;
    for (Errand& errand : _errands) {
        if (!isDue(errand)) continue;
        errand.packet = _underWay;
        perform(errand, packet);
        storesLevel |= errand.kind == STORE_LEVEL;
    }
    if (storesLevel)
        packet.setIntVector(LevelLoader::VECTOR_LEVEL_IDS_POSITION,
                            SavedGame::getInstance().getCustomMapPosition(),
                            [this](const CommandResult& result) { onPlaced(result); });
}

void Journal::perform(const Errand& errand, ServerOperations& packet) {
    const auto done = [this, errand](const CommandResult& result) { onPerformed(errand, result); };
    if (errand.kind == COLLECT_HEARTS) {
        packet.incrementConcurrentVariable(HeartsTransfer::NUM_HEARTS_RECEIEVED_FROM_RATINGS, -errand.amount,
                                           done);
    } else if (errand.kind == GIVE_HEARTS) {
        packet.incrementFriendConcurrentVariable(
            errand.about, HeartsTransfer::NUM_HEARTS_RECEIEVED_FROM_RATINGS, errand.amount, done);
    } else if (errand.kind == SEND_RECORD && errand.about.empty()) {
        packet.setVariable(unsigned(errand.level), errand.name, errand.record, done);
    } else if (errand.kind == SEND_RECORD) {
        packet.setFriendsVariable(errand.about, unsigned(errand.level), errand.name, errand.record, done);
    } else if (errand.kind == SEND_CHALLENGE) {
        ChallengeLists::send(errand, packet, done);
    } else if (errand.kind == FORGET_PRESENT) {
        packet.deleteVariable(GIFTING_CATEGORY, errand.about, done);
    } else if (errand.kind == STORE_LEVEL) {
        const std::string document = Storage::read(levelFile(errand.level));
        if (!document.empty())
            packet.setCustomLevelData(errand.level, errand.about, PLAYER_DATA_CATEGORY, document, done);
    }
}

// What the server couldn't do just then waits for the next save.
void Journal::onPerformed(const Errand& errand, const CommandResult& result) {
    Login::getInstance().manageError(result, errand.about);
    if (result.ok && errand.kind == STORE_LEVEL)
        LevelLoader::getInstance().listOwnLevel(errand.level, errand.about);
    if (!result.isRefusedForNow()) return;
    const auto refused = std::ranges::find(_errands, errand);
    if (refused != _errands.end()) refused->packet = 0;
}

// A level without its place would be on no shelf. What stood there goes once the new one does.
void Journal::onPlaced(const CommandResult& result) {
    Login::report(result);
    if (result.isRefused()) return sendAgain(STORE_LEVEL);
    if (!result.ok) return;
    LevelLoader& levels = LevelLoader::getInstance();
    for (const Errand& errand : _errands)
        if (errand.kind == STORE_LEVEL && errand.packet == _underWay && levels.hasOwnLevel(errand.level))
            levels.removeOwnLevels(errand.replaced);
}

void Journal::sendAgain(const std::string& kind) {
    for (Errand& errand : _errands)
        if (errand.kind == kind && errand.packet == _underWay) errand.packet = 0;
}

void Journal::sendWith(Commands commands) {
    _waiting.push_back(std::move(commands));
    DataLayer::getInstance().save();
}

void Journal::takeFromServer(const std::string& name, int amount) {
    _amountsUnderWay[name] = amount;
    if (_sent) _sent->amounts[name] = amount;
}

void Journal::onRefused(const std::string& name) {
    // The receipt is still there: another machine may pay the price back. The goods may be there, too, and
    // then it was this purchase that brought them.
    if (name == ServerVariableLibrary::LAST_PURCHASE) {
        for (Errand& errand : _errands)
            if (errand.kind == KEEP_PURCHASE && errand.packet == _underWay) errand.name.clear();
        sendAgain(KEEP_PURCHASE);
    }
    const auto told = _told.amounts.find(name);
    const int amount = told == _told.amounts.end() ? 0 : told->second;
    if (amount || _amountsUnderWay.contains(name)) takeFromServer(name, amount);
}

void Journal::onAnswer(int number, const PacketResult& result) {
    if (number != _underWay) return;  // of an earlier sign-in
    _underWay = 0;
    if (result.isCarriedOut) {
        onHeard(number);
    } else if (result.isAnswered) {
        _sent.reset();
        for (Errand& errand : _errands)
            if (errand.packet == number) errand.packet = 0;
    } else {
        Login::getInstance().onConnectionLost();  // only the next sign-in can tell
    }
    if (!result.ok) Login::getInstance().manageError(result.error);
    const bool isAskedAgain = std::exchange(_isAskedAgain, false) || !_waiting.empty();
    isAskedAgain ? DataLayer::getInstance().save() : DataLayer::getInstance().saveHere();
}

void Journal::onHeard(int number) {
    _lastHeard = number;
    if (_sent) _told = *_sent;
    _sent.reset();
    std::erase_if(_errands, [number](const Errand& errand) {
        const bool isHeard = errand.packet == number;
        if (isHeard) finish(errand);
        return isHeard;
    });
}

void Journal::finish(const Errand& errand) {
    if (errand.kind == SEND_CHALLENGE) Storage::remove(challengeFile(errand.level));
}

void Journal::failWaiting() {
    if (_waiting.empty()) return;
    const auto packet = ServerComm::getInstance().startTransaction();
    for (const Commands& addTo : std::exchange(_waiting, {})) addTo(*packet);
    packet->fail(Session::SERVER_DISCONNECT_MSG);
}

std::string Journal::beginSignIn() {
    return _place = "journal" + deviceName();
}

void Journal::onSignedIn(int lastNumber) {
    failWaiting();  // on the connection before
    _lastHeard = lastNumber;
    _underWay = 0;
    _isInStep = _isAskedAgain = false;
    settle(Login::getInstance().mUserName);
}

// A number above all that are known here: the last file was lost, and the server has heard of all that the
// one before it has. In a copy of a player's folder it says nothing: the other one has gone on.
void Journal::settle(const std::string& player) {
    const bool isCopy = !_folder.empty() && _folder != Storage::markOf(DEVICE_FILE);
    const bool isAhead = _lastHeard > _number && !isCopy;
    const bool isHis = _player == player;
    if (isHis) {
        if (_sent && _sent->number <= _lastHeard) _told = *_sent;
        if (isAhead) _told = {_lastHeard, amountsOf(SavedGame::getInstance().progress())};
        if (!_underWay) _sent.reset();
    }
    _number = std::max(_number, _lastHeard);
    std::erase_if(_errands, [&](Errand& errand) {
        const bool isElse =
            errand.player != player || errand.kind == RATE_LEVEL || errand.packet == BY_ITSELF;
        if (isElse || (_underWay && errand.packet == _underWay)) return false;
        const bool isHeard = isAhead || (errand.packet && errand.packet <= _lastHeard);
        errand.packet = isHeard ? _lastHeard : 0;
        if (errand.kind == STORE_LEVEL) return false;  // it may have been refused: the list of levels tells
        if (isHeard) finish(errand);
        // What he had of the others went with his progress.
        return isHeard || (!isHis && !isForFriend(errand));
    });
    if (isCopy) {
        Storage::remove(DEVICE_FILE);
        beginSignIn();
    }
    _folder = Storage::markOf(DEVICE_FILE);
}

std::optional<Amounts> Journal::known(const std::string& player) const {
    return _player == player && !player.empty() ? std::optional(_told.amounts) : std::nullopt;
}

void Journal::beginInStep(const std::string& player, Amounts amounts) {
    _player = player;
    _told = {_lastHeard, std::move(amounts)};
    _isInStep = true;
}

void Journal::clear() {
    *this = {};
}
