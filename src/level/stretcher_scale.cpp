#include "level/stretcher_scale.h"

#include "level/render_entity.h"

void StretcherScale::initialize() {
    Stretcher::initialize();
    renderEntity()->animate("flame");
}

void StretcherScale::showWithdrawn() {
    AnimEngineObject* flame = renderEntity()->m_animEngineObject.get();
    if (!flame) return;
    flame->SetScaleY(shareLeft());
    flame->ApplyScale();
}
