/*
 * Checks AssetManager on real files in a packaged folder: pictures by name, sheets cut into
 * frames, bundles of files for a screen, and clips. Loading is spread over turns of the loop, so
 * the tests start it and then turn the loop until a flag or a state changes. The manager is shared
 * by the whole run and keeps what it has loaded.
 */
#include "assets/asset_manager.h"

#include "assets/packaged_folder.h"
#include "assets/pictures.h"
#include "engine/deferred_process.h"
#include "platform/clock.h"

#include <gtest/gtest.h>

namespace {

struct AssetManagerTest : testing::Test {
    // There is one manager for the whole run, so every test has paths of its own.
    void load(const std::string& path, const std::string& name) {
        bool done = false;
        assets.loadAssetFiles({{path, name}}, [&] { done = true; });
        // Waiting in here keeps the flag alive until the callback has set it.
        ASSERT_TRUE(turnUntil([&] { return done; }));
    }

    PackagedFolder folder;
    AssetManager& assets = AssetManager::getInstance();
};

TEST_F(AssetManagerTest, AnyNameGivesAPicture) {
    folder.write("assets/any/pepper.png", picture(30, 20));
    // This picture is never loaded by the test: it is found by its name in the embedded folder
    // until a loaded one takes that name.
    folder.write("assets/embedded/any_turning.png", picture(12, 12));
    folder.write("assets/embedded/ui_server_button_close.png", picture(7, 7));
    load("assets/any/pepper.png", "any_pepper");
    const auto widthOf = [&](const char* name) { return assets.ImportAsset(name)->width(); };
    EXPECT_EQ(widthOf("any_pepper"), 30);
    EXPECT_EQ(widthOf("any_turning"), 12);
    // Two names lead to one and the same picture here, not to equal copies.
    EXPECT_EQ(assets.ImportAsset("ui_pre_facebook_button_close")->pixels(),
              assets.ImportAsset("ui_server_button_close")->pixels());
    EXPECT_EQ(assets.ImportAsset("plank")->pixels(), nullptr) << "the level draws it";
    EXPECT_GT(widthOf("nobody drew this"), 0);

    // Each import gives an object of its own, which can be placed by itself, while the pixels are
    // shared between them.
    const auto one = assets.ImportAsset("any_pepper"), other = assets.ImportAsset("any_pepper");
    EXPECT_NE(one, other);
    EXPECT_EQ(one->pixels(), other->pixels());

    folder.write("assets/any/turning.png", picture(50, 50));
    load("assets/any/turning.png", "any_turning");
    EXPECT_EQ(widthOf("any_turning"), 50) << "a loaded picture comes before one that the game opens with";
}

TEST_F(AssetManagerTest, ASheetIsCutIntoNamedFrames) {
    // Frames of 40 by 40 in a sheet of 100 by 50 make three columns and two rows, the outer ones
    // only partly covered. Rows and columns count from 1, so the last frame is fan23, while fan31
    // and fan14 lie outside.
    folder.write("assets/sheet/fan.png", picture(100, 50));
    const auto name = [](int row, int column) {
        return "fan" + std::to_string(row) + std::to_string(column);
    };
    // The second round asks for a sheet that was already cut, and it too must not call back within
    // the call.
    for (const char* time : {"first", "again"}) {
        SCOPED_TRACE(time);
        bool done = false;
        assets.loadSpriteSheetFile({"assets/sheet/fan.png", "sheet_fan"}, 40, 40, name, [&] { done = true; });
        EXPECT_FALSE(done) << "not before a later moment of the frame";
        ASSERT_TRUE(turnUntil([&] {
            // The loop alone isn't enough: the deferred processes have to be updated as well for
            // the callback to come.
            DeferredProcessManager::getInstance().update(1);
            return done;
        }));
        EXPECT_FALSE(assets.isPresent("sheet_fan"));
    }
    ASSERT_TRUE(assets.getSpriteSheetData("fan23"));
    EXPECT_FALSE(assets.getSpriteSheetData("fan31"));
    EXPECT_FALSE(assets.getSpriteSheetData("fan14"));
    const Ref<Pixels> corner = assets.getSpriteSheetData("fan23");
    EXPECT_EQ(corner->width(), 40);
    // The last frame begins at 80, 40 in the sheet, so it has 20 by 10 pixels of red and is empty
    // beyond them, though it keeps the full frame size.
    EXPECT_EQ(corner->pixelAt(19, 9), 0xFFFF0000u);
    EXPECT_EQ(corner->pixelAt(21, 9), 0u);
    EXPECT_EQ(corner->pixelAt(19, 11), 0u);
}

// A bundle whose only reaction is to write its name into the diary, which it holds by reference
// and which must therefore outlive it.
class Screen : public Object, public AssetBundler {
public:
    Screen(std::string name, std::string& diary, std::vector<AssetFile> files = {})
        : _name(std::move(name)), _diary(diary), _files(std::move(files)) {}

    std::vector<AssetFile> BundleFiles() override { return _files; }
    void onBundleLoadComplete() override { _diary += _name + " "; }

private:
    std::string _name;
    std::string& _diary;
    std::vector<AssetFile> _files;
};

TEST_F(AssetManagerTest, AScreenIsToldOnceAndThenWhoWaitsForIt) {
    std::string diary;
    for (const char* path : {"assets/bundle/1.png", "assets/bundle/2.png"}) folder.write(path, picture(1, 1));
    const auto empty = make<Screen>("empty", diary);
    auto closed = make<Screen>("closed", diary, std::vector<AssetFile>{{"assets/bundle/2.png", "bundle_2"}});
    const auto full = make<Screen>("full", diary,
                                   std::vector<AssetFile>{{"assets/bundle/1.png", "bundle_1"},
                                                          {"assets/bundle/gone.png", "bundle_gone"}});
    // A bundle that was never started counts as completed, so this question alone doesn't tell
    // that its files are there.
    EXPECT_TRUE(assets.isAssetBundleCompleted(*full));
    assets.loadAssetBundle(*empty);
    EXPECT_EQ(diary, "empty ");
    assets.loadAssetBundle(*closed);
    assets.loadAssetBundle(*full);
    EXPECT_FALSE(assets.isAssetBundleCompleted(*full));
    assets.waitForBundle(*full, [&] { diary += "waited "; });
    assets.waitForBundle(*full, [&] { diary += "longer "; });
    // The empty bundle has already ended, and a callback added now is not called.
    assets.waitForBundle(*empty, [&] { diary += "never "; });
    closed.reset();  // its popup is gone before its pictures came
    ASSERT_TRUE(turnUntil([&] { return assets.isAssetBundleCompleted(*full); }));
    // The missing gone.png doesn't keep the full screen from ending. The closed one is not told,
    // and those who wait come after the screen itself, in the order they asked.
    EXPECT_EQ(diary, "empty full waited longer ");
}

TEST_F(AssetManagerTest, AClipPlaysOnceAndRestsOnItsLastFrame) {
    folder.write("clip.png", picture(20, 20));
    const auto clip = make<Clip>("clip.png", Point{10, 10});
    // Before the picture is there the clip has no frame size; 20 by 20 then gives four frames of
    // 10 by 10.
    ASSERT_TRUE(turnUntil([&] { return clip->width() == 10; }));
    Clock::useManual();
    for (const char* showing : {"first", "second"}) {
        SCOPED_TRACE(showing);
        clip->play();
        int frames = 0;
        // From the first of four frames to the last takes three turns. The limit of 10 ends the
        // loop if the clip fails to stop.
        for (; clip->isPlaying() && frames < 10; ++frames) {
            Clock::advance(1200 / Clip::FRAMES_A_SECOND);  // a little more than a frame
            Loop::turn();
        }
        EXPECT_EQ(frames, 3);
    }
    // The clock is shared, so it has to run again for the tests that follow.
    Clock::useReal();
}

}  // namespace
