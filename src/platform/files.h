#pragma once

#include <functional>
#include <map>
#include <string>

// Reading and sending. Every request ends exactly once, in a later turn of the
// loop, also when the answer was there at once.
namespace Files {

struct Result {
    std::string bytes;
    std::string error;  // empty when all went well; names the file otherwise
    int status = 0;     // of an HTTP answer
    bool ok() const { return error.empty(); }
};
using Done = std::function<void(const Result&)>;

// A path below the game's packaged folder, or an http(s) address. A path that
// leaves the folder ("..", absolute) is refused.
void read(const std::string& pathOrAddress, Done done);
// The same, at once; packaged files only.
Result readNow(const std::string& path);
bool exists(const std::string& path);

void post(const std::string& address, const std::string& contentType, std::string body,
          const std::map<std::string, std::string>& headers, Done done);

// Whether a path stays inside the folder that it is counted from.
bool isInside(const std::string& path);

const std::string& dataFolder();
void setDataFolder(std::string folder);

// Called once a turn; moves the transfers on.
void update();

}  // namespace Files

// The player's own files: small texts, read and written at once.
namespace Storage {

const std::string& folder();
void setFolder(std::string folder);

bool exists(const std::string& name);
// Empty when there is no such file.
std::string read(const std::string& name);
// Written beside the old file and put in its place, so that it is either the old
// or the new one. False, with a log line, when that fails: the old one stays.
bool write(const std::string& name, const std::string& text);
bool remove(const std::string& name);
bool rename(const std::string& from, const std::string& to);

}  // namespace Storage
