/*
 * Carries a press from the click to the action and the closing of the popup. onClick checks
 * whether the press counts, holds back the popup manager's requests and starts the feedback;
 * doUIButtonAction ends the hold, calls the action by name and then dismisses the popup if the
 * definition says so.
 */
#include "popups/popup_button.h"

#include "engine/gomble_engine.h"
#include "platform/find_named.h"
#include "platform/log.h"
#include "popups/popup_manager.h"
#include "ui/text_objects.h"
#include "ui/ui_object_library.h"

#include <algorithm>

PopupButton::PopupButton(const Xml& definition)
    : AnimatedButton(definition), _closePopup(definition.isTrue("closePopup")) {
    for (const Xml& text : definition.child("ButtonTextFields").children("text")) {
        _textObjects.push_back(createTextObject(text));
        addChild(_textObjects.back());
    }
    // Place 0 of the list belongs to the button, so the arguments from the data begin at 1.
    for (const Xml& arg : definition.children("arg")) actionArgs().emplace_back(arg.attribute("VALUE"));
}

void PopupButton::onClick(Event&) {
    const bool isHeard = engine().inputEnabled() || isInputException();
    // The exception only gets past the disabled input of the engine; a button that takes no mouse
    // stays deaf.
    if (!isHeard || !mouseEnabled()) return;
    removeTooltipListeners();
    playOnClickSound();
    // The counterpart is endHold in doUIButtonAction.
    if (PopupManager* popups = engine().EnginePopupManager()) popups->holdRequests();
    animateUIButtonFeedback();
}

bool PopupButton::isInputException() const {
    using namespace UIObjectLibrary;
    static constexpr const char* NAMES[] = {
        FACEBOOK_POPUP_CLOSE,    SERVER_POPUP_CLOSE,        USERNAME_CHANGE_CONTINUE,
        USERNAME_CHANGE_CANCEL,  PRE_FACEBOOK_BUTTON_CLOSE, PRE_FACEBOOK_BUTTON_GREEN,
        PRE_FACEBOOK_BUTTON_RED,
    };
    return std::ranges::any_of(NAMES, [this](const char* exception) { return name() == exception; });
}

void PopupButton::doUIButtonAction() {
    // Puts back what onClick took away, before the return below can skip it.
    addTooltipListeners();
    const Ref<PopupManager> popups = engine().EnginePopupManager();
    if (!popups) return;
    popups->endHold();
    const Ref<Popup> popup = popups->popupOf(*this);  // its action may bring another one
    if (!_actionFunction.empty()) {
        // Works on a copy, or the button added at the end would pile up with each press. One data
        // argument "5" gives: button, "5", button.
        ActionArgs args = actionArgs();
        args[0] = this;
        args.emplace_back(this);
        if (!popups->callAction(_actionFunction, args))
            Log::warn("PopupButton", name() + " calls an action that isn't there: " + _actionFunction);
    }
    // Closes by the name found before the action ran, so a popup that the action brought up isn't
    // taken for this one.
    if (_closePopup && popup) popups->dismiss(popup->name());
}

UIObjectSubType_Text* PopupButton::findTextObject(const std::string& name) const {
    return findNamed(_textObjects, name);
}

void PopupButton::setActionArgs(ActionArgs values) {
    // Drops all but the button's place, so repeated calls replace the values.
    actionArgs().resize(1);
    actionArgs().insert(actionArgs().end(), values.begin(), values.end());
}

void PopupButton::playClip() {
    if (movieClip()) movieClip()->play();
}

void PopupButton::cleanUp() {
    for (const auto& text : _textObjects) text->cleanUp();
    _textObjects.clear();
    AnimatedButton::cleanUp();
}
