/*
 * Computes sizes, ratios and offsets that fit the design space to the current stage. The stage
 * size and the resolution flags lead to a rendering size; the ratios compare that size with the
 * design space, and the offsets are built on those ratios. A change to getRenderingWidth() or
 * getRenderingHeight() therefore moves nearly everything else.
 */
#include "engine/render_dimensions.h"

#include "engine/gomble_engine.h"
#include "platform/app.h"
#include "platform/numbers.h"

#include <algorithm>

namespace {

// Half of what a zoom leaves free along a side, and half of what it lacks to fill its share.
int offset(int side, double share, double zoom) {
    // Apart from rounding, the zoom cancels out and (share - 1) * side / 2 is left: side 960,
    // share 0.9375 and zoom 0.5 give -240 + 210 = -30.
    return -roundHalfUp((1 - zoom) * side * 0.5) + roundHalfUp((share - zoom) * side * 0.5);
}

// Centres the rendering area along one side of the stage. In high resolution the scaled size
// counts: a stage of 1920 × 1080 has the ratio 1.40625, so 1024 becomes 1440 and the offset is
// 240. Without that flag it is (1920 - 1024) / 2 = 448.
int stageOffset(int stage, int rendering) {
    const double scaled = RenderDimensions::getStageScaleRatio() * rendering;
    if (stage > rendering) return int((stage - (GombleEngine::sHighRes ? scaled : rendering)) / 2);
    return GombleEngine::sLowRes ? int((stage - scaled) / 2) : 0;
}

}  // namespace

namespace RenderDimensions {

int getWidth() {
    Stage& stage = App::get().stage();
    return stage.isFullScreen() ? stage.fullScreenWidth() : stage.stageWidth();
}

int getHeight() {
    Stage& stage = App::get().stage();
    return stage.isFullScreen() ? stage.fullScreenHeight() : stage.stageHeight();
}

// In low resolution the full design size is drawn, even though the stage is smaller;
// getStageScaleRatio() then comes out below 1 and shrinks it.
int getRenderingWidth() {
    return GombleEngine::sLowRes ? getFullWidth() : std::min(getWidth(), getFullWidth());
}

int getRenderingHeight() {
    return GombleEngine::sLowRes ? getFullHeight() : std::min(getHeight(), getFullHeight());
}

// Gives the unsigned constant as an int, which std::min needs above, as both its arguments must
// have one type.
int getFullWidth() {
    return NO_ZOOM_REQUIRED_WIDTH;
}

int getFullHeight() {
    return NO_ZOOM_REQUIRED_HEIGHT;
}

int getEditorRenderingWidth() {
    return getRenderingWidth() - EDITOR_PANEL_WIDTH;
}

int getEditorRenderingHeight() {
    return getRenderingHeight() - EDITOR_PANEL_HEIGHT;
}

double getGameWidthRatio() {
    return double(getRenderingWidth()) / getFullWidth();
}

double getGameHeightRatio() {
    return double(getRenderingHeight()) / getFullHeight();
}

double getEditorWidthRatio() {
    return double(getEditorRenderingWidth()) / NO_ZOOM_REQUIRED_EDITOR_WIDTH;
}

double getEditorHeightRatio() {
    return double(getEditorRenderingHeight()) / NO_ZOOM_REQUIRED_EDITOR_HEIGHT;
}

// The smaller of the two ratios, so that the picture fits on both sides and keeps its proportions.
double getStageScaleRatio() {
    return std::min(double(getWidth()) / getRenderingWidth(), double(getHeight()) / getRenderingHeight());
}

int getXOffset() {
    return stageOffset(getWidth(), getRenderingWidth());
}

int getYOffset() {
    return stageOffset(getHeight(), getRenderingHeight());
}

int getGameXOffset(double zoom) {
    return offset(getRenderingWidth(), getGameWidthRatio(), zoom);
}

int getGameYOffset(double zoom) {
    return offset(getRenderingHeight(), getGameHeightRatio(), zoom);
}

// Half the panel's width is added back. At a rendering width of 1024 the share is 0.85, and zoom
// 0.85 gives -77 + 0 + 77 = 0.
int getEditorXOffset(double zoom) {
    const double share = getEditorWidthRatio() * NO_ZOOM_REQUIRED_EDITOR_SCALING_FACTOR;
    return offset(getRenderingWidth(), share, zoom) + EDITOR_PANEL_WIDTH / 2;
}

int getEditorYOffset(double zoom) {
    const double share = getEditorHeightRatio() * NO_ZOOM_REQUIRED_EDITOR_SCALING_FACTOR;
    return offset(getRenderingHeight(), share, zoom);
}

// The free space on one side of the level; it turns negative when the zoom is larger than the
// share.
int getEditorHorizontalPadding(double zoom) {
    const double share = getEditorWidthRatio() * NO_ZOOM_REQUIRED_EDITOR_SCALING_FACTOR;
    return roundHalfUp((share - zoom) * getRenderingWidth() * 0.5);
}

int getEditorVerticalPadding(double zoom) {
    const double share = getEditorHeightRatio() * NO_ZOOM_REQUIRED_EDITOR_SCALING_FACTOR;
    return roundHalfUp((share - zoom) * getRenderingHeight() * 0.5);
}

double getLowResRatioX() {
    return double(getWidth()) / LOW_RES_X;
}

double getLowResRatioY() {
    return double(getHeight()) / LOW_RES_Y;
}

// Fit shows the whole low-resolution area and may leave borders, while stretch covers the stage
// and may run over its edge. At 1024 × 768 the ratios are about 1.347 and 1.2, so fit is 1.2 and
// getLowResXOffset() is (1024 - 912) / 2 = 56.
double getLowResRatioFit() {
    return std::min(getLowResRatioX(), getLowResRatioY());
}

double getLowResRatioStretch() {
    return std::max(getLowResRatioX(), getLowResRatioY());
}

int getLowResXOffset() {
    return int((getWidth() - getLowResRatioFit() * LOW_RES_X) / 2);
}

int getLowResYOffset() {
    return int((getHeight() - getLowResRatioFit() * LOW_RES_Y) / 2);
}

}  // namespace RenderDimensions
