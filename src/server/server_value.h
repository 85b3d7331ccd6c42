#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <variant>

// A value that the game server keeps: a whole number, a text or a map of texts.
// Flags are the numbers 1 and 0; what was bought twice may stand at 2, or below 0.
class ServerValue {
public:
    using Map = std::map<std::string, std::string>;

    ServerValue() = default;
    ServerValue(bool flag) : _held(int64_t(flag)) {}
    ServerValue(int number) : _held(int64_t(number)) {}
    ServerValue(unsigned number) : _held(int64_t(number)) {}
    ServerValue(int64_t number) : _held(number) {}
    ServerValue(const char* text) : _held(std::string(text)) {}
    ServerValue(std::string text) : _held(std::move(text)) {}
    ServerValue(Map map) : _held(std::move(map)) {}

    bool isNothing() const { return std::holds_alternative<std::monostate>(_held); }
    bool isText() const { return std::holds_alternative<std::string>(_held); }
    bool isMap() const { return std::holds_alternative<Map>(_held); }

    // Each kind read as another: a text as the number that it begins with, a map as
    // 0 and the empty text, anything but a map as the empty map.
    int64_t number() const;
    int integer() const;  // the nearest number that an int can hold
    bool flag() const { return number() > 0; }
    std::string text() const;
    const Map& map() const;
    std::string text(const std::string& key) const;  // of a map; empty when it isn't there

    bool operator==(const ServerValue&) const = default;

private:
    std::variant<std::monostate, int64_t, std::string, Map> _held;
};
