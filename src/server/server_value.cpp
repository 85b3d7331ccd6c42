/*
 * Reads a held value as another kind without ever failing: what doesn't fit becomes 0, an empty
 * text or an empty map.
 */
#include "server/server_value.h"

#include <charconv>
#include <limits>

// "12ab" reads as 12, while "ab" and a number too large for 64 bits leave 0.
int64_t ServerValue::number() const {
    if (const auto* number = std::get_if<int64_t>(&_held)) return *number;
    int64_t read = 0;
    if (const auto* text = std::get_if<std::string>(&_held)) {
        std::from_chars(text->data(), text->data() + text->size(), read);
    }
    return read;
}

int ServerValue::integer() const {
    using Limits = std::numeric_limits<int>;
    // 3000000000 becomes 2147483647 instead of wrapping to a negative number.
    return int(std::clamp<int64_t>(number(), Limits::min(), Limits::max()));
}

std::string ServerValue::text() const {
    if (const auto* number = std::get_if<int64_t>(&_held)) return std::to_string(*number);
    const auto* text = std::get_if<std::string>(&_held);
    return text ? *text : "";
}

const ServerValue::Map& ServerValue::map() const {
    // Static, because the caller gets a reference that must outlive this call.
    static const Map none;
    const auto* map = std::get_if<Map>(&_held);
    return map ? *map : none;
}

std::string ServerValue::text(const std::string& key) const {
    const auto found = map().find(key);
    return found == map().end() ? "" : found->second;
}
