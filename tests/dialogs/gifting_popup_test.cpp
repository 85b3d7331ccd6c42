#include "dialogs/gifting_popup.h"

#include "dialogs/gifting_list.h"
#include "dialogs/shops_on_stage.h"
#include "economy/daily_reward_manager.h"
#include "economy/gifting_manager.h"

namespace {

struct GiftingPopupTest : ShopsOnStage {
    GiftingPopupTest() {
        GiftingManager::getInstance().clearGifts();  // of other tests
        GiftingManager::getInstance().createGiftTable(Xml::parse(
            R"(<tables><loot_table ID="gift"><loot_box probability="100"><loot type="energy" amount="1"/></loot_box>
            </loot_table></tables>)"));
        engine->install(rewards);
        rewards->loadLootTables(packaged("data/loot_tables.xml"));
        progress.setNumberTimePlayed(9);
        progress.setEnergy(0);
        progress.setHearts(0);
    }
    ~GiftingPopupTest() override {
        GiftingManager::getInstance().clearGifts();
        progress.setDailyGiftedEnergyCount(0);
    }

    const Ref<DailyRewardManager> rewards = make<DailyRewardManager>();
    GiftingPopup* popup = as<GiftingPopup>(popups->getPopup(PopupManager::POPUP_GIFTING));
};

TEST_F(GiftingPopupTest, GivesThePresentOfTheDayOnce) {
    progress.setDailyRewardLevel(2);
    progress.setDailyRewardDateTime(double(Clock::sinceEpoch()) - GombleEngine::ONE_DAY);
    show(PopupManager::POPUP_GIFTING);
    EXPECT_EQ(progress.getEnergy(), 2);  // the third day's
    EXPECT_EQ(popup->findTextObject("daily_text_3")->getText(), "+2");
    EXPECT_FALSE(popup->findTextObject("daily_text_2")->visible());
    EXPECT_TRUE(popup->findTextObject("no_gifts")->visible());
    popups->hidePopup();
    show(PopupManager::POPUP_GIFTING);
    EXPECT_EQ(progress.getEnergy(), 2);
}

TEST_F(GiftingPopupTest, TurnsEnergyIntoHeartsAfterFiveADay) {
    progress.setDailyRewardDateTime(double(Clock::sinceEpoch()));
    for (int i = 0; i < 7; ++i) GiftingManager::getInstance().receiveGift("1001", "0", i);
    show(PopupManager::POPUP_GIFTING);
    EXPECT_EQ(popup->list()->numElements(), 7);
    for (const int gift : {0, 0, 1, 2, 3, 4, 5}) popup->list()->updateOpenedGift(gift);
    EXPECT_EQ(progress.getEnergy(), 5) << "and a gift opens once";
    EXPECT_EQ(progress.getHearts(), 1);
    Clock::advance(GombleEngine::ONE_DAY + 1);
    popup->list()->updateOpenedGift(6);
    EXPECT_EQ(progress.getEnergy(), 6);
}

}  // namespace
