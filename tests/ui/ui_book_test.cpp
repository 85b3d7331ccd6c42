/*
 * Opens the UI book on a manual clock, with a temporary folder for its pictures, and expects 0
 * back.
 */
#include "ui/ui_book.h"

#include "platform/clock.h"
#include "platform/loop.h"
#include "temporary_folder.h"

#include <gtest/gtest.h>

namespace {

TEST(UIBook, ReactsToEverythingThatIsPressedInIt) {
    Clock::useManual();
    const TemporaryFolder pictures;
    App app({});
    EXPECT_EQ(UIBook::open(app, pictures.path), 0);
    Loop::clear();
    Clock::useReal();
}

}  // namespace
