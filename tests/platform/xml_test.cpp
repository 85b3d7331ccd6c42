/*
 * Builds text of open tags inside each other to a chosen depth, and expects the parser to take 100
 * levels and to refuse 100,000 with a message in the error argument.
 */
#include "platform/xml.h"

#include <gtest/gtest.h>

namespace {

std::string nested(int levels) {
    std::string text;
    for (int i = 0; i < levels; ++i) text += "<a>";
    for (int i = 0; i < levels; ++i) text += "</a>";
    return text;
}

TEST(Xml, RefusesWhatIsNestedWithoutEnd) {
    EXPECT_TRUE(Xml::parse(nested(100)));
    std::string error;
    EXPECT_FALSE(Xml::parse(nested(100'000), &error));
    EXPECT_EQ(error, "too many elements inside each other");
}

}  // namespace
