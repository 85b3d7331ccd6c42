#include "platform/files.h"
#include "platform/log.h"

#include <cerrno>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <unistd.h>
#include <utility>

namespace {

std::string sFolder;
bool sTroubleTold = false;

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
bool failed(const std::string& name, const char* reason) {
    if (!std::exchange(sTroubleTold, true)) Log::error("storage", placeOf(name) + ": " + reason);
    return false;
}

bool writeWhole(const std::string& place, const std::string& text) {
    std::FILE* file = std::fopen(place.c_str(), "wb");
    if (!file) return false;
    // On the disk before it takes the old file's place, or a power cut could leave neither.
    const bool written = std::fwrite(text.data(), 1, text.size(), file) == text.size() &&
                         std::fflush(file) == 0 && fsync(fileno(file)) == 0;
    return std::fclose(file) == 0 && written;
}

}  // namespace

const std::string& Storage::folder() {
    if (sFolder.empty()) sFolder = defaultFolder();
    return sFolder;
}

void Storage::setFolder(std::string folder) {
    sFolder = std::move(folder);
    sTroubleTold = false;
}

bool Storage::exists(const std::string& name) {
    std::error_code ignored;
    return isPlainName(name) && std::filesystem::is_regular_file(placeOf(name), ignored);
}

std::string Storage::read(const std::string& name) {
    if (!exists(name)) return {};
    std::ifstream file(placeOf(name), std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
}

bool Storage::write(const std::string& name, const std::string& text) {
    if (!isPlainName(name)) return failed(name, "is not a plain file name");
    std::error_code ignored;
    std::filesystem::create_directories(folder(), ignored);
    const std::string place = placeOf(name), beside = place + ".new";
    if (!writeWhole(beside, text) || std::rename(beside.c_str(), place.c_str()) != 0) {
        const int reason = errno;
        std::remove(beside.c_str());
        return failed(name, std::strerror(reason));
    }
    sTroubleTold = false;
    return true;
}

bool Storage::remove(const std::string& name) {
    return exists(name) && std::remove(placeOf(name).c_str()) == 0;
}

bool Storage::rename(const std::string& from, const std::string& to) {
    return exists(from) && isPlainName(to) && std::rename(placeOf(from).c_str(), placeOf(to).c_str()) == 0;
}
