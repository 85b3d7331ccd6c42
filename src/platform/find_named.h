#pragma once

#include <string>

// The first object of that name, in a list of handles or pointers; null when there is none.
template <class List>
auto* findNamed(const List& objects, const std::string& name) {
    for (const auto& object : objects) {
        if (object->name() == name) return &*object;
    }
    return static_cast<decltype(&*objects.front())>(nullptr);
}
