#include "dialogs/shops_on_stage.h"
#include "dialogs/staff_blocker_popup.h"
#include "economy/family.h"
#include "economy/staff_manager.h"

namespace {

// Dad and mom stand behind a blocker already, and so does a friend, where gpop would.
struct StaffBlockerTest : ShopsOnStage {
    StaffBlockerTest() {
        StaffManager& staff = StaffManager::getInstance();
        staff.clear();
        blocker = staff.createStaffBlocker(15, 1, 2, "cactus");
        for (const char* id : {"mom", "1001", "dad"}) blocker->addStaff(id);
        popup->setBlockerNode(node.get());
    }
    ~StaffBlockerTest() override { StaffManager::getInstance().clear(); }

    PopupButton* buyButton(int place) {
        return popup->findButton("ui_popup_button_buy_friend" + std::to_string(place));
    }
    // The members that can be bought.
    std::string offered() {
        std::string names;
        for (int place = 0; place < StaffBlockerPopup::MAX_STAFF; ++place) {
            if (buyButton(place)->visible()) names += std::string(FAMILY[place]) + " ";
        }
        return names;
    }

    Ref<StaffBlocker> blocker;
    const Ref<BlockerNode> node = make<BlockerNode>(Xml::parse(
        "<Node TYPE='blocker_staff' ID='cactus'><Button><name>b</name><action>15</action></Button></Node>"));
    StaffBlockerPopup* popup = as<StaffBlockerPopup>(popups->getPopup(PopupManager::POPUP_STAFF_BLOCKER));
};

TEST_F(StaffBlockerTest, SellsThePlacesThatAreFree) {
    progress.setDedazir(4);  // or the family helps out
    show(PopupManager::POPUP_STAFF_BLOCKER);
    EXPECT_EQ(offered(), "sis bros ");
    PopupButton* all = popup->findButton("ui_popup_button_skipall");
    EXPECT_EQ(all->findTextObject("txt_price")->getText(), "4");

    press(buyButton(3));
    EXPECT_EQ(progress.getDedazir(), 2);
    EXPECT_EQ(offered(), "bros ");
    EXPECT_EQ(all->findTextObject("txt_price")->getText(), "2");
    EXPECT_FALSE(popup->findButton("ui_popup_button_cheer")->visible());

    press(all);
    EXPECT_EQ(progress.getDedazir(), 0);
    EXPECT_TRUE(blocker->checkStaffComplete());
    EXPECT_TRUE(popup->findButton("ui_popup_button_cheer")->visible());
    EXPECT_FALSE(all->visible());
}

TEST_F(StaffBlockerTest, WaitsForWhoHasBeenAskedUntilHeComes) {
    progress.setDedazir(4);
    const auto isPale = [&](int place) {
        return popup->findImageObject("ui_popup_image_staff" + std::to_string(place))->alpha() < 1;
    };
    StaffManager& staff = StaffManager::getInstance();
    staff.askStaffing("1002", "cactus", "");
    staff.askStaffing("1003", "urchin", "");
    show(PopupManager::POPUP_STAFF_BLOCKER);
    EXPECT_TRUE(isPale(3));
    EXPECT_FALSE(isPale(4));
    EXPECT_EQ(offered(), "sis bros ") << "nobody has come yet";

    blocker->addStaff("1002");
    popup->updateElements();
    EXPECT_FALSE(isPale(3));
    EXPECT_EQ(offered(), "bros ");

    staff.askStaffing("1004", "cactus", "");
    staff.clear();
    EXPECT_TRUE(staff.awaitedAt(*blocker).empty()) << "another player has asked nobody";
}

TEST_F(StaffBlockerTest, TakesNothingFromWhoHasTooLittle) {
    progress.setDedazir(4);
    show(PopupManager::POPUP_STAFF_BLOCKER);
    progress.setDedazir(3);
    press(popup->findButton("ui_popup_button_skipall"));
    EXPECT_TRUE(popups->isShowing(PopupManager::POPUP_ADD_DEDAZIR));
    EXPECT_EQ(progress.getDedazir(), 3);
    EXPECT_EQ(blocker->staffList().size(), 3u);
}

TEST_F(StaffBlockerTest, HasTheFamilyThereForWhoCanNeitherAskNorPay) {
    progress.setDedazir(3);
    show(PopupManager::POPUP_STAFF_BLOCKER);
    EXPECT_EQ(offered(), "");
    EXPECT_TRUE(popup->findButton("ui_popup_button_cheer")->visible());
    EXPECT_EQ(progress.getDedazir(), 3);
}

}  // namespace
