#pragma once

#include "engine/value.h"
#include "platform/delegate.h"

#include <deque>
#include <string>

// A call that would make this frame too long and so waits for a later one. It
// keeps the object it calls alive.
class DeferredProcess final {
public:
    using Function = Delegate<void(const Value::List&)>;

    DeferredProcess(Function func, Value::List parameters, std::string name)
        : _func(func), _owner(func.owner()), _parameters(std::move(parameters)), _name(std::move(name)) {}

    const Function& func() const { return _func; }
    const Value::List& parameters() const { return _parameters; }
    const std::string& name() const { return _name; }

    void run() const { _func(_parameters); }

    // The same function of the same object, the same name, and arguments that read
    // the same as text.
    bool isIdenticalContents(const DeferredProcess& other) const;

private:
    Function _func;
    Ref<Object> _owner;
    Value::List _parameters;
    std::string _name;
};

// Runs deferred calls in their order at the end of each frame: at least one, and
// more while the frame's budget lasts.
class DeferredProcessManager final {
public:
    static DeferredProcessManager& getInstance();

    void addDeferredProcess(DeferredProcess process);
    void addDeferredProcessIfUnique(DeferredProcess process);

    void update(double budget);  // milliseconds

private:
    std::deque<DeferredProcess> _queue;
};
