/*
 * Reads small pieces of animation data into a registry and checks which faults it reports and what
 * it keeps of entries that share a name. Faults arrive as exceptions whose whole text is compared,
 * so a change of wording in the registry breaks these tests too.
 */
#include "animation/anim_registry.h"

#include <gtest/gtest.h>

namespace {

// Each call reads into a fresh registry, so no case can lean on the descriptions of another.
// "none" means that the reading went through.
std::string faultOf(const std::string& elements) {
    try {
        AnimRegistry().read(Xml::parse("<data>" + elements + "</data>"));
    } catch (const std::exception& fault) {
        return fault.what();
    }
    return "none";
}

TEST(AnimRegistry, NamesWhatIsWrongWithTheData) {
    const std::string walk =
        "<anim_description NAME='walk'><type>TWEEN</type><step/><step/></anim_description>";
    // "walk" always comes along, so a case fails only by what it adds. Whatever is in more goes
    // before the animations.
    const auto cat = [&](const std::string& animation, const std::string& more = "") {
        return walk + "<anim_object NAME='cat'>" + more + "<animations>" + animation +
               "</animations></anim_object>";
    };
    struct Case {
        std::string elements, fault;
    };
    // The first case is the sound one and shows that step_start may be left out. The last asks for
    // step 3 of a description that has two.
    for (const Case& c : {
             Case{cat("<animation USE_ASSET_DESCRIPTION='walk'><playback>static</playback></animation>"),
                  "none"},
             {"<anim_description NAME='run'><type>SWF</type></anim_description>",
              "ONLY FLIPBOOK AND TWEEN TYPES ANIMATIONS ARE SUPPORTED AT THIS TIME, SORRY! (run)"},
             {cat("<animation USE_ASSET_DESCRIPTION='walk'><playback>loop</playback></animation>"),
              "Invalid playback setting for AnimObject cat"},
             {cat("<animation USE_ASSET_DESCRIPTION='run'><playback>static</playback></animation>"),
              "Couldn't find AnimAssetDescription run to match with, as specified in AnimObjectInfo cat"},
             {cat("", "<spritesheet>cats</spritesheet>"),
              "Couldn't find AnimSpriteSheetInfo to match with, as specified in AnimObjectInfo cat"},
             {cat("<animation "
                  "USE_ASSET_DESCRIPTION='walk'><playback>static</playback><step_start>3</step_start>"
                  "</animation>"),
              "Invalid step_start setting for AnimObject cat"},
         }) {
        EXPECT_EQ(faultOf(c.elements), c.fault);
    }
}

TEST(AnimRegistry, TheFirstOfANameCountsButAllEffectsStart) {
    AnimRegistry registry;
    registry.read(
        Xml::parse("<data>"
                   "<anim_spritesheet NAME='cats'><frameWidth>10</frameWidth></anim_spritesheet>"
                   "<anim_spritesheet NAME='cats'><frameWidth>20</frameWidth></anim_spritesheet>"
                   "<fx_description NAME='puff'><type>FLIPBOOK</type><step><nextstep>100</nextstep></step>"
                   "<step><nextstep>250</nextstep></step></fx_description>"
                   "<fx_description NAME='puff'><type>FLIPBOOK</type><step/></fx_description></data>"));
    EXPECT_EQ(registry.spritesheet("cats")->m_frameWidth, 10);
    EXPECT_EQ(registry.spritesheet("cats")->frameName(2, 3), "cats_2_3");
    // An assertion that ends the test, since the next line would otherwise reach into a list that
    // may be empty.
    ASSERT_EQ(registry.effects("puff").size(), 2u);
    // The sum of its steps' times, 100 + 250. The second "puff" has a step without a time, so this
    // also shows that the order of the data is kept.
    EXPECT_EQ(registry.effects("puff")[0]->m_duration, 350);
}

}  // namespace
