#include "platform/json.h"

namespace {

constexpr int MOST_LEVELS = 100;

bool isTooDeep(std::string_view text) {
    int depth = 0;
    bool isQuoted = false;
    for (size_t i = 0; i < text.size() && depth <= MOST_LEVELS; ++i) {
        const char letter = text[i];
        if (letter == '"') isQuoted = !isQuoted;
        if (isQuoted) {
            i += letter == '\\';
        } else {
            depth += (letter == '[' || letter == '{') - (letter == ']' || letter == '}');
        }
    }
    return depth > MOST_LEVELS;
}

}  // namespace

nlohmann::json parseJson(std::string_view text) {
    if (isTooDeep(text)) return nlohmann::json::value_t::discarded;
    return nlohmann::json::parse(text, nullptr, false);
}
