#pragma once

#include <compare>
#include <cstdint>
#include <type_traits>
#include <utility>

// The base of everything that is shared, listened to or listening. Its count
// starts at one while it is being built, so a constructor may already hand out
// handles to the object. Everything here belongs to the game's one thread.
class Object {
public:
    Object() = default;
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
    virtual ~Object();

    void retain() const { ++_count; }
    void release() const;

    // What weak handles share: it outlives the object and then says so.
    struct Life {
        Object* object;
        uint32_t handles;
    };
    Life* life() const;

private:
    void endLife() const;

    mutable int32_t _count = 1;
    mutable Life* _life = nullptr;
};

// A strong handle: the object lives at least as long.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : _object(object) { retain(); }
    Ref(const Ref& other) : _object(other._object) { retain(); }
    Ref(Ref&& other) noexcept : _object(std::exchange(other._object, nullptr)) {}
    template <class U>
    requires std::is_convertible_v<U*, T*> Ref(const Ref<U>& other) : _object(other.get()) { retain(); }
    ~Ref() { reset(); }

    Ref& operator=(Ref other) noexcept {
        std::swap(_object, other._object);
        return *this;
    }

    // Takes over the count that the object was born with.
    static Ref adopt(T* object) {
        Ref ref;
        ref._object = object;
        return ref;
    }

    void reset() {
        // Named in full: a cannon releases its character, too.
        if (T* object = std::exchange(_object, nullptr)) object->Object::release();
    }

    T* get() const { return _object; }
    T* operator->() const { return _object; }
    T& operator*() const { return *_object; }
    explicit operator bool() const { return _object != nullptr; }
    template <class U>
    bool operator==(const Ref<U>& other) const {
        return _object == other.get();
    }
    bool operator==(const T* other) const { return _object == other; }
    bool operator==(std::nullptr_t) const { return _object == nullptr; }

private:
    void retain() const {
        if (_object) _object->Object::retain();
    }

    T* _object = nullptr;
};

template <class T, class... Args>
Ref<T> make(Args&&... args) {
    return Ref<T>::adopt(new T(std::forward<Args>(args)...));
}

template <class T, class U>
T* as(U* object) {
    return dynamic_cast<T*>(object);
}
template <class T, class U>
T* as(const Ref<U>& object) {
    return dynamic_cast<T*>(object.get());
}

// A weak handle: it turns empty when its object ends.
template <class T>
class Weak {
public:
    Weak() = default;
    Weak(std::nullptr_t) {}
    Weak(T* object) : _life(object ? object->life() : nullptr), _object(object) { retain(); }
    Weak(const Ref<T>& ref) : Weak(ref.get()) {}
    Weak(const Weak& other) : _life(other._life), _object(other._object) { retain(); }
    Weak(Weak&& other) noexcept
        : _life(std::exchange(other._life, nullptr)), _object(std::exchange(other._object, nullptr)) {}
    ~Weak() { reset(); }

    Weak& operator=(Weak other) noexcept {
        std::swap(_life, other._life);
        std::swap(_object, other._object);
        return *this;
    }

    void reset() {
        Object::Life* life = std::exchange(_life, nullptr);
        _object = nullptr;
        if (life && --life->handles == 0) delete life;
    }

    T* get() const { return _life && _life->object ? _object : nullptr; }
    T* operator->() const { return get(); }
    T& operator*() const { return *get(); }
    explicit operator bool() const { return get() != nullptr; }
    bool operator==(const Weak& other) const { return get() == other.get(); }
    bool operator==(const T* other) const { return get() == other; }
    bool operator==(std::nullptr_t) const { return get() == nullptr; }

private:
    void retain() const {
        if (_life) ++_life->handles;
    }

    Object::Life* _life = nullptr;
    T* _object = nullptr;
};

// Wraps a callback so that it does nothing once its owner is gone.
template <class F>
auto whileAlive(Object* owner, F callback) {
    return [handle = Weak<Object>(owner), callback = std::move(callback)](auto&&... args) mutable {
        if (Ref<Object> alive = handle.get()) callback(std::forward<decltype(args)>(args)...);
    };
}
