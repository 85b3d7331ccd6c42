#pragma once

#include <functional>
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

bool isAddress(const std::string& path);  // of the web
// Whether a path stays inside the folder that it is counted from.
bool isInside(const std::string& path);

const std::string& dataFolder();
void setDataFolder(std::string folder);

// Called once a turn; moves the transfers on.
void update();

}  // namespace Files
