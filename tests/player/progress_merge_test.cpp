/*
 * Checks how winAlso brings the progress of a second machine into the first. Each case sets up two
 * ways, merges them and reads the result from here, the first argument.
 */
#include "player/progress_merge.h"

#include <algorithm>
#include <gtest/gtest.h>

namespace {

struct Way {
    int acts, place;
    bool isBlockerPassed;
    bool operator==(const Way&) const = default;
};

// Completes the first acts in order, so their number says how far the way has come.
void go(Progress& progress, const Way& way) {
    for (int act = 0; act < way.acts; ++act) progress.acts[size_t(act)].isCompleted = true;
    progress.player.storyNodePosition = way.place;
    progress.player.actBlockerUnlocked = way.isBlockerPassed;
}

// A blocker that was paid for may still lie ahead, and belongs to its act.
TEST(ProgressMerge, GoesAsFarAsEitherMachineHasCome) {
    struct Case {
        const char* what;
        Way here, there, together;
    };
    // More completed acts win, whatever the place: {1, 9, true} and {2, 1, false} give {2, 1,
    // false}, and the payment goes with the finished act. With equal acts the greater place
    // counts, and a payment on either side is kept.
    for (const Case& c : {Case{"further there", {1, 2, false}, {1, 5, false}, {1, 5, false}},
                          {"paid here, further there", {1, 2, true}, {1, 5, false}, {1, 5, true}},
                          {"paid there, further here", {1, 5, false}, {1, 2, true}, {1, 5, true}},
                          {"paid here, an act further there", {1, 9, true}, {2, 1, false}, {2, 1, false}},
                          {"an act behind there", {2, 1, false}, {1, 9, true}, {2, 1, false}}}) {
        SCOPED_TRACE(c.what);
        Progress here, there;
        go(here, c.here);
        go(there, c.there);
        winAlso(here, there);
        const auto acts =
            std::ranges::count_if(here.acts, [](const auto& act) { return act.isCompleted.value(); });
        EXPECT_EQ((Way{int(acts), here.player.storyNodePosition, here.player.actBlockerUnlocked}),
                  c.together);
    }
}

}  // namespace
