#pragma once

#include "platform/object.h"

#include <string>
#include <variant>
#include <vector>

// A value whose kind is known only when the game runs: arguments of named
// actions and deferred calls, attributes that travel with a callback.
class Value {
public:
    using List = std::vector<Value>;

    Value() = default;
    Value(bool flag) : _held(flag) {}
    Value(int number) : _held(double(number)) {}
    Value(double number) : _held(number) {}
    Value(const char* text) : _held(std::string(text)) {}
    Value(std::string text) : _held(std::move(text)) {}
    Value(Ref<Object> object) : _held(std::move(object)) {}
    Value(Object* object) : _held(Ref<Object>(object)) {}
    Value(List list) : _held(std::move(list)) {}

    bool operator==(const Value&) const = default;

    bool isNothing() const { return std::holds_alternative<std::monostate>(_held); }
    bool flag() const;
    double number() const;  // a text is read as a number
    int integer() const;    // the fraction is cut
    const List& list() const;
    template <class T>
    T* object() const {
        auto* held = std::get_if<Ref<Object>>(&_held);
        return held ? dynamic_cast<T*>(held->get()) : nullptr;
    }

    // Numbers without trailing zeros, lists with single commas, an object as the
    // name of its class: two objects of one class read the same.
    std::string text() const;

private:
    std::variant<std::monostate, bool, double, std::string, Ref<Object>, List> _held;
};
