/*
 * Turns the downloaded table of the week's best levels into records. readTable cuts the text into
 * rows and fields, tests each field by its kind and converts only when the tests have passed, so
 * the conversions can't throw. An empty table gives an empty list.
 */
#include "screens/top_weekly_map.h"

#include <algorithm>
#include <sstream>

namespace {

constexpr size_t FIELDS = 6;

std::vector<std::string> split(const std::string& text, char separator) {
    std::vector<std::string> parts;
    std::istringstream stream(text);
    for (std::string part; std::getline(stream, part, separator);) parts.push_back(part);
    return parts;
}

bool isNumber(const std::string& text) {
    // At most nine digits, so the value fits an int as well as an unsigned.
    return !text.empty() && text.size() < 10 &&
           std::ranges::all_of(text, [](char c) { return '0' <= c && c <= '9'; });
}

// Digits, and further ones after a point.
bool isRating(const std::string& text) {
    // "4.75" is tested as "4" and "75"; "4." and ".5" fail, since isNumber wants a digit on each
    // side.
    const size_t point = text.find('.');
    return isNumber(text.substr(0, point)) &&
           (point == std::string::npos || isNumber(text.substr(point + 1)));
}

// The name becomes a part of an address, so it must not lead anywhere else.
bool isFile(const std::string& name) {
    return std::ranges::count(name, '_') == 1 && name.find_first_of("/\\?#%") == std::string::npos &&
           name.find("..") == std::string::npos;
}

bool isId(const std::string& text) {
    return !text.empty() && std::ranges::all_of(text, [](char c) { return '0' <= c && c <= '9'; });
}

}  // namespace

std::vector<TopWeeklyMap> TopWeeklyMap::readTable(const std::string& table) {
    std::vector<TopWeeklyMap> maps;
    for (const std::string& row : split(table, '\n')) {
        const std::vector<std::string> field = split(row, ',');
        // The size is tested first, as the other tests reach up to field[5]. Fields after the
        // sixth are ignored.
        if (field.size() < FIELDS || !isId(field[0]) || !isFile(field[1]) || !isNumber(field[2]) ||
            !isRating(field[3]) || !isNumber(field[4]) || !isNumber(field[5]))
            continue;
        // stoul stops at the point, so a rating of "4.75" becomes 4.
        const auto number = [&](int place) { return unsigned(std::stoul(field[place])); };
        maps.push_back({field[0], field[1], number(2), number(3), number(4), number(5), {}});
    }
    return maps;
}
