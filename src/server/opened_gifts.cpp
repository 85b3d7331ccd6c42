#include "server/opened_gifts.h"

#include "platform/storage.h"

#include <sstream>

namespace {

constexpr const char* FILE_NAME = "openedGifts.txt";  // a stamp each line, the newest last
constexpr size_t REMEMBERED = 500;

std::vector<int64_t> read() {
    std::istringstream text(Storage::read(FILE_NAME));
    std::vector<int64_t> stamps;
    for (int64_t stamp; text >> stamp;) stamps.push_back(stamp);
    return stamps;
}

}  // namespace

bool OpenedGifts::contains(int64_t stamp) {
    const std::vector<int64_t> stamps = read();
    return std::ranges::find(stamps, stamp) != stamps.end();
}

void OpenedGifts::add(int64_t stamp) {
    std::vector<int64_t> stamps = read();
    stamps.push_back(stamp);
    if (stamps.size() > REMEMBERED) stamps.erase(stamps.begin());
    std::string text;
    for (const int64_t opened : stamps) text += std::to_string(opened) + "\n";
    Storage::writeLater(FILE_NAME, std::move(text));
}
