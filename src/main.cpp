#include "engine/preloader.h"
#include "engine/self_play.h"
#include "engine/story_road.h"
#include "platform/app.h"
#include "platform/files.h"
#include "platform/text_field.h"

#include <cstdio>
#include <cstdlib>
#include <cstring>

namespace {

struct Options {
    int stageWidth = 1024, stageHeight = 768;
    std::string selfPlay;  // the folder for its pictures
};

bool read(int count, char** words, Options& options) {
    for (int i = 1; i < count; ++i) {
        const char* value = i + 1 < count ? words[i + 1] : "";
        if (!std::strcmp(words[i], "--stage")) {
            if (std::sscanf(value, "%dx%d", &options.stageWidth, &options.stageHeight) != 2) return false;
        } else if (!std::strcmp(words[i], "--self-play")) {
            options.selfPlay = value;
        } else {
            return false;
        }
        ++i;
    }
    return options.stageWidth >= 320 && options.stageHeight >= 240;
}

bool hasDisplay() {
    return std::getenv("DISPLAY") || std::getenv("WAYLAND_DISPLAY");
}

}  // namespace

int main(int count, char** words) {
    Options options;
    if (!read(count, words, options)) {
        std::fprintf(stderr, "usage: play [--stage WIDTHxHEIGHT] [--self-play FOLDER]\n");
        return 2;
    }
    if (!hasDisplay() && options.selfPlay.empty()) {
        options.selfPlay = "self-play";
        std::printf("There is no display: the game plays by itself and saves pictures in ./self-play\n");
    }

    Files::setDataFolder(GAME_FOLDER);
    TextField::setFontFolder(std::string(GAME_FOLDER) + "/assets/fonts");
    App app({.stageWidth = options.stageWidth, .stageHeight = options.stageHeight, .window = hasDisplay()});
    const auto story = make<StoryRoad>();
    const auto preloader = make<GomblePreloader>([&] { story->start(); });
    if (!options.selfPlay.empty()) return selfPlay(options.selfPlay);
    app.run();
}
