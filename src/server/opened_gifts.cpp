#include "server/opened_gifts.h"

#include "platform/storage.h"

#include <set>
#include <sstream>

namespace {

constexpr const char* FILE_NAME = "openedGifts.txt";  // a stamp each line

std::set<int64_t> read() {
    std::istringstream text(Storage::read(FILE_NAME));
    std::set<int64_t> stamps;
    for (int64_t stamp; text >> stamp;) stamps.insert(stamp);
    return stamps;
}

void write(const std::set<int64_t>& stamps) {
    std::string text;
    for (const int64_t stamp : stamps) text += std::to_string(stamp) + "\n";
    Storage::writeLater(FILE_NAME, std::move(text));
}

}  // namespace

bool OpenedGifts::contains(int64_t stamp) {
    return read().contains(stamp);
}

void OpenedGifts::add(int64_t stamp) {
    std::set<int64_t> stamps = read();
    if (stamps.insert(stamp).second) write(stamps);
}

void OpenedGifts::remove(int64_t stamp) {
    std::set<int64_t> stamps = read();
    if (stamps.erase(stamp) > 0) write(stamps);
}
