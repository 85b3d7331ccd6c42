/*
 * Paints black bands around the game's rectangle and keeps that rectangle for others to read.
 */
#include "engine/background_frame.h"

#include "engine/gomble_engine.h"
#include "engine/render_dimensions.h"

BackgroundFrame::BackgroundFrame() {
    using namespace RenderDimensions;
    const double scale = GombleEngine::sLowRes || GombleEngine::sHighRes ? getStageScaleRatio() : 1;
    const int width = getWidth(), height = getHeight();
    const int left = getXOffset(), right = left + int(scale * getRenderingWidth());
    const int top = getYOffset(), bottom = top + int(scale * getRenderingHeight());

    _gap = {double(left), double(top), double(right - left), double(bottom - top)};
    setMouseEnabled(false);
    graphics().beginFill(0x000000);
    // The bands above and below span the whole width, those at the sides just the height between.
    // With left at 100 and right at 900, a width of 1000 has 100 black at each side.
    graphics().drawRect(0, 0, width, top);
    graphics().drawRect(0, bottom, width, height - bottom);
    graphics().drawRect(0, top, left, bottom - top);
    graphics().drawRect(right, top, width - right, bottom - top);
    graphics().endFill();
}
