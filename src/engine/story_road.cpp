/*
 * Leads the player through story levels, or through one named level again and again, by giving the
 * engine root a state and a level and then asking for a launch. After start() everything is driven
 * by events: a win moves on, a failed load starts the story over, and the back key or a return to
 * the app brings up the pause card. A non-null _card means that the card is showing.
 */
#include "engine/story_road.h"

#include "assets/asset_manager.h"
#include "economy/mission_manager.h"
#include "engine/file_event_library.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "engine/orvo_event_listener.h"
#include "engine/render_dimensions.h"
#include "platform/app.h"
#include "platform/files.h"
#include "platform/log.h"
#include "platform/pointer.h"
#include "platform/text_field.h"
#include "player/data_layer.h"
#include "world/world.h"

namespace {

// The field is as wide as the rendering area, so centred text stands in the middle of the screen
// without an x position.
Ref<TextField> line(const std::string& textId, double size, double y) {
    const auto text = make<TextField>(RenderDimensions::getRenderingWidth(), size * 1.5);
    text->setFormat({.font = "Gomble", .size = size, .color = 0xFFFFFF, .align = TextAlign::Center});
    text->setText(LocManager::getInstance().getStringByID(textId));
    text->setY(y);
    text->setMouseEnabled(false);
    return text;
}

}  // namespace

// Index 0 puts the picture beneath whatever the root shows already. It stays until onLevelShown().
void StoryRoad::showLoading() {
    _loadingPicture = AssetManager::getInstance().ImportAsset("loading_bg");
    _loadingPicture->setWidth(RenderDimensions::getRenderingWidth());
    _loadingPicture->setHeight(RenderDimensions::getRenderingHeight());
    GombleEngine::getInstance()->addChildAt(_loadingPicture, 0);
}

// An empty name means the story. The listeners are weak by default, so somebody else must hold
// this object for as long as it should hear them.
void StoryRoad::start(const std::string& level) {
    _level = level;
    GombleEngine* engine = GombleEngine::getInstance();
    // Added before the launch, so that a load that fails straight away is heard, too.
    OrvoEventListener::addEventListener(engine->EngineMissionManager(), FileEventLibrary::LOAD_FAILED_EVENT,
                                        on<&StoryRoad::onNoLevel>(this));
    OrvoEventListener::addEventListener(&App::get().stage(), KeyEvent::DOWN, on<&StoryRoad::onKey>(this));
    OrvoEventListener::addEventListener(&App::get(), Event::ACTIVATE, on<&StoryRoad::onReturn>(this));
    if (_level.empty()) {
        launch(MissionManager::sCurrentLevel);
    } else {
        replay();
    }
    // A world must exist at this point, as the pointer is used without a test.
    World* world = engine->EngineWorld();
    OrvoEventListener::addEventListener(world, World::LEVEL_SHOWN, on<&StoryRoad::onLevelShown>(this));
    OrvoEventListener::addEventListener(world, World::LEVEL_WON, on<&StoryRoad::onLevelWon>(this));
}

// State and level are set before the launch is requested, so the request finds both in place.
void StoryRoad::launch(int level) {
    GombleEngine* engine = GombleEngine::getInstance();
    engine->setCurrentState(GombleEngine::STATE_STORY_LEVEL);
    engine->EngineMissionManager()->setLevel(MissionManager::sCurrentChapter, level);
    engine->requestWorldLaunch();
}

// A level outside the story counts no tries.
void StoryRoad::replay() {
    const Files::Result file = Files::readNow("data/map/" + _level + ".xml");
    if (!file.ok()) Log::error("level", file.error);
    // The map goes straight into the data layer instead of through the mission manager, and has to
    // be there before the launch request below.
    DataLayer::getInstance().mMapData = Xml::parse(file.bytes);
    GombleEngine::getInstance()->setCurrentState(GombleEngine::STATE_FEATURED_LEVEL);
    GombleEngine::getInstance()->requestWorldLaunch();
}

void StoryRoad::onLevelShown(Event&) {
    // Later levels find no picture and have nothing to take away.
    if (!_loadingPicture) return;
    GombleEngine::getInstance()->removeChild(_loadingPicture.get());
    _loadingPicture = nullptr;
}

void StoryRoad::onLevelWon(Event&) {
    GombleEngine::getInstance()->requestWorldDestruction();
    // The mission manager's progress is left alone when a named level is played.
    if (!_level.empty()) return replay();
    GombleEngine::getInstance()->EngineMissionManager()->setNextLevel();
}

// After the last level that exists the story begins anew.
void StoryRoad::onNoLevel(Event&) {
    // If even level 1 can't be loaded, launching it again would only fail again, perhaps without
    // end.
    if (MissionManager::sCurrentLevel == 1) return;
    MissionManager::sCurrentAct = 1;
    launch(1);
}

void StoryRoad::onKey(Event& event) {
    auto* key = dynamic_cast<KeyEvent*>(&event);
    if (!key || key->key != KeyEvent::BACK) return;
    // The same key closes the card it opened, so a second press resumes the game.
    if (_card) return onCardPressed(event);
    // showCard() only draws. The pause has to come from here, or from whatever paused the app
    // before onReturn().
    GombleEngine::getInstance()->pauseApp();
    showCard();
}

void StoryRoad::onReturn(Event&) {
    if (!_card && GombleEngine::getInstance()->appPaused()) showCard();
}

// A dimming rectangle over the whole rendering area, so a click anywhere on it resumes. Positions
// follow the height: at 768 the title is at about 276 and the hint at about 415.
void StoryRoad::showCard() {
    const double width = RenderDimensions::getRenderingWidth(),
                 height = RenderDimensions::getRenderingHeight();
    _card = make<Sprite>();
    _card->graphics().beginFill(0x2B1B2E, 0.6);
    _card->graphics().drawRect(0, 0, width, height);
    _card->addChild(line("PauseTitle", 72, height * 0.36));
    _card->addChild(line("PauseResume", 36, height * 0.54));
    OrvoEventListener::addEventListener(_card.get(), PointerEvent::CLICK,
                                        on<&StoryRoad::onCardPressed>(this));
    GombleEngine::getInstance()->addChild(_card);
}

// Also called from onKey(), so the event's kind must not matter here. The card leaves the display
// before its pointer is dropped.
void StoryRoad::onCardPressed(Event&) {
    GombleEngine::getInstance()->removeChild(_card.get());
    _card = nullptr;
    GombleEngine::getInstance()->resumeApp();
}
