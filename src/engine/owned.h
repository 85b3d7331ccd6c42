#pragma once

#include "platform/object.h"

// Owns an object whose class need not be known here: only who puts it in must
// know it. It lets the engine root name every manager and include none.
template <class T>
class Owned {
public:
    Owned() = default;
    Owned& operator=(const Ref<T>& object) {
        _object = object.get();
        _owner = object;
        return *this;
    }
    Owned& operator=(std::nullptr_t) {
        _object = nullptr;
        _owner = nullptr;
        return *this;
    }

    T* get() const { return _object; }
    T* operator->() const { return _object; }
    T& operator*() const { return *_object; }
    explicit operator bool() const { return _object != nullptr; }
    Object* asObject() const { return _owner.get(); }

private:
    T* _object = nullptr;
    Ref<Object> _owner;
};
