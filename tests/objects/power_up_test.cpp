/*
 * Checks where a power-up gets its reward box: a new one from the loot table, or the one
 * remembered under its id. The test installs its own bonus level manager in the engine, catches
 * the box of the first load and offers it as the previous one for the second.
 */
#include "objects/power_up.h"

#include "economy/bonus_level_manager.h"
#include "economy/loot_table.h"
#include "world/level_fixture.h"

#include <gtest/gtest.h>

namespace {

struct BonusLevel final : BonusLevelManager {
    bool isBonusLevel() const override { return true; }
    void setBonusLevel(bool) override {}
    void initBonusLevel() override {}
    bool usePreviousMysteryBoxes() const override { return usesPrevious; }
    // An id that is not in the map gives a null box.
    Ref<MysteryBox> getPreviousRewardBoxById(const std::string& id) override { return previous[id]; }
    LootTable* rewardLootTable() const override { return table.get(); }
    void addRewardBox(const Ref<MysteryBox>& box) override { caught.push_back(box); }

    bool usesPrevious = false;
    std::map<std::string, Ref<MysteryBox>> previous;
    std::vector<Ref<MysteryBox>> caught;
    // One box with one loot at a probability of 100 leaves nothing to chance.
    const Ref<LootTable> table = make<LootTable>("bonuslevel", Xml::parse(R"(<loot_tables>
        <loot_table ID="bonuslevel"><loot_box probability="100"><loot type="energy" amount="1"/></loot_box>
        </loot_table></loot_tables>)"));
};

TEST(PowerUp, GivesANewBoxOrThatOfTheLastLoad) {
    LevelFixture level(GombleEngine::STATE_BONUS_LEVEL);
    const auto bonus = make<BonusLevel>();
    level.engine->install(Ref<BonusLevelManager>(bonus));
    // The reference belongs to the level just loaded and must not be used after the next load.
    const auto load = [&]() -> PowerUp& {
        level.load(LevelFixture::platforms() + LevelFixture::entity("power_up", 500, 300, "<id>box</id>", 0));
        return *as<PowerUp>(level.entities().getEntityById("box"));
    };
    load().onCollision();
    ASSERT_EQ(bonus->caught.size(), 1u);

    bonus->usesPrevious = true;
    bonus->previous["box"] = bonus->caught.front();
    // Compares addresses: it has to be the same box, not an equal one.
    EXPECT_EQ(load().getReward(), bonus->caught.front().get());
}

}  // namespace
