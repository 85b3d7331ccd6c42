#include "platform/storage.h"

#include "platform/clock.h"
#include "platform/log.h"
#include "platform/loop.h"
#include "platform/storage_writer.h"

#include <atomic>
#include <cerrno>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>
#include <utility>

namespace {

constexpr const char* UNFINISHED = ".new";  // ends the name of a file while it is written

std::string sFolder;
bool sTroubleTold = false;
std::atomic<int> sReason = 0;  // errno of the last write, on whichever thread it was

std::string defaultFolder() {
    const char* data = std::getenv("XDG_DATA_HOME");
    if (data && *data == '/') return std::string(data) + "/gomble-mubos";
    const char* home = std::getenv("HOME");
    return std::string(home ? home : ".") + "/.local/share/gomble-mubos";
}

bool isPlainName(const std::string& name) {
    return !name.empty() && name != "." && name != ".." &&
           name.find_first_of({"/\0", 2}) == std::string::npos;
}

std::string placeOf(const std::string& name) {
    return Storage::folder() + "/" + name;
}

// A full disk would fail at every step of the player: one line is enough until a
// file could be written again.
bool isWritten(const std::string& place, const std::string& error) {
    if (error.empty()) {
        sTroubleTold = false;
    } else if (!std::exchange(sTroubleTold, true)) {
        Log::error("storage", place + ": " + error);
    }
    return error.empty();
}

bool writeWhole(const std::string& place, const std::string& text) {
    std::FILE* file = std::fopen(place.c_str(), "wb");
    if (!file) return false;
    // On the disk before it takes the old file's place, or a power cut could leave neither.
    const bool written = std::fwrite(text.data(), 1, text.size(), file) == text.size() &&
                         std::fflush(file) == 0 && fsync(fileno(file)) == 0;
    return std::fclose(file) == 0 && written;
}

// On any thread. The name beside is this process's own: two games must not write into one file.
std::string replaceFile(const std::string& place, const std::string& text) {
    std::error_code ignored;
    std::filesystem::create_directories(std::filesystem::path(place).parent_path(), ignored);
    const std::string beside = place + "." + std::to_string(getpid()) + UNFINISHED;
    const bool isReplaced = writeWhole(beside, text) && std::rename(beside.c_str(), place.c_str()) == 0;
    sReason = isReplaced ? 0 : errno;
    if (isReplaced) return {};
    std::remove(beside.c_str());
    return std::strerror(sReason);
}

StorageWriter& writer() {
    static StorageWriter writer(replaceFile);
    return writer;
}

}  // namespace

const std::string& Storage::folder() {
    if (sFolder.empty()) sFolder = defaultFolder();
    return sFolder;
}

void Storage::setFolder(std::string folder) {
    sFolder = std::move(folder);
    sTroubleTold = false;
    sReason = 0;
}

// The system gives the mark back when the process ends, however that happens.
bool Storage::takeFolder() {
    static std::string sTaken;
    static int sMark = -1;
    if (folder() == sTaken) return true;
    std::error_code ignored;
    std::filesystem::create_directories(folder(), ignored);
    const int mark = open(placeOf("lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    if (mark >= 0 && flock(mark, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK) {
        close(mark);
        return false;
    }
    if (sMark >= 0) close(sMark);
    sMark = mark;
    sTaken = folder();
    // Left by a game that was killed while it wrote.
    for (const auto& file : std::filesystem::directory_iterator(folder(), ignored))
        if (file.path().extension() == UNFINISHED) std::filesystem::remove(file.path(), ignored);
    return true;
}

bool Storage::exists(const std::string& name) {
    writer().wait();
    std::error_code ignored;
    return isPlainName(name) && std::filesystem::is_regular_file(placeOf(name), ignored);
}

std::string Storage::read(const std::string& name, std::string* error) {
    if (!isPlainName(name)) return {};
    writer().wait();
    std::string text;
    std::FILE* file = std::fopen(placeOf(name).c_str(), "rb");
    int reason = file ? 0 : errno;
    if (file) {
        char part[16384];
        while (const size_t count = std::fread(part, 1, sizeof part, file)) text.append(part, count);
        if (std::ferror(file)) reason = errno;
        std::fclose(file);
    }
    if (reason == 0) return text;
    if (error && reason != ENOENT && reason != ENOTDIR) *error = placeOf(name) + ": " + std::strerror(reason);
    return {};
}

bool Storage::write(const std::string& name, const std::string& text) {
    if (!isPlainName(name)) return isWritten(name, "is not a plain file name");
    writer().wait();
    return isWritten(placeOf(name), replaceFile(placeOf(name), text));
}

void Storage::writeLater(const std::string& name, std::string text, Done done) {
    const auto tell = [place = placeOf(name), done = std::move(done)](const std::string& error) {
        const bool written = isWritten(place, error);
        if (done) done(written);
    };
    if (!isPlainName(name)) return Loop::post([tell] { tell("is not a plain file name"); });
    if (!Clock::isManual()) return writer().add(placeOf(name), std::move(text), tell);
    // By a clock set by hand every run must hear of it in the same turn.
    Loop::post([tell, error = replaceFile(placeOf(name), text)] { tell(error); });
}

Storage::Trouble Storage::trouble() {
    writer().wait();
    if (sReason == 0) return Trouble::None;
    return sReason == ENOSPC || sReason == EDQUOT ? Trouble::DiskFull : Trouble::Refused;
}

void Storage::finish() {
    writer().wait();
    writer().tell();
}

std::string Storage::markOf(const std::string& name) {
    struct stat file;
    if (!exists(name) || stat(placeOf(name).c_str(), &file) != 0) return {};
    return std::to_string(file.st_ino) + "." + std::to_string(file.st_ctim.tv_sec) + "." +
           std::to_string(file.st_ctim.tv_nsec);
}

bool Storage::remove(const std::string& name) {
    return exists(name) && std::remove(placeOf(name).c_str()) == 0;
}

bool Storage::rename(const std::string& from, const std::string& to) {
    return exists(from) && isPlainName(to) && std::rename(placeOf(from).c_str(), placeOf(to).c_str()) == 0;
}
