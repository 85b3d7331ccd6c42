#include "dialogs/shops_on_stage.h"
#include "story/unlock_manager.h"

namespace {

TEST_F(ShopsOnStage, SellTheTableThatTheyShow) {
    const auto unlocks = make<UnlockManager>();
    unlocks->loadBundles(packaged("data/bundleData.xml"));
    unlocks->loadUnlockables();
    engine->install(unlocks);
    progress.setEditorThemeUnlock({false, false, false, false});
    for (int chapter = 1; chapter <= 4; ++chapter) {
        SCOPED_TRACE(chapter);
        Popup& popup = show(PopupManager::POPUP_BUY_THEME, {chapter});
        const int price = std::stoi(popup.findTextObject("txt_buy_theme_option_one_amount")->getText());
        progress.setDedazir(price);
        press(popup.findButton("ui_popup_button_buy_theme"));
        EXPECT_EQ(progress.getDedazir(), 0);
        EXPECT_TRUE(progress.getEditorThemeUnlock()[chapter - 1]);
        popups->hideAllPopups();
    }
    progress.setEditorThemeUnlock({false, false, false, false});
}

}  // namespace
