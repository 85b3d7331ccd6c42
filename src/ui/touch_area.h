#pragma once

#include "ui/ui_object_sub_type_image.h"

class UIButton;

// An unseen rectangle that takes clicks for a button, mostly a larger one than the
// button's picture. It stands beside the button, in the same parent.
class TouchArea final : public UIObjectSubType_Image {
public:
    explicit TouchArea(UIButton* button);

    void setupFromXML(const Xml& node) override;

    void enableClick(bool enable);
    // Gives the click to the button; its target stays the touch area.
    void onClick(Event& event);

    // Whether it follows its button into and out of the button's parent by itself;
    // otherwise the UI object that takes the button takes it too.
    bool autoManageParenting() const { return _autoManageParenting; }

    // To the button's side again after the button has moved, if it is placed by it.
    void updatePosition();

    void cleanUp() override;

private:
    void onPress(Event& event);
    void onLetGo(Event& event);

    Weak<UIButton> _linkedButton;
    bool _besideButton = false;
    bool _autoManageParenting = true;
};
