/*
 * Checks that the frame paints opaque black beside the game and nothing over it, and that the
 * stage takes touches only within the game's columns once the engine is created on it.
 */
#include "engine/background_frame.h"

#include "engine/gomble_engine.h"
#include "platform/app.h"

#include <gtest/gtest.h>

namespace {

TEST(BackgroundFrame, CoversWhatTheGameLeavesFree) {
    struct Case {
        int width, height;
        int left, right;  // of the game
    };
    // At 800x480 the scale is 480 / 768 = 0.625, so 1024 columns become 640 and leave 80 on either
    // side. The right edge is the first column after the game.
    for (const Case& c : {Case{1280, 800, 106, 1172}, Case{800, 480, 80, 720}}) {
        SCOPED_TRACE(c.width);
        App app({.stageWidth = c.width, .stageHeight = c.height});
        GombleEngine engine(c.width, c.height);
        Pixels pixels(c.width, c.height, 1);
        pixels.drawObject(make<BackgroundFrame>().get());
        for (int x : {0, c.left - 1, c.right, c.width - 1}) EXPECT_EQ(pixels.pixelAt(x, 9), 0xFF000000) << x;
        for (int x : {c.left, c.right - 1}) EXPECT_EQ(pixels.pixelAt(x, 9), 0u) << x;
    }
}

// Or a thumb that rests there would be the first finger, and buttons ignore the others.
TEST(BackgroundFrame, TakesNoFinger) {
    App app({.stageWidth = 1280, .stageHeight = 800});
    const Rect whole = app.stage().touchArea();
    EXPECT_EQ(whole, (Rect{0, 0, 1280, 800}));
    const auto engine = GombleEngine::createOn(app.stage());
    EXPECT_EQ(app.stage().touchArea(), (Rect{106, 0, 1066, 800}));
}

}  // namespace
