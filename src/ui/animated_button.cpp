/*
 * A button with "animated" in its name requests the clip of that name and adds it as a child once
 * it reports completion.
 */
#include "ui/animated_button.h"

#include "assets/asset_manager.h"
#include "engine/orvo_event_listener.h"

AnimatedButton::AnimatedButton(const Xml& node) : UIButton(node) {
    if (name().find("animated") == std::string::npos) return;
    mIsAnimated = true;
    _loadingClip = AssetManager::getInstance().importClip(name());
    if (_loadingClip) {
        OrvoEventListener::addEventListener(_loadingClip.get(), Event::COMPLETE,
                                            on<&AnimatedButton::onComplete>(this));
    }
}

void AnimatedButton::onComplete(Event&) {
    // Moving the reference keeps movieClip() null until the clip is ready, and leaves nothing
    // marked as loading.
    _movieClip = std::exchange(_loadingClip, nullptr);
    addChild(_movieClip);
    afterComplete();
}

void AnimatedButton::cleanUp() {
    _loadingClip.reset();
    _movieClip.reset();
    UIButton::cleanUp();
}
