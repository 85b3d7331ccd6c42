/*
 * Checks which elements of a document survive when it is cleaned for the current platform and
 * resolution. The resolution comes from two static flags of the engine, which the tests set by
 * hand instead of creating an engine.
 */
#include "engine/xml_platform_cleaner.h"

#include "engine/gomble_engine.h"

#include <gtest/gtest.h>

namespace {

struct PlatformCleanerTest : testing::Test {
    // The flags are static and other tests' engines change them, so they are cleared both before
    // and after each test.
    PlatformCleanerTest() { GombleEngine::sLowRes = GombleEngine::sHighRes = false; }
    ~PlatformCleanerTest() override { GombleEngine::sLowRes = GombleEngine::sHighRes = false; }

    static std::string kept(const Xml& document) {
        std::string names;
        for (const Xml& child : XMLPlatformCleaner(document).children()) names += child.name() + " ";
        return names;
    }
};

TEST_F(PlatformCleanerTest, AnElementStaysWhenOneOfItsPlatformsIsOurs) {
    const Xml screen = Xml::parse(R"(<screen>
        <platform_include>platform_web</platform_include>
        <all/>
        <web><platform_include>platform_web</platform_include><b/></web>
        <both><platform_include>platform_web</platform_include><platform_include>platform_mobile</platform_include></both>
        <phone><platform_include>platform_iPhone</platform_include>
            <x><platform_include>platform_Android</platform_include></x></phone>
        <low><platform_include>platform_lowres</platform_include></low>
        <mid><platform_include>platform_midres</platform_include></mid>
        <high><platform_include>platform_highres</platform_include></high></screen>)");
    // The root's own platform is not looked at. "both" stays because one of its two platforms
    // fits, and "phone" goes with all it contains. With neither flag set the middle resolution
    // counts.
    EXPECT_EQ(kept(screen), "all both mid ");
    GombleEngine::sLowRes = true;
    EXPECT_EQ(kept(screen), "all both low ");
    // With both flags set low and high stay together, and the middle one still goes.
    GombleEngine::sHighRes = true;
    EXPECT_EQ(kept(screen), "all both low high ");
    // The cleaned copy loses the platform marks even in the elements that stay.
    EXPECT_TRUE(XMLPlatformCleaner(screen).descendants("platform_include").empty());
    EXPECT_EQ(screen.descendants("platform_include").size(), 9u) << "the original must stay as it is";
}

}  // namespace
