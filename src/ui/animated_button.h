#pragma once

#include "assets/clip.h"
#include "ui/ui_button.h"

// A button whose picture may be a clip: one with "animated" in its name gets the
// clip of that name, at rest, as soon as its frames are there.
class AnimatedButton : public UIButton {
public:
    explicit AnimatedButton(const Xml& node);

    Clip* movieClip() const { return _movieClip.get(); }  // null until it is there

    void cleanUp() override;

protected:
    virtual void afterComplete() {}  // the clip has just been added

private:
    void onComplete(Event& event);

    Ref<Clip> _loadingClip;
    Ref<Clip> _movieClip;
};
