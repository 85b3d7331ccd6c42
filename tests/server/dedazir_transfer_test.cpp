/*
 * Checks purchases and balance requests in Dedazir through the simulated game server of
 * ServerTest. The constructor reads one price list and gives it both to the server's game and to
 * the installed catalogue, so that both sides charge the same. The helpers send a request, let the
 * simulation run and return what has arrived, while SavedGame shows what the player owns
 * afterwards.
 */
#include "server/dedazir_transfer.h"

#include "economy/monetization_manager.h"
#include "player/saved_game.h"
#include "server/server_test.h"
#include "server/shared_constants.h"

namespace {

struct DedazirTransferTest : ServerTest {
    DedazirTransferTest() {
        const Xml prices = Xml::parse(Files::readNow("server/monetization.xml").bytes);
        network.game.readPrices(prices);
        catalogue->initializeMonetizationManager(prices);
        engine->install(catalogue);
    }

    void haveOnServer(int dedazir) {
        // The amount is reached by a difference: with 2 on the server, haveOnServer(5) adds 3.
        ServerComm::getInstance().incrementConcurrentVariable(SharedConstants::PREMIUM_CURRENCY,
                                                              dedazir - balance());
        pass(20);
    }
    std::string buy(const std::string& type) {
        // This text remains if the callback isn't called within the wait, which tells silence from
        // a refusal.
        answered = "no answer";
        DedazirTransfer::getInstance().purchaseBundle(
            [this](bool ok) { answered = ok ? "bought" : "refused"; }, catalogue->getObjectByType(type));
        pass(20);
        return answered;
    }
    int balance() {
        // The local number is overwritten first, so that an old one can't pass for the server's
        // answer.
        progress.setDedazir(-1);
        DedazirTransfer::getInstance().getDedazir([](bool) {});
        pass(20);
        return progress.getDedazir();
    }

    const Ref<MonetizationManager> catalogue = make<MonetizationManager>();
    SavedGame& progress = SavedGame::getInstance();
    std::string answered;
};

TEST_F(DedazirTransferTest, BuysWhereTheBalanceIs) {
    EXPECT_EQ(buy("energy_pack_1"), "refused") << "not signed in";
    signIn(ANA);
    haveOnServer(5);
    progress.setEnergy(0);
    EXPECT_EQ(buy("energy_pack_1"), "bought");
    EXPECT_EQ(progress.getEnergy(), 5);
    // The pack costs 3, so 5 becomes 2, and that no longer pays for a second one.
    EXPECT_EQ(progress.getDedazir(), 2);
    EXPECT_EQ(buy("energy_pack_1"), "refused") << "too little is left";
    EXPECT_EQ(balance(), 2);
}

TEST_F(DedazirTransferTest, KeepsTheBalanceWhenTheServerFails) {
    signIn(ANA);
    progress.setDedazir(42);
    faults = {{"GetConcurrentVarCmd", StandIn::Fault::Lost}};
    // Counted, because the callback must come exactly once even when the answer is lost.
    int answers = 0;
    DedazirTransfer::getInstance().getDedazir([&](bool) { ++answers; });
    pass(400);
    EXPECT_EQ(progress.getDedazir(), 42);
    EXPECT_EQ(answers, 1);
}

}  // namespace
