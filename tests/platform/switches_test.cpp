/*
 * Reads command line words against a usage text and compares the switches found, or nothing if one
 * word doesn't fit.
 */
#include "platform/switches.h"

#include <gtest/gtest.h>

namespace {

TEST(Switches, TakeTheWordThatTheUsageHasForThem) {
    // The usage is the rule: a word in brackets may be left out, a bare one in capitals is
    // required, and a switch without either takes none. Another switch doesn't count as the word.
    const std::string usage =
        "usage: play [SWITCH]...\n  --check         looks around\n"
        "  --book [NAME]   opens  it\n  --save FOLDER   saves it\n";
    struct Case {
        std::vector<std::string> words;
        std::optional<Switches> read;
    };
    for (const Case& c : {Case{{}, Switches()},
                          {{"--check", "--save", "here"}, Switches{{"--check", ""}, {"--save", "here"}}},
                          {{"--book", "--check"}, Switches{{"--book", ""}, {"--check", ""}}},
                          {{"--book", "popups"}, Switches{{"--book", "popups"}}},
                          {{"--save"}, std::nullopt},
                          {{"--save", "--check"}, std::nullopt},
                          {{"--check", "here"}, std::nullopt},
                          {{"--unknown"}, std::nullopt},
                          {{"it"}, std::nullopt}}) {
        SCOPED_TRACE(testing::PrintToString(c.words));
        EXPECT_EQ(readSwitches(usage, c.words), c.read);
    }
}

}  // namespace
