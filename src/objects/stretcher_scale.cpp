/*
 * Shows the share left of the bar as the vertical scale of its animation object, which
 * initialize() gives the "flame" event.
 */
#include "objects/stretcher_scale.h"

#include "animation/anim_engine.h"
#include "world/render_entity.h"

void StretcherScale::initialize() {
    Stretcher::initialize();
    AnimEngine::getInstance().setAnimObjectEvent(renderEntity()->m_animEngineObject.get(), "flame");
}

void StretcherScale::showWithdrawn() {
    AnimEngineObject* flame = renderEntity()->m_animEngineObject.get();
    if (!flame) return;
    flame->SetScaleY(shareLeft());
    flame->ApplyScale();
}
