/*
 * Lets a signed-in player buy from the test server and ask it about friends. Requests are answered
 * through callbacks while pass() lets time go by, so each check comes after it.
 */
#include "economy/monetization_manager.h"
#include "server/dedazir_transfer.h"
#include "server/server_test.h"
#include "server/shared_constants.h"

namespace {

struct TownTest : ServerTest {
    // The server's game and the player's catalogue read the same prices, so that both sides agree
    // on what a purchase costs.
    TownTest() {
        const Xml prices = Xml::parse(Files::readNow("server/monetization.xml").bytes);
        network.game.readPrices(prices);
        catalogue->initializeMonetizationManager(prices);
        engine->install(catalogue);
    }
    const Ref<MonetizationManager> catalogue = make<MonetizationManager>();
};

TEST_F(TownTest, WhoHasComeSomeWayCanBuyTheRestOfTheFamily) {
    signIn("100003");
    for (const char* member : {"sis_unlock", "gpop_unlock"}) {
        bool isBought = false;
        DedazirTransfer::getInstance().purchaseBundle(
            [&](bool ok) { isBought = ok; }, Ref<MonetizationObject>(catalogue->getObjectByType(member)));
        pass(20);
        EXPECT_TRUE(isBought) << member;
    }
}

TEST_F(TownTest, KnowsFriendsWhoHaveNothingYet) {
    signIn(ANA);
    ServerComm::getInstance().getVariable(SharedConstants::PLAYER_DATA_CATEGORY, "numHearts", note("hearts"));
    pass(30);
    signIn(ZOE);
    ServerComm::getInstance().getFriendsExt(SharedConstants::FRIENDS_DATA_CATEGORY, note("friends"));
    pass(30);
    // Both answers have to arrive, in the order asked; the exclamation mark belongs to the first
    // one alone.
    EXPECT_EQ(diary, "hearts! friends ");
}

}  // namespace
