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
#include "platform/switches.h"
#include "server/data_layer.h"
#include "stand_in/bad_line.h"
#include "stand_in/kept_town.h"
#include "workshop/anim_gallery.h"
#include "workshop/board_album.h"
#include "workshop/check_game.h"
#include "workshop/game_book.h"
#include "workshop/level_trial.h"
#include "workshop/level_workbench.h"
#include "workshop/passing_player.h"
#include "workshop/random_builder.h"
#include "workshop/random_run.h"
#include "workshop/self_play.h"
#include "workshop/story_player.h"
#include "workshop/ui_book.h"

#include <cstdio>
#include <fstream>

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
  --random-play [MINUTES]    presses whatever is in sight, hastily, and tells of all that goes wrong
  --random-build [MINUTES]   builds levels without a plan, and tells of what the editor loses
  --seed NUMBER              the same again, or something else, by chance
  --check-data               lists names in the data that lead nowhere
)";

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
    if (isAuthor && selfPlayFolder.empty()) {
        std::puts("This shelf is for the game's levels. Your own levels and progress wait for ./play alone.");
        return Storage::setFolder(Storage::folder() + "/author");
    }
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
    return {std::istreambuf_iterator<char>(file), {}};
}

int openStory(Switches& switches, const App::Settings& settings) {
    if (switches.contains("--with-friends")) playWithFriends(switches["--with-friends"], "127.0.0.1:8643");
    const std::string& known = switches["--player"];
    if (!known.empty()) Storage::setFolder(known);
    const auto passing = known.empty() ? std::make_unique<PassingPlayer>("story") : nullptr;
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

int openRandomRun(Switches& switches, const App::Settings& settings) {
    RandomRun run{.settings = settings};
    const bool isBuilder = switches.contains("--random-build");
    const std::string& minutes = switches[isBuilder ? "--random-build" : "--random-play"];
    if (!minutes.empty()) run.minutes = std::atof(minutes.c_str());
    if (switches.contains("--seed")) run.seed = uint32_t(std::atoi(switches["--seed"].c_str()));
    if (switches.contains("--with-friends")) {
        playWithFriends("");
        run.bringFriends = [](const std::string& file, uint32_t seed) {
            const auto town = std::make_shared<StandIn::KeptTown>(file);
            const auto line = std::make_shared<StandIn::BadLine>(*town, seed);
            return RandomRun::Friends{
                .keep = [town, line] { town->keep(); },
                .server = [town](const std::string& id,
                                 Progress& progress) { town->readProgress(id, progress); }};
        };
    }
    return isBuilder ? buildAtRandom(run) : playAtRandom(run);
}

int playGame(Switches& switches) {
    const std::string selfPlayFolder = pictureFolder(switches["--self-play"], "self-play");
    const std::string &level = switches["--level"], &scriptFile = switches["--script"];
    const auto build = switches.find("--build");
    const std::string* built = build == switches.end() ? nullptr : &build->second;
    choosePlayer(switches["--player"], selfPlayFolder, built && !built->empty());
    if (switches.contains("--with-friends")) {
        playWithFriends(switches["--with-friends"]);
        std::puts("In the town you play somebody who lives there. Your own progress waits for ./play alone.");
    }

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
    if (selfPlayFolder.empty()) {
        App::get().run();
        return 0;
    }
    const std::string script = scriptFile.empty() ? playScript(level, built) : textOf(scriptFile);
    if (!script.empty()) return selfPlay(script, selfPlayFolder);
    std::fprintf(stderr, "There is nothing to play in %s\n", scriptFile.c_str());
    return 1;
}

}  // namespace

int main(int count, char** words) {
    std::optional<Switches> asked = readSwitches(USAGE, {words + 1, words + count});
    App::Settings settings;
    if (!asked || !readStage(*asked, settings)) {
        std::fputs(USAGE, stderr);
        return 2;
    }
    Switches& switches = *asked;
    Files::setDataFolder(GAME_FOLDER);
    if (switches.contains("--check-data")) return checkGame();

    settings.window = settings.onlyIfSeen = true;
    if (switches.contains("--play-story")) return openStory(switches, settings);
    if (switches.contains("--random-play") || switches.contains("--random-build"))
        return openRandomRun(switches, settings);
    if (switches.contains("--ui-book") || switches.contains("--ui-book-pictures"))
        return openBooks(switches, settings);

    App app(settings);
    if (switches.contains("--gallery") || switches.contains("--gallery-pictures"))
        return AnimGallery::open(app, switches["--gallery"],
                                 pictureFolder(switches["--gallery-pictures"], "gallery"));
    if (switches.contains("--board-pictures")) return saveBoardPictures(app, switches["--board-pictures"]);
    return playGame(switches);
}
