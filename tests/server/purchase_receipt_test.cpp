/*
 * Buys goods over a line that loses, delays, cuts or refuses packets, and checks that no Dedazir
 * vanishes or appears. The measure is a sum: Dedazir held plus the price of the goods owned must
 * equal what the player began with. buy() asks the server or books the purchase locally, pass()
 * lets time and answers run, and start() drops the connection and loads the progress again from a
 * device's folder and the server. A check after start() therefore covers what was stored, and not
 * just what the running game believed.
 */
#include "economy/monetization_manager.h"
#include "fake_popups.h"
#include "platform/random.h"
#include "player/saved_game.h"
#include "saves_folder.h"
#include "server/data_layer.h"
#include "server/dedazir_transfer.h"
#include "server/server_test.h"
#include "server/shared_constants.h"

namespace {

using StandIn::Fault;

// A player who buys charges, which the game server gives, and gates, which the game opens. A charge costs one
// Dedazir, a gate ten.
struct PurchaseReceiptTest : ServerTest {
    static constexpr int WEALTH = 10'000;

    // Server and catalogue read the same parsed prices, so both sides reckon a purchase alike. The
    // network manager has to be installed and started before signIn(), which hands it to the
    // social network.
    PurchaseReceiptTest() {
        const Xml prices = Xml::parse(Files::readNow("server/monetization.xml").bytes);
        network.game.readPrices(prices);
        catalogue->initializeMonetizationManager(prices);
        engine->install(catalogue);
        engine->install<PopupManager>(make<FakePopups>());
        engine->install(make<NetworkManager>(std::vector<std::string>{"http://network.invalid/login"}));
        engine->EngineNetworkManager()->start();
        signIn(ANA);
        newPlayer();
    }
    // Gives the server a fresh balance and empties both device folders before start() loads from
    // them. The goods are zeroed after that load and then saved, so that a later start() finds
    // zero too.
    void newPlayer() {
        nlohmann::json& player = network.state["players"][ANA];
        player["variables"].clear();
        balance() = WEALTH;
        for (const char* device : {"phone", "tablet"}) {
            std::filesystem::remove_all(folder.path + "/" + device);
            std::filesystem::create_directories(folder.path + "/" + device);
        }
        start("phone");
        game.setMagnetAbility(0);
        game.setStoryNodePosition(0);
        data.save();
        pass(30);
    }

    // As after a power cut: nobody hears of what was under way.
    void start(const std::string& device) {
        // The progress file is copied before the disconnect and the resets and put back after
        // them, so anything these steps write to it is undone. It goes back before setFolder(),
        // into the folder it came from.
        Storage::finish();
        const std::string file = Storage::read(DataLayer::PROGRESS_FILE);
        Login::getInstance().manualDisconnect();
        CommState::getInstance().reset();
        Loop::clear();
        if (!file.empty()) Storage::write(DataLayer::PROGRESS_FILE, file);
        Storage::setFolder(folder.path + "/" + device);
        CommState::getInstance().reset();
        signInAgain();
    }
    void signInAgain() {
        Login::getInstance().manualDisconnect();
        // A fault can strike the sign-in itself, hence the loop. It has no limit, so the faults in
        // force must let an attempt through sooner or later.
        while (!Login::getInstance().isConnected()) {
            askToSignIn(ANA);
            pass(3);
        }
        data.load();
        pass(30);
    }
    // With premium currency the server decides and onAnswer runs later, so the lambda holds its
    // own copy of type. Otherwise the price is taken and the goods are given here, and
    // onAnswer(true) follows at once. A refusal also clears isWaiting, or awaitAnswer() would
    // never return.
    void buy(const std::string& type) {
        const Ref<MonetizationObject> bundle = catalogue->getObjectByType(type);
        const auto onAnswer = [this, type](bool isBought) {
            isWaiting = false;
            if (!isBought) return;
            if (type == "end_gate") game.setStoryNodePosition(game.getStoryNodePosition() + 1);
            data.save();
        };
        // Set before purchaseBundle() is called, so that an answer given during that call would
        // not be overwritten.
        isWaiting = DedazirTransfer::getInstance().isUsingPremiumCurrency();
        if (isWaiting) return DedazirTransfer::getInstance().purchaseBundle(onAnswer, bundle);
        game.removeDedazir(int(bundle->cost));
        game.addMagnetAbility(bundle->amount);
        onAnswer(true);
    }
    // Nobody can press anything meanwhile.
    void awaitAnswer() {
        while (isWaiting) pass(10);
    }
    // A reference into the server's own state: assigning to it changes what the server believes,
    // without the game hearing of it.
    nlohmann::json& balance() {
        return network.state["players"][ANA]["counters"][SharedConstants::PREMIUM_CURRENCY];
    }
    // The goods in Dedazir: 3 charges and 2 opened gates make 3 + 10 * 2 = 23.
    int goods() const { return game.getMagnetAbility() + 10 * game.getStoryNodePosition(); }

    SavesFolder folder;
    const Ref<MonetizationManager> catalogue = make<MonetizationManager>();
    DataLayer& data = DataLayer::getInstance();
    SavedGame& game = SavedGame::getInstance();
    bool isWaiting = false;
};

// Either outcome of a gate is fine, 10,000 Dedazir without it or 9,990 with it; 9,990 without it
// is a loss. The phone still has its progress file, while the tablet's folder is empty and the
// server alone can tell it what happened. The second purchase and the return to the phone show
// whether its older file upsets the sum.
TEST_F(PurchaseReceiptTest, WhoeverLosesTheAnswerHasTheGoodsOrTheDedazir) {
    for (const char* type : {"magnet_pack_1", "end_gate"}) {
        for (const Fault fault : {Fault::Lost, Fault::Unanswered, Fault::Short, Fault::Refused}) {
            for (const int ticks : {3, 400}) {  // until the game ends
                for (const char* next : {"phone", "tablet"}) {
                    SCOPED_TRACE(type + std::string(" fault ") + std::to_string(int(fault)) + " after " +
                                 std::to_string(ticks) + " on the " + next);
                    newPlayer();
                    faults = {{"PurchaseCmd", fault}};
                    buy(type);
                    pass(ticks);
                    start(next);
                    EXPECT_EQ(game.getDedazir() + goods(), WEALTH);
                    buy("magnet_pack_1");
                    pass(30);
                    start("phone");
                    EXPECT_EQ(game.getDedazir() + goods(), WEALTH);
                }
            }
        }
    }
}

// The failure of the old purchase must still reach its buyer, but must not close the connection
// opened since.
TEST_F(PurchaseReceiptTest, AnOldPurchaseThatFailsEndsNoNewSignIn) {
    faults = {{"PurchaseCmd", Fault::Lost}};
    buy("magnet_pack_1");
    pass(10);
    Login::getInstance().manualDisconnect();
    signIn(ANA);
    pass(3);
    EXPECT_FALSE(isWaiting);
    EXPECT_TRUE(Login::getInstance().isConnected());
}

// Dedazir alone is compared here: a refund of ten in each round for a price never taken would end
// at 10,030.
TEST_F(PurchaseReceiptTest, ARefusalThatHasNoNumberGivesNothingBack) {
    for (int i = 0; i < 3; ++i) {
        faults = {{"PurchaseCmd", Fault::Partly}};
        buy("end_gate");
        pass(30);
        EXPECT_TRUE(Login::getInstance().isConnected());
        start("phone");
    }
    EXPECT_EQ(game.getDedazir(), WEALTH);
}

TEST_F(PurchaseReceiptTest, WhoWasRefusedForWantOfDedazirGetsNoneBack) {
    for (const int left : {0, 9}) {
        SCOPED_TRACE(left);
        newPlayer();
        // The game has already loaded 10,000 and so still tries to buy. Nine is the most that
        // can't pay for a gate; a mistaken refund would make it 19.
        balance() = left;  // another program has spent the rest
        faults = {{"PurchaseCmd", Fault::Unanswered}};
        buy("end_gate");
        awaitAnswer();
        start("tablet");
        EXPECT_EQ(game.getDedazir(), left);
    }
}

TEST_F(PurchaseReceiptTest, HalfACopyOfTheProgressLeavesTheDedazirHere) {
    Login::getInstance().manualDisconnect();
    // These five exist on the phone alone, as the game is signed out. The load that breaks off at
    // the levels must not replace them with the server's balance.
    game.addDedazir(5);
    data.save();
    faults = {{"GetLevelsCmd", Fault::Refused}};
    start("phone");
    EXPECT_FALSE(Login::getInstance().isConnected());
    buy("end_gate");
    awaitAnswer();
    start("phone");
    EXPECT_EQ(game.getDedazir() + goods(), WEALTH + 5);
}

TEST_F(PurchaseReceiptTest, DedazirThatTheServerRefusesOnceComesWithTheNextSave) {
    game.addDedazir(5);
    faults = {{"IncConcurrentVarCmd", Fault::Partly}};
    // The first save meets the fault, which is then used up. The second must send the five again,
    // and once: 10,005, neither 10,000 nor 10,010.
    for (int i = 0; i < 2; ++i) {
        data.save();
        pass(30);
    }
    EXPECT_EQ(balance(), WEALTH + 5);
    start("phone");
    EXPECT_EQ(game.getDedazir(), WEALTH + 5);
}

TEST_F(PurchaseReceiptTest, ATerribleLineCostsNothing) {
    Random random{5};
    bool isBadLine = true;
    network.faultOf = [&](const std::string&) {
        return isBadLine && random.uniform() < 0.2 ? Fault(random.between(1, int(Fault::Partly)))
                                                   : Fault::None;
    };
    for (int i = 0; i < 150; ++i) {
        buy(random.between(0, 3) ? "magnet_pack_1" : "end_gate");
        pass(random.between(0, 12));
        game.setHearts(i);
        data.save();
        // The list is swapped for an empty one first, so an answer that turns up late during this
        // loop waits for the next round and doesn't disturb the iteration.
        for (const std::string& answer : std::exchange(lateAnswers, {}))
            CommState::getInstance().onAnswer(PacketResponse::parse(answer));
        if (random.between(0, 5)) awaitAnswer();
        // The line is good while the books are settled, so that the restart and the sign-in can
        // finish before the sum is compared.
        isBadLine = false;
        if (isWaiting) start("phone");
        if (!Login::getInstance().isConnected()) signInAgain();
        ASSERT_EQ(game.getDedazir() + goods(), WEALTH) << i;
        isBadLine = true;
    }
    // With no goods bought the sum would hold trivially, so enough purchases must have gone
    // through.
    EXPECT_GT(goods(), 100);
}

}  // namespace
