/*
 * Runs one chance player after another until the game's time is used up, each with the next seed.
 * A player's life is a row of sittings, and each sitting is a forked process that plays the game
 * on a manual clock. Between the processes only files and the exit status pass: the device's
 * folder carries the progress on, and the diary tells the parent what was pressed last. A child
 * ends with 0 when all was well, with TROUBLE when the player found something, and otherwise by a
 * crash or the alarm.
 */
#include "workshop/random_run.h"

#include "engine/settings.h"
#include "game/preloader.h"
#include "platform/clock.h"
#include "platform/http.h"
#include "platform/log.h"
#include "platform/storage.h"
#include "player/progress_document.h"
#include "server/data_layer.h"
#include "workshop/passing_player.h"

#include <csignal>
#include <cstring>
#include <deque>
#include <filesystem>
#include <fstream>
#include <sys/wait.h>
#include <unistd.h>

namespace {

// A fixed start, so that the same seed meets the same dates again.
constexpr int64_t FIRST_DAY = 1'700'000'000'000;
constexpr double MINUTE = 60'000, DAY = 24 * 60 * MINUTE;
constexpr double LIFE = 90 * MINUTE;    // until somebody new begins
constexpr unsigned LONGEST_FRAME = 60;  // seconds, on a machine that has other things to do
constexpr size_t REMEMBERED = 40;       // presses, for who looks for the reason
constexpr int TROUBLE = 3;              // how a process ends that has found some

// From the start of the game to its end, in one process.
struct Sitting {
    uint32_t seed = 1;  // of the one who plays
    int number = 1;
    std::string device = "phone", player;  // as whom the device is logged in
    int64_t date = FIRST_DAY;
    double length = 0;
};

// One diary serves all sittings of a player. Opening it to write empties it, so it holds the
// presses of the latest sitting.
std::string diaryOf(const std::string& folder) {
    return folder + "/presses.txt";
}

// A beginner would need days for most of the story.
void comeSomeWay(Random& random) {
    constexpr int ALL = Progress::CHAPTERS * Progress::ACTS, LEVELS = Progress::LEVELS / Progress::ACTS;
    // Draws how many acts are done and how far the next one has come. With 2 acts and 5 stops, the
    // loop below fills in the levels of both acts and 4 more; with 0 or 1 stops, none of the next
    // act.
    const int acts = random.between(0, ALL - 1), stops = random.between(0, LEVELS);
    Progress progress;
    for (int act = 0; act < acts; ++act) progress.acts[size_t(act)].isCompleted = true;
    for (int i = 0; i < acts * LEVELS + std::max(0, stops - 1); ++i) {
        LevelScore& level = progress.levels[size_t(i)];
        level.pepperAmount = 4;
        level.time = 20'000;
        level.score = 800;
        progress.player.numberPeppers = progress.player.numberPeppers + 4;
    }
    progress.player.storyNodePosition = stops;
    progress.player.actBlockerUnlocked = acts == 0;
    progress.player.numberTimePlayed = 1;
    const Xml document = Xml::create(ProgressDocument::ROOT);
    ProgressDocument::write(progress, document);
    Storage::write(DataLayer::PROGRESS_FILE, document.toText());
}

// Doesn't return: each way through it ends the process. Otherwise the child would go on in the
// parent's loop and start sittings of its own.
void sitDown(const RandomRun& run, const Sitting& sitting, const std::string& folder) {
    // The folder comes first, since the progress written below and the game's own files belong to
    // this device.
    Storage::setFolder(folder + "/" + sitting.device);
    App app(run.settings);
    Clock::useManual(sitting.date);
    // Each sitting needs chances of its own, or it would repeat the last one press by press. Seed
    // 1 in its second sitting gives 2'000'007; an overflow just wraps around.
    const uint32_t chance = sitting.seed + uint32_t(sitting.number) * 1'000'003;
    Random::shared() = Random(chance);
    Http::awaitAnswers(true);
    // Only a first sitting may begin in the middle of the story; later ones must find what the
    // game itself has saved.
    if (run.isRestless && sitting.number == 1 && Random::shared().between(0, 1))
        comeSomeWay(Random::shared());
    RandomRun::Friends friends;
    if (run.bringFriends) {
        friends = run.bringFriends(folder + "/town.json", chance);
        Settings::set("socialPlayer", sitting.player);
    }

    const Ref<RandomPlayer> player = run.makePlayer(chance);
    player->keepDiary(diaryOf(folder));
    player->ledger().askServer(friends.server);
    const auto preloader = make<GomblePreloader>(run.destination);
    bool isWell = true;
    while (isWell && Clock::now() < sitting.length) {
        // The alarm is set anew for each frame. A frame that takes more than 60 real seconds gets
        // SIGALRM, which ends the process and is told as a hang.
        alarm(LONGEST_FRAME);
        app.frame();
        isWell = player->play();
    }
    alarm(0);
    Log::info("random play", "pressed in" + player->placesSeen());
    if (!isWell) {
        // Appended as the last line of the diary, where the parent expects it when the status is
        // TROUBLE.
        std::ofstream(diaryOf(folder), std::ios::app) << player->trouble() << "\n";
        app.savePicture("random-trouble-" + std::to_string(sitting.seed) + ".png");
        std::_Exit(TROUBLE);
    }
    // Both must be kept by hand here, as _Exit runs no destructors.
    player->ledger().keep();
    friends.keep();
    std::_Exit(0);  // at once, as a game that is killed
}

Sitting nextSitting(const Sitting& last, Random& random) {
    constexpr const char* PLAYERS[] = {"ana", "zoe", "ben", ""};
    Sitting next = last;
    next.number = last.number + 1;
    next.date = last.date + int64_t(last.length);
    // The date moves on by what was played, and one time in five by up to two days more.
    if (random.between(0, 4) == 0) next.date += int64_t(random.uniform() * 2 * DAY);
    // Drawn anew every other time, and then it may well be the same again, so the device changes
    // about once in four sittings.
    if (random.between(0, 1)) next.device = random.between(0, 1) ? "phone" : "tablet";
    if (random.between(0, 1)) next.player = PLAYERS[random.between(0, 3)];
    return next;
}

// What was pressed last, and what was wrong then, if the game could still tell.
std::deque<std::string> lastPresses(const std::string& folder) {
    std::ifstream file(diaryOf(folder));
    std::deque<std::string> lines;
    for (std::string line; std::getline(file, line);) {
        lines.push_back(line);
        if (lines.size() > REMEMBERED) lines.pop_front();
    }
    return lines;
}

std::string howItEnded(int status) {
    if (WIFSIGNALED(status) && WTERMSIG(status) == SIGALRM) return "the game hangs";
    return std::string("the game has crashed") +
           (WIFSIGNALED(status) ? std::string(": ") + strsignal(WTERMSIG(status)) : "");
}

// Somebody new, from the first start on. Gives what was wrong in the end; mostly nothing.
std::string live(const RandomRun& run, uint32_t seed, double& left) {
    const PassingPlayer passing("random");
    const std::string folder = Storage::folder();
    Random random(seed);
    // A restless player stops after 90 minutes of game time: with 200 left at the start, no
    // sitting begins once 110 or fewer are left. Any other plays until nothing is left.
    const double end = run.isRestless ? left - LIFE : 0;
    for (Sitting sitting{.seed = seed, .player = "ana"}; left > std::max(0.0, end);
         sitting = nextSitting(sitting, random)) {
        // Between half a minute and 15.5 minutes. A player who isn't restless spends all the time
        // in a single sitting.
        sitting.length = (0.5 + random.uniform() * 15) * MINUTE;
        if (!run.isRestless || sitting.length > left) sitting.length = left;
        // The whole sitting is taken off before it begins, and through the reference also from the
        // caller's time, so a sitting cut short by trouble gives nothing back.
        left -= sitting.length;
        std::filesystem::create_directories(folder + "/" + sitting.device);
        const pid_t game = fork();
        if (game == 0) sitDown(run, sitting, folder);
        int status = 0;
        if (game < 0 || waitpid(game, &status, 0) != game) return "there is no process for the game";
        if (status == 0) continue;

        std::deque<std::string> presses = lastPresses(folder);
        std::string trouble = howItEnded(status);
        // With this status the last line is the trouble and not a press, so it is moved from the
        // one to the other.
        if (WIFEXITED(status) && WEXITSTATUS(status) == TROUBLE) {
            trouble = presses.back();
            presses.pop_back();
        }
        std::string text;
        for (const std::string& press : presses) text += "\n    " + press;
        Log::error("random play", "--seed " + std::to_string(seed) + ", start " +
                                      std::to_string(sitting.number) + " on the " + sitting.device + ":" +
                                      text + "\n  " + trouble);
        return trouble;
    }
    return {};
}

}  // namespace

int RandomRun::play() const {
    double left = minutes * MINUTE;
    std::vector<std::string> found;
    // What a player leaves of the time goes to the next one, so a fault costs only its own
    // sitting.
    for (uint32_t player = seed; left > 0; ++player) {
        const std::string trouble = live(*this, player, left);
        if (!trouble.empty()) found.push_back("--seed " + std::to_string(player) + ": " + trouble);
    }
    // Told once more at the end, where they stand together with the seeds that bring them back.
    for (const std::string& trouble : found) Log::error("random play", trouble);
    return found.empty() ? 0 : 1;
}
