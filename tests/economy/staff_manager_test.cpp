/*
 * Checks who holds the places of a staff blocker and when it counts as complete. The fixture
 * builds a blocker and the default staff; the tests then fill places, restart and read the
 * blocker's list. StaffManager is a singleton that outlives a test, so it is cleared at each start
 * and again at the end.
 */
#include "economy/staff_manager.h"

#include "economy/monetization_manager.h"
#include "economy/new_player.h"

namespace {

using Staff = std::vector<std::string>;

struct StaffManagerTest : NewPlayer {
    StaffManagerTest() {
        const auto shop = make<MonetizationManager>();
        // The one bundle costs 4 Dedazir, so a player with 5 can pay and one with 3 cannot.
        shop->initializeMonetizationManager(Xml::parse(R"(<monetization><purchase>
            <bundle id="0" type="staff_blocker_unlock2"><item name="Dedazir" diff="-4"/></bundle>
            </purchase></monetization>)"));
        engine->install(shop);
        start();
    }
    ~StaffManagerTest() override { staff.clear(); }

    void start(int friends = 2) {
        staff.clear();
        blocker = staff.createStaffBlocker(15, 1, friends, "goat");
        staff.createDefaultStaffMembers();
    }

    StaffManager& staff = StaffManager::getInstance();
    Ref<StaffBlocker> blocker;
};

TEST_F(StaffManagerTest, LetsTheFamilyFillThePlacesThatAskForNoFriend) {
    EXPECT_EQ(blocker->staffList(), (Staff{"dad", "mom", "gpop"}));
    start(5);
    EXPECT_EQ(blocker->staffList(), Staff{});

    // Three friends leave two family places. The second ann and mom, who is already in, take none;
    // ann, ben and cid fill the rest, so dan finds no room.
    start(3);
    for (const char* id : {"ann", "ann", "ben", "mom", "cid", "dan"})
        staff.fillStaffPosition(id, "goat", 1000);
    EXPECT_EQ(blocker->staffList(), (Staff{"dad", "mom", "ann", "ben", "cid"}));
    EXPECT_TRUE(staff.isNewStaffing());
}

TEST_F(StaffManagerTest, KeepsWhoWasPaidForAfterARestart) {
    staff.fillPaidStaffPosition("bros", "goat");
    start();
    EXPECT_EQ(blocker->staffList(), (Staff{"dad", "mom", "gpop", "bros"}));
}

TEST_F(StaffManagerTest, SendsTheWholeFamilyToWhoCanNeitherAskNorPay) {
    staff.helpStaffBlocker("goat");
    EXPECT_FALSE(blocker->checkStaffComplete());  // 5 Dedazir are enough
    saved.setDedazir(3);
    staff.helpStaffBlocker("goat");
    EXPECT_TRUE(blocker->checkStaffComplete());
}

TEST_F(StaffManagerTest, LeavesBlockersAloneThatHaveBeenPassed) {
    staff.fillStaffPosition("ann", "goat", 1000);
    EXPECT_TRUE(staff.isNewStaffing());
    saved.unlockLevel(1, 15);
    EXPECT_FALSE(staff.isNewStaffing()) << "nobody pushes there any more";
    start();
    EXPECT_EQ(blocker->staffList(), Staff{});
}

}  // namespace
