#pragma once

#include "popups/popup.h"
#include "ui/scrollable_element.h"

// Every language by its own name, the player's with a tick.
class LanguageList final : public ScrollableElement {
public:
    using ScrollableElement::ScrollableElement;

    struct Language {
        std::string name;  // "german"
        Ref<UIButton> button;
        void tick(bool chosen) const;
    };
    const std::vector<Language>& languages() const { return _languages; }

private:
    void createFromTemplate() override;

    std::vector<Language> _languages;
};

// Sound, music, the social network and the language. A language that was chosen and not
// applied is forgotten.
class SettingsPopup final : public Popup {
public:
    using Popup::Popup;

    void onDisplay() override;
    void toggleButton(const UIButton* button);  // chooses its language
    void executeSettings();                     // the game speaks it from now on

protected:
    Ref<ScrollableElement> createList(const Xml& node, bool horizontal, bool vertical) const override;

private:
    LanguageList* list() const;

    std::string _chosen;
};
