#include "prove/vary.h"

#include "prove/search.h"

#include <atomic>
#include <chrono>
#include <csignal>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <sstream>
#include <stdexcept>
#include <sys/mman.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

namespace fs = std::filesystem;

namespace {

constexpr int SHOWN = 3;
constexpr int SEEDS = 4;                            // of searches for the same
constexpr int GLANCE = 60, HANDS_OFF_TRIES = 1500;  // of each for a win that needs no hand, first and last
constexpr int TRIES = 600;  // of each for the best way to play: finds most that can be won

std::atomic<bool> sIsInterrupted = false;

// Why variants were dropped, in the order of the checks: the cheap ones first.
enum Outcome { NO_ROOM, HANDS_OFF, NEVER_WON, NARROW, SHARE, FOUND, OUTCOMES };
constexpr const char* REASONS[] = {"had no room for everything",
                                   "were won hands off",
                                   "were never won",
                                   "had too little slack",
                                   "had another share of winning pulls",
                                   "kept"};
using Counts = std::atomic<int>[OUTCOMES];

// What the script beside this program writes, read as it comes. No shell: a level's name is only a name.
class Drafts {
public:
    explicit Drafts(const std::vector<std::string>& arguments) {
        int ends[2];
        if (socketpair(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0, ends) != 0)
            throw std::runtime_error("there is no socket");
        _process = fork();
        if (_process == 0) {
            dup2(ends[1], STDIN_FILENO);
            dup2(ends[1], STDOUT_FILENO);
            std::vector<char*> words;
            for (const std::string& word : arguments) words.push_back(const_cast<char*>(word.c_str()));
            words.push_back(nullptr);
            execvp(words[0], words.data());
            _exit(127);
        }
        close(ends[1]);
        _answers = ends[0];
        _texts = fdopen(ends[0], "r");
    }
    ~Drafts() { end(); }
    Drafts(const Drafts&) = delete;

    // Up to the next of these bytes; nothing left: false.
    bool read(std::string& text, char end) {
        text.clear();
        int byte;
        while ((byte = std::fgetc(_texts)) != EOF && byte != end) text += char(byte);
        return byte != EOF;
    }

    void answer(double worth) {
        const std::string line = std::to_string(worth) + "\n";
        send(_answers, line.data(), line.size(), MSG_NOSIGNAL);
    }

    // Whether all went well.
    bool end() {
        if (!_texts) return false;
        std::fclose(_texts);
        _texts = nullptr;
        int status = 1;
        waitpid(_process, &status, 0);
        return status == 0;
    }

private:
    pid_t _process;
    int _answers;
    std::FILE* _texts;  // the same socket
};

struct Variant {
    std::string numbers;   // the source with them written in
    std::string document;  // a file
    Solution solution;
    double prepared = 0;
    std::string script;
};

double shareWon(const std::vector<Flight>& flights) {
    return double(std::count_if(flights.begin(), flights.end(),
                                [](const Flight& flight) { return flight.won; })) /
           flights.size();
}

bool isWonHandsOff(Playground& playground, int tries) {
    for (int seed = 0; seed < SEEDS; ++seed) {
        if (!winHandsOff(playground, seed, tries).empty()) return true;
    }
    return false;
}

// Only where there is a way to win it is worth to look for a better one.
Solution bestWay(Playground& playground, int slack) {
    Solution best = solve(playground, 0, TRIES);
    for (int seed = 1; seed < SEEDS && best.flight.won && best.slack < slack; ++seed) {
        const Solution other = solve(playground, seed, TRIES);
        if (other.slack > best.slack) best = other;
    }
    return best;
}

Outcome judge(Variant& variant, const Wanted& wanted) {
    Playground playground(variant.document);
    if (wanted.aHand && isWonHandsOff(playground, GLANCE)) return HANDS_OFF;
    variant.solution = bestWay(playground, wanted.slack);
    if (!variant.solution.flight.won) return NEVER_WON;
    if (variant.solution.slack < wanted.slack) return NARROW;
    variant.prepared = shareWon(launchAll(playground, variant.solution.plan));
    if (variant.prepared < wanted.leastPrepared || variant.prepared > wanted.mostPrepared) return SHARE;
    if (wanted.aHand && isWonHandsOff(playground, HANDS_OFF_TRIES)) return HANDS_OFF;
    variant.script = variant.solution.plan.script(playground.touchables());
    return FOUND;
}

// One core's work: variants of its own seed, each kept one in a file of its own.
void lookThrough(const std::string& level, const Wanted& wanted, int seed, const fs::path& folder,
                 Counts& counts) {
    Drafts drafts({"python3", DRAFTS_SCRIPT, level, "--vary", std::to_string(seed)});
    Variant variant;
    std::string wrong, text;
    while (drafts.read(variant.numbers, '\0') && drafts.read(wrong, '\0') && drafts.read(text, '\0')) {
        Outcome outcome = NO_ROOM;
        if (wrong.empty()) {
            variant.document = folder / (std::to_string(seed) + ".xml");
            std::ofstream(variant.document) << text;
            outcome = judge(variant, wanted);
        }
        if (outcome == FOUND) {
            const std::string name = std::to_string(seed) + "_" + std::to_string(counts[FOUND]);
            fs::rename(variant.document, folder / (name + ".xml"));
            const fs::path notes = folder / (name + ".new");
            std::ofstream(notes) << variant.solution.slack << ' ' << variant.solution.reaction << ' '
                                 << variant.solution.flight.touches.size() << ' ' << variant.prepared << '\n'
                                 << variant.numbers << '\0' << variant.script;
            fs::rename(notes, folder / (name + ".found"));  // whole, or not there
        }
        ++counts[outcome];
        drafts.answer(outcome >= NARROW ? int(outcome) + variant.solution.slack / 100.0 : 0);
    }
}

struct Found {
    int slack, reaction, bounces;
    double prepared;
    std::string numbers, script;
    fs::path document;

    explicit Found(const fs::path& notes) : document(fs::path(notes).replace_extension(".xml")) {
        std::ifstream file(notes);
        file >> slack >> reaction >> bounces >> prepared;
        file.ignore();
        std::getline(file, numbers, '\0');
        std::getline(file, script, '\0');
    }
    // Time to react beyond what a person needs makes nothing better.
    int worth() const { return 2 * std::min(slack, 20) + std::min(reaction, 90) / 3; }
};

std::vector<Found> bestOf(const fs::path& folder) {
    std::vector<Found> found;
    for (const auto& file : fs::directory_iterator(folder)) {
        if (file.path().extension() == ".found") found.emplace_back(file.path());
    }
    std::sort(found.begin(), found.end(),
              [](const Found& a, const Found& b) { return a.worth() > b.worth(); });
    if (found.size() > SHOWN) found.erase(found.begin() + SHOWN, found.end());
    return found;
}

void savePicture(const Found& found, const std::string& path) {
    Playground playground(found.document);
    std::vector<Playground::Trace> traces;
    for (const Flight& flight : launchAll(playground)) traces.push_back({flight.path, 0x884444, 0.15});
    traces.push_back({playground.play(found.script).path, 0xc2185b, 1});
    playground.play("");
    playground.savePicture(path, traces);
}

void onInterrupt(int) {
    sIsInterrupted = true;
}

}  // namespace

bool Wanted::take(std::vector<std::string>& words) {
    const auto number = [&](double& value) {
        if (words.size() < 2) return false;
        char* end;
        value = std::strtod(words[1].c_str(), &end);
        const bool isNumber = end != words[1].c_str() && !*end && value >= 0;
        words.erase(words.begin(), words.begin() + 2);
        return isNumber;
    };
    while (!words.empty() && words[0].starts_with("--")) {
        double value = slack;
        if (words[0] == "--hands-off") {
            aHand = false;
            words.erase(words.begin());
        } else if (words[0] == "--minutes") {
            if (!number(minutes)) return false;
        } else if (words[0] == "--slack") {
            if (!number(value)) return false;
            slack = int(value);
        } else if (words[0] == "--prepared" && words.size() > 1) {
            if (std::sscanf(words[1].c_str(), "%lf-%lf", &leastPrepared, &mostPrepared) != 2) return false;
            leastPrepared /= 100;
            mostPrepared /= 100;
            words.erase(words.begin(), words.begin() + 2);
        } else {
            return false;
        }
    }
    return true;
}

std::vector<std::string> writeDrafts(const std::string& source, const std::string& folder) {
    fs::create_directories(folder);
    Drafts drafts({"python3", DRAFTS_SCRIPT, source, "--out", folder});
    std::vector<std::string> paths;
    for (std::string path; drafts.read(path, '\n');) paths.push_back(path);
    if (!drafts.end()) throw std::runtime_error(source + " has a fault");
    return paths;
}

int vary(const std::string& level, const Wanted& wanted, const std::string& folder) {
    std::string first;  // a fault in the source is told once
    if (!Drafts({"python3", DRAFTS_SCRIPT, level, "--vary", "0"}).read(first, '\0'))
        throw std::runtime_error("no variants of " + level);

    const fs::path notes = fs::temp_directory_path() / ("vary" + std::to_string(getpid()));
    fs::create_directories(notes);
    fs::create_directories(folder);
    void* shared = mmap(nullptr, sizeof(Counts), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    if (shared == MAP_FAILED) throw std::runtime_error("there is no memory to share");
    Counts& counts = *static_cast<Counts*>(shared);

    std::fflush(stdout);
    std::vector<pid_t> workers;
    for (int seed = 0; seed < int(std::thread::hardware_concurrency()); ++seed) {
        const pid_t worker = fork();
        if (worker < 0) break;    // the others do it
        setpgid(worker, worker);  // an interrupt is for who collects
        if (worker > 0) {
            workers.push_back(worker);
            continue;
        }
        setpgid(0, 0);
        std::freopen("/dev/null", "w", stderr);  // of thousands of tries
        lookThrough(level, wanted, seed, notes, counts);
        _exit(0);
    }
    std::signal(SIGINT, onInterrupt);
    std::signal(SIGTERM, onInterrupt);
    const auto end =
        std::chrono::steady_clock::now() + std::chrono::duration<double, std::ratio<60>>(wanted.minutes);
    while (!workers.empty() && !sIsInterrupted && std::chrono::steady_clock::now() < end) {
        std::this_thread::sleep_for(std::chrono::milliseconds(100));
        std::erase_if(workers, [](pid_t worker) { return waitpid(worker, nullptr, WNOHANG) == worker; });
    }
    for (pid_t worker : workers) kill(-worker, SIGKILL);  // with its script
    while (wait(nullptr) > 0) continue;

    for (int i = 0; i < OUTCOMES; ++i) std::printf("%6d %s\n", int(counts[i]), REASONS[i]);
    munmap(shared, sizeof(Counts));
    const std::vector<Found> best = bestOf(notes);
    const std::string name = level.substr(level.rfind(':') + 1);
    for (size_t i = 0; i < best.size(); ++i) {
        const std::string path = fs::path(folder) / (name + "_" + std::to_string(i + 1));
        std::printf("\n# %s.png: slack %d px, %.1f %% of prepared pulls, %d bounces, %.1f s to react\n%s\n",
                    path.c_str(), best[i].slack, 100 * best[i].prepared, best[i].bounces,
                    best[i].reaction * App::FRAME / 1000, best[i].numbers.c_str());
        std::fflush(stdout);
        if (fork() == 0) {
            std::freopen("/dev/null", "w", stderr);
            savePicture(best[i], path + ".png");
            _exit(0);
        }
    }
    while (wait(nullptr) > 0) continue;
    fs::remove_all(notes);
    return int(best.size());
}
