#include "engine/gomble_engine.h"
#include "engine/settings.h"
#include "game/preloader.h"
#include "platform/app.h"
#include "platform/clock.h"
#include "platform/desktop.h"
#include "platform/files.h"
#include "platform/http.h"
#include "platform/random.h"
#include "platform/storage.h"
#include "platform/text_field.h"
#include "server/data_layer.h"
#include "workshop/anim_gallery.h"
#include "workshop/board_album.h"
#include "workshop/check_game.h"
#include "workshop/game_book.h"
#include "workshop/level_trial.h"
#include "workshop/level_workbench.h"
#include "workshop/random_builder.h"
#include "workshop/self_play.h"
#include "workshop/story_player.h"
#include "workshop/ui_book.h"

#include <cstdio>
#include <filesystem>
#include <fstream>
#include <map>

namespace {

constexpr const char* USAGE = R"(usage: play [SWITCH [VALUE]]...
  --stage WIDTHxHEIGHT       as on a device with that screen
  --level NAME               one level of data/map, again and again ("try/band")
  --build [NAME]             opens that level in the editor, with all tools, or a new one as a player does
  --self-play FOLDER         plays by itself, as a new player, and saves pictures
  --script FILE              plays these steps instead; src/workshop/self_player.h explains them
  --player FOLDER            goes on with the progress that is kept there
  --with-friends [NAME]      among the friends of a town on this machine, as Ana or somebody else there
  --gallery [FILTER]         every animation and effect, with its events
  --gallery-pictures FOLDER  pictures of them
  --ui-book [NAME]           every kind of button, list and text; or popups and screens by name
  --ui-book-pictures FOLDER  pictures of them
  --language NAME            in which they speak
  --board-pictures FOLDER    pictures of the boards of all acts
  --play-story [CHAPTER]     plays by itself from a new player's first start to the chapter's last gate
  --random-play [MINUTES]    presses whatever is in sight, and tells of ways that lead nowhere
  --random-build [MINUTES]   builds levels without a plan, and tells of what the editor loses
  --check-data               lists names in the data that lead nowhere
)";

// What was asked for, each with the word that follows it.
using Switches = std::map<std::string, std::string>;

// False when one is unknown.
bool read(int count, char** words, Switches& switches) {
    for (int i = 1; i < count; ++i) {
        const std::string name = words[i];
        if (std::string(USAGE).find("  " + name + " ") == std::string::npos) return false;
        const bool hasValue = i + 1 < count && words[i + 1][0] != '-';
        switches[name] = hasValue ? words[++i] : "";
    }
    return true;
}

// False when nothing could be seen on it.
bool readStage(Switches& switches, App::Settings& settings) {
    int &width = settings.stageWidth, &height = settings.stageHeight;
    const bool isRead = !switches.contains("--stage") ||
                        std::sscanf(switches["--stage"].c_str(), "%dx%d", &width, &height) == 2;
    return isRead && width >= 320 && height >= 240;
}

// Where the game saves pictures while it goes by itself, as it always does unseen.
// Empty: a player plays.
std::string pictureFolder(const std::string& asked, const char* usual) {
    if (!asked.empty() || App::get().hasWindow()) return asked;
    std::fprintf(stderr, "There is no display: the game plays by itself and saves pictures in ./%s\n", usual);
    return usual;
}

// A game that plays by itself leaves the player's own progress alone, and so does who makes its levels.
void choosePlayer(const std::string& asked, const std::string& selfPlayFolder, bool isAuthor = false) {
    if (!asked.empty()) return Storage::setFolder(asked);
    if (isAuthor && selfPlayFolder.empty()) return Storage::setFolder(Storage::folder() + "/author");
    if (selfPlayFolder.empty()) return;
    Storage::setFolder(selfPlayFolder + "/player");
    Storage::remove(DataLayer::PROGRESS_FILE);
}

// The address where the play script has left a stand-in for all that lies in the network. Everybody
// there has a progress of their own.
void playWithFriends(const std::string& name, const std::string& host = "127.0.0.1:8642") {
    const std::string address = "http://" + host, player = name.empty() ? "ana" : name;
    for (const auto& [setting, text] :
         std::map<std::string, std::string>{{"gameServer", host},
                                            {"socialNetwork", address},
                                            {"socialNetworkProbe", address + "/login"},
                                            {"generalProbe", address + "/login"},
                                            {"socialMobileSite", address + "/"},
                                            {"socialApplicationPage", address + "/gomble-mubos/"},
                                            {"staticContent", address + "/static/"},
                                            {"levelStore", address + "/store/"},
                                            {"socialPlayer", player}}) {
        Settings::set(setting, text);
    }
    Storage::setFolder(Storage::folder() + "/friends/" + player);
}

std::string textOf(const std::string& path) {
    std::ifstream file(path);
    if (!file) std::fprintf(stderr, "There is no script %s\n", path.c_str());
    return {std::istreambuf_iterator<char>(file), {}};
}

int openStory(Switches& switches, const App::Settings& settings) {
    if (switches.contains("--with-friends")) playWithFriends(switches["--with-friends"], "127.0.0.1:8643");
    choosePlayer(switches["--player"], std::filesystem::temp_directory_path() / "gomble-mubos-story");
    return playStory(switches["--play-story"], settings);
}

// What screens are made of, and then the screens; or only what was asked for by name.
int openBooks(Switches& switches, const App::Settings& settings) {
    auto app = std::make_unique<App>(settings);
    const std::string folder = pictureFolder(switches["--ui-book-pictures"], "ui-book");
    const std::string& shown = switches["--ui-book"];
    if (shown.empty() && UIBook::open(folder) != 0) return 1;
    if (shown.empty() && folder.empty()) return 0;
    if (switches.contains("--with-friends")) playWithFriends(switches["--with-friends"]);
    app.reset();  // the second book opens as the first one did
    app = std::make_unique<App>(settings);
    return openGameBook(shown, folder, switches["--language"]);
}

int playGame(Switches& switches) {
    const bool isRandom = switches.contains("--random-play");
    const std::string selfPlayFolder = isRandom ? "" : pictureFolder(switches["--self-play"], "self-play");
    const std::string &level = switches["--level"], &script = switches["--script"];
    const auto build = switches.find("--build");
    const std::string* built = build == switches.end() ? nullptr : &build->second;
    choosePlayer(switches["--player"], selfPlayFolder, built && !built->empty());
    if (switches.contains("--with-friends")) playWithFriends(switches["--with-friends"]);
    if (isRandom) return playAtRandom(switches["--random-play"]);

    // With nobody watching, time goes as fast as the frames, and the same every time.
    if (!App::get().hasWindow()) {
        Desktop::setFolder(Settings::text("editorFiles"));
        Clock::useManual();
        Http::awaitAnswers(true);
        Random::shared() = Random(1);
    }
    const auto trial = make<LevelTrial>(level);
    SignIn::Destination destination;
    if (!level.empty()) destination = [&] { trial->start(); };
    if (built) destination = [&] { openWorkbench(*built); };
    const auto preloader = make<GomblePreloader>(destination);
    int result = 0;
    if (selfPlayFolder.empty()) {
        App::get().run();
    } else {
        result = selfPlay(script.empty() ? playScript(level, built) : textOf(script), selfPlayFolder);
    }
    return result;
}

}  // namespace

int main(int count, char** words) {
    Switches switches;
    App::Settings settings;
    if (!read(count, words, switches) || !readStage(switches, settings)) {
        std::fputs(USAGE, stderr);
        return 2;
    }
    Files::setDataFolder(GAME_FOLDER);
    TextField::setFontFolder(std::string(GAME_FOLDER) + "/assets/fonts");
    if (switches.contains("--check-data")) return checkGame();

    settings.window = settings.onlyIfSeen = true;
    if (switches.contains("--play-story")) return openStory(switches, settings);
    if (switches.contains("--ui-book") || switches.contains("--ui-book-pictures"))
        return openBooks(switches, settings);

    App app(settings);
    if (switches.contains("--gallery") || switches.contains("--gallery-pictures"))
        return AnimGallery::open(app, switches["--gallery"],
                                 pictureFolder(switches["--gallery-pictures"], "gallery"));
    if (switches.contains("--board-pictures")) return saveBoardPictures(app, switches["--board-pictures"]);
    if (switches.contains("--random-build")) return buildAtRandom(switches["--random-build"]);
    return playGame(switches);
}
