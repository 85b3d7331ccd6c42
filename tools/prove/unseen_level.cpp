#include "prove/unseen_level.h"

#include "animation/anim_engine.h"
#include "animation/anim_registry.h"
#include "animation/character_assets_manager.h"
#include "engine/deferred_process.h"
#include "level/entity_manager.h"
#include "level/graphic_engine.h"
#include "level/map_operations.h"
#include "level/mouse_manager.h"
#include "level/score_manager.h"
#include "level/touch_manager.h"
#include "level/world.h"
#include "platform/files.h"
#include "platform/loop.h"
#include "player/chapter_data.h"
#include "server/data_layer.h"
#include "story/mission_manager.h"
#include "ui/ui_anchor_manager.h"

#include <chrono>
#include <stdexcept>
#include <thread>

UnseenLevel::UnseenLevel(const App::Settings& settings) : app(settings) {
    engine->enterStage(app.stage());
    loadPackagedData();
    GombleEngine::sUIAnchorManager = make<UIAnchorManager>();
    engine->install(make<MissionManager>(Xml()));
    engine->install(make<ScoreManager>());
    engine->install(make<World>());
    engine->install(make<GraphicEngine>());
    engine->addChild(engine->WorldGraphicEngine());
    engine->install(make<MouseManager>(app.stage(), engine->contentSprite()));
    engine->install(make<TouchManager>(app.stage(), engine->contentSprite()));
    ScoreManager::NUMBER_TRIES_PER_ENERGY = 5;
}

UnseenLevel::~UnseenLevel() {
    close();
    AnimEngine::getInstance().update(0);
    Loop::clear();
    GombleEngine::sUIAnchorManager = nullptr;
}

EntityManager& UnseenLevel::entities() const {
    return *world().entityManager();
}

void UnseenLevel::loadPackaged(const std::string& name) {
    loadDocument(Files::readNow(MissionManager::ROOT_PATH + name + ".xml").bytes);
}

void UnseenLevel::loadDocument(const Xml& document) {
    DataLayer::getInstance().mMapData = document;
    world().loadWorld();
    waitForLevel();
}

void UnseenLevel::openInEditor(const Xml& document) {
    DataLayer::getInstance().mMapData = document;
    world().loadPlayerEditorWorld(true);
    waitForLevel();
}

void UnseenLevel::waitForLevel() {
    waitFor([this] { return world().isMapLoaded() || !world().mapOperations()->isMapPlayable(); });
}

void UnseenLevel::step(int frames, double milliseconds) {
    for (int i = 0; i < frames; ++i) frame(milliseconds);
}

void UnseenLevel::frame(double milliseconds) {
    app.frame(milliseconds);
    Event event(Event::ENTER_FRAME);
    engine->update(event);
}

void UnseenLevel::close() {
    world().close();
}

// Pictures are read by other threads: time passes, but not in the level.
void UnseenLevel::waitFor(const std::function<bool()>& condition) {
    for (int turns = 0; !condition(); ++turns) {
        if (turns > 100'000) throw std::runtime_error("the level doesn't finish loading");
        Loop::turn();
        DeferredProcessManager::getInstance().update(1);
        if (turns > 100) std::this_thread::sleep_for(std::chrono::microseconds(100));
    }
}

// Once for all levels, unless others have read animations of their own since.
void UnseenLevel::loadPackagedData() {
    if (!GombleEngine::sChapterData) loadChapters();
    if (!AnimEngine::getInstance().registry().object("platform_exit")) loadAnimations();
}

void UnseenLevel::loadChapters() {
    const auto chapters = make<ChapterData>();
    GombleEngine::sChapterData = chapters;
    chapters->initialize([] {});
    waitFor([&] {
        const int all[] = {0, 1, 2, 3, 4, MissionManager::EDITOR_GREYBOX_CHAPTER};
        return std::all_of(std::begin(all), std::end(all),
                           [&](int chapter) { return chapters->getChapterData(chapter)->isLoaded(); });
    });
}

void UnseenLevel::loadAnimations() {
    AnimEngine& animations = AnimEngine::getInstance();
    bool ready = false;
    animations.LoadStage1(
        [&] { animations.LoadStage2([&] { animations.LoadStage3([&] { ready = true; }); }); });
    waitFor([&] { return ready; });
    CharacterAssetsManager& family = CharacterAssetsManager::getInstance();
    family.UnregisterCharacters();
    for (const char* member : {"dad", "mom", "sis", "bros", "gpop"}) {
        family.RegisterCharacter(member);
        const std::string name = std::string(member) + "_animObj";
        waitFor([&] {
            return animations.registry().object(name) && family.GetCharacterAnimObj(member)->isFullyLoaded();
        });
    }
}
