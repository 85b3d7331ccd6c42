/*
 * Opens the UI book on the manual clock, once with a folder that can be written and once without,
 * and checks the result: 0 or 1.
 */
#include "workshop/ui_book.h"

#include "platform/app.h"
#include "platform/clock.h"
#include "platform/loop.h"
#include "temporary_folder.h"

#include <gtest/gtest.h>

namespace {

int leafThrough(const std::string& pictureFolder) {
    Clock::useManual();
    App app(App::Settings{});
    const int result = UIBook::open(pictureFolder);
    Loop::clear();
    Clock::useReal();
    return result;
}

TEST(UIBook, ReactsToEverythingThatIsPressedInIt) {
    EXPECT_EQ(leafThrough(TemporaryFolder().path), 0);
}

// Nothing can be created below /dev/null, as it isn't a folder.
TEST(UIBook, EndsWhenItsPicturesCantBeSaved) {
    EXPECT_EQ(leafThrough("/dev/null/pictures"), 1);
}

}  // namespace
