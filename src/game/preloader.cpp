#include "game/preloader.h"

#include "engine/orvo_event_listener.h"
#include "platform/app.h"
#include "platform/clock.h"
#include "platform/files.h"
#include "platform/storage.h"
#include "server/data_layer.h"
#include "sound/sound_manager.h"

namespace {

// It is enlarged along the side that has less room. With 342 x 192 design pixels that is the height of every
// screen, and then it is wide enough, too.
constexpr double SPLASH_DENSITY = 8;

}  // namespace

GomblePreloader::GomblePreloader(SignIn::Destination destination)
    : _destination(std::move(destination)), _startTime(Clock::now()) {
    showSplash();
    if (!_destination) loadSounds();
    OrvoEventListener::addEventListener(&App::get(), Event::ENTER_FRAME, on<&GomblePreloader::onFrame>(this));
    OrvoEventListener::addEventListener(&App::get(), Event::ACTIVATE, on<&GomblePreloader::onActivate>(this));
    OrvoEventListener::addEventListener(&App::get(), Event::DEACTIVATE,
                                        on<&GomblePreloader::onDeactivate>(this));
}

void GomblePreloader::onActivate(Event&) {
    _isAway = false;
}

void GomblePreloader::onDeactivate(Event&) {
    _isAway = true;
}

// Only ever enlarged, and in the middle: so its pixels stand for a picture that fits every screen.
void GomblePreloader::showSplash() {
    const Files::Result file = Files::readNow("assets/GomblePreloader_Splash.png");
    if (file.ok()) _splash->setPixels(Pixels::decode(file.bytes, SPLASH_DENSITY));
    Stage& stage = App::get().stage();
    const double width = stage.stageWidth(), height = stage.stageHeight();
    const double freeWidth = width - _splash->width(), freeHeight = height - _splash->height();
    // Along the side that has less room, so that a wide picture fills the screen and loses its edges.
    if (freeWidth > 0 && freeHeight > 0)
        _splash->setScale(freeWidth < freeHeight ? width / _splash->width() : height / _splash->height());
    _splash->setPosition((width - _splash->width()) / 2, (height - _splash->height()) / 2);
    stage.addChild(_splash);
}

// Everything before the menus can be heard, too, if the player likes that: a greeting now, and the
// tune of the menus from the sign-in on.
void GomblePreloader::loadSounds() {
    const auto list = make<SoundAssetLoader>("data/sounds.xml");
    OrvoEventListener::addEventListener(list.get(), Event::COMPLETE, on<&GomblePreloader::greet>(this));
    list->startLoading();
}

void GomblePreloader::greet(Event& event) {
    SoundManager& sounds = SoundManager::getInstance();
    sounds.registerSounds(*as<SoundAssetLoader>(event.target));
    const Xml settings = Xml::parse(Storage::read(DataLayer::PROGRESS_FILE)).child("settingsData");
    if (settings.isTrue("soundSettings")) sounds.toggleSoundMute();
    if (settings.isTrue("musicSettings")) sounds.toggleMusicMute();
    using namespace SoundEntityLibrary;
    sounds.loadSounds({GREETING, UI_CLICK, POPUP_OPEN, POPUP_CLOSE, BACKGROUND_MUSIC1}, [] {});
    sounds.playSoundById(GREETING);
}

void GomblePreloader::onFrame(Event&) {
    if (!_destination && Clock::now() - _startTime <= MIN_TIME) return;
    OrvoEventListener::removeEventListener(&App::get(), Event::ENTER_FRAME,
                                           on<&GomblePreloader::onFrame>(this));
    _engine = GombleEngine::createOn(App::get().stage());
    _engine->start();
    if (_isAway) App::get().dispatchEvent(Event::DEACTIVATE);  // the root hears of it only now
    App::get().stage().removeChild(_splash.get());
    if (!_destination) SoundManager::getInstance().playBgMusic(SoundEntityLibrary::BACKGROUND_MUSIC1);
    const auto signIn = make<SignIn>(std::move(_destination));
    _engine->install(signIn);
    signIn->begin();
}
