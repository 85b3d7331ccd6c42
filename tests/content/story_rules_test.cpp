// The story's own rules, as packaged: nobody gets stuck, and everything opens on the way.
#include "economy/new_player.h"
#include "economy/staff_manager.h"
#include "platform/files.h"
#include "story/mission_manager.h"
#include "story/unlock_manager.h"

namespace {

// Built on the packaged data instead of samples, so a change to the missions or the unlock data
// that breaks the story's order is noticed here.
struct StoryRules : NewPlayer {
    StoryRules() {
        engine->install(make<MissionManager>(packaged("mission")));
        unlocks.populateUnlockData(packaged("unlockData"));
        unlocks.loadBundles(packaged("bundleData"));
        unlocks.loadUnlockables();
        unlocks.initializeUnlockable();
    }
    static Xml packaged(const std::string& name) {
        return Xml::parse(Files::readNow("data/" + name + ".xml").bytes);
    }
    int openActs() {
        int count = 0;
        // Act 7 is chapter 7 / 3 + 1 = 3 and act 7 % 3 + 1 = 2; an open act adds 1 to the count.
        for (int act = 0; act < 12; ++act) count += unlocks.isActUnlock(act / 3 + 1, act % 3 + 1);
        return count;
    }

    UnlockManager unlocks;
};

TEST_F(StoryRules, OpenActAfterActForFourPeppersALevel) {
    EXPECT_EQ(openActs(), 1);
    for (int act = 0; act < 12; ++act) {
        SCOPED_TRACE(act);
        // Levels are numbered through a chapter: its second act ends with 20, so 11 to 19 are won
        // first and 20 by itself.
        const int chapter = act / 3 + 1, number = act % 3 + 1, last = number * 10;
        EXPECT_FALSE(unlocks.isLastActComplete());
        win(chapter, last - 9, last - 1, 4);
        EXPECT_EQ(openActs(), act + 1);  // the last level is missing
        win(chapter, last, last, 4);
        // After the twelfth act there is none left to open, so the count stays at 12.
        EXPECT_EQ(openActs(), std::min(act + 2, 12));
        // Winning the levels opens the next act but doesn't complete this one; that is entered
        // separately, and isLastActComplete() is expected to hold after the last of these.
        saved.completeAct(chapter, number);
    }
    EXPECT_TRUE(unlocks.isLastActComplete());
}

TEST_F(StoryRules, BringEverybodyAndEveryFeatureOnTheWay) {
    const auto isOpen = [&] {
        int count = 0;
        for (const char* member : {"dad", "mom", "sis", "bros", "gpop"})
            count += unlocks.isCharacterUnlock(member);
        for (const char* feature : {"BUILD_EDITOR", "FEATURED_MAP", "TOP_WEEKLY", "CHALLENGE"})
            count += unlocks.isSocialElementUnlock(feature);
        return count;
    };
    EXPECT_EQ(isOpen(), 0);
    int before = 0;
    for (int chapter = 1; chapter <= 2; ++chapter) {
        for (int level = 1; level <= 30; ++level) {
            win(chapter, level, level);
            // The count is compared after every single level, so two arrivals at once fail even if
            // the sum at the end is right.
            EXPECT_LE(isOpen() - before, 1) << "too much news after " << chapter << "-" << level;
            before = isOpen();
        }
    }
    // Five family members and four features, all there by the end of the second chapter.
    EXPECT_EQ(before, 9);
}

}  // namespace
