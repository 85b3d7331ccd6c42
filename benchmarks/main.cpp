/*
 * Runs the measures of a table one after the other, prints each result beside its limit and tells
 * by the exit code whether all were kept. The video driver, the data folder and the fonts are set
 * before the first measure, since measures open windows and load files. A measure over its limit
 * doesn't stop the rest.
 */
#include "measure.h"
#include "platform/files.h"
#include "platform/fonts.h"

#include <cstdio>
#include <cstdlib>
#include <cstring>

// Each measure is a function of its own file, benchmarks/<what>_bench.cpp. It gives
// a ratio, mostly by timeRatio() of measure.h.
double sceneAgainstDirectCalls();
double memoryAfterManyFrames();
double animationsAgainstBareLoop();
double levelStepAgainstBox2d();
double levelFrameAgainstPhysicsAndDrawing();
double memoryAfterManyLevels();
double screenAgainstBareDecoding();
double millisecondsOfASave();
double millisecondsOfALoad();
double startAgainstBareReading();
double framesOfAStart();
double slowestChangeOfScreen();
double memoryAfterManyScreens();
double megabytesOfAStory();
double longestFrameOfSelfPlay();

namespace {

// A larger result is worse, and the limit itself still passes. Some results aren't ratios but
// milliseconds, megabytes or frames, as their names say.
struct Measure {
    const char* name;
    double (*ratio)();
    double limit;
};

// They run in this order. The names also serve to choose measures, so a changed name may need
// other words on the command line.
constexpr Measure MEASURES[] = {
    // First, as its processes begin with what this one holds.
    {"the whole story: megabytes at any moment", megabytesOfAStory, 250},
    {"a full scene: time against direct calls", sceneAgainstDirectCalls, 1},
    {"10,000 frames: memory, late against early", memoryAfterManyFrames, 1.02},
    {"200 animated objects of 3 parts: time against a bare loop", animationsAgainstBareLoop, 2},
    {"a level's step: time against Box2D alone", levelStepAgainstBox2d, 1.3},
    {"a level's frame: time against physics and drawing alone", levelFrameAgainstPhysicsAndDrawing, 4},
    {"200 levels played and closed: memory, late against early", memoryAfterManyLevels, 1.02},
    {"a screen's 60 pictures: time against bare decoding", screenAgainstBareDecoding, 1.2},
    {"saving a full progress: milliseconds of the frame", millisecondsOfASave, 2},
    {"loading a full progress: milliseconds of the frame", millisecondsOfALoad, 2},
    {"from the splash to the menu: time against bare reading", startAgainstBareReading, 6},
    {"from the splash to the menu: frames", framesOfAStart, 12},
    {"a change of screen: milliseconds", slowestChangeOfScreen, 300},
    {"100 changes of screen: memory, late against early", memoryAfterManyScreens, 1.02},
    {"a new player's first minutes: milliseconds of the longest frame", longestFrameOfSelfPlay, 100},
};

}  // namespace

// With words, only the measures whose names hold one of them.
int main(int count, char** words) {
    // The 0 leaves a driver that the environment already names.
    setenv("SDL_VIDEODRIVER", "offscreen", 0);  // measures alike with and without a display
    Files::setDataFolder(GAME_FOLDER);
    Fonts::setFolder(GAME_FOLDER "/assets/fonts");
    bool allKept = true;
    for (const Measure& measure : MEASURES) {
        // The count includes the program's own name, so below 2 there are no words and everything
        // runs. The word "level" picks the three measures with a level in their name. Upper and
        // lower case differ, and words that fit nothing run nothing and give 0.
        const bool wanted = count < 2 || std::any_of(words + 1, words + count, [&](const char* word) {
                                return std::strstr(measure.name, word);
                            });
        if (!wanted) continue;
        // timeRatio() sets this, but not every measure calls it. Without the reset a measure could
        // show the time of the one before.
        sOurMilliseconds = 0;
        const double ratio = measure.ratio();
        // Compares the full number, not the printed one: 1.304 against 1.3 prints as 1.30 and is
        // still OVER.
        const bool kept = ratio <= measure.limit;  // a measure that fails gives NaN
        std::printf("%-60s %6.2f   limit %.2f", measure.name, ratio, measure.limit);
        if (sOurMilliseconds > 0) std::printf("   %8.2f ms", sOurMilliseconds);
        std::puts(kept ? "" : "   OVER");
        // Shows the line at once even when the output goes to a file or a pipe, as the next
        // measure may take long.
        std::fflush(stdout);
        allKept = allKept && kept;
    }
    return allKept ? 0 : 1;
}
