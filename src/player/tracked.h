#pragma once

#include <optional>
#include <utility>

// A saved value that remembers whether it has changed since the game server was last
// told. It reads and is assigned like the value itself.
template <class T>
class Tracked {
public:
    Tracked() = default;
    Tracked(T value) : _value(std::move(value)) {}
    // A copy would take the mark along unseen.
    Tracked(const Tracked&) = delete;
    Tracked& operator=(const Tracked&) = delete;

    const T& value() const { return _value; }
    operator const T&() const { return _value; }

    // Marks the change; the same value again is none.
    Tracked& operator=(T value) {
        if (_value == value) return *this;
        _value = std::move(value);
        _isChanged = true;
        return *this;
    }
    // For what the game server or the progress file says: nothing to tell.
    void setValueNoDirty(T value) {
        _value = std::move(value);
        _isChanged = false;
    }

    bool isChanged() const { return _isChanged; }
    void markChanged() { _isChanged = true; }  // the game server hasn't got it after all
    // The value if it has changed, which then counts as told.
    std::optional<T> flushValue() {
        if (!std::exchange(_isChanged, false)) return {};
        return _value;
    }

private:
    T _value{};
    bool _isChanged = false;
};
