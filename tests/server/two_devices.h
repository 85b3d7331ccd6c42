#pragma once

#include "dialogs/purchase.h"
#include "economy/gifting_manager.h"
#include "economy/heart_system.h"
#include "economy/monetization_manager.h"
#include "engine/file_event_library.h"
#include "fake_popups.h"
#include "player/saved_game.h"
#include "saves_folder.h"
#include "server/data_layer.h"
#include "server/dedazir_transfer.h"
#include "server/gifting_transfer.h"
#include "server/level_loader.h"
#include "server/server_test.h"
#include "server/shared_constants.h"

// One player with a phone and a tablet, of which one is on at a time.
struct TwoDevicesTest : ServerTest {
    using Fault = StandIn::Fault;
    // However the purchases went, worth() must come back to this sum, since goods are counted at
    // their price.
    static constexpr int WEALTH = 1000;

    TwoDevicesTest() {
        // Server and client read the same price list, so both ask the same for a bundle.
        const Xml prices = Xml::parse(Files::readNow("server/monetization.xml").bytes);
        network.game.readPrices(prices);
        catalogue->initializeMonetizationManager(prices);
        engine->install(catalogue);
        engine->install<PopupManager>(make<FakePopups>());
        for (const auto& [event, listener] : {std::pair{FileEventLibrary::MAP_SAVED_EVENT, saved},
                                              {FileEventLibrary::SERVER_ERROR, notSaved},
                                              {FileEventLibrary::XML_LOADED_EVENT, loaded}})
            data.mEventDispatcher.addEventListener(event, on<&Listener::hear>(listener.get()), false, 0,
                                                   true);
        // Comes last, because it loads both devices and load() waits for the listener added above.
        beginRoad();
    }
    ~TwoDevicesTest() override { GombleEngine::sHeartSystem = nullptr; }

    // Also called in mid-test to start afresh. When it returns, each device has loaded once online
    // and the phone is on.
    void beginRoad() {
        GombleEngine::sHeartSystem = make<HeartSystem>();
        GombleEngine::sHeartSystem->loadHeartData(Xml::parse("<hearts><cap>100000</cap></hearts>"));
        for (const char* name : {"phone", "tablet"}) {
            std::filesystem::remove_all(folder.path + "/" + name);
            std::filesystem::create_directories(folder.path + "/" + name);
        }
        // An earlier loseLine() may have left its faultOf in place; with this flag down it answers
        // None.
        isLineDown = false;
        nlohmann::json& player = network.state["players"][ANA];
        for (const char* kept : {"variables", "vectors", "levels", "scores"}) player[kept].clear();
        // The whole object is replaced, so hearts left in numHeartsReceived go too.
        player["counters"] = {{SharedConstants::PREMIUM_CURRENCY, WEALTH}};
        for (const char* kept : {"variables", "vectors", "counters"})
            network.state["players"][ZOE][kept].clear();
        signIn(ANA);
        take("tablet");
        take("phone");
    }

    // A latch: once raised it stays up, so whoever waits must lower it first.
    struct Listener : Object {
        void hear(Event&) { hasHeard = true; }
        bool hasHeard = false;
    };

    // As after a power cut on the device before: nobody hears of what was under way there.
    void take(const std::string& name, bool isOnline = true) {
        // The progress is read here and written back after giveUp(), reset() and clear(), which
        // undoes anything they save on the way out. Both must happen before setFolder(), or the
        // old progress would land on the other device.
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
        // The answer that would lower this may have gone with the old device, and buy() does
        // nothing while it is up.
        isWaiting = false;
        if (isOnline) connect();
        load();
    }
    // In the same run of the game, which may save before the server's progress has come.
    void reconnect() {
        // Unlike take(), this keeps the folder, the journal and the progress in memory. The save
        // stands between sign-in and load on purpose, so that it meets a server whose progress
        // hasn't been merged yet.
        Login::getInstance().giveUp();
        connect();
        data.save();
        pass(30);
        load(false);
    }
    void connect() {
        askToSignIn(ANA);
        pass(3);
        // A sign-in that isn't through after three ticks is dropped, so the device plays on
        // offline instead of hanging in between.
        if (!Login::getInstance().isConnected()) Login::getInstance().giveUp();
    }
    void load(bool isFirst = true) {
        // Lowered before loading, so that an earlier load can't pass for this one. If the event
        // stays away for 1000 ticks, the test goes on all the same.
        loaded->hasHeard = false;
        data.load(isFirst);
        for (int i = 0; i < 1000 && !loaded->hasHeard; ++i) pass(1);  // nobody plays before
        data.save();
        pass(30);
    }
    static bool isOnline() { return Login::getInstance().isConnected(); }

    // Levels are numbered through from 0, thirty to a chapter and ten to an act: level 47 is
    // chapter 2, act 2, level 18. Each win brings two peppers.
    void win(int level, int score) {
        game.saveGameScore(level / 30 + 1, level % 30 / 10 + 1, level % 30 + 1, 2, 20'000, score);
        data.save();
    }
    // Three charges cost three Dedazir, a gate ten.
    void buy(bool isGate) {
        // Taken by value into the callback, so a late answer opens the gate that was paid for.
        // With four acts completed the next is act/3+1 = 2, act%3+1 = 2; after twelve nothing is
        // bought.
        const int act = game.progress().completedActs();
        if (!isGate) return buy("magnet_pack_1", [this] { game.addMagnetAbility(3); });
        if (act < 12) buy("end_gate", {}, [=, this] { game.completeAct(act / 3 + 1, act % 3 + 1); });
    }
    // On offer, for ten.
    void buyTable() {
        const std::vector<bool> tables = game.getEditorThemeUnlock();
        // Equals the size when all tables are unlocked, and then nothing is bought. The index
        // counts from 0 but saveEditorThemeUnlock() from 1, so fish, at index 1, is table 2.
        const auto next = size_t(std::ranges::find(tables, false) - tables.begin());
        constexpr const char* OFFERS[] = {"texmex_sale_50", "fish_sale_50", "candy_sale_50", "bbq_sale_50"};
        if (next < tables.size())
            buy(OFFERS[next], [=, this] { game.saveEditorThemeUnlock(int(next) + 1, true); });
    }
    // The server gives what it knows of by itself.
    void buy(const std::string& type, std::function<void()> give, std::function<void()> then = {}) {
        // One purchase at a time: a second one is dropped silently, not queued. Tests that need
        // both must let the first answer come.
        if (isWaiting) return;
        const Ref<MonetizationObject> bundle = catalogue->getObjectByType(type);
        if (!isOnline()) return ::buy({.entry = bundle, .give = std::move(give), .then = std::move(then)});
        isWaiting = true;
        DedazirTransfer::getInstance().purchaseBundle(
            [=, this](bool isBought) {
                isWaiting = false;
                if (isBought && then) then();
                data.save();
            },
            bundle);
    }
    // Three charges and ten for a gate after 13 Dedazir are spent: 987 + 3 + 10 = 1000. A sum
    // below WEALTH means goods or money were lost, one above it that something was paid back or
    // given twice. Acts completed without buy() add ten each.
    int worth() {
        const auto tables = std::ranges::count(game.getEditorThemeUnlock(), true);
        return game.getDedazir() + game.getMagnetAbility() +
               10 * (game.progress().completedActs() + int(tables));
    }
    int levelIn(int slot) const { return game.getCustomMapPosition()[size_t(slot)]; }
    // Gives the size of the shelf when no slot is free, so check it before use.
    int freeSlot() const {
        const std::vector<int>& shelf = game.getCustomMapPosition();
        return int(std::ranges::find(shelf, MapData::EMPTY) - shelf.begin());
    }
    // A new level, or the next version of the one that stands there.
    bool build(const std::string& name, int slot) {
        // EMPTY for a new level, otherwise the number of the version that is replaced. It is read
        // before the position is saved.
        const int previous = levelIn(slot);
        game.setClickedSlotIndex(slot + 1);
        game.saveCustomMapPosition();
        data.mMapData = Xml::parse("<World><LevelName>" + name + "</LevelName><Entity/></World>");
        saved->hasHeard = notSaved->hasHeard = false;
        data.saveMapData(previous, name, levelFile(game.getMapData().newGeneratedLevelID));
        for (int i = 0; i < 500 && !saved->hasHeard && !notSaved->hasHeard; ++i) pass(1);
        return saved->hasHeard;
    }
    // Whose document stands in a slot on the server.
    bool isOnShelf(const std::string& name) {
        // The angle brackets make the name match whole: "soup" isn't found in "better soup". A
        // document alone isn't enough, its number must also stand in level_ids_position.
        nlohmann::json& player = network.state["players"][ANA];
        const std::vector<int> slots = player["vectors"]["level_ids_position"]["values"];
        for (const auto& [id, level] : player["levels"].items()) {
            const std::string document = level["data"];
            const bool isIt = document.find(">" + name + "<") != document.npos;
            if (isIt && std::ranges::find(slots, std::stoi(id)) != slots.end()) return true;
        }
        return false;
    }
    // ZOE gets three hearts for it, ANA one.
    void rate(int level) {
        network.state["players"][ZOE]["levels"][std::to_string(level)] = {
            {"levelName", "Soup"},
            {"clientDefinedValue", 2},
            {"data", "<World/>"},
            {"downloads", 0},
            {"ratings", nlohmann::json::object()}};
        LevelLoader::getInstance().setLevelRating(ZOE, level, 3, [] {});
    }
    int heartsFor(const std::string& player) {
        return network.state["players"][player]["counters"].value("numHeartsReceived", 0);
    }
    // No two in the same millisecond.
    void receivePresent(int number) {
        network.state["players"][ANA]["variables"]["7"][std::to_string(Clock::sinceEpoch() + number)] = {
            {"value", {{"friendID", ZOE}, {"openState", "closed"}, {"requestID", "0"}}}, {"type", 2}};
    }
    // There is one charge of sis in each.
    void openPresents() {
        GiftingManager& manager = GiftingManager::getInstance();
        // The list is emptied only after the loop that walks it; a second call before the next
        // load then finds nothing to open again.
        for (const auto& gift : manager.giftsToReceive()) {
            const DataLayer::Together together;
            game.addStopAbility(1);
            GiftingTransfer::getInstance().openGift(gift.donorID, gift.timestamp, {{"numStopAbility", 1}});
        }
        manager.clearGifts();
    }
    void loseLine() {
        isLineDown = true;
        // Looks at the flag and the fault at each command, so repairAll() needs only to lower the
        // flag.
        network.faultOf = [this](const std::string&) { return isLineDown ? lineFault : Fault::None; };
    }

    void repairAll() {
        isLineDown = false;
        network.game.outOfOrder = "";
    }
    SavesFolder folder;
    const Ref<MonetizationManager> catalogue = make<MonetizationManager>();
    const Ref<Listener> saved = make<Listener>(), notSaved = make<Listener>(), loaded = make<Listener>();
    DataLayer& data = DataLayer::getInstance();
    SavedGame& game = SavedGame::getInstance();
    std::string device;
    // isWaiting is up from an online purchase until its callback runs.
    bool isWaiting = false, isLineDown = false;
    Fault lineFault = Fault::Lost;
};
