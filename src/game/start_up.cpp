/*
 * Takes the game from nothing loaded to ready for its first screen by walking through the table
 * STAGES. goOn() starts one stage and returns; the stage calls next() when it is through, from its
 * own callback or by way of await() and onLoaded(), and next() leads back to goOn(). After the
 * last stage _done is called, while fail() calls _failed and starts nothing further. So a stage
 * has to end in next() or fail(), or the run stands still.
 */
#include "game/start_up.h"

#include "animation/anim_engine.h"
#include "animation/anim_registry.h"
#include "animation/character_assets_manager.h"
#include "animation/particle_engine.h"
#include "assets/decompressed_xml_cache.h"
#include "assets/gomble_big_file_registry.h"
#include "economy/daily_reward_manager.h"
#include "economy/energy_system.h"
#include "economy/family.h"
#include "economy/gifting_manager.h"
#include "economy/heart_system.h"
#include "economy/initialization_manager.h"
#include "economy/monetization_manager.h"
#include "economy/promo_bundle_manager.h"
#include "engine/file_event_library.h"
#include "engine/gomble_engine.h"
#include "engine/notification_engine.h"
#include "engine/orvo_event_listener.h"
#include "level/chapter_objects.h"
#include "level/object_library.h"
#include "level/score_manager.h"
#include "platform/clock.h"
#include "platform/log.h"
#include "platform/loop.h"
#include "play/bonus_level_manager.h"
#include "player/chapter_data.h"
#include "player/menu_screen_data.h"
#include "popups/popup_manager.h"
#include "screens/ticker_manager.h"
#include "server/data_layer.h"
#include "sound/sound_asset_loader.h"
#include "sound/sound_manager.h"
#include "story/level_manager.h"
#include "story/mission_manager.h"
#include "story/unlock_manager.h"

namespace {

// The numbers of the game, each file for one manager.
struct TuningFile {
    const char* path;
    void (*take)(const Xml& document);
};
// The files are asked for as one set and taken in the order of this table. Some entries install
// their manager before they use it; those for scores, levels, bundles and unlocks expect theirs to
// be there already.
constexpr TuningFile TUNING[] = {
    {"data/mission.xml", [](const Xml& document) { engine().install(make<MissionManager>(document)); }},
    {"data/scoreData.xml",
     [](const Xml& document) { engine().EngineScoreManager()->loadScoreData(document); }},
    {"data/initialData.xml",
     [](const Xml& document) {
         // For the whole run: also who starts anew later on gets these.
         engine().install(make<InitializationManager>());
         engine().EngineInitializationManager()->initialize(document);
     }},
    {"data/energy.xml",
     [](const Xml& document) {
         // The old system is still held while the constructor of the new one is given it; the
         // assignment lets go of it only afterwards.
         GombleEngine::sEnergySystem = make<EnergySystem>(GombleEngine::sEnergySystem.get());
         GombleEngine::sEnergySystem->loadEnergyData(document);
     }},
    {"data/heartData.xml",
     [](const Xml& document) {
         GombleEngine::sHeartSystem = make<HeartSystem>();
         GombleEngine::sHeartSystem->loadHeartData(document);
     }},
    {"data/loot_tables.xml",
     [](const Xml& document) {
         engine().install(make<DailyRewardManager>());
         engine().EngineDailyRewardManager()->loadLootTables(document);
         GiftingManager::getInstance().createGiftTable(document);
         engine().install(make<BonusLevelManager>());
         engine().EngineBonusLevelManager()->createRewardTable(document);
     }},
    {"server/monetization.xml",
     [](const Xml& document) {
         engine().install(make<MonetizationManager>());
         engine().EngineMonetizationManager()->initializeMonetizationManager(document);
     }},
    {"data/promoBundles.xml",
     [](const Xml& document) { engine().install(make<PromoBundleManager>(document)); }},
    {"data/levelData.xml",
     [](const Xml& document) { engine().EngineLevelManager()->initializeLevelManager(document); }},
    {"data/unlockData.xml",
     [](const Xml& document) { engine().EngineUnlockManager()->populateUnlockData(document); }},
    {"data/bundleData.xml",
     [](const Xml& document) { engine().EngineUnlockManager()->loadBundles(document); }},
    {"data/tickerData.xml",
     [](const Xml& document) { TickerManager::getInstance().populateTickerLists(document); }},
    {"data/notification.xml",
     [](const Xml& document) {
         engine().install(make<NotificationEngine>());
         engine().EngineNotification()->init(document);
     }},
};

}  // namespace

// The stages run in this order, so the family comes after the animations it is seen by. An entry
// without ONCE gets EACH_TIME from the default in Stage and runs again on a later start.
const StartUp::Stage StartUp::STAGES[] = {
    {&StartUp::loadBundle},           {&StartUp::loadArchives},
    {&StartUp::loadSoundList},        {&StartUp::loadAnimationSheets, ONCE},
    {&StartUp::loadAnimations, ONCE}, {&StartUp::loadAnimationObjects, ONCE},
    {&StartUp::loadScreens},          {&StartUp::loadChapters},
    {&StartUp::loadTuning},           {&StartUp::loadFamily, ONCE},
    {&StartUp::loadProgress},
};

void StartUp::run(Done done, Failed failed) {
    _done = std::move(done);
    _failed = std::move(failed);
    _workStart = Clock::now();
    goOn();
}

void StartUp::loadBundle() {
    auto& bundle = DecompressedXMLCache::getInstance();
    // Listening comes before loading, so that an answer given during the call isn't missed. The
    // last argument lets the start go on without the bundle.
    await(&bundle, DecompressedXMLCache::CACHE_READY, DecompressedXMLCache::CACHE_LOADING_ERROR, true);
    bundle.loadCompressedXML("Gomble.dat");
}

void StartUp::loadArchives() {
    Gomble_BigFileRegistry::getInstance().loadAndRegisterHeaders(whenDone());
}

void StartUp::loadSoundList() {
    const auto list = make<SoundAssetLoader>("data/sounds.xml");
    // The reference in _awaited keeps the loader after this function has let go of its own. After
    // an error the game goes on without these sounds.
    await(list.get(), Event::COMPLETE, Event::ERROR, true);
    list->startLoading();
}

void StartUp::loadAnimationSheets() {
    // Effects are animations, too: they come after the first stage, which forgets all there were.
    AnimEngine::getInstance().LoadStage1(
        whileAlive(this,
                   [this] {
                       ParticleEngine::getInstance().loadParticleFXDescriptions();
                       next();
                   }),
        whenFailed());
}

void StartUp::loadAnimations() {
    AnimEngine::getInstance().LoadStage2(whenDone(), whenFailed());
}

void StartUp::loadAnimationObjects() {
    AnimEngine::getInstance().LoadStage3(whenDone(), whenFailed());
}

void StartUp::loadScreens() {
    // Nothing waits for the popups.
    engine().EnginePopupManager()->loadPopupBundle(PopupManager::BUNDLE_CHAPTER);
    GombleEngine::sMenuScreenData = make<MenuScreenData>();
    GombleEngine::sMenuScreenData->initialize(whenDone(), whenFailed());
}

void StartUp::loadChapters() {
    GombleEngine::sChapterData = make<ChapterData>();
    GombleEngine::sChapterData->initialize(whileAlive(this, [this] { checkChapters(); }), whenFailed());
}

// Without the things that levels are made of every level would load for ever, or end the game once an object
// needs what it brings along itself.
void StartUp::checkChapters() {
    // Both ends are included, since chapter 0 has a file as well: with a maximum of 3, four files
    // are looked at.
    for (int chapter = 0; chapter <= MissionManager::MAX_CHAPTERS; ++chapter) {
        const DataLoader& file = *GombleEngine::sChapterData->getChapterData(chapter);
        if (!file.xmlDataObject().hasElements()) return fail(file.dataPath() + ": there is nothing in it");
    }
    using namespace ObjectLibrary;
    for (const char* part : {CHARACTER, PROJECTED_BALL, AIR_TUNNEL, MOVING_POINT, CANNON_ROTATOR_TRIGGER}) {
        if (!ChapterObjects::definition(0, part))
            return fail(GombleEngine::sChapterData->getChapterData(0)->dataPath() + ": there is no " + part);
    }
    next();
}

void StartUp::loadTuning() {
    _tuning = make<DataLoaderSet>();
    std::vector<Ref<DataLoader>> loaders;
    // Position i here belongs to entry i of TUNING, which the callback relies on: loader 3 holds
    // data/energy.xml and goes to the fourth function.
    for (const TuningFile& file : TUNING) loaders.push_back(_tuning->add(file.path));
    _tuning->initialize(whileAlive(this,
                                   [this, loaders] {
                                       for (size_t i = 0; i < loaders.size(); ++i)
                                           TUNING[i].take(loaders[i]->xmlDataObject());
                                       next();
                                   }),
                        whenFailed());
}

void StartUp::loadFamily() {
    // Those of an earlier start: the animations have been loaded anew since.
    CharacterAssetsManager::getInstance().UnregisterCharacters();
    for (const char* name : FAMILY) CharacterAssetsManager::getInstance().RegisterCharacter(name);
    AnimEngine::getInstance().loadFiles({}, whileAlive(this, [this] { checkFamily(); }));
}

// Nobody can play with somebody who can't be seen.
void StartUp::checkFamily() {
    for (const char* name : FAMILY) {
        // The error passed on is the last one logged, so anything that logs between a miss and the
        // call of fail() would replace it.
        if (!AnimEngine::getInstance().registry().object(std::string(name) + "_animObj"))
            return fail(Log::lastError());
    }
    next();
}

// It may ask the player first whose progress counts.
void StartUp::loadProgress() {
    await(&DataLayer::getInstance().mEventDispatcher, FileEventLibrary::XML_LOADED_EVENT, Event::ERROR,
          false);
    DataLayer::getInstance().load(!_isAgain);
}

// The stages run on in one frame until that would hold it up.
void StartUp::next() {
    // Checked between stages, so one long stage can still overrun it. A stage that ends 15 ms
    // after _workStart leads straight on; at 16 ms the next one is posted to the loop. Time spent
    // waiting for a loader counts too.
    constexpr double LONGEST_WORK = 15;  // milliseconds
    if (Clock::now() - _workStart <= LONGEST_WORK) return goOn();
    Loop::post(whileAlive(this, [this] {
        _workStart = Clock::now();
        goOn();
    }));
}

void StartUp::goOn() {
    while (_stage < std::size(STAGES)) {
        // _stage moves on before the stage is called, because a loader that answers at once comes
        // back here through next() and would otherwise start the same stage again.
        const Stage& stage = STAGES[_stage++];
        // The loop goes round only to pass over stages. On a later start loadSoundList, at index
        // 2, is followed by loadScreens at index 6.
        if (!_isAgain || stage.repetition != ONCE) return (this->*stage.load)();
    }
    // Emptied first, so it can't be called twice, and the local copy stays valid even if the
    // callback lets go of this object.
    if (const Done done = std::exchange(_done, nullptr)) done();
}

void StartUp::fail(const std::string& error) {
    if (const Failed failed = std::exchange(_failed, nullptr)) failed(error);
}

void StartUp::await(EventDispatcher* loader, const char* success, const char* failure, bool mayFail) {
    // Set before the listeners, as both handlers compare the event's target with it. The listeners
    // aren't taken off here, so later events of the same loader still arrive and are turned away
    // by that comparison.
    _awaited = loader;
    _mayFail = mayFail;
    OrvoEventListener::addEventListener(loader, success, on<&StartUp::onLoaded>(this));
    OrvoEventListener::addEventListener(loader, failure, on<&StartUp::onError>(this));
}

void StartUp::onLoaded(Event& event) {
    if (event.target != _awaited) return;  // a later run of a loader that others use too
    // Has to come before _awaited is cleared, which may release the loader together with its list.
    if (auto* sounds = as<SoundAssetLoader>(_awaited)) SoundManager::getInstance().registerSounds(*sounds);
    // Cleared before next(), which may start a stage that awaits a loader of its own; done
    // afterwards, this would wipe that one out.
    _awaited = nullptr;
    next();
}

void StartUp::onError(Event& event) {
    if (event.target != _awaited) return;
    _awaited = nullptr;
    // After a failed bundle or sound list the next stage starts all the same; for the progress the
    // flag is false and the run ends.
    if (_mayFail) return next();
    fail(Log::lastError());
}
