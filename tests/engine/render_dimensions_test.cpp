/*
 * Checks the arithmetic that fits the game onto stages of different sizes: the scale, the offsets
 * that centre it, and the ratios for levels and the editor. Each case makes an app with a stage of
 * its size and, where the engine's settings matter, an engine that sets them. The functions take
 * no stage as an argument, so the app and engine must live while they are asked.
 */
#include "engine/render_dimensions.h"

#include "engine/gomble_engine.h"
#include "platform/app.h"

#include <gtest/gtest.h>

namespace {

using namespace RenderDimensions;

TEST(RenderDimensions, FitTheDesignSpaceOntoEveryStage) {
    struct Case {
        int width, height;
        bool low, high;
        int renderingWidth, renderingHeight;
        double scale;
        int x, y;
    };
    // The smaller ratio decides the scale. At 1280x800 it is 800 / 768, the game is 1066.67 wide,
    // and half of the remaining 213.33 is cut to 106. The last stage counts as low and high at
    // once, so the two flags don't exclude each other.
    for (const Case& c :
         {Case{800, 480, true, false, 1024, 768, 0.625, 80, 0},
          Case{854, 480, true, false, 1024, 768, 0.625, 107, 0},
          Case{1024, 768, false, false, 1024, 768, 1, 0, 0}, Case{960, 640, false, false, 960, 640, 1, 0, 0},
          Case{1280, 800, false, true, 1024, 768, 800 / 768.0, 106, 0},
          Case{1280, 600, true, true, 1024, 768, 0.78125, 240, 0}}) {
        SCOPED_TRACE(std::to_string(c.width) + "x" + std::to_string(c.height));
        App app({.stageWidth = c.width, .stageHeight = c.height});
        GombleEngine engine(c.width, c.height);
        EXPECT_EQ(GombleEngine::sLowRes, c.low);
        EXPECT_EQ(GombleEngine::sHighRes, c.high);
        EXPECT_EQ(getRenderingWidth(), c.renderingWidth);
        EXPECT_EQ(getRenderingHeight(), c.renderingHeight);
        EXPECT_DOUBLE_EQ(getStageScaleRatio(), c.scale);
        EXPECT_EQ(getXOffset(), c.x);
        EXPECT_EQ(getYOffset(), c.y);
    }
}

TEST(RenderDimensions, MoveLevelsByWhatAZoomLeavesFree) {
    App small({.stageWidth = 960, .stageHeight = 640});
    GombleEngine engine(960, 640);
    const double zoom = getGameHeightRatio();
    EXPECT_EQ(getGameXOffset(zoom), -30);
    EXPECT_EQ(getGameYOffset(zoom), -53);
    // 806 and 870 are 960 and 1024 less 154; 524 and 652 are 640 and 768 less 116.
    EXPECT_DOUBLE_EQ(getEditorWidthRatio(), 806 / 870.0);
    EXPECT_DOUBLE_EQ(getEditorHeightRatio(), 524 / 652.0);
}

TEST(RenderDimensions, CentreThePagesForSmallScreens) {
    // The pages keep their shape of 760 to 640. On 800x480 they are 570 wide and leave 115 on
    // either side; on 760x840 they are 640 high and leave 100 above and below.
    for (const auto& [width, height, x, y] : {std::tuple{800, 480, 115, 0}, {760, 840, 0, 100}}) {
        App app({.stageWidth = width, .stageHeight = height});
        EXPECT_EQ(getLowResXOffset(), x);
        EXPECT_EQ(getLowResYOffset(), y);
    }
}

TEST(RenderDimensions, CentreTheEditorsPlayArea) {
    App app({});
    GombleEngine engine(1024, 768);
    EXPECT_EQ(getEditorXOffset(0.85), 0);
    EXPECT_EQ(getEditorYOffset(0.85), -58);
    EXPECT_EQ(getEditorHorizontalPadding(0.85), 0);
    EXPECT_EQ(getEditorVerticalPadding(0.85), 0);
}

}  // namespace
