#pragma once

#include <cstdint>

// How the game's design space of 1024 × 768 lies on the device's stage. Nothing
// is kept: every answer follows the stage and the root's resolution flags.
namespace RenderDimensions {

constexpr uint32_t NO_ZOOM_REQUIRED_WIDTH = 1024;
constexpr uint32_t NO_ZOOM_REQUIRED_HEIGHT = 768;

// A longer or a shorter side beyond these makes a device of high or low resolution.
constexpr uint32_t HIGH_RES_X = 1024;
constexpr uint32_t HIGH_RES_Y = 768;
constexpr uint32_t LOW_RES_X = 760;
constexpr uint32_t LOW_RES_Y = 640;

// The editor's play area, and the panel that takes the rest.
constexpr double NO_ZOOM_REQUIRED_EDITOR_SCALING_FACTOR = 0.85;
constexpr int NO_ZOOM_REQUIRED_EDITOR_WIDTH = 870;
constexpr int EDITOR_PANEL_HEIGHT = 116;
constexpr int NO_ZOOM_REQUIRED_EDITOR_HEIGHT = 652;
constexpr int EDITOR_PANEL_WIDTH = 154;

int getWidth();  // of the stage
int getHeight();
int getRenderingWidth();  // of what the game draws on: at most the design space
int getRenderingHeight();
int getFullWidth();  // of the design space
int getFullHeight();
int getEditorRenderingWidth();
int getEditorRenderingHeight();

double getGameWidthRatio();
double getGameHeightRatio();
double getEditorWidthRatio();
double getEditorHeightRatio();

// Where the content layer stands on the stage, and how much it is scaled.
double getStageScaleRatio();
int getXOffset();
int getYOffset();

// What level coordinates are moved by at a zoom.
int getGameXOffset(double zoom);
int getGameYOffset(double zoom);
int getEditorXOffset(double zoom);
int getEditorYOffset(double zoom);
int getEditorHorizontalPadding(double zoom);
int getEditorVerticalPadding(double zoom);

double getLowResRatioX();
double getLowResRatioY();
double getLowResRatioFit();
double getLowResRatioStretch();
int getLowResXOffset();
int getLowResYOffset();

}  // namespace RenderDimensions
