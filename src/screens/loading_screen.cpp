/*
 * Builds the loading screen from a description made in code and ties the busy sign, the speech
 * bubbles and the lock on button actions to one flag. onDisplay() and onHide() turn them on and
 * off together through show(). Apart from that, onServerLoaded() brings the sound in line with the
 * saved game and then opens the telemetry session.
 */
#include "screens/loading_screen.h"

#include "engine/gomble_engine.h"
#include "player/saved_game.h"
#include "screens/loading_bubble_manager.h"
#include "screens/menu_screen_manager.h"
#include "server/server_comm.h"
#include "social/social_network.h"
#include "sound/sound_manager.h"
#include "ui/loading_animation.h"
#include "ui/ui_object_library.h"

namespace {

Xml description() {
    Xml screen = Xml::create("screen");
    screen.append("Background").append("name", UIObjectLibrary::LOADING_BACKGROUND);
    return screen;
}

}  // namespace

LoadingScreen::LoadingScreen() : MenuScreen(description(), SCREENTYPE_LOADING) {
    // Built right here instead of after loadBundle(). isBuilt() stays false by this, as only
    // onBundleLoadComplete() sets its flag.
    populateMenuScreen();
}

void LoadingScreen::show(bool waiting) {
    MenuScreenManager* screens = engine().EngineMenuScreenManager();
    _busySign = waiting ? make<BusySign>(this) : nullptr;
    waiting ? LoadingBubbleManager::getInstance().attach(this) : LoadingBubbleManager::getInstance().detach();
    // Not yet there when it shows its first screen.
    if (screens) screens->setAreButtonActionsAllowed_Global(!waiting);
}

void LoadingScreen::onDisplay() {
    MenuScreen::onDisplay();
    show(true);
}

void LoadingScreen::onHide() {
    MenuScreen::onHide();
    show(false);
}

void LoadingScreen::onServerLoaded() {
    const SavedGame& progress = SavedGame::getInstance();
    SoundManager& sounds = SoundManager::getInstance();
    // The sound manager is only toggled here, so the states are compared first: a toggle when both
    // are muted would turn the sound on.
    if (progress.isSoundMuted() != sounds.isSoundMuted()) sounds.toggleSoundMute();
    if (progress.isMusicMuted() != sounds.isMusicMuted()) sounds.toggleMusicMute();

    // The callback below keeps this reference, so the telemetry object has to live until it has
    // run.
    KavixTelemetry& publisher = ServerComm::getInstance().kavixTelemetry();
    publisher.sessionInit(SocialNetwork::isLoggedInToFacebook() ? KavixTelemetry::SOCIAL_NET_FB
                                                                : KavixTelemetry::SOCIAL_NET_ANON,
                          [&publisher] {
                              publisher.track_install(KavixTelemetry::TRACK_INSTALL_CHANNEL);
                              publisher.installTracker_firstLaunch();
                              publisher.track_visit();
                          });
}
