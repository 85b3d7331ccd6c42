/*
 * Adds challenges from friends, lists them by chapter, and asks whether there are new ones. What
 * counts as new depends on two things outside the list: the time of the last visit in the saved
 * game, and whether challenges are unlocked for this player. The unlock manager is therefore
 * installed in the engine before a test runs.
 */
#include "play/challenge_manager.h"

#include "economy/new_player.h"
#include "story/unlock_manager.h"

namespace {

struct ChallengeManagerTest : NewPlayer {
    ChallengeManagerTest() {
        engine->install(unlocks);
        GombleEngine::sEnergySystem = nullptr;  // of an earlier game; it remembers another last visit
    }
    static Challenge::Terms from(const char* friendID, int chapter, int level, double time = 0) {
        return {.challengerFacebookID = friendID,
                .timeChallengeIssued = time,
                .mapName = "A level",
                .storyChapterID = chapter,
                .storyLevelID = level};
    }

    const Ref<UnlockManager> unlocks = make<UnlockManager>();
    ChallengeManager challenges;
};

TEST_F(ChallengeManagerTest, ListsThoseOfAChapter) {
    // Two belong to chapter 2, one to chapter 1, and the last has -1 for both numbers, so it must
    // appear only in the full list.
    for (const Challenge::Terms& terms :
         {from("ann", 2, 15), from("ben", 1, 3), from("cid", 2, 15), from("dan", -1, -1)})
        challenges.addChallenge(terms);
    const auto found = challenges.getOldestChapterChallenges(2);
    ASSERT_EQ(found.size(), 2u);
    // Those of a chapter keep the order in which they were added, so cid comes second, after ann.
    EXPECT_EQ(found[1]->challengerFacebookID(), "cid");
    EXPECT_TRUE(found[1]->isStoryLevel());
    EXPECT_EQ(challenges.getAllChallenges()[3]->mapName(), "A level");

    challenges.resignChallenge(found[0]);
    EXPECT_EQ(challenges.getAllChallenges().size(), 3u);
}

TEST_F(ChallengeManagerTest, TellsOfNewOnesOnceThereAreChallenges) {
    saved.setLastTimePlayed(1000);
    // The last visit was at 1000. A challenge issued at 999 is old, and one issued at exactly 1000
    // already counts as new.
    challenges.addChallenge(from("ann", 1, 1, 999));
    EXPECT_FALSE(challenges.isNewChallenge());
    challenges.addChallenge(from("ben", 1, 1, 1000));
    EXPECT_TRUE(challenges.isNewChallenge());

    // Asks for level 7 of chapter 1, which this player has not completed. The challenges are still
    // in the list, but while the feature is locked none is reported as new.
    unlocks->populateUnlockData(Xml::parse(R"(<u><SocialElements><SocialElement socialElementName="CHALLENGE">
        <Requirements><levelCompleted chapterID="1">7</levelCompleted></Requirements></SocialElement></SocialElements></u>)"));
    unlocks->loadUnlockables();
    EXPECT_FALSE(challenges.isNewChallenge());
}

}  // namespace
