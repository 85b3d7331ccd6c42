/*
 * Builds a HUD button from its XML node, with texts, arguments and the name of an action, and when
 * pressed has that action carried out on the one menu HUD.
 */
#include "board/menu_hud_button.h"

#include "board/menu_hud.h"
#include "engine/gomble_engine.h"
#include "platform/find_named.h"
#include "ui/text_objects.h"

MenuHUDButton::MenuHUDButton(const Xml& node) : UIButton(node) {
    for (const Xml& text : node.child("ButtonTextFields").children("text")) {
        _buttonTextFields.push_back(createTextObject(text));
        addChild(_buttonTextFields.back());
    }
    for (const Xml& argument : node.children("arg")) actionArgs().emplace_back(argument.attribute("VALUE"));
    _actionFunction = node.text("action");
}

void MenuHUDButton::doUIButtonAction() {
    // A node without an action makes a button that does nothing.
    if (!_actionFunction.empty()) callActionOf(GombleEngine::sMenuHud.get());
}

UIObjectSubType_Text* MenuHUDButton::findTextObject(const std::string& name) const {
    return findNamed(_buttonTextFields, name);
}
