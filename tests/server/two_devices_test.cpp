#include "economy/daily_reward_manager.h"
#include "economy/gifting_manager.h"
#include "economy/heart_system.h"
#include "economy/monetization_manager.h"
#include "engine/file_event_library.h"
#include "fake_popups.h"
#include "platform/random.h"
#include "player/saved_game.h"
#include "saves_folder.h"
#include "server/data_layer.h"
#include "server/dedazir_transfer.h"
#include "server/gifting_transfer.h"
#include "server/server_test.h"
#include "server/shared_constants.h"

#include <cstdlib>

namespace {

using StandIn::Fault;

// One player with a phone and a tablet, of which one is on at a time.
struct TwoDevicesTest : ServerTest {
    static constexpr int WEALTH = 1000;

    TwoDevicesTest() {
        const Xml prices = Xml::parse(Files::readNow("server/monetization.xml").bytes);
        network.game.readPrices(prices);
        catalogue->initializeMonetizationManager(prices);
        engine->install(catalogue);
        engine->install<PopupManager>(make<FakePopups>());
        data.mEventDispatcher.addEventListener(FileEventLibrary::MAP_SAVED_EVENT,
                                               on<&Listener::hear>(saved.get()), false, 0, true);
        beginRoad();
    }
    ~TwoDevicesTest() override { GombleEngine::sHeartSystem = nullptr; }

    void beginRoad() {
        GombleEngine::sHeartSystem = make<HeartSystem>();
        GombleEngine::sHeartSystem->loadHeartData(Xml::parse("<hearts><cap>100000</cap></hearts>"));
        for (const char* name : {"phone", "tablet"}) {
            std::filesystem::remove_all(folder.path + "/" + name);
            std::filesystem::create_directories(folder.path + "/" + name);
        }
        isLineDown = false;
        nlohmann::json& player = network.state["players"][ANA];
        for (const char* kept : {"variables", "vectors", "levels", "scores"}) player[kept].clear();
        player["counters"] = {{SharedConstants::PREMIUM_CURRENCY, WEALTH}};
        signIn(ANA);
        take("tablet");
        take("phone");
    }

    struct Listener : Object {
        void hear(Event&) { ++count; }
        int count = 0;
    };

    // As after a power cut on the device before: nobody hears of what was under way there.
    void take(const std::string& name, bool isOnline = true) {
        Storage::finish();
        const std::string file = Storage::read(DataLayer::PROGRESS_FILE);
        Login::getInstance().giveUp();
        CommState::getInstance().reset();
        Loop::clear();
        if (!file.empty()) Storage::write(DataLayer::PROGRESS_FILE, file);
        Storage::setFolder(folder.path + "/" + name);
        Journal::getInstance().clear();
        data.mPersonalData = {};
        GiftingManager::getInstance().clearGifts();
        CommState::getInstance().reset();
        device = name;
        isWaiting = false;
        if (isOnline) {
            const std::string token = network.social.login(ANA);
            Login::getInstance().signInToServer(ANA, network.social.loginOf(token).signedRequest);
            pass(3);
            if (!Login::getInstance().isConnected()) Login::getInstance().giveUp();
        }
        data.load();
        pass(30);
        data.save();
        pass(30);
    }
    static bool isOnline() { return Login::getInstance().isConnected(); }

    void win(int level, int score) {
        game.saveGameScore(level / 30 + 1, level % 30 / 10 + 1, level % 30 + 1, 2, 20'000, score);
        data.save();
    }
    // Three charges cost three Dedazir, a gate ten. Both devices have gates of their own to open.
    void buy(bool isGate) {
        size_t act = device == "phone" ? 0 : 1;
        while (isGate && act < 12 && game.progress().acts[act].isCompleted) act += 2;
        if (isWaiting || act >= 12) return;
        const MonetizationObject* bundle = catalogue->getObjectByType(isGate ? "end_gate" : "magnet_pack_1");
        const auto open = [=, this] {
            if (isGate) game.progress().acts[act].isCompleted = true;
        };
        if (!isOnline()) {
            const DataLayer::Together together;
            game.removeDedazir(int(bundle->cost));
            if (!isGate) game.addMagnetAbility(bundle->amount);
            open();
            return data.save();
        }
        isWaiting = true;
        DedazirTransfer::getInstance().purchaseBundle(
            [=, this](bool isBought) {
                isWaiting = false;
                if (isBought) open();
                data.save();
            },
            Ref<MonetizationObject>(const_cast<MonetizationObject*>(bundle)));
    }
    int worth() {
        const auto gates = std::ranges::count_if(
            game.progress().acts, [](const MetagameData& act) { return act.isCompleted.value(); });
        return game.getDedazir() + game.getMagnetAbility() + 10 * int(gates);
    }
    bool build(const std::string& name) {
        const auto& shelf = game.getCustomMapPosition();
        game.setClickedSlotIndex(int(std::ranges::find(shelf, MapData::EMPTY) - shelf.begin()) + 1);
        game.saveCustomMapPosition();
        data.mMapData = Xml::parse("<World><LevelName>" + name + "</LevelName><Entity/></World>");
        const int before = saved->count;
        data.saveMapData(MapData::EMPTY, name,
                         "editor_" + std::to_string(game.getMapData().newGeneratedLevelID) + ".xml");
        for (int i = 0; i < 40 && saved->count == before; ++i) {
            pass(10);
            Storage::finish();
        }
        return saved->count > before;
    }
    // Whose document stands in a slot on the server.
    bool isOnShelf(const std::string& name) {
        nlohmann::json& player = network.state["players"][ANA];
        const std::vector<int> slots = player["vectors"]["level_ids_position"]["values"];
        for (const auto& [id, level] : player["levels"].items()) {
            const std::string document = level["data"];
            const bool isIt = document.find(">" + name + "<") != document.npos;
            if (isIt && std::ranges::find(slots, std::stoi(id)) != slots.end()) return true;
        }
        return false;
    }
    // No two in the same millisecond.
    void receivePresent(int number) {
        network.state["players"][ANA]["variables"]["7"][std::to_string(Clock::sinceEpoch() + number)] = {
            {"value", {{"friendID", ZOE}, {"openState", "closed"}, {"requestID", "0"}}}, {"type", 2}};
    }
    // There is one charge of sis in each.
    void openPresents() {
        GiftingManager& manager = GiftingManager::getInstance();
        for (const auto& gift : manager.giftsToReceive()) {
            const DataLayer::Together together;
            game.addStopAbility(1);
            GiftingTransfer::getInstance().openGift(gift.donorID, gift.timestamp, {{"numStopAbility", 1}});
        }
        manager.clearGifts();
    }
    void loseLine() {
        isLineDown = true;
        network.faultOf = [this](const std::string&) { return isLineDown ? lineFault : Fault::None; };
    }

    void repairAll() {
        isLineDown = false;
        network.game.outOfOrder = "";
    }
    // The line, or what the server does for one kind of command.
    void breakSomething(Random& random) {
        constexpr const char* COMMANDS[] = {"GetVarCmd",
                                            "GetVarsCmd",
                                            "SetTimestampVarCmd",
                                            "DeleteVarCmd",
                                            "SetVectorCmd",
                                            "GetVectorCmd",
                                            "PurchaseCmd",
                                            "IncConcurrentVarCmd",
                                            "GetConcurrentVarCmd",
                                            "SetLevelParamsCmd",
                                            "GetLevelsCmd",
                                            "GetCustomLevelsCmd",
                                            "SetCustomLevelDataCmd"};
        repairAll();
        if (random.between(0, 1)) {
            network.game.outOfOrder = COMMANDS[random.between(0, int(std::size(COMMANDS)) - 1)];
        } else {
            lineFault = Fault(random.between(1, int(Fault::Partly)));
            loseLine();
        }
    }

    SavesFolder folder;
    const Ref<MonetizationManager> catalogue = make<MonetizationManager>();
    Ref<Listener> saved = make<Listener>();
    DataLayer& data = DataLayer::getInstance();
    SavedGame& game = SavedGame::getInstance();
    std::string device;
    bool isWaiting = false, isLineDown = false;
    Fault lineFault = Fault::Lost;
};

TEST_F(TwoDevicesTest, WhoOpensThePhoneFourTimesWithoutPlayingKeepsWhatTheTabletHasWon) {
    take("tablet");
    game.completeAct(1, 1);
    win(3, 900);
    pass(30);
    for (int i = 0; i < 4; ++i) take("phone", false);
    take("phone");
    EXPECT_TRUE(game.isActCompleted(1, 1));
    EXPECT_EQ(game.getLevelScore(1, 4)->score, 900);
    take("tablet");
    EXPECT_TRUE(game.isActCompleted(1, 1));
}

TEST_F(TwoDevicesTest, WhatIsBoughtWithoutTheServerIsPaidAndHadOnce) {
    take("phone", false);
    buy(false);
    buy(true);
    EXPECT_EQ(game.getDedazir(), WEALTH - 13);
    take("tablet");
    win(3, 900);
    pass(30);
    for (const int ticks : {1, 2, 5, 40}) {  // killed while it signs in
        CommState::getInstance().reset();
        take("phone", false);
        Login::getInstance().signInToServer(ANA,
                                            network.social.loginOf(network.social.login(ANA)).signedRequest);
        pass(2);
        data.load();
        pass(ticks);
    }
    take("phone");
    EXPECT_EQ(game.getMagnetAbility(), 3);
    EXPECT_EQ(worth(), WEALTH);
    EXPECT_EQ(network.state["players"][ANA]["counters"][SharedConstants::PREMIUM_CURRENCY], WEALTH - 13);
}

TEST_F(TwoDevicesTest, BothMayBuildInTheSamePlace) {
    take("tablet", false);
    ASSERT_TRUE(build("soup"));
    take("phone", false);
    ASSERT_TRUE(build("stew"));
    take("tablet");
    take("phone");
    take("tablet");
    EXPECT_TRUE(isOnShelf("soup"));
    EXPECT_TRUE(isOnShelf("stew"));
}

TEST_F(TwoDevicesTest, NobodyIsPaidBackForAGateThatWasRefused) {
    faults = {{"PurchaseCmd", Fault::Partly}};
    buy(true);
    pass(3);
    take("tablet");
    EXPECT_EQ(worth(), WEALTH);
}

TEST_F(TwoDevicesTest, ThePresentOfADayIsHadOnceThoughBothGiveIt) {
    DailyRewardManager rewards;
    std::string tables;
    for (const char* day : {"1", "2", "3", "4", "5"})
        tables += std::string("<loot_table ID='daily") + day +
                  "'><loot_box probability='100'><loot type='energy' amount='3'/></loot_box></loot_table>";
    rewards.loadLootTables(Xml::parse("<tables>" + tables + "</tables>"));
    const auto takePresent = [&] {
        const Ref<MysteryBox> box = rewards.checkForDailyReward();
        ASSERT_TRUE(box);
        DailyRewardManager::open(*box);
    };
    take("phone");
    game.setDailyRewardDateTime(double(Clock::sinceEpoch()));
    data.save();
    pass(30);
    for (const int daysBetween : {0, 1}) {
        SCOPED_TRACE(daysBetween);
        Clock::advance(GombleEngine::ONE_DAY);
        take("phone");
        const int before = game.getEnergy();
        loseLine();
        takePresent();
        isLineDown = false;
        Clock::advance(daysBetween * GombleEngine::ONE_DAY);
        take("tablet");
        takePresent();
        pass(30);
        for (const char* name : {"phone", "tablet", "phone"}) {
            take(name);
            EXPECT_EQ(game.getEnergy(), before + 3 * (1 + daysBetween));
        }
    }
}

TEST_F(TwoDevicesTest, APresentIsHadOnceThoughTheServerCantForgetItAtOnce) {
    receivePresent(1);
    take("phone");
    network.game.outOfOrder = "DeleteVarCmd";
    openPresents();
    pass(30);
    network.game.outOfOrder = "";
    win(3, 900);
    pass(30);
    take("tablet");
    openPresents();
    EXPECT_EQ(game.getStopAbility(), 1);
}

// What happens by chance on a road, and what must be there at its end. ROADS says how many there are.
TEST_F(TwoDevicesTest, ARandomRoadEndsWithAllThatWasWonOnEither) {
    const char* wanted = std::getenv("ROADS");
    const int roads = wanted ? std::atoi(wanted) : 5;
    for (int road = 1; road <= roads; ++road) {
        SCOPED_TRACE("road " + std::to_string(road));
        Random random{uint32_t(road)};
        beginRoad();
        std::map<int, int> best;
        std::vector<std::string> built;
        int peppers = 0, hearts = 0, presents = 0;
        for (int step = 0; step < 60; ++step) {
            const int choice = random.between(0, 11);
            if (choice <= 2) {
                const int level = random.between(0, 119), score = random.between(100, 999);
                win(level, score);
                best[level] = std::max(best[level], score);
                peppers += 2;
            } else if (choice <= 5) {
                buy(choice == 5);
            } else if (choice == 6 && built.size() < 14 && !isWaiting) {
                const std::string name = "level " + std::to_string(step);
                if (build(name)) built.push_back(name);
            } else if (choice == 7) {
                receivePresent(++presents);
            } else if (choice == 8) {
                openPresents();
            } else if (choice == 9) {
                nlohmann::json& counter = network.state["players"][ANA]["counters"]["numHeartsReceived"];
                counter = (counter.is_null() ? 0 : counter.get<int>()) + 5;
                hearts += 5;
            } else if (choice == 10) {
                breakSomething(random);
            } else {
                if (random.between(0, 1)) repairAll();
                take(random.between(0, 1) ? "phone" : "tablet", random.between(0, 3) != 0);
            }
            pass(random.between(0, 3) ? random.between(0, 12) : 320);
        }
        repairAll();
        for (const char* name : {"phone", "tablet", "phone", "tablet"}) {
            take(name);
            openPresents();
            pass(60);
        }
        for (const auto& [level, score] : best)
            ASSERT_EQ(game.progress().levels[size_t(level)].score.value(), score) << level;
        for (const std::string& name : built) ASSERT_TRUE(isOnShelf(name)) << name;
        ASSERT_EQ(game.getPeppers(), peppers);
        ASSERT_EQ(game.getHearts(), hearts);
        ASSERT_EQ(game.getStopAbility(), presents);
        ASSERT_EQ(worth(), WEALTH);
    }
}

}  // namespace
