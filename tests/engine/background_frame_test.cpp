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

}  // namespace
