#pragma once

#include "engine/value.h"
#include "platform/event.h"

#include <functional>
#include <map>

// Waits for one event, then calls a function once with the data that it carries.
// Nobody needs to hold it: its own listener keeps it alive until the event comes.
class CallbackWrapper final : public Object {
public:
    using Function = std::function<void(CallbackWrapper&, Event&)>;
    using Attributes = std::initializer_list<std::pair<std::string, Value>>;

    // Without a dispatcher or a type it waits for nothing. The first value of a key stays.
    CallbackWrapper(Function function, EventDispatcher* dispatcher, std::string eventType,
                    Attributes attributes = {});

    Value getAttribute(const std::string& key) const;
    void onLoaded(Event& event);

private:
    Function _function;
    Weak<EventDispatcher> _dispatcher;
    std::string _eventType;
    std::map<std::string, Value> _attributes;
};
