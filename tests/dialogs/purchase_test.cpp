#include "dialogs/purchase.h"

#include "economy/monetization_manager.h"
#include "fake_popups.h"
#include "platform/app.h"
#include "player/saved_game.h"
#include "saves_folder.h"
#include "server/server_test.h"
#include "server/shared_constants.h"

namespace {

// A player with 20 Dedazir on the game server, and magnets for 3.
struct PurchaseTest : ServerTest {
    PurchaseTest() {
        const Xml prices = Xml::parse(Files::readNow("server/monetization.xml").bytes);
        network.game.readPrices(prices);
        catalogue->initializeMonetizationManager(prices);
        engine->install(catalogue);
        engine->install<PopupManager>(popups);
        engine->install(make<NetworkManager>(std::vector<std::string>{"http://network.invalid/login"}));
        engine->EngineNetworkManager()->start();
        start(ANA);
        pass(30);
        EXPECT_EQ(game.getDedazir(), 20);
        game.setMagnetAbility(0);
    }
    void pressBuy() {
        buy({.entry = Ref<MonetizationObject>(forSale("magnet_pack_1")),
             .give = [this] { game.addMagnetAbility(3); }});
    }
    void buyMagnets() {
        pressBuy();
        pass(320);
    }

    App app{App::Settings{}};  // the busy sign has its place on it
    SavesFolder folder;
    const Ref<MonetizationManager> catalogue = make<MonetizationManager>();
    const Ref<FakePopups> popups = make<FakePopups>();
    SavedGame& game = SavedGame::getInstance();
};

TEST_F(PurchaseTest, WhoHasLostOnlyTheGameServerBuysHereAndTheServerHearsOfItLater) {
    Login::getInstance().onConnectionLost();
    ASSERT_TRUE(SocialNetwork::isConnectedToFacebook());
    buyMagnets();
    EXPECT_EQ(popups->diary, "");
    for (const char* when : {"alone", "signed in again"}) {
        SCOPED_TRACE(when);
        EXPECT_EQ(game.getDedazir(), 17);
        EXPECT_EQ(game.getMagnetAbility(), 3);
        start(ANA);
        DataLayer::getInstance().save();
        pass(30);
    }
    EXPECT_EQ(network.state["players"][ANA]["counters"][SharedConstants::PREMIUM_CURRENCY], 17);
}

TEST_F(PurchaseTest, WhoLosesTheServerWhilePayingHasntTooLittle) {
    faults = {{"PurchaseCmd", StandIn::Fault::Lost}};
    buyMagnets();
    EXPECT_FALSE(Login::getInstance().isConnected());
    EXPECT_EQ(popups->diary, "");
    EXPECT_EQ(game.getDedazir(), 20);
}

// A popup about the line may lie over the busy sign meanwhile, and free the buttons.
TEST_F(PurchaseTest, WhoPressesAgainBeforeTheAnswerPaysOnce) {
    pressBuy();
    buyMagnets();
    EXPECT_EQ(game.getDedazir(), 17);
    EXPECT_EQ(game.getMagnetAbility(), 3);
    buyMagnets();
    EXPECT_EQ(game.getDedazir(), 14);
}

}  // namespace
