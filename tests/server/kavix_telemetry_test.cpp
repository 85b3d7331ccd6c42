/*
 * Checks when KavixTelemetry reports to its publisher. A function given to AirTuv writes each call
 * with its arguments as one line of text, and the test plays the publisher by calling
 * statusUpdate.
 */
#include "server/kavix_telemetry.h"

#include <gtest/gtest.h>

namespace {

TEST(KavixTelemetry, ReportsOnceThePublisherKnowsThePlayer) {
    std::string story;
    KavixTelemetry telemetry(
        "mubos", AirTuv([&](const std::string& function, const std::vector<std::string>& arguments) {
            story += function;
            for (const std::string& argument : arguments) story += " " + argument;
            story += "\n";
        }));
    telemetry.track_visit();
    telemetry.installTracker_FTUECompleted();
    // What is reported before sessionInit is dropped, not kept: the second story holds one FTUE
    // line for two calls.
    EXPECT_EQ(story, "");

    const auto visit = [&] { telemetry.track_visit(); };
    telemetry.sessionInit(KavixTelemetry::SOCIAL_NET_ANON, visit);
    // A further sessionInit, even with another network, asks for no second setup.
    telemetry.sessionInit(KavixTelemetry::SOCIAL_NET_FB, visit);
    telemetry.track_visit();
    telemetry.installTracker_FTUECompleted();
    EXPECT_EQ(story, "track_setup setup1 mubos 24\ninstalltracker_sendFTUECompletedRequest mubos 24 -1\n");

    story.clear();
    // Neither an error nor an answer to the unknown "setup2" lets the visit out.
    EXPECT_ANY_THROW(telemetry.services().statusUpdate("setup1", R"({"errorCode":3})"));
    telemetry.services().statusUpdate("setup2", R"({"data":{"wem":"12"}})");
    EXPECT_EQ(story, "");
    telemetry.services().statusUpdate("setup1", R"({"data":{"wem":"12345678901"}})");
    // The repeated answer must not report the visit again.
    telemetry.services().statusUpdate("setup1", R"({"data":{"wem":"12345678901"}})");
    EXPECT_EQ(story, "track_visit 12345678901 {}\n");
}

}  // namespace
