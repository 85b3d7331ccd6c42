/*
 * Runs the whole game on a single level and checks how it pauses, loads again, and copes with
 * missing or broken files. start() sets up a trial of one level behind the usual preloader, and
 * most tests then run frames until character() finds somebody to play with. The tests on files
 * first swap the data folder for a copy they can damage. That copy has to outlast the game which
 * reads from it.
 */
#include "animation/character_assets_manager.h"
#include "game/whole_game.h"
#include "level/character.h"
#include "level/door.h"
#include "level/entity_manager.h"
#include "level/world.h"
#include "platform/files.h"
#include "story/mission_manager.h"
#include "workshop/level_trial.h"

#include <filesystem>
#include <fstream>

namespace {

// One level, again and again.
struct GameTest : WholeGame {
    void start(const std::string& level) {
        trial = make<LevelTrial>(level);
        // The trial starts only when the preloader calls back, so it has to be stored before.
        preloader = make<GomblePreloader>([&] { trial->start(); });
    }
    // Null until an engine exists, its world is in play and the map is loaded, which makes it the
    // sign that a level is ready.
    static Character* character() {
        const GombleEngine* engine = GombleEngine::getInstance();
        const World* world = engine ? engine->EngineWorld() : nullptr;
        const bool isPlayed = world && world->state() == World::STATE_PLAY && world->isMapLoaded();
        return isPlayed ? world->entityManager()->getLastCharacter() : nullptr;
    }
    static Point onStage(Point units) {
        return units * GombleEngine::getInstance()->EngineWorld()->physicsScale();
    }

    Ref<LevelTrial> trial;
};

TEST_F(GameTest, ALevelWaitsWhileThePlayerIsAwayAndUntilTheyWantToGoOn) {
    start("try/band");
    ASSERT_TRUE(waitFor([] { return character() != nullptr; })) << Log::lastError();
    frames(10);
    const Point entrance =
        onStage(GombleEngine::getInstance()->EngineWorld()->entityManager()->getEntrance()->position());
    app.pointers().press(entrance);
    frames(2);
    app.pointers().move(entrance + Point{-60, 90});
    frames(2);
    app.pointers().release(entrance + Point{-60, 90});
    frames(10);
    ASSERT_TRUE(character()->launched());

    const Point before = character()->position();
    app.dispatchEvent(Event::DEACTIVATE);
    frames(100);
    // Coming back is not enough: the character must stay where it was until the game is told to go
    // on.
    app.dispatchEvent(Event::ACTIVATE);
    frames(100);
    EXPECT_EQ(character()->position(), before);

    GombleEngine::getInstance()->resumeApp();  // as the pause popup does
    frames(10);
    EXPECT_NE(character()->position(), before);
}

TEST_F(GameTest, ALevelThatLoadsWhileThePlayerIsAwayWaitsForThem) {
    start("try/band");
    // Ten frames leave the level still loading when the player goes away.
    frames(10);
    app.dispatchEvent(Event::DEACTIVATE);
    frames(400);
    // Even 400 frames later the game is paused. Once the player is back, loading goes on to the
    // end without a call to resumeApp().
    EXPECT_TRUE(GombleEngine::getInstance()->appPaused());
    app.dispatchEvent(Event::ACTIVATE);
    EXPECT_TRUE(waitFor([] { return character() != nullptr; })) << Log::lastError();
}

// After a reconnection everything is loaded again.
TEST_F(GameTest, ASecondStartGivesTheLevelsAndTheFamilyBack) {
    start("try/band");
    ASSERT_TRUE(waitFor([] { return character() != nullptr; })) << Log::lastError();
    // Takes the first level away, so that the wait below can't be satisfied by it.
    GombleEngine::getInstance()->EngineWorld()->close();
    frames(5);
    const auto again = make<StartUp>();
    again->run([&] { trial->start(); }, {});
    ASSERT_TRUE(waitFor([] { return character() != nullptr; })) << Log::lastError();

    const Bitmap* dad = CharacterAssetsManager::getInstance().GetCharacterAnimObj("dad")->getBitmap();
    const Ref<Pixels> first = dad->pixels();
    // Different pixels in the same bitmap show that dad's animation is running after the second
    // load.
    EXPECT_TRUE(waitFor([&] { return dad->pixels() != first; }));
}

// The packaged game as loose files, without the bundle of its data and the list of archives.
struct LooseGame {
    LooseGame() {
        // These parts are copied so that a test can remove or overwrite files without touching the
        // packaged game. The assets are only linked, as no test here changes them.
        for (const char* part : {"data", "localization", "server"})
            std::filesystem::copy(packaged + "/" + part, folder.path + "/" + part,
                                  std::filesystem::copy_options::recursive);
        std::filesystem::create_directory_symlink(packaged + "/assets", folder.path + "/assets");
        Files::setDataFolder(folder.path);
    }
    ~LooseGame() { Files::setDataFolder(packaged); }
    void remove(const std::string& file) { std::filesystem::remove(folder.path + "/" + file); }

    const TemporaryFolder folder;
    // Read before the constructor's body switches the folder, so it still names the real one, to
    // which the destructor returns.
    const std::string packaged = Files::dataFolder();
};

TEST_F(GameTest, AFileThatIsMissingOrUnreadableEndsTheStartWithItsName) {
    struct Case {
        const char *file, *content;
    };
    // Without content the file is missing; otherwise it is replaced. The replacements are a
    // chapter with nothing in it, one with an incomplete entity, XML that breaks off, and a level
    // that is not as expected.
    for (const Case& c :
         {Case{"data/chapters/chapter2.xml", nullptr},
          {"data/chapters/chapter0.xml", "<chapter/>"},
          {"data/chapters/chapter0.xml", "<chapter><Entity CATEGORY=\"character\"/></chapter>"},
          {"data/animations/anim_object_info__character_sis.xml", nullptr},
          {"data/popups/preload_popupData.xml", nullptr},
          {"data/popups/preload_popupData.xml", "<popups><Popup>"},
          {"data/map/try/band.xml", "<World><Entity><chapter>7</chapter></Entity></World>"}}) {
        SCOPED_TRACE(c.file);
        LooseGame game;
        game.remove(c.file);
        if (c.content) std::ofstream(game.folder.path + "/" + c.file) << c.content;
        start("try/band");
        // There may be no engine in the first frames, so its existence is tested first.
        EXPECT_TRUE(
            waitFor([] { return GombleEngine::getInstance() && GombleEngine::getInstance()->hasFailed(); }));
        EXPECT_NE(Log::lastError().find(c.file), std::string::npos) << Log::lastError();
        // A failed start must stay failed and not reach the level a little later.
        frames(50);
        EXPECT_EQ(character(), nullptr);
        // Ends the game while its copied folder still exists; the copy goes at the end of each
        // round.
        end();
    }
}

TEST_F(GameTest, StartsInSilenceWhenThereIsNoListOfSounds) {
    LooseGame game;
    // Unlike the files above, this one may be missing, and the level must still become playable.
    game.remove("data/sounds.xml");
    start("try/band");
    EXPECT_TRUE(waitFor([] { return character() != nullptr; })) << Log::lastError();
}

}  // namespace
