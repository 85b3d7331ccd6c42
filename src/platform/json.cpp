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

// A letter that was cut in two, as at the end of a name that was too long, costs nobody the rest.
std::string withWholeLetters(std::string_view text) {
    using nlohmann::json;
    const json quoted = std::string(text);
    return json::parse(quoted.dump(-1, ' ', false, json::error_handler_t::replace)).get<std::string>();
}

}  // namespace

nlohmann::json parseJson(std::string_view text) {
    if (isTooDeep(text)) return nlohmann::json::value_t::discarded;
    nlohmann::json document = nlohmann::json::parse(text, nullptr, false);
    if (!document.is_discarded()) return document;
    return nlohmann::json::parse(withWholeLetters(text), nullptr, false);
}
