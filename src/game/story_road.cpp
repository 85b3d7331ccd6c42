/*
 * Plays levels one after another without a menu in between. start() takes either an empty name,
 * for the story from its current level on, or the name of one map, which is played again after
 * each win. Events of the world drive the rest: the first level shown clears the loading screen, a
 * level won brings the next. The back key, or coming back to a paused game, puts up a card that
 * locks the input until it is pressed.
 */
#include "game/story_road.h"

#include "assets/asset_manager.h"
#include "economy/mission_manager.h"
#include "engine/file_event_library.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "engine/orvo_event_listener.h"
#include "engine/render_dimensions.h"
#include "game/preloader.h"
#include "input/mouse_manager.h"
#include "platform/app.h"
#include "platform/files.h"
#include "platform/log.h"
#include "platform/pointer.h"
#include "platform/text_field.h"
#include "player/data_layer.h"
#include "screens/loading_screen.h"
#include "screens/menu_screen_manager.h"
#include "world/world.h"

namespace {

constexpr uint32_t INK = 0x35202F, WHITE = 0xFFFAF0;
constexpr int BEFORE_KEY_MANAGER = 1;

double middle() {
    return RenderDimensions::getRenderingWidth() / 2.0;
}

Ref<Bitmap> picture(const std::string& name, double y) {
    const Ref<Bitmap> picture = AssetManager::getInstance().ImportAsset(name);
    // Centred by its own width: on a screen 1000 wide, a picture of 300 starts at 350.
    picture->setPosition(middle() - picture->width() / 2, y);
    return picture;
}

Ref<TextField> line(const std::string& textId, double size, uint32_t color, double y) {
    const auto text = make<TextField>(2 * middle(), size * 1.5);
    text->setFormat({.font = "Gomble", .size = size, .color = color, .align = TextAlign::Center});
    text->setText(LocManager::getInstance().getStringByID(textId));
    text->setY(y);
    text->setMouseEnabled(false);
    return text;
}

}  // namespace

void StoryRoad::start(const std::string& level) {
    _level = level;
    GombleEngine* engine = GombleEngine::getInstance();
    // Added before the launch below, so that a level that fails to load at once is heard as well.
    OrvoEventListener::addEventListener(engine->EngineMissionManager(), FileEventLibrary::LOAD_FAILED_EVENT,
                                        on<&StoryRoad::onNoLevel>(this));
    OrvoEventListener::addEventListener(&App::get().stage(), KeyEvent::DOWN, on<&StoryRoad::onKey>(this),
                                        false, BEFORE_KEY_MANAGER);
    OrvoEventListener::addEventListener(&App::get(), Event::ACTIVATE, on<&StoryRoad::onReturn>(this));
    _level.empty() ? launch(MissionManager::sCurrentLevel) : replay();
    World* world = engine->EngineWorld();
    // replay() returns without asking for a world when its file can't be read, so there may be
    // none to listen to.
    if (!world) return;
    OrvoEventListener::addEventListener(world, World::LEVEL_SHOWN, on<&StoryRoad::onLevelShown>(this));
    OrvoEventListener::addEventListener(world, World::LEVEL_WON, on<&StoryRoad::onLevelWon>(this));
}

void StoryRoad::launch(int level) {
    GombleEngine* engine = GombleEngine::getInstance();
    engine->setCurrentState(GombleEngine::STATE_STORY_LEVEL);
    // The act isn't passed on here, which is why onNoLevel() sets it before it launches level 1.
    engine->EngineMissionManager()->setLevel(MissionManager::sCurrentChapter, level);
    engine->requestWorldLaunch();
}

// A level outside the story counts no tries.
void StoryRoad::replay() {
    const Files::Result file = Files::readNow("data/map/" + _level + ".xml");
    if (!file.ok()) return GomblePreloader::showFailure(file.error);
    // The map is put in place directly, past the mission manager, before the world is asked for.
    DataLayer::getInstance().mMapData = Xml::parse(file.bytes);
    GombleEngine::getInstance()->setCurrentState(GombleEngine::STATE_FEATURED_LEVEL);
    GombleEngine::getInstance()->requestWorldLaunch();
}

void StoryRoad::onLevelShown(Event&) {
    // The loading screen and the menu have to go once; for later levels there is nothing left to
    // clear. onKey() also waits for this flag.
    if (_isPlaying) return;
    _isPlaying = true;
    GombleEngine::getInstance()->EngineMenuScreenManager()->loadingMenuScreen()->show(false);
    GombleEngine::getInstance()->EngineMenuScreenManager()->removeCurrentMenu();
}

// The character has cheered for two seconds. It stays until the next level is there.
void StoryRoad::onLevelWon(Event&) {
    _level.empty() ? GombleEngine::getInstance()->EngineMissionManager()->setNextLevel() : replay();
}

// After the last level that exists the story begins anew.
void StoryRoad::onNoLevel(Event&) {
    // If level 1 itself can't be loaded there is nothing to go back to; launching it again would
    // fail and come back here without end.
    if (MissionManager::sCurrentLevel == 1) return GomblePreloader::showFailure(Log::lastError());
    MissionManager::sCurrentAct = 1;
    launch(1);
}

void StoryRoad::onKey(Event& event) {
    auto* key = dynamic_cast<KeyEvent*>(&event);
    if (!key || key->key != KeyEvent::BACK || !_isPlaying) return;
    // A second press of the back key closes the card, just as a click on it does.
    if (_card) return onCardPressed(event);
    GombleEngine::getInstance()->pauseApp();
    showCard();
}

void StoryRoad::onReturn(Event&) {
    // A game paused without a card would give the player nothing to press, and pressing the card
    // is what resumes it here.
    if (!_card && GombleEngine::getInstance()->appPaused()) showCard();
}

void StoryRoad::showCard() {
    // Everything hangs from top: at a height of 1000 it is 300, with the title at 350, the button
    // at 550 and its label at 562.
    const double height = RenderDimensions::getRenderingHeight(), top = height / 2 - 200;
    _card = make<Sprite>();
    _card->graphics().beginFill(INK, 0.6);
    _card->graphics().drawRect(0, 0, 2 * middle(), height);
    _card->addChild(picture("ui_popup_exit_bg", top));
    _card->addChild(line("PauseTitle", 72, INK, top + 50));
    _card->addChild(line("PauseText", 30, INK, top + 165));
    _card->addChild(picture("ui_popup_reconnect_button", top + 250));
    _card->addChild(line("PauseResume", 40, WHITE, top + 262));
    // The whole card listens, and its dark ground covers the screen, so a click beside the button
    // resumes the game too.
    OrvoEventListener::addEventListener(_card.get(), PointerEvent::CLICK,
                                        on<&StoryRoad::onCardPressed>(this));
    GombleEngine::getInstance()->addChild(_card);
    GombleEngine::getInstance()->EngineMouseManager()->setInputLock(true);
}

void StoryRoad::onCardPressed(Event&) {
    GombleEngine::getInstance()->removeChild(_card.get());
    // onKey() and onReturn() tell by this pointer whether a card is up, so it is cleared only
    // after the removal that needs it.
    _card = nullptr;
    GombleEngine::getInstance()->EngineMouseManager()->setInputLock(false);
    GombleEngine::getInstance()->resumeApp();
}
