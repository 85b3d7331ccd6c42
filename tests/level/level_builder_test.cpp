// Documents and what the world makes of them.
#include "assets/asset_manager.h"
#include "level/air_tunnel.h"
#include "level/editor_manager.h"
#include "level/level_fixture.h"

#include <gtest/gtest.h>

namespace {

struct LevelBuilderTest : testing::Test {
    static std::string entity(const std::string& category, const std::string& more = {}, int chapter = 1) {
        return LevelFixture::entity(category, 500, 300, more, chapter);
    }
    PhysicEntity* only(const std::string& category) {
        PhysicEntity* found = nullptr;
        for (const auto& candidate : level.entities().entityList()) {
            if (candidate->category() != category) continue;
            EXPECT_FALSE(found) << "there are several";
            found = candidate.get();
        }
        return found;
    }

    LevelFixture level;
};

TEST_F(LevelBuilderTest, JoinsAnObjectWithTheDefinitionOfItsCategory) {
    level.load(entity("platform_entrance", "<width>300</width><angle>90</angle>") +
               "<Background><name>background_fish</name></Background>");
    const PhysicEntity* door = only("platform_entrance");
    ASSERT_TRUE(door);
    EXPECT_DOUBLE_EQ(door->size().x, 10);  // the document's
    EXPECT_DOUBLE_EQ(door->size().y, 2);   // the definition's
    EXPECT_DOUBLE_EQ(door->angle(), M_PI / 2);
    EXPECT_EQ(door->position(), (Point{500 / 30.0, 10}));
    EXPECT_EQ(level.world().chapter(), 2);  // that of the background
}

TEST_F(LevelBuilderTest, ShowsTheBackgroundOfItsActAndKeepsIt) {
    level.load(LevelFixture::platforms() + "<Background><name>background_candy_3</name></Background>");
    EXPECT_EQ(level.world().chapter(), 3);
    EXPECT_EQ(level.world().renderManager()->getBackground()->assetName(), "background_candy_3");
    level.world().mapOperations()->saveMap(false, {});
    EXPECT_EQ(level.world().mapOperations()->xmlData().child("Background").text("name"),
              "background_candy_3");
}

TEST_F(LevelBuilderTest, PassesOverWhatALevelCantHold) {
    struct Case {
        const char* what;
        std::string element;
    };
    for (const Case& c : {
             Case{"an unknown category", entity("spaceship")},
             {"a chapter below all", entity("platform_exit", "", -1)},
             {"a second character", entity("character", "", 0)},
             {"a thing that calls itself a character", entity("peg", "<type>Character</type>", 0)},
             {"a band's body without a band", entity("plank", "", 0)},
         }) {
        SCOPED_TRACE(c.what);
        level.load(c.element);
        for (const auto& made : level.entities().entityList()) EXPECT_EQ(made->type(), "Wall");
        EXPECT_EQ(level.entities().entityList().size(), 4u);
    }
}

TEST_F(LevelBuilderTest, GivesEachOfTwoFansAtOnePlaceItsOwnAir) {
    const auto air = [](int right) {
        return "<AirTunnel><areaLimitX>" + std::to_string(right) +
               "</areaLimitX><areaLimitY>100</areaLimitY><fanBaseX>500</fanBaseX><fanBaseY>300</fanBaseY></"
               "AirTunnel>";
    };
    level.load(entity("sun_blow") + entity("sun_blow") + air(530) + air(600));
    std::vector<double> widths;
    for (const auto& made : level.entities().entityList()) {
        if (as<AirTunnel>(made)) widths.push_back(std::round(made->size().x * 30));
    }
    EXPECT_EQ(widths, (std::vector<double>{60, 200}));
}

TEST_F(LevelBuilderTest, SurvivesTheNumbersOfStrangers) {
    level.load(entity("platform_entrance",
                      "<width>-5</width><height>1e300</height><objectSet>2000000000</objectSet>"
                      "<objectSetSubgroupIndex>2000000000</objectSetSubgroupIndex>"
                      "<x>1e99</x><angle>nan</angle><layer>-7</layer>") +
               entity("platform_exit", "<assetPath>../../../etc/passwd</assetPath><objectSet>2</objectSet>") +
               entity("platform_exit", "<assetPath>http://example.com/x.png</assetPath><width>0</width>"));
    EXPECT_EQ(only("platform_entrance")->size(), (Point{5, 2}));
    EXPECT_EQ(level.entities().getAllExits().size(), 2u);
    EXPECT_EQ(level.world().editorManager()->individualObjectSetArray().size(), 3u);  // 0, 1 and 2
    level.step(5);
}

TEST_F(LevelBuilderTest, TakesNoPicturesFromAStrangersLevel) {
    const auto picture = [] { return AssetManager::getInstance().ImportAsset("ui_button")->pixels(); };
    const Ref<Pixels> before = picture();
    level.load(entity("platform_exit",
                      "<name>ui_button</name><assetPath>tex_mex/tex_mex_background.png</assetPath>"
                      "<subAsset><name>ui_button</name><assetPath>x.png</assetPath></subAsset>"));
    EXPECT_EQ(picture(), before);
    EXPECT_EQ(only("platform_exit")->renderEntity()->assetName().find("ui_button"), std::string::npos);
}

TEST_F(LevelBuilderTest, BuildsNoMoreThanAnyLevelNeeds) {
    std::string pegs;
    for (int i = 0; i < 3000; ++i) pegs += entity("peg", "<objectSet>1</objectSet>", 0);
    level.load(pegs);
    EXPECT_LT(level.entities().entityList().size(), 1000u);
}

TEST_F(LevelBuilderTest, RefusesALevelForANewerGame) {
    level.load(entity("platform_entrance", "", 5));
    EXPECT_EQ(level.world().state(), World::STATE_LOADING);
    EXPECT_TRUE(level.entities().entityList().empty());
    level.load(entity("platform_entrance", "", 99));  // the editor's own chapter
    EXPECT_TRUE(only("platform_entrance"));
}

// Old objects must not take what belongs to the new ones.
TEST_F(LevelBuilderTest, ReplacesTheLevelThatWasThere) {
    level.load(LevelFixture::platforms());
    level.step(3);
    const int bodies = level.world().b2dWorld()->bodyCount();
    const size_t drawn = level.world().renderManager()->drawList().size();
    for (int i = 0; i < 3; ++i) {
        level.load(LevelFixture::platforms());
        level.step(3);
    }
    EXPECT_EQ(level.world().b2dWorld()->bodyCount(), bodies);
    EXPECT_EQ(level.world().renderManager()->drawList().size(), drawn);
}

TEST_F(LevelBuilderTest, LeavingWhileALevelLoadsEndsTheLoad) {
    DataLayer::getInstance().mMapData = Xml::parse("<World>" + entity("cactus_mad", "", 3) + "</World>");
    level.world().loadWorld();
    level.close();
    for (int i = 0; i < 100; ++i) level.app.frame(App::FRAME);
    EXPECT_FALSE(level.world().isMapLoaded());
}

}  // namespace
