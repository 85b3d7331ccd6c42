#pragma once

#include "platform/event.h"
#include "popups/popup.h"

// Knows which popups are up. The engine root has none until popups exist.
class PopupManager : public EventDispatcher {
public:
    // Whether a popup is shown or waits for its turn.
    virtual bool isPopupShown() const = 0;

    Ref<Popup> mCurrentPopup;       // the one that is shown
    Ref<Popup> mCurrentChildPopup;  // the one shown over it
};
