/*
 * Checks that a file counts as a level only if it arrived without an error, its XML is complete
 * and its World holds something; an empty World, half a file and a 404 are all refused.
 */
#include "screens/level_store.h"

#include <gtest/gtest.h>

namespace {

TEST(LevelStore, OpensOnlyWhatHasSomethingInIt) {
    struct Case {
        const char* what;
        Files::Result file;
        bool isLevel;
    };
    for (const Case& c : {Case{"a level", {.bytes = "<World><Entity/></World>", .status = 200}, true},
                          {"an empty one", {.bytes = "<World/>", .status = 200}, false},
                          {"half of one", {.bytes = "<World><Entity/>", .status = 200}, false},
                          {"none", {.error = "gone", .status = 404}, false}}) {
        SCOPED_TRACE(c.what);
        EXPECT_EQ(bool(LevelStore::levelIn(c.file)), c.isLevel);
    }
}

}  // namespace
