/*
 * Runs the engine on data files written into a folder of the test's own, from loading through
 * registered objects to their removal. The engine is a single shared instance that outlives each
 * test, so start() loads it anew with the elements given, and the fixture ends by loading it
 * empty. Loading isn't done when a call returns: turn() has to follow before results are read.
 */
#include "animation/anim_engine.h"

#include "animation/anim_registry.h"
#include "assets/packaged_folder.h"
#include "engine/deferred_process.h"
#include "engine/gomble_engine.h"
#include "platform/clock.h"

#include <gtest/gtest.h>

namespace {

// Counts how often the engine says that everything is loaded.
struct Gate : Object {
    Gate() {
        AnimEngine::getInstance().addEventListener(AnimEngine::ANIMENGINE_ALL_OBJECTS_LOADED,
                                                   on<&Gate::hear>(this));
    }
    void hear(Event&) { ++opened; }
    int opened = 0;
};

struct AnimEngineTest : testing::Test {
    AnimEngineTest() { Clock::useManual(); }
    ~AnimEngineTest() override {
        // Runs before the members are destroyed, so the folder that this load reads from is still
        // there.
        start("");
        Clock::useReal();
    }

    // A second call within a test acts as a restart of the engine with other data.
    void start(const std::string& elements) {
        folder.write("data/animations/anim_spritesheet_info_common.xml", "<data>" + elements + "</data>");
        engine.LoadStage1({});
        turn();
    }
    // One round may queue work for the next, so the loop and the deferred processes take turns
    // several times.
    void turn() {
        for (int i = 0; i < 5; ++i) {
            Loop::turn();
            DeferredProcessManager::getInstance().update(1);
        }
    }

    // Gives a description and an object of the same name. The playback loops, so what has been
    // started can't end by itself before a test looks.
    static std::string type(const std::string& name, const std::string& steps,
                            const std::string& event = "go") {
        return "<anim_description NAME='" + name +
               "'><type>FLIPBOOK</type><imagesPath>pictures</imagesPath>" + steps + "</anim_description>" +
               "<anim_object NAME='" + name + "'><animations><animation USE_ASSET_DESCRIPTION='" + name +
               "'><event>" + event +
               "</event><playback>one_shot_loop</playback></animation></animations></anim_object>";
    }

    PackagedFolder folder;
    AnimEngine& engine = AnimEngine::getInstance();
};

TEST_F(AnimEngineTest, ReadsOnWhenAFileIsMissingOrFaulty) {
    start("");
    folder.write("a.xml", "<data>" + type("a", "<step/>") + "</data>");
    folder.write("faulty.xml", "<data>" + type("b", "<step/>") + "<anim_description NAME='c'/></data>");
    folder.write("last.xml", "<data>" + type("d", "<step/>") + "</data>");
    int done = 0;
    engine.loadFiles({"a.xml", "missing.xml", "faulty.xml"}, [&] { ++done; });
    // Asked for while the first list is still loading; both lists must be finished, and each must
    // report once, which makes 1 + 10.
    engine.loadFiles({"last.xml"}, [&] { done += 10; });
    turn();
    EXPECT_EQ(done, 11);
    // "b" is missing although it stands before the faulty description: a file with a fault gives
    // nothing at all, while the files after it are still read.
    EXPECT_EQ(engine.registry().objectNames(), std::vector<std::string>({"a", "d"}));
}

TEST_F(AnimEngineTest, AnUnknownTypeGivesTheMark) {
    // This test has loaded no data yet, so the name must come back even when the mark itself isn't
    // described.
    EXPECT_EQ(engine.registerAnimEngineObject("ghost")->ObjectTypeName(), "object_not_found");
    start(type("object_not_found", "<step><alpha>0.5</alpha></step>", "default"));
    const auto ghost = engine.registerAnimEngineObject("ghost");
    ghost->startAssetsLoad();
    turn();
    // The alpha comes from the mark's own "default" step, so the object that stands in for "ghost"
    // loads and plays like any other.
    EXPECT_EQ(ghost->getBitmap()->alpha(), 0.5);
}

// The picture of "late" never comes; that ends its loading too.
TEST_F(AnimEngineTest, StartsObjectsAndOpensTheGateOnceAllIsLoaded) {
    start(type("early", "<step><shift_x>3</shift_x></step>", "default") +
          type("late", "<step><image>none.png</image><shift_x>4</shift_x></step>", "default"));
    const auto gate = make<Gate>();
    std::string loaded;
    const auto early = engine.registerAnimEngineObject("early"),
               late = engine.registerAnimEngineObject("late");
    for (const auto& object : {early, late}) {
        object->addAssetsLoadedCallback(
            [&](AnimEngineObject* which) { loaded += which->ObjectTypeName() + " "; });
    }
    early->startAssetsLoad();
    turn();
    // "early" is done by now, but "late" is registered too and hasn't begun to load, and that
    // keeps the gate closed.
    EXPECT_EQ(gate->opened, 0);
    late->startAssetsLoad();
    turn();
    EXPECT_EQ(gate->opened, 1);
    EXPECT_EQ(loaded, "early late ");
    // No event was sent: the shifts show that an object plays its "default" by itself once its
    // loading has ended.
    EXPECT_EQ(early->getBitmap()->x(), 3);
    EXPECT_EQ(late->getBitmap()->x(), 4);
}

TEST_F(AnimEngineTest, UnregisteredObjectsEndAtTheNextUpdateAndHearNoQueuedEvents) {
    start(type("thing", "<step/>"));
    const auto goes = engine.registerAnimEngineObject("thing"),
               stays = engine.registerAnimEngineObject("thing");
    const auto holder = make<Sprite>();
    goes->SetParentSprite(holder.get());
    engine.addQueuedAnimation(goes.get(), "go");
    engine.addQueuedAnimation(stays.get(), "go");
    engine.unregisterAnimEngineObject(goes.get());
    // A second call for the same object must change nothing; the count at the end is 1, not 0.
    engine.unregisterAnimEngineObject(goes.get());
    engine.playQueuedAnimations();
    EXPECT_FALSE(goes->hasActiveAnimPlaying());
    EXPECT_TRUE(stays->hasActiveAnimPlaying());
    // Removal has two stages. The object leaves its parent at once and gets no queued event, but
    // it keeps its bitmap until the next update of the engine.
    EXPECT_EQ(goes->ParentSprite(), nullptr);
    EXPECT_TRUE(goes->getBitmap());
    engine.update();
    EXPECT_FALSE(goes->getBitmap());
    EXPECT_EQ(engine.numObjects(), 1);
}

TEST_F(AnimEngineTest, ABreakOfTheGameIsNoWait) {
    start(
        "<anim_description NAME='blink'><type>FLIPBOOK</type><step/></anim_description>"
        "<anim_object NAME='owl'><animations><animation USE_ASSET_DESCRIPTION='blink'><event>timed</event>"
        "<playback>one_shot_loop</playback><random_min>1000</random_min><random_max>1000</random_max>"
        "</animation></animations></anim_object>");
    const auto game = make<GombleEngine>();
    const auto owl = engine.registerAnimEngineObject("owl");
    game->pauseApp();
    Clock::advance(60'000);
    game->resumeApp();
    // The owl waits for 1000 ms. If the 60,000 of the break counted, this update would start it.
    engine.update();
    EXPECT_FALSE(owl->hasActiveAnimPlaying());
    // Exactly the wait: here reaching the time is enough, while a flipbook step must pass it.
    Clock::advance(1000);
    engine.update();
    EXPECT_TRUE(owl->hasActiveAnimPlaying());
}

TEST_F(AnimEngineTest, ObjectsFromBeforeARestartCanStillBeUsedAndEnded) {
    start(type("thing", "<step/>"));
    const auto old = engine.registerAnimEngineObject("thing");
    start("");
    engine.setAnimObjectEvent(old.get(), "go");
    EXPECT_TRUE(old->hasActiveAnimPlaying());
    engine.unregisterAnimEngineObject(old.get());
    // No update comes between: an object that the restarted engine no longer keeps ends at once,
    // unlike one that is still registered.
    EXPECT_FALSE(old->getBitmap());
    // Nothing is expected but that the call returns, as the object has already ended.
    engine.setAnimObjectEvent(old.get(), "go");
}

}  // namespace
