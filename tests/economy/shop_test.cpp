/*
 * Checks the catalogue of things for sale, the promo bundles and the loot tables, partly with
 * small texts and mostly with the data files of the game. The catalogue is read first and
 * installed in the engine; bundles then point to its entries, and the game asks for them by type.
 * Many tests therefore guard the data rather than the code: a missing type, a number given twice,
 * a foolish price or a gap in the chances fails here.
 */
#include "economy/abilities.h"
#include "economy/loot_table.h"
#include "economy/monetization_library.h"
#include "economy/monetization_manager.h"
#include "economy/promo_bundle_manager.h"
#include "engine/gomble_engine.h"
#include "engine/xml_platform_cleaner.h"
#include "platform/files.h"
#include "player/saved_game.h"

#include <gtest/gtest.h>
#include <map>
#include <set>

namespace {

// The file passes the platform cleaner before a test sees it, so prices and rows are judged as
// they are after that step.
Xml packaged(const std::string& path) {
    return XMLPlatformCleaner(Xml::parse(Files::readNow(path).bytes));
}

struct ShopTest : testing::Test {
    ShopTest() {
        catalogue->initializeMonetizationManager(packaged("server/monetization.xml"));
        // PromoBundleManager is handed no catalogue in the tests below, so its items have to find
        // their entries through the engine.
        engine->install(catalogue);
    }

    const Ref<GombleEngine> engine = make<GombleEngine>();
    const Ref<MonetizationManager> catalogue = make<MonetizationManager>();
};

TEST(Catalogue, ReadsPricesAndAmounts) {
    MonetizationManager catalogue;
    catalogue.initializeMonetizationManager(Xml::parse(R"(<monetization><purchase>
        <dedazir id="store.pack1" type="pack"><item name="Money" diff="-0.99"/><item name="Dedazir" diff="15"/></dedazir>
        <bundle id="0" type="energy"><item name="Dedazir" diff="-3"/><item name="numEnergy" diff="5"/></bundle>
        <bundle id="1" type="gate"><item name="Dedazir" diff="-10"/></bundle>
        <bundle id="2" type="mom_unlock"><item name="momCharacter" diff="-1"/><item name="Dedazir" diff="-7"/></bundle>
        <bundle id="3" type="gate"><item name="Dedazir" diff="-99"/></bundle>
        </purchase></monetization>)"));
    struct Case {
        const char *type, *id, *name;
        double cost;
        int amount;
    };
    // A negative diff of Dedazir or Money is the price, and the other item is the amount, without
    // its sign: mom_unlock costs 7 and gives 1, though its price comes second. A row with only a
    // price has the amount 0. Of the two gates the first one counts, 10 and not 99.
    for (const Case& c : {Case{"pack", "store.pack1", "Pack", 0.99, 15},
                          {"energy", "0", "Energy", 3, 5},
                          {"gate", "1", "Gate", 10, 0},
                          {"mom_unlock", "2", "Mom_unlock", 7, 1}}) {
        SCOPED_TRACE(c.type);
        const MonetizationObject* entry = catalogue.getObjectByType(c.type);
        ASSERT_TRUE(entry);
        EXPECT_EQ(entry->id, c.id);
        EXPECT_EQ(entry->name(), c.name);
        EXPECT_EQ(entry->cost, c.cost);
        EXPECT_EQ(entry->amount, c.amount);
        // Both ways have to lead to the same object, not just to an equal one.
        EXPECT_EQ(catalogue.getObjectById(c.id), entry);
    }
    // Types are compared with their case; the capital letter belongs only to name().
    EXPECT_FALSE(catalogue.getObjectByType("Gate"));
    EXPECT_EQ(catalogue.getObjectIDByType("pack"), "");
}

TEST_F(ShopTest, SellsAllThatTheGameAsksFor) {
    using namespace MonetizationLibrary;
    std::vector<std::string> types = {POWERUP_BUNDLE1, HEART_BLOCKER_UNLOCK, END_GATE, BONUS_PLAY};
    // Packs are numbered from 1, as in "dedazir_pack_1".
    const auto addPacks = [&](const std::string& word, int count) {
        for (int i = 1; i <= count; ++i) types.push_back(word + GENERIC_PACK + std::to_string(i));
    };
    for (const FamilyAbility& ability : ABILITIES) addPacks(ability.catalogueWord, 3);
    addPacks(MON_TYPE_ENERGY, 3);
    addPacks(MON_TYPE_DEDAZIR, 4);
    for (int i = 1; i <= 5; ++i) types.push_back(STAFF_BLOCKER_UNLOCK + std::to_string(i));
    for (const std::string character : {"mom", "sis", "bros", "gpop"})
        types.push_back(character + CHARACTER_UNLOCK);
    types.insert(types.end(), std::begin(EDITOR_BUNDLES), std::end(EDITOR_BUNDLES));
    for (const std::string& type : types) {
        const MonetizationObject* entry = catalogue->getObjectByType(type);
        ASSERT_TRUE(entry) << type;
        EXPECT_GT(entry->cost, 0) << type;
        // Only packs must have an amount; things that are unlocked may have none.
        const bool isPack = type.find(GENERIC_PACK) != std::string::npos;
        EXPECT_TRUE(!isPack || entry->amount > 0) << type;
    }
    EXPECT_EQ(catalogue->getObjectByType("dedazir_pack_1")->cost, 0.99) << "not the price of the web";

    // What the button of a heart blocker says is what it takes.
    for (const char* place : {"1_act3", "2_act2", "3_act1", "3_act3", "4_act2"}) {
        // The entry for the place is the one shown and HEART_BLOCKER_UNLOCK the one charged, so a
        // new price has to be entered in both.
        const MonetizationObject* shown =
            catalogue->getObjectByType(std::string(MON_TYPE_UNLOCK_BLOCKER) + HEART_SKIP_CHAP + place);
        ASSERT_TRUE(shown) << place;
        EXPECT_EQ(shown->cost, catalogue->getObjectByType(HEART_BLOCKER_UNLOCK)->cost) << place;
    }
}

// Open purchases and the game server name them by their numbers.
TEST(Catalogue, GivesEveryNumberAndNameOnce) {
    std::set<std::string> ids, types;
    for (const Xml& row : packaged("server/monetization.xml").child("purchase").children("")) {
        // An insert that finds the value already there returns false in second, and the message
        // names the one that is double.
        EXPECT_TRUE(ids.insert(row.attribute("id")).second) << row.attribute("id");
        EXPECT_TRUE(types.insert(row.attribute("type")).second) << row.attribute("type");
    }
    // With no rows at all the loop would pass without having checked anything.
    EXPECT_FALSE(ids.empty());
}

// What is sold side by side: nobody who looks at both should find one of them foolish.
TEST(Catalogue, HasNoOfferThatIsWorseThanTheOneBesideIt) {
    struct Offer {
        std::string type;
        int price = 0;
        std::map<std::string, int> goods;

        // How many of this one give all that the other one gives; 0 when none do.
        int timesFor(const Offer& other) const {
            // Rounds up for each good and keeps the highest number: 12 wanted from an offer of 5
            // take (12 + 4) / 5 = 3. Goods that only this offer has are ignored, as they can't
            // make it worse.
            int times = 1;
            for (const auto& [good, amount] : other.goods) {
                const auto own = goods.find(good);
                if (own == goods.end()) return 0;
                times = std::max(times, (amount + own->second - 1) / own->second);
            }
            return times;
        }
    };
    std::map<std::string, Offer> sold;
    // Only bundles are compared. Packs of Dedazir are paid with Money, whose prices have fractions
    // and can't be set against these.
    for (const Xml& row : packaged("server/monetization.xml").child("purchase").children("bundle")) {
        Offer& offer = sold[row.attribute("type")];
        offer.type = row.attribute("type");
        for (const Xml& item : row.children("item")) {
            // The sign is dropped because prices are negative, and so are some goods, such as the
            // character of an unlock.
            const int change = std::abs(std::stoi(item.attribute("diff")));
            (item.attribute("name") == "Dedazir" ? offer.price : offer.goods[item.attribute("name")]) = change;
        }
    }

    using namespace MonetizationLibrary;
    std::vector<std::vector<std::string>> shelves = {{"energy_pack_1", "energy_pack_2", "energy_pack_3"}};
    for (const FamilyAbility& ability : ABILITIES) {
        const std::string pack = std::string(ability.catalogueWord) + GENERIC_PACK;
        // The mixed bundle lies beside the packs of each ability, so it is compared with all of
        // them.
        shelves.push_back({pack + "1", pack + "2", pack + "3", POWERUP_BUNDLE1});
    }
    for (const Xml& offer : packaged("data/promoBundles.xml").children("Bundle")) {
        shelves.emplace_back();
        for (const Xml& item : offer.child("Items").children("item"))
            shelves.back().push_back(item.text("monetizationName"));
    }
    for (const auto& shelf : shelves) {
        for (const std::string& one : shelf) {
            for (const std::string& other : shelf) {
                ASSERT_TRUE(sold.contains(one)) << one;
                // Asks how many of the other offer replace this one, which must then be cheaper
                // than that many. If 15 cost 10 and 5 cost 4, three small ones cost 12 and the big
                // one is fine; at a price of 12 it would fail. Each pair is looked at from both
                // sides, and 0 means that the two can't be compared.
                const int times = one == other ? 0 : sold[other].timesFor(sold[one]);
                EXPECT_TRUE(times == 0 || sold[one].price < times * sold[other].price)
                    << one << " beside " << times << " " << other;
            }
        }
    }
}

TEST_F(ShopTest, OffersWhatItSells) {
    PromoBundleManager offers(packaged("data/promoBundles.xml"));
    offers.loadPromoBundles();
    EXPECT_GT(offers.probability_Consumable(), 0);
    // The bundle is drawn at random, so one call could miss a bad one; a gap in the chances would
    // show as null.
    for (int i = 0; i < 50; ++i) {
        const Ref<PromoBundleObject> offer = offers.getRandomConsumableBundle();
        ASSERT_TRUE(offer) << "the chances add up to 100";
        ASSERT_EQ(offer->items.size(), 2u);
        for (const PromoItem& item : offer->items) EXPECT_TRUE(item.monetizationObject) << item.name;
    }
}

TEST_F(ShopTest, OffersTheThemesThatAreStillLocked) {
    PromoBundleManager offers(packaged("data/promoBundles.xml"));
    offers.loadPromoBundles();
    SavedGame& progress = SavedGame::getInstance();
    // The flags count from 0 and the chapters from 1, so a false in the third place is expected as
    // chapter 3. With nothing locked there is no offer, and the list stays empty.
    const auto chapters = [&](std::vector<bool> unlocked) {
        progress.setEditorThemeUnlock(unlocked);
        std::vector<int> found;
        if (const Ref<PromoBundleObject> offer = offers.getRandomEditorBundle()) {
            for (const PromoItem& item : offer->items) found.push_back(item.chapter);
        }
        return found;
    };
    EXPECT_EQ(chapters({true, true, true, true}), std::vector<int>());
    EXPECT_EQ(chapters({true, true, false, true}), std::vector<int>{3});
    EXPECT_EQ(chapters({true, true, false, false}), (std::vector<int>{3, 4}));
    EXPECT_EQ(chapters({false, false, true, true}), (std::vector<int>{1, 2}));

    // At every third visit, once the player knows the editor.
    std::string due;
    for (const bool knows : {false, true}) {
        progress.setBuilderTutorialPlayed(knows);
        // Visits before the tutorial don't count, or the offer would be due at the third of them.
        // Afterwards it comes at the third visit and is still due at the fourth, as nobody has
        // fetched it.
        for (int visit = 0; visit < 4; ++visit) {
            offers.updateEditorBundleDisplayStatus();
            due += offers.displayEditorBundle() ? '1' : '0';
        }
    }
    EXPECT_EQ(due, "00000011");
    // Fetching the offer is what ends its being due; asking whether to display it changes nothing.
    offers.getRandomEditorBundle();
    EXPECT_FALSE(offers.displayEditorBundle());
    // The progress is shared with the tests that follow, so themes and tutorial are set back.
    progress.setEditorThemeUnlock({false, false, false, false});
    progress.setBuilderTutorialPlayed(false);
}

TEST(Presents, AlwaysHoldSomethingThatTheGameCanShow) {
    const Xml tables = packaged("data/loot_tables.xml");
    for (const std::string id : {"daily1", "daily2", "daily3", "daily4", "daily5", "levelup1", "levelup2",
                                 "levelup3", "levelup4", "bonuslevel", "gift"}) {
        const LootTable table(id, tables);
        // Goes through all the numbers that can be drawn instead of drawing at random, so a gap of
        // a single percent is found.
        for (int draw = 1; draw <= 100; ++draw) {
            const Ref<MysteryBox> box = table.getMysteryBox(draw);
            ASSERT_TRUE(box && !box->loots().empty()) << id << " " << draw;
            const std::string kind = box->loots().front().type;
            const bool isDaily = id.starts_with("daily");  // there, hearts and skipped levels have no picture
            // Every kind has to be energy, hearts or one that an ability names as its lootKind.
            // The daily tables are stricter and may hold neither hearts nor "skip_ability".
            EXPECT_TRUE(kind == "energy" || (kind == "hearts" && !isDaily) ||
                        (findAbility(&FamilyAbility::lootKind, kind) && !(isDaily && kind == "skip_ability")))
                << id << " " << kind;
        }
    }
}

}  // namespace
