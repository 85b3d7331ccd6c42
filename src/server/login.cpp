#include "server/login.h"

#include "engine/ab_feature_manager.h"
#include "engine/file_event_library.h"
#include "engine/game_clock.h"
#include "engine/gomble_engine.h"
#include "engine/network_manager.h"
#include "engine/orvo_event_listener.h"
#include "engine/settings.h"
#include "engine/visit.h"
#include "platform/loop.h"
#include "player/saved_game.h"
#include "server/comm_state.h"
#include "server/data_layer.h"
#include "server/journal.h"
#include "server/purchase_receipt.h"
#include "server/server_transfer_manager.h"
#include "server/server_variable_library.h"
#include "server/shared_constants.h"
#include "server/telemetry_manager.h"
#include "server/variable_loader.h"

#include <charconv>

namespace {

constexpr const char* INVALID_SESSION =
    "Invalid session ID, session expired, session server is down or user logged in on different computer or "
    "browser";
constexpr const char* NOT_SIGNED_IN = "We are not connected to server or not signed in";

// A player without an entry is no fault.
constexpr const char* MISSING[] = {
    "Exception 'RequestHandler.exceptions.ServerException' occurred: Vector is not found",
    "Exception 'RequestHandler.exceptions.ServerException' occurred: User ID is not found in database",
    "Exception 'RequestHandler.exceptions.ServerException' occurred: No user is found in database"};

bool isHarmless(const std::string& error) {
    return error == Session::SERVER_DISCONNECT_MSG || error == NOT_SIGNED_IN ||
           std::ranges::any_of(MISSING, [&](const char* text) { return error.find(text) != error.npos; });
}

// The build's folder of data ends in the features that its players try out: "data-1f/".
uint32_t featuresOf(const std::string& dataPath) {
    const std::string word = dataPath.substr(dataPath.rfind('-') + 1);
    const char* const end = word.data() + word.size() - !word.empty();
    uint32_t features = 0;
    return std::from_chars(word.data(), end, features, 16).ptr == end ? features : 0;
}

}  // namespace

Login& Login::getInstance() {
    static const Ref<Login> instance = Ref<Login>::adopt(new Login);
    return *instance;
}

void Login::signInToServer(const std::string& userId, const std::string& signedRequest) {
    watchNetwork(NetworkManager::NETWORK_CONNECTION_LOST);
    ++_signIns;
    _state = State::SigningIn;
    ServerTransferManager& transfers = ServerTransferManager::getInstance();
    transfers.startTransactionProcess();
    ServerOperations& transaction = *transfers.getTransaction();
    // Played on without one of these, the game could save over what the server keeps.
    const auto needed = [this](std::function<void(const CommandResult&)> take) {
        return ofThisSignIn([this, take = std::move(take)](const CommandResult& result) {
            if (result.hasFailed()) manualDisconnect();
            take(result);
        });
    };
    transaction.signIn(
        userId, "", SharedConstants::platform_Android, signedRequest, Settings::text("socialApplicationId"),
        ofThisSignIn([this, userId](const CommandResult& result) { onSignedIn(userId, result); }));
    using SharedConstants::PLAYER_DATA_CATEGORY;
    PurchaseReceipt& receipt = PurchaseReceipt::getInstance();
    transaction.getVariable(PLAYER_DATA_CATEGORY, ServerVariableLibrary::LAST_PURCHASE,
                            needed([&receipt](const CommandResult& result) { receipt.read(result); }));
    transaction.getConcurrentVariable(
        SharedConstants::PREMIUM_CURRENCY,
        needed([&receipt](const CommandResult& result) { receipt.readBalance(result); }));
    transaction.getVariable(PLAYER_DATA_CATEGORY, Journal::getInstance().beginSignIn(),
                            needed([this](const CommandResult& result) { onLastPacket(result); }));
    transaction.getVariable(PLAYER_DATA_CATEGORY, ServerVariableLibrary::NUMBER_TIME_PLAYED,
                            needed([this](const CommandResult& result) { onTimesPlayed(result); }));
    transfers.sendTransaction();
}

// The answer to an older one changes nothing.
CommandStatus Login::ofThisSignIn(std::function<void(const CommandResult&)> status) {
    return [this, number = _signIns, status = std::move(status)](const CommandResult& result) {
        if (number == _signIns) status(result);
    };
}

void Login::giveUp() {
    ++_signIns;
    CommState::getInstance().resetSessionId();
    manualDisconnect();
}

void Login::onSignedIn(const std::string& userId, const CommandResult& result) {
    const auto* answer = result.as<SignInResponse>();
    _state = answer ? State::Connected : State::Alone;
    if (!answer) return;
    CommState::getInstance().setConnectStatusListener([this] { onServerSilent(); });
    mUserName = userId;
    mLevelPath = answer->levelPath;
    if (answer->ServerTime) GameClock::serverOffset = answer->ServerTime->toNumber() - GameClock::deviceNow();
    if (auto* features = engine().EngineABFeatureManager())
        features->setAbFeatureSet(featuresOf(engine().dataPath()));
}

// It says what the server has heard of.
void Login::onLastPacket(const CommandResult& result) {
    const auto* answer = result.as<GetVarResponse>();
    if (isConnected()) Journal::getInstance().onSignedIn(answer ? answer->Value.integer() : 0);
}

void Login::onTimesPlayed(const CommandResult& result) {
    const auto* answer = result.as<GetVarResponse>();
    VariableLoader::getInstance().mNumberTimePlayed = answer ? answer->Value.integer() : 0;
    _eventDispatcher->dispatchEvent(result.ok || isConnected()         ? FileEventLibrary::USER_LOGIN_COMPLETE
                                    : result.error == OUTDATED_VERSION ? FileEventLibrary::USER_LOGIN_OUTDATED
                                                                       : FileEventLibrary::USER_LOGIN_ERROR);
}

void Login::manualDisconnect() {
    _state = State::Alone;
    VariableLoader::getInstance().mNumberTimePlayed = 0;
    mUserName.clear();
}

void Login::manageError(const std::string& error) {
    if (error == INVALID_SESSION) {
        TelemetryManager::addData(TelemetryMetric::ERROR_DISCONNECTED);
        onConnectionLost();
    } else if (error == OUTDATED_VERSION) {
        _eventDispatcher->dispatchEvent(FileEventLibrary::SERVER_UPDATE);
    } else if (!isHarmless(error)) {
        TelemetryManager::addData(TelemetryMetric::ERROR_SERVER_ERROR);
        _eventDispatcher->dispatchEvent(FileEventLibrary::SERVER_ERROR);
    }
}

void Login::manageError(const CommandResult& result, const std::string& quoted) {
    if (!result.hasFailed()) return;
    std::string error = result.error;
    const std::string quote = "'" + quoted + "' ";
    if (const size_t place = error.find(quote); place != error.npos) error.erase(place, quote.size());
    manageError(error);
}

void Login::onServerSilent() {
    if (!engine().isInitialLoadingCompleted()) return;
    TelemetryManager::addData(TelemetryMetric::ERROR_DISCONNECTED);
    onConnectionLost();
}

// Told once, though it shows in several ways.
void Login::onConnectionLost() {
    watchNetwork(NetworkManager::NETWORK_CONNECTION_GAINED);
    if (!isConnected() || !engine().isInitialLoadingCompleted()) return;
    manualDisconnect();
    _eventDispatcher->dispatchEvent(FileEventLibrary::SERVER_DISCONNECTED);
    DataLayer::getInstance().save();
}

std::function<bool()> Login::waitWhileConnected(std::function<void()> goOn) {
    const auto stillWaits = [isOver = std::make_shared<bool>(false)] {
        return !std::exchange(*isOver, true);
    };
    const auto onLost = [=] {
        if (stillWaits()) goOn();
    };
    if (!isConnected()) {
        Loop::post(onLost);
    } else {
        Visit::hearOnce(*_eventDispatcher, {FileEventLibrary::SERVER_DISCONNECTED},
                        [=](Event&) { onLost(); });
    }
    return stillWaits;
}

void Login::onNetworkGained(Event&) {
    watchNetwork(NetworkManager::NETWORK_CONNECTION_LOST);
}

void Login::watchNetwork(const char* event) {
    NetworkManager* network = engine().EngineNetworkManager();
    if (!network) return;
    const auto lost = on<&Login::onNetworkLost>(this);
    const auto gained = on<&Login::onNetworkGained>(this);
    network->removeEventListener(NetworkManager::NETWORK_CONNECTION_LOST, lost);
    network->removeEventListener(NetworkManager::NETWORK_CONNECTION_GAINED, gained);
    const bool isLoss = event == std::string_view(NetworkManager::NETWORK_CONNECTION_LOST);
    OrvoEventListener::addEventListener(network, event, isLoss ? lost : gained);
}
