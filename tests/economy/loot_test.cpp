/*
 * Checks which box a LootTable gives for a number drawn, and what opening it does to the player's
 * progress. Small tables are put together as text, so the chances stand beside the results
 * expected from them. Passing the number in makes the draw predictable.
 */
#include "economy/abilities.h"
#include "economy/heart_system.h"
#include "economy/loot_table.h"
#include "engine/gomble_engine.h"
#include "player/saved_game.h"

#include <gtest/gtest.h>

namespace {

LootTable table(const std::string& boxes) {
    // Another table stands in front, so one that ignored the ID would be noticed by its box
    // without loot.
    const std::string text =
        "<tables><loot_table ID='other'><loot_box probability='100'/></loot_table>"
        "<loot_table ID='it'>" +
        boxes + "</loot_table></tables>";
    return LootTable("it", Xml::parse(text));
}

std::string box(int chance, const std::string& kind, int amount = 1) {
    return "<loot_box probability='" + std::to_string(chance) + "'><loot type='" + kind + "' amount='" +
           std::to_string(amount) + "'/></loot_box>";
}

TEST(LootTable, DrawsBoxesByTheirChances) {
    const LootTable full = table(box(50, "a") + box(0, "never") + box(30, "b") + box(20, "c"));
    struct Case {
        int draw;
        const char* kind;
    };
    // Chances add up in the order of the boxes: 50, 0, 30 and 20 make 1 to 50, nothing, 51 to 80
    // and 81 to 100. The numbers drawn are the edges of these ranges.
    for (const Case& c : {Case{1, "a"}, {50, "a"}, {51, "b"}, {80, "b"}, {81, "c"}, {100, "c"}}) {
        EXPECT_EQ(full.getMysteryBox(c.draw)->loots().front().type, c.kind) << c.draw;
    }
    // These chances end at 80, and a number beyond them gives no box, so callers must expect null.
    EXPECT_TRUE(table(box(40, "a") + box(40, "b")).getMysteryBox(80));
    EXPECT_FALSE(table(box(40, "a") + box(40, "b")).getMysteryBox(81));
    EXPECT_FALSE(table("").getMysteryBox());
}

TEST(Loot, GoesToThePlayerOnce) {
    const auto engine = make<GombleEngine>();
    GombleEngine::sHeartSystem = make<HeartSystem>();
    GombleEngine::sHeartSystem->loadHeartData(Xml::parse("<hearts><cap>20</cap></hearts>"));
    SavedGame& progress = SavedGame::getInstance();
    progress.setEnergy(5);
    progress.setHearts(15);

    const LootTable all = table(box(100, "energy", 7));
    const Ref<MysteryBox> first = all.getMysteryBox(1), second = all.getMysteryBox(1);
    first->open();
    first->open();
    EXPECT_EQ(progress.getEnergy(), 12) << "above the cap, but once";
    second->open();
    EXPECT_EQ(progress.getEnergy(), 19) << "every draw is a box of its own";

    // 15 and 9 would make 24.
    Loot("hearts", 9).open();
    EXPECT_EQ(progress.getHearts(), 20) << "hearts have their cap";

    for (const FamilyAbility& ability : ABILITIES) {
        // Other tests may have left charges in the shared progress, so only the difference is
        // compared.
        const int before = ability.charges();
        Loot(ability.lootKind, 2).open();
        EXPECT_EQ(ability.charges(), before + 2) << ability.name;
    }
    GombleEngine::sHeartSystem = nullptr;
}

}  // namespace
