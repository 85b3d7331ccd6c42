/*
 * Builds particle effects from small XML descriptions, steps them by hand in milliseconds and
 * checks where the particle is, how it looks and when the effect ends. Most tests use a single
 * particle, so that its values can be calculated exactly. Texts are checked by measuring the ink
 * in their picture. One test goes through the shared ParticleEngine and AssetManager with a
 * packaged folder, to see that one bad description does not stop the others.
 */
#include "animation/particle_engine.h"
#include "assets/asset_manager.h"
#include "assets/packaged_folder.h"
#include "assets/pictures.h"
#include "engine/gomble_engine.h"
#include "level/score_manager.h"
#include "platform/files.h"
#include "platform/fonts.h"

#include <gtest/gtest.h>

namespace {

Ref<ParticleFX> effect(const std::string& elements) {
    // The duration of 1000 and the single particle are fixed here; a test adds just the elements
    // it is about.
    return make<ParticleFX>(ParticleFXDescription(Xml::parse(
        "<particle_fx_description NAME='burst'><type>EXPLOSION</type><numParticles>1</numParticles>"
        "<duration>1000</duration>" +
        elements + "</particle_fx_description>")));
}

Particle& onlyParticle(ParticleFX& effect) {
    return *as<Particle>(effect.getChildAt(0));
}

// The push acts during the first step only, so its speed is push * step.
TEST(ParticleFX, IsPushedOnceAndFallsOnWhateverTheFrameRate) {
    const auto burst = effect(
        "<initialForceMagnitude>10000</initialForceMagnitude><startAngle>90</startAngle>"
        "<gravityMagnitude>100</gravityMagnitude>");
    // In 0.02 s the push gives a speed of 10000 * 0.02 = 200 upwards, which is -4 in y. Gravity
    // adds 100 * 0.02 * 0.02 = 0.04 downwards, and the speed left is -200 + 2 = -198.
    burst->update(20);
    EXPECT_NEAR(onlyParticle(*burst).position().y, -4 + 0.04, 1e-9);
    // The push is over, so -198 * 0.04 = -7.92 and gravity adds 100 * 0.04 * 0.04 = 0.16. The
    // particle is then at -11.72 with a speed of -194.
    burst->update(40);
    EXPECT_NEAR(onlyParticle(*burst).position().y, -3.96 - 7.92 + 0.16, 1e-9);
    // A step of no length must neither move the particle nor change its speed: the next one still
    // covers -194 * 0.04 = -7.76.
    burst->update(0);
    burst->update(40);
    EXPECT_NEAR(onlyParticle(*burst).position().y, -11.72 - 7.76 + 0.16, 1e-9);
    EXPECT_NEAR(onlyParticle(*burst).rotation(), 0, 1e-9);  // it faces up
}

TEST(ParticleFX, ReadsWhatTheDataLeavesOutOrOverdoes) {
    const auto description = [](const std::string& elements) {
        return ParticleFXDescription(Xml::parse("<a><type>EXPLOSION</type>" + elements + "</a>"));
    };
    // More than 20 particles are cut down to 20.
    EXPECT_EQ(description("<numParticles>50</numParticles>").numParticles, 20);
    EXPECT_TRUE(description("").facesMotion);
    EXPECT_FALSE(
        description("<particlesUpdateRotationWithDirection>FALSE</particlesUpdateRotationWithDirection>")
            .facesMotion);
    // An unknown type is refused with an exception, unlike an unknown controller type, which is
    // ignored.
    EXPECT_THROW(ParticleFXDescription(Xml::parse("<a><type>SMOKE</type></a>")), std::runtime_error);
}

TEST(ParticleFX, ControllersActWithinTheirWindowAndAtLeastOnce) {
    struct Case {
        const char* what;
        const char* controller;
        std::vector<double> steps;
        double alpha;
    };
    for (
        const Case& c : {
            // The window runs from 200 to 700, so at 450 the tween has done 250 / 500 of the way
            // from 1 to 0. In the next case the second step ends at 750, outside the window, and
            // alpha stays where the last step inside left it.
            Case{"half way",
                 "<type>TWEEN</type><property>Alpha</property><startTime>200</startTime><duration>500</"
                 "duration>",
                 {450},
                 0.5},
            {"after it",
             "<type>tween</type><property>alpha</property><startTime>200</startTime><duration>500</duration>",
             {450, 300},
             0.5},
            {"between two steps",
             "<type>tween</type><property>alpha</property><startTime>10</startTime><duration>10</duration>",
             {5, 25, 25},
             -1},
            {"at once", "<type>tween</type><property>alpha</property><startTime>10</startTime>", {20, 20}, 0},
            {"growing",
             "<type>incremental</type><property>alpha</property><duration>100</duration><incrementBy>0.1</"
             "incrementBy>",
             {40, 40, 40},
             1.2},
            {"unknown", "<type>wobble</type><property>alpha</property>", {40}, 1},
        }) {
        // The steps end at 5, 30 and 55, so none falls into the window from 10 to 20. The
        // controller still acts once, at 30, with (30 - 10) / 10 = 2 and thus 1 - 2 = -1; the step
        // to 55 changes nothing. In the growing case the steps to 40 and 80 each add 0.1, and the
        // one to 120 comes too late.
        SCOPED_TRACE(c.what);
        const auto burst =
            effect("<controllers><controller>" + std::string(c.controller) + "</controller></controllers>");
        for (double step : c.steps) burst->update(step);
        EXPECT_NEAR(onlyParticle(*burst).alpha(), c.alpha, 1e-9);
    }
}

// The widest line of ink in the picture of a text.
double inkOf(const std::string& type, const std::string& elements) {
    const auto text = make<ParticleFX>(ParticleFXDescription(
        Xml::parse("<a><type>" + type + "</type><numParticles>1</numParticles>" + elements + "</a>")));
    // The text is a Bitmap inside the particle, so its pixels can be read without drawing the
    // effect.
    const Pixels& picture = *as<Bitmap>(onlyParticle(*text).getChildAt(0))->pixels();
    double width = 0;
    // A row counts from its first to its last pixel that isn't 0, gaps between letters included. A
    // row without ink gives -1 - -1 = 0, so an empty picture has width 0.
    for (double y = 0; y < picture.height(); ++y) {
        double first = -1, last = -1;
        for (double x = 0; x < picture.width(); ++x) {
            if (picture.pixelAt(x, y) == 0) continue;
            if (first < 0) first = x;
            last = x;
        }
        width = std::max(width, last - first);
    }
    return width;
}

TEST(ParticleFX, WritesWhatThingsAreWorth) {
    Fonts::setFolder(Files::dataFolder() + "/assets/fonts");
    const auto engine = make<GombleEngine>();
    engine->install(make<ScoreManager>());
    // Four digits against one make the two texts differ clearly in width, whatever the exact shape
    // of the font. No value is given for the gomble score, whose picture has to stay empty.
    engine->EngineScoreManager()->loadScoreData(
        Xml::parse("<a><points_per_pepper>8</points_per_pepper><perfect_bounce>8888</perfect_bounce></a>"));
    const std::string box = "<text><width>200</width><height>40</height><fontsize>20</fontsize></text>";
    const double pepper = inkOf("VARIABLE_TEXT", "<text_type>pepper_score</text_type>" + box);
    const double bounce = inkOf("VARIABLE_TEXT", "<text_type>perfectbounce_score</text_type>" + box);
    EXPECT_GT(pepper, 10);
    EXPECT_GT(bounce, 2 * pepper);
    EXPECT_EQ(inkOf("VARIABLE_TEXT", "<text_type>gomble_score</text_type>" + box), 0);
}

TEST(ParticleFX, AFaultyDescriptionLeavesTheOthersTheirPictures) {
    const PackagedFolder folder;
    folder.write("smoke/ring.png", picture(5, 5));
    const auto description = [](const std::string& name, const std::string& type) {
        return "<particle_fx_description NAME='" + name + "'><type>" + type +
               "</type><imagesPath>smoke</imagesPath><image>ring.png</image></particle_fx_description>";
    };
    // The faulty description stands between two good ones, so the last assertion shows both that
    // the earlier one survives and that reading goes on after the fault.
    folder.write("data/animations/particle_fx_descriptions__common.xml",
                 "<data>" + description("before", "EXPLOSION") + description("faulty", "SMOKE") +
                     description("after", "EXPLOSION") + "</data>");
    ParticleEngine::getInstance().loadParticleFXDescriptions();
    const AssetManager& assets = AssetManager::getInstance();
    // Each picture is registered under the name of its effect followed by the image name, as in
    // before + ring.png. They arrive over later turns of the loop.
    EXPECT_TRUE(
        turnUntil([&] { return assets.isPresent("beforering.png") && assets.isPresent("afterring.png"); }));
}

TEST(ParticleFX, EndsAfterItsDuration) {
    const auto burst = effect("");
    // Exactly at its duration the effect still runs; it takes one more millisecond to complete it.
    burst->update(1000);
    EXPECT_FALSE(burst->IsCompleted());
    burst->update(1);
    EXPECT_TRUE(burst->IsCompleted());
}

}  // namespace
