#pragma once

#include "platform/object.h"

// An object together with one of its member functions. Two delegates are equal
// when both are the same, so a listener can be found again to be removed.
//
//     door->addEventListener("open", on<&Guest::enter>(this));
template <class Signature>
class Delegate;

template <class Result, class... Args>
class Delegate<Result(Args...)> {
public:
    using Call = Result (*)(Object*, Args...);

    Delegate() = default;
    Delegate(Object* owner, Call call) : _owner(owner), _call(call) {}

    Result operator()(Args... args) const { return _call(_owner, std::forward<Args>(args)...); }

    Object* owner() const { return _owner; }
    explicit operator bool() const { return _call != nullptr; }
    bool operator==(const Delegate&) const = default;

private:
    Object* _owner = nullptr;
    Call _call = nullptr;
};

template <class Member>
struct MemberFunction;

template <class Class, class Result, class... Args>
struct MemberFunction<Result (Class::*)(Args...)> {
    using Owner = Class;
    using Signature = Result(Args...);

    template <auto Member>
    static Result call(Object* owner, Args... args) {
        return (static_cast<Class*>(owner)->*Member)(std::forward<Args>(args)...);
    }
};

template <auto Member>
auto on(typename MemberFunction<decltype(Member)>::Owner* owner) {
    using Function = MemberFunction<decltype(Member)>;
    return Delegate<typename Function::Signature>(owner, &Function::template call<Member>);
}
