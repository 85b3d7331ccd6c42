/*
 * Asks for files through a separate dialog program, started with its standard output on a pipe. A
 * timer checks now and then whether it has ended, and only then is the chosen path read and handed
 * to the callback, so the game loop never waits. Once a folder is set, saving and choosing go
 * straight to it and no program is started.
 */
#include "platform/desktop.h"

#include "platform/files.h"
#include "platform/log.h"
#include "platform/timer.h"

#include <SDL.h>
#include <fcntl.h>
#include <filesystem>
#include <fstream>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

constexpr double LOOK_AGAIN = 100;  // milliseconds

std::string sFolder;

using Command = std::vector<std::string>;

// A program that asks the player for a file and writes its path.
struct Dialog {
    pid_t process = 0;
    int output = -1;

    bool start(const Command& command);
    std::string path() const;
};

// False when the program can't be started; the pipe is closed again by then, so the same Dialog
// can start another.
bool Dialog::start(const Command& command) {
    std::vector<char*> words;
    for (const std::string& word : command) words.push_back(const_cast<char*>(word.c_str()));
    words.push_back(nullptr);

    int ends[2];
    // Close-on-exec keeps the pipe out of the started program except for the copy on its standard
    // output, as dup2 clears the flag there. Non-blocking keeps the later read from stalling the
    // game.
    if (pipe2(ends, O_CLOEXEC | O_NONBLOCK) != 0) return false;
    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    posix_spawn_file_actions_adddup2(&actions, ends[1], STDOUT_FILENO);
    const bool started = posix_spawnp(&process, words[0], &actions, nullptr, words.data(), environ) == 0;
    posix_spawn_file_actions_destroy(&actions);
    close(ends[1]);
    output = ends[0];
    if (!started) close(output);
    return started;
}

// Once the program has ended; empty when nothing was chosen.
std::string Dialog::path() const {
    char path[4097];
    const ssize_t length = read(output, path, sizeof path);
    close(output);
    const std::string line(path, size_t(std::max<ssize_t>(length, 0)));
    return line.substr(0, line.find('\n'));
}

void await(const Dialog& dialog, const std::function<void(const std::string& path)>& done) {
    Timer::after(LOOK_AGAIN, [dialog, done] {
        // Zero means still running. Otherwise the process has been reaped or can't be waited for,
        // and the waiting ends. The exit status isn't needed: a cancelled dialog shows by its
        // empty output.
        if (waitpid(dialog.process, nullptr, WNOHANG) == 0) return await(dialog, done);
        done(dialog.path());
    });
}

// Most desktops have one of the two.
bool ask(const Command& zenity, const Command& kdialog, std::function<void(const std::string& path)> done) {
    Dialog dialog;
    const bool isAsked = dialog.start(zenity) || dialog.start(kdialog);
    if (isAsked) {
        await(dialog, done);
    } else {
        Log::error("desktop", "neither zenity nor kdialog is there to ask for a file");
        // The callback is still called, and not before the caller has returned.
        Timer::after(0, [done = std::move(done)] { done(""); });
    }
    return isAsked;
}

std::string newestFile() {
    std::filesystem::directory_entry newest;
    std::error_code missing;
    // A folder that can't be opened gives an empty loop, and so an empty path.
    for (const auto& file : std::filesystem::directory_iterator(sFolder, missing)) {
        const bool isNewer = newest.path().empty() || file.last_write_time() > newest.last_write_time();
        if (file.is_regular_file() && isNewer) newest = file;
    }
    return newest.path();
}

void writeText(const std::string& path, const std::string& text) {
    std::ofstream file(path, std::ios::binary);
    // Without the flush, a full disk might show only when the file closes, too late to be logged.
    if (!(file << text).flush()) Log::error("desktop", path + ": can't be written");
}

}  // namespace

bool Desktop::openPage(const std::string& address) {
    return Files::isAddress(address) && SDL_OpenURL(address.c_str()) == 0;
}

void Desktop::setFolder(std::string folder) {
    sFolder = std::move(folder);
}

bool Desktop::saveText(const std::string& proposedName, const std::string& text) {
    if (!sFolder.empty()) {
        std::error_code refused;  // then the text can't be written either
        std::filesystem::create_directories(sFolder, refused);
        writeText(sFolder + "/" + (proposedName.empty() ? "text" : proposedName), text);
        return true;
    }
    // The text is copied into the callback because the dialog outlives this call. True means that
    // a dialog was started, not that anything was saved.
    return ask({"zenity", "--file-selection", "--save", "--confirm-overwrite", "--filename=" + proposedName},
               {"kdialog", "--getsavefilename", "./" + proposedName}, [text](const std::string& path) {
                   if (!path.empty()) writeText(path, text);
               });
}

bool Desktop::chooseText(Chosen done) {
    const auto read = [done = std::move(done)](const std::string& path) {
        if (path.empty()) return done(std::nullopt);
        std::ifstream file(path, std::ios::binary);
        std::string text{std::istreambuf_iterator<char>(file), {}};
        if (!file.is_open() || file.bad()) {
            Log::error("desktop", path + ": can't be read");
            return done(std::nullopt);
        }
        done(text);
    };
    if (sFolder.empty())
        return ask({"zenity", "--file-selection"}, {"kdialog", "--getopenfilename", "."}, read);
    Timer::after(0, [read] { read(newestFile()); });
    return true;
}
