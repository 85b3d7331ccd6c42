#include "dialogs/shops_on_stage.h"

namespace {

struct ShopsTest : ShopsOnStage {
    // All that can be bought here.
    std::string stocks() const {
        std::string all = std::to_string(progress.getEnergy());
        for (const FamilyAbility& ability : ABILITIES) all += " " + std::to_string(ability.charges());
        return all;
    }
};

TEST_F(ShopsTest, TakeThePriceThatTheyShow) {
    struct Shop {
        const char* id;
        ActionArgs args;
        const char* row;  // of its names
        int rows;
    };
    std::vector<Shop> shops = {{PopupManager::POPUP_ADD_ENERGY, {}, "energy", 3}};
    for (const FamilyAbility& ability : ABILITIES) {
        shops.push_back({PopupManager::POPUP_ADD_ABILITY, {ability.name}, "ability", 3});
        shops.push_back({PopupManager::POPUP_ADD_ABILITY, {ability.name}, "ability_bundle", 0});
    }
    for (const Shop& shop : shops) {
        for (int row = std::min(shop.rows, 1); row <= shop.rows; ++row) {
            const std::string number = shop.rows ? std::to_string(row) : "";
            SCOPED_TRACE(std::string(shop.args.empty() ? "" : shop.args[0].text()) + " " + shop.row + number);
            Popup& popup = show(shop.id, shop.args);
            const int price = std::stoi(
                popup.findTextObject("txt_add_" + std::string(shop.row) + "_cost" + number)->getText());
            PopupButton* button = popup.findButton("ui_popup_button_buy_" + std::string(shop.row) + number);

            progress.setDedazir(price - 1);
            const std::string before = stocks();
            press(button);
            EXPECT_EQ(progress.getDedazir(), price - 1);
            EXPECT_EQ(stocks(), before);
            ASSERT_TRUE(popups->isShowing(PopupManager::POPUP_ADD_DEDAZIR)) << "offered over the shop";
            popups->hidePopup();
            EXPECT_TRUE(popups->isShowing(shop.id));

            progress.setDedazir(price);
            press(button);
            EXPECT_EQ(progress.getDedazir(), 0);
            EXPECT_NE(stocks(), before);
            EXPECT_FALSE(popups->isPopupShown());
        }
    }
}

TEST_F(ShopsTest, GiveTheAbilityThatTheyShowed) {
    for (const FamilyAbility& ability : ABILITIES) {
        const int before = ability.charges();
        Popup& popup = show(PopupManager::POPUP_ADD_ABILITY, {ability.name});
        const std::string amount = popup.findTextObject("txt_add_ability_amount2")->getText();
        progress.setDedazir(100);
        press(popup.findButton("ui_popup_button_buy_ability2"));
        EXPECT_EQ("+" + std::to_string(ability.charges() - before), amount) << ability.name;
    }
}

TEST_F(ShopsTest, TradeHeartsForEnergy) {
    progress.setEnergy(0);
    progress.setHearts(9);
    PopupButton* trade = show(PopupManager::POPUP_ADD_ENERGY).findButton("ui_popup_button_trade_hearts");
    press(trade);
    EXPECT_TRUE(popups->isShowing(PopupManager::POPUP_NOT_ENOUGH_HEARTS));
    popups->hidePopup();
    progress.setHearts(10);
    press(trade);
    EXPECT_EQ(progress.getHearts(), 0);
    EXPECT_EQ(progress.getEnergy(), 1);
}

TEST_F(ShopsTest, CreditMoneyOnlyOnceItIsPaid) {
    progress.setDedazir(5);
    const auto buyFirst = [&] {
        press(show(PopupManager::POPUP_ADD_DEDAZIR).findButton("ui_popup_button_buy_dedazir1"));
    };
    buyFirst();
    EXPECT_EQ(progress.getDedazir(), 5) << "there is no store here";
    popups->hidePopup();

    MonetizationManager::Answer answer;
    catalogue->setStore([&](const std::string& id, MonetizationManager::Answer done) {
        EXPECT_EQ(id, "mubos.gomble.pack1");
        answer = done;
    });
    buyFirst();
    EXPECT_EQ(progress.getDedazir(), 5);
    answer(true);
    EXPECT_EQ(progress.getDedazir(), 20);
    EXPECT_FALSE(popups->isPopupShown());
}

}  // namespace
