#include "level/power_up.h"

#include "level/level_fixture.h"
#include "play/bonus_level_manager.h"

#include <gtest/gtest.h>

namespace {

TEST(PowerUp, GivesANewBoxOrThatOfTheLastLoad) {
    LevelFixture level;
    level.playAs(PlayedLevel::Kind::Bonus);
    const auto bonus = make<BonusLevelManager>();
    bonus->createRewardTable(Xml::parse(
        R"(<t><loot_table ID="bonuslevel"><loot_box probability="100"><loot type="energy" amount="1"/></loot_box>
        </loot_table></t>)"));
    level.engine->install(bonus);
    const auto load = [&]() -> PowerUp& {
        level.load(LevelFixture::platforms() + LevelFixture::entity("power_up", 500, 300, "<id>box</id>", 0));
        return *as<PowerUp>(level.entities().getEntityById("box"));
    };
    PowerUp& powerUp = load();
    const Ref<MysteryBox> box = powerUp.getReward();
    powerUp.onCollision();
    EXPECT_EQ(bonus->currentRewards(), std::vector{box});
    EXPECT_EQ(bonus->numAwards("energy"), 1);

    bonus->setUsePreviousMysteryBoxes(true);
    EXPECT_EQ(load().getReward(), box.get());
    EXPECT_TRUE(bonus->currentRewards().empty());  // a new try
}

}  // namespace
