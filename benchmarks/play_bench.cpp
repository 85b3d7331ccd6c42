#include "game/preloader.h"
#include "measure.h"
#include "platform/app.h"
#include "platform/loop.h"
#include "platform/storage.h"
#include "platform/window.h"
#include "workshop/self_play.h"
#include "workshop/story_player.h"

#include <SDL.h>
#include <cmath>
#include <filesystem>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

constexpr double FRAME = 1000.0 / 60;  // milliseconds

// Gone with the measure.
struct NewPlayer {
    NewPlayer() { Storage::setFolder(folder); }
    ~NewPlayer() {
        Storage::setFolder(usual);
        std::filesystem::remove_all(folder);
    }
    const std::string usual = Storage::folder(), folder = std::filesystem::temp_directory_path() /
                                                          ("gomble-mubos-bench-" + std::to_string(getpid()));
};

// Of all processes that have ended so far, the most that one of them held.
double megabytesOfChildren() {
    rusage usage{};
    getrusage(RUSAGE_CHILDREN, &usage);
    return double(usage.ru_maxrss) / 1024;
}

}  // namespace

// Textures count, since they lie in the same memory here as on a phone. What the driver that stands in
// for a graphics card takes for itself doesn't: an empty window has that, too.
double megabytesOfAStory() {
    const pid_t empty = fork();
    if (empty == 0) {
        App app({.window = true});
        for (int i = 0; i < 10; ++i) app.frame();
        _exit(0);
    }
    waitpid(empty, nullptr, 0);
    const double driver = megabytesOfChildren();
    const NewPlayer player;
    Window::sFramesPerPicture = 10;
    const bool isPlayed = playStory("4", {.window = true}) == 0;
    Window::sFramesPerPicture = 1;
    return isPlayed ? megabytesOfChildren() - driver : NAN;
}

// From the splash over menus, popups and a level back to the menus, in the time that a player needs.
double longestFrameOfSelfPlay() {
    const NewPlayer player;
    App app({.window = true});
    const auto preloader = make<GomblePreloader>(SignIn::Destination());
    SelfPlayer script(playScript("", false), player.folder, playedLevel());
    double longest = 0;
    while (!script.isOver()) {
        const double start = workedMilliseconds();
        app.frame();
        const double worked = workedMilliseconds() - start;
        longest = std::max(longest, worked);
        script.update();  // saves pictures, which no player waits for
        SDL_Delay(uint32_t(std::max(FRAME - worked, 0.0)));
    }
    Loop::clear();
    return script.hasSucceeded() ? longest : NAN;
}
