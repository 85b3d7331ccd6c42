/*
 * Keeps the listeners of each event type in a list that is replaced whenever it changes, so a
 * dispatch can go on reading the one it started with. Owners are held weakly, and strongly as well
 * if the registration asks for it. Dispatchers that have listened for frames also stand in a
 * shared list, which dispatchFrame goes through.
 */
#include "platform/event.h"

#include "platform/log.h"

#include <algorithm>

namespace {

std::vector<Weak<EventDispatcher>>& frameDispatchers() {
    static std::vector<Weak<EventDispatcher>> dispatchers;
    return dispatchers;
}

}  // namespace

EventDispatcher::Type* EventDispatcher::findType(const std::string& type) {
    for (Type& known : _types) {
        if (known.name == type) return &known;
    }
    return nullptr;
}

void EventDispatcher::addEventListener(const std::string& type, EventListener listener, bool capture,
                                       int priority, bool weak) {
    Type* known = findType(type);
    if (!known) {
        known = &_types.emplace_back(Type{type, std::make_shared<Registrations>()});
        // Type entries are never taken out, so a dispatcher gets into the frame list only once,
        // however often its listeners come and go.
        if (type == Event::ENTER_FRAME) frameDispatchers().push_back(this);
    }

    auto changed = std::make_shared<Registrations>();
    for (const Registration& present : *known->registrations) {
        if (!present.owner) continue;
        // The old list stays, and with it the old priority and strength, even if the new call asks
        // for others.
        if (present.listener == listener && present.capture == capture) return;
        changed->push_back(present);
    }
    // Before the first lower priority, thus behind its equals: with 5, 0, 0 present, a 3 goes
    // second and another 0 last.
    auto place = std::find_if(changed->begin(), changed->end(),
                              [&](const Registration& present) { return present.priority < priority; });
    changed->insert(place, Registration{listener, listener.owner(), weak ? nullptr : listener.owner(),
                                        priority, capture});
    known->registrations = std::move(changed);
}

// A dispatch that is already running still calls the removed listener, if its owner lives.
void EventDispatcher::removeEventListener(const std::string& type, EventListener listener, bool capture) {
    Type* known = findType(type);
    if (!known) return;
    auto changed = std::make_shared<Registrations>();
    for (const Registration& present : *known->registrations) {
        bool removed = present.listener == listener && present.capture == capture;
        if (present.owner && !removed) changed->push_back(present);
    }
    // Dropping the last strong handle to a listener may end this object too.
    auto before = std::exchange(known->registrations, std::move(changed));
}

bool EventDispatcher::hasEventListener(const std::string& type) const {
    for (const Type& known : _types) {
        if (known.name != type) continue;
        return std::any_of(known.registrations->begin(), known.registrations->end(),
                           [](const Registration& present) { return bool(present.owner); });
    }
    return false;
}

void EventDispatcher::dispatchEvent(Event& event) {
    event.target = this;
    callListeners(event, false);
}

// Goes through the virtual overload, so a display object sends it along its ancestors too.
void EventDispatcher::dispatchEvent(const std::string& type) {
    Event event(type);
    dispatchEvent(event);
}

void EventDispatcher::callListeners(Event& event, bool capture) {
    Type* known = findType(event.type);
    if (!known || known->registrations->empty()) return;
    event.currentTarget = this;
    // This handle keeps the list alive when a listener adds or removes others; the entry behind
    // known may even move when a new type is added.
    std::shared_ptr<const Registrations> listeners = known->registrations;
    for (const Registration& present : *listeners) {
        if (present.capture != capture) continue;
        if (event.isStopped()) return;
        // Holds the owner until its call is over.
        if (Ref<Object> owner = present.owner.get()) present.listener(event);
    }
}

void EventDispatcher::dispatchFrame() {
    auto& dispatchers = frameDispatchers();
    std::erase_if(dispatchers, [](const Weak<EventDispatcher>& dispatcher) { return !dispatcher; });
    const size_t count = dispatchers.size();
    // By index and up to the old count: a listener may add dispatchers, which can move the
    // vector's memory. The new ones hear the next frame.
    for (size_t i = 0; i < count; ++i) {
        if (Ref<EventDispatcher> dispatcher = dispatchers[i].get()) {
            guarded("a frame listener", [&] { dispatcher->dispatchEvent(Event::ENTER_FRAME); });
        }
    }
}
