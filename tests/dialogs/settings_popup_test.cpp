#include "dialogs/settings_popup.h"

#include "dialogs/shops_on_stage.h"
#include "engine/loc_manager.h"

namespace {

struct SettingsTest : ShopsOnStage {
    SettingsTest() {
        LocManager::getInstance().initialize();
        pass(300);
        progress.setLanguageSettings("english");
        LocManager::getInstance().loadLanguage("english");
    }

    const std::vector<LanguageList::Language>& languages() {
        return as<LanguageList>(popups->getPopup(PopupManager::POPUP_SETTINGS)->scrollElement())->languages();
    }
    std::string ticked() {
        std::string names;
        for (const auto& [name, button] : languages()) {
            if (button->findImageObject("addfriend_checkmark")->visible()) names += name + " ";
        }
        return names;
    }
    void choose(const std::string& language) {
        for (const auto& [name, button] : languages()) {
            if (name == language) button->doUIButtonAction();
        }
    }
};

TEST_F(SettingsTest, TheGameSpeaksAnotherLanguageOnceItIsApplied) {
    const LocManager& texts = LocManager::getInstance();
    Popup& popup = show(PopupManager::POPUP_SETTINGS);
    EXPECT_EQ(ticked(), "english ");
    choose("german");
    EXPECT_EQ(ticked(), "german ");
    EXPECT_EQ(texts.currentLanguage(), "english");

    popups->hidePopup();  // thinks better of it
    show(PopupManager::POPUP_SETTINGS);
    EXPECT_EQ(ticked(), "english ");

    choose("german");
    popup.findButton("settings_apply")->doUIButtonAction();
    EXPECT_EQ(texts.currentLanguage(), "german");
    EXPECT_EQ(progress.getLanguageSettings(), "german");
    EXPECT_EQ(popup.findTextObject("txt_SettingsLanguage")->getText(), "Sprache");
}

}  // namespace
