// Proves levels: how they can be won, with how many peppers, and how easily.
//
//     prove [--pictures FOLDER | --sketch FOLDER] LEVEL...
//     prove --vary FOLDER [--minutes N] [--slack PIXELS] [--prepared LEAST-MOST] [--hands-off] FILE.py:NAME
//
// A level is one of the game, a document, or a draft: FILE.py:NAME, or FILE.py for all that stand there.
// The last way finds open numbers of one, see vary.h. A sketch is a quick look at a level that is being made:
// ways to win, with places for peppers. Otherwise the best way to play each is kept in
// content/levels/solutions, where the game and the tests find it. Several processes search, each from another
// start.
#include "level/world.h"
#include "platform/files.h"
#include "prove/beginner.h"
#include "prove/promises.h"
#include "prove/search.h"
#include "prove/vary.h"

#include <cstdio>
#include <filesystem>
#include <fstream>
#include <set>
#include <sstream>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

namespace {

constexpr int SEARCHES = 4;          // of each level
constexpr int TRIES = 3000;          // of each search
constexpr int TRIES_WITHOUT = 1000;  // of each search for a win that leaves a thing alone
constexpr int LAUNCHES = 1000;       // at random, to see whether they end
constexpr int SKETCHES = 2, SKETCH_TRIES = 3000;
constexpr double ENOUGH_TIME = 1;       // seconds
constexpr double MOST_ENDLESS = 0.001;  // of all launches: a level must let go of its ball

struct Report {
    int peppers = 0, slack = 0, bounces = 0;
    double reaction = 0;                           // seconds for each act in flight
    double plain = 0, straight = 0, prepared = 0;  // shares of all launches that win
    double endless = 0;                            // and of those that don't end by themselves
    int tries = 0, gaveUp = 0;                     // of beginners
    std::string script;                            // empty: it was never won
    std::string handsOff;  // a win with nothing touched after the launch, if there is one
    std::vector<WayWithout> without;

    // The columns of the table, and the first line of what is kept.
    std::string figures() const {
        char text[100];
        std::snprintf(text, sizeof text, "%7d %3d px %7d %8.1f %% %7.1f %% %7.1f %% %6.1f %%", peppers, slack,
                      bounces, 100 * plain, 100 * straight, 100 * prepared, 100 * endless);
        std::string line = text;
        std::snprintf(text, sizeof text, "   %.1f s", reaction);
        line += handsOff.empty() ? text : "        ";
        std::snprintf(text, sizeof text, "  beginners: %2d tries, %2d of %d gave up", tries, gaveUp,
                      Beginners::COUNT);
        line += text;
        for (const std::string& thing : needless()) line += "  needless: " + thing;
        return line;
    }

    // What can be dragged or turned, and is about as good left alone: nobody minds a single pepper.
    std::set<std::string> needless() const {
        constexpr int ABOUT = 2;  // pixels or tries
        std::set<std::string> things;
        for (const WayWithout& way : without) {
            const bool isAsSafe = way.slack + ABOUT >= std::min(slack, GOOD_SLACK);
            if (way.peppers + 1 >= peppers && isAsSafe && way.tries <= tries + ABOUT)
                things.insert(way.thing);
        }
        return things;
    }

    bool isBetterThan(const Report& other) const {
        if (script.empty() || other.script.empty()) return !script.empty();
        const auto rank = [](const Report& way) {
            return std::tuple(!way.needsSecondFinger(), way.peppers, std::min(way.slack, GOOD_SLACK),
                              !way.isHurried(), way.slack);
        };
        return rank(*this) > rank(other);
    }

    bool isHurried() const { return reaction > 0 && reaction < ENOUGH_TIME; }

    bool needsSecondFinger() const { return script.find("\npush ") != std::string::npos; }
};

double share(const std::vector<Flight>& flights, bool (*counts)(const Flight&)) {
    return double(std::count_if(flights.begin(), flights.end(), counts)) / flights.size();
}

bool isWon(const Flight& flight) {
    return flight.won;
}
bool isWonStraight(const Flight& flight) {
    return flight.won && flight.touches.empty();
}

// One search, in a process of its own: it writes down what it finds.
void search(const std::string& level, int seed, const std::filesystem::path& notes) {
    Playground playground(level);
    const Solution solution = solve(playground, seed, TRIES);
    const std::vector<Flight> plain = launchAll(playground), prepared = launchAll(playground, solution.plan);
    std::ofstream file(notes);
    file << solution.flight.peppers << ' ' << solution.slack << ' ' << solution.flight.bounces << ' '
         << solution.reaction * App::FRAME / 1000 << ' ' << share(plain, isWon) << ' '
         << share(plain, isWonStraight) << ' ' << share(prepared, isWon) << ' '
         << endlessShare(playground, solution.plan, seed, LAUNCHES / SEARCHES) << ' ';
    if (solution.flight.won) {
        const Beginners beginners = watchBeginners(playground, solution);
        file << beginners.middle() << ' ' << beginners.gaveUp() << '\n'
             << solution.plan.script(playground.touchables());
    } else {
        file << Beginners::PATIENCE + 1 << ' ' << Beginners::COUNT << '\n';
    }
    file << '\0' << winHandsOff(playground, seed, TRIES / 2) << '\0';
    for (const WayWithout& way : waysWithout(playground, seed, TRIES_WITHOUT))
        file << way.peppers << ' ' << way.slack << ' ' << way.tries << ' ' << way.thing << '\n';
}

Report read(const std::filesystem::path& notes) {
    std::ifstream file(notes);
    Report report;
    file >> report.peppers >> report.slack >> report.bounces >> report.reaction >> report.plain >>
        report.straight >> report.prepared >> report.endless >> report.tries >> report.gaveUp;
    file.ignore();  // the end of the line
    std::getline(file, report.script, '\0');
    std::getline(file, report.handsOff, '\0');
    for (WayWithout way;
         file >> way.peppers >> way.slack >> way.tries && std::getline(file >> std::ws, way.thing);)
        report.without.push_back(way);
    return report;
}

// Runs a task for each number in processes of their own, one a core.
void inProcesses(size_t count, const std::function<void(size_t)>& task) {
    std::fflush(stdout);  // or each of them prints again what waits there
    bool isWell = true;
    const auto awaitOne = [&] {
        int end = 0;
        if (wait(&end) < 0) return false;
        isWell = isWell && end == 0;
        return true;
    };
    for (size_t i = 0; i < count; ++i) {
        if (i >= std::thread::hardware_concurrency()) awaitOne();
        const pid_t process = fork();
        isWell = isWell && process >= 0;
        if (process != 0) continue;
        const int faults = dup(STDERR_FILENO);
        std::freopen("/dev/null", "w", stderr);  // of thousands of tries
        try {
            task(i);
        } catch (const std::exception& fault) {
            dprintf(faults, "%s\n", fault.what());
            _exit(1);
        }
        std::fflush(stdout);
        _exit(0);
    }
    while (awaitOne()) continue;
    if (!isWell) throw std::runtime_error("not all could be done");
}

std::vector<Report> searchAll(const std::vector<std::string>& levels) {
    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("prove" + std::to_string(getpid()));
    std::filesystem::create_directories(folder);
    const auto notes = [&](size_t i) { return folder / std::to_string(i); };
    const size_t count = levels.size() * SEARCHES;
    inProcesses(count, [&](size_t i) { search(levels[i / SEARCHES], int(i % SEARCHES), notes(i)); });

    std::vector<Report> best(levels.size());
    for (size_t i = 0; i < count; ++i) {
        Report report = read(notes(i));
        Report& known = best[i / SEARCHES];
        known.endless = report.endless = known.endless + report.endless / SEARCHES;
        // What any of the searches has seen can happen.
        if (known.handsOff.empty()) known.handsOff = report.handsOff;
        report.handsOff = known.handsOff;
        known.without.insert(known.without.end(), report.without.begin(), report.without.end());
        report.without = known.without;
        // People find the easiest way.
        const auto effort = [](const Report& way) { return std::pair(way.tries, way.gaveUp); };
        if (i % SEARCHES == 0 || effort(report) < effort(known))
            std::tie(known.tries, known.gaveUp) = effort(report);
        std::tie(report.tries, report.gaveUp) = effort(known);
        if (report.isBetterThan(known)) known = report;
    }
    std::filesystem::remove_all(folder);
    return best;
}

std::filesystem::path solutionOf(const std::string& level) {
    return std::filesystem::path(LEVELS_FOLDER) / "solutions" / (level + ".txt");
}

std::vector<Playground::Trace> plainLaunches(Playground& playground) {
    std::vector<Playground::Trace> traces;
    for (const Flight& flight : launchAll(playground))
        traces.push_back({flight.path, flight.won ? 0x00aa00u : 0x884444u, flight.won ? 0.5 : 0.15});
    return traces;
}

// The level as it begins, all plain launches, the best way to play it, and one without a hand in flight.
void savePictures(const std::string& level, const Report& report, const std::filesystem::path& folder) {
    const std::string name = folder / std::filesystem::path(level).stem();
    Playground playground(level);
    const std::vector<Playground::Trace> plain = plainLaunches(playground);
    playground.play("");
    playground.savePicture(name + ".png", {});
    playground.savePicture(name + "_plain.png", plain);
    for (const auto& [ending, script] :
         {std::pair("_solved", report.script), {"_hands_off", report.handsOff}}) {
        const std::string picture = name + ending + ".png";
        std::filesystem::remove(picture);  // of an earlier proof
        if (script.empty()) continue;
        const Flight flight = playground.play(script);
        playground.savePicture(picture, {{flight.path, 0xffffff, 1}});
    }
}

// The level with all plain launches, then one way to win, with its picture over them. What was found is a
// line of its own, also in what other processes print.
void sketch(const std::string& level, int seed, const std::filesystem::path& folder) {
    Playground playground(level);
    std::vector<Playground::Trace> traces = plainLaunches(playground);
    const std::string stem = std::filesystem::path(level).stem(), name = stem + "_" + std::to_string(seed);
    if (seed == 0) {  // in a second, while the search goes on
        playground.play("");
        playground.savePicture(folder / (stem + ".png"), traces);
    }
    const Solution solution = solve(playground, seed, SKETCH_TRIES);
    const std::string handsOff = winHandsOff(playground, seed, SKETCH_TRIES / 2);
    std::ostringstream line;
    line << name << ": slack " << solution.slack << ", " << solution.flight.touches.size() << " bounces, "
         << solution.reaction * App::FRAME / 1000 << " s to react"
         << (handsOff.empty() ? "" : ", or hands off");
    if (solution.flight.won)
        line << ", " << watchBeginners(playground, solution).middle() << " tries of a beginner";
    line << ", peppers";
    for (Point place : placesForPeppers(solution))
        line << " (" << std::lround(place.x) << ", " << std::lround(place.y) << ")";
    std::puts(line.str().c_str());
    if (!handsOff.empty()) traces.push_back({playground.play(handsOff).path, 0xffffff, 1});
    traces.push_back({playground.play(solution.plan.script(playground.touchables())).path, 0xc2185b, 1});
    playground.savePicture(folder / (name + ".png"), traces);
}

// With those of Python files as documents in a folder.
std::vector<std::string> withDrafts(const std::vector<std::string>& levels, const std::string& folder) {
    std::vector<std::string> documents;
    for (const std::string& level : levels) {
        const bool isDraft = level.ends_with(".py") || level.find(".py:") != std::string::npos;
        const std::vector<std::string> written = isDraft ? writeDrafts(level, folder) : std::vector{level};
        documents.insert(documents.end(), written.begin(), written.end());
    }
    return documents;
}

// Prints their table and keeps the best ways, with pictures if there is a folder for them. Whether all levels
// are good.
bool prove(const std::vector<std::string>& levels, const std::string& pictures) {
    const std::vector<Report> reports = searchAll(levels);
    std::puts(
        "level          peppers  slack  bounces  plain wins  straight  prepared  endless  by hand  "
        "beginners");
    bool isProven = true;
    for (size_t i = 0; i < levels.size(); ++i) {
        const Report& report = reports[i];
        isProven = isProven && !report.script.empty() && report.peppers == World::MAX_NUMBER_OF_PEPPERS &&
                   report.endless <= MOST_ENDLESS;
        std::printf("%-14s %s%s\n", levels[i].c_str(), report.figures().c_str(),
                    report.script.empty() ? "  never won" : "");
        if (report.script.empty()) continue;
        const std::filesystem::path file = solutionOf(levels[i]);
        std::filesystem::create_directories(file.parent_path());
        std::ofstream(file) << "#" << report.figures() << "\n" << report.script;
    }
    if (!pictures.empty())
        inProcesses(levels.size(), [&](size_t i) { savePictures(levels[i], reports[i], pictures); });
    return isProven;
}

}  // namespace

int main(int count, char** words) {
    std::vector<std::string> levels(words + 1, words + count);
    std::string way, folder;
    if (levels.size() > 2 &&
        (levels[0] == "--sketch" || levels[0] == "--pictures" || levels[0] == "--vary")) {
        way = levels[0];
        folder = levels[1];
        levels.erase(levels.begin(), levels.begin() + 2);
    }
    Wanted wanted;
    const bool isUnderstood = way != "--vary" || wanted.take(levels);
    if (!isUnderstood || levels.empty() || levels[0][0] == '-' || (way == "--vary" && levels.size() > 1)) {
        std::fputs(
            "usage: prove [--pictures FOLDER | --sketch FOLDER] LEVEL...\n"
            "       prove --vary FOLDER [--minutes N] [--slack PIXELS] [--prepared LEAST-MOST] [--hands-off] "
            "FILE.py:NAME\n",
            stderr);
        return 2;
    }
    Files::setDataFolder(GAME_FOLDER);
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    if (!folder.empty()) std::filesystem::create_directories(folder);

    try {
        if (way == "--vary") return vary(levels[0], wanted, folder) == 0;
        levels = withDrafts(
            levels, folder.empty() ? std::filesystem::temp_directory_path().string() + "/drafts" : folder);
        // Whoever has misspelt a name learns it at once.
        inProcesses(levels.size(), [&](size_t i) { Playground playground(levels[i]); });
        if (way != "--sketch") return !prove(levels, folder);
        inProcesses(levels.size() * SKETCHES,
                    [&](size_t i) { sketch(levels[i / SKETCHES], int(i % SKETCHES), folder); });
    } catch (const std::exception& fault) {
        std::fprintf(stderr, "%s\n", fault.what());
        return 2;
    }
    return 0;
}
