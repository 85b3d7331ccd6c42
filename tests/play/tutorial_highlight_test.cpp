/*
 * Checks how the steps of a tutorial, written as XML, become rectangles on a stage of 1024 by 768.
 * The helpers build the text from the inside out: step makes one step, group puts steps under the
 * name of a lesson, and steps wraps the groups in a root and hands its children to a
 * TutorialHighlightHelper. The tests then ask for rectangles by lesson and index, with or without
 * a zoom applied before.
 */
#include "play/tutorial_highlight.h"

#include "engine/gomble_engine.h"
#include "platform/app.h"
#include "ui/ui_anchor_manager.h"

#include <gtest/gtest.h>

namespace {

std::string step(const char* anchor, int x, int y, int width, int height, const char* scalable = "") {
    const auto element = [](const std::string& name, const auto& value) {
        std::ostringstream text;
        text << "<" << name << ">" << value << "</" << name << ">";
        return text.str();
    };
    return "<step>" + element("anchor", anchor) + element("offsetX", x) + element("offsetY", y) +
           element("width", width) + element("height", height) + element("scalable", scalable) + "</step>";
}

struct TutorialHighlightTest : testing::Test {
    // The body runs after the members are made, so the anchor manager is set when app and engine
    // stand already. The destructor drops it before they go.
    TutorialHighlightTest() { GombleEngine::sUIAnchorManager = make<UIAnchorManager>(); }
    ~TutorialHighlightTest() override { GombleEngine::sUIAnchorManager = nullptr; }

    static TutorialHighlightHelper steps(const std::string& groups) {
        return TutorialHighlightHelper(Xml::parse("<screen>" + groups + "</screen>").children());
    }
    static std::string group(const std::string& lesson, const std::string& steps) {
        return "<TutorialHighlight><name>" + lesson + "</name>" + steps + "</TutorialHighlight>";
    }

    App app{App::Settings{}};
    Ref<GombleEngine> engine = make<GombleEngine>(1024, 768);
};

TEST_F(TutorialHighlightTest, WhatStandsInTheLevelFollowsItsZoomAndTheRestDoesNot) {
    TutorialHighlightHelper helper = steps(
        group("a", step("center", 10, -15, 101, 51, "true") + step("center", 10, -15, 101, 51, "True")));
    // The second round with the same zoom must give the same rectangles, so the scaling has to
    // start from the values of the XML and not from its own last result.
    for (int again = 0; again < 2; ++again) {
        helper.updatePositions(0.75);
        // The centre is (512, 384). At 0.75 the offsets 10 and -15 become 7 and -11, the size 101
        // by 51 becomes 75 by 38, each cut towards zero. The second step says "True", which
        // doesn't count as "true", so it keeps its numbers.
        EXPECT_EQ(helper.getRect("a", 0), (Rect{519, 373, 75, 38}));
        EXPECT_EQ(helper.getRect("a", 1), (Rect{522, 369, 101, 51}));
    }
}

TEST_F(TutorialHighlightTest, StepsThatLeadNowhereAreLeftOut) {
    // Three groups share one name. The first is empty, and the second keeps one step because its
    // anchor "nowhere" is unknown. Index 0 is therefore found in the second group, and index 1
    // only in the third, whose own first step is never given out.
    const TutorialHighlightHelper helper =
        steps(group("a", "") + group("a", step("nowhere", 0, 0, 9, 9) + step("top_left", 1, 2, 3, 4)) +
              group("a", step("top_left", 5, 6, 7, 8) + step("top_left", 9, 9, 9, 9)));
    EXPECT_EQ(helper.getRect("a", 0), (Rect{1, 2, 3, 4}));
    EXPECT_EQ(helper.getRect("a", 1), (Rect{9, 9, 9, 9}));  // of the first group that has one
    EXPECT_FALSE(helper.getRect("a", 2));
    EXPECT_FALSE(helper.getRect("a", -1));
    EXPECT_FALSE(helper.getRect("b", 0));
}

}  // namespace
