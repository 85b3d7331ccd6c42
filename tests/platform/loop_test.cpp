#include "platform/loop.h"

#include <gtest/gtest.h>

namespace {

// Loaders that all tests share wait for it: lost, it would block the tests to come.
TEST(Loop, ClearingDeliversWhatHasArrived) {
    bool hasArrived = false;
    Loop::post([&] { hasArrived = true; });
    Loop::clear();
    EXPECT_TRUE(hasArrived);
}

}  // namespace
