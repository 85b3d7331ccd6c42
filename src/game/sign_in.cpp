#include "game/sign_in.h"

#include "board/menu_hud.h"
#include "dialogs/login_popup.h"
#include "economy/energy_system.h"
#include "economy/heart_system.h"
#include "economy/promo_bundle_manager.h"
#include "economy/staff_manager.h"
#include "engine/file_event_library.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "engine/network_manager.h"
#include "engine/orvo_event_listener.h"
#include "engine/render_dimensions.h"
#include "engine/visit.h"
#include "game/player_change.h"
#include "platform/log.h"
#include "platform/storage.h"
#include "platform/text_field.h"
#include "platform/timer.h"
#include "play/play_session.h"
#include "player/menu_screen_data.h"
#include "popups/popup_manager.h"
#include "screens/loading_screen.h"
#include "screens/menu_screen_manager.h"
#include "server/challenge_transfer.h"
#include "server/data_layer.h"
#include "server/login.h"
#include "server/telemetry_manager.h"
#include "social/social_network.h"
#include "story/level_manager.h"
#include "story/unlock_manager.h"
#include "ui/loading_animation.h"

using OrvoEventListener::listen;

namespace {

EventDispatcher* loginEvents() {
    return Login::getInstance().eventDispatcher();
}

// Whatever it had covered comes back.
void hideLogin() {
    for (const char* id : {PopupManager::POPUP_FACEBOOK, PopupManager::POPUP_PRE_FACEBOOK,
                           PopupManager::POPUP_PROGRESSION_LOSS})
        engine().EnginePopupManager()->dismiss(id);
}

}  // namespace

SignIn::SignIn(Destination destination) : _destination(std::move(destination)) {
    OrvoEventListener::addEventListener(engine().EngineNetworkManager(),
                                        NetworkManager::NETWORK_MANAGER_READY,
                                        on<&SignIn::onNetworkManagerReady>(this));
}

void SignIn::begin() {
    // The first popup: the start would wait for its answer for ever.
    if (!engine().EnginePopupManager()->getPopup(PopupManager::POPUP_PRE_FACEBOOK))
        return engine().showFailure("data/popups/preload_popupData.xml: there is no " +
                                    std::string(PopupManager::POPUP_PRE_FACEBOOK));
    EventDispatcher* data = &DataLayer::getInstance().mEventDispatcher;
    OrvoEventListener::addEventListener(data, DataLayer::PROGRESS_AT_RISK,
                                        on<&SignIn::onProgressAtRisk>(this));
    OrvoEventListener::addEventListener(data, DataLayer::PLAYER_CHANGES, on<&SignIn::onPlayerChanges>(this));
    OrvoEventListener::addEventListener(data, DataLayer::GOES_ON_ALONE, on<&SignIn::onGoesOnAlone>(this));
    LocManager& texts = LocManager::getInstance();
    OrvoEventListener::addEventListener(&texts, LocManager::LOC_MANAGER_READY,
                                        on<&SignIn::onTextsReady>(this));
    OrvoEventListener::addEventListener(&texts, Event::ERROR, on<&SignIn::onTextsMissing>(this));
    texts.initialize();
}

void SignIn::onTextsMissing(Event&) {
    engine().showFailure(Log::lastError());
}

void SignIn::onTextsReady(Event& event) {
    OrvoEventListener::removeEventListener(event.target.get(), event.type, on<&SignIn::onTextsReady>(this));
    LocManager::getInstance().loadLanguage(LocManager::getInstance().getSystemLanguage());
    // The progress comes later, but the player's language counts from the first popup on.
    const Xml settings = Xml::parse(Storage::read(DataLayer::PROGRESS_FILE)).child("settingsData");
    LocManager::getInstance().loadLanguage(settings.text("languageSettings"));
    // The later one to save would wipe out what is won in the other.
    if (!Storage::takeFolder())
        return engine().endStart(LocManager::getInstance().getStringByID("AlreadyRunning"));
    startLogin(!_destination);
}

void SignIn::startLogin(bool offer) {
    _isInitialLoadCompleted = false;
    listenToLogin(true);
    if (!offer) return loginEvents()->dispatchEvent(FileEventLibrary::USER_LOGIN_ERROR);
    _isFacebookPopupReady = true;
    checkForUserLogin();
}

// Whichever comes last, the texts or the network's first report, brings the offer.
void SignIn::checkForUserLogin() {
    if (!_isFacebookPopupReady || !engine().EngineNetworkManager()->isReady()) return;
    engine().EnginePopupManager()->interruptWith(PopupManager::POPUP_PRE_FACEBOOK);
    LoadingAnimation::getInstance().detach();
}

void SignIn::onNetworkManagerReady(Event& event) {
    OrvoEventListener::removeEventListener(event.target.get(), event.type,
                                           on<&SignIn::onNetworkManagerReady>(this));
    checkForUserLogin();
}

void SignIn::listenToLogin(bool isOn) {
    listen(isOn, loginEvents(), FileEventLibrary::USER_LOGIN_COMPLETE, on<&SignIn::onLoginComplete>(this));
    listen(isOn, loginEvents(), FileEventLibrary::USER_LOGIN_ERROR, on<&SignIn::onLoginError>(this));
    listen(isOn, loginEvents(), FileEventLibrary::USER_LOGIN_OUTDATED, on<&SignIn::onLoginOutdated>(this));
}

// Whoever is logged in from another time begins anew. A remembered login shows no page, and the server may be
// silent: then the popup of the page shows that the game waits, and can be closed.
void SignIn::connectToFacebook() {
    constexpr double SHORT_WAIT = 1500;
    wait();
    _attempt = make<Object>();
    Timer::after(SHORT_WAIT, whileAlive(_attempt.get(), [this] { showLoginPopup(); }));
    const auto done =
        whileAlive(_attempt.get(), [this](bool isLoggedIn) { onSocialClientReady(isLoggedIn); });
    if (!SocialNetwork::socialClient()) {
        SocialNetwork::init(engine().EngineNetworkManager(), done);
    } else {
        SocialNetwork::socialClient()->resetClient();
        SocialNetwork::socialClient()->init(done);
    }
    listenToSocialClient(true);
}

void SignIn::wait() {
    _busySign = make<BusySign>(engine().EngineMenuScreenManager()->currentMenuScreen());
}

void SignIn::showLoginPopup() {
    LoadingAnimation::getInstance().detach();
    PopupManager& popups = *engine().EnginePopupManager();
    const bool isThere = popups.isShowing(PopupManager::POPUP_FACEBOOK);
    if (!isThere) return popups.interruptWith(PopupManager::POPUP_FACEBOOK);
    if (auto* popup = as<LoginPopup>(popups.getCurrentPopupDisplayed())) popup->takePage();
}

// An answer that comes later connects nobody: the game goes on alone.
void SignIn::giveUp() {
    _attempt = nullptr;
    listenToSocialClient(false);
    if (!SocialNetwork::isLoggedInToFacebook()) SocialNetwork::closeFBScreen();
    Login::getInstance().giveUp();
}

void SignIn::listenToSocialClient(bool isOn) {
    SocialClient* client = SocialNetwork::socialClient();
    if (!client) return;
    listen(isOn, client, SocialClient::EVENT_GET_PLAYER, on<&SignIn::onSocialAnswer>(this));
    listen(isOn, client, SocialClient::EVENT_GET_FRIENDS, on<&SignIn::onSocialAnswer>(this));
}

void SignIn::onSocialClientReady(bool isLoggedIn) {
    if (isLoggedIn) return;
    if (!engine().EngineNetworkManager()->facebookAvailable()) return onNobodyAnswers();
    SocialNetwork::showFBScreen(whileAlive(_attempt.get(), [](const SocialResponse* answer) {
        if (!answer->success) loginEvents()->dispatchEvent(FileEventLibrary::USER_LOGIN_ERROR);
    }));
    showLoginPopup();
}

// Unlike who closes the login page, the player waits for friends who won't come, and is told.
void SignIn::onNobodyAnswers() {
    _isDisappointed = true;
    loginEvents()->dispatchEvent(FileEventLibrary::USER_LOGIN_ERROR);
}

// The game server needs to know who plays and whom he knows, whichever comes last.
void SignIn::onSocialAnswer(Event& event) {
    const bool isPlayer = event.type == SocialClient::EVENT_GET_PLAYER;
    const bool isMissing = isPlayer ? !SocialNetwork::currentPlayer() : !SocialNetwork::friendUsers();
    const bool isReady = SocialNetwork::isFacebookUsersReady();
    if (isMissing || isReady) listenToSocialClient(false);
    if (isMissing) return onNobodyAnswers();
    if (!isReady) return;
    _isDisappointed = true;  // unless the server lets the player in
    Login::getInstance().signInToServer(SocialNetwork::currentPlayer()->id,
                                        SocialNetwork::socialClient()->signedRequest());
}

void SignIn::onLoginComplete(Event&) {
    _isDisappointed = false;
    loadGame();
}

// Whoever plays without the game server plays without friends, too.
void SignIn::onLoginError(Event&) {
    listenToLogin(false);
    giveUp();
    if (std::exchange(_isDisappointed, false)) engine().EngineMenuScreenManager()->tellThatNobodyAnswers();
    logout();
    loadGame();
}

void SignIn::logout() {
    if (FBClient* client = SocialNetwork::socialClient()) client->logout();
}

void SignIn::onLoginOutdated(Event& event) {
    _isOutdatedVersion = true;
    _isDisappointed = false;  // there is a popup of its own
    onLoginError(event);
}

void SignIn::onFacebookReconnection() {
    const auto onAnswer = [this](bool isThere) {
        isThere ? reconnect() : engine().EnginePopupManager()->showPopup(PopupManager::POPUP_SERVER_ERROR);
    };
    engine().EngineNetworkManager()->check(
        BusySign::until(engine().EngineMenuScreenManager()->currentMenuScreen(), onAnswer));
}

// Where he was about to go doesn't come over the login page any more.
void SignIn::reconnect() {
    Visit::begin();
    logout();
    _isInitialLoadCompleted = false;
    engine().EnginePopupManager()->dismiss(PopupManager::POPUP_SERVER_DISCONNECT);
    listenToReconnection(true);
    _isFacebookPopupReady = true;
    checkForUserLogin();
}

void SignIn::listenToReconnection(bool isOn) {
    listen(isOn, loginEvents(), FileEventLibrary::USER_LOGIN_COMPLETE,
           on<&SignIn::onReconnectionSuccess>(this));
    listen(isOn, loginEvents(), FileEventLibrary::USER_LOGIN_ERROR, on<&SignIn::onReconnectionFailed>(this));
    listen(isOn, loginEvents(), FileEventLibrary::USER_LOGIN_OUTDATED,
           on<&SignIn::onReconnectionOutdated>(this));
}

void SignIn::onReconnectionSuccess(Event&) {
    _isDisappointed = false;
    listenToReconnection(false);
    engine().EngineMenuScreenManager()->switchWindow(MenuScreenManager::SCREEN_LOADING);
    loadGame();
}

// The game goes on where it was, without friends. The next start may still know who he is.
void SignIn::onReconnectionFailed(Event&) {
    listenToReconnection(false);
    giveUp();
    SocialNetwork::closeFBScreen();
    _isInitialLoadCompleted = true;
    LoadingAnimation::getInstance().detach();
    hideLogin();
    if (engine().appPaused() && !engine().isInNavigationMenu())
        engine().EnginePopupManager()->showPausePopup();  // the login page was in its place
    if (std::exchange(_isDisappointed, false))
        engine().EnginePopupManager()->interruptWith(PopupManager::POPUP_SERVER_ERROR);
}

void SignIn::onReconnectionOutdated(Event& event) {
    _isDisappointed = false;  // there is a popup of its own
    onReconnectionFailed(event);
    engine().EnginePopupManager()->interruptWith(PopupManager::POPUP_UPDATE_REQUIRED);
}

void SignIn::onFacebookDisconnection() {
    logout();
    Login::getInstance().manualDisconnect();
    startLogin(false);
}

void SignIn::continueLoading() {
    wait();
    DataLayer::getInstance().continueServerLoad();
}

// The progress that is here is somebody else's.
void SignIn::onPlayerChanges(Event&) {
    changePlayer();
}

// Whatever is shown waits: nothing goes on before the answer.
void SignIn::onProgressAtRisk(Event&) {
    engine().EnginePopupManager()->interruptWith(PopupManager::POPUP_PROGRESSION_LOSS);
}

void SignIn::onGoesOnAlone(Event&) {
    engine().EngineMenuScreenManager()->tellThatNobodyAnswers();
}

void SignIn::loadGame() {
    wait();
    TelemetryManager::addData(TelemetryMetric::SCREEN_START);
    _attempt = nullptr;
    listenToLogin(false);
    hideLogin();
    cleanUpPreviousSession();
    _startUp = make<StartUp>(_startUp != nullptr);
    _startUp->run(whileAlive(this, [this] { onGameLoaded(); }),
                  [](const std::string& error) { engine().showFailure(error); });
}

void SignIn::cleanUpPreviousSession() {
    if (PlaySession* level = engine().EngineSession()) level->close();
    engine().EnginePopupManager()->hideAllPopups();
    if (DataLayer::getInstance().isDifferentUser()) engine().EnginePopupManager()->forgetRequests();
    if (GombleEngine::sMenuHud) GombleEngine::sMenuHud->cleanUp();
    GombleEngine::sMenuHud = nullptr;
    beginSession();
    Visit::begin();
}

// An outdated game tells so first, and then opens as well.
void SignIn::onGameLoaded() {
    if (!_isOutdatedVersion) return dataProcessing();
    LoadingAnimation::getInstance().detach();
    Login::getInstance().manualDisconnect();
    engine().EnginePopupManager()->showPopup(PopupManager::POPUP_UPDATE_REQUIRED);
}

// Each step may use what the steps before it have made of the player's progress.
void SignIn::dataProcessing() {
    engine().EngineUnlockManager()->initializeUnlockable();
    engine().EngineLevelManager()->loadLevels();
    engine().EngineLevelManager()->populatePeppersPerActLevel();
    StaffManager::getInstance().createDefaultStaffMembers();
    ChallengeTransfer::getInstance().deleteResignedMaps();
    GombleEngine::sHeartSystem->checkForDailyHearts();
    GombleEngine::sEnergySystem->start();
    engine().EnginePromoBundleManager()->loadPromoBundles();
    DataLayer::getInstance().save();
    GombleEngine::sMenuHud = make<MenuHUD>();
    SocialNetwork::loadSocialData(GombleEngine::sMenuScreenData->SocialData()->xmlDataObject());
    if (_destination) {
        _busySign = nullptr;
        _destination();
    } else {
        engine().EngineMenuScreenManager()->init();
    }
    engine().EngineMenuScreenManager()->loadingMenuScreen()->onServerLoaded();
    _isInitialLoadCompleted = true;
}

void GombleEngine::connectToFacebook() {
    manager<SignIn>()->connectToFacebook();
}

void GombleEngine::onFacebookReconnection() {
    manager<SignIn>()->onFacebookReconnection();
}

void GombleEngine::onFacebookDisconnection() {
    manager<SignIn>()->onFacebookDisconnection();
}

void GombleEngine::continueSignIn() {
    manager<SignIn>()->continueLoading();
}

void GombleEngine::dataProcessing() {
    manager<SignIn>()->dataProcessing();
}

bool GombleEngine::isInitialLoadingCompleted() const {
    return manager<SignIn>() && manager<SignIn>()->isInitialLoadingCompleted();
}

// This line may have to do without texts.
void GombleEngine::showFailure(const std::string& error) {
    endStart("The game can't start: " + error);
}

void GombleEngine::endStart(const std::string& reason) {
    Log::error("start", reason);
    _hasFailed = true;
    LoadingAnimation::getInstance().detach();
    const double width = RenderDimensions::getWidth(), height = RenderDimensions::getHeight();
    const auto banner = make<Sprite>();
    banner->graphics().beginFill(0x2B1B2E, 0.9);
    banner->graphics().drawRect(0, 0, width, 120);
    banner->setY(height / 2 - 60);
    const auto text = make<TextField>(width - 80, 60);
    text->setFormat({.size = 20, .color = 0xFFFFFF, .align = TextAlign::Center});
    text->setWordWrap(true);
    text->setText(reason);
    text->setPosition(40, 36);
    banner->addChild(text);
    addChildToForeground(banner);
}
