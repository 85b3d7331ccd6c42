// The root's frame, and what stops and starts it.

#include "animation/anim_engine.h"
#include "animation/particle_engine.h"
#include "economy/energy_system.h"
#include "economy/heart_system.h"
#include "engine/ab_feature_manager.h"
#include "engine/deferred_process.h"
#include "engine/fps_counter.h"
#include "engine/gomble_engine.h"
#include "engine/network_manager.h"
#include "engine/orvo_event_listener.h"
#include "game/player_change.h"
#include "level/graphic_engine.h"
#include "level/mouse_manager.h"
#include "level/touch_manager.h"
#include "level/world.h"
#include "platform/app.h"
#include "platform/clock.h"
#include "play/play_session.h"
#include "popups/popup_manager.h"
#include "screens/key_manager.h"
#include "screens/menu_screen_manager.h"
#include "sound/sound_manager.h"
#include "ui/ui_anchor_manager.h"

#include <algorithm>

namespace {

// Milliseconds.
constexpr double DEFERRED_WORK = 1;         // of each frame
constexpr double LONG_ABSENCE = 3'600'000;  // after which a player comes back as to a start

}  // namespace

// Builds the managers and begins the frames last. The session and the player come before the
// screens and popups.
void GombleEngine::start() {
    install(make<NetworkManager>());
    install(make<ABFeatureManager>());
    beginSession();
    changePlayer();
    sUIAnchorManager = make<UIAnchorManager>();
    install(make<MenuScreenManager>());
    install(make<PopupManager>());
    EnginePopupManager()->start();
    install(make<KeyManager>(App::get().stage()));
    EngineNetworkManager()->start();

    OrvoEventListener::addEventListener(&App::get(), Event::ACTIVATE, on<&GombleEngine::onActivate>(this));
    OrvoEventListener::addEventListener(&App::get(), Event::DEACTIVATE,
                                        on<&GombleEngine::onDeactivate>(this));
    // Both clocks are set just before the first frame, so it measures from here. An old value
    // could pass for a long absence and call welcomeBack().
    _lastUpdateTime = Clock::now();
    _lastUpdateWithSleep = Clock::nowWithSleep();
    resumeUpdate();
}

// One frame: screens first, then the level, energy, animations, particles and popups, and deferred
// work near the end, when the rest has had its turn.
void GombleEngine::update(Event&) {
    using FpsCounter::measure;
    const double now = Clock::now();
    // std::exchange stores the new time and returns the old one: 1000 followed by 1016 gives 16.
    const double elapsed = now - std::exchange(_lastUpdateTime, now);
    // Energy and presents come while the machine sleeps, too. A flight stands still.
    const double nowWithSleep = Clock::nowWithSleep();
    // No update runs while the app is paused, so the first one afterwards gets the whole absence
    // in one piece. Two hours are 7,200,000, which is above LONG_ABSENCE.
    const double passed = nowWithSleep - std::exchange(_lastUpdateWithSleep, nowWithSleep);
    if (passed > LONG_ABSENCE) welcomeBack();

    // A level may run alone.
    if (MenuScreenManager* screens = EngineMenuScreenManager()) screens->update(elapsed);
    // Read after the screens' update, so a level opened or closed there is already taken into
    // account.
    World* world = EngineWorld();
    // A world without its physics world isn't ready to run and is treated here like no level at
    // all.
    if (world && world->b2dWorld()) {
        measure("Graphics", 1, [&] { WorldGraphicEngine()->update(); });
        measure("Hold", 2, [&] {
            EngineMouseManager()->updateHold();
            EngineTouchManager()->updateHold();
        });
        measure("Update", 3, [&] { world->update(elapsed); });
    } else {
        // A level draws its particles between its own layers.
        ParticleEngine::getInstance().renderToSprite(*_contentSprite);
    }
    if (sEnergySystem) {
        // The second argument is true when there is no level or the level isn't in play.
        sEnergySystem->update(passed, !world || world->state() != World::STATE_PLAY);
    }
    measure("AnimEngine", 9, [] { AnimEngine::getInstance().update(); });
    measure("PrtclEngine", 8, [] { ParticleEngine::getInstance().update(); });
    if (PopupManager* popups = EnginePopupManager()) popups->update();
    countDownInbox(passed);
    // Added again in each frame, in the order of the list, so that children added meanwhile don't
    // end up above the masks.
    for (const Ref<DisplayObject>& mask : _maskList) _contentSprite->addChild(mask);
    DeferredProcessManager::getInstance().update(DEFERRED_WORK);
    FpsCounter::update();
}

// The game may stay open for weeks: a day begins here, too.
void GombleEngine::welcomeBack() {
    // The heart and energy systems are used below without a null test, so this has to wait until
    // the initial loading is over.
    if (!isInitialLoadingCompleted()) return;
    sHeartSystem->checkForDailyHearts();
    sEnergySystem->beginVisit();
}

// Stands still during loading and while the gifting popup shows. The last step may go below zero:
// 10 left and 16 passed leave -6, after which the counting stops. Readers must therefore test for
// zero or less, not for exactly zero.
void GombleEngine::countDownInbox(double milliseconds) {
    if (isInitialLoadingCompleted() && _timeBeforeReloadInbox > 0 &&
        !EnginePopupManager()->isShowing(PopupManager::POPUP_GIFTING))
        _timeBeforeReloadInbox -= milliseconds;
}

// Without the ENTER_FRAME listener the whole update stops, including screens, popups and
// animations, and not just the level.
void GombleEngine::pauseApp() {
    OrvoEventListener::removeEventListener(this, Event::ENTER_FRAME, on<&GombleEngine::update>(this));
    _isPaused = true;
    if (World* world = EngineWorld()) world->pauseWorld();
}

void GombleEngine::resumeApp() {
    resumeUpdate();
    _isPaused = false;
    if (World* world = EngineWorld()) world->unpauseWorld();
}

// Starts the frames only. _isPaused and the world's own pause are left to resumeApp(), which lets
// onActivate() run a popup above a level that stands still.
void GombleEngine::resumeUpdate() {
    AnimEngine::getInstance().update(0);  // the time since the last frame isn't made up for
    OrvoEventListener::addEventListener(this, Event::ENTER_FRAME, on<&GombleEngine::update>(this));
}

void GombleEngine::onDeactivate(Event& event) {
    pauseApp();
    keepSilent(event);
    // Listens to the app and not to this object, whose update has just been taken off by
    // pauseApp(). The call above covers the time until the first such frame.
    OrvoEventListener::addEventListener(&App::get(), Event::ENTER_FRAME, on<&GombleEngine::keepSilent>(this));
}

// What was still loading may start a tune while nobody is there.
void GombleEngine::keepSilent(Event&) {
    SoundManager::getInstance().pauseBgMusic();
}

void GombleEngine::onActivate(Event&) {
    // Has to go before the music resumes, or the next frame would pause it again.
    OrvoEventListener::removeEventListener(&App::get(), Event::ENTER_FRAME,
                                           on<&GombleEngine::keepSilent>(this));
    SoundManager::getInstance().resumeBgMusic();
    const World* world = EngineWorld();
    // Menus and the editor carry on at once. Otherwise the app stays marked as paused until
    // something calls resumeApp().
    if (isInNavigationMenu() || (world && world->state() == World::STATE_EDITOR)) return resumeApp();
    // The level waits behind the pause popup, which is drawn and animated.
    EnginePopupManager()->showPausePopup();
    resumeUpdate();
}

// The list keeps the mask for update(), which adds it again in each frame; the call here makes it
// show without waiting for one.
void GombleEngine::addMask(const Ref<DisplayObject>& mask) {
    _maskList.push_back(mask);
    _contentSprite->addChild(mask);
}

void GombleEngine::removeMask(DisplayObject* mask) {
    const auto found = std::find(_maskList.begin(), _maskList.end(), mask);
    // A mask that isn't in the list is ignored, so a second removal does nothing.
    if (found == _maskList.end() || !contains(mask)) return;
    // The list may hold the last reference but one or the last of all, and removeChild() still
    // needs the object after the erase.
    const Ref<DisplayObject> alive = mask;
    _maskList.erase(found);
    removeChild(mask);
}
