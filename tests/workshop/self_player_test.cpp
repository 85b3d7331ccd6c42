#include "workshop/self_player.h"

#include "platform/clock.h"
#include "platform/log.h"

#include <gmock/gmock.h>

namespace {

// Time races while nobody watches: what never comes must not take the whole machine until then.
TEST(SelfPlayer, GivesUpWhatNeverComesTrue) {
    Clock::useManual();
    SelfPlayer player("until tea\nuntil coffee", "",
                      {[](const std::string& fact) { return fact == "tea"; }, {}});
    while (!player.isOver() && Clock::now() < 600'000) {
        player.update();
        Clock::advance(1000);
    }
    EXPECT_TRUE(player.isOver());
    EXPECT_FALSE(player.hasSucceeded());
    EXPECT_THAT(Log::lastError(), testing::HasSubstr("'coffee' never came true"));
    Clock::useReal();
}

}  // namespace
